// The service's side of control.ts.
import { setTimeout as wait } from 'node:timers/promises';
import type { MiddlewareHandler } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import { covers, type Rule, type SeenRequest } from './control.ts';
import type { Api, Env } from './env.ts';
import { people, type Tokens } from './tokens.ts';

/**
 * Counted in characters. The log keeps longer bodies as undefined, though the request itself goes
 * on as usual.
 */
const longestKept = 100_000;

/**
 * Call this before the routes that rules should reach are added: Hono runs handlers in the order
 * of their registration. The rules and the log live in this closure, shared by all clients of the
 * app.
 */
export function controls(app: Api, tokens: Tokens) {
  let rules: Rule[] = [];
  let seen: SeenRequest[] = [];

  const watch: MiddlewareHandler<Env> = async (c, next) => {
    const { pathname: path, searchParams } = new URL(c.req.url);
    // Control calls are neither logged nor subject to rules, so a rule for every path can't lock
    // the test out.
    if (path.startsWith('/_control/')) return next();
    // Hono keeps the text that it has read, so the route behind can still parse the body.
    const text = c.req.method === 'GET' ? '' : await c.req.text();
    seen.push({
      method: c.req.method, path, query: Object.fromEntries(searchParams), headers: c.req.header(),
      body: text && text.length < longestKept ? parsed(text) : undefined,
    });
    let isSilent = false;
    // Matching rules apply in the order they were added. Delays add up, and the first rule with
    // `drop` or `status` ends the request, leaving later ones uncounted.
    for (const rule of rules.filter((one) => (!one.method || one.method === c.req.method) && covers(one.path, path))) {
      // With `times` 2 the first two matches see 2 and 1 and apply; the third sees 0 and is
      // skipped. Without `times` a rule applies until the rules are deleted.
      if (rule.times !== undefined && rule.times-- <= 0) continue;
      if (rule.delay) await wait(rule.delay);
      if (rule.silent) isSilent = true;
      if (rule.drop) {
        c.env.incoming.socket.destroy();
        return c.body(null);
      }
      if (rule.status) {
        const status = rule.status as ContentfulStatusCode;
        return c.json(rule.body ?? { httpStatus: status, code: 1, message: 'As the test asked', context: [] }, status);
      }
    }
    await next();
    // The route has done its work by now; just the answer never leaves.
    if (isSilent) await new Promise(() => {});
  };
  app.use(watch);

  app.post('/_control/rules', async (c) => {
    rules.push(await c.req.json<Rule>());
    return c.body(null, 204);
  });
  app.delete('/_control/rules', (c) => {
    rules = [];
    return c.body(null, 204);
  });
  app.get('/_control/requests', (c) => c.json(seen));
  app.delete('/_control/requests', (c) => {
    seen = [];
    return c.body(null, 204);
  });
  app.post('/_control/sign-in', async (c) => {
    const { login = people[0]!.login } = await c.req.json<{ login?: string }>();
    return c.json(tokens.issue({ login }, new URL(c.req.url).origin));
  });
  app.post('/_control/expire-tokens', (c) => {
    tokens.expireAll();
    return c.body(null, 204);
  });
  app.post('/_control/refuse-refresh', (c) => {
    tokens.refuseRefresh();
    return c.body(null, 204);
  });
  app.post('/_control/end-point', async (c) => {
    tokens.endPoint = (await c.req.json<{ address?: string }>()).address;
    return c.body(null, 204);
  });
  app.post('/_control/reset', async (c) => {
    tokens.reset((await c.req.json<{ login?: string }>()).login);
    return c.body(null, 204);
  });
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // A body that isn't JSON is logged as its raw text.
    return text;
  }
}
