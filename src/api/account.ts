/*
 * Reads the data of the signed-in account, each call being one get whose answer is checked against
 * its schema before the caller sees it.
 */
import * as v from 'valibot';
import { Account } from './models/Account';
import { AccountBilling } from './models/AccountBilling';
import { AccountPermissions } from './models/AccountPermissions';
import { integer, text } from './reading';
import type { RestClient } from './RestClient';

/** The addresses of two documents. */
export const AccountLegal = v.object({ privacyPolicy: text, tos: text });
/**
 * Schema and type may share a name, since values and types are kept apart; one import brings both.
 */
export type AccountLegal = v.InferOutput<typeof AccountLegal>;

/** How many messages may be sent, and were, within so many seconds. */
export const AccountLimits = v.object({ timeFrame: integer, limit: integer, used: integer });
export type AccountLimits = v.InferOutput<typeof AccountLimits>;

export const accountApi = (client: RestClient) => ({
  get: () => client.get(Account, 'accounts/extended'),
  permissions: () => client.get(AccountPermissions, 'accounts/permissions'),
  billing: () => client.get(AccountBilling, 'accounts/billing'),
  legal: () => client.get(AccountLegal, 'accounts/legal'),
  // The answer is a list, so several time frames can hold side by side.
  sendingLimits: () => client.get(v.array(AccountLimits), 'accounts/sending-limits'),
});
