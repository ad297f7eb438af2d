/*
 * Reads the source files below this folder as text and fails when one imports from a higher layer
 * or belongs to no layer. Each path is reduced to its room, an entry of LAYERS, and to the index
 * of that room's layer, and the two indexes are compared.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';

/** From the lowest to the highest layer. Each folder imports only from lower layers or from its own. */
const LAYERS = [
  ['settings.ts'],
  ['platform'],
  ['core'],
  ['i18n'],
  ['ui'],
  ['chains'],
  ['wallet'],
  ['outbox/engine'],
  ['outbox/families'],
  ['outbox/hand-off', 'outbox/relay', 'outbox/nearby', 'outbox/form'],
  ['outbox/screen'],
  ['approval', 'token-picker'],
  ['lightning', 'exchange', 'chat'],
  ['mesh', 'pay', 'social'],
  ['apps'],
  ['screens'],
  ['app', 'main.tsx', 'gallery'],
];

/**
 * The key is the importing room, the values are the exact files it may reach above itself.
 */
const EXCEPTIONS: Readonly<Record<string, readonly string[]>> = {
  /** Helpers without imports, which every layer may use. */
  platform: ['bytes', 'pace', 'parse', 'store', 'text', 'uint-bytes', 'with-limit'].map(
    (name) => `core/${name}.ts`,
  ),
  /** The table of all coin families, through which the engine reaches them. */
  'outbox/engine': ['outbox/families/families.ts'],
};

test('imports point down the layers; only types may come from anywhere', () => {
  const files = readdirSync(import.meta.dirname, { recursive: true, encoding: 'utf8' });
  const code = files.filter((file) => /\.tsx?$/.test(file) && !/(\.test\.|\btest-)/.test(file));
  const upward = code.flatMap((file) => {
    const [room, level] = placeOf(file);
    // Rooms of the same layer have equal levels, so they may import each other.
    return importsOf(file)
      .filter((other) => placeOf(other)[1] > level && !EXCEPTIONS[room]?.includes(other))
      .map((other) => `${file} imports ${other}`);
  });
  expect(upward).toEqual([]);
  // A file without a room has level -1, so imports of it would pass the check above unnoticed.
  expect(code.filter((file) => placeOf(file)[1] < 0)).toEqual([]);
});

/**
 * 'outbox/engine/a.ts' gives 'outbox/engine', 'core/text.ts' gives 'core', and 'main.tsx' is its
 * own room.
 */
function placeOf(file: string): [room: string, level: number] {
  const room = file.split('/', file.startsWith('outbox/') ? 2 : 1).join('/');
  return [room, LAYERS.findIndex((rooms) => rooms.includes(room))];
}

function importsOf(file: string): string[] {
  const text = readFileSync(join(import.meta.dirname, file), 'utf8');
  // Matches static imports and re-exports, also over several lines, and dynamic imports. Packages
  // are skipped because the path must start with a dot.
  const imports = text.matchAll(/(?:^(?:import|export) (?!type)[^;]*?|\bimport\()'(\.[^']+)'/gm);
  return [...imports].map(([, path = '']) => join(dirname(file), path));
}
