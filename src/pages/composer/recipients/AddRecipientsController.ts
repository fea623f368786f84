/*
 * Holds what is ticked while recipients are chosen, counts it and hands it back. Ticks go into two
 * selections. The sizes of lists come with the account, while a reaction asks the service for the
 * size of each ticked segment that has none yet. The getters derive from both the total and what
 * the buttons may do. A refresh throws the segments' sizes away, which sets the reaction off
 * again. Applying and picking people by hand both end in one method that logs the choice and goes
 * back with it.
 */
import { reaction } from 'mobx';
import type { CampaignWithSummary } from '../../../api/models/Campaign';
import type { Contact } from '../../../api/models/Contact';
import type { Segment } from '../../../api/models/Segment';
import { QmApi } from '../../../api/QmApi';
import { CampaignsController } from '../../../global/account/CampaignsController';
import { type Load, load } from '../../../global/data/load';
import { Selection } from '../../../global/data/Selection';
import { showErrorSnackBar } from '../../../global/overlays';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import { ErrorController } from '../../../global/reporting/ErrorController';
import { strings } from '../../../l10n';
import type { AddRecipientsArguments, AddRecipientsResult } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find, observed } from '../../../navigation/scope';

/** The lists and segments that a newsletter is to go to, or people of the lists. Until the user applies them they stay here. */
export class AddRecipientsController implements Controller {
  readonly lists: Selection<CampaignWithSummary>;
  readonly segments: Selection<Segment>;
  private readonly contacts: readonly Contact[];
  /** What the service has said, or is asked, since the last refresh: the number of contacts by segment. */
  private sizes = new Map<string, Load<number>>();

  constructor({ campaigns, segments, contacts }: AddRecipientsArguments) {
    this.lists = observed(new Selection(({ campaignId }) => campaignId, campaigns));
    this.segments = observed(new Selection(({ segmentId }) => segmentId, segments));
    // A copy, so that later changes to the caller's array don't reach this page.
    this.contacts = [...contacts];
  }

  onInit() {
    void find(CampaignsController).refresh();
    // Runs at once for the segments handed over, and again when one without an entry is ticked or
    // the sizes are forgotten.
    return [reaction(() => this.uncounted, (segments) => segments.forEach((one) => void this.countContacts(one)), { fireImmediately: true })];
  }

  /**
   * A count that fails after this no longer finds itself among the sizes, so no message appears
   * once the user has left.
   */
  onClose() {
    this.forgetSizes();
  }

  /** As the account has them now: one that was deleted can't be meant any more. */
  get selectedCampaigns(): CampaignWithSummary[] {
    // Filtering the account's lists, not the ticked items, also gives their newest counters.
    return find(CampaignsController).campaigns.filter(this.lists.has);
  }

  get isCounting(): boolean {
    // Compared with undefined, because a segment with 0 contacts has been counted.
    return find(CampaignsController).hasSummaries && this.segments.items.some((segment) => this.sizeOf(segment) === undefined);
  }

  /** How many contacts the selection has. Without the lists' counters nobody can tell, and it is 0. */
  get count(): number {
    if (!find(CampaignsController).hasSummaries) return 0;
    const sizes = [...this.selectedCampaigns.map(({ campaignSummary }) => campaignSummary.totalSubscribers), ...this.segments.items.map(this.sizeOf)];
    // A size that is still unknown adds 0: lists of 1 and 20 beside a segment being counted make
    // 21 for now.
    return sizes.reduce<number>((sum, size = 0) => sum + size, 0);
  }

  get canApply(): boolean {
    // The count plays no part, so a choice that can't be counted can still be applied.
    return this.selectedCampaigns.length > 0 || this.segments.items.length > 0;
  }

  get canSelectManually(): boolean {
    return this.selectedCampaigns.length > 0 && this.segments.items.length === 0 && this.count > 0;
  }

  tickLists(lists: readonly CampaignWithSummary[], ticked: boolean) {
    for (const list of lists) this.lists.tick(list, ticked);
  }

  /** Loads the account's lists anew, and what counts the selection. */
  async refresh() {
    try {
      await find(CampaignsController).reload();
      // Only after the reload has worked. If it throws, the old sizes stay, and the total with
      // them.
      this.forgetSizes();
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }

  apply() {
    const { selectedCampaigns: campaigns, segments: { items: segments }, count } = this;
    // Gives "campaigns", "segments" or "campaigns_and_segments"; the filter drops the false of an
    // empty part.
    const type = [campaigns.length > 0 && 'campaigns', segments.length > 0 && 'segments'].filter(Boolean).join('_and_');
    this.close(type, { campaigns, segments, contacts: [], count });
  }

  async selectManually() {
    const campaigns = this.selectedCampaigns;
    const contacts = await Navigation.selectRecipientsManually.push({ campaigns, contacts: this.contacts });
    // Nothing comes back when the user leaves without choosing, and the page stays open. An empty
    // array would count as a choice.
    if (contacts) this.close('contacts', { campaigns, segments: [], contacts, count: contacts.length });
  }

  private close(type: string, result: AddRecipientsResult) {
    find(AnalyticsController).logEvent('message_select_recipients', { type });
    Navigation.addRecipients.back(result);
  }

  private get uncounted(): Segment[] {
    // Looks for an entry, not for a value, so that a segment whose count is still running isn't
    // asked for twice.
    return find(CampaignsController).hasSummaries ? this.segments.items.filter(({ segmentId }) => !this.sizes.has(segmentId)) : [];
  }

  private sizeOf({ segmentId }: Segment): number | undefined {
    return this.sizes.get(segmentId)?.value;
  }

  private async countContacts(segment: Segment) {
    const size = load(() => find(QmApi).segments.contactCount(segment.segmentId));
    // Has to be entered before the wait, as the entry is what tells the reaction that the segment
    // is being counted.
    this.sizes.set(segment.segmentId, size);
    await size.run();
    // After a refresh the map may hold a newer load for the same segment. The failure of the old
    // one must not untick it.
    if (size.state === 'error' && this.sizes.get(segment.segmentId) === size) this.dropUncounted(segment);
  }

  /** Nobody can tell how many people it would be. */
  private dropUncounted(segment: Segment) {
    // Without the entry, ticking the segment again asks once more. It is also unticked below, or
    // the reaction would go on asking by itself.
    this.sizes.delete(segment.segmentId);
    if (!this.segments.has(segment)) return;
    this.segments.tick(segment, false);
    showErrorSnackBar(strings.cantGetContactCounts);
  }

  private forgetSizes() {
    this.sizes = new Map();
  }
}
