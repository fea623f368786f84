/*
 * Checks parseMarkup on texts with markup, on values put in through the markup tag, and on text
 * that only resembles markup. Runs are compared whole, so a stray bold or link fails too.
 */
import { expect, test } from 'vitest';
import { markup, parseMarkup } from './markup';

test('markup becomes runs', () => {
  // The first <p> adds nothing, as no run precedes it, and </p><p> together make one gap, not two.
  const text = '<p>Go to <b>Drafts</b>.<br/>&middot; R&amp;D</p><p>See <a href="https://x.example/?a=1&amp;b=2">the <b>page</b></a></p>';
  expect(parseMarkup(text)).toEqual([
    { text: 'Go to ' }, { text: 'Drafts', bold: true }, { text: '.' }, { text: '\n' }, { text: '· R&D' },
    { text: '\n\nSee ' }, { text: 'the ', link: 'https://x.example/?a=1&b=2' },
    { text: 'page', bold: true, link: 'https://x.example/?a=1&b=2' },
  ]);
});

// Tags, ready-made entities and quotes in a value must come back as one bold run, unchanged.
test.each(['a<b & c', '</b><b>', '<br>', '&lt;b&gt; &#98; &amp;amp;', '<a href="javascript:alert(1)">x</a>', '"\'$&'])(
  'the value %s shows as typed',
  (value) => expect(parseMarkup(markup`For <b>${value}</b>`)).toEqual([{ text: 'For ' }, { text: value, bold: true }]),
);

test('what is no markup stays', () => {
  const text = 'Personalization & consent, 1 < 2, &nosuch; <i>';
  expect(parseMarkup(text)).toEqual([{ text }]);
});
