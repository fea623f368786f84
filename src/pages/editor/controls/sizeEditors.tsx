/*
 * Edits an element's width, and a padding by named sizes or by hand. The size row compares the
 * padding with the table in paddings; its last toggle opens a page with two steppers. Values are
 * read from editing on each render, so a change that is still on its way already shows.
 */
import { observer } from 'mobx-react-lite';
import * as v from 'valibot';
import { strings } from '../../../l10n';
import type { ControlProps, ElementEditing } from '../sidebar/ElementEditing';
import { Padding } from '../sidebar/properties';
import { EditorRow, ToggleElements } from '../sidebar/rows';
import { sizeNames, sizeOf, sizes } from './paddings';
import { StepperRow } from './Stepper';

/** Zero where it is missing. */
const length = v.nullish(v.number(), 0);

export const SliderSizeEditorWidget = observer(({ item, editing }: ControlProps<'element::sliderSize'>) => {
  // A missing width reads as 0 and still gets a stepper; one that is not a number gives undefined,
  // and the control is left out.
  const width = editing.element.get('width', length);
  if (width === undefined) return null;
  return <StepperRow label={editing.text(item.label)} value={width} maximum={item.max} onChange={(to) => editing.changeSoon({ width: to })} />;
});

export const SizeEditorWidget = observer(({ item, editing }: ControlProps<'container::blockSize'>) => {
  const padding = editing.element.get('padding', Padding);
  if (!padding) return null;
  // Without a match the toggle for a custom size is the one that is on.
  const size = sizeOf(padding);
  const open = () => editing.open(strings.editorCustomSize, () => <CustomSizeEditorPage editing={editing} />);
  return (
    <EditorRow label={editing.text(item.label)}>
      <ToggleElements
        toggles={[
          ...sizeNames.map((name) => ({ name, isOn: name === size, onTap: () => void editing.change({ padding: sizes[name] }) })),
          { name: '...', isOn: !size, onTap: open },
        ]}
      />
    </EditorRow>
  );
});

/** One value for both sides: the upper and the left one decide. */
const CustomSizeEditorPage = observer(({ editing }: { editing: ElementEditing }) => {
  const padding = editing.element.get('padding', Padding);
  if (!padding) return null;
  const { top, left } = padding;
  // The first step evens out unequal sides: 8 above, 10 below, 12 left and 14 right become 9, 9,
  // 12 and 12 when the upper value goes up. Both steppers send the same property, so a later step
  // replaces a waiting one; nothing is lost, because top and left already include it.
  const change = (vertical: number, horizontal: number) =>
    editing.changeSoon({ padding: { top: vertical, bottom: vertical, left: horizontal, right: horizontal } });
  return (
    <>
      <StepperRow label={strings.editorTopAndBottom} value={top} maximum={100} onChange={(to) => change(to, left)} />
      <StepperRow label={strings.editorLeftAndRight} value={left} maximum={100} onChange={(to) => change(top, to)} />
    </>
  );
});
