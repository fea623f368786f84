// The element that is selected in the web editor. A control reads the properties that it shows, and is left out where one of them is odd:
//   const padding = element.get('padding', Padding);
//   if (!padding) return null;
import * as v from 'valibot';
import { read, type Schema, text } from '../../../api/reading';

const types = new Map<unknown, ElementType>([
  ['section', 'section'], ['yre-text', 'text'], ['yre-button', 'button'], ['yre-divider', 'divider'], ['yre-image', 'image'],
  ['yre-spacer', 'spacer'],
]);
export type ElementType = 'section' | 'text' | 'button' | 'divider' | 'image' | 'spacer';

const Answer = v.object({ id: text, properties: v.record(text, v.unknown()) });

/** New values of properties, each as a whole. */
export type Changes = Readonly<Record<string, unknown>>;

export class CurrentElement {
  readonly id: string;
  /** Undefined for one that the app does not know. */
  readonly type?: ElementType;
  private readonly properties: Changes;

  constructor(id: string, type: ElementType | undefined, properties: Changes) {
    this.id = id;
    this.type = type;
    this.properties = properties;
  }

  /** Reads what the web editor tells of its element, and the type that it tells by itself. */
  static read(answer: unknown, type: unknown): CurrentElement {
    const { id, properties } = read(Answer, answer, 'element');
    return new CurrentElement(id, types.get(type), properties);
  }

  /** Undefined for an odd value, and for a missing one unless its reader has something for that. */
  get<T>(property: string, schema: Schema<T>): T | undefined {
    const result = v.safeParse(schema, this.properties[property]);
    return result.success ? result.output : undefined;
  }

  with(changes: Changes): CurrentElement {
    return new CurrentElement(this.id, this.type, { ...this.properties, ...changes });
  }
}
