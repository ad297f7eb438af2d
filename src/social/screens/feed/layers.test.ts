/*
 * Checks when addLayer stacks a layer and when it replaces one.
 */
import { expect, test } from 'vitest';
import { addLayer, type Layer, type PlacedLayer } from './layers.ts';

const thread = (id: string): Layer => ({ kind: 'thread', id });
const tag = (name: string): Layer => ({ kind: 'tag', tag: name });

/**
 * Gives each layer its index as key, so the expected keys tell which place survived.
 */
const open = (...layers: Layer[]): PlacedLayer[] =>
  layers.reduce<PlacedLayer[]>((now, layer, key) => addLayer(now, { key, layer }), []);

// A hashtag directly above another takes over key 0; with a thread between them, it gets its own
// key 2.
test.each([
  [
    'a thread opens above another thread',
    [thread('a'), thread('a')],
    [thread('a'), thread('a')],
    [0, 1],
  ],
  ['a hashtag replaces the former hashtag', [tag('x'), tag('y')], [tag('y')], [0]],
  [
    'a hashtag opened in a thread replaces the former one and appears on top',
    [tag('x'), thread('a'), tag('y')],
    [thread('a'), tag('y')],
    [1, 2],
  ],
])('%s', (_, opened, layers, keys) => {
  const placed = open(...opened);
  expect(placed.map(({ layer }) => layer)).toEqual(layers);
  expect(placed.map(({ key }) => key)).toEqual(keys);
});
