import { toHexValue } from '../../../chains/evm/abi.ts';
import { findTransaction, transactionHash } from '../../../chains/evm/broadcast.ts';
import { getDataFee } from '../../../chains/evm/data-fee.ts';
import { isReverted } from '../../../chains/evm/estimate-gas.ts';
import { countNonces } from '../../../chains/evm/nonces.ts';
import {
  type EvmFeeQuote,
  type EvmTxRequest,
  estimateFee,
  feeUnitOf,
  findNodesInStep,
  getNativeBalanceRaw,
} from '../../../chains/evm/rpc.ts';
import { larger } from '../../../core/bigint.ts';
import { normHex } from '../../../core/bytes.ts';
import { pause } from '../../../core/pace.ts';
import { isRecord, parseJson } from '../../../core/parse.ts';
import { en } from '../../../core/text.ts';
import { withLimit } from '../../../core/with-limit.ts';
import { evmSignerKey } from '../../engine/entry.ts';
import { readRefusal } from '../../engine/exec-result.ts';
import type { PaymentFamily, SignContext, Signed } from '../../engine/payment.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import { firstFree, isKnownId, leftBehind, usedUpBy } from '../../engine/signatures.ts';
import { OTHER_WAITS } from '../../engine/trouble-texts.ts';
import { findSigner } from '../find-signer.ts';
import { readChain } from '../read-chain.ts';
import {
  checkCoins,
  checkUsualGas,
  type EvmPrice,
  feeOf,
  readGas,
  UNASKED,
} from './evm-payment.ts';

/** A payment or contract call. Fields that the caller leaves out are read from the chain. */
export type EvmCall = Pick<EvmTxRequest, 'to' | 'value' | 'data'> & {
  readonly gas?: string;
  readonly fee?: EvmFeeQuote;
  /** The nonce that `freeEvmNonce` has returned. */
  readonly nonce?: string;
};

/** The nonce is read again at most this often, so that nodes can tell each other of new payments. */
const MOST_RECOUNTS = 2;
const RECOUNT_AFTER_MS = 4000;
/** How long a reviewed payment waits for a new estimate of its gas. */
const GAS_LIMIT_MS = 8000;

/** The sender and the price of a transaction, stored beside its bytes. */
type Note = { readonly from: string } & EvmPrice;

/** Signs any call. Every payment on an EVM chain goes through here. */
export const signEvmCall =
  (call: EvmCall): PaymentFamily['sign'] =>
  async (draft, context) => {
    const { asset, fromAddress: from, derivationPath } = draft;
    const { chainId } = asset;
    const { to, value, data } = call;
    const { path } = await findSigner('evm', { fromAddress: from, derivationPath }, context);
    const [quote, coins, { nonce, rivals }, dataFee] = await readChain(async () => {
      // The following requests go to nodes that haven't fallen behind.
      await findNodesInStep(chainId);
      return Promise.all([
        priceCall(chainId, from, call, context.reviewed),
        getNativeBalanceRaw(chainId, from),
        choosePlace(chainId, from, context),
        getDataFee(chainId),
      ]);
    });
    if (call.nonce !== undefined && BigInt(call.nonce) !== nonce) {
      throw new PaymentRefusal('changed', en('Another payment came first. Review the send again.'));
    }
    const earlier = await Promise.all(rivals.map(readPrice));
    const last = context.earlier.at(-1);
    if (last?.raw && isStillEnough(earlier.at(-1) ?? null, quote)) return last;
    if (context.reviewed === UNASKED) await readChain(() => checkUsualGas(draft, quote.gas));

    let price = earlier.reduce(outbid, quote);
    checkCoins(BigInt(value), price, coins);
    if (hasMoreThanDoubled(price, context.reviewed)) {
      throw new PaymentRefusal(
        'changed',
        en('Network fee changed sharply. Review the send again.'),
      );
    }
    const sign = async (): Promise<Signed> => {
      const tx: EvmTxRequest = { from, to, value, data, ...price, nonce: toHexValue(nonce) };
      const { walletCore, sessionToken } = context;
      const json = JSON.stringify(tx);
      const raw = normHex(
        await walletCore.signEvmTransaction(sessionToken, 0, json, chainId, path),
      );
      const note: Note = { from, ...price };
      const txid = normHex(transactionHash(raw));
      const feeBase = String(feeOf(price) + dataFee);
      return { txid, raw, slots: [String(nonce)], own: JSON.stringify(note), feeBase };
    };
    let signed = await sign();
    // If an equal payment with this nonce was given up, the same price would give the same transaction.
    while (isKnownId(signed.txid)) {
      price = outbid(price, price);
      signed = await sign();
    }
    return signed;
  };

/** The next free nonce, for callers that show it before they pay. Another payment may take it meanwhile. */
export async function freeEvmNonce(chainId: number, address: string): Promise<string> {
  const used = usedUpBy(evmSignerKey(chainId, address));
  return toHexValue((await nextPlace(chainId, address, used)).nonce);
}

export function readNote({ own }: Signed): Note | null {
  const note = parseJson(own ?? null);
  return isRecord(note) && typeof note.from === 'string' && isPrice(note) ? (note as Note) : null;
}

