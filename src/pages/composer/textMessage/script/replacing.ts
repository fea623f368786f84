// What goes along with a text that is typed over or deleted, and what stays.
import { allText, elementAt, getSelected, isSame, isText, type Point, selectedText, shows, takeWholeFields } from './selection';

/** A phone's keyboard selects the word that it composes for each letter. The user has only selected what it begins with. */
let beginsWord = false;
export function noteWord({ type }: Event) {
  beginsWord = type === 'compositionstart';
}
const replaces = (inputType: string) => !getSelected().isCollapsed && (inputType === 'insertCompositionText' ? beginsWord : /^insert|^deleteContent/.test(inputType));

/** A contact's field goes as a whole, also where only a part of its name is selected. */
export const takeFields = () => takeWholeFields(/\[\[[^[\]]*\]\]/g);

/** Where a field begins that is typed over. */
let fieldStart: Point | undefined;

/** Conditions are changed by typing over a part of them, and a word that only grows isn't typed over. */
export function replaceFields({ inputType, data }: InputEvent) {
  fieldStart = undefined;
  const word = String(getSelected());
  if (!replaces(inputType) || data?.startsWith(word)) return;
  takeFields();
  const { startContainer, startOffset } = getSelected().getRangeAt(0);
  if (String(getSelected()) !== word) fieldStart = [startContainer, startOffset];
}

/** And after it: a keyboard counts the new letters from where the field's name began. */
export function goBehindField({ data }: InputEvent) {
  if (!data || !fieldStart) return;
  const [text, start] = fieldStart;
  if (isText(text) && text.data.startsWith(data, start)) getSelected().collapse(text, start + data.length);
}

/**
 * Who types over a line has often selected its end as well, but the next one stays: `[One</td></tr></table><p>]Two` becomes `[One]</td></tr></table><p>Two`.
 * Who deletes a line lets the next one join, unless that isn't text or is outside of the table.
 */
export function keepNextLine({ inputType }: Pick<InputEvent, 'inputType'>) {
  if (!replaces(inputType)) return;
  const selection = getSelected();
  const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0);
  const leavesTable = elementAt(startContainer).closest('table')?.contains(endContainer) === false;
  if (inputType.startsWith('delete') && (!endOffset || isText(endContainer)) && !leavesTable) return;
  const text = selectedText();
  const letters = (lines: string) => lines.replace(/[\n\t]/g, '');
  let end: Point = [endContainer, endOffset];
  selection.setBaseAndExtent(startContainer, startOffset, ...end);
  // Back by one line end, but by no letter. Behind a table some steps lead by neither.
  for (let steps = 0; steps < 99 && selectedText() === text; steps++) {
    selection.modify('extend', 'backward', 'character');
    if (selection.focusNode && letters(selectedText()) === letters(text)) end = [selection.focusNode, selection.focusOffset];
  }
  selection.setBaseAndExtent(startContainer, startOffset, ...end);
}

/** Who replaces or deletes all that shows gives up the rest as well, such as what the inbox shows of the message. */
export function giveUpOld({ inputType }: Pick<InputEvent, 'inputType'>) {
  if (!replaces(inputType) || !isSame(selectedText(), allText())) return;
  document.body.dataset.outdated = '';
  for (const element of document.body.querySelectorAll<HTMLElement>('*')) if (!shows(element)) element.dataset.outdated = '';
}
