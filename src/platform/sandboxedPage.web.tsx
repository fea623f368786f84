import { useLayoutEffect, useRef } from 'react';
import type * as phone from './sandboxedPage';

export const SandboxedPage: typeof phone.SandboxedPage = ({ page, title, scripts, background = 'white' }) => {
  const frame = useRef<HTMLIFrameElement>(null);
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
  return (
    <iframe
      ref={frame}
      // Without an origin of its own it can't see the app, wherever its page comes from.
      title={title} sandbox="allow-scripts" referrerPolicy="no-referrer" {...('html' in page ? { srcDoc: page.html } : { src: page.address })}
      style={{ flex: 1, width: '100%', border: 0, backgroundColor: background }} onLoad={'address' in page ? () => scripts?.loaded() : undefined}
    />
  );
};
