// The part of the editor's script that lets a message look as its readers see it, also while a browser's commands change it.
// Styles stand in attributes that a browser doesn't know, see MessageSource.
export const looks = `
  // On a dark phone too the message shows as most of its readers see it, and its links look as such.
  function fit(part) {
    if (part.media?.mediaText.includes('prefers-color-scheme: dark')) part.media.mediaText = 'not all';
    if (/link|href/.test(part.selectorText)) {
      part.selectorText = part.selectorText.replace(/:(any-)?link\\b/g, '[data-source-href]').replaceAll('[href', '[data-source-href');
    }
    // Nobody may look into sheets of other addresses.
    if (!part.href) for (const rule of part.cssRules ?? []) fit(rule);
  }

  // A command takes styles from around a word apart, and loses what only mail programs know.
  function hideStyles() {
    const sheet = new CSSStyleSheet();
    for (const style of new Set([...document.querySelectorAll('[data-source-style]')].map((element) => element.dataset.sourceStyle))) {
      // Nothing has three ids, but with them the rule counts as much as in its place.
      sheet.insertRule(':is([data-source-style=' + CSS.escape(style) + '], #a#b#c) {}');
      sheet.cssRules[0].style.cssText = style;
    }
    for (const [name, look] of [['color', 'color'], ['face', 'fontFamily'], ['size', 'fontSize']]) hideFonts(sheet, name, look);
    document.adoptedStyleSheets = [sheet];
  }

  function hideFonts(sheet, name, look) {
    for (const value of new Set([...document.querySelectorAll('font')].map((font) => font.getAttribute('data-source-' + name)))) {
      if (value === null) continue;
      const font = document.createElement('font');
      font.setAttribute(name, value);
      document.body.append(font);
      sheet.insertRule(':where(font[data-source-' + name + '=' + CSS.escape(value) + ']) {}');
      sheet.cssRules[0].style[look] = getComputedStyle(font)[look];
      font.remove();
    }
  }

  // A command for paragraphs takes apart what is around them, up to the next cell of a table, and a button for a paragraph.
  function runWithin(command, value) {
    const around = elementAt(getSelection().getRangeAt(0).commonAncestorContainer);
    const holdsLines = (element) => !element.matches('p, h1, h2, h3, h4, h5, h6') && element.querySelector('br, div, h1, h2, h3, h4, h5, h6, li, p, table');
    let frame = command === 'outdent' && around.closest('blockquote')?.parentElement || around;
    while (frame !== document.body && !holdsLines(frame)) frame = frame.parentElement;
    if (command === 'formatBlock') frame = around.closest('li') ?? frame;
    frame.dataset.frame = '';
    run(command, value);
    for (const element of document.querySelectorAll('[data-frame]')) delete element.dataset.frame;
  }
`;
