import { reaction } from 'mobx';
import { isRefusal } from '../../api/ApiException';
import type { FromField } from '../../api/models/FromField';
import { QmApi } from '../../api/QmApi';
import { directionOf, type Sort } from '../../api/Sort';
import { type Change, fromFieldChanges } from '../../global/changes';
import { keptChoice } from '../../global/data/keptChoice';
import { onlyPage, pagedList } from '../../global/data/pagedList';
import { showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { type Controller, find } from '../../navigation/scope';
import { onForeground } from '../../platform/foreground';

const kept = keptChoice<{ sort: Sort }>({ sort: 'createdOnDesc' });

export function foundSenders(senders: readonly FromField[], search: string, sort: Sort): FromField[] {
  const sought = search.toLowerCase();
  const after = directionOf(sort) === 'asc' ? 1 : -1;
  return senders
    .filter(({ name, email }) => [name, email].some((text) => text.toLowerCase().includes(sought)))
    .sort((one, other) => after * (one.createdOn.getTime() - other.createdOn.getTime()));
}

/** The account's sender addresses. The service gives all of them at once: the search and the order are made here. */
export class FromFieldsController implements Controller {
  readonly choice = kept();
  search = '';
  /** Also those that aren't searched for. */
  all: readonly FromField[] = [];
  readonly senders = pagedList(async () => {
    const { data } = await find(QmApi).fromFields.list();
    this.all = data;
    return onlyPage(foundSenders(data, this.search, this.choice.sort));
  });
  /** The address that is just becoming the default one. */
  private nextDefault?: string;

  onInit() {
    return [
      reaction(() => [this.search, this.choice.sort], this.senders.reload),
      fromFieldChanges.follow(this.followChange),
      // An address may just have been confirmed in a mail program.
      onForeground(this.senders.renew),
    ];
  }

  isBecomingDefault({ fromFieldId }: FromField) {
    return this.nextDefault === fromFieldId;
  }

  async makeDefault(sender: FromField) {
    const { fromFieldId } = sender;
    find(AnalyticsController).logEvent('from_field_make_as_default');
    this.nextDefault = fromFieldId;
    try {
      await find(QmApi).fromFields.setDefault(fromFieldId);
      fromFieldChanges.changed({ ...sender, isDefault: true });
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.setDefaultFromFieldError);
      // It may have worked all the same.
      if (!isRefusal(error)) fromFieldChanges.lookAnew();
    }
    this.nextDefault = undefined;
  }

  /** A change of one can change others: only one is the default. */
  private followChange(change: Change<FromField>) {
    if (change.kind === 'deleted') this.senders.remove(({ fromFieldId }) => fromFieldId === change.id);
    void this.senders.renew('now' in change || change.kind === 'reload');
  }
}
