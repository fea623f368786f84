/*
 * Serves automated mail series that contacts enter by joining a list, and lets a client start or
 * stop them. The statistics are not stored: shown() works them out for each answer from the
 * account's contacts, the start date, the pauses and the length in days. A switch saves status and
 * pauses in one change, because shown() reads both and they have to agree.
 */
import { type Account, heldByShop } from '../account.ts';
import { DAY } from '../counters.ts';
import { contacts } from '../data/contacts.ts';
import { iso } from '../dates.ts';
import type { Api } from '../env.ts';
import { type Pauses, ranAt, switched } from '../pauses.ts';
import { invalid, ServiceError } from '../ServiceError.ts';

interface Workflow {
  workflowId: string;
  name: string;
  status: 'active' | 'inactive' | 'incomplete';
  dateStart: string;
  /**
   * The first item of the last entry is what shown() gives as dateStop.
   */
  pauses: Pauses;
  /** Who goes through it, and for how many days. */
  campaignId: string;
  days: number;
}

const workflows = heldByShop('workflowId', (account): Workflow[] => {
  // With `stopped` the workflow begins inactive, with one pause that has a start and no end. K3
  // starts at ago(300) and its pause opens at ago(245).
  const flow = (workflowId: string, name: string, campaignId: string, days: number, age: number, stopped?: number): Workflow => ({
    workflowId, name, campaignId, days, status: stopped === undefined ? 'active' : 'inactive', dateStart: iso(account.ago(age)),
    pauses: stopped === undefined ? [] : [[iso(account.ago(stopped))]],
  });
  return [
    { ...flow('K6', 'Plant hotel: ask how it was', 'L2', 7, 4), status: 'incomplete' },
    flow('K5', 'A greener home, twelve mails', 'L4', 42, 110),
    flow('K4', 'Workshop guests: come again', 'L3', 21, 190),
    flow('K3', 'Spring fair follow-up', 'L1', 10, 300, 245),
    flow('K2', 'From reader to customer', 'L1', 30, 330),
    flow('K1', 'After the first order', 'L2', 14, 410),
  ];
});

/**
 * An incomplete workflow has no entrants, so both counts are 0. campaignId, days and pauses are
 * only used for the sums here and stay out of the answer.
 */
function shown(account: Account, { campaignId, days, pauses, ...workflow }: Workflow) {
  // Everyone enters on the day they join the list.
  const entered = workflow.status === 'incomplete' ? [] : contacts(account).items.filter(({ campaign, createdOn, state }) =>
    campaign.campaignId === campaignId && state !== 'unconfirmed' && createdOn >= workflow.dateStart && ranAt(pauses, createdOn));
  // With 7 days, a contact who joined 8 days ago has completed and one who joined 3 days ago is in
  // progress.
  const completedCount = entered.filter(({ createdOn }) => Date.parse(createdOn) < Date.now() - days * DAY).length;
  const dateStop = workflow.status === 'inactive' ? pauses.at(-1)?.[0] : null;
  return { ...workflow, dateStop, subscriberStatistics: { completedCount, inProgressCount: entered.length - completedCount } };
}

export function automationApi(api: Api) {
  api.get('/workflow', (c) => workflows(c).list(c,
    { orders: { createdOn: (item) => item.dateStart }, show: (item) => shown(c.var.account, item) }));
  api.get('/workflow/:id', (c) => c.json(shown(c.var.account, workflows(c).get(c.req.param('id')))));
  api.post('/workflow/:id', async (c) => {
    const workflow = workflows(c).get(c.req.param('id'));
    const { status } = await c.req.json<{ status: string }>();
    if (status !== 'active' && status !== 'inactive') {
      throw invalid('status', 'Expected active or inactive');
    }
    // Only the other two states can be switched; an incomplete workflow answers 409 whichever
    // status is asked for.
    if (workflow.status === 'incomplete') throw new ServiceError(409, 1008, 'The workflow is not finished yet');
    const pauses = switched(workflow.pauses, status === 'active');
    return c.json(shown(c.var.account, workflows(c).change(workflow.workflowId, { status, pauses })));
  });
}
