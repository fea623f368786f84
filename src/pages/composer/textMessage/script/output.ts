// Hands over the message, without what only the editor needs.
export const output = `
  // Browsers put lists and headings into paragraphs, which HTML can't tell.
  function divLike(paragraph) {
    const div = document.createElement('div');
    for (const { name, value } of paragraph.attributes) div.setAttribute(name, value);
    paragraph.before(div);
    const [was, is] = [paragraph, div].map((element) => getComputedStyle(element));
    for (const name of ['color', 'fontFamily', 'fontSize', 'fontStyle', 'fontWeight', 'lineHeight', 'textAlign']) if (was[name] !== is[name]) div.style[name] = was[name];
    div.remove();
    return div;
  }

  function wholeMessage() {
    const holdsBlocks = 'p:has(blockquote, div, h1, h2, h3, h4, h5, h6, ol, p, table, ul)';
    const divs = Array.from(document.body.querySelectorAll(holdsBlocks), divLike);
    const body = document.implementation.createHTMLDocument().importNode(document.body, true);
    for (const paragraph of body.querySelectorAll(holdsBlocks)) {
      const div = divs.shift();
      const hasLook = div.getAttributeNames().some((name) => name !== 'data-source');
      div.append(...paragraph.childNodes);
      paragraph.replaceWith(...(hasLook ? [div] : div.childNodes));
    }
    // Nor a link in another, which a word that was copied there brings along.
    for (const link of body.querySelectorAll('a a')) link.replaceWith(...link.childNodes);
    // A copy brings along what its share of the width comes to on this phone. Words have their own style there.
    for (const element of body.querySelectorAll('[data-source][style]:not(font, span)')) {
      const shares = element.dataset.sourceStyle?.match(/[\\w-]*(height|margin|padding|width)[\\w-]*(?=\\s*:[^;]*%)/g) ?? [];
      for (const name of ['width', ...shares]) element.style.removeProperty(name);
    }
    for (const element of body.querySelectorAll('[data-outdated]')) element.remove();
    if (body.hasAttribute('data-outdated')) for (const element of body.querySelectorAll('[data-source]')) element.removeAttribute('data-source');
    for (const element of body.querySelectorAll(':is(a, b, em, font, i, span, strong, u):not(:has(img))')) if (element.textContent === holder) element.remove();
    // Where texts are joined, the font of those that have none would become their own.
    for (const element of body.querySelectorAll('[style=""], [style*=no-font]')) {
      element.style.fontFamily = '';
      if (!element.getAttribute('style')) element.removeAttribute('style');
      if (element.outerHTML.startsWith('<span>')) element.replaceWith(...element.childNodes);
    }
    for (const element of body.querySelectorAll('[data-source-style][style]')) {
      element.dataset.sourceStyle = element.dataset.sourceStyle.replace(/;?\\s*$/, ';') + element.getAttribute('style');
      element.removeAttribute('style');
    }
    return body.innerHTML.replaceAll(holder, '');
  }
`;
