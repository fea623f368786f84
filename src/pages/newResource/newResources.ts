// What ResourceAddPage creates: contact lists, tags and suppression rules.
import { hasStatus, isRefusal } from '../../api/ApiException';
import type { SuppressionListDetails } from '../../api/models/SuppressionList';
import { QmApi } from '../../api/QmApi';
import { CampaignsController } from '../../global/account/CampaignsController';
import { campaignChanges, suppressionListChanges, tagChanges } from '../../global/changes';
import { showSuccessSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { oneAtATime } from '../../global/session/oneAtATime';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { goBack, isShown } from '../../navigation/stack';
import type { NewResource } from './ResourceAddController';

/**
 * A name that is taken counts as a refusal here and shows below the field. For a tag it comes from
 * failed instead, and so goes to the snack bar and is reported.
 */
export const newCampaign: NewResource = {
  title: 'createList', label: 'name', hint: 'yourContactsWillSeeThis', button: 'create',
  isComplete: (name) => name.length >= 3,
  async create(name, routeKey) {
    const created = await find(QmApi).campaigns.create(name);
    find(AnalyticsController).logEvent('list_added');
    const lists = find(CampaignsController);
    // Shows the new list at once from the answer; the refresh follows without holding up the page.
    lists.updateCampaign(created);
    void lists.refresh();
    // Whoever has left meanwhile isn't taken to the settings.
    if (isShown(routeKey)) void Navigation.campaignSettings.replace(created);
  },
  refusal: (error) => (campaignChanges.alreadyExists(error) ? 'listAlreadyExists' : undefined),
  failed: () => 'createListError',
};

export const newTag: NewResource = {
  title: 'createTag', label: 'name', hint: 'yourContactsWillSeeThis', button: 'create',
  isComplete: (name) => name.length >= 2,
  // Letters without accents, digits and underscores only: "my_tag" passes, "my tag" doesn't.
  problem: (name) => (/^\w{2,255}$/.test(name) ? undefined : 'tagErrorWrongInput'),
  async create(name, routeKey) {
    const created = await find(QmApi).tags.create(name);
    find(AnalyticsController).logEvent('tag_added');
    tagChanges.added(created);
    goBack(routeKey);
    showSuccessSnackBar(strings.tagAdded);
  },
  failed: (error) => (tagChanges.alreadyExists(error) ? 'tagAlreadyExists' : 'createTagError'),
};

/** An address, a domain after its "@", or the part of addresses before the "@". */
export function isSuppressionRule(text: string) {
  const at = text.indexOf('@');
  return at >= 0 && text.length > 1 && (at === text.length - 1 || text.includes('.'));
}

/**
 * Shared by the rules of all lists. Two creates side by side would read the same masks, and the
 * later write would drop the rule of the earlier one.
 */
const inTurn = oneAtATime();

export const newRule = ({ suppressionId }: SuppressionListDetails): NewResource => ({
  title: 'addNewRule', label: 'rule', hint: 'addNewRuleDescription', button: 'save',
  isComplete: isSuppressionRule,
  async create(rule, routeKey) {
    const api = find(QmApi).suppressionLists;
    // The service takes all rules at once: those that were added meanwhile have to be among them, as this one may be since a lost answer.
    const saved = await inTurn(async () => {
      // Has to be read inside the turn; masks from before it could lack a rule that was just
      // saved.
      const { masks } = await api.get(suppressionId);
      return api.updateRules(suppressionId, [...new Set([...masks, rule.trim()])]).catch((error: unknown) => {
        // It may have worked all the same.
        if (!isRefusal(error)) suppressionListChanges.lookAnew(suppressionId);
        // Thrown on so that the controller can tell the user, and so that the steps for a success
        // below are skipped.
        throw error;
      });
    });
    find(AnalyticsController).logEvent('suppression_rule_added');
    suppressionListChanges.changed(saved);
    goBack(routeKey);
  },
  // Only a 400 is blamed on the text and shown below the field.
  refusal: (error) => (hasStatus(error, 400) ? 'addNewRuleFormatError' : undefined),
  failed: () => 'addNewRuleError',
});
