import {
  getLatestBlockhash,
  getNonceAccounts,
  getSolAccounts,
  getSolRent,
} from '../../../chains/solana/client.ts';
import {
  buildSolProvisionNonceMessage,
  buildSolWithdrawNonceMessage,
} from '../../../chains/solana/nonce.ts';
import type { SolNonceSlot } from '../../../chains/solana/slot-state.ts';
import { en } from '../../../core/text.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { readRefusal } from '../../engine/exec-result.ts';
import { payNow } from '../../engine/pay-now.ts';
import type { PaymentFamily } from '../../engine/payment.ts';
import { getPayments } from '../../engine/payment-list.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import { openSignatures } from '../../engine/signatures.ts';
import { OTHER_WAITS, UNANSWERED_TEXT, UNDONE_TEXT } from '../../engine/trouble-texts.ts';
import { findSigner } from '../../families/find-signer.ts';
import { canPay, SOL_FEE } from '../../families/solana/sender.ts';
import { signSolMessage } from '../../families/solana/sign-message.ts';

export type SlotOwner = {
  readonly address: string;
  /** Absent for the default path. */
  readonly path?: string | undefined;
};

type SlotPayment = {
  readonly title: string;
  readonly account: string;
  /** The lamports that the slot gets. */
  readonly deposit: bigint;
  /** The nonce of the slot that is closed. It counts as used, so that no other payment takes it. */
  readonly durableNonce?: string;
  readonly build: (recentBlockhash: string) => Uint8Array<ArrayBuffer>;
};

const SOL = nativeAssetForFamily('solana') as SendAsset;

/** Whether the slot is being opened or closed, and the result isn't known yet. */
export const isSlotChanging = ({ account }: SolNonceSlot): boolean =>
  getPayments().some((payment) => payment.to === account && openSignatures(payment).length > 0);

/** Opens a slot (nonce account) and pays its deposit. Throws a text for the user. */
export const openSlot = (
  owner: SlotOwner,
  { account, seed }: SolNonceSlot,
  deposit: bigint,
): Promise<void> =>
  pay(owner, {
    title: en('Prepare offline slots'),
    account,
    deposit,
    build: (recentBlockhash) =>
      buildSolProvisionNonceMessage({
        from: owner.address,
        nonceAccount: account,
        seed,
        lamports: deposit,
        recentBlockhash,
      }),
  });

/** Closes a slot and returns its deposit to the owner. Throws a text for the user. */
export async function closeSlot(owner: SlotOwner, { account }: SolNonceSlot): Promise<void> {
  const [nonce] = await getNonceAccounts([account]).catch((error) => {
    throw readRefusal(error);
  });
  if (!nonce) return;
  const { lamports, durableNonce } = nonce;
  await pay(owner, {
    title: en('Turn offline SOL off and reclaim the slots'),
    account,
    deposit: 0n,
    durableNonce,
    build: (recentBlockhash) =>
      buildSolWithdrawNonceMessage({
        from: owner.address,
        nonceAccount: account,
        lamports,
        recentBlockhash,
      }),
  });
}

async function pay({ address, path }: SlotOwner, payment: SlotPayment): Promise<void> {
  const { title, account: to, deposit } = payment;
  const outcome = await payNow(
    {
      asset: SOL,
      fromAddress: address,
      derivationPath: path,
      to,
      amountBase: String(deposit),
    },
    { title, sign: signWith(payment) },
  );
  if (outcome.kind === 'sent') return;
  throw new Error(outcome.kind === 'failed' ? UNDONE_TEXT : UNANSWERED_TEXT);
}

const signWith =
  ({ deposit, durableNonce, build }: SlotPayment): PaymentFamily['sign'] =>
  async (draft, context) => {
    const last = context.earlier.at(-1);
    if (last) return last;
    if (durableNonce && context.used.has(durableNonce)) {
      throw new PaymentRefusal('later', OTHER_WAITS);
    }
    const signer = await findSigner('solana', draft, context);
    const { blockhash, lastValidBlockHeight } = await readPayer(draft.fromAddress, deposit);
    const signed = await signSolMessage(build(blockhash), signer);
    return {
      ...signed,
      slots: durableNonce ? [durableNonce] : [],
      own: String(lastValidBlockHeight),
    };
  };

async function readPayer(address: string, deposit: bigint) {
  try {
    const [[payer], rent, latest] = await Promise.all([
      getSolAccounts([address]),
      getSolRent(0),
      getLatestBlockhash(),
    ]);
    // Before a slot is closed, the balance may be below the minimum, because the deposit comes back.
    if (canPay(payer?.lamports ?? 0n, SOL_FEE + deposit, deposit > 0n ? rent : 0n)) return latest;
    throw new PaymentRefusal('funds', en('Insufficient funds for the amount + fee.'));
  } catch (error) {
    throw readRefusal(error);
  }
}
