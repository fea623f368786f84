import { spawnSync } from 'node:child_process';

/** Runs a command of the project's packages, or of the system; a failure ends the script with its exit code. */
export function run(command: string, args: string[] = [], env: Record<string, string> = {}) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}

/** Keeps Expo's commands from asking, reporting and looking for a network. */
export const quietExpo = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' };

/** What a module exports stays as it is once the module has run: that makes scripts smaller, and quicker to run. */
export const optimised = { EXPO_UNSTABLE_LIVE_BINDINGS: '0' };
