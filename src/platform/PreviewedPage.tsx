import { markup } from '../format/markup';
import { SandboxedPage } from './sandboxedPage';

interface Props {
  /** The page itself, or the address that it has on the web. */
  page: { html: string } | { address: string };
  /** What a screen reader calls it. */
  title: string;
}

const style = 'html, body, iframe { display: block; width: 100%; height: 100%; margin: 0; border: 0 }';

/** A link opens a window of its own, which the frame doesn't allow. Where a tap has led away all the same, the page comes back. */
function framed({ page, title }: Props): string {
  const [source, value] = 'html' in page ? ['srcdoc', `${page.html}<base target="_blank">`] : ['src', page.address];
  return markup`<!doctype html><meta name="viewport" content="width=device-width"><style>${style}</style>
<iframe title="${title}" sandbox="allow-scripts" referrerpolicy="no-referrer" ${source}="${value}"
  onload="if (this.isLoaded && document.activeElement === this) this.replaceWith(this.cloneNode()); this.isLoaded = true"></iframe>`;
}

/**
 * Shows a page that others wrote, such as a message. Its scripts run, but know nothing of the app, and its links lead nowhere.
 * The frame also keeps it from the camera, from the phone's files and from asking the user, which a web view would allow.
 */
export const PreviewedPage = (props: Props) => <SandboxedPage page={{ html: framed(props) }} title={props.title} />;
