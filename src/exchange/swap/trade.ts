/*
 * Turns a reviewed quote into a signed and submitted transaction. A quote with a `call` takes the
 * EVM path, where an optional permit is signed before the transaction, and any other quote takes
 * the Solana path with one sheet of its own. Both paths receive the same payment options and
 * return null if the user rejects a sheet. A swap that was submitted without failing is then
 * reported to the swap log.
 */
import { groupDigits } from '../../approval/group-digits.ts';
import { appendPermit2Signature } from '../../chains/evm/abi.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { payNow } from '../../outbox/engine/pay-now.ts';
import type { PayOptions } from '../../outbox/engine/payment.ts';
import { whenPaySession } from '../../outbox/engine/session.ts';
import { CHAIN_KEY } from '../../wallet/evm-chains.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { showAsset } from '../../wallet/show-asset.ts';
import { keysOf } from '../asset-keys.ts';
import type { Ask } from '../calls/approvals.ts';
import { askAndSend } from '../calls/ask-and-send.ts';
import { expectSubmitted, type Submitted } from '../calls/sign-and-broadcast.ts';
import { explainRevert } from '../exchange-error.ts';
import { MOST_COSTS } from '../jupiter/check-swap.ts';
import { toMint } from '../jupiter/mints.ts';
import { signJupiterSwap } from '../jupiter/sign-swap.ts';
import { postSwapLog } from '../proxy/swap-log.ts';
import { swapHost } from '../services.ts';
import { showExact } from '../show-amount.ts';
import {
  type EvmTrade,
  type SolanaTrade,
  type SwapOrder,
  type SwapQuote,
  toJson,
} from './quotes.ts';

/**
 * Signs the displayed quote, with an approval sheet for each signature, and sends it. Null if the user
 * rejects one. `purpose` identifies the review, so that it is traded only once.
 */
export async function tradeSwap(
  order: SwapOrder,
  quote: SwapQuote,
  purpose: string,
  ask: Ask,
): Promise<Submitted | null> {
  // Shared by both paths, so the purpose, the age of the price and the `onSigned` step are the
  // same on either chain family.
  const options = {
    purpose,
    title: en('Swap {symbol}'),
    reads: keysOf(order.buy),
    pricedAt: quote.quotedAt,
    // Runs before the broadcast, because the app may be closed before the node answers.
    onSigned: async () => showAsset(order.buy, order.address),
  };
  const end =
    'call' in quote
      ? await tradeOnEvm(order, quote, options, ask)
      : await tradeOnSolana(order, quote, options, ask);
  // A rejected or failed swap is returned as it is and doesn't reach the log.
  if (!end || end.kind === 'failed') return end;
  logSwap(order, quote, end.hash);
  return end;
}

type Options = Pick<PayOptions, 'purpose' | 'title' | 'reads' | 'pricedAt' | 'onSigned'>;

/**
 * The permit has to be signed first, because its signature becomes part of the call data that the
 * second sheet asks about.
 */
async function tradeOnEvm(
  { sell, sellAmount, address }: SwapOrder,
  { call, permit, trusted }: EvmTrade,
  options: Options,
  ask: Ask,
): Promise<Submitted | null> {
  // One JSON string is displayed, signed and passed on as backing for the trade, so the three
  // can't differ.
  const typedData = permit && toJson(permit);
  const signature =
    typedData &&
    (await signPermit(typedData, { chainId: sell.chainId, by: call.to, from: address }, ask));
  // `signature` is undefined if no permit is needed, and null if the user has rejected it.
  if (signature === null) return null;
  // Permit2 trades expect the signature behind the quoted call data. Without a permit the data is
  // sent as quoted.
  const data = signature ? appendPermit2Signature(call.data, signature) : call.data;
  // `data` stands after the spread, so it replaces the `data` of the call.
  const trade = { asset: sell, amountBase: sellAmount, from: address, tx: { ...call, data } };
  const backing = { trusted, permit: typedData };
  const sending = { ...options, backing, origin: swapHost };
  return askAndSend(ask, trade, sending).catch(explainRevert);
}

