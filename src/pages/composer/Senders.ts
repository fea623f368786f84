import type { FromField } from '../../api/models/FromField';
import { QmApi } from '../../api/QmApi';
import { load } from '../../global/data/load';
import { find } from '../../navigation/scope';

const isUsable = ({ domain }: FromField) => domain.DKIMWarning !== 'can_not_be_used';

/** Whom a message comes from, and who gets the answers. Where nothing is chosen, or it is gone, that is the account's default address. */
export class Senders {
  readonly fromFields = load(async () => {
    const { data } = await find(QmApi).fromFields.list({ onlyActive: true });
    if (data.length > 0) this.first ??= data;
    return data;
  });
  /** As the user has seen them first: when one of these goes, no other takes its place unnoticed. */
  private first?: readonly FromField[];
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

  chooseFromField({ fromFieldId }: FromField) {
    this.fromFieldId = fromFieldId;
  }

  chooseReplyTo({ fromFieldId }: FromField) {
    this.replyToId = fromFieldId;
  }

  private addressOf(id: string | undefined) {
    const { fromFields: { value: all = [] }, first = all } = this;
    const seen = [...all, ...first].find(({ fromFieldId }) => fromFieldId === id) ?? first.find(({ isDefault }) => isDefault);
    return all.find(({ fromFieldId }) => fromFieldId === seen?.fromFieldId);
  }
}
