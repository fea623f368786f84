// What one sample account holds. A group of endpoints keeps its own part of it, made when it is first asked for:
//   export const shops = held('shopId', (account) => [{ shopId: 'S1', name: … }]);    a collection, empty in the empty account
//   export const quota = part((account) => ({ limit: 1e9, usage: 0 }));               anything else, in every account
//   api.get('/shops', (c) => shops(c).list(c));
import type { Permission } from '../src/api/models/AccountPermissions.ts';
import { Collection } from './collection.ts';
import { Random } from './random.ts';

export interface Person {
  login: string;
  kind: 'shop' | 'empty' | 'enterprise' | 'trial';
  firstName: string;
  lastName: string;
  company: string;
  /** Whose account it is, when the person only works in it. */
  owner?: { firstName: string; lastName: string; email: string };
  /** What the person may do; without it everything. */
  rights?: readonly Permission[];
  /** Accounts above this one; a request may name one of their logins. */
  parents?: { id: string; login: string }[];
}

export interface SamplePerson extends Person {
  /** A word on what there is to see. */
  shows: string;
}

export class Account {
  readonly person: Person;
  /** The moment to which all sample dates relate. */
  readonly now = new Date();
  private readonly parts = new Map<object, unknown>();
  private lastId = 0;

  constructor(person: Person) {
    this.person = person;
  }

  get empty() {
    return this.person.kind === 'empty';
  }

  get isFreeTrial() {
    return this.empty || this.person.kind === 'trial';
  }

  /** A random source for one topic, so that a change to one part of the sample leaves the others as they are. */
  random(topic: string): Random {
    return new Random(`${this.person.kind} ${topic}`);
  }

  /** For things that are made while the service runs: `account.newId('T')`. No sample has an underscore in its id. */
  newId(prefix: string): string {
    this.lastId++;
    return `${prefix}_${this.lastId.toString(36)}`;
  }

  /** The moment so many days (and hours) before now; negative ones lie ahead. A trial has begun this month. */
  ago(days: number, hours = 0): Date {
    const date = new Date(this.now);
    date.setDate(date.getDate() - (this.isFreeTrial ? Math.min(days, 26) : days));
    date.setTime(date.getTime() - hours * 3_600_000);
    return date;
  }

  part<T>(make: (account: Account) => T): T {
    if (!this.parts.has(make)) this.parts.set(make, make(this));
    return this.parts.get(make) as T;
  }
}

/** An account, or a request of its. */
type Holder = Account | { var: { account: Account } };

export function part<T>(make: (account: Account) => T): (of: Holder) => T {
  return (of) => (of instanceof Account ? of : of.var.account).part(make);
}

export function held<T extends object>(id: keyof T, make: (account: Account) => T[]): (of: Holder) => Collection<T> {
  return part((account) => new Collection(id, account.empty ? [] : make(account)));
}

/** A collection that is empty everywhere but in the sample shop. */
export const heldByShop = <T extends object>(id: keyof T, make: (account: Account) => T[]) =>
  held(id, (account) => (account.person.kind === 'shop' ? make(account) : []));
