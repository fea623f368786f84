/*
 * Applies the app style and opens the legal documents and the help on deleting an account in web
 * views. The addresses of the documents are requested when the page opens and kept in one chain of
 * promises, which onInit and openLegal share. A failed request is reported and turned into
 * undefined, so the chain never rejects and the next call can ask again. Where an address is
 * missing, the user gets a snack bar instead of a page.
 */
import type { AccountLegal } from '../../api/account';
import { isFreeTrialAccount, isOrvexAccount } from '../../api/models/Account';
import { QmApi } from '../../api/QmApi';
import { freeTrialPage } from '../../format/texts';
import { AccountController } from '../../global/account/AccountController';
import { showErrorSnackBar } from '../../global/overlays';
import { ErrorController } from '../../global/reporting/ErrorController';
import { RemoteConfigController } from '../../global/settings/RemoteConfigController';
import { SettingsService, type ThemeMode } from '../../global/settings/SettingsService';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find, findOrNull } from '../../navigation/scope';
import { isShown } from '../../navigation/stack';
import { ThemeController } from '../../styles/ThemeController';

export class SettingsPageController implements Controller {
  private readonly routeKey: string;
  /** Of the legal documents; nothing while the service hasn't told them. */
  private addresses: Promise<AccountLegal | undefined> = Promise.resolve(undefined);

  constructor(routeKey: string) {
    this.routeKey = routeKey;
  }

  /**
   * Asks ahead of the first tap. The promise can be dropped, because requestLegalAddresses catches
   * its own failures.
   */
  onInit() {
    void this.legalAddresses();
  }

  /**
   * ThemeController changes what the app shows, and SettingsService is told of the mode
   * separately; neither call here replaces the other.
   */
  changeAppStyle(mode: ThemeMode) {
    find(ThemeController).setThemeMode(mode);
    find(SettingsService).updateThemeMode(mode);
  }

  openPrivacyPolicy() {
    return this.openLegal('privacyPolicy');
  }

  openTerms() {
    return this.openLegal('tos');
  }

  /** Accounts of an enterprise are not the user's to delete. */
  get canDeleteAccount(): boolean {
    // While no account is known, deleting is offered.
    const account = findOrNull(AccountController)?.account;
    return !account || !isOrvexAccount(account);
  }

  /** Opens the help on it: the account is deleted on the service's own pages. */
  openDeleteAccount() {
    const account = findOrNull(AccountController)?.account;
    // Without an account this is undefined, so the user gets the same help as one on a free trial.
    const isPaid = account && !isFreeTrialAccount(account);
    const url = find(RemoteConfigController).text(isPaid ? 'how_to_cancel_paid_account_url' : 'how_to_cancel_account_url');
    if (url) void Navigation.deleteAccountWebView.push({ url, preventClicks: false });
    else showErrorSnackBar(strings.openPageError);
  }

  private async openLegal(document: keyof AccountLegal) {
    const address = (await this.legalAddresses())?.[document];
    // The user may have left during the wait; without this check a document or an error would pop
    // up over another page.
    if (!isShown(this.routeKey)) return;
    const page = document === 'tos' ? Navigation.termsWebView : Navigation.privacyPolicyWebView;
    if (address) void page.push({ url: freeTrialPage(address), preventClicks: true });
    else showErrorSnackBar(strings.openPageError);
  }

  /** Waits for a request under way; after a failure it asks again. */
  private legalAddresses(): Promise<AccountLegal | undefined> {
    // Each call adds a link to the chain. If a tap comes while the first request runs, its link
    // waits: a success is reused, and a failure, seen as undefined, makes that link send a second
    // request.
    this.addresses = this.addresses.then((known) => known ?? this.requestLegalAddresses());
    return this.addresses;
  }

  private async requestLegalAddresses(): Promise<AccountLegal | undefined> {
    try {
      // The await keeps a rejection inside this try; a bare return would let it past the catch.
      return await find(QmApi).account.legal();
    } catch (error) {
      find(ErrorController).captureException(error);
      return undefined;
    }
  }
}
