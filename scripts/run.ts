import { spawnSync } from 'node:child_process';

/** Runs a command of the project's packages, or of the system; a failure ends the script with its exit code. */
export function run(command: string, args: string[] = [], env: Record<string, string> = {}) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}

/** Keeps Expo's commands from asking, reporting and looking for a network. */
export const quietExpo = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' };

/** Leaves out of a bundle what nobody uses. */
export const optimised = { EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1' };
