import type { HttpBindings } from '@hono/node-server';
import type { Hono } from 'hono';
import type { Account } from './account.ts';
import type { Tokens } from './tokens.ts';

export interface Env {
  /** `account` is set behind the sign-in only, which is everywhere under `/v3` except for the sign-in calls. */
  Variables: { account: Account; tokens: Tokens };
  Bindings: HttpBindings;
}
export type Api = Hono<Env>;
