/*
 * Supplies a contact list with the search conditions for one subscription source and a chosen time
 * range. The base class does the listing; this class adds the conditions, a sort order from
 * keptChoice and a renewal at the start of a new day.
 */
import { resourceCondition, subscriptionPeriodCondition } from '../../api/search/conditions';
import type { Sort } from '../../api/Sort';
import type { TimeRangeDef } from '../../api/timeRange';
import { keptChoice } from '../../global/data/keptChoice';
import { onNewDay } from '../../global/data/newDay';
import type { SubscribersArguments } from '../../navigation/arguments';
import { ContactGroupController } from './ContactGroupController';

const order = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });

/** Who joined through one form, popup or landing page. */
export class SubscribersController extends ContactGroupController {
  timeRangeDef: TimeRangeDef = 'allTime';
  private readonly source: SubscribersArguments;

  constructor(source: SubscribersArguments) {
    // The base constructor runs before source is set, so it must not read conditions, which takes
    // source apart.
    super(order());
    this.source = source;
  }

  override onInit() {
    // A range counted back from today covers other dates once the day changes.
    return [...super.onInit(), onNewDay(() => void this.contacts.renew(true))];
  }

  protected get conditions() {
    const { timeRangeDef, source: { resourceType, resourceId } } = this;
    const source = resourceCondition(resourceType, resourceId);
    // All time leaves one condition, the source; another range adds a second for the period.
    return timeRangeDef === 'allTime' ? [source] : [source, subscriptionPeriodCondition(timeRangeDef)];
  }
}
