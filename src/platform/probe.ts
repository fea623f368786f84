// What the browser's twins of the phone's services tell a test, and take from it. A test sets it before the app starts:
//   page.addInitScript(() => { window.quillmereTest = { calls: [] }; });
import type { DevicePermission, PermissionAnswer } from './permissions';
import type { PhoneBookEntry } from './phoneBook';
import type { PushPermission } from './push';

export interface Probe {
  /** Every call of a service that only the phone has: its name, then its arguments. */
  calls?: [name: string, ...args: unknown[]][];
  /** Values of the remote configuration in place of the local service's. */
  remoteConfig?: Record<string, string>;
  /** Answers to permission requests that aren't granted. */
  permissions?: { [P in DevicePermission]?: Exclude<PermissionAnswer, 'granted'> };
  /** Whether notifications are allowed, when they aren't, and what the user answers once the system asks. */
  pushPermission?: PushPermission;
  pushAnswer?: PushPermission;
  pushToken?: string;
  /** In place of the browser's own phone book: another one, or one that is slow or fails. */
  readPhoneBook?: () => Promise<PhoneBookEntry[]>;

  // The app sets these once it listens; a test calls them.
  openLink?: (link: string) => void;
  /** Without the way that leads there. The result comes when the page closes. */
  openPage?: (name: string, args?: unknown) => { result: Promise<unknown> };
  /** Closes a page with its result, as its controls would; false until it is on top. */
  closePage?: (name: string, result?: unknown) => boolean;
  moveKeyboard?: (isUp: boolean) => void;
  renewPushToken?: (token: string) => void;
  deliverPush?: (data: Record<string, string>) => void;
  deliverPushInBackground?: (data: Record<string, string>) => Promise<void>;
  tapNotification?: (payload: string) => void;
}

const none: Probe = {};

export const probe = (): Probe => (globalThis as { quillmereTest?: Probe }).quillmereTest ?? none;

export const record = (name: string, ...args: unknown[]) => void probe().calls?.push([name, ...args]);
