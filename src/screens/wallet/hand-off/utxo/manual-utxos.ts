/*
 * Turns pasted text into unspent outputs and back. `parseManualUtxos` hands each line with an
 * entry to `parseLine`, which checks the id and the output number and leaves the amount to
 * `parseValue`. The first bad line throws, so a caller gets the whole list or nothing.
 */
import { MOST_UTXOS } from '../../../../chains/state/utxo-state.ts';
import type { Utxo } from '../../../../chains/utxo/answers.ts';
import { parseDecimalToBaseUnits } from '../../../../core/amount-input.ts';
import { formatAmount } from '../../../../core/format/amount.ts';
import { t } from '../../../../i18n/translate.ts';

/**
 * An output number is an unsigned 32-bit integer, so 4294967295 is the last one accepted.
 */
const LARGEST_VOUT = 2 ** 32 - 1;
/** Commas are allowed only between thousands. Ignoring any other comma would change the amount. */
const AMOUNT = /^(\d+|\d{1,3}(,\d{3})+)?(\.\d*)?$/;

/**
 * Parses unspent outputs that the user has copied, one in each line. "#" starts a comment. Throws a text
 * for the user.
 */
export function parseManualUtxos(text: string, decimals: number): readonly Utxo[] {
  const utxos = new Map<string, Utxo>();
  for (const [index, line] of text.split(/\r?\n/).entries()) {
    const entry = line.trim();
    if (entry === '' || entry.startsWith('#')) continue;
    // Counts from 1 and includes the skipped lines, to match what the user sees in the box.
    const n = index + 1;
    const utxo = parseLine(entry, decimals, n);
    // Built from the parsed fields, so that ":01" and ":1", or an id in other letter case, are
    // found to be the same output.
    const place = `${utxo.txid}:${utxo.vout}`;
    if (utxos.has(place)) throw new Error(t('Line {n}: this output is listed twice.', { n }));
    utxos.set(place, utxo);
    // Tested after adding, so exactly `MOST_UTXOS` outputs still pass. The message spells the
    // number out and has to change with the constant.
    if (utxos.size > MOST_UTXOS) {
      throw new Error(t('That is more than 32 outputs. Paste fewer at a time.'));
    }
  }
  if (utxos.size === 0) throw new Error(t('Enter at least one line as txid:vout:amount.'));
  return [...utxos.values()];
}

/**
 * Each value is a safe integer, but their sum need not be, so it is added up as a bigint.
 */
export const manualUtxoTotal = (utxos: readonly Utxo[]): bigint =>
  utxos.reduce((total, { value }) => total + BigInt(value), 0n);

/** Writes outputs in the format that `parseManualUtxos` reads. */
export const writeManualUtxos = (utxos: readonly Utxo[], decimals: number): string =>
  utxos
    .map(({ txid, vout, value }) => `${txid}:${vout}:${formatAmount(String(value), decimals)}`)
    .join('\n');

function parseLine(entry: string, decimals: number, n: number): Utxo {
  const fields = entry.split(':');
  const [txid = '', vout = '', amount = ''] = fields;
  if (fields.length !== 3) {
    throw new Error(t('Line {n}: enter each line as txid:vout:amount.', { n }));
  }
  if (!/^[\da-f]{64}$/i.test(txid)) {
    throw new Error(t('Line {n}: the output id must be 64 hex characters.', { n }));
  }
  if (!/^\d+$/.test(vout) || Number(vout) > LARGEST_VOUT) {
    throw new Error(t('Line {n}: the output number must be a whole number.', { n }));
  }
  return { txid: txid.toLowerCase(), vout: Number(vout), value: parseValue(amount, decimals, n) };
}

function parseValue(text: string, decimals: number, n: number): number {
  const amount = text.trim();
  let base: bigint;
  try {
    // Lands in the catch below, so that a misplaced comma and a failed conversion give the same
    // message. Commas go only after this test: "1,000.5" becomes "1000.5", with 8 decimals
    // 100050000000.
    if (!AMOUNT.test(amount)) throw new Error('no amount');
    base = BigInt(parseDecimalToBaseUnits(amount.replaceAll(',', ''), decimals));
  } catch {
    throw new Error(t('Line {n}: enter the amount as the explorer shows it.', { n }));
  }
  if (base === 0n) throw new Error(t('Line {n}: the amount must be greater than 0.', { n }));
  // Compared before the conversion, as `Number` would silently round 9007199254740993 to
  // 9007199254740992.
  if (base > BigInt(Number.MAX_SAFE_INTEGER)) {
    throw new Error(t('Line {n}: that output is too large for one manual entry.', { n }));
  }
  return Number(base);
}
