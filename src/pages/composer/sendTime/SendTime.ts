import type { UTCDate } from '@date-fns/utc';
import { addDays } from 'date-fns/addDays';
import { addSeconds } from 'date-fns/addSeconds';
import { max } from 'date-fns/max';
import { serviceNow } from '../../../api/serviceClock';
import { clockAt, dayOn, type TimeOfDay, timeOn } from '../../../format/clock';
import { startOfMinute } from '../../../format/startOf';
import { pickDay, pickTime } from '../../../platform/datePicker';
import { clockIn, phoneTimeZone, timeOf } from './timeZones';

/** What is sent now goes out a little later, so that the user can still cancel it. */
const soonest = () => addSeconds(serviceNow(), 140);

/** When a newsletter goes out: now, or at a time by the clocks of some zone. A wizard has one: `readonly time = observed(new SendTime())`. */
export class SendTime {
  schedule = false;
  timeZone = 'UTC';
  scheduledTime = new Date();
  /** Each recipient gets it when they are likely to open it. */
  kelvix = false;
  /** Each recipient gets it when their own clocks show the chosen time. */
  quenzo = false;

  /** To be asked at the moment of sending: a time that has come too close means now. */
  moment(): { isScheduled: boolean; sendOn: Date } {
    const now = soonest();
    const isScheduled = this.schedule && this.scheduledTime > now;
    return { isScheduled, sendOn: isScheduled ? this.scheduledTime : now };
  }

  setSchedule(schedule: boolean) {
    if (schedule === this.schedule) return;
    this.schedule = schedule;
    if (schedule) {
      this.timeZone = phoneTimeZone();
      this.scheduledTime = soonest();
    } else this.quenzo = false;
  }

  /** The clocks there show the same time, unless that is over. */
  setTimeZone(timeZone: string) {
    const from = soonest();
    this.scheduledTime = max([from, timeOf(timeZone, this.clock, from)]);
    this.timeZone = timeZone;
  }

  /** What the clocks of the chosen zone show then. */
  get clock(): UTCDate {
    return clockIn(this.timeZone, this.scheduledTime);
  }

  /** Lets the user pick a day and a time of the chosen zone. A time that is over changes nothing. */
  async pickTime() {
    const from = startOfMinute(soonest());
    const earliest = clockIn(this.timeZone, from);
    const day = await pickDay({
      value: dayOn(max([earliest, this.clock])), from: dayOn(earliest), to: dayOn(clockIn(this.timeZone, addDays(serviceNow(), 365))),
    });
    if (!day) return;
    const at = (time: TimeOfDay) => timeOf(this.timeZone, clockAt(day, time), from);
    const start = timeOn(this.clock);
    const time = await pickTime(at(start) < from ? timeOn(earliest) : start);
    if (time && at(time) >= from) this.scheduledTime = at(time);
  }
}
