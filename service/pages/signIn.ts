/*
 * Builds the sign-in and sign-up pages as HTML, each with a script that runs in the browser. The
 * scripts post JSON to the service; on success they move the page on to another address, and on a
 * refusal they write the server's message into the `.error` paragraph. Script and markup are tied
 * together by the selectors, the names of the inputs and `data-login`, so a change to one of these
 * has to be made on both sides.
 */
import type { SamplePerson } from '../account.ts';
import { page } from './page.ts';

/**
 * The colours come round again after five: the sixth person, with `i` at 5, gets the first one.
 */
const colors = ['#2f9e68', '#e0812a', '#6a58e0', '#1a7f8c', '#b4477a'];

/**
 * The initials are the first characters of both names, so neither may be empty. The script signs
 * in with what `data-login` holds. `type="button"` matters for a button that must not submit a
 * form.
 */
const accountButton = ({ login, firstName, lastName, company, shows }: SamplePerson, i: number) => `
<button class="account" type="button" data-login="${login}">
  <i style="background:${colors[i % colors.length]}" aria-hidden="true">${firstName[0]}${lastName[0]}</i>
  <span><b>${firstName} ${lastName}</b><span>${company.replace('&', '&amp;')} · ${shows}</span></span>
</button>`;

// The way back is a navigation of the page itself, not a redirect by the server, which an embedding page could not see.
const script = `
const form = document.querySelector('form'), error = document.querySelector('.error'), buttons = document.querySelectorAll('button');
async function signIn(login, password) {
  error.textContent = '';
  buttons.forEach((button) => { button.disabled = true; });
  try {
    const answer = await fetch('/login', { method: 'POST', body: JSON.stringify({ login, password }) });
    if (!answer.ok) throw new Error((await answer.json()).message);
    const { code, parentId } = await answer.json();
    const target = new URLSearchParams({ code, state: new URLSearchParams(location.search).get('state') ?? '' });
    if (parentId) target.set('parent_id', parentId);
    location.href = '/signed-in?' + target;
  } catch (failure) {
    error.textContent = failure instanceof TypeError ? 'No connection. Try again in a moment.' : failure.message;
  }
  buttons.forEach((button) => { button.disabled = false; });
}
form.addEventListener('submit', (event) => { event.preventDefault(); signIn(form.login.value.trim(), form.password.value); });
for (const button of document.querySelectorAll('[data-login]')) button.addEventListener('click', () => signIn(button.dataset.login, 'sample'));`;

/**
 * `novalidate` turns off the browser's own checks, so the server's message is the one shown. A
 * sample button sends the password "sample", because the server refuses an empty one. The script
 * takes `state` from the page's own query and hands it on beside the code, so it must be in the
 * address with which the page is opened.
 */
export const signInPage = (people: readonly SamplePerson[]) => page('Welcome back', `
<p>Sign in to your Quillmere account.</p>
<form novalidate>
  <label>E-mail address<input name="login" type="email" autocomplete="username" autocapitalize="none"></label>
  <label>Password<input name="password" type="password" autocomplete="current-password"></label>
  <p class="error" role="alert"></p>
  <button class="main">Sign in</button>
</form>
<div class="or">or look around with a sample account</div>
${people.map(accountButton).join('')}`, { script });

/**
 * `FormData` goes by the names of the inputs, so `name`, `email` and `password` have to match what
 * POST /signup reads. Without `preventDefault` the browser would submit the form itself and load
 * the page anew.
 */
const signUpScript = `
const form = document.querySelector('form'), error = document.querySelector('.error');
form.addEventListener('submit', async (event) => {
  event.preventDefault();
  const answer = await fetch('/signup', { method: 'POST', body: JSON.stringify(Object.fromEntries(new FormData(form))) });
  if (answer.ok) location.href = '/signup/done';
  else error.textContent = (await answer.json()).message;
});`;

/**
 * Nothing here depends on a request, so the page is a ready text, made once when the module loads.
 * The two links at its foot and the script's /signup/done are keys of `textPages`.
 */
export const signUpPage = page('Create your free account', `
<p>30 days, up to 500 contacts, no card needed.</p>
<form novalidate>
  <label>Your name<input name="name" autocomplete="name"></label>
  <label>E-mail address<input name="email" type="email" autocomplete="email" autocapitalize="none"></label>
  <label>Password<input name="password" type="password" autocomplete="new-password"></label>
  <p class="error" role="alert"></p>
  <button class="main">Create account</button>
</form>
<p class="small">By signing up you accept our <a href="/terms">terms</a> and our <a href="/privacy">privacy policy</a>.</p>`, { script: signUpScript });
