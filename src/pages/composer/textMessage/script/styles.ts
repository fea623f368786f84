// The message looks as its readers see it, also while a browser's commands change it.
// Styles stand in attributes that a browser doesn't know, see MessageSource.
export const styles = `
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
  const hidden = new CSSStyleSheet();
  const known = new Set();
  function hideStyles() {
    for (const { dataset } of document.querySelectorAll('[data-source-style]')) {
      const style = dataset.sourceStyle;
      if (known.has(style)) continue;
      known.add(style);
      // Nothing has three ids, but with them the rule counts as much as in its place.
      hidden.insertRule(':is([data-source-style=' + CSS.escape(style) + '], #a#b#c) {}');
      hidden.cssRules[0].style.cssText = style;
    }
    document.adoptedStyleSheets = [hidden];
  }

  // What comes from another message brings styles along that this one doesn't have.
  function hidePastedStyles({ inputType }) {
    if (inputType.startsWith('insertFrom')) hideStyles();
  }
`;