async function signPermit(
  typedDataJson: string,
  { by: tradedBy, ...signer }: Readonly<Record<'by' | 'from', string> & { chainId: number }>,
  ask: Ask,
): Promise<string | null> {
  // The sheet gets `tradedBy`, the contract that the trade will call, along with the chain and the
  // owner.
  const subject = { kind: 'evm-typed', typedDataJson, tradedBy, ...signer } as const;
  if (!(await ask({ ...subject, origin: swapHost }))) return null;
  // The session is requested only after the approval, so a rejection never reaches the signing.
  const { walletCore, sessionToken } = await whenPaySession();
  return walletCore.signTypedDataV4(sessionToken, 0, typedDataJson);
}

async function tradeOnSolana(
  order: SwapOrder,
  quote: SwapQuote & SolanaTrade,
  options: Options,
  ask: Ask,
): Promise<Submitted | null> {
  const { sell, buy, sellAmount, address } = order;
  const { jupiter, soldHeld, feeAccount, buyAmount, minBuyAmount, route } = quote;
  // This single sheet covers the whole swap. It shows the amounts of the quote, including the
  // minimum, before anything is signed.
  const isApproved = await ask({
    kind: 'tx-info',
    title: t('Swap on Solana'),
    lines: [
      t('You pay: {amount} {symbol}', amountOf(sellAmount, sell)),
      t('You receive (est.): {amount} {symbol}', amountOf(buyAmount, buy)),
      t('Min received: {amount} {symbol}', amountOf(minBuyAmount, buy)),
      t('Route: {route}', { route }),
      t('Network fee is paid in SOL.'),
      t('Network fee: {fee}', { fee: `≤ ${formatAmount(MOST_COSTS, SOL_DECIMALS)} SOL` }),
    ],
    raw: JSON.stringify(jupiter.raw).slice(0, RAW_LENGTH),
    trade: { pays: showExact(sellAmount, sell), receives: showExact(minBuyAmount, buy) },
    origin: swapHost,
  });
  if (!isApproved) return null;
  // The terms for signing use `soldHeld` and the minimum in the Jupiter quote, whereas the sheet
  // and the draft use `sellAmount` and the quote's own minimum. Keep the two sets apart when
  // changing either.
  const terms = {
    address,
    inputMint: toMint(sell),
    outputMint: toMint(buy),
    sellAmount: BigInt(soldHeld),
    minBuyAmount: BigInt(jupiter.minBuyAmount),
  };
  // Signing is handed to `payNow` as `sign`, together with the draft and the options.
  const sign = signJupiterSwap({ quote: jupiter, terms, feeAccount });
  // The sender is also the recipient, since a swap pays out to the user's own address.
  const draft = { asset: sell, fromAddress: address, to: address, amountBase: sellAmount };
  const takes = [{ key: sell.key, amountBase: sellAmount }];
  return expectSubmitted(await payNow(draft, { ...options, sign, takes }));
}

/**
 * Longest piece of the raw quote on the sheet, in characters. The JSON is simply cut there, so it
 * may end in the middle of a value.
 */
const RAW_LENGTH = 600;
/**
 * One SOL is 10^9 lamports, so 1000000 lamports are 0.001 SOL.
 */
const SOL_DECIMALS = 9;

/**
 * Fills the placeholders {amount} and {symbol} of the sheet's lines. A base amount of 1500000 with
 * six decimals becomes 1.5.
 */
const amountOf = (base: string, { decimals, symbol }: SendAsset) => ({
  amount: groupDigits(formatAmount(base, decimals)),
  symbol,
});

function logSwap(order: SwapOrder, quote: SwapQuote, hash: string): void {
  const { sell, buy, sellAmount, address } = order;
  const { aggregator, buyAmount, feeBps, feeToken } = quote;
  // A chain without a key in `CHAIN_KEY` is logged under its number as text.
  const chain =
    aggregator === 'jupiter' ? 'solana' : (CHAIN_KEY[sell.chainId] ?? `${sell.chainId}`);
  // Source and destination get the same chain, as both assets of a swap are on one. The call isn't
  // awaited, so the result of the swap doesn't wait for the log.
  postSwapLog({
    aggregator,
    src_chain: chain,
    dst_chain: chain,
    src_token: sell.symbol,
    dst_token: buy.symbol,
    amount_in: sellAmount,
    amount_out: buyAmount,
    taker_address: address,
    tx_hash: hash,
    fee_bps: feeBps,
    fee_token: feeToken,
  });
}
