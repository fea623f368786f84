import { useLayoutEffect, useRef, useState } from 'react';
import type * as phone from './sandboxedPage';

/** Links open windows of their own, which a sandbox doesn't allow. */
const withoutLinks = (html: string) => `${html}<base target="_blank">`;

export const SandboxedPage: typeof phone.SandboxedPage = ({ page, title, scripts, background = 'white' }) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const loaded = useRef(false);
  const [tries, setTries] = useState(0);
  useLayoutEffect(() => {
    if (!scripts) return;
    const hear = ({ source, data }: MessageEvent) => {
      // Its origin is "null", as that of any other sandbox: only the window tells.
      if (source === frame.current?.contentWindow && typeof data === 'string') scripts.receive(data);
    };
    addEventListener('message', hear);
    const disconnect = scripts.connect((script) => frame.current?.contentWindow?.postMessage(script, '*'));
    return () => {
      removeEventListener('message', hear);
      disconnect();
    };
  }, [scripts]);
  // A page that the app works in is left as it is.
  const source = 'html' in page ? { srcDoc: scripts ? page.html : withoutLinks(page.html) } : { src: page.address };
  return (
    <iframe
      ref={frame}
      // Without an origin of its own it can't see the app, wherever its page comes from.
      key={tries} title={title} sandbox="allow-scripts" referrerPolicy="no-referrer" {...source}
      style={{ flex: 1, width: '100%', border: 0, backgroundColor: background }}
      onLoad={({ currentTarget }) => {
        // A tap inside has led away all the same: back to the page.
        if (loaded.current && document.activeElement === currentTarget) {
          loaded.current = false;
          setTries(tries + 1);
        } else {
          loaded.current = true;
          if ('address' in page) scripts?.loaded();
        }
      }}
    />
  );
};
