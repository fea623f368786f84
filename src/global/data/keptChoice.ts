// The filters and the order of a list stay as the user left them until the sign-out:
//   const kept = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });
//   const [choice] = useState(() => kept(useIsPicker()));          a page to choose from starts with a choice of its own
import { observable } from 'mobx';
import { find } from '../../navigation/scope';
import { CampaignsController } from '../account/CampaignsController';

export function keptChoice<T extends object>(first: T) {
  // It lives as long as what the app knows of the account's lists.
  const kept = new WeakMap<CampaignsController, T>();
  return (own = false): T => {
    const account = find(CampaignsController);
    const choice = own ? undefined : kept.get(account);
    if (choice) return choice;
    const made = observable({ ...first });
    if (!own) kept.set(account, made);
    return made;
  };
}
