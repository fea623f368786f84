import type { AccountLimits } from '../../api/account';
import { type Account, displayName, isFreeTrialAccount, isOrvexAccount } from '../../api/models/Account';
import { QmApi } from '../../api/QmApi';
import { find } from '../../navigation/scope';
import { crashReporter } from '../../platform/crashReporter';

/** What crash reports tell of an account. */
export const accountFacts = (account?: Account) => ({
  isFreeTrial: account?.billing.isFreeTrial,
  timeZone: account && `TimeZone{name: ${account.timeZone.name}, offset: ${account.timeZone.offset}}`,
  isOrvexAccount: account && isOrvexAccount(account),
});

/** The signed-in account. */
export class AccountController {
  account?: Account;

  async reload(): Promise<Account> {
    const account = await find(QmApi).account.get();
    this.account = account;
    crashReporter.setUser({ id: account.accountId, username: displayName(account), email: account.email, ...accountFacts(account) });
    if (isOrvexAccount(account)) crashReporter.setTag('orvexAccount', account.cryptoHash);
    return account;
  }

  /** Lists of more contacts can't be sorted. */
  get sortLimit(): number {
    return this.account && isOrvexAccount(this.account) ? 200_000 : 50_000;
  }
}

/** The first of a free trial's sending limits that is used up: `readonly reachedLimit = load(reachedSendingLimit)`. */
export async function reachedSendingLimit(): Promise<AccountLimits | undefined> {
  if (!isFreeTrialAccount(await find(AccountController).reload())) return undefined;
  return (await find(QmApi).account.sendingLimits()).find(({ used, limit }) => used >= limit);
}
