// Hands a new message to the service, which must not get it twice. Until there is an answer the phone keeps what was written:
// whoever starts the app again finds it in its wizard, and learns that the service may have taken it.
import { subSeconds } from 'date-fns/subSeconds';
import { isUnanswered } from '../../api/ApiException';
import type { UnansweredMessage } from '../../api/models/UnansweredMessage';
import { QmApi } from '../../api/QmApi';
import { serviceNow } from '../../api/serviceClock';
import { SettingsService } from '../../global/settings/SettingsService';
import { attempt, find } from '../../navigation/scope';

/** From when on the service may have what it is about to be asked for. It tells whole seconds, by a clock that is known for about as much. */
export const fromNowOn = () => subSeconds(serviceNow(), 5);

type Asked = Pick<UnansweredMessage, 'name' | 'subject' | 'since'>;

/** The message that the service has made of what it was asked for, among the newest ones. */
export function findMade<M extends { name: string; subject: string; createdOn: Date }>(
  { name, subject, since }: Partial<Asked> = {}, newest: readonly M[],
): M | undefined {
  return newest.find((one) => one.name === name && one.subject === subject && since !== undefined && one.createdOn >= since);
}

/** Fails without a connection: a message that has never left the phone is in no doubt. */
async function reachService() {
  try {
    await find(QmApi).account.permissions();
  } catch (error) {
    if (isUnanswered(error)) throw error;
  }
}

export class Submission {
  /** The service has not answered, and may have taken the message all the same. */
  isInDoubt: boolean;
  /** As it was sent, whatever the user has changed since. */
  asked?: Asked;
  /** Of the message that the phone keeps. */
  private id?: string;

  constructor(unanswered?: UnansweredMessage) {
    this.isInDoubt = unanswered !== undefined;
    this.asked = unanswered;
    this.id = unanswered?.id;
  }

  /** It is kept from the start: whoever finds it in another tab, or after the app's end, can't know whether it has set out since. */
  async run<T>(written: Omit<UnansweredMessage, 'id' | 'since'>, request: () => Promise<T>): Promise<T> {
    let hasSetOut = false;
    const message = { ...written, since: fromNowOn() };
    this.asked = message;
    this.keep(message);
    try {
      await reachService();
      hasSetOut = true;
      const answer = await request();
      this.end();
      return answer;
    } catch (error) {
      if (hasSetOut && isUnanswered(error)) {
        this.isInDoubt = true;
        // Another tab may have given it up meanwhile.
        this.keep(message);
      } else this.end();
      throw error;
    }
  }

  /** It is known what has become of the message, or the user has given it up. */
  end() {
    this.isInDoubt = false;
    if (this.id === undefined) return;
    const store = find(SettingsService);
    store.unanswered = store.unanswered.filter(({ id }) => id !== this.id);
    this.id = undefined;
  }

  private keep(message: Omit<UnansweredMessage, 'id'>) {
    const id = this.id ?? String(Math.random());
    this.id = id;
    const store = find(SettingsService);
    // A full store keeps nobody from sending.
    attempt(() => (store.unanswered = [...store.unanswered.filter((one) => one.id !== id), { ...message, id }]));
  }
}
