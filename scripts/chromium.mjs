import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome'];
const PLACES = ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'];

/**
 * Finds the system's Chromium: the file named in CHROMIUM, or the first one on the PATH. Null if there is
 * none.
 */
export function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const files = [
    process.env.CHROMIUM,
    ...NAMES.flatMap((name) => folders.map((folder) => join(folder, name))),
    ...PLACES,
  ];
  return files.find((file) => file && isExecutable(file)) ?? null;
}

/** Installs Chromium with the system's package manager, if this process may do that. */
export function installChromium() {
  if (process.getuid?.() !== 0) return false;
  console.log('Installing Chromium ...');
  const apt = (...args) =>
    spawnSync('apt-get', ['-qq', '-y', ...args], {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    }).status === 0;
  apt('update');
  return apt('install', '--no-install-recommends', 'chromium') && findChromium() !== null;
}

function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
