// The browser's back button plays the phone's back key: a spare history entry catches it, and a second one a press that follows at once.
const handlers: (() => boolean)[] = [];

export function onBackButton(handler: () => boolean): () => void {
  if (handlers.length === 0) {
    if (history.state !== 'app') for (let spare = 0; spare < 2; spare++) history.pushState('app', '');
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
