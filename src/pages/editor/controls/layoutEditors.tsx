// How an element, and what is in it, stands in its place.
import { observer } from 'mobx-react-lite';
import { strings } from '../../../l10n';
import { useController } from '../../../navigation/page';
import { QmAssets } from '../../../styles/QmAssets';
import { bound } from '../../../widgets/controls/bound';
import type { ControlProps } from '../sidebar/ElementEditing';
import { AlignType } from '../sidebar/properties';
import { ChoiceRow } from './ChoiceRow';
import { OwnChoices } from './OwnChoices';
import { StepperRow } from './Stepper';

/**
 * Reads and changes the element itself, unlike the other controls below. The property's name comes
 * from the item, so the same name must serve for reading and for sending. AlignType decides which
 * values are understood.
 */
export const AlignEditorWidget = observer(({ item, editing }: ControlProps<'element::blockAlign'>) => (
  <ChoiceRow
    label={editing.text(item.label)}
    value={editing.element.get(item.propertyName, AlignType)} set={(align) => void editing.change({ [item.propertyName]: align })}
    options={[
      ['left', strings.editorAlignLeft, QmAssets.alignLeftIcon],
      ['center', strings.editorAlignCenter, QmAssets.alignCenterIcon],
      ['right', strings.editorAlignRight, QmAssets.alignRightIcon],
    ]}
  />
));

/**
 * What bound returns is spread into the row as its value and set, so a tap lands in OwnChoices and
 * editing gives no more than the label. The first entry of each option must be one of the values
 * that the field in OwnChoices allows.
 */
export const AlignTextEditorWidget = observer(({ item, editing }: ControlProps<'element::textAlign'>) => (
  <ChoiceRow
    label={editing.text(item.label)} {...bound(useController(OwnChoices), 'textAlign')}
    options={[
      ['left', strings.editorAlignLeft, QmAssets.alignTextLeftIcon],
      ['center', strings.editorAlignCenter, QmAssets.alignTextCenterIcon],
      ['right', strings.editorAlignRight, QmAssets.alignTextRightIcon],
      ['justify', strings.editorJustify, QmAssets.alignTextJustifyIcon],
    ]}
  />
));

/**
 * The choice is a name, not a measure; nothing here turns it into a line height.
 */
export const LineSpacingEditorWidget = observer(({ item, editing }: ControlProps<'element::textHeight'>) => (
  <ChoiceRow
    label={editing.text(item.label)} {...bound(useController(OwnChoices), 'lineSpacing')}
    options={[
      ['small', strings.editorSmall, QmAssets.lineSpacingSmallIcon],
      ['medium', strings.editorMedium, QmAssets.lineSpacingMediumIcon],
      ['large', strings.editorLarge, QmAssets.lineSpacingLargeIcon],
      ['extraLarge', strings.editorExtraLarge, QmAssets.lineSpacingExtraLargeIcon],
    ]}
  />
));

export const ListStyleEditorWidget = observer(({ item, editing }: ControlProps<'element::textListStyle'>) => (
  <ChoiceRow
    label={editing.text(item.label)} {...bound(useController(OwnChoices), 'listStyle')}
    options={[
      ['numbers', strings.editorNumberedList, QmAssets.listNumberIcon],
      ['bullet', strings.editorBulletedList, QmAssets.listBulletIcon],
    ]}
  />
));

/**
 * Starts at narrow, the first value in OwnChoices, whatever the element looks like.
 */
export const BackgroundWidthEditorWidget = observer(({ item, editing }: ControlProps<'element::backgroundWidth'>) => (
  <ChoiceRow
    label={editing.text(item.label)} {...bound(useController(OwnChoices), 'backgroundWidth')}
    options={[
      ['narrow', strings.editorNarrow, QmAssets.backgroundWidthNarrowIcon],
      ['fullWidth', strings.editorFullWidth, QmAssets.backgroundWidthFullWidthIcon],
    ]}
  />
));

/**
 * One view for two items. They differ in the field that they are bound to and in their label.
 */
export const SpacingEditorWidget = observer(({ item, editing }: ControlProps<'element::horizontalSpace' | 'element::verticalSpace'>) => {
  // Any name but the horizontal one means the vertical field, so a third item in the type above
  // would land there too.
  const { value, set } = bound(useController(OwnChoices), item.name === 'element::horizontalSpace' ? 'horizontalSpace' : 'verticalSpace');
  // Steps are set directly, without changeSoon, as nothing goes out to the web editor. From 400, a
  // held plus button makes four steps of 1 and then six of 6, which gives 440, before the steps
  // grow to 16.
  return <StepperRow label={editing.text(item.label)} value={value} maximum={999} onChange={set} />;
});
