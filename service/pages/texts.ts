/*
 * Holds the pages that are words alone, as finished HTML under their paths. `text` puts a lead and
 * its sections into the common frame of `page`, once for each entry when the module loads, so a
 * request only gets a string that is already there. The keys serve directly as routes. Some are
 * also written out elsewhere: the sign-in script goes to /signed-in, the sign-up script to
 * /signup/done, and pages link to /terms and /privacy, so a path has to be renamed in all those
 * places.
 */
import { page } from './page.ts';

/**
 * Names and words go in as HTML, which is what lets the privacy text hold links; a plain & or <
 * therefore has to be written as an entity. Sections appear in the order written, since keys such
 * as "1. Open Billing" are not whole numbers; a bare "1" would be moved to the front. With no
 * sections only the lead is shown. The `text` option gives the wider column, 640 pixels instead of
 * 420.
 */
const text = (title: string, lead: string, sections: Record<string, string>) =>
  page(title, `<p>${lead}</p>${Object.entries(sections).map(([name, words]) => `<h2>${name}</h2><p>${words}</p>`).join('')}`, { text: true });

/** Pages of words alone, by their path. */
export const textPages: Record<string, string> = {
  '/signed-in': text('You are signed in', 'Go back to the app to continue.', {}),
  '/signup/done': text('Almost there', 'We have sent you an e-mail. Open the link in it to activate your account.', {}),
  '/terms': text('Terms of service', 'What you can expect of Quillmere, and what we expect of you.', {
    'Your account': 'Keep your password to yourself and tell us when you think that somebody else knows it. You answer for what is sent from your account.',
    'What you send': 'Write only to people who have asked for it. Every message names its sender and has a link to unsubscribe.',
    'What we do': 'We deliver your messages, keep your contacts safe and tell you in good time when something changes.',
    'Paying and leaving': 'A plan runs until you cancel it. You can take your contacts with you at any time.',
  }),
  '/privacy': text('Privacy policy', 'Which data we keep, why we keep it, and how you get rid of it.', {
    'Data about you': 'Your name, your address and what is needed for the invoice.',
    'Data about your contacts': 'It belongs to you. We use it to deliver your messages and to show you how they did, and for nothing else.',
    'How long': 'Until you delete it, or ninety days after your account has ended.',
    'Your rights': 'Ask us for a copy, a correction or the removal of your data: <a href="mailto:privacy@quillmere.example">privacy@quillmere.example</a>'
      + ' or <a href="tel:+441174960100">+44 117 496 0100</a>. See also our <a href="/terms">terms</a>, and '
      + '<a href="/help/cancel-account" target="_blank">how to leave</a>.',
  }),
  '/help/cancel-account': text('Delete your account', 'A free account ends by itself after thirty days. To end it now:', {
    '1. Export what you want to keep': 'On a computer, open Contacts, then Lists, and choose Export.',
    '2. Open your profile': 'Choose Manage account, then Account details.',
    '3. Cancel account': 'Tell us why, if you like, and confirm. Your data is removed within ninety days.',
  }),
  '/help/cancel-paid-account': text('Cancel your plan', 'Your plan stays active until the end of the period that you have paid for.', {
    '1. Open Billing': 'On a computer, choose Manage account, then Billing. Only the account owner sees it.',
    '2. Cancel subscription': 'Choose the reason and confirm. You get an e-mail with the date on which the plan ends.',
    '3. Export your contacts': 'You can do so until ninety days after the plan has ended.',
  }),
};
