// What a message says and how it looks, line by line, whatever its HTML is like:
//   ## Heading 2                * bullet        1. number        (an inner list stands two blanks further in)
//   > in a quote                |center| aligned
//   Plain, {b: bold}, {i u: slanted and underlined}, {24 #FC2D31 Georgia: large, red, in Georgia}, {https://a.example: a link}
// Also s (struck through), sup, sub, bg#FAE95E (marked), and _ before a list item's further lines.

/** Runs in the message's page. */
export function readForm(): string {
  const sizes: Record<string, number> = { H1: 32, H2: 24, H3: 18.72, H4: 16, H5: 13.28, H6: 10.72 };
  const hex = (color: string) => `#${color.match(/\d+/g)!.slice(0, 3).map((part) => Number(part).toString(16).padStart(2, '0')).join('').toUpperCase()}`;
  const isInline = (element: Element) => getComputedStyle(element).display.startsWith('inline');
  /** An element and those around it, the nearest first. */
  const around = (element: Element | null): Element[] => (element && element !== document.documentElement ? [element, ...around(element.parentElement)] : []);
  const begun = new Set<Element>();

  function startOf(element: Element): string {
    const above = around(element);
    const countOf = (tags: RegExp) => above.filter(({ tagName }) => tags.test(tagName)).length;
    const align = getComputedStyle(above.find((one) => !isInline(one))!).textAlign.replace('-webkit-', '');
    const heading = above.find(({ tagName }) => tagName in sizes)?.tagName;
    return [
      !/start|left/.test(align) && `|${align}| `, countOf(/BLOCKQUOTE/) > 0 && '> ', '  '.repeat(Math.max(countOf(/^[OU]L$/) - 1, 0)),
      markOf(above.find(({ tagName }) => tagName === 'LI')), heading && `${'#'.repeat(Number(heading[1]))} `,
    ].filter(Boolean).join('');
  }

  function markOf(item?: Element): string {
    if (!item) return '';
    if (begun.has(item)) return '_ ';
    begun.add(item);
    const list = item.parentElement!;
    const items = Array.from(list.children).filter(({ tagName }) => tagName === 'LI');
    return list instanceof HTMLOListElement ? `${list.start + items.indexOf(item)}. ` : '* ';
  }

  function lookOf(element: Element): string {
    const above = around(element);
    const within = above.slice(0, above.findIndex((one) => !isInline(one)));
    const { fontWeight, fontStyle, fontSize, fontFamily, color } = getComputedStyle(element);
    const heading = above.find(({ tagName }) => tagName in sizes)?.tagName;
    const link = within.map((one) => one.getAttribute('href') ?? one.getAttribute('data-source-href')).find(Boolean);
    const isDrawn = (line: string) => above.some((one) => getComputedStyle(one).textDecorationLine.includes(line));
    const shift = within.map((one) => getComputedStyle(one).verticalAlign).find((align) => align.startsWith('su'));
    const background = within.map((one) => getComputedStyle(one).backgroundColor).find((one) => !one.endsWith(', 0)'));
    const font = fontFamily.split(',', 1)[0]!.replaceAll('"', '').replaceAll(' ', '_');
    return [
      !heading && Number(fontWeight) >= 600 && 'b', fontStyle === 'italic' && 'i', !link && isDrawn('underline') && 'u', isDrawn('line-through') && 's', shift?.slice(0, 3),
      !shift && Math.abs(parseFloat(fontSize) - (heading ? sizes[heading]! : 16)) > 0.1 && String(Math.round(parseFloat(fontSize))),
      hex(color) !== (link ? '#0000EE' : '#000000') && hex(color), background && `bg${hex(background)}`, font !== 'Arial' && font, link,
    ].filter(Boolean).join(' ');
  }

  const lines: string[] = [];
  let line: string | undefined;
  const end = () => {
    if (line !== undefined) lines.push(line);
    line = undefined;
  };
  function read(node: Node) {
    if (node instanceof Text) {
      const text = node.data.replaceAll(/[\u2060-\u2064]/g, '').replaceAll(/\s+/g, ' ');
      if (!text || (text === ' ' && line === undefined)) return;
      const look = lookOf(node.parentElement!);
      line = (line ?? startOf(node.parentElement!)) + (look ? text.replaceAll(/\S+/g, (word) => `{${look}: ${word}}`) : text);
    } else if (node instanceof HTMLElement && node.checkVisibility()) {
      const ownsLines = !isInline(node);
      if (ownsLines) end();
      if (node.tagName === 'BR') line ??= startOf(node.parentElement!);
      for (const child of node.childNodes) read(child);
      if (ownsLines || node.tagName === 'BR') end();
    }
  }
  read(document.body);
  // Words of one look stand together.
  return lines.map((one) => one.replaceAll(/(?<=\{(\S[^{}]*): [^{} ]*)\}( ?)\{\1: /g, '$2').replaceAll(/(?<=\S) +/g, ' ').trimEnd()).join('\n').trimEnd();
}
