import { amountIsValid, parseAmountInput } from '../../core/amount-input.ts';
import { availableBaseFor, type EtransferHold, heldBaseFor } from '../../wallet/holds.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import type { Payment } from '../engine/payment.ts';
import { listQueued } from './queued-payments.ts';

type Funds = {
  readonly asset: SendAsset;
  /** The sender's address. */
  readonly address: string;
  /** The derivation path of a wallet other than the default one. */
  readonly pathOverride?: string | undefined;
  readonly sender: {
    /** The balance in base units; null if it is unknown. */
    readonly balance: string | null;
    /** True if the balance is from an earlier reading. */
    readonly isLastKnown: boolean;
    /** Null until the contract of a listed token has confirmed its decimals. */
    readonly decimals: number | null;
  };
  /** The user's open e-transfers. */
  readonly holds: readonly EtransferHold[];
  /** Every payment in the outbox. */
  readonly payments: readonly Payment[];
};

/** Compares the amount that the user typed with the money that the sender can spend. */
export function compareWithBalance(amount: string, funds: Funds) {
  const { asset, address, pathOverride, sender, payments } = funds;
  const { chainId, contract } = asset;
  // E-transfers are always paid from the default wallet, so they hold nothing back in other wallets.
  const holds = pathOverride === undefined ? funds.holds : [];
  const available = availableBaseFor(holds, chainId, contract, sender.balance);
  const cap = sender.isLastKnown ? null : available;
  const queuedBase = listQueued(payments, address, asset.key).reduce(
    (sum, { amountBase }) => sum + BigInt(amountBase),
    0n,
  );
  const left = available === null ? null : String(BigInt(available) - queuedBase);
  const amountBase = parseAmountInput(amount, sender.decimals ?? asset.decimals);
  const isAmount = amountIsValid(amountBase, null);
  const isWithin = (limit: string | null) => !isAmount || amountIsValid(amountBase, limit);
  return {
    /** The balance without the amount that is reserved for e-transfers; null if it is unknown. */
    available,
    /**
     * The largest amount that isn't refused. Null sets no limit: the balance is unknown or may be out of
     * date.
     */
    cap,
    /** The amount that is reserved for e-transfers, in base units. */
    heldBase: heldBaseFor(holds, chainId, contract),
    /** The amount in payments that wait for the network, in base units. The balance still includes it. */
    queuedBase,
    /** Whether the text is an amount above 0. */
    isAmount,
    /** False only if the confirmed balance is too low. */
    isCovered: isWithin(cap),
    /** Whether the amount is more than the last known balance leaves beside the queued payments. */
    isAboveLastKnown: sender.isLastKnown && !isWithin(left),
  };
}
