import { when } from 'mobx';
import { QmApi } from '../../../api/QmApi';
import { load } from '../../../global/data/load';
import { loadedOrRetried } from '../../../global/data/loadedOrRetried';
import { showErrorSnackBar } from '../../../global/overlays';
import { ErrorController } from '../../../global/reporting/ErrorController';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find } from '../../../navigation/scope';
import { PageScripts } from '../../../platform/PageScripts';
import { showSingleChoice } from '../../../widgets/choice/singleChoice';
import { editorPage } from './editorPage';
import type * as editorScript from './script/editorScript';
import type { EditorState } from './script/state';
import { MessageSource } from './source/MessageSource';
import { treeOf } from './source/messageTree';

/** Around what was written here: without a font it looks so in the editor, but not in all mail programs. */
const [fontStart, fontEnd] = ['<div style="font-family: Arial, Helvetica, sans-serif;">', '</div>'];
const isInFont = (html: string) => html.startsWith(fontStart) && html.endsWith(fontEnd) && treeOf(html).body.childNodes.length === 1;

export class TextMessageController implements Controller {
  readonly customFields = load(() => find(QmApi).customFields.all());
  readonly scripts = new PageScripts((text) => this.follow(text));
  /** The editor is there once it tells its state. */
  readonly opening = load(this.scripts.opened);
  readonly page: string;
  state: EditorState = { isEdited: false, isEmpty: true, on: [], block: '', font: '', size: 16, color: '', background: '' };
  private readonly isOwn: boolean;
  private readonly message: MessageSource;

  constructor(html: string | void) {
    // A plain text has no more than line breaks.
    const source = html && /<(?!br>)/.test(html) ? html : fontStart + (html ?? '') + fontEnd;
    this.isOwn = isInFont(source);
    // In the editor a heading could take the place of what is around it.
    this.message = new MessageSource(this.isOwn ? source.slice(fontStart.length, -fontEnd.length) : source);
    this.page = editorPage(this.message, strings.newMessageHint);
  }

  onInit() {
    void this.opening.run();
    void this.customFields.run();
  }

  /** Whether there is something to hand back, or to lose. */
  get hasContent(): boolean {
    return this.state.isEdited && !this.state.isEmpty;
  }

  /** Runs one of the browser's commands for texts where the cursor is. */
  async run(...command: Parameters<typeof editorScript.run>) {
    await this.call('run', ...command);
  }

  /** Makes a link of what is selected, or changes the one at the cursor; without an address that goes. */
  async setLink(address: string) {
    await this.call('link', address);
  }

  async insertCustomField() {
    const fields = await loadedOrRetried(this.customFields);
    const field = fields && await showSingleChoice({ title: strings.selectCustomField, items: fields.data, label: ({ name }) => name, search: true });
    if (field) await this.run('insertText', `[[${field.name}]]`);
  }

  /** Closes the page with the message, if the editor hands it over. */
  async next() {
    const body = await this.call('html');
    if (typeof body !== 'string') return;
    const html = this.message.withBody(body);
    Navigation.createNewsletterMessage.back(this.isOwn ? fontStart + html + fontEnd : html);
  }

  private async call<Name extends 'run' | 'link' | 'html'>(name: Name, ...args: Parameters<typeof editorScript[Name]>) {
    // A quick tap may come before the message is there.
    await when(() => this.opening.state === 'done');
    try {
      return await this.scripts.run(`return editor.${name}(...${JSON.stringify(args)})`);
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.textEditorError);
      return undefined;
    }
  }

  private follow(text: string) {
    this.state = JSON.parse(text) as EditorState;
    if (this.state.refusesPicture) showErrorSnackBar(strings.pastedPictureError);
  }
}
