// The frame of the service's own web pages. The app shows them inside itself, at phone width and in its theme.

const style = `
:root { color-scheme: light dark; --page: light-dark(#f2f4f7, #161a21); --card: light-dark(#fff, #202a36); --text: light-dark(#202730, #fff);
  --soft: light-dark(#4d5c70, #abbcc9); --line: light-dark(#d3d5d9, #4d5c70); --blue: light-dark(#0b72c9, #33b7fd); --red: light-dark(#c81e25, #ff8a8e); }
* { box-sizing: border-box; }
html, body { margin: 0; overscroll-behavior: none; }
body { background: var(--page); color: var(--text); font: 16px/1.5 "Source Sans Pro", "Source Sans 3", system-ui, sans-serif; }
main { max-width: 420px; min-height: 100vh; margin: 0 auto; padding: 28px 24px 40px; }
main.text { max-width: 640px; }
h1 { margin: 0 0 6px; font-size: 28px; line-height: 1.2; letter-spacing: -.01em; }
h2 { margin: 28px 0 4px; font-size: 18px; }
p { margin: 0 0 14px; color: var(--soft); }
a { color: var(--blue); }
label { display: block; margin-top: 18px; font-size: 14px; font-weight: 600; }
input { width: 100%; height: 50px; margin-top: 6px; padding: 0 14px; border: 1px solid var(--line); border-radius: 12px; background: var(--card);
  color: inherit; font: inherit; }
input:focus-visible, button:focus-visible, a:focus-visible { outline: 2px solid var(--blue); outline-offset: 2px; }
button { cursor: pointer; font: inherit; color: inherit; }
.main { width: 100%; height: 52px; margin-top: 10px; border: 0; border-radius: 26px; background: linear-gradient(#1a86dc, #0b72c9); color: #fff;
  font-size: 17px; font-weight: 600; box-shadow: 0 8px 20px #0b72c944; }
.main:disabled { opacity: .6; }
.error { min-height: 24px; margin: 10px 0 0; color: var(--red); font-size: 14px; }
.or { display: flex; align-items: center; gap: 12px; margin: 24px 0 12px; color: var(--soft); font-size: 14px; }
.or::before, .or::after { content: ""; flex: 1; height: 1px; background: var(--line); }
.account { display: flex; align-items: center; gap: 14px; width: 100%; margin-top: 10px; padding: 12px 14px; border: 0; border-radius: 16px;
  background: var(--card); text-align: left; box-shadow: 0 2px 10px #20273014; }
.account i { flex: none; display: grid; place-items: center; width: 42px; height: 42px; border-radius: 50%; color: #fff; font-style: normal; font-weight: 600; }
.account b, .account span { display: block; line-height: 1.3; }
.account b { color: var(--text); }
.account span { color: var(--soft); font-size: 14px; }
.small { margin-top: 24px; font-size: 14px; text-align: center; }`;

/** `body` is HTML and `script` runs in the page: neither may hold anything that came with a request. */
export const page = (title: string, body: string, { script = '', text = false } = {}) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title} - Quillmere</title>
<style>${style}</style>
<main${text ? ' class="text"' : ''}>
<h1>${title}</h1>
${body}
</main>${script && `
<script>${script}</script>`}
</html>`;
