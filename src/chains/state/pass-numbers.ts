import type { OutboxDraft } from '../../outbox/engine/entry.ts';
import type { Family } from '../../wallet/send-asset.ts';
import { solStates } from '../solana/slot-state.ts';
import { dotStates } from './accounts/dot-state.ts';
import { xlmStates } from './accounts/xlm-state.ts';
import { xrpStates } from './accounts/xrp-state.ts';
import { xtzStates } from './accounts/xtz-state.ts';

type Counted = { readonly pass: (address: string, used: string) => void };

/** Null for a family without nonces, and for those that `passUsed` handles. */
const STATES: Readonly<Record<Family, Counted | null>> = {
  evm: null,
  solana: solStates,
  bitcoin: null,
  litecoin: null,
  dogecoin: null,
  bitcoincash: null,
  ripple: xrpStates,
  tron: null,
  stellar: xlmStates,
  algorand: null,
  tezos: xtzStates,
  polkadot: dotStates,
  ton: null,
  sui: null,
  monero: null,
};

/**
 * Marks the nonces of a mined payment as used. This isn't done for a payment that has expired, because its
 * nonce is still free.
 */
export function passNumbers({ asset, fromAddress }: OutboxDraft, numbers: readonly string[]): void {
  for (const number of numbers) STATES[asset.family]?.pass(fromAddress, number);
}
