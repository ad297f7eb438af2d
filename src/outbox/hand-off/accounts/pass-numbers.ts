import { xlmStates } from '../../../chains/state/accounts/xlm-state.ts';
import { xrpStates } from '../../../chains/state/accounts/xrp-state.ts';
import type { Family } from '../../../wallet/send-asset.ts';
import type { OutboxDraft } from '../../entry.ts';

type Counted = { readonly pass: (address: string, used: string) => void };

const STATES: Readonly<Partial<Record<Family, Counted>>> = {
  ripple: xrpStates,
  stellar: xlmStates,
};

/**
 * What is known of an account moves past the numbers of a payment that has landed. One that is dead may
 * only have come too late, and its number is free.
 */
export function passNumbers({ asset, fromAddress }: OutboxDraft, numbers: readonly string[]): void {
  for (const number of numbers) STATES[asset.family]?.pass(fromAddress, number);
}
