// The pages that the app embeds: signing in, signing up, texts.
import { isEmail } from '../data/contacts.ts';
import type { Api } from '../env.ts';
import { signInPage, signUpPage } from '../pages/signIn.ts';
import { textPages } from '../pages/texts.ts';
import { ServiceError } from '../ServiceError.ts';
import { people } from '../tokens.ts';

/**
 * Both forms are posted by the scripts of the pages served here, which show the `message` of a
 * refusal as it stands, so the error texts are written for the person at the form.
 */
export function pagesApi(app: Api) {
  app.get('/login', (c) => c.html(signInPage(people)));
  app.post('/login', async (c) => {
    // A field missing from the body becomes an empty string, so the check below refuses absent and
    // empty values alike.
    const { login = '', password = '' } = await c.req.json<{ login?: string; password?: string }>();
    if (!isEmail(login) || !password) throw new ServiceError(400, 1000, 'Type your e-mail address and your password.');
    const { tokens } = c.var;
    // Without a parent the id is undefined and JSON leaves the key out; the script then sets no
    // `parent_id`.
    return c.json({ code: tokens.code(login), parentId: tokens.account(login).person.parents?.[0]?.id });
  });

  app.get('/signup', (c) => c.html(signUpPage));
  app.post('/signup', async (c) => {
    const { name = '', email = '', password = '' } = await c.req.json<{ name?: string; email?: string; password?: string }>();
    if (!name.trim() || !isEmail(email) || !password) throw new ServiceError(400, 1000, 'Fill in your name, your e-mail address and a password.');
    // The first word becomes the first name and the rest the last name: "Ana de Souza" gives "Ana"
    // and "de Souza", a single word an empty last name.
    const [firstName = '', ...rest] = name.trim().split(/\s+/);
    c.var.tokens.register({ login: email, kind: 'empty', firstName, lastName: rest.join(' '), company: '' });
    return c.body(null, 201);
  });

  for (const [path, text] of Object.entries(textPages)) app.get(path, (c) => c.html(text));
}
