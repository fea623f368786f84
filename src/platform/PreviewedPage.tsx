import { markup } from '../format/markup';
import { SandboxedPage } from './sandboxedPage';

interface Props {
  /** The page itself, or the address that it has on the web. */
  page: { html: string } | { address: string };
  /** What a screen reader calls it. */
  title: string;
}

const style = '<style>html, body, iframe { display: block; width: 100%; height: 100%; margin: 0; border: 0 }</style>';

/** A link opens a window of its own, which the frame doesn't allow. Where a tap has led away all the same, the page comes back. */
function framed({ page, title }: Props): string {
  // A page on the web keeps its own storage. Not so in a browser, where it could open an address of the app's: SandboxedPage takes it there.
  const [source, value, rights] = 'html' in page ? ['srcdoc', `${page.html}<base target="_blank">`, ''] : ['src', page.address, ' allow-same-origin'];
  // A page may go on by itself, as to the reader's language, but not after a tap. Only a new document forgets that there was one.
  const document = `<!doctype html>${style}${markup`<iframe title="${title}" sandbox="allow-scripts${rights}" referrerpolicy="no-referrer" ${source}="${value}"
    onload="if (this.isLoaded && navigator.userActivation.hasBeenActive) parent.postMessage('', '*'); this.isLoaded = true"></iframe>`}`;
  return `<!doctype html><meta name="viewport" content="width=device-width">${style}${markup`<iframe srcdoc="${document}"></iframe>`}
<script>
  onmessage = ({ source }) => {
    const frame = document.querySelector('iframe');
    if (source === frame.contentWindow) frame.replaceWith(frame.cloneNode());
  };
</script>`;
}

/**
 * Shows a page that others wrote, such as a message. Its scripts run, but know nothing of the app, and its links lead nowhere.
 * The frame also keeps it from the camera, from the phone's files and from asking the user, which a web view would allow.
 */
export function PreviewedPage(props: Props) {
  const html = framed(props);
  // In a frame that stays, the next page would be one more entry of the browser's history, and Chromium may not draw it.
  return <SandboxedPage key={html} page={{ html }} title={props.title} />;
}
