/** Runs the app or its checks, after installing what a fresh clone lacks. */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { findChromium, installChromium } from './chromium.mjs';

/**
 * Holds the hash of the lock file that was last installed. It lies in `node_modules`, so deleting
 * that folder also triggers a new installation.
 */
const STAMP = 'node_modules/.installed';
/**
 * The path is relative, so the script has to be started in the project's root folder.
 */
const bin = (name) => `node_modules/.bin/${name}`;

/**
 * Each command returns whether it succeeded, or a promise of that. With `&&`, a failed step skips
 * the ones after it.
 */
const commands = {
  start: () => build() && serve(),
  live: () => build() && serve('--live'),
  dev: () => serve('--dev'),
  bench: () => build() && hasChromium() && run(bin('tsx'), ['bench/main.ts', ...rest]),
  endings: () =>
    build() && hasChromium() && run(bin('tsx'), ['scripts/random-endings.ts', ...rest]),
  test: checkAll,
};

const [command, ...rest] = process.argv.slice(2);
// Has to come before the command, which needs the installed packages. The static imports above are
// loaded even earlier, so they have to work without any package.
install();
// Sets the exit code without exiting, so that a started server keeps running.
process.exitCode = (await commands[command]()) ? 0 : 1;

function install() {
  const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === wanted) return;
  console.log('Installing the packages ...');
  // npm's install scripts are disabled for safety.
  const isDone = run('npm', [
    'ci',
    '--ignore-scripts',
    '--no-audit',
    '--no-fund',
    '--loglevel=error',
  ]);
  // No stamp is written after a failure, so the next start tries again.
  if (!isDone) process.exit(1);
  writeFileSync(STAMP, wanted);
}

function build() {
  return run(bin('vite'), ['build', '--logLevel', 'warn']);
}

/** The server runs in this process, so that it ends together with it. */
async function serve(...options) {
  // Has to happen before the import below, so that the server's module finds the options among the
  // arguments when it loads.
  process.argv.push(...options);
  const { register } = await import('tsx/esm/api');
  // Lets this process import TypeScript. tsx is itself imported only here, since a fresh clone
  // gets it from `install`.
  register();
  await import('../sandbox/main.ts');
  return true;
}

/**
 * Installs Chromium only if none is found.
 */
function hasChromium() {
  if (findChromium() || installChromium()) return true;
  console.log('The journeys need Chromium: install it, or name its file in CHROMIUM.');
  return false;
}

/** Runs all checks, even after one has failed. */
function checkAll() {
  // Biome ignores NO_COLOR.
  const plain = process.stdout.isTTY ? [] : ['--colors=off'];
  const checks = [
    ['formatting and lint', () => run(bin('biome'), ['ci', '--error-on-warnings', ...plain, '.'])],
    ['types', () => run(bin('tsc'), ['-p', '.'])],
    ['unit tests', () => runTests()],
    ['production build', build],
    ['journeys', () => hasChromium() && runTests('--config', 'journeys/vitest.config.ts')],
  ];
  // The filter runs the checks one after the other and keeps those that failed. With two failures
  // among the five, the last line says "3 passed, 2 failed".
  const failed = checks.filter(([name, check], at) => {
    console.log(`\n== ${at + 1} of ${checks.length}: ${name}`);
    const startMs = Date.now();
    const isFine = check();
    console.log(
      `${isFine ? 'passed' : 'failed'} after ${Math.round((Date.now() - startMs) / 1000)} s`,
    );
    return !isFine;
  });
  if (failed.length > 0) console.log(`\nfailed: ${failed.map(([name]) => name).join(', ')}`);
  console.log(`\nchecks: ${checks.length - failed.length} passed, ${failed.length} failed`);
  return failed.length === 0;
}

/**
 * Naming a reporter replaces Vitest's own choice, so the default one is listed along with the
 * progress lines.
 */
function runTests(...options) {
  const progress = process.stdout.isTTY
    ? []
    : ['--reporter=default', '--reporter=./scripts/progress.mjs'];
  return run(bin('vitest'), ['run', ...options, ...progress]);
}

/**
 * Blocks until the program ends. The status is null if it couldn't be started or was killed by a
 * signal, which counts as a failure.
 */
function run(file, args) {
  const env = process.stdout.isTTY ? process.env : { ...process.env, NO_COLOR: '1' };
  const { status, error } = spawnSync(file, args, { stdio: 'inherit', env });
  if (error) console.error(`${file}: ${error.message}`);
  return status === 0;
}
