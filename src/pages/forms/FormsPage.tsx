/*
 * Shows a searchable, filtered and sorted list of sign-up forms. The filters write to a kept
 * choice, which the list controller prepares for each question to the service. The search text
 * lives in the controller instead. A tap on a row leads on through the open function, provided
 * that the user may view forms.
 */
import { observer } from 'mobx-react-lite';
import type { WebFormStatus } from '../../api/models/WebForm';
import { QmApi } from '../../api/QmApi';
import { allowed } from '../../global/account/ACLController';
import { keptChoice, preparedChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import type { SelectedCampaignsAndSort } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { useOpenItem, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { FormBox } from '../../widgets/boxes/FormBox';
import { CampaignsChoiceFilter, SortChoiceWidget, StatusChoiceFilter } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { webFormStatusText } from '../../widgets/texts/labels';

/**
 * Serves twice: as the statuses the filter offers and as those selected at first, so both start
 * with published and unpublished forms.
 */
const statuses: WebFormStatus[] = ['published', 'unpublished'];
/**
 * Created once for the module, not in the component, so that a new render doesn't start again from
 * these defaults.
 */
const kept = keptChoice<SelectedCampaignsAndSort & { statuses: WebFormStatus[] }>({ campaigns: [], statuses, sort: 'createdOnDesc' });

/** The sign-up forms of the account. */
export const FormsPage = observer(() => {
  // The filters below bind straight to this object, and the controller reads the same one, so a
  // changed filter needs no handler of its own.
  const choice = kept();
  // The choice goes in as a function, so that it is prepared when the controller asks for it and
  // not once when the page opens.
  const c = useOwnController(() => new ListController(() => preparedChoice(choice), (asked) => find(QmApi).forms.list(asked)));
  // Takes the add-to-dashboard route as well as the usual way to the details. Rows get no tap
  // handler at all without the 'formView' right.
  const open = useOpenItem(Navigation.formsAddToDashboard, (form) => Navigation.formDetails.push({ form }));
  return (
    <PagedListPage
      list={c.list} element="forms" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextForms}
      filters={
        <>
          <CampaignsChoiceFilter value={bound(choice, 'campaigns')} count="totalWebForms" />
          <StatusChoiceFilter testID="formsStatusChoiceButton" value={bound(choice, 'statuses')} items={statuses} label={webFormStatusText} />
          <SortChoiceWidget
            value={bound(choice, 'sort')}
            options={[
              'nameAsc', 'nameDesc', 'createdOnAsc', 'createdOnDesc', 'visitorsAsc', 'visitorsDesc', 'subscribedAsc', 'subscribedDesc',
              'subscriptionRateAsc', 'subscriptionRateDesc',
            ]}
          />
        </>
      }
      row={(form) => <FormBox form={form} onTap={allowed('formView') ? () => open(form) : undefined} />}
    />
  );
});
