// How the elements of a message look in the editor. See page.ts: these functions run there.
import type { Element, Properties } from './elements.ts';

/**
 * Properties that an element lacks give `undefined` or `undefinedpx`. CSS ignores such values, so
 * on a new node they simply stay unset.
 */
export function styleOf({ padding, borderRadius: corners, ...p }: Properties): Partial<CSSStyleDeclaration> {
  // A button has `border`, an image `boxBorder`; no default has both.
  const border = p.border ?? p.boxBorder;
  // An enabled default border gives `2px solid #4F4F4F` for each side.
  const line = (side: 'Top' | 'Right' | 'Bottom' | 'Left') =>
    (border?.isEnabled ? `${border[`width${side}`]}px ${border[`style${side}`]} ${border[`color${side}`].value}` : '');
  return {
    padding: padding && `${padding.top}px ${padding.right}px ${padding.bottom}px ${padding.left}px`,
    backgroundColor: p.backgroundColor?.value, color: p.textColor?.value,
    borderTop: line('Top'), borderRight: line('Right'), borderBottom: line('Bottom'), borderLeft: line('Left'),
    borderRadius: corners?.isEnabled ? `${corners.topLeft}px ${corners.topRight}px ${corners.bottomRight}px ${corners.bottomLeft}px` : '',
    fontFamily: p.fontFamily, fontSize: `${p.fontSize}px`, fontWeight: p.isBold ? 'bold' : '', fontStyle: p.isItalic ? 'italic' : '',
    textDecoration: `${p.isUnderline ? 'underline' : ''} ${p.isStrikethrough ? 'line-through' : ''}`,
    verticalAlign: p.isSuperscript ? 'super' : p.isSubscript ? 'sub' : '',
  };
}

export function viewOf({ id, type, properties: p, elements }: Element): HTMLElement {
  const view = document.createElement('div');
  view.id = id;
  view.className = `element ${type}`;
  // Hidden elements fade instead of vanishing, so they can still be seen. The comparison with
  // false matters: other kinds have no `isVisible`, and undefined must not fade them.
  view.style.opacity = p.isHiddenOnMobile || p.isVisible === false ? '0.4' : '';
  view.style.textAlign = p.align ?? '';
  // A section is its own inner node, so its style and children go straight onto the outer one.
  // Other elements get a node inside.
  const inner = elements ? view : document.createElement(type === 'yre-image' ? 'img' : 'div');
  Object.assign(inner.style, styleOf(p));
  if (elements) inner.append(...elements.map(viewOf));
  else view.append(inner);
  switch (type) {
    // A text holds markup, whereas a button's label is plain: a tag in it shows as typed.
    case 'yre-text': inner.innerHTML = p.content ?? ''; break;
    case 'yre-button': inner.textContent = p.content ?? ''; break;
    case 'yre-image': Object.assign(inner, { src: p.src?.data.src ?? '', width: p.width, height: p.height, alt: '' }); break;
    case 'yre-spacer': inner.style.height = `${p.height}px`; break;
    case 'yre-divider':
      view.style.padding = inner.style.padding;
      Object.assign(inner.style, { padding: '0', height: `${p.width}px` });
  }
  return view;
}
