/*
 * Builds offline signing for account chains out of a few rules per chain. Everything rests on the
 * last state known for the address: together with the signer's used-up numbers it gives the nonce,
 * and state and nonce give the fee. The fee preview, the maximum and the signing share this
 * calculation, so they agree on the fee as long as state and nonce stay the same. Without a known
 * state, preview and signing throw, while the maximum is null.
 */
import type { AccountState, AccountStates } from '../../../chains/state/accounts/account-states.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import type { Family } from '../../../wallet/send-asset.ts';
import { type HardSendFields, type OutboxDraft, signerKey } from '../../engine/entry.ts';
import { firstFree, usedUpBy } from '../../engine/signatures.ts';
import type { PaymentToSign } from '../../families/account-payments.ts';
import { findSigner } from '../../families/find-signer.ts';
import type { HandOffFamily } from '../hand-off-family.ts';

type Place<Facts> = {
  readonly state: AccountState<Facts>;
  /** The nonce that the payment will have. */
  readonly nonce: bigint;
};

type Rules<Facts> = Pick<HandOffFamily, 'expiresNote'> & {
  readonly family: Family;
  readonly states: AccountStates<Facts>;
  /** The fee with which the payment is signed. */
  readonly feeBase: (place: Place<Facts>) => bigint;
  /** The minimum that must stay in the account. */
  readonly leastRest?: bigint;
  /** Why nothing can be signed from the last known state, in English; null if signing is possible. */
  readonly blockedReason?: (state: AccountState<Facts>) => string | null;
  /**
   * The frozen fee is left out of the result because createAccountHandOff adds it to what this
   * returns.
   */
  readonly sign: (
    payment: PaymentToSign<AccountState<Facts> & { readonly feeBase: bigint }>,
  ) => Promise<Omit<HardSendFields, 'frozenFee'>>;
};

export const UNKNOWN = en('Hard send needs one online visit to this wallet first.');

/** Signs payments offline on chains that number each account's transactions. */
export function createAccountHandOff<Facts>(rules: Rules<Facts>): HandOffFamily {
  const { family, states, expiresNote, leastRest = 0n } = rules;

  function findPlace({ asset, fromAddress }: Pick<OutboxDraft, 'asset' | 'fromAddress'>) {
    const state = states.get(fromAddress);
    if (!state) throw new Error(UNKNOWN);
    // The known state alone isn't enough: two payments signed in a row offline can start from the
    // same `state.next`, and the second one needs a later nonce.
    const nonce = firstFree(BigInt(state.next), usedUpBy(signerKey({ asset, fromAddress })));
    const feeBase = rules.feeBase({ state, nonce });
    const frozenFee = `${formatAmount(feeBase, asset.decimals)} ${asset.symbol}`;
    return { state: { ...state, feeBase }, nonce, frozenFee };
  }

  return {
    ...(expiresNote && { expiresNote }),
    warm: (_, from) => states.warm(from),
    readState: (_, from) => states.read(from),
    blockedReason(_, from) {
      const state = states.get(from);
      // A chain without a rule of its own is blocked only while no state is known.
      return state ? (rules.blockedReason?.(state) ?? null) : UNKNOWN;
    },
    previewFee: (asset, fromAddress) => findPlace({ asset, fromAddress }).frozenFee,
    most(asset, fromAddress, balance) {
      // findPlace would throw without a state, so this check turns the unknown maximum into null.
      if (!states.get(fromAddress)) return null;
      return balance - findPlace({ asset, fromAddress }).state.feeBase - leastRest;
    },
    async sign(draft, session) {
      // The signer is found first because that is awaited. From choosing the nonce to calling
      // rules.sign nothing else is awaited, so no other payment can take the nonce in between.
      const signer = await findSigner(family, draft, session);
      const { state, nonce, frozenFee } = findPlace(draft);
      const amount = BigInt(draft.amountBase);
      const signed = await rules.sign({ ...signer, draft, amount, state, nonce });
      return { ...signed, frozenFee, feeBase: String(state.feeBase) };
    },
  };
}
