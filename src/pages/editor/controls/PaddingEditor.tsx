/*
 * Shows a switched row for an element's padding and, behind it, a page with one stepper a side.
 * The switch is kept in OwnChoices and sends nothing to the element. The steppers do change it,
 * through editing. Row and page each read the padding anew, and show nothing where it cannot be
 * read.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../../l10n';
import { useController } from '../../../navigation/page';
import { bound } from '../../../widgets/controls/bound';
import type { ControlProps } from '../sidebar/ElementEditing';
import { Padding } from '../sidebar/properties';
import { OwnChoices } from './OwnChoices';
import { StepperRow } from './Stepper';
import { SwitchedRow } from './SwitchedRow';

type Props = ControlProps<'element::padding'>;

export const PaddingEditorWidget = observer(({ item, editing }: Props) => {
  const { value, set } = bound(useController(OwnChoices), 'isPaddingOn');
  if (!editing.element.get('padding', Padding)) return null;
  const open = () => editing.open(item.label, () => <PaddingEditorPage item={item} editing={editing} />);
  return <SwitchedRow label={editing.text(item.label)} value={value} onChange={set} open={open} />;
});

const PaddingEditorPage = observer(({ item, editing }: Props) => {
  const padding = editing.element.get('padding', Padding);
  if (!padding) return null;
  // A property is replaced as a whole, so the other three sides go along: top 8 stepped to 9
  // beside 8, 12 and 12 sends 9, 8, 12 and 12.
  const side = (name: keyof Padding, label: string, maximum: number) => (
    <StepperRow label={label} value={padding[name]} maximum={maximum} onChange={(to) => void editing.change({ padding: { ...padding, [name]: to } })} />
  );
  return (
    <>
      {side('top', strings.editorTop, item.maxTop)}
      {side('bottom', strings.editorBottom, item.maxBottom)}
      {side('left', strings.editorLeft, item.maxLeft)}
      {side('right', strings.editorRight, item.maxRight)}
    </>
  );
});
