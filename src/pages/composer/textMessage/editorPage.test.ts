/*
 * Writes the script of the finished editor page to a temporary folder and lets oxlint look there
 * for undefined names, with all its other rules off.
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { editorPage } from './editorPage';
import { MessageSource } from './source/MessageSource';

vi.mock('expo-crypto', () => ({ getRandomBytes: (count: number) => new Uint8Array(count) }));

test("the editor's scripts, which are only texts here, use no name that isn't there", () => {
  const folder = mkdtempSync(join(tmpdir(), 'editor-'));
  try {
    const [file, config] = [join(folder, 'editor.js'), join(folder, 'config.json')];
    // Split at its script tags, the page gives what is before, the script and what is after, so
    // the script is at 1.
    writeFileSync(file, editorPage(new MessageSource(''), '').split(/<\/?script[^>]*>/)[1]!);
    writeFileSync(config, JSON.stringify({ env: { browser: true, es2024: true }, globals: { MobileBridge: 'readonly' } }));
    // The path is relative, so tests must start in the folder that holds `node_modules`. If oxlint
    // can't start, `status` is null and the test fails.
    const { status, stdout } = spawnSync('node_modules/.bin/oxlint', ['--config', config, '--format', 'unix', '--allow', 'all', '--deny', 'no-undef', file], { encoding: 'utf8' });
    expect({ status, stdout }).toEqual({ status: 0, stdout: '' });
  } finally {
    rmSync(folder, { recursive: true });
  }
});
