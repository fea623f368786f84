/*
 * Lists, shows, creates, changes and deletes autoresponders, and answers their statistics and
 * thumbnails. Bodies pass through written(), which keeps only known fields and adds the content.
 * Answers are built by short() for lists and by whole() for a single one, which extends short()
 * with click tracks, content and sender details. The rates come from the performance of the
 * mailing made from the autoresponder, so a change has to forget that performance before the
 * answer is built.
 */
import type { Context } from 'hono';
import type { Account } from '../account.ts';
import { asked } from '../collection.ts';
import { type Autoresponder, autoresponderMailing, autoresponders } from '../data/autoresponders.ts';
import { checkSenders } from '../data/fromFields.ts';
import { askedLists, lists } from '../data/lists.ts';
import { clickTracks, contentOf, forgetPerformance, messagePicture, messageSeries, performance, required } from '../data/messages.ts';
import { type ContentBody, writtenContent } from '../data/writtenContent.ts';
import { ratio } from '../data/traffic.ts';
import { iso, oldest } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { switched } from '../pauses.ts';
import { picture } from '../pictures/answer.ts';

/**
 * The only plain fields a client can set. Both types below are derived from this list, so a name
 * added here is accepted and typed at once; ids, dates and pauses are set by the routes.
 */
const writable = ['name', 'subject', 'status', 'campaignId', 'fromField', 'replyTo', 'flags', 'sendSettings', 'triggerSettings'] as const;
type Fields = Pick<Autoresponder, (typeof writable)[number]>;
type Body = Partial<Fields> & ContentBody;

/** What a body says about an autoresponder. */
function written(account: Account, body: Body, before?: Autoresponder) {
  // Runs before anything is built, so a refused sender stops both creating and changing before a
  // store is touched.
  checkSenders(account, body);
  // Missing and empty values are dropped, so on a change they leave the stored ones alone. The
  // content is spread last and wins if it has a key of the same name.
  return {
    ...Object.fromEntries(writable.filter((name) => body[name]).map((name) => [name, body[name]])) as Partial<Fields>,
    ...writtenContent(account, body, before),
  };
}

function statistics(account: Account, autoresponder: Autoresponder) {
  const { counters } = performance(account, autoresponderMailing(autoresponder));
  // One moment for all counters, so the rates and the delivered number describe the same state.
  const now = Date.now();
  // Bounced mails count neither as delivered nor in the base of the rates: 200 sent and 10 bounced
  // give 190, and 95 unique openers are then measured against 190.
  const delivered = counters.sent(now) - counters.bounced(now);
  return { delivered, openRate: ratio(counters.uniqueOpened(now), delivered), clickRate: ratio(counters.uniqueClicked(now), delivered) };
}

const short = (account: Account, autoresponder: Autoresponder) => {
  const { autoresponderId, campaignId, name, subject, status, createdOn, editor, triggerSettings, sendSettings } = autoresponder;
  return {
    autoresponderId, campaignId, name, subject, status, createdOn, editor, triggerSettings, sendSettings,
    statistics: statistics(account, autoresponder),
  };
};

const whole = (c: Context<Env>, autoresponder: Autoresponder) => ({
  ...short(c.var.account, autoresponder),
  clickTracks: clickTracks(c.var.account, autoresponder, autoresponderMailing(autoresponder)),
  content: contentOf(autoresponder, new URL(c.req.url).origin),
  fromField: autoresponder.fromField, replyTo: autoresponder.replyTo, flags: autoresponder.flags,
});

export function autorespondersApi(api: Api) {
  api.get('/autoresponders', (c) => autoresponders(c).list(c,
    { orders: { dayOfCycle: (item) => item.triggerSettings.dayOfCycle }, show: (item) => short(c.var.account, item) }));

  // Has to be registered before `/autoresponders/:id`, since Hono tries routes in order and would
  // otherwise take "statistics" for an id.
  api.get('/autoresponders/statistics', (c) => {
    const lookedAt = asked(c).filters.autoresponderId?.map((id) => autoresponders(c).get(id));
    const own = askedLists(c);
    // Autoresponders named by id take precedence over the lists; without them, all that belong to
    // the asked lists count. The series likewise begins with the oldest of the named
    // autoresponders, or else of the lists.
    const found = lookedAt ?? autoresponders(c).items.filter((one) => own.some(({ campaignId }) => campaignId === one.campaignId));
    return messageSeries(c, found.map(autoresponderMailing), oldest((lookedAt ?? own).map(({ createdOn }) => createdOn)));
  });

  api.get('/autoresponders/:id', (c) => c.json(whole(c, autoresponders(c).get(c.req.param('id')))));
  api.get('/autoresponders/:id/thumbnail', (c) => picture(c, messagePicture(autoresponders(c).get(c.req.param('id')))));

  api.post('/autoresponders', async (c) => {
    const body = await c.req.json<Body>();
    required(body, 'name', 'subject', 'campaignId', 'fromField');
    // The result is not used: the lookup is here so that an unknown list fails before anything is
    // added.
    lists(c).get(body.campaignId!);
    const made = {
      ...written(c.var.account, body) as Fields, autoresponderId: c.var.account.newId('A'), createdOn: iso(new Date()),
      pauses: switched([], body.status === 'enabled'),
    };
    return c.json(whole(c, autoresponders(c).add(made)), 201);
  });

  api.post('/autoresponders/:id', async (c) => {
    const { account } = c.var;
    const before = autoresponders(c).get(c.req.param('id'));
    const body = await c.req.json<Body>();
    const changes = written(account, body, before);
    // A body without a status keeps the stored one, so changing just the subject doesn't count as
    // a switch.
    const pauses = switched(before.pauses, (changes.status ?? before.status) === 'enabled');
    // Comes before whole(), which asks for the performance again to fill in statistics and click
    // tracks.
    forgetPerformance(account, before.autoresponderId);
    return c.json(whole(c, autoresponders(c).change(before.autoresponderId, { ...changes, pauses })));
  });

  api.delete('/autoresponders/:id', (c) => {
    autoresponders(c).remove(c.req.param('id'));
    return c.body(null, 204);
  });
}
