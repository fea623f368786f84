const usual: Record<string, number> = { H1: 32, H2: 24, H3: 19, H4: 16, H5: 13, H6: 11 };

/** Many builders give their cells no size of letters or lines, against gaps around pictures. There a text couldn't be seen. */
export function makeReadable(element: HTMLElement) {
  const { fontSize, lineHeight } = getComputedStyle(element);
  const size = Number.parseFloat(fontSize) || usual[element.tagName] || 16;
  if (!Number.parseFloat(fontSize)) element.style.fontSize = `${size}px`;
  if (Number.parseFloat(lineHeight) < size) element.style.lineHeight = 'normal';
}
