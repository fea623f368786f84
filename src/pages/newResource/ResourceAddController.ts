import { ErrorController } from '../../global/reporting/ErrorController';
import { showErrorSnackBar } from '../../global/overlays';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { isShown } from '../../navigation/stack';
import type { TextKey } from '../../widgets/texts/labels';

/** A kind of thing that has only a text when it is created. */
export interface NewResource {
  title: TextKey;
  label: TextKey;
  hint: TextKey;
  button: TextKey;
  /** Whether the text, without the blanks around it, is enough to try. */
  isComplete: (text: string) => boolean;
  /** What is wrong with the text, found without asking the service. */
  problem?: (text: string) => TextKey | undefined;
  /** Sends it, tells who shows such things, and leaves the page. */
  create: (text: string, routeKey: string) => Promise<void>;
  /** What a failure says about the text; it then shows below the field and isn't reported. */
  refusal?: (error: unknown) => TextKey | undefined;
  /** Tells of any other failure. */
  failed: (error: unknown) => TextKey;
}

export class ResourceAddController {
  text = '';
  problem?: TextKey;
  private readonly resource: NewResource;
  private readonly routeKey: string;

  constructor(resource: NewResource, routeKey: string) {
    this.resource = resource;
    this.routeKey = routeKey;
  }

  get isComplete() {
    return this.resource.isComplete(this.text.trim());
  }

  type(text: string) {
    this.text = text;
    this.problem = undefined;
  }

  async create() {
    const { resource, text } = this;
    this.problem = resource.problem?.(text);
    if (this.problem) return;
    try {
      await resource.create(text, this.routeKey);
    } catch (error) {
      const refusal = resource.refusal?.(error);
      this.problem = refusal;
      if (!refusal) find(ErrorController).captureException(error);
      // Nobody reads it below the field once the user has left.
      if (!refusal || !isShown(this.routeKey)) showErrorSnackBar(strings[refusal ?? resource.failed(error)]);
    }
  }
}
