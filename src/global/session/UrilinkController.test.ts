/*
 * Hands links to a started app and checks which page ends up on top of the routes. The services
 * start once for the tests here, so the setup before each one puts back the pages, the signed-in
 * user and the readiness that a test may have changed.
 */
import { runInAction } from 'mobx';
import { beforeEach, expect, test } from 'vitest';
import type { Permission } from '../../api/models/AccountPermissions';
import { Navigation } from '../../navigation/Navigation';
import { find, observed, register } from '../../navigation/scope';
import { probe } from '../../platform/probe';
import { ACLController } from '../account/ACLController';
import { overlays } from '../overlays';
import { SettingsService } from '../settings/SettingsService';
import { signedInAs, startServices } from '../testServices';
import { AuthController } from './AuthController';

const service = startServices();
const acl = register(ACLController, observed(new ACLController()));

beforeEach(() => {
  void Navigation.main.replaceAll();
  signedInAs('anna');
  // The controller waits for isReady before it opens a page; with false left over from a test,
  // later links would stay waiting.
  runInAction(() => (find(AuthController).isReady = true));
});

const follow = async (link: string, permissions: Permission[] = ['add_contact_list_and_contact']) => {
  runInAction(() => (acl.permissions = permissions));
  probe().openLink?.(link);
  // The followed link gives back no promise to wait for, so a short timer lets its steps run.
  await new Promise((resolve) => setTimeout(resolve, 5));
};
const top = () => service.routes.at(-1)?.name;

// Only the table's own keys count as targets, so "constructor", which plain objects inherit, opens
// nothing.
test.each([
  ['qmappfiam://navigate=contactAdd', 'contactAdd'],
  ['qmappfiam://navigate', 'main'],
  ['qmappfiam://navigate=constructor', 'main'],
  ['qmappfiam://other=contactAdd', 'main'],
  ['https://example.com/navigate=contactAdd', 'main'],
])('%s shows %s', async (link, shown) => {
  await follow(link);
  expect(top()).toBe(shown);
});

test('a link that adds contacts needs a signed-in user with the right', async () => {
  await follow('qmappfiam://navigate=contactAdd', []);
  expect(overlays.snackBars.at(-1)).toMatchObject({ type: 'warning', duration: 5000 });
  // Without a token the controller returns before it looks at the rights, so granting them again
  // on the next line changes nothing.
  find(SettingsService).oAuthToken = undefined;
  await follow('qmappfiam://navigate=contactAdd');
  expect(top()).toBe('main');
});

test('a link that is tapped while the app starts waits for the main page, which closes what was open before it', async () => {
  const auth = find(AuthController);
  runInAction(() => (auth.isReady = false));
  await follow('qmappfiam://navigate=contactAdd');
  expect(top()).toBe('main');
  runInAction(() => (auth.isReady = true));
  await expect.poll(top).toBe('contactAdd');
});

test('the phone book opens once the user has accepted the reason for it', async () => {
  await follow('qmappfiam://navigate=contactAddFromDevice');
  expect(overlays.top?.content).toMatchObject({ type: 'disclosure' });
  overlays.list.forEach(({ id }) => overlays.close(id, true));
  await expect.poll(top).toBe('deviceContacts');
});
