// The message looks as its readers see it, also while a browser's commands change it.
// Styles stand in attributes that a browser doesn't know, see MessageSource.

/** On a dark phone too the message shows as most of its readers see it, and its links look as such. */
export function fit(part: CSSStyleSheet | CSSRule) {
  const hasMedia = part instanceof CSSStyleSheet || part instanceof CSSMediaRule;
  if (hasMedia && part.media.mediaText.includes('prefers-color-scheme: dark')) part.media.mediaText = 'not all';
  if (part instanceof CSSStyleRule && /link|href/.test(part.selectorText)) {
    part.selectorText = part.selectorText.replace(/:(any-)?link\b/g, '[data-source-href]').replaceAll('[href', '[data-source-href');
  }
  // Nobody may look into sheets of other addresses.
  const isElsewhere = part instanceof CSSStyleSheet && part.href;
  if (!isElsewhere && 'cssRules' in part) for (const rule of part.cssRules as CSSRuleList) fit(rule);
}

/** A command takes styles from around a word apart, and loses what only mail programs know. */
const hidden = new CSSStyleSheet();
const known = new Set<string>();
export function showStyles() {
  for (const { dataset: { sourceStyle = '' } } of document.querySelectorAll<HTMLElement>('[data-source-style]')) {
    if (known.has(sourceStyle)) continue;
    known.add(sourceStyle);
    // Nothing has three ids, but with them the rule counts as much as in its place.
    hidden.insertRule(`:is([data-source-style=${CSS.escape(sourceStyle)}], #a#b#c) {}`);
    (hidden.cssRules[0] as CSSStyleRule).style.cssText = sourceStyle;
  }
  document.adoptedStyleSheets = [hidden];
}

/** What comes from another message brings styles along that this one doesn't have. */
export function showPastedStyles({ inputType }: InputEvent) {
  if (inputType.startsWith('insertFrom')) showStyles();
}
