import { observable } from 'mobx';

/** The web editor's own texts by their keys. Each is asked for when a view first needs it; the view follows the answer. */
export class EditorTexts {
  private readonly texts = observable.map<string, string>();
  private readonly asked = new Set<string>();
  private readonly translate: (key: string) => Promise<unknown>;

  constructor(translate: (key: string) => Promise<unknown>) {
    this.translate = translate;
  }

  text(key: string): string | undefined {
    if (!this.asked.has(key)) void this.ask(key);
    return this.texts.get(key);
  }

  private async ask(key: string) {
    this.asked.add(key);
    const text = await this.translate(key).catch(() => undefined);
    if (typeof text === 'string') this.texts.set(key, text);
    else this.asked.delete(key);
  }
}
