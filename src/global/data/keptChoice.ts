// The filters and the order of a list stay as the user left them until the sign-out or the app's end:
//   const kept = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });
//   const [choice] = useState(() => kept(useIsPicker()));          a page to choose from starts with a choice of its own
//   const [choice] = useState(() => kept(false, args?.choice));    opened with a choice, even {}, it keeps no more than the order
//   new ListController(() => preparedChoice(choice), …)            all of it; `src/api` names what goes out
import { compareStructural, observable } from 'mobx';
import { find } from '../../navigation/scope';
import { CampaignsController, preparedCampaigns } from '../account/CampaignsController';

const orderOf = (choice: object = {}) => ('sort' in choice ? { sort: choice.sort } : {});

export function keptChoice<T extends object>(first: T) {
  // It lives as long as what the app knows of the account's lists.
  const kept = new WeakMap<CampaignsController, T>();
  return (own = false, wanted?: Partial<T> | void): T => {
    const account = find(CampaignsController);
    const left = own ? undefined : kept.get(account);
    if (left && !wanted) return left;
    // Another one: the page that is just closing doesn't follow.
    const made = observable({ ...first, ...orderOf(left), ...wanted });
    if (!own) kept.set(account, made);
    return made;
  };
}

/** Whether a choice leaves nothing out that the list has: its order doesn't count. */
export const isWhole = <T extends object>(kept: (own: true) => T, choice: T) => compareStructural(choice, { ...kept(true), ...orderOf(choice) });

/** What the endpoint in `src/api` is given: the choice as it is, with the ids of the lists that it stands for. */
export const preparedChoice = <T extends { campaigns: readonly string[] }>({ campaigns, ...rest }: T) =>
  ({ ...rest, campaignIds: preparedCampaigns(campaigns) });
