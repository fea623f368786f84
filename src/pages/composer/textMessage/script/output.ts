// Hands over the message, without what only the editor needs.
import { around, beside, dissolve, hasLook, isBlock } from './blocks';
import { hideLinks } from './links';
import { holder } from './selection';

/** What was pasted may have lists and headings in paragraphs, which HTML can't tell. */
const withBlocks = (body: HTMLElement) => Array.from(body.querySelectorAll('p')).filter((paragraph) => Array.from(paragraph.querySelectorAll('*')).some(isBlock));
/** A text beside a paragraph stands in another line. */
const isBesideText = (paragraph: Element) => (['previousSibling', 'nextSibling'] as const).some((side) => {
  const next = beside(paragraph, side);
  return next && !(next instanceof Element && isBlock(next));
});

const looks = ['color', 'fontFamily', 'fontSize', 'fontStyle', 'fontWeight', 'lineHeight', 'textAlign'] as const;
function divLike(paragraph: HTMLElement): HTMLElement {
  const div = document.createElement('div');
  for (const { name, value } of paragraph.attributes) div.setAttribute(name, value);
  paragraph.before(div);
  const [was, is] = [getComputedStyle(paragraph), getComputedStyle(div)];
  for (const name of looks) if (was[name] !== is[name]) div.style[name] = was[name];
  div.remove();
  return div;
}

export function wholeMessage(): string {
  hideLinks();
  const divs = withBlocks(document.body).map(divLike);
  const body = document.implementation.createHTMLDocument().importNode(document.body, true);
  withBlocks(body).forEach((paragraph, i) => {
    const div = divs[i]!;
    div.append(...paragraph.childNodes);
    paragraph.replaceWith(...(hasLook(div) || isBesideText(paragraph) ? [div] : div.childNodes));
  });
  // Nor a link in another, which a word that was copied there brings along. But a link around a table may have others in its cells.
  for (const link of body.querySelectorAll('a a')) if (around(link.parentElement!, 'a')) dissolve(link);
  // A copy brings along what its share of the width comes to on this phone. Words have their own style there.
  for (const { dataset, style } of body.querySelectorAll<HTMLElement>('[data-source][style]:not(font, span)')) {
    const shares = dataset.sourceStyle?.match(/[\w-]*(height|margin|padding|width)[\w-]*(?=\s*:[^;]*%)/g) ?? [];
    for (const name of ['width', ...shares]) style.removeProperty(name);
  }
  for (const element of body.querySelectorAll('[data-outdated]')) element.remove();
  if (body.hasAttribute('data-outdated')) for (const element of body.querySelectorAll('[data-source]')) element.removeAttribute('data-source');
  for (const element of body.querySelectorAll('a, b, em, font, i, span, strong, u')) if (element.textContent === holder && !element.querySelector('img')) element.remove();
  // Where texts are joined, the font of those that have none would become their own.
  for (const element of body.querySelectorAll<HTMLElement>('[style=""], [style*=no-font]')) {
    element.style.fontFamily = '';
    if (!element.getAttribute('style')) element.removeAttribute('style');
    if (element.outerHTML.startsWith('<span>')) element.replaceWith(...element.childNodes);
  }
  for (const element of body.querySelectorAll<HTMLElement>('[data-source-style][style]')) {
    element.dataset.sourceStyle = element.dataset.sourceStyle!.replace(/;?\s*$/, ';') + element.getAttribute('style');
    element.removeAttribute('style');
  }
  return body.innerHTML.replaceAll(holder, '');
}
