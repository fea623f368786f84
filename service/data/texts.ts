// Small texts that an account keeps: rules of suppression lists, consent statements, texts to insert into messages.
import { held } from '../account.ts';
import { iso } from '../dates.ts';
import { listRef } from './lists.ts';

/**
 * A mask is a whole address, a domain after "@" or the part before "@". The lists are 600, 460 and
 * 320 days old.
 */
export const suppressions = held('suppressionId', (account) => [
  { name: 'Competitors', masks: ['@pottedplanet.example', '@rivalroots.example', 'spy@greenhands.example'] },
  { name: 'Role addresses', masks: ['abuse@', 'noreply@', 'postmaster@', 'webmaster@'] },
  { name: 'Asked not to be written to', masks: ['m.holloway@letters.example', 'the.greys@inbox.example'] },
].map(({ name, masks }, i) => ({ suppressionId: `X${i + 1}`, name, masks, createdOn: iso(account.ago(600 - i * 140)) })));

/**
 * The first field is 640 days old and its latest version 200, so each text is younger than its
 * field. Version ids start at GV4. The empty defaults only satisfy the type checker, as every row
 * has both texts.
 */
export const consentFields = held('gdprFieldId', (account) => [
  ['Newsletter consent', 'I would like to receive the Garden letter by e-mail. I can unsubscribe at any time.'],
  ['Workshop photos', 'Photos taken during workshops may be shown on the web site and in the Garden letter.'],
  ['Birthday greeting', 'My date of birth may be stored so that I get a small present by e-mail once a year.'],
].map(([name = '', content = ''], i) => ({
  gdprFieldId: `G${i + 1}`, name, createdOn: iso(account.ago(640 - i * 90)),
  latestVersion: { gdprFieldVersionId: `GV${i + 4}`, content, createdOn: iso(account.ago(200 - i * 50)) },
})));

/**
 * A shop has four texts, any other account just a signature with its company's name; D1 is the
 * signature for both. The third entry of a row is the id of the list that the text belongs to,
 * which `listRef` turns into a reference.
 */
export const predefinedFields = held('predefinedFieldId', (account) => (account.person.kind === 'shop' ? [
  ['signature', 'With muddy hands,\nOlivia and the Fern & Clay team', 'L1'],
  ['opening_hours', 'Tuesday to Saturday, 10 to 18', 'L1'],
  ['delivery', 'Orders before noon leave the same day. Free from £40.', 'L2'],
  ['workshop_address', 'Fern & Clay, 14 Canal Street, Bristol (ring the bell with the fern)', 'L3'],
] : [['signature', `Kind regards,\n${account.person.company}`, 'L1']])
  .map(([name = '', value = '', list = ''], i) => ({ predefinedFieldId: `D${i + 1}`, name, value, campaign: listRef(account, list) })));