/** The gas limit and fees of a transaction; null if only its id is left. */
export async function readPrice(signed: Signed): Promise<EvmPrice | null> {
  const note = readNote(signed);
  if (note || !signed.raw) return note;
  const { readEvmBytes } = await import('./evm-bytes.ts');
  return (await readEvmBytes(signed.raw)).price;
}

/** A nonce, and the transactions that nodes may have with it. Replace-by-fee: a new one has to pay more. */
type Place = { readonly nonce: bigint; readonly rivals: readonly Signed[] };

async function choosePlace(
  chainId: number,
  from: string,
  { used, earlier }: SignContext,
): Promise<Place> {
  const nonce = earlier[0]?.slots[0];
  if (nonce === undefined) return nextPlace(chainId, from, used);
  // While this payment was parked, its nonce may have gone to another payment.
  if (used.has(nonce)) throw new PaymentRefusal('later', OTHER_WAITS);
  return { nonce: BigInt(nonce), rivals: earlier };
}

/** Takes the lowest free nonce. This closes nonce gaps, also those that hand-offs wait for. */
async function nextPlace(chainId: number, from: string, used: ReadonlySet<string>): Promise<Place> {
  const counts = await agreeOnNonces(chainId, from, used);
  const next = counts.at(-1) ?? counts[0];
  // A node may have brought back a payment that was given up. With the next nonce both would land, so the
  // new payment replaces the old one.
  for (const left of leftBehind(evmSignerKey(chainId, from))) {
    const nonce = BigInt(left.slots[0] ?? next);
    if (nonce >= next || used.has(String(nonce))) continue;
    const fate = await findTransaction(chainId, left.txid, { from, nonce });
    if (fate === 'waiting') return { nonce, rivals: [left] };
  }
  return { nonce: firstFree(counts[0], used), rivals: [] };
}

/**
 * Counts again until the nodes agree, so that they have heard of payments from the user's other phones. The
 * app's own waiting payments, which some nodes don't count, make no difference.
 */
async function agreeOnNonces(chainId: number, from: string, used: ReadonlySet<string>) {
  for (let recounts = 0; ; recounts += 1) {
    const counts = await countNonces(chainId, from);
    const places = new Set(counts.map((count) => firstFree(count, used)));
    if (places.size === 1 || recounts === MOST_RECOUNTS) return counts;
    await pause(RECOUNT_AFTER_MS);
  }
}

async function priceCall(
  chainId: number,
  from: string,
  call: EvmCall,
  reviewed: unknown,
): Promise<EvmPrice> {
  const { to, value, data } = call;
  const [gas, fee] = await Promise.all([
    call.gas ?? unlessUnanswered(readGas(chainId, { from, to, value, data }), reviewed),
    call.fee ?? estimateFee(chainId),
  ]);
  return { gas, ...fee };
}

/** If no node estimates the gas now, a reviewed payment keeps the gas limit of its review. */
async function unlessUnanswered(estimate: Promise<string>, reviewed: unknown): Promise<string> {
  if (!isPrice(reviewed)) return estimate;
  try {
    return await withLimit(estimate, GAS_LIMIT_MS, 'no gas estimate in time');
  } catch (error) {
    const isAnswered =
      isReverted(error) || !['unreached', 'busy'].includes(readRefusal(error).kind);
    if (isAnswered) throw error;
    return reviewed.gas;
  }
}

/** Whether the old price covers today's base fee and tip. A quote allows for twice the base fee. */
function isStillEnough(old: EvmPrice | null, quote: EvmPrice): boolean {
  if (!old || BigInt(old.gas) < BigInt(quote.gas)) return false;
  const needed = 'gasPrice' in quote ? feeUnitOf(quote) : (feeUnitOf(quote) + tipOf(quote)) / 2n;
  return feeUnitOf(old) >= needed;
}

/** Nodes replace a waiting transaction only if the new one pays at least 10 % more. */
export function outbid(price: EvmPrice, old: EvmPrice | null): EvmPrice {
  if (!old) return price;
  const above = (now: bigint, before: bigint) => toHexValue(larger(now, (before * 11n) / 10n + 1n));
  const cap = above(feeUnitOf(price), feeUnitOf(old));
  if ('gasPrice' in price) return { gas: price.gas, gasPrice: cap };
  const maxPriorityFeePerGas = above(tipOf(price), tipOf(old));
  return { gas: price.gas, maxFeePerGas: cap, maxPriorityFeePerGas };
}

const tipOf = (price: EvmPrice): bigint =>
  'gasPrice' in price ? BigInt(price.gasPrice) : BigInt(price.maxPriorityFeePerGas);

const hasMoreThanDoubled = (now: EvmPrice, reviewed: unknown): boolean =>
  isPrice(reviewed) &&
  (BigInt(now.gas) > 2n * BigInt(reviewed.gas) || feeUnitOf(now) > 2n * feeUnitOf(reviewed));

function isPrice(value: unknown): value is EvmPrice {
  if (!isRecord(value)) return false;
  const { gas, gasPrice, maxFeePerGas, maxPriorityFeePerGas } = value;
  const fees = gasPrice === undefined ? [maxFeePerGas, maxPriorityFeePerGas] : [gasPrice];
  return [gas, ...fees].every((fee) => typeof fee === 'string' && /^0x[\da-f]+$/i.test(fee));
}
