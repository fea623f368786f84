// Where new contacts go: a list, and a day in its cycle of autoresponders. In a form's controller:
//   readonly subscription = observed(new NewSubscription());
//   onInit() { void this.subscription.autoresponders.run(); }
// `edit` is what goes out. In the page: <ListField to={c.subscription} /> and <CycleField to={c.subscription} />
import type { Autoresponder } from '../../api/models/Autoresponder';
import type { Campaign } from '../../api/models/Campaign';
import type { ContactEdit } from '../../api/models/ContactEdit';
import { QmApi } from '../../api/QmApi';
import { CampaignsController } from '../../global/account/CampaignsController';
import { load } from '../../global/data/load';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';

type Member = 'campaign' | 'dayOfCycle';

export class NewSubscription {
  campaign: Campaign | undefined = find(CampaignsController).defaultCampaign;
  autoresponder?: Autoresponder;
  /** Those of the chosen list. */
  readonly autoresponders = load(async () => {
    if (!this.campaign) return [];
    const { campaignId } = this.campaign;
    const wanted = { name: '', campaignIds: [campaignId], statuses: ['enabled'], perPage: 1000, sort: 'dayOfCycleAsc' } as const;
    return (await find(QmApi).autoresponders.list(wanted)).data;
  });
  private refused: string[] = [];

  get edit(): Pick<ContactEdit, Member> {
    const { campaign, autoresponder } = this;
    return { campaign, dayOfCycle: autoresponder && String(autoresponder.triggerSettings.dayOfCycle) };
  }

  chooseCampaign(campaign: Campaign) {
    this.refused = [];
    if (campaign.campaignId === this.campaign?.campaignId) return;
    this.campaign = campaign;
    this.autoresponder = undefined;
    void this.autoresponders.run();
  }

  chooseAutoresponder(autoresponder: Autoresponder | undefined) {
    this.refused = [];
    this.autoresponder = autoresponder;
  }

  get isValid(): boolean {
    return this.refused.length === 0;
  }

  error(member: Member): string | undefined {
    return this.refused.includes(member) ? strings.incorrectValue : undefined;
  }

  /** Marks what the service has refused; false for what isn't chosen here. */
  refuse(name: string): boolean {
    if (!Object.hasOwn(this.edit, name)) return false;
    this.refused.push(name);
    return true;
  }
}
