import { when } from 'mobx';
import { isUnanswered } from '../../api/ApiException';
import { QmApi } from '../../api/QmApi';
import { contactChanges } from '../../global/changes';
import { ask, overlays } from '../../global/overlays';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import type { ContactsImport, ImportContactStatus, SimpleContact } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { importContactStatuses, statusesOf } from './importContactStatus';

/** How long the last number stays, in milliseconds. */
const pause = 1000;

/** Adds people to a list one after the other, then shows what has become of them. */
export class ImportController implements Controller {
  /** How many requests were made so far. */
  started = 0;
  isStopped = false;
  private isFinished = false;
  private question?: Promise<void>;
  private readonly args: ContactsImport;
  private readonly routeKey: string;
  /** Of each person, in their order. */
  private readonly statuses: ImportContactStatus[][];

  constructor(args: ContactsImport, routeKey: string) {
    this.args = args;
    this.routeKey = routeKey;
    this.statuses = args.contacts.map(() => ['cancelled']);
  }

  onInit() {
    void this.run();
    // A link may have opened another page above this one.
    return [when(() => this.isFinished && overlays.topRoute === this.routeKey, this.showSummary)];
  }

  /** Nobody is added once the page has gone, as when the user has signed out. */
  onClose() {
    this.isStopped = true;
  }

  get canStop(): boolean {
    return !this.isStopped && this.started < this.args.contacts.length;
  }

  /** Asks first; nobody more is added until there is an answer. */
  stop() {
    this.question = this.confirmStop();
  }

  private async confirmStop() {
    let answer: boolean | undefined;
    while (answer === undefined && !this.isStopped) {
      answer = await ask({ title: strings.cancelImport, message: strings.cancelImportDescription, yes: strings.cancel, no: strings.noCancel });
    }
    if (answer) this.isStopped = true;
  }

  private async run() {
    for (const [at, contact] of this.args.contacts.entries()) {
      await this.question;
      if (this.isStopped) break;
      this.started++;
      this.statuses[at] = await this.add(contact);
    }
    contactChanges.lookAnew();
    await new Promise((resolve) => setTimeout(resolve, pause));
    this.isFinished = true;
  }

  /** Without an answer a second try tells: nobody gets onto a list twice. */
  private async add(contact: SimpleContact, isAgain = false): Promise<ImportContactStatus[]> {
    try {
      await find(QmApi).contacts.create({ ...contact, ...this.args.subscription });
      return ['success'];
    } catch (error) {
      find(ErrorController).captureException(error);
      return isUnanswered(error) && !isAgain ? this.add(contact, true) : statusesOf(error);
    }
  }

  private showSummary() {
    const { contacts } = this.args;
    const results = importContactStatuses.map((status) => ({ status, contacts: contacts.filter((_, at) => this.statuses[at]?.includes(status)) }));
    void Navigation.multipleContactsImportSummary.replace({ results: results.filter((one) => one.contacts.length > 0), total: contacts.length });
  }
}
