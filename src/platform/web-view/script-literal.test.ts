/*
 * Evaluates each literal as JavaScript to show that the text comes back intact, with no raw
 * character that could end it.
 */
import { expect, test } from 'vitest';
import { toScriptLiteral } from './script-literal.ts';

test.each([
  '</script><script>',
  '<!--',
  'a "quote", a \\ and a line\u2028\u2029\nbreak',
  'key=value&next=%3C',
])('%j is unchanged after it was written into a script', (text) => {
  const literal = toScriptLiteral(text);
  expect(literal).not.toMatch(/[<\u2028\u2029\n]/);
  expect(new Function(`return ${literal}`)()).toBe(text);
});
