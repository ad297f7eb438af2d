/*
 * Pins the count and the first particle's values, so that a change to the seed, the spiral's
 * formulas or the order of its `random` calls is noticed.
 */
import { expect, test } from 'vitest';
import { createParticles } from './particles.ts';

test('the particles of the golden disc are the same on every start', () => {
  const particles = createParticles();
  expect(particles).toHaveLength(56);
  const [first] = particles;
  expect(first?.color).toBe('#e0bd6e');
  expect(first?.x).toBeCloseTo(33.784, 3);
  expect(first?.y).toBeCloseTo(0, 9);
  expect(first?.x0).toBeCloseTo(61.861, 3);
  expect(first?.y0).toBeCloseTo(-107.843, 3);
  expect(first?.size).toBeCloseTo(2.0033, 4);
  expect(first?.delay).toBeCloseTo(408.44, 2);
});
