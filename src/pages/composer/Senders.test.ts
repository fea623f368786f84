import { expect, test } from 'vitest';
import type { DKIMWarning, FromField } from '../../api/models/FromField';
import { startServices } from '../../global/testServices';
import { strings } from '../../l10n';
import { observed } from '../../navigation/scope';
import { domainWarning } from './domainWarning';
import { Senders } from './Senders';

/**
 * The answer is a function that reads its variable when it is called, so a test can change the
 * list between two loads.
 */
const service = startServices();

/** Addresses by their warnings. The first one is the default, a "!" adds a DMARC warning. */
const addresses = (...warnings: string[]) => warnings.map((warning, i): FromField => ({
  fromFieldId: `F${i + 1}`, email: `${i}@shop.example`, name: 'Shop', isActive: true, isDefault: i === 0, createdOn: new Date(), rewrittenEmail: 'shop@senders.example',
  domain: { DKIMWarning: warning.replace('!', '') as DKIMWarning, hasDMARCWarning: warning.endsWith('!') },
}));

// A DMARC warning blocks in each row that has it. A lone can_not_be_used sender is rewritten
// instead of blocked, but with an at_risk address beside it, it is blocked. Of two can_not_be_used
// addresses, only the default F1 is rewritten. An unknown id falls back to the default, and an
// empty list blocks.
test.each<[warnings: string[], chosen: string, isBlocked: boolean, isRewritten: boolean]>([
  [['ok'], 'F1', false, false],
  [['ok!'], 'F1', true, false],
  [['can_not_be_used'], 'F1', false, true],
  [['can_not_be_used!'], 'F1', true, true],
  [['can_not_be_used', 'can_not_be_used'], 'F1', false, true],
  [['can_not_be_used', 'can_not_be_used'], 'F2', true, false],
  [['can_not_be_used', 'at_risk'], 'F1', true, false],
  [['can_not_be_used', 'at_risk'], 'F2', false, false],
  [['at_risk', 'can_not_be_used'], 'deleted', false, false],
  [[], 'F1', true, false],
])('of the senders %o, %s: blocked %s, rewritten %s', async (warnings, chosen, isBlocked, isRewritten) => {
  const body = addresses(...warnings);
  service.answer = () => ({ body, headers: { currentpage: '1', totalcount: '1', totalpages: '1' } });
  const senders = observed(new Senders(chosen));
  // Until the list is there, the sender counts as blocked, so a message can't be valid too early.
  expect(senders.isFromFieldBlocked).toBe(true);
  await senders.fromFields.run();
  expect([senders.isFromFieldBlocked, senders.isFromFieldRewritten]).toEqual([isBlocked, isRewritten]);
});

test('no other address takes the place of one that goes while the message is being written', async () => {
  let body = addresses('ok', 'ok', 'ok');
  service.answer = () => ({ body, headers: { currentpage: '1', totalcount: '1', totalpages: '1' } });
  const senders = observed(new Senders('F2'));
  // Loads anew before it reads, so each call shows the selection after one more change of the
  // list.
  const ids = async () => {
    await senders.fromFields.renew();
    return [senders.selectedFromField?.fromFieldId, senders.selectedReplyTo?.fromFieldId];
  };
  expect(await ids()).toEqual(['F2', 'F1']);
  // The default moves from F1 to F3, yet the reply address stays at F1, which was settled by the
  // first load.
  body = body.map((one, i) => ({ ...one, isDefault: i === 2 }));
  expect(await ids()).toEqual(['F2', 'F1']);
  body = body.slice(2);
  expect(await ids()).toEqual([undefined, undefined]);
  expect([senders.problemOf('F2'), senders.problemOf(undefined)]).toEqual(['1@shop.example', '0@shop.example'].map(strings.addressIsGone));
});

test.each([false, true])('the address of a draft that is confirmed meanwhile shows only where it is chosen; the one that shows is gone: %s', async (isGone) => {
  const body = addresses('ok', 'ok');
  let shown = body.slice(0, 1);
  service.answer = () => ({ body: shown, headers: { currentpage: '1', totalcount: '1', totalpages: '1' } });
  // The draft wants F2 for both, but the first load brings only F1, which shows instead.
  const senders = observed(new Senders('F2', 'F2'));
  await senders.fromFields.run();
  shown = isGone ? body.slice(1) : body;
  await senders.fromFields.renew();
  const from = isGone ? undefined : 'F1';
  const ids = () => [senders.selectedFromField?.fromFieldId, senders.selectedReplyTo?.fromFieldId];
  expect(ids()).toEqual([from, from]);
  // Choosing F2 for replies leaves the sender alone; it changes only with its own choice below.
  senders.chooseReplyTo(body[1]!);
  expect(ids()).toEqual([from, 'F2']);
  senders.chooseFromField(body[1]!);
  expect(ids()).toEqual(['F2', 'F2']);
});

// The second row shows that a DMARC warning outweighs rewriting. The third and fourth differ only
// in the limits, and the lookahead makes sure that no daily limit is mentioned without them.
test.each<[warning: string, isRewritten: boolean, hasSendingLimits: boolean, kind: string | undefined, text: RegExp | undefined]>([
  ['ok', false, true, undefined, undefined],
  ['can_not_be_used!', true, true, 'blocked', /^The message cannot be sent/],
  ['can_not_be_used', true, true, 'info', /shop@senders\.example.*daily limit/],
  ['can_not_be_used', true, false, 'info', /shop@senders\.example(?!.*daily limit)/],
  ['can_not_be_used', false, true, 'blocked', /^Public domain/],
  ['not_authenticated', false, true, 'warning', /lacks DKIM/],
])('the warning of a sender with %s, rewritten %s, with limits %s', (warning, isRewritten, hasSendingLimits, kind, text) => {
  const found = domainWarning(addresses(warning)[0]!, { isRewritten, hasSendingLimits });
  expect(found?.kind).toBe(kind);
  if (text) expect(found?.text).toMatch(text);
});
