import { captureRef } from 'react-native-view-shot';
import { record } from './probe';
import type * as phone from './sharePicture';

/** Browsers without a share sheet download the picture. */
export const sharePicture: typeof phone.sharePicture = async (view, size) => {
  keepWhole(view as unknown as HTMLElement);
  const picture = await captureRef(view, { format: 'png', result: 'data-uri', ...size });
  record('sharePicture', size);
  const files = [new File([await (await fetch(picture)).blob()], 'report.png', { type: 'image/png' })];
  if (navigator.canShare?.({ files })) {
    await navigator.share({ files }).catch((error: Error) => {
      if (error.name !== 'AbortError') throw error;
    });
  } else {
    Object.assign(document.createElement('a'), { href: picture, download: 'report.png' }).click();
  }
};

/** The picture's letters take a little more room than the browser's: a text that just fits would lose its end. */
function keepWhole(view: HTMLElement) {
  for (const one of view.querySelectorAll<HTMLElement>('*')) {
    const fits = one.scrollWidth <= one.clientWidth && one.scrollHeight <= one.clientHeight;
    if (fits && getComputedStyle(one).textOverflow === 'ellipsis') one.style.overflow = 'visible';
  }
}
