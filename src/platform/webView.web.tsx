import { useEffect, useRef } from 'react';
import type * as phone from './webView';

/** The pages stand on the app's own origin here, so the frame can watch where they lead. */
export const WebView: typeof phone.WebView = ({ address, background, onNavigate, onLoaded, onError }) => {
  // A document is listened to for longer than one rendering lasts.
  const latest = useRef(onNavigate);
  useEffect(() => {
    latest.current = onNavigate;
  });
  const follow = (frame: HTMLIFrameElement) => {
    const page = frame.contentWindow!;
    const [loaded] = reached(page) ? (page.performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]) : [];
    if (!loaded || loaded.responseStatus >= 500) {
      onError({ description: loaded ? 'The service failed' : 'No connection', url: address, code: loaded?.responseStatus });
      return;
    }
    const mayOpen = (url: string) => latest.current?.(url) !== false;
    // Not every way to a page can be asked about before.
    if (!mayOpen(page.location.href)) return;
    watch(page, mayOpen);
    frame.title = page.document.title || frame.title;
    // The look that was chosen in the app holds for its pages too, where they have a dark one.
    const root = page.document.documentElement;
    if (page.getComputedStyle(root).colorScheme.includes('dark')) root.style.colorScheme = document.documentElement.style.colorScheme;
    // In a dark frame the browser would paint the others white.
    else frame.style.colorScheme = 'light';
    onLoaded();
  };
  return (
    // oxlint-disable-next-line react/iframe-missing-sandbox -- a page in a sandbox would be another origin's, which nobody can follow
    <iframe
      title="Quillmere" src={address} onLoad={(event) => follow(event.currentTarget)}
      style={{ flex: 1, width: '100%', border: 0, backgroundColor: background }}
    />
  );
};

/** Each document has a window of its own, to be watched anew. */
function watch(page: Window, mayOpen: (url: string) => boolean) {
  page.addEventListener('click', (event) => {
    const link = (event.target as Element).closest<HTMLAnchorElement>('a[href]');
    if (!link || event.defaultPrevented) return;
    const isInside = link.hash !== '' && link.href.split('#', 1)[0] === page.location.href.split('#', 1)[0];
    const opens = isInside || mayOpen(link.href);
    if (opens && link.target === '_blank') return;
    event.preventDefault();
    // Leaves no entry in the browser's history, whose back button is the app's.
    if (opens) page.location.replace(link.href);
  });
  // Tells where scripts and forms lead. Older browsers lack it.
  (page.navigation as Navigation | undefined)?.addEventListener('navigate', (event) => {
    if (!event.hashChange && !mayOpen(event.destination.url)) event.preventDefault();
  });
}

/** The browser's own error page belongs to nobody, and nobody may look into it. */
function reached(page: Window): boolean {
  try {
    return Boolean(page.location.href);
  } catch {
    return false;
  }
}
