import { useState, useSyncExternalStore } from 'react';
import {
  getUtxoState,
  invalidateUtxo,
  setUtxoState,
  utxoStates,
} from '../../../../chains/state/utxo-state.ts';
import type { Utxo } from '../../../../chains/utxo/answers.ts';
import type { UtxoFamily } from '../../../../chains/utxo/utxo-coin-for.ts';
import { t } from '../../../../i18n/translate.ts';
import type { PaymentForm } from '../../../../outbox/form/use-payment-form.ts';
import type { Family, SendAsset } from '../../../../wallet/send-asset.ts';
import { parseManualUtxos, writeManualUtxos } from './manual-utxos.ts';

/** The usual fee per (virtual) byte in base units, for a wallet that is offline. */
const COLD_FEE_RATE: Readonly<Record<UtxoFamily, string>> = {
  bitcoin: '20',
  litecoin: '10',
  dogecoin: '50000',
  bitcoincash: '2',
};

/** A fee rate above this multiple of the usual one is taken for a typing error. */
const MOST_TIMES_USUAL = 20;

export type OutputsEntry = {
  readonly asset: SendAsset;
  /** True if the form shows the balance of the last time online. */
  readonly hasBalance: boolean;
  readonly lines: string;
  readonly setLines: (text: string) => void;
  /** Null if there are none or if a line is invalid. */
  readonly utxos: readonly Utxo[] | null;
  readonly linesError: string | null;
  readonly rate: string;
  readonly setRate: (text: string) => void;
  readonly usualRate: string;
  readonly rateError: string | null;
};

/**
 * For a wallet that can't reach an explorer: the user can look up its unspent outputs elsewhere and type
 * them in to sign offline. Without them the payment can still be queued.
 */
export function useOutputsEntry(
  form: PaymentForm,
  address: string,
): { readonly form: PaymentForm; readonly entry: OutputsEntry | null } {
  const { asset, sender } = form;
  const family = isUtxoFamily(asset.family) ? asset.family : null;
  const known = useSyncExternalStore(
    utxoStates.subscribe,
    () => family && getUtxoState(family, address),
  );
  const [typed, setTyped] = useState<{ readonly lines?: string; readonly rate?: string }>({});
  const isUnread = !sender.isLoading && (sender.balance === null || sender.isLastKnown);
  if (!family || !isUnread || (known && !known.isTyped)) return { form, entry: null };

  // Known outputs are filled in, so that the user only has to correct them.
  const lines = typed.lines ?? (known ? writeManualUtxos(known.utxos, asset.decimals) : '');
  const rate = typed.rate ?? (known ? String(known.feeRate) : '');
  const usualRate = COLD_FEE_RATE[family];
  const { utxos, error: linesError } = readLines(lines, asset.decimals);
  const feeRate = readRate(rate.trim() || usualRate);
  const rateError = checkRate(feeRate, Number(usualRate));

  async function review(): Promise<void> {
    if (family && utxos && feeRate !== null) setUtxoState(family, address, { utxos, feeRate });
    else if (family && known) invalidateUtxo(family, address);
    await form.review();
  }

  return {
    form: { ...form, review, canReview: form.canReview && !linesError && !rateError },
    entry: {
      asset,
      hasBalance: sender.balance !== null,
      lines,
      utxos,
      linesError,
      rate,
      usualRate,
      rateError,
      setLines: (text) => setTyped({ ...typed, lines: text }),
      setRate: (text) => setTyped({ ...typed, rate: text }),
    },
  };
}

const isUtxoFamily = (family: Family): family is UtxoFamily => family in COLD_FEE_RATE;

function readLines(
  lines: string,
  decimals: number,
): Pick<OutputsEntry, 'utxos'> & { error: string | null } {
  if (lines.trim() === '') return { utxos: null, error: null };
  try {
    return { utxos: parseManualUtxos(lines, decimals), error: null };
  } catch (error) {
    return { utxos: null, error: (error as Error).message };
  }
}

const readRate = (text: string): number | null =>
  /^\d+(\.\d+)?$/.test(text) && Number(text) > 0 ? Number(text) : null;

function checkRate(rate: number | null, usual: number): string | null {
  if (rate === null) return t('Enter a valid fee rate.');
  const most = MOST_TIMES_USUAL * usual;
  return rate > most ? t('The fee rate can be {most} at most.', { most }) : null;
}
