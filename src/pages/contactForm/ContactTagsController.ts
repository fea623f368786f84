import { isRefusal } from '../../api/ApiException';
import type { ContactDetails } from '../../api/models/Contact';
import type { Tag, TagRef } from '../../api/models/Tag';
import { QmApi } from '../../api/QmApi';
import { tagChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { showErrorSheet, showErrorSnackBar, showSuccessSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { type Controller, find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { explain, saveContact } from './saveContact';

const among = (tags: readonly TagRef[]) => ({ tagId }: TagRef) => tags.some((one) => one.tagId === tagId);

/** The tags of one contact. What the user has changed is saved in the end; a new tag is there at once. */
export class ContactTagsController implements Controller {
  search = '';
  isCreating = false;
  readonly tags = load(() => find(QmApi).tags.all());
  /** The contact's tags as the page has opened with them. */
  private readonly known: readonly TagRef[];
  /** What the user has ticked, by id; undefined for what was unticked. */
  private readonly given = new Map<string, TagRef | undefined>();
  private readonly contactId: string;
  private readonly routeKey: string;

  constructor({ contactId, tags }: ContactDetails, routeKey: string) {
    this.known = tags;
    this.contactId = contactId;
    this.routeKey = routeKey;
  }

  onInit() {
    void this.tags.run();
    return [tagChanges.follow((change) => change.id === undefined && void this.tags.renew())];
  }

  get selected(): readonly TagRef[] {
    return this.on(this.left(this.known));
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
    return among(this.selected)(tag);
  }

  tick(tag: TagRef, ticked: boolean) {
    this.given.set(tag.tagId, ticked ? tag : undefined);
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
      await this.send();
      goBack(this.routeKey);
      showSuccessSnackBar(strings.tagsUpdated);
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(await explain(error, this.contactId, strings.tagsUpdateStatusError));
    }
  }

  private async send(): Promise<void> {
    const { contacts, tags } = find(QmApi);
    const { ticked } = this;
    // The service takes all tags at once, and a colleague may have changed others since the page has opened.
    const now = await contacts.get(this.contactId);
    try {
      await saveContact(this.contactId, () => contacts.updateTags(this.contactId, this.on(now.tags)));
    } catch (error) {
      if (!isRefusal(error)) throw error;
      // One of those that were ticked may have been deleted.
      this.tags.set(await tags.all());
      if (this.ticked.length === ticked.length) throw error;
      await this.send();
    }
  }

  private get ticked(): TagRef[] {
    return this.left([...this.given.values()].filter((tag) => tag !== undefined));
  }

  /** These tags with what the user has changed. */
  private on(tags: readonly TagRef[]): TagRef[] {
    return [...tags.filter(({ tagId }) => !this.given.has(tagId)), ...this.ticked];
  }

  /** Without those that were deleted elsewhere: they are missing among all tags, if all of them were read. */
  private left(tags: readonly TagRef[]): TagRef[] {
    const { value } = this.tags;
    return value && value.pagination.totalPages <= 1 ? tags.filter(among(value.data)) : [...tags];
  }

  private add(tag: Tag) {
    const { value } = this.tags;
    if (value) this.tags.set({ ...value, data: [tag, ...value.data] });
    this.tick(tag, true);
    if (this.search === tag.name) this.search = '';
    tagChanges.added(tag);
  }
}
