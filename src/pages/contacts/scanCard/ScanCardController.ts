import { showErrorSnackBar } from '../../../global/overlays';
import { ErrorController } from '../../../global/reporting/ErrorController';
import { strings } from '../../../l10n';
import type { SimpleContact } from '../../../navigation/arguments';
import { type Controller, find } from '../../../navigation/scope';
import { goBack } from '../../../navigation/stack';
import { followForeground } from '../../../platform/foreground';
import type { TextLine } from '../../../platform/textCamera';
import { contactOnCard } from './contactOnCard';

/** Between two readings, in milliseconds. */
const pause = 500;

export class ScanCardController implements Controller {
  /** Whose card the camera sees. */
  contact?: SimpleContact;
  /** Another app can have the camera while this one is out of sight. */
  needsCamera = true;
  /** Counts the cameras that were opened: each is read until the next one, or the end. */
  private camera = 0;
  private hasMisread = false;
  private readonly routeKey: string;

  constructor(routeKey: string) {
    this.routeKey = routeKey;
  }

  onInit() {
    return [followForeground(this.follow)];
  }

  onClose() {
    this.camera++;
  }

  /** Reads what the camera sees, over and over, one picture at a time. */
  async start(read: () => Promise<TextLine[]>) {
    const camera = ++this.camera;
    while (camera === this.camera) {
      // A camera that is closed meanwhile ends what was being read.
      const lines = await read().catch((error: unknown) => void (camera === this.camera && this.report(error)));
      if (lines && camera === this.camera) this.contact = contactOnCard(lines);
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }

  fail(error: Error) {
    find(ErrorController).captureException(error);
    if (goBack(this.routeKey)) showErrorSnackBar(strings.cameraError);
  }

  /** One picture that can't be read is no loss, and the first of them speaks for the others. */
  private report(error: unknown) {
    if (!this.hasMisread) find(ErrorController).captureException(error);
    this.hasMisread = true;
  }

  private follow(inForeground: boolean) {
    this.needsCamera = inForeground;
    if (!inForeground) this.camera++;
  }
}
