/*
 * Draws the row of tools above the text editor and passes taps on to its controller. Nothing here
 * keeps the state of the text: a tap runs a command in the editor, the editor reports its new
 * state to the controller, and the observing toolbar draws that. Paragraph style, font, size,
 * colors and links go through choices or dialogs first. The whole bar also keeps the browser's
 * cursor in the message, without which a command would have no place to work on.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useRef } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { strings } from '../../../l10n';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles, useTheme } from '../../../styles/theme';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import { elementOf, type ViewElement } from '../../../widgets/motion/reachable';
import { SidewaysRow } from '../../../widgets/motion/SidewaysRow';
import { blockName, chooseBlock, chooseColor, chooseFont, chooseHighlight, chooseSize, fontName } from './editorChoices';
import { changeLink } from './LinkDialog';
import type { TextMessageController } from './TextMessageController';

type Icon = ComponentType<{ color?: string }>;

/** What can be done to the text at the cursor, and what holds there. */
export const EditorToolbar = observer(({ controller: c }: { controller: TextMessageController }) => {
  const s = useStyles();
  const bar = useSteadyCursor();
  const { state, customFields } = c;
  // The same word is the command to run and the entry looked up in the state: "bold" is sent on a
  // tap, and the tool lights up once the editor lists "bold" as on. The promise can be left alone,
  // since the controller waits until the editor is open and reports errors of the call itself.
  const toggle = (command: string, label: string, icon: Icon) => (
    <Tool label={label} icon={icon} isOn={state.on.includes(command)} onTap={() => void c.run(command)} />
  );
  return (
    <View ref={bar} role="toolbar" style={s.bar}>
      <SidewaysRow keyboardShouldPersistTaps="always" contentContainerStyle={s.tools}>
        <Choice label={strings.editorParagraphStyle} value={blockName(state.block)} onTap={() => void chooseBlock(c)} />
        <Choice label={strings.editorFont} value={fontName(state.font)} onTap={() => void chooseFont(c)} />
        <Choice label={strings.editorFontSize} value={String(state.size)} onTap={() => void chooseSize(c)} />
        {toggle('bold', strings.editorBold, QmAssets.textBoldIcon)}
        {toggle('italic', strings.editorItalic, QmAssets.textItalicIcon)}
        {toggle('underline', strings.editorUnderline, QmAssets.textUnderlineIcon)}
        {toggle('strikeThrough', strings.editorStrikethrough, QmAssets.textStrikethroughIcon)}
        {toggle('superscript', strings.editorSuperscript, QmAssets.textIndexUpIcon)}
        {toggle('subscript', strings.editorSubscript, QmAssets.textIndexDownIcon)}
        <Tool
          label={strings.selectCustomField} icon={QmAssets.contactsIcon} isLoading={customFields.state === 'loading'}
          onTap={() => void c.insertCustomField()}
        />
        <Tool label={strings.editorTextColor} icon={QmAssets.textColorIcon} onTap={() => void chooseColor(c)} />
        <Tool label={strings.editorHighlightColor} icon={QmAssets.textHighlightIcon} onTap={() => void chooseHighlight(c)} />
        {toggle('insertUnorderedList', strings.editorBulletedList, QmAssets.listBulletIcon)}
        {toggle('insertOrderedList', strings.editorNumberedList, QmAssets.listNumberIcon)}
        {toggle('justifyLeft', strings.editorAlignLeft, QmAssets.alignTextLeftIcon)}
        {toggle('justifyCenter', strings.editorAlignCenter, QmAssets.alignTextCenterIcon)}
        {toggle('justifyRight', strings.editorAlignRight, QmAssets.alignTextRightIcon)}
        {toggle('justifyFull', strings.editorJustify, QmAssets.alignTextJustifyIcon)}
        <Tool label={strings.editorIncreaseIndent} icon={QmAssets.textIndentIcon} onTap={() => void c.run('indent')} />
        <Tool label={strings.editorDecreaseIndent} icon={QmAssets.textOutdentIcon} onTap={() => void c.run('outdent')} />
        <Tool label={strings.editorLink} icon={QmAssets.textLinkIcon} isOn={state.link !== undefined} onTap={() => void changeLink(c)} />
      </SidewaysRow>
    </View>
  );
});

/** In a browser a tap on a view would take the cursor out of the message. On a phone it doesn't. */
function useSteadyCursor() {
  // Goes on the bar and not on single tools, since a mousedown on a tool bubbles up to it.
  const view = useRef<ViewElement>(null);
  useEffect(() => {
    // Preventing the default of mousedown stops the focus from moving, while the click that
    // follows still reaches the tool. Where there is no element, nothing is added.
    elementOf(view.current)?.addEventListener('mousedown', (event) => event.preventDefault());
  }, []);
  return view;
}

interface ToolProps {
  /**
   * Read out by screen readers; the tool itself shows no more than an icon.
   */
  label: string;
  icon: Icon;
  /** Left out, the tool is an action that is never on. */
  isOn?: boolean;
  /**
   * Shows a spinner in place of the icon and takes the tap away, so that custom fields can't be
   * asked for while they load.
   */
  isLoading?: boolean;
  onTap: () => void;
}

/**
 * Whether isOn is given decides the role, not its value: undefined makes a button, while false
 * makes a checkbox that isn't checked. The link tool passes a comparison, so it is a checkbox even
 * where the cursor is on no link.
 */
function Tool({ label, icon: Drawing, isOn, isLoading, onTap }: ToolProps) {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <OnTapWidget
      role={isOn === undefined ? 'button' : 'checkbox'} aria-checked={isOn} aria-label={label} aria-busy={isLoading}
      onTap={isLoading ? undefined : onTap} style={({ pressed }) => [s.tool, (isOn || pressed) && s.on]}
    >
      {isLoading ? <ActivityIndicator size={20} color={colors.see_dodgerBlue} /> : <Drawing color={isOn ? colors.corious_corious : colors.slathe_pidgeon} />}
    </OnTapWidget>
  );
}

/**
 * A tool that shows its current value, such as the font size 16, and opens a dialog to change it.
 * It is announced as a collapsed combobox, because the options never unfold in the bar itself.
 */
function Choice({ label, value, onTap }: { label: string; value: string; onTap: () => void }) {
  const s = useStyles();
  return (
    <OnTapWidget
      role="combobox" aria-label={label} accessibilityValue={{ text: value }} aria-haspopup="dialog" aria-expanded={false}
      onTap={onTap} style={({ pressed }) => [s.tool, s.choice, pressed && s.on]}
    >
      <Text numberOfLines={1} style={s.value}>{value}</Text>
      <QmAssets.selectArrowIcon />
    </OnTapWidget>
  );
}

/**
 * Tools are at least 44 wide and high, to be easy to hit with a finger. A long font name is cut at
 * a width of 140, so that it doesn't push the other tools far away. Being pressed and being on
 * share one background.
 */
const useStyles = makeStyles((t) => ({
  bar: { backgroundColor: t.colors.white, borderBottomWidth: 1, borderColor: t.colors.silver_slathe },
  tools: { paddingHorizontal: 8, paddingVertical: 4 },
  tool: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
  on: { backgroundColor: t.colors.fog_ebonyClay },
  choice: { flexDirection: 'row', gap: 4, paddingHorizontal: 10 },
  value: { ...t.text.header4, maxWidth: 140 },
}));
