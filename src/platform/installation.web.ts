/*
 * Answers with one fixed name instead of asking Firebase.
 */
import type { installationId as phone } from './installation';

export const installationId: typeof phone = async () => 'browser-installation';
