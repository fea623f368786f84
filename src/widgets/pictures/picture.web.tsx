import { useEffect, useState } from 'react';
import type * as phone from './picture';

/** The addresses with a "#" that the app has asked for. The browser doesn't tell them apart, and may keep an older picture. */
const asked = new Set<string>();

/** Where it has to say who asks, the browser keeps the picture until it is told to forget it. */
function useFetched({ uri, headers }: { uri: string; headers?: Record<string, string> }, onError: () => void) {
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    if (!headers) return;
    const leaving = new AbortController();
    let made = '';
    const load = async () => {
      const mayBeOld = uri.includes('#') && !asked.has(uri);
      const answer = await fetch(uri, { headers, signal: leaving.signal, cache: mayBeOld ? 'no-cache' : 'default' });
      if (!answer.ok) throw new Error(`The picture came with ${answer.status}`);
      if (mayBeOld) asked.add(uri);
      const picture = await answer.blob();
      leaving.signal.throwIfAborted();
      made = URL.createObjectURL(picture);
      setAddress(made);
    };
    load().catch(() => leaving.signal.aborted || onError());
    return () => {
      leaving.abort();
      URL.revokeObjectURL(made);
    };
  }, [uri, headers]);
  return headers ? address : uri;
}

export const Picture: typeof phone.Picture = ({ source, fit, position = 'center', background, atOnce, onLoad, onError }) => {
  const address = useFetched(source, onError);
  const [isThere, show] = useState(false);
  return (
    <img
      src={address} alt="" loading="lazy" draggable={false} onError={onError}
      style={{
        position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: fit, objectPosition: position, backgroundColor: background,
        opacity: isThere ? 1 : 0, transition: atOnce ? undefined : 'opacity 300ms',
      }}
      onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) => {
        show(true);
        onLoad(naturalWidth / naturalHeight);
      }}
    />
  );
};
