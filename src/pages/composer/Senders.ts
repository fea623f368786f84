import { isRefusal } from '../../api/ApiException';
import type { FromField } from '../../api/models/FromField';
import { QmApi } from '../../api/QmApi';
import { load } from '../../global/data/load';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';

const isUsable = ({ domain }: FromField) => domain.DKIMWarning !== 'can_not_be_used';

/** Whom a message comes from, and who gets the answers. Where nothing is chosen, or it is gone, that is the account's default address. */
export class Senders {
  readonly fromFields = load(async () => {
    const { data } = await find(QmApi).fromFields.list({ onlyActive: true });
    if (data.length > 0) this.known ??= data;
    return data;
  });
  /** As the user has seen them first, and chosen since: no other takes the place of one that shows, also when that goes. */
  private known?: readonly FromField[];
  fromFieldId?: string;
  replyToId?: string;

  constructor(fromFieldId?: string, replyToId?: string) {
    this.fromFieldId = fromFieldId;
    this.replyToId = replyToId;
  }

  get selectedFromField(): FromField | undefined {
    return this.addressOf(this.fromFieldId);
  }

  get selectedReplyTo(): FromField | undefined {
    return this.addressOf(this.replyToId);
  }

  /** In place of an address that can't be used the service takes another one, where the account has none better. */
  get isFromFieldRewritten(): boolean {
    const { selectedFromField: from, fromFields: { value: all = [] } } = this;
    return from !== undefined && !all.some(isUsable) && (all.length === 1 || from.isDefault);
  }

  /** Nothing can be sent from the chosen address. */
  get isFromFieldBlocked(): boolean {
    const { selectedFromField: from } = this;
    return !from || from.domain.hasDMARCWarning || !(isUsable(from) || this.isFromFieldRewritten);
  }

  chooseFromField(address: FromField) {
    this.know(address);
    this.fromFieldId = address.fromFieldId;
  }

  chooseReplyTo(address: FromField) {
    this.know(address);
    this.replyToId = address.fromFieldId;
  }

  /** What stands in for a choice that nobody has made is saved like one. */
  chooseWhatShows() {
    this.fromFieldId = this.shownFor(this.fromFieldId)?.fromFieldId ?? this.fromFieldId;
    this.replyToId = this.shownFor(this.replyToId)?.fromFieldId ?? this.replyToId;
  }

  /** The address that shows for a choice, unless it can't be used any more. */
  addressOf(id: string | undefined): FromField | undefined {
    const shown = this.shownFor(id);
    return this.fromFields.value?.find(({ fromFieldId }) => fromFieldId === shown?.fromFieldId);
  }

  /** Says which address can't be used any more. */
  problemOf(id: string | undefined): string | undefined {
    const shown = this.shownFor(id);
    return shown && !this.addressOf(id) ? strings.addressIsGone(shown.email) : undefined;
  }

  /** What to tell of a failed request: since they were loaded, an address may have been deleted. */
  async explain(error: unknown, usual: string): Promise<string> {
    if (isRefusal(error)) await this.fromFields.renew();
    return this.problemOf(this.fromFieldId) ?? this.problemOf(this.replyToId) ?? usual;
  }

  private get seen() {
    return this.known ?? this.fromFields.value ?? [];
  }

  /** The other choice may have been for the same address, and would show it from now on too. */
  private know(address: FromField) {
    this.chooseWhatShows();
    this.known = [...this.seen, address];
  }

  private shownFor(id: string | undefined) {
    return this.seen.find(({ fromFieldId }) => fromFieldId === id) ?? this.seen.find(({ isDefault }) => isDefault);
  }
}
