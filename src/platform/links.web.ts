import type * as phone from './links';
import { probe } from './probe';

let started: string | undefined;

/** A browser has no links of the app's own schemes; `/?link=` and the encoded link starts the app as one would. */
export const startLink: typeof phone.startLink = async () => {
  const link = new URLSearchParams(location.search).get('link');
  if (link) {
    started = link;
    // It can hold a secret, so it leaves the address and the history.
    history.replaceState(history.state, '', location.pathname);
  }
  return started;
};

export const onLink: typeof phone.onLink = (listener) => {
  probe().openLink = listener;
  return () => delete probe().openLink;
};

export const openLink: typeof phone.openLink = async (url) => {
  window.open(url, '_blank', 'noopener');
};
