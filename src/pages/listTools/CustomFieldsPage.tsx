/*
 * Lists the custom fields with a search over them. Each row shows name, value type and, where
 * there is one, the format. A tap hands the whole field to the details page, which relies on
 * getting all of it and not just an id.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListItemWithSubtitle } from '../../widgets/boxes/listItems';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { customFieldFormatText, customFieldTypeText } from '../../widgets/texts/labels';

export const CustomFieldsPage = observer(() => {
  // There is nothing to filter or sort by, so the choice is an empty object.
  const c = useOwnController(() => new ListController(() => ({}), (asked) => find(QmApi).customFields.list(asked)));
  return (
    <PagedListPage
      list={c.list} element="custom fields" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextCustomFields} divided
      row={(field) => (
        <ListItemWithSubtitle
          title={field.name} subtitle={customFieldTypeText(field.valueType)} third={field.format && customFieldFormatText(field.format)}
          onTap={() => void Navigation.customFieldDetails.push(field)}
        />
      )}
    />
  );
});
