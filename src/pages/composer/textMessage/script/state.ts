/** What the editor tells the app. */
export interface EditorState {
  /** False until the user has changed something. */
  isEdited: boolean;
  isEmpty: boolean;
  // The rest is what holds at the cursor.
  /** Commands whose effect is on. */
  on: string[];
  /** The tag of the paragraph. */
  block: string;
  /** The font and those in its place. */
  font: string;
  /** In pixels. */
  size: number;
  color: string;
  background: string;
  /** Where the link leads. */
  link?: string;
  /** Told once, when a picture was pasted that the message can't take. */
  refusesPicture?: boolean;
}

/** In pixels: what the browser's command for sizes calls 1 to 6. */
export const fontSizes = [10, 13, 16, 18, 24, 32];

export const state = (hint: string) => `
  const toggles = ['bold', 'italic', 'underline', 'strikeThrough', 'superscript', 'subscript', 'insertUnorderedList', 'insertOrderedList',
    'justifyLeft', 'justifyCenter', 'justifyRight', 'justifyFull'];
  let isEdited = false;
  let isEmpty;
  let told;

  // The command only knows its own sizes. It is asked all the same, since it also knows the one that was chosen for what comes next.
  function sizeHere() {
    const sizes = ${JSON.stringify([...fontSizes, 48])};
    const real = parseFloat(getComputedStyle(here()).fontSize);
    const nearest = sizes.find((size, i) => !(2 * real >= size + sizes[i + 1]));
    const known = sizes[document.queryCommandValue('fontSize') - 1] ?? nearest;
    return Math.round(known === nearest ? real : known);
  }

  function tell(news) {
    const value = (command) => document.queryCommandValue(command);
    const state = JSON.stringify({
      isEdited, isEmpty, on: toggles.filter((command) => document.queryCommandState(command)), block: value('formatBlock'),
      font: value('fontName') || getComputedStyle(here()).fontFamily, size: sizeHere(), color: value('foreColor'), background: value('backColor'),
      link: linkHere()?.dataset.sourceHref, ...news,
    });
    if (news || state !== told) MobileBridge.postMessage(told = state);
  }

  function checkText() {
    isEmpty = !document.body.innerText.replaceAll(holder, '').trim() && !document.body.querySelector('img, table, hr');
    if (isEmpty) document.body.dataset.hint = ${JSON.stringify(hint)};
    else delete document.body.dataset.hint;
    tell();
  }

  function follow() {
    isEdited = true;
    checkText();
  }
`;
