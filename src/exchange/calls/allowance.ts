import { buildErc20ApproveCalldata, MAX_UINT256_BASE_UNITS } from '../../chains/evm/abi.ts';
import { getTokenAllowance } from '../../chains/evm/rpc.ts';
import { pause } from '../../core/pace.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { findPayment } from '../../outbox/engine/pay-now.ts';
import { getPayments } from '../../outbox/engine/payment-list.ts';
import { UNDONE_TEXT } from '../../outbox/engine/trouble-texts.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError, exchangeErrorText } from '../exchange-error.ts';
import type { Dialog } from '../trade-flow.ts';
import { askAndSend } from './ask-and-send.ts';

export type Allowance = {
  /** An ERC-20 token. */
  readonly asset: SendAsset;
  readonly owner: string;
  readonly spender: string;
  /** The least allowance that the trade needs. */
  readonly amountBase: string;
};

/**
 * "approved": the allowance was too small, and the chain has now confirmed a new one. "late": the approval
 * was sent, but isn't confirmed yet.
 */
export type AllowanceOutcome =
  | { readonly kind: 'enough' | 'check-failed' | Answer }
  | { readonly kind: 'broadcast-failed'; readonly reason: string };

type Answer = 'approved' | 'rejected' | 'late';

const LOOK_EVERY_MS = 2000;
const PATIENCE_MS = 2 * 60_000;
/** The text for "late". */
export const LATE_APPROVAL = en(
  'The network has not confirmed the approval yet. Try again in a minute.',
);

/** Tokens that refuse to change an allowance unless it is 0 first. By chain and contract. */
const RESET_FIRST = [
  // USDT and CRV
  '1:0xdac17f958d2ee523a2206206994597c13d831ec7',
  '1:0xd533a949740bb3306d119cc777fa900ba034cd52',
];

/**
 * Makes sure that the spender has a sufficient allowance, and asks the user for an unlimited one if not.
 * Waits until the approval is confirmed, because only then can the gas of the next call be estimated.
 */
export async function ensureAllowance(
  allowance: Allowance,
  dialog: Dialog,
): Promise<AllowanceOutcome> {
  const { asset, amountBase } = allowance;
  const now = await readAllowance(allowance);
  if (now === null) return { kind: 'check-failed' };
  if (now >= BigInt(amountBase)) return { kind: 'enough' };
  const needsReset = now > 0n && RESET_FIRST.includes(`${asset.chainId}:${asset.contract}`);
  try {
    const reset = needsReset ? await approve(allowance, '0', dialog) : 'approved';
    if (reset !== 'approved') return { kind: reset };
    return { kind: await approve(allowance, MAX_UINT256_BASE_UNITS, dialog) };
  } catch (error) {
    return { kind: 'broadcast-failed', reason: exchangeErrorText(error) };
  } finally {
    dialog.tell(null);
  }
}

async function approve(
  allowance: Allowance,
  limit: string,
  { ask, tell }: Dialog,
): Promise<Answer> {
  const { asset, owner, spender, amountBase } = allowance;
  const { contract = '', symbol } = asset;
  const name = `allow:${[asset.chainId, contract, owner, spender, limit]}:`;
  const open = findOpen(name);
  const purpose = open ?? name + Date.now();
  if (!open || !(await isWithNetwork(open))) {
    const data = buildErc20ApproveCalldata(spender, limit);
    const tx = { to: contract, value: '0x0', data };
    const call = { asset, amountBase: '0', from: owner, tx };
    // If the earlier approval got lost or stuck, this one takes its nonce, so that only one of the two can
    // be mined.
    const end = await askAndSend(ask, call, { purpose, title: en('Approve {symbol}') });
    if (!end) return 'rejected';
    if (end.kind === 'failed') throw new ExchangeError(UNDONE_TEXT);
  }
  tell(t('Waiting for the network to confirm the approval of {symbol}…', { symbol }));
  const isThere = (now: bigint) => (limit === '0' ? now === 0n : now >= BigInt(amountBase));
  return (await comesInTime(allowance, isThere, purpose)) ? 'approved' : 'late';
}

async function comesInTime(
  allowance: Allowance,
  isThere: (now: bigint) => boolean,
  purpose: string,
): Promise<boolean> {
  for (let waitedMs = 0; waitedMs < PATIENCE_MS; waitedMs += LOOK_EVERY_MS) {
    const now = await readAllowance(allowance);
    if (now !== null && isThere(now)) return true;
    const payment = await findPayment(purpose);
    if (payment?.fate === 'failed') throw new ExchangeError(UNDONE_TEXT);
    await pause(LOOK_EVERY_MS);
  }
  return false;
}

/** The purpose of an approval that may still be mined. It may have been sent before a restart. */
const findOpen = (name: string): string | undefined =>
  getPayments()
    .filter((payment) => payment.kind === 'intent')
    .findLast(({ purpose, end }) => purpose?.startsWith(name) && !end)?.purpose;

async function isWithNetwork(purpose: string): Promise<boolean> {
  const payment = await findPayment(purpose);
  return payment?.fate === 'waiting' || payment?.fate === 'behind';
}

async function readAllowance({ asset, owner, spender }: Allowance): Promise<bigint | null> {
  const now = await getTokenAllowance(asset.chainId, asset.contract ?? '', owner, spender);
  return now === null ? null : BigInt(now);
}
