import { feeUnitOf, getNativeBalanceRaw, RpcError } from '../../../chains/evm/rpc.ts';
import { amountIsValid, parseDecimalToBaseUnits } from '../../../core/amount-input.ts';
import { isOnline } from '../../../core/connectivity.ts';
import { isValidEvmAddress } from '../../../core/evm-address.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { withLimit } from '../../../core/with-limit.ts';
import type { OutboxDraft } from '../../../outbox/entry.ts';
import {
  broadcastEvmPayment,
  buildEvmPayment,
  checkEvmFunds,
  type EvmPayment,
  type EvmPrice,
  feeOf,
  nextEvmNonce,
  priceEvmPayment,
} from '../../../outbox/evm-payment.ts';
import { findOutWhetherOnline } from '../../../outbox/find-network.ts';
import { whenOutboxRead } from '../../../outbox/outbox.ts';
import { withSigningLock } from '../../../outbox/signing-lock.ts';
import type { DaduWalletCore, SessionToken } from '../../../platform/wallet-core.ts';
import { nativeSymbol } from '../../../wallet/evm-chains.ts';
import { verifiedDecimals } from '../../../wallet/extended-assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import type { ReviewedSend, SendOutcome } from './send-flow.ts';

/** What a filled-in form asks for. */
export type EvmSendOrder = {
  readonly asset: SendAsset;
  readonly fromAddress: string;
  readonly derivationPath?: string | undefined;
  /** The typed address, or what a typed name stands for; null while there is none. */
  readonly to: string | null;
  /** As typed. */
  readonly amount: string;
  /** In base units, what the sender has for certain; null sets no limit. */
  readonly balance: string | null;
};

export type EvmSigner = {
  readonly walletCore: DaduWalletCore | null;
  readonly sessionToken: SessionToken;
};

/** How long the user waits at most for a price: without one he can still decide. */
const PRICE_LIMIT_MS = 15_000;
const OFFLINE_LIMIT_MS = 3000;

/** Makes an order ready for approval; a rejection's text goes to the form. */
export async function reviewEvmSend(order: EvmSendOrder, signer: EvmSigner): Promise<ReviewedSend> {
  const limitMs = isOnline() ? PRICE_LIMIT_MS : OFFLINE_LIMIT_MS;
  const draft = await draftEvmSend(order, limitMs);
  const { asset, fromAddress } = draft;
  const { chainId } = asset;
  const payment = buildEvmPayment(draft);
  const inTime = <T>(answer: Promise<T>) =>
    withLimit(answer, limitMs, 'no answer in time').catch(() => null);
  const [price, coins] = await Promise.all([
    inTime(priceEvmPayment(chainId, payment)),
    inTime(getNativeBalanceRaw(chainId, fromAddress)),
  ]);
  if (price) checkEvmFunds(draft, price, coins);
  else await findOutWhetherOnline();
  return {
    draft,
    subject: {
      kind: 'evm-tx',
      tx: payment,
      chainId,
      feeNote: price && `${formatAmount(feeOf(price), 18)} ${nativeSymbol(chainId)}`,
    },
    async sendNow() {
      const outcome = await sendEvmPayment(draft, payment, price, signer);
      if (outcome.kind === 'unreached') await findOutWhetherOnline();
      return outcome;
    },
  };
}

/** The most that can be sent of a coin: it also pays for the network, whose fee may double until then. */
export async function mostOfCoin(order: EvmSendOrder, balance: string): Promise<string> {
  const { asset, fromAddress, to } = order;
  const recipient = to && isValidEvmAddress(to) ? to : fromAddress;
  const payment = buildEvmPayment({ asset, fromAddress, to: recipient, amountBase: '1' });
  try {
    const price = priceEvmPayment(asset.chainId, payment);
    const reserve = 2n * feeOf(await withLimit(price, PRICE_LIMIT_MS, 'no price in time'));
    const rest = BigInt(balance) - reserve;
    return String(rest > 0n ? rest : 0n);
  } catch {
    return balance;
  }
}

async function draftEvmSend(order: EvmSendOrder, limitMs: number): Promise<OutboxDraft> {
  const { asset, fromAddress, derivationPath, to, balance } = order;
  // The list's word on a token's decimals has to do only where the contract can't be asked.
  const verified = withLimit(verifiedDecimals(asset), limitMs, 'no decimals in time');
  const decimals = await verified.catch(() => asset.decimals);
  const amountBase = parseDecimalToBaseUnits(order.amount, decimals);
  if (!amountIsValid(amountBase, null)) throw new Error('Enter a valid amount.');
  if (!amountIsValid(amountBase, balance)) throw new Error('Amount exceeds balance.');
  if (!to || !isValidEvmAddress(to)) throw new Error('Enter a valid address or ENS name.');
  return {
    asset: { ...asset, decimals },
    fromAddress,
    ...(derivationPath !== undefined && { derivationPath }),
    to,
    amountBase,
  };
}

/** From the second look at the price to the broadcast nobody else may sign: the nonce is ours. */
async function sendEvmPayment(
  { asset, fromAddress, derivationPath = '' }: OutboxDraft,
  payment: EvmPayment,
  reviewed: EvmPrice | null,
  { walletCore, sessionToken }: EvmSigner,
): Promise<SendOutcome> {
  const { chainId } = asset;
  if (!walletCore) throw new Error('This phone has no wallet core.');
  // Nonces that signed sends have reserved stand there.
  await whenOutboxRead();
  return withSigningLock(async () => {
    const now = await askNetwork(() =>
      Promise.all([
        priceEvmPayment(chainId, payment),
        nextEvmNonce(chainId, fromAddress),
        verifiedDecimals(asset),
      ]),
    );
    if (!now) return { kind: 'unreached' };
    const [price, nonce, decimals] = now;
    if (decimals !== asset.decimals) {
      // Only the list's word was there at the review.
      return { kind: 'changed', reason: 'The token counts in other units. Review the send again.' };
    }
    if (reviewed && hasMoreThanDoubled(price, reviewed)) {
      return { kind: 'changed', reason: 'Network fee changed sharply. Review the send again.' };
    }
    const tx = { ...payment, ...price, nonce };
    const signed = await walletCore.signEvmTransaction(
      sessionToken,
      0,
      JSON.stringify(tx),
      chainId,
      derivationPath,
    );
    const outcome = await broadcastEvmPayment(chainId, tx, signed);
    if (outcome.kind === 'refused') throw new Error(outcome.reason);
    return outcome;
  });
}

/** Null when nobody answered; a node's refusal is thrown. */
async function askNetwork<T>(ask: () => Promise<T>): Promise<T | null> {
  try {
    return await withLimit(ask(), PRICE_LIMIT_MS, 'no answer in time');
  } catch (error) {
    if (error instanceof RpcError) throw error;
    return null;
  }
}

const hasMoreThanDoubled = (now: EvmPrice, reviewed: EvmPrice): boolean =>
  BigInt(now.gas) > 2n * BigInt(reviewed.gas) || feeUnitOf(now) > 2n * feeUnitOf(reviewed);
