// The local service. To add a group of endpoints:
//   1. `groups/ecommerce.ts` exports `ecommerceApi(api: Api)`, which adds its routes: `api.get('/shops', (c) => shops(c).list(c))`.
//      What the account holds comes from `held` or `part` (account.ts), lists from `Collection` or `listed` (collection.ts),
//      refusals from `throw new ServiceError(…)`, time series from `slots` (dates.ts), chance from `account.random('shops')`.
//      `data/` holds what several groups read: lists (`lists`, `listRef`, `usesOfLists`), contacts, what contacts did with messages
//      (responses.ts: `mailings`, `responses`), the ids of the forms and pages through which they subscribed (sources.ts).
//      `pictures/` draws still lifes, mails and pages as thumbnails or HTML (design.ts), and what users write (textMessage.ts).
//   2. Name it in `signedIn` below (paths under `/v3`, `c.var.account` is there) or in `open` (any path, no sign-in).
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { editorPageApi } from './editor/page.ts';
import type { Api, Env } from './env.ts';
import { controls } from './faults.ts';
import { accountApi } from './groups/account.ts';
import { aiApi, webEditorApi } from './groups/ai.ts';
import { automationApi } from './groups/automation.ts';
import { autorespondersApi } from './groups/autoresponders.ts';
import { blogApi } from './groups/blog.ts';
import { campaignsApi } from './groups/campaigns.ts';
import { chatApi } from './groups/chat.ts';
import { contactsApi } from './groups/contacts.ts';
import { ecommerceApi } from './groups/ecommerce.ts';
import { filesApi, publicFilesApi } from './groups/files.ts';
import { formsApi } from './groups/forms.ts';
import { confirmSenderApi, fromFieldsApi } from './groups/fromFields.ts';
import { landingPagesApi } from './groups/landingPages.ts';
import { listToolsApi } from './groups/listTools.ts';
import { newslettersApi } from './groups/newsletters.ts';
import { pagesApi } from './groups/pages.ts';
import { picturesApi } from './groups/pictures.ts';
import { pushServiceApi } from './groups/pushService.ts';
import { signInApi } from './groups/signIn.ts';
import { webinarsApi } from './groups/webinars.ts';
import { websitesApi } from './groups/websites.ts';
import { zorvanesApi } from './groups/zorvanes.ts';
import { checkRight } from './rights.ts';
import { notFound, ServiceError } from './ServiceError.ts';
import { site } from './site.ts';
import { Tokens } from './tokens.ts';

const open: ((app: Api) => void)[] = [signInApi, pagesApi, picturesApi, publicFilesApi, blogApi, chatApi, webEditorApi, editorPageApi, confirmSenderApi, pushServiceApi];
const signedIn: ((api: Api) => void)[] = [
  accountApi, campaignsApi, contactsApi, listToolsApi, fromFieldsApi, newslettersApi, autorespondersApi, automationApi, zorvanesApi, ecommerceApi,
  landingPagesApi, formsApi, webinarsApi, websitesApi, filesApi, aiApi,
];

export interface ServiceOptions {
  /** The folder of the built app. */
  site?: string;
  /** Lets tests steer the service, see control.ts. */
  controls?: boolean;
}

export function createService(options: ServiceOptions = {}): Api {
  const app: Api = new Hono<Env>({ strict: false });
  const tokens = new Tokens();
  app.use(async (c, next) => {
    c.set('tokens', tokens);
    await next();
  });
  app.use(cors({ origin: '*', exposeHeaders: ['currentpage', 'totalcount', 'totalpages', 'date'] }));
  if (options.controls) controls(app, tokens);
  for (const add of open) add(app);

  const api: Api = new Hono<Env>({ strict: false });
  api.use(async (c, next) => {
    const account = tokens.signedIn(c.req.header('authorization'), c.req.header('x-domain'), c.req.header('x-parent-login'));
    checkRight(account.person, c.req.method, c.req.path);
    c.set('account', account);
    await next();
  });
  for (const add of signedIn) add(api);
  api.all('*', () => {
    throw notFound();
  });
  app.route('/v3', api);

  if (options.site) app.get('*', site(options.site));
  app.onError((error, c) => {
    if (error instanceof ServiceError) return c.json(error, error.httpStatus);
    if (error instanceof SyntaxError) return c.json(new ServiceError(400, 1000, 'The body is not JSON'), 400);
    console.error(error);
    return c.json(new ServiceError(500, 1, 'Internal error'), 500);
  });
  return app;
}
