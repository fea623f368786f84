/*
 * Makes the sample autoresponders of a shop and works out when each contact would get them.
 * Loading the module also registers them in two shared places: `mailings`, from which messages and
 * their recipients are known, and `usesOfLists`, which tells what refers to a list. Both get
 * functions that read the collection when called, so later changes to it count.
 */
import { type Account, heldByShop } from '../account.ts';
import { DAY, HOUR } from '../counters.ts';
import { iso } from '../dates.ts';
import { type Pauses, ranAt } from '../pauses.ts';
import { subscribedAt } from './contacts.ts';
import { gardenLetters, type Letter, offers, welcomes, workshops } from './letters.ts';
import { listRef, usesOfLists } from './lists.ts';
import { letterDesign, type Message } from './messages.ts';
import { type Mailing, mailings } from './responses.ts';

export interface Autoresponder extends Message {
  autoresponderId: string;
  campaignId: string;
  status: 'enabled' | 'disabled';
  /**
   * `selectedCampaigns` decides who gets the message; `campaignId` plays no part in `sentAt`.
   */
  triggerSettings: { type: string; dayOfCycle: number; selectedCampaigns: string[] };
  sendSettings: {
    type: string;
    delayInHours: number;
    sendAtHour: number;
    recurrence: boolean;
    quenzo: boolean;
    excludedDaysOfWeek: string[];
  };
  pauses: Pauses;
}

/** It goes to everyone who is still on one of its lists when their day comes. */
export const autoresponderMailing = (autoresponder: Autoresponder): Mailing => ({
  messageId: autoresponder.autoresponderId, subject: autoresponder.subject, type: 'autoresponder', appeal: 0.85,
  sentAt(contact) {
    const { createdOn, pauses, triggerSettings, sendSettings } = autoresponder;
    if (!triggerSettings.selectedCampaigns.includes(contact.campaign.campaignId) || contact.origin === 'import') return undefined;
    // Someone who joined on 1 March at 10:00:00, with day 2 and a delay of 4 hours, gets it on 3
    // March at 14:00:30. The half minute puts even a message of day 0 after the moment of joining.
    const at = Date.parse(contact.createdOn) + triggerSettings.dayOfCycle * DAY + sendSettings.delayInHours * HOUR + 30_000;
    const moment = iso(new Date(at));
    // The autoresponder must have existed and been running, and the contact must still have been
    // subscribed. A moment that lies ahead is returned too; nothing here compares it with the
    // present.
    return moment > createdOn && ranAt(pauses, moment) && subscribedAt(contact, moment) ? at : undefined;
  },
});

function make(account: Account): Autoresponder[] {
  const made: Autoresponder[] = [];
  const add = (campaignId: string, letter: Letter, name: string, dayOfCycle: number, trigger = 'onday',
    send: Partial<Autoresponder['sendSettings']> = {}, off = false) => {
    // Id and creation date both follow from the position: `A1` is 290 days old, `A2` 273. An `add`
    // put in between renumbers those after it.
    const autoresponderId = `A${made.length + 1}`;
    made.push({
      autoresponderId, campaignId, name, subject: letter.subject, status: off ? 'disabled' : 'enabled',
      createdOn: iso(account.ago(290 - made.length * 17, made.length)),
      pauses: off ? [[iso(account.ago(40))]] : [], editor: 'editor_v3', fromField: { fromFieldId: 'F1' },
      replyTo: { fromFieldId: 'F1' }, flags: ['openrate', 'clicktrack'],
      triggerSettings: { type: trigger, dayOfCycle, selectedCampaigns: [campaignId] },
      sendSettings: { type: 'immediately', delayInHours: 0, sendAtHour: 0, recurrence: false, quenzo: false, excludedDaysOfWeek: [],
        ...send },
      design: letterDesign(autoresponderId, account.person.company, letter),
    });
  };
  // By position in a list's series; a fourth letter finds no entry and falls back to the defaults
  // in `add`.
  const times: Partial<Autoresponder['sendSettings']>[] = [
    {}, { type: 'custom', sendAtHour: 9, excludedDaysOfWeek: ['Saturday', 'Sunday'] }, { type: 'delay', delayInHours: 4 },
  ];
  const names: Record<string, string> = { L1: 'Welcome', L2: 'After the purchase', L4: 'Course' };
  for (const [list, letters] of Object.entries(welcomes)) {
    letters.forEach(([day, letter], i) => add(list, letter, `${names[list]} ${i + 1}: ${letter.subject}`, day, 'onday', times[i]));
  }
  add('L2', offers[7]!, 'Happy birthday', 60, 'birthday', { type: 'custom', sendAtHour: 8, recurrence: true, quenzo: true });
  add('L3', workshops[3]!, 'Thank you for coming', 2, 'subscribed', { type: 'signup' });
  // Now it serves two lists, and so gives two entries in `totalTriggers`.
  made.at(-1)!.triggerSettings.selectedCampaigns.push('L6');
  add('L4', { ...workshops[1]!, subject: 'Your questions, answered' }, 'Course 5: Your questions', 30, 'onday', {}, true);
  // Its text is still to be written, so nobody has got it.
  const begun = made.at(-1)!;
  // Replaces the pause that began 40 days ago by one from creation on. With the shorter pause,
  // `sentAt` would still give times for the months before.
  Object.assign(begun, { design: undefined, pauses: [[begun.createdOn]] });
  add('L1', gardenLetters[9]![2]!, 'Clicked on windows: the window guide', 5, 'linkClicked', { type: 'delay', delayInHours: 24 }, true);
  return made.toReversed();
}

export const autoresponders = heldByShop('autoresponderId', make);

mailings.push((account) => autoresponders(account).items.map(autoresponderMailing));
usesOfLists.totalTriggers = (account) => ({
  items: autoresponders(account).items.flatMap(({ triggerSettings }) => triggerSettings.selectedCampaigns.map((id) => ({ campaign: listRef(account, id) }))),
});
