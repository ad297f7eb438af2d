import type { AccountState, AccountStates } from '../../../chains/state/accounts/account-states.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import type { Family, SendAsset } from '../../../wallet/send-asset.ts';
import { findSigner, type Payment } from '../../accounts/account-family.ts';
import { type HardSendFields, signerKey } from '../../entry.ts';
import { firstFree, usedSlots } from '../../signatures.ts';
import type { HandOffFamily } from '../hand-off-family.ts';

type Rules<Facts> = Pick<HandOffFamily, 'readBytes' | 'expiresNote'> & {
  readonly family: Family;
  readonly states: AccountStates<Facts>;
  /** What a payment costs, frozen. */
  readonly feeBase: bigint;
  readonly sign: (
    payment: Payment<AccountState<Facts> & { readonly feeBase: bigint }>,
  ) => Promise<Omit<HardSendFields, 'frozenFee'>>;
};

const UNKNOWN = en('Hard send needs one online visit to this wallet first.');

/** How the payments of a chain are signed offline that numbers each account's transactions. */
export function createAccountHandOff<Facts>(rules: Rules<Facts>): HandOffFamily {
  const { family, states, feeBase, sign, ...shared } = rules;
  const describeFee = ({ decimals, symbol }: SendAsset) =>
    `${formatAmount(feeBase, decimals)} ${symbol}`;
  return {
    ...shared,
    warm: (_, from) => states.warm(from),
    readState: (_, from) => states.read(from),
    blockedReason: (_, from) => (states.get(from) ? null : UNKNOWN),
    previewFee: describeFee,
    async sign(draft, session) {
      const signer = await findSigner(family, draft, session);
      const state = states.get(draft.fromAddress);
      if (!state) throw new Error(UNKNOWN);
      const amount = BigInt(draft.amountBase);
      const slot = firstFree(BigInt(state.next), usedSlots(signerKey(draft)));
      const signed = await sign({ ...signer, draft, amount, state: { ...state, feeBase }, slot });
      return { ...signed, frozenFee: describeFee(draft.asset) };
    },
  };
}
