/*
 * Checks the parser of pasted outputs with 8 decimals. One test covers the accepted spellings, the
 * total and the way back through the writer; a table pairs each refused text with the message that
 * the user gets.
 */
import { expect, test } from 'vitest';
import { manualUtxoTotal, parseManualUtxos, writeManualUtxos } from './manual-utxos.ts';

const ID = 'ab'.repeat(32);
/**
 * Gives each number its own valid id: 10 becomes 63 zeros and an "a".
 */
const other = (n: number) => n.toString(16).padStart(64, '0');

test('outputs are read as explorers show them, and comments and empty lines are skipped', () => {
  // Mixes both kinds of line end, stray spaces, an upper-case id and a thousands comma. The last
  // amount is 2^53 - 1 base units, the largest that passes.
  const text = `# from my other phone\r\n\r\n  ${ID.toUpperCase()}:1: 1,000.5\n${ID}:0:90071992.54740991 `;
  const utxos = parseManualUtxos(text, 8);
  expect(utxos).toEqual([
    { txid: ID, vout: 1, value: 100_050_000_000 },
    { txid: ID, vout: 0, value: Number.MAX_SAFE_INTEGER },
  ]);
  // This sum is beyond the safe integers, so only a bigint holds it exactly.
  expect(manualUtxoTotal(utxos)).toBe(BigInt(Number.MAX_SAFE_INTEGER) + 100_050_000_000n);
  expect(parseManualUtxos(writeManualUtxos(utxos, 8), 8)).toEqual(utxos);
});

test.each([
  ['# nothing yet\n', 'Enter at least one line as txid:vout:amount.'],
  [`\n${ID}:1`, 'Line 2: enter each line as txid:vout:amount.'],
  [`${ID} :1:2`, 'Line 1: the output id must be 64 hex characters.'],
  [`${ID}:1.5:2`, 'Line 1: the output number must be a whole number.'],
  [`${ID}:4294967296:2`, 'Line 1: the output number must be a whole number.'],
  [`${ID}:1:0.123456789`, 'Line 1: enter the amount as the explorer shows it.'],
  // Without their commas, these amounts would be read as 5 and as 1.0005.
  [`${ID}:1:0,5`, 'Line 1: enter the amount as the explorer shows it.'],
  [`${ID}:1:1.000,5`, 'Line 1: enter the amount as the explorer shows it.'],
  [`${ID}:1:0.0`, 'Line 1: the amount must be greater than 0.'],
  [`${ID}:1:90071992.54740992`, 'Line 1: that output is too large for one manual entry.'],
  [`${ID}:1:2\n${ID.toUpperCase()}:01:2`, 'Line 2: this output is listed twice.'],
  [
    Array.from({ length: 33 }, (_, n) => `${other(n)}:0:1`).join('\n'),
    'That is more than 32 outputs. Paste fewer at a time.',
  ],
])('refuses the lines %j: %s', (text, reason) => {
  expect(() => parseManualUtxos(text, 8)).toThrow(reason);
});
