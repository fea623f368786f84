// The browser's back button plays the phone's back key: one spare history entry catches it.
const handlers: (() => boolean)[] = [];

export function onBackButton(handler: () => boolean): () => void {
  if (handlers.length === 0) {
    if (history.state !== 'app') history.pushState('app', '');
    addEventListener('popstate', goBack);
  }
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.indexOf(handler), 1);
    if (handlers.length === 0) removeEventListener('popstate', goBack);
  };
}

function goBack() {
  if (handlers.toReversed().some((handler) => handler())) history.pushState('app', '');
  else history.back();
}
