import { useState, useSyncExternalStore } from 'react';
import { xlmStates } from '../../../../chains/state/accounts/xlm-state.ts';
import { xrpStates } from '../../../../chains/state/accounts/xrp-state.ts';
import { isOnline, subscribeConnectivity } from '../../../../core/connectivity.ts';
import { en } from '../../../../core/text.ts';
import type { PaymentForm } from '../../../../outbox/form/use-payment-form.ts';
import type { Family } from '../../../../wallet/send-asset.ts';

type Row = {
  readonly states: Pick<typeof xrpStates | typeof xlmStates, 'get' | 'isNext' | 'type'>;
  readonly note: string;
  /** True if explorers show the number of the account's last transaction instead of the next one. */
  readonly isLast?: boolean;
};

const ROWS: Readonly<Partial<Record<Family, Row>>> = {
  ripple: {
    states: xrpStates,
    note: en(
      'A never-online wallet cannot know its transaction count. Read the sequence from any XRP explorer and enter it. The payment does not expire.',
    ),
  },
  stellar: {
    states: xlmStates,
    note: en(
      'A never-online wallet cannot know its sequence. Read the sequence number from any Stellar explorer and enter it. The payment does not expire.',
    ),
    isLast: true,
  },
};

export type SequenceEntry = {
  readonly note: string;
  readonly text: string;
  readonly setText: (text: string) => void;
  readonly isValid: boolean;
};

/**
 * For a wallet whose account state was never read: the user can look up its sequence number elsewhere and
 * type it in. Until then the form can't sign offline.
 */
export function useSequenceEntry(
  form: PaymentForm,
  address: string,
): { readonly form: PaymentForm; readonly entry: SequenceEntry | null } {
  const [text, setText] = useState('');
  // Online, the app asks the chain itself.
  const isOffline = !useSyncExternalStore(subscribeConnectivity, isOnline);
  const { asset, sender } = form;
  const row = ROWS[asset.family];
  const isUnknown = isOffline && !sender.isLoading && sender.balance === null;
  if (!row || !isUnknown || row.states.get(address)?.facts) return { form, entry: null };

  const { states, note, isLast } = row;
  const digits = /^\s*\d+\s*$/.test(text) ? BigInt(text) : 0n;
  const next = String(isLast && digits > 0n ? digits + 1n : digits);
  const isValid = states.isNext(next);
  async function review(): Promise<void> {
    states.type(address, next);
    await form.review();
  }
  return {
    form: { ...form, review, canReview: form.canReview && isValid },
    entry: { note, text, setText, isValid },
  };
}
