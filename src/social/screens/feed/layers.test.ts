import { expect, test } from 'vitest';
import { addLayer, type Layer, type PlacedLayer } from './layers.ts';

const thread = (id: string): Layer => ({ kind: 'thread', id });
const tag = (name: string): Layer => ({ kind: 'tag', tag: name });

const open = (...layers: Layer[]): PlacedLayer[] =>
  layers.reduce<PlacedLayer[]>((now, layer, key) => addLayer(now, { key, layer }), []);

test.each([
  ['threads lie over threads', [thread('a'), thread('a')], [thread('a'), thread('a')], [0, 1]],
  ['a hashtag takes the place of the last', [tag('x'), tag('y')], [tag('y')], [0]],
  [
    'also from above, where it is seen',
    [tag('x'), thread('a'), tag('y')],
    [thread('a'), tag('y')],
    [1, 2],
  ],
])('%s', (_, opened, layers, keys) => {
  const placed = open(...opened);
  expect(placed.map(({ layer }) => layer)).toEqual(layers);
  expect(placed.map(({ key }) => key)).toEqual(keys);
});
