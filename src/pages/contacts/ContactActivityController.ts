/*
 * Loads the activities of one contact page by page for a chosen period, and loads them again when
 * the period or the day changes.
 */
import { reaction } from 'mobx';
import type { Contact } from '../../api/models/Contact';
import { QmApi } from '../../api/QmApi';
import { timeRange, type TimeRangeDef } from '../../api/timeRange';
import { onNewDay } from '../../global/data/newDay';
import { pagedList } from '../../global/data/pagedList';
import { type Controller, find } from '../../navigation/scope';

/** What a contact did with the messages of a period. */
export class ContactActivityController implements Controller {
  period: TimeRangeDef = 'allTime';
  private readonly contact: Contact;
  readonly activities = pagedList((page) => {
    const { contactId, createdOn } = this.contact;
    // A period without a range of its own starts at the day the contact was created.
    return find(QmApi).contacts.activities(contactId, { range: timeRange(this.period) ?? { from: createdOn }, page, perPage: 20 });
  });

  constructor(contact: Contact) {
    this.contact = contact;
  }

  onInit() {
    // The reaction runs only on a change of period, not at the start.
    return [reaction(() => this.period, this.activities.reload), onNewDay(() => void this.activities.renew(true)), this.activities.end];
  }
}
