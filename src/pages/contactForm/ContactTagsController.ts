import { isRefusal } from '../../api/ApiException';
import type { ContactDetails } from '../../api/models/Contact';
import type { Tag, TagRef } from '../../api/models/Tag';
import { QmApi } from '../../api/QmApi';
import { contactChanges, tagChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { showErrorSheet, showErrorSnackBar, showSuccessSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { type Controller, find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';

const among = (tags: readonly TagRef[]) => ({ tagId }: TagRef) => tags.some((one) => one.tagId === tagId);

/** The tags of one contact. They are saved together in the end; a new tag is there at once. */
export class ContactTagsController implements Controller {
  search = '';
  isCreating = false;
  readonly tags = load(() => find(QmApi).tags.all());
  private ticked: readonly TagRef[];
  private readonly contactId: string;
  private readonly routeKey: string;

  constructor({ contactId, tags }: ContactDetails, routeKey: string) {
    this.ticked = tags;
    this.contactId = contactId;
    this.routeKey = routeKey;
  }

  onInit() {
    void this.tags.run();
    return [tagChanges.follow((change) => change.kind === 'reload' && void this.tags.refresh())];
  }

  /** Without those that were deleted elsewhere: they are missing among all tags, if all of them were read. */
  get selected(): readonly TagRef[] {
    const { value } = this.tags;
    return value && value.pagination.totalPages <= 1 ? this.ticked.filter(among(value.data)) : this.ticked;
  }

  get matching(): readonly TagRef[] {
    const sought = this.search.toLowerCase();
    return (this.tags.value?.data ?? []).filter(({ name }) => name.toLowerCase().includes(sought));
  }

  /** Whether the search can become a tag. */
  get isNew(): boolean {
    return this.search.length > 1 && this.tags.state === 'done' && !this.tags.value?.data.some(({ name }) => name === this.search);
  }

  /** Names of tags have no other letters. */
  setSearch(text: string) {
    this.search = text.replace(/\W/g, '');
  }

  isTicked(tag: TagRef): boolean {
    return among(this.ticked)(tag);
  }

  tick(tag: TagRef, ticked: boolean) {
    const others = this.ticked.filter(({ tagId }) => tagId !== tag.tagId);
    this.ticked = ticked ? [...others, tag] : others;
  }

  async create() {
    const name = this.search;
    this.isCreating = true;
    try {
      this.add(await find(QmApi).tags.create(name));
      find(AnalyticsController).logEvent('tag_created');
      showSuccessSnackBar(strings.tagAdded);
    } catch (error) {
      find(ErrorController).captureException(error);
      const retry = (close: () => void) => {
        close();
        return this.create();
      };
      // Trying again wouldn't help where the name differs from a taken one in capitals only.
      if (tagChanges.alreadyExists(error)) showErrorSnackBar(strings.tagAlreadyExists);
      else void showErrorSheet(retry);
    } finally {
      this.isCreating = false;
    }
  }

  async save() {
    find(AnalyticsController).logEvent('contact_tags_saved');
    try {
      contactChanges.changed(await this.send());
      goBack(this.routeKey);
      showSuccessSnackBar(strings.tagsUpdated);
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.tagsUpdateStatusError);
    }
  }

  private async send(): Promise<ContactDetails> {
    const { selected } = this;
    try {
      return await find(QmApi).contacts.updateTags(this.contactId, [...selected]);
    } catch (error) {
      if (!isRefusal(error)) throw error;
      // One of them may have been deleted since the page has opened.
      this.tags.set(await find(QmApi).tags.all());
      if (this.selected.length === selected.length) throw error;
      return this.send();
    }
  }

  private add(tag: Tag) {
    const { value } = this.tags;
    if (value) this.tags.set({ ...value, data: [tag, ...value.data] });
    this.tick(tag, true);
    if (this.search === tag.name) this.search = '';
    tagChanges.added(tag);
  }
}
