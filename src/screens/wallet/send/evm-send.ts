import { broadcastTransaction } from '../../../chains/evm/broadcast.ts';
import { feeUnitOf, getNativeBalanceRaw, RpcError, rpcCall } from '../../../chains/evm/rpc.ts';
import { amountIsValid, parseDecimalToBaseUnits } from '../../../core/amount-input.ts';
import { isOnline } from '../../../core/connectivity.ts';
import { isValidEvmAddress } from '../../../core/evm-address.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { withLimit } from '../../../core/with-limit.ts';
import type { OutboxDraft } from '../../../outbox/entry.ts';
import {
  buildEvmPayment,
  checkEvmFunds,
  type EvmPayment,
  type EvmPrice,
  feeOf,
  nextEvmNonce,
  priceEvmPayment,
} from '../../../outbox/evm-payment.ts';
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
const PROBE_LIMIT_MS = 8000;

/** Makes an order ready for approval; a rejection's text goes to the form. */
export async function reviewEvmSend(order: EvmSendOrder, signer: EvmSigner): Promise<ReviewedSend> {
  const draft = await draftEvmSend(order);
  const { asset, fromAddress } = draft;
  const { chainId } = asset;
  const payment = buildEvmPayment(draft);
  const coins = getNativeBalanceRaw(chainId, fromAddress);
  const price = await withLimit(
    priceEvmPayment(chainId, payment),
    isOnline() ? PRICE_LIMIT_MS : OFFLINE_LIMIT_MS,
    'no price in time',
  ).catch(() => null);
  if (price) checkEvmFunds(draft, price, await coins);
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

async function draftEvmSend(order: EvmSendOrder): Promise<OutboxDraft> {
  const { fromAddress, derivationPath, to, balance } = order;
  // The list's word on a token's decimals is not good enough for money.
  const decimals = await verifiedDecimals(order.asset);
  const amountBase = parseDecimalToBaseUnits(order.amount, decimals);
  if (!amountIsValid(amountBase, null)) throw new Error('Enter a valid amount.');
  if (!amountIsValid(amountBase, balance)) throw new Error('Amount exceeds balance.');
  if (!to || !isValidEvmAddress(to)) throw new Error('Enter a valid address or ENS name.');
  return {
    asset: { ...order.asset, decimals },
    fromAddress,
    ...(derivationPath !== undefined && { derivationPath }),
    to,
    amountBase,
  };
}

/**
 * The phone counts as offline only after several requests in vain, and one chain's silence says little.
 * Whoever is about to tell the user has to know.
 */
async function findOutWhetherOnline(): Promise<void> {
  const probe = async () => {
    for (let tries = 0; tries < 2 && isOnline(); tries += 1) {
      const isAnswered = await rpcCall(1, 'eth_chainId', []).then(
        () => true,
        (error) => error instanceof RpcError,
      );
      if (isAnswered) return;
    }
  };
  await withLimit(probe(), PROBE_LIMIT_MS, 'nobody knows').catch(() => {});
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
      Promise.all([priceEvmPayment(chainId, payment), nextEvmNonce(chainId, fromAddress)]),
    );
    if (!now) return { kind: 'unreached' };
    const [price, nonce] = now;
    if (reviewed && hasMoreThanDoubled(price, reviewed)) {
      return { kind: 'changed', reason: 'Network fee changed sharply. Review the send again.' };
    }
    const tx = JSON.stringify({ ...payment, ...price, nonce });
    const signed = await walletCore.signEvmTransaction(
      sessionToken,
      0,
      tx,
      chainId,
      derivationPath,
    );
    const outcome = await broadcastTransaction(chainId, signed);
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
