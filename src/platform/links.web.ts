import type * as phone from './links';
import { probe } from './probe';

/** A browser has no links of the app's own schemes; `/?link=` and the encoded link starts the app as one would. */
export const startLink: typeof phone.startLink = async () => {
  const link = new URLSearchParams(location.search).get('link');
  // The link can hold a secret and counts once, so it leaves the address and the history.
  if (link) history.replaceState(history.state, '', location.pathname);
  return link ?? undefined;
};

export const onLink: typeof phone.onLink = (listener) => {
  probe().openLink = listener;
  return () => delete probe().openLink;
};

export const openLink: typeof phone.openLink = async (url) => {
  window.open(url, '_blank', 'noopener');
};
