import { bestContent, type MessageContent } from '../../api/models/Message';
import type { Newsletter, NewsletterDetails } from '../../api/models/Newsletter';
import { QmApi } from '../../api/QmApi';
import { escapeMarkup } from '../../format/markup';
import { newsletterChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { tellIfDeleted } from '../../global/data/tellIfDeleted';
import { askToGiveUp, showErrorSnackBar } from '../../global/overlays';
import type { MessagePicture } from '../../global/statistics/MessageController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { picturesOf, thumbOf } from '../../widgets/pictures/messagePicture';

/** What a message says, and where that is from. */
export interface Design {
  content: MessageContent;
  /** What it was made with; "custom" is HTML as it is written here. */
  editor?: string;
  /** Of the message that it was taken from; what was written here has none. */
  picture?: Pick<MessagePicture, 'previewUrl' | 'thumbnailUrl'>;
}

const pictureOf = (newsletter: Newsletter) => picturesOf(thumbOf(newsletter), newsletter.newsletterId);

const isDesigned = ({ editor }: Newsletter) => editor === 'editor_v3';

/** What was designed in the service's own editor it copies itself, so that it can be edited there again. */
const copyOf = (newsletter: Newsletter): Design => ({
  content: { source: { resourceId: newsletter.newsletterId, resourceType: 'newsletter' } }, editor: newsletter.editor, picture: pictureOf(newsletter),
});

/** The design of a newsletter, to be used again; none as long as it says nothing. */
export function designOf(newsletter: NewsletterDetails): Design | undefined {
  const { content, editor } = newsletter;
  if (bestContent(content) === '') return undefined;
  return isDesigned(newsletter) ? copyOf(newsletter) : { content, editor, picture: pictureOf(newsletter) };
}

const asHtml = (plain: string) => escapeMarkup(plain).replaceAll(/\r?\n/g, '<br>');

/** The content that is chosen for a message. Another one takes its place once it is there as a whole. */
export class MessageDesign {
  private readonly isSaved: (design: Design) => boolean;
  private wanted = '';
  private readonly loading = load(async () => {
    const found = designOf(await find(QmApi).newsletters.get(this.wanted));
    if (!found) showErrorSnackBar(strings.messageIsEmpty);
    return found ?? this.chosen;
  });

  constructor(isSaved: MessageDesign['isSaved'], opened?: Design) {
    this.isSaved = isSaved;
    this.loading.set(opened);
  }

  get chosen(): Design | undefined {
    return this.loading.value;
  }

  /** Another one is on its way. */
  get isLoading(): boolean {
    return this.loading.state === 'loading';
  }

  /** What the editor here can open: HTML that was written in it, or a plain text. */
  get editable(): string | undefined {
    const { html, plain } = this.chosen?.content ?? {};
    if (html) return this.chosen?.editor === 'custom' ? html : undefined;
    return plain && asHtml(plain);
  }

  /** Lets the user take the content of an existing message. A text that was written here and is saved nowhere isn't lost without a question. */
  async choose() {
    const newsletter = await Navigation.emailMarketing.push();
    if (!newsletter) return;
    const { chosen } = this;
    if (!chosen || chosen.picture || this.isSaved(chosen) || await askToGiveUp()) await this.take(newsletter);
  }

  /** Opens the editor. What comes back counts, whatever is still on its way. */
  async write() {
    const html = await Navigation.createNewsletterMessage.push(this.editable);
    if (html) this.loading.set({ content: { html }, editor: 'custom' });
  }

  /** What to tell of a failed request. A design whose newsletter was deleted can't be copied any more: it goes, and the text says so. */
  async explain(error: unknown, usual: string): Promise<string> {
    const { chosen } = this;
    if (!(await tellIfDeleted(error, chosen?.content.source?.resourceId, find(QmApi).newsletters.get, newsletterChanges))) return usual;
    if (this.chosen === chosen) this.loading.set(undefined);
    return strings.messageDesignIsGone;
  }

  private async take(newsletter: Newsletter) {
    if (isDesigned(newsletter)) return this.loading.set(copyOf(newsletter));
    this.wanted = newsletter.newsletterId;
    await this.loading.run();
    if (this.loading.state === 'error') showErrorSnackBar(strings.messageContentError);
  }
}
