// What was changed, deleted or added at the service, wherever in the app that happened, for every open page that shows it:
//   contactChanges.changed(saved)   .deleted(contactId)   .added(saved)    who has done so says it
//   onInit() { return [contactChanges.keep(this.contacts)]; }              a list follows
//   contactChanges.followOne(() => this.id, (contact) => …)                a page follows what it shows
//   workflowChanges.keepOne(this.details, opened)                          the same where the app changes its state
//   contactChanges.follow((change) => change.kind === 'deleted' && …)      anything else
//   newsletterChanges.keep(drafts, isDraft)                                a list of some: they come and go with their state
//   if (tagChanges.alreadyExists(error)) …                                  who couldn't create one
//   contactChanges.lookAnew()                                               who can't tell what the service has made of it by now
// Another kind of thing gets a line at the end.
import { compareStructural, reaction } from 'mobx';
import { hasStatus, isRefusal, isTaken } from '../api/ApiException';
import type { Autoresponder, AutoresponderDetails } from '../api/models/Autoresponder';
import type { Campaign } from '../api/models/Campaign';
import type { CampaignDetails } from '../api/models/CampaignDetails';
import type { Contact, ContactDetails } from '../api/models/Contact';
import type { FromField } from '../api/models/FromField';
import type { Newsletter, NewsletterDetails } from '../api/models/Newsletter';
import type { QmFile, QmFolder } from '../api/models/QmFile';
import type { Segment } from '../api/models/Segment';
import type { SuppressionList, SuppressionListDetails } from '../api/models/SuppressionList';
import type { Tag } from '../api/models/Tag';
import type { Workflow } from '../api/models/Workflow';
import type { Accepted } from '../api/RestClient';
import { serviceNow } from '../api/serviceClock';
import { attempt, find } from '../navigation/scope';
import { goBack, isShown } from '../navigation/stack';
import type { Load } from './data/load';
import type { PagedList } from './data/pagedList';
import { ErrorController } from './reporting/ErrorController';
import { inSession } from './session/inSession';

/**
 * What has become of one of them; 'outdated' is one that goes on by itself. Or 'reload': there is something new that nobody here knows.
 * Or 'lookAnew': nobody knows whether there is, or what has become of this one; then what shows stays where it can't be loaded anew.
 */
export type Change<T> =
  | { kind: 'changed' | 'added'; id: string; now: T } | { kind: 'deleted'; id: string } | { kind: 'outdated'; id: string }
  | { kind: 'reload'; id?: undefined } | { kind: 'lookAnew'; id?: string };

type Follower<T> = (change: Change<T>) => void;

/** Whether what was known of it still holds. */
const isSame = (known: object, now: object) =>
  Object.entries(now).every(([key, value]) => !(key in known) || compareStructural(value, known[key as keyof typeof known]));

/** Of items as lists have them, and as the service answers when one is saved. */
class Changes<Item extends object, Saved extends Item = Item> {
  private readonly idOf: (item: Item) => string;
  private readonly followers = new Set<Follower<Saved>>();

  constructor(idOf: (item: Item) => string) {
    this.idOf = idOf;
  }

  changed(item: Saved) {
    this.tell({ kind: 'changed', id: this.idOf(item), now: item });
  }

  deleted(id: string) {
    this.tell({ kind: 'deleted', id });
  }

  added(item: Saved) {
    this.tell({ kind: 'added', id: this.idOf(item), now: item });
  }

  /** For who goes on without the answer, after saving a new one or that of the id: when it can't be read, every list of the kind loads anew. */
  accepted({ item, problem }: Accepted<Saved>, id?: string) {
    const isNew = id === undefined;
    if (item) return isNew ? this.added(item) : this.changed(item);
    find(ErrorController).captureException(problem);
    if (isNew) this.reload();
    else this.lookAnew(id);
  }

  /** Whether one can't be created because it is there. Then it shows too, and so does one that the service has made without an answer. */
  alreadyExists(error: unknown): boolean {
    const isThere = isTaken(error);
    if (isThere) this.reload();
    else if (!isRefusal(error)) this.lookAnew();
    return isThere;
  }

  reload() {
    this.tell({ kind: 'reload' });
  }

  lookAnew(id?: string) {
    this.tell({ kind: 'lookAnew', id });
  }

  follow(follower: Follower<Saved>): () => void {
    this.followers.add(follower);
    return () => this.followers.delete(follower);
  }

