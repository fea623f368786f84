/*
 * Gets access to contacts or the camera in two steps: the app's own explanation, then the system's
 * question. Acceptance of the explanation is kept as a flag in `SettingsService`, so it shows
 * again until the user has accepted it. Media use the first step alone.
 */
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { type DevicePermission, openAppSettings, requestPermission } from '../../platform/permissions';
import { ask, disclose } from '../overlays';
import { inSession } from '../session/inSession';
import { SettingsService } from '../settings/SettingsService';

/**
 * `satisfies` makes a permission without an entry a type error, and `as const` keeps each flag a
 * literal that `setFlag` takes. The texts are functions, so they are read when asked for, not when
 * the module loads.
 */
const accesses = {
  contacts: {
    flag: 'isAccessToContactsKey', disclosure: () => strings.contactsDisclosure,
    title: () => strings.noAccessToContacts, message: () => strings.weDontHaveAccessToYourContactLists,
  },
  camera: {
    flag: 'isAccessToCameraKey', disclosure: () => strings.cameraDisclosure,
    title: () => strings.noAccessToCamera, message: () => strings.weDontHaveAccessToYourCamera,
  },
} as const satisfies Record<DevicePermission, object>;

/**
 * Explains once why the app needs the access, then has the system ask: if (await askPermission('contacts')) …
 * Pictures and videos need only `discloseMedia`: the system's picker hands over what the user chooses.
 */
export async function askPermission(permission: DevicePermission): Promise<boolean> {
  const { flag, disclosure, title, message } = accesses[permission];
  if (!(await discloseOnce(flag, disclosure()))) return false;
  const answer = await inSession(requestPermission(permission));
  if (answer === 'blocked' && (await ask({ title: title(), message: message(), yes: strings.openSettings, no: strings.cancel }))) {
    await openAppSettings();
  }
  // Stays false after a visit to the settings, as the answer dates from before it; the caller has
  // to ask again.
  return answer === 'granted';
}

export const discloseMedia = () => discloseOnce('isAccessToVideoAndImageKey', strings.imageAndVideoDisclosure);

async function discloseOnce(flag: Parameters<SettingsService['setFlag']>[0], text: string): Promise<boolean> {
  const store = find(SettingsService);
  if (store.flag(flag)) return true;
  const accepted = (await disclose(text)) === true;
  if (accepted) store.setFlag(flag, true);
  return accepted;
}
