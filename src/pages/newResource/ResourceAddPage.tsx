/*
 * Gives lists, tags and suppression rules one common form. What differs between them comes in as a
 * NewResource, whose text keys are looked up in strings here. ResourceAddController keeps the
 * typed text and the problem with it; both are read while rendering, so typing redraws the field
 * and switches the button on or off.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { QmTextField } from '../../widgets/controls/fields';
import { FormPage } from '../../widgets/page/FormPage';
import { newCampaign, newRule, newTag } from './newResources';
import { type NewResource, ResourceAddController } from './ResourceAddController';

/** Creates a thing that has only a text. */
const ResourceAddPage = observer(({ resource }: { resource: NewResource }) => {
  const { key } = useRoute();
  // The controller needs the key to leave this route and to tell whether it is still shown.
  const c = useController(ResourceAddController, () => new ResourceAddController(resource, key));
  return (
    <FormPage title={strings[resource.title]} button={strings[resource.button]} buttonID="createButton" onSend={c.isComplete ? c.create : undefined}>
      <QmTextField
        label={strings[resource.label]} hint={strings[resource.hint]} error={c.problem && strings[c.problem]} text={{ value: c.text, set: c.type }}
        maxLength={64} autoFocus sends testID="createResourceTextField"
      />
    </FormPage>
  );
});

export const CampaignAddPage = () => <ResourceAddPage resource={newCampaign} />;
export const TagAddPage = () => <ResourceAddPage resource={newTag} />;

/**
 * A rule belongs to a list, so its resource is built from the page's arguments.
 */
export function SuppressionListRuleAddPage() {
  const list = useArgs(Navigation.suppressionListAddRule);
  return <ResourceAddPage resource={newRule(list)} />;
}
