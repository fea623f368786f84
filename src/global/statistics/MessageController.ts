// The base of a message's page: at once as the page before knows the message, then with all that the service tells of it.
//   class AutoresponderDetailsController extends MessageController<Autoresponder, AutoresponderDetails> {
//     protected get() { return find(QmApi).autoresponders.get(this.message.autoresponderId); }
//     …and what StatisticsController asks for
//   }
// Its view is `FiguresPage` of src/widgets.
import { reaction } from 'mobx';
import { type MessageContent, previewHtml } from '../../api/models/Message';
import { emptyStatistics, type MessageStatistics } from '../../api/models/MessageStatistics';
import type { ContentPreviewArguments } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { load } from '../data/load';
import { type PeriodStatistics, StatisticsController } from './StatisticsController';

/** The preview picture, as the message's page and its full-screen preview share it. */
export type MessagePicture = Pick<ContentPreviewArguments, 'previewUrl' | 'thumbnailUrl' | 'tag' | 'useQMDomains'>;

export abstract class MessageController<Known extends { createdOn: Date }, Details extends Known & { content: MessageContent }>
  extends StatisticsController<MessageStatistics> {
  readonly loading = load(() => this.get());
  protected readonly empty = emptyStatistics;
  protected readonly opened: Known;

  constructor(opened: Known) {
    super();
    this.opened = opened;
  }

  abstract readonly picture: MessagePicture;
  /** Whether there are statistics that the user may see. */
  abstract readonly hasFigures: boolean;
  protected abstract get(): Promise<Details>;

  override onInit(): (() => void)[] {
    void this.loading.run();
    const downloadFigures = reaction(() => this.hasFigures, (has) => has && void this.downloadAll(), { fireImmediately: true });
    return [...super.onInit(), downloadFigures];
  }

  /** All that the service tells of it, once it is there. */
  get details(): Details | undefined {
    return this.loading.value;
  }

  get message(): Known {
    return this.details ?? this.opened;
  }

  /** What can be shared: figures of another period than the chosen one can't. */
  get current(): PeriodStatistics<MessageStatistics> | undefined {
    return this.statistics.state === 'done' ? this.statistics.value : undefined;
  }

  override async refresh() {
    await Promise.all([this.loading.refresh(), super.refresh()]);
  }

  /** For who goes on with it: since the page has opened, somebody else may have changed it. None while nobody knows what it is. */
  protected async latest(): Promise<Details | undefined> {
    await this.loading.refresh();
    if (this.loading.state === 'error') this.loading.isInDoubt = true;
    return this.loading.isInDoubt ? undefined : this.details;
  }

  showPreview() {
    if (this.details) void Navigation.contentPreview.push({ ...this.picture, html: previewHtml(this.details.content) });
  }

  protected since() {
    return this.message.createdOn;
  }

  protected override loads() {
    return this.hasFigures ? super.loads() : [];
  }
}
