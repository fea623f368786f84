// What the app's scripts find in the editor's page. See page.ts: this runs there.
import type { Editor } from './Editor.ts';
import type { Element, ElementType, Properties } from './elements.ts';

export interface Setup {
  styles: Record<ElementType, Properties>;
  contents: Record<ElementType, Properties>;
  sidebars: Record<ElementType, object>;
  texts: Record<string, string>;
}

export function bridgeOf(editor: Editor, { styles, contents, sidebars, texts }: Setup) {
  /** A kind of message: what it does once it is sent. */
  const message = <A extends unknown[]>(run: (...args: A) => void) =>
    class {
      readonly run: () => void;
      constructor(...args: A) {
        this.run = () => run(...args);
      }
    };
  /** Where something is, as seen from an element. */
  class Place {
    readonly id: string;
    constructor(id: string) {
      this.id = id;
    }
  }
  const restored = ({ type, properties }: Element, group: string): Properties =>
    (group === 'Size' ? { width: properties.originalWidth, height: properties.originalHeight } : styles[type]);
  const format = (command: string) => ({ toggle: () => editor.format(command) });
  const Messages = {
    FocusElementMessage: message((id: string | null) => editor.select(id)),
    RestoreElementPropertiesMessage: message((element: Element, group: string) => editor.change(element.id, restored(element, group))),
    HistoryUndoMessage: message(editor.undo),
    HistoryRedoMessage: message(editor.redo),
    InsertElementMessage: Object.assign(message((_place: object, element: Element) => editor.insert(element)), {
      RelativeElement: { RelativeElementLastSectionColumn: Place },
    }),
    FocusRelativeElementMessage: Object.assign(message(({ id }: Place) => editor.select(editor.sectionOf(id))), {
      RelativeElement: { RelativeElementParentSection: Place },
    }),
  };
  return {
    // Some of the app's calls have done their work by now, and send nothing.
    messageBus: { Messages, send: (sent?: { run?: () => void }) => sent?.run?.() },
    framework: { ElementType: { Image: 'yre-image', Text: 'yre-text', Button: 'yre-button', Spacer: 'yre-spacer', Divider: 'yre-divider' } },
    intl: { translate: (key: string) => texts[key] ?? key },
    elements: {
      events: { currentElement: editor.selection, textElementChange: editor.text, historyStateChange: editor.history },
      get historyState() {
        return { canUndo: editor.past.length > 0, canRedo: editor.future.length > 0 };
      },
      get currentSidebar() {
        return editor.current ? sidebars[editor.current.type] : null;
      },
      get currentElement() {
        if (!editor.current) return null;
        const { id, type, properties } = editor.current;
        const createChange = (changes: Properties) => ({ run: () => editor.change(id, changes) });
        return {
          id, type, properties: Object.assign(Object.create({ createChange }) as object, properties),
          api: { focus: () => editor.edit(), bold: format('bold'), italic: format('italic'), underline: format('underline') },
        };
      },
      factory: {
        createFromType(type: ElementType): Element {
          let number = 1;
          while (editor.find(`n${number}`)) number++;
          return { id: `n${number}`, type, properties: { ...contents[type], ...styles[type] } };
        },
      },
    },
  };
}

/** The app can only listen once the page is there, so the editor waits for it before it starts. */
export function prepare(start: (content: string) => object, template: Element[]) {
  Object.assign(globalThis, {
    qmStaticContent: async () => JSON.stringify(template),
    qmInitializeEditor({ content }: { content: string }) {
      Object.assign(globalThis, { editorBridge: start(content) });
      dispatchEvent(new Event('editor:load'));
      dispatchEvent(new Event('editor:api-ready'));
    },
  });
  dispatchEvent(new Event('editor:ready'));
  // In a browser the page stands in a frame of the app, whose scripts come as messages. A phone puts them into the page by itself.
  if (parent === window) return;
  Object.assign(globalThis, { MobileBridge: { postMessage: (text: string) => parent.postMessage(text, location.origin) } });
  addEventListener('message', ({ origin, data }) => {
    // oxlint-disable-next-line no-eval -- what a phone does as well
    if (origin === location.origin) (0, eval)(data as string);
  });
}