  followOne(id: () => string | undefined, follower: (now: Saved) => void): () => void {
    return this.follow((change) => 'now' in change && change.id === id() && follower(change.now));
  }

  /**
   * Lists follow the page too: it tells when it has found its thing changed or deleted since it was `opened`, which may be a colleague's doing.
   * The page of the route closes with its thing, unless the user is just looking at the failure.
   */
  keepOne(details: Load<Saved>, opened: Item, routeKey?: string): () => void {
    const id = this.idOf(opened);
    let known = opened;
    const found = () => (details.state === 'error' && hasStatus(details.failure, 404) ? 'gone' : details.value);
    const stopTelling = reaction(found, (now) => {
      if (now === 'gone') {
        details.isInDoubt = true;
        this.deleted(id);
      } else if (now && !isSame(known, now)) this.changed(now);
    });
    const stopFollowing = this.follow((change) => {
      if (change.id === undefined) return void details.renew();
      if (change.id !== id) return;
      if (change.kind === 'outdated') return void details.renew();
      if (change.kind === 'lookAnew') return void details.doubt();
      if (change.kind === 'deleted') {
        if (routeKey !== undefined && (found() !== 'gone' || !isShown(routeKey))) goBack(routeKey);
        return;
      }
      known = change.now;
      details.set(change.now);
    });
    return () => {
      stopTelling();
      stopFollowing();
    };
  }

  keep(list: PagedList<Item>, holds?: (item: Item) => boolean): () => void {
    return this.follow((change) => {
      // Only the service knows the place of a new one, and whether there is any.
      if (change.id === undefined) return void list.renew(change.kind === 'reload', true);
      if (change.kind === 'lookAnew' || change.kind === 'outdated') return void list.renew();
      const isIt = (item: Item) => this.idOf(item) === change.id;
      if (change.kind === 'deleted' || holds?.(change.now) === false) list.remove(isIt);
      else if (change.kind === 'added' || (holds && !list.items.some(isIt))) void list.renew(true, true);
      else list.change(isIt, change.now);
    });
  }

  protected tell(change: Change<Saved>) {
    for (const follower of this.followers) attempt(() => follower(change));
  }
}

/** How long the service may take to add the contacts that it has accepted, in milliseconds. */
const queueTime = 5_000;

/** No timer runs longer than 24 days. */
const wait = (time: number) => inSession(new Promise((resolve) => setTimeout(resolve, Math.min(time, 2 ** 31 - 1))));

class ContactChanges extends Changes<Contact, ContactDetails> {
  private queues = 0;

  /** New contacts show at once where the service has been quick, and all of them once its queue is done. */
  override lookAnew(id?: string) {
    super.lookAnew(id);
    if (id === undefined) void this.endQueue();
  }

  private async endQueue() {
    const queue = ++this.queues;
    await wait(queueTime);
    // More contacts may have joined it meanwhile.
    if (queue === this.queues) super.lookAnew();
  }
}

class NewsletterChanges extends Changes<Newsletter, NewsletterDetails> {
  /** What was sent off goes out minutes or days later: then it stands among others, and the dashboard shows it. */
  override added(newsletter: NewsletterDetails) {
    super.added(newsletter);
    const { newsletterId, sendOn } = newsletter;
    if (sendOn) void wait(sendOn.getTime() - serviceNow().getTime() + 1000).then(() => this.tell({ kind: 'outdated', id: newsletterId }));
  }
}

export const contactChanges = new ContactChanges(({ contactId }) => contactId);
export const campaignChanges = new Changes<Campaign, CampaignDetails>(({ campaignId }) => campaignId);
export const tagChanges = new Changes<Tag>(({ tagId }) => tagId);
export const segmentChanges = new Changes<Segment>(({ segmentId }) => segmentId);
export const suppressionListChanges = new Changes<SuppressionList, SuppressionListDetails>(({ suppressionId }) => suppressionId);
export const newsletterChanges = new NewsletterChanges(({ newsletterId }) => newsletterId);
export const autoresponderChanges = new Changes<Autoresponder, AutoresponderDetails>(({ autoresponderId }) => autoresponderId);
export const workflowChanges = new Changes<Workflow>(({ workflowId }) => workflowId);
/** The library lists folders too. Only files are deleted, so a folder has no id here that could be taken for a file's. */
export const fileChanges = new Changes<QmFile | QmFolder>((item) => ('fileId' in item ? item.fileId : ''));
export const fromFieldChanges = new Changes<FromField>(({ fromFieldId }) => fromFieldId);
