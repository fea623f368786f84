// The app's way into a page that it shows in a <SandboxedPage>, and the page's way back:
//   readonly scripts = new PageScripts((text) => …);       hears what the page posts to `MobileBridge`
//   <SandboxedPage scripts={c.scripts} … />
//   const title = await c.scripts.run('return document.title');
// A script is the body of a function, which may wait. Values go into it as JSON, never as bare text.

/** In milliseconds. */
const patience = 10_000;

interface Answer {
  callId?: number;
  result?: unknown;
  error?: string;
}

/**
 * What a page needs at its start for the app's scripts in a browser; on a phone they come in by themselves.
 * In a sandbox the window around it is the app's.
 */
export const pageSide = `
  window.MobileBridge = window.ReactNativeWebView ?? { postMessage: (text) => parent.postMessage(text, '*') };
  addEventListener('message', ({ source, data }) => { if (source === parent) (0, eval)(data); });`;

/**
 * What a module of a page's own script exports, as an expression for that page: `const editor = ${pageModule(editorScript)}`.
 * A phone's engine can't hand over functions, so the build keeps such modules as texts (babel.config.js), each with those that it imports before it.
 */
export function pageModule(module: object): string {
  const { texts } = module as { texts: Record<string, string> };
  const modules = Object.entries(texts).map(([name, text]) => `modules[${JSON.stringify(name)}] = ((exports) => {${text}
return exports; })({});`);
  return `((modules) => { const require = (name) => modules[name];
${modules.join('\n')}
return Object.values(modules).pop(); })({})`;
}

/** What comes back from a script, told from what the page says by itself. */
function answerIn(text: string): Answer | undefined {
  try {
    const told = JSON.parse(text) as Answer | null;
    return told?.callId === undefined ? undefined : told;
  } catch {
    return undefined;
  }
}

export class PageScripts {
  private readonly onMessage: (text: string) => void;
  private readonly waiting = new Map<number, (answer?: Answer) => void>();
  private calls = 0;
  private send?: (script: string) => void;

  constructor(onMessage: (text: string) => void) {
    this.onMessage = onMessage;
  }

  /** The script's result, or its error. That the page doesn't answer in time is one too. */
  run(script: string, wait = patience): Promise<unknown> {
    // As for any other call, the answer never comes once the page has closed.
    if (!this.send) return new Promise(() => {});
    const callId = ++this.calls;
    const answer = this.answer(callId, wait);
    this.send(`(async () => {${script}
})().then((result) => ({ result }), (error) => ({ error: String(error) }))
  .then((answer) => MobileBridge.postMessage(JSON.stringify({ callId: ${callId}, ...answer })))`);
    return answer;
  }

  /** Resolves with the first thing that the page says by itself, or for one from the web once it has loaded. */
  opened = (wait = patience): Promise<unknown> => this.answer(0, wait);

  /** For the view that shows a page from the web: it has loaded, or why it couldn't. */
  loaded(error?: string) {
    this.waiting.get(0)?.({ error });
  }

  /** For the view that shows the page. What it returns ends the connection, and all that waits for an answer. */
  connect(send: (script: string) => void): () => void {
    this.send = send;
    return () => {
      this.send = undefined;
      for (const end of this.waiting.values()) end();
    };
  }

  receive(text: string) {
    const answer = answerIn(text);
    this.waiting.get(answer?.callId ?? 0)?.(answer ?? {});
    if (!answer) this.onMessage(text);
  }

  private answer(callId: number, wait: number): Promise<unknown> {
    return new Promise((resolve, reject) => {
      const end = (answer?: Answer) => {
        clearTimeout(timer);
        this.waiting.delete(callId);
        if (answer?.error !== undefined) reject(new Error(answer.error));
        else if (answer) resolve(answer.result);
      };
      const timer = setTimeout(end, wait, { error: 'The page gives no answer' });
      this.waiting.set(callId, end);
    });
  }
}
