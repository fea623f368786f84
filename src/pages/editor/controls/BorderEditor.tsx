/*
 * Edits a border in two levels: a row with a switch, and a page behind it for size, line type and
 * colour. Nothing is stored here: both levels read the border from the element and send a whole
 * new border under the same property name. Line type and colour open a further page each, which
 * may stand open while the border changes, so their edits start from a fresh read.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../../l10n';
import { ColorBoxWidget } from '../../../widgets/states/indicators';
import type { ControlProps } from '../sidebar/ElementEditing';
import { Border } from '../sidebar/properties';
import { EditorRow } from '../sidebar/rows';
import { borderColor, withColor, withLineType, withWidth } from './border';
import { ColorPicker } from './ColorEditor';
import { LineTypePicker, LineTypePreview } from './LineTypes';
import { StepperRow } from './Stepper';
import { SwitchedRow } from './SwitchedRow';

type Props = ControlProps<'element::border'>;

export const BorderEditorWidget = observer(({ item, editing }: Props) => {
  const { label, propertyName } = item;
  const border = editing.element.get(propertyName, Border);
  // An element without a readable border gets no row at all.
  if (!border) return null;
  return (
    <SwitchedRow
      label={editing.text(label)} value={border.isEnabled}
      onChange={(isEnabled) => editing.change({ [propertyName]: { ...border, isEnabled } })}
      open={() => editing.open(label, () => <BorderEditorPage item={item} editing={editing} />)}
    />
  );
});

const BorderEditorPage = observer(({ item: { propertyName }, editing }: Props) => {
  const read = () => editing.element.get(propertyName, Border);
  // Reads the border at the moment of the edit, not the one of the last drawing, so an earlier
  // change isn't overwritten with old values. Without a border nothing is sent.
  const change = (edit: (border: Border) => Border) => {
    const border = read();
    if (border) void editing.change({ [propertyName]: edit(border) });
  };
  const border = read();
  if (!border) return null;
  // A function and not a value, so that the open colour page gets the present colour each time it
  // draws.
  const color = () => borderColor(editing.element, propertyName);

  const chooseLine = () => editing.open(strings.editorLineType, () => (
    <LineTypePicker
      onChange={(type) => {
        change((now) => withLineType(now, type));
        // A line type is final and closes its page, while the colour page stays open.
        editing.back();
      }}
    />
  ));
  const chooseColor = () => editing.open(strings.editorBorderColor, () => (
    <ColorPicker color={color} onChange={(value) => change((now) => withColor(now, value))} />
  ));
  // The top side stands for the whole border in what is shown. The size goes through changeSoon,
  // as a stepper can be tapped many times in a row.
  return (
    <>
      <StepperRow
        label={strings.editorSize} value={border.widthTop} maximum={15}
        onChange={(width) => editing.changeSoon({ [propertyName]: withWidth(border, width) })}
      />
      <EditorRow label={strings.editorLineType} onTap={chooseLine}><LineTypePreview type={border.styleTop} /></EditorRow>
      <EditorRow label={strings.editorBorderColor} onTap={chooseColor}><ColorBoxWidget color={color() ?? 'transparent'} /></EditorRow>
    </>
  );
});
