// The script that runs in the page in which a message is written. The app's scripts call `editor` there, and `EditorState` comes back whenever it changes.
// Its pieces are texts, since a phone's engine can't hand over functions. Each uses the names of those before it.
import { clipboard } from './clipboard';
import { lines } from './lines';
import { links } from './links';
import { looks } from './looks';
import { output } from './output';
import { replacing } from './replacing';
import { selection } from './selection';
import { state } from './state';
import { styles } from './styles';
import { typing } from './typing';

const editor = `
  const editor = {
    // Commands, and nothing else, can be taken back by the system's undo.
    run(command, value) {
      selected();
      const isLook = /bold|color|font|italic|script|strike|underline/i.test(command);
      if (!isLook) endWord();
      if (command === 'insertText') {
        takeWholeFields();
        write(value);
      } else if (/dent|List|Block/.test(command)) runOnLines(command, value);
      else if (isLook) choose(command, value);
      else run(command, value);
      tell();
    },
    link(address) {
      const selection = selected();
      takeWholeFields();
      const old = linkHere();
      const text = address.replace(/^mailto:/, '');
      // Only what stands in line gets a link.
      document.body.dataset.links = '';
      if (old && address && showsAddress(old)) {
        const link = old.cloneNode(true);
        link.dataset.sourceHref = address;
        const shown = [...link.querySelectorAll('*')].findLast((element) => element.textContent === link.textContent) ?? link;
        shown.textContent = text;
        selection.getRangeAt(0).selectNode(old);
        editor.run('insertHTML', link.outerHTML);
      } else if (old && address) {
        old.dataset.sourceHref = address;
        follow();
      } else if (old) {
        selection.selectAllChildren(old);
        editor.run('unlink');
      } else if (selection.isCollapsed) {
        editor.run('insertHTML', Object.assign(document.createElement('a'), { href: address, textContent: text }).outerHTML);
      } else {
        editor.run('createLink', address);
      }
      delete document.body.dataset.links;
      selection.collapseToEnd();
    },
    html: wholeMessage,
  };

  function followCursor(event) {
    goToPlace(event);
    place = undefined;
    hideLinks();
    if (!isCursorAt(changed)) changed = {};
    chosen = chosen.filter(isCursorAt);
    tell();
  }

  addEventListener('DOMContentLoaded', () => {
    for (const sheet of document.styleSheets) fit(sheet);
    hideStyles();
    document.body.contentEditable = true;
    run('defaultParagraphSeparator', 'div');

    // Each goes by the cursor, or the selection, as those before it have left it.
    for (const prepare of [hideLinks, goToPlace, chooseAgain, giveUpOld, keepNextLine, keepPlace, paste, leaveLink]) addEventListener('beforeinput', prepare);
    for (const react of [hidePastedStyles, followHistory, goToPlace, noteChange, bringBackOld, follow]) addEventListener('input', react);
    addEventListener('compositionstart', () => { beginsWord = true; });
    addEventListener('input', () => { beginsWord = false; });
    for (const name of ['copy', 'cut']) addEventListener(name, copy);
    document.addEventListener('selectionchange', followCursor);
    // Where nothing can be edited a link would lead away.
    addEventListener('click', (event) => event.preventDefault(), true);
    // No cursor stands in a picture.
    addEventListener('click', ({ target }) => target.matches('img') && selected().getRangeAt(0).selectNode(target));
    // Who comes back from a choice goes on writing where the cursor was.
    addEventListener('focus', () => document.body.contains(getSelection().anchorNode) && document.body.focus({ preventScroll: true }));
    checkText();
  });`;

export const editorScript = (hint: string) => [selection, styles, links, state(hint), typing, looks, lines, replacing, clipboard, output, editor].join('');
