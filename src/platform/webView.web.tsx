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
    // Each document has a window of its own.
    page.navigation.addEventListener('navigate', (event) => {
      if (!event.hashChange && latest.current?.(event.destination.url) === false) event.preventDefault();
    });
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

/** The browser's own error page belongs to nobody, and nobody may look into it. */
function reached(page: Window): boolean {
  try {
    return Boolean(page.location.href);
  } catch {
    return false;
  }
}

export const clearCookies: typeof phone.clearCookies = async () => {};
