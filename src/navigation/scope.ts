// What lives exactly as long as one route, or as long as the app: controllers, found by their type.
import { configure, makeObservable } from 'mobx';
import { crashReporter } from '../platform/crashReporter';

// A method sets its fields after an `await` as before it. Who changes several at once for others to see uses `runInAction`.
configure({ enforceActions: 'never' });

export interface Controller {
  /** Runs when the controller is first found. What it returns is called when the controller ends. */
  onInit?(): void | (() => void)[];
  /** Runs after the first frame that could show the controller's page. */
  onReady?(): void;
  onClose?(): void;
}

// oxlint-disable-next-line typescript/no-explicit-any -- any constructor names its type
export type Type<T> = abstract new (...args: any[]) => T;

/** Makes every field, getter and method of a finished instance observable, those of its base classes too. */
export function observed<T extends object>(instance: T): T {
  const members: Record<PropertyKey, true> = {};
  for (let level = instance; level !== Object.prototype; level = Object.getPrototypeOf(level))
    for (const key of Reflect.ownKeys(level)) if (key !== 'constructor') members[key] = true;
  return makeObservable<object>(instance, members as never, { autoBind: true }) as T;
}

interface Entry {
  type: Type<object>;
  tag: unknown;
  instance: Controller;
  ends: (() => void)[];
}

export class Scope {
  /** What the route was opened with, and what it hands back. */
  readonly args: unknown;
  result: unknown;
  private readonly done?: (result: unknown) => void;
  private entries: Entry[] = [];
  private closed = false;

  constructor(args?: unknown, done?: (result: unknown) => void) {
    this.args = args;
    this.done = done;
  }

  find<T extends object>(type: Type<T>, tag?: unknown): T | undefined {
    return this.entries.find((e) => e.type === type && e.tag === tag)?.instance as T | undefined;
  }

  /** The controller of the type; the first call makes it. */
  put<T extends object>(type: Type<T>, make: () => T, tag?: unknown): T {
    return this.find(type, tag) ?? this.add(type, observed(make()), tag);
  }

  add<T extends object>(type: Type<T>, instance: T & Controller, tag?: unknown): T {
    const entry: Entry = { type, tag, instance, ends: [] };
    this.entries.push(entry);
    entry.ends = instance.onInit?.() ?? [];
    if (instance.onReady) requestAnimationFrame(() => this.entries.includes(entry) && instance.onReady?.());
    return instance;
  }

  remove(type: Type<object>) {
    const gone = this.entries.filter((e) => e.type === type);
    this.entries = this.entries.filter((e) => e.type !== type);
    gone.forEach(end);
  }

  close() {
    if (this.closed) return;
    this.closed = true;
    const gone = this.entries.reverse();
    this.entries = [];
    gone.forEach(end);
    this.done?.(this.result);
  }
}

function end({ instance, ends }: Entry) {
  ends.forEach(attempt);
  attempt(() => instance.onClose?.());
}

/** Runs what others have left to be called. A failure is reported and keeps nothing else from running. */
export function attempt(work: () => void) {
  try {
    work();
  } catch (error) {
    crashReporter.captureException(error);
  }
}

/** The permanent services. */
const app = new Scope();

export function findOrNull<T extends object>(type: Type<T>): T | undefined {
  return app.find(type);
}

export function find<T extends object>(type: Type<T>): T {
  const found = app.find(type);
  if (!found) throw new Error(`No service of the type ${type.name} is registered`);
  return found;
}

/**
 * Registers a permanent service in place of an earlier one, which ends, and initialises it.
 * Views follow its fields when it comes in as `observed(new X())`.
 */
export function register<T extends object>(type: Type<T>, instance: T): T {
  app.remove(type);
  return app.add(type, instance);
}
export const unregister = (type: Type<object>) => app.remove(type);
