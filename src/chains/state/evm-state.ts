import { getDataFee } from '../evm/data-fee.ts';
import { countNonces } from '../evm/nonces.ts';
import {
  CHAIN_RPC,
  estimateFee,
  FEE_UNIT_CEILING_WEI,
  feeUnitOf,
  findNodesInStep,
} from '../evm/rpc.ts';
import { type ChainStateRead, createStateCache } from './state-cache.ts';

export type EvmChainState = {
  /** The next nonce, in decimal or as a hex quantity. */
  readonly nonce: string;
  /** "legacy" if the chain only has a gas price. */
  readonly feeShape: '1559' | 'legacy';
  /** In wei, in the same format as the nonce. */
  readonly maxFeePerGas: string;
  /** The additional fee of a plain payment for its data, in wei. Absent if there is none. */
  readonly dataFeeWei?: string;
  readonly at: number;
  /** True if the user typed this state, and no node has confirmed it yet. */
  readonly isTyped?: true;
  /** All nonces below this one are used. A node that is behind may still return one of them. */
  readonly lowestNonce?: string;
};

const HOUR_MS = 60 * 60_000;
const LARGEST_NONCE = 2n ** 32n - 1n;

export const evmStates = createStateCache<EvmChainState>({
  staleAfterMs: 12 * HOUR_MS,
  parse({ nonce, feeShape, maxFeePerGas, dataFeeWei, isTyped, lowestNonce }, at) {
    if (!isNumber(nonce) || !isFee(maxFeePerGas)) return null;
    if (feeShape !== '1559' && feeShape !== 'legacy') return null;
    return {
      nonce,
      feeShape,
      maxFeePerGas,
      at,
      ...(isNumber(dataFeeWei) && { dataFeeWei }),
      ...(isTyped === true && { isTyped }),
      ...(isNumber(lowestNonce) && { lowestNonce }),
    };
  },
});

export const getEvmState = (chainId: number, address: string): EvmChainState | null =>
  evmStates.get(keyOf(chainId, address));

export const readEvmState = (
  chainId: number,
  address: string,
): ChainStateRead<EvmChainState> | null => evmStates.read(keyOf(chainId, address));

const warming = new Set<string>();

/** Updates the state from the network. Never rejects: after an error the last state stays. */
export async function warmEvm(chainId: number, address: string): Promise<void> {
  const key = keyOf(chainId, address);
  if (!CHAIN_RPC[chainId] || warming.has(key)) return;
  warming.add(key);
  try {
    await findNodesInStep(chainId);
    const [[nonce], quote, dataFee] = await Promise.all([
      countNonces(chainId, address),
      estimateFee(chainId),
      getDataFee(chainId),
    ]);
    const fee = feeUnitOf(quote);
    if (nonce > LARGEST_NONCE || fee === 0n || fee > FEE_UNIT_CEILING_WEI) return;
    const known = evmStates.get(key);
    const lowestNonce = known?.lowestNonce;
    // Throttled nodes only tell a gas price. No chain gives its base fee up, so the fee type stays.
    const isKnownShape = known?.feeShape === '1559' && !known.isTyped;
    evmStates.put(key, {
      nonce: notBelow(lowestNonce, String(nonce)),
      feeShape: isKnownShape || 'maxFeePerGas' in quote ? '1559' : 'legacy',
      maxFeePerGas: String(fee),
      at: Date.now(),
      ...(dataFee > 0n && { dataFeeWei: String(dataFee) }),
      ...(lowestNonce && { lowestNonce }),
    });
  } catch {
    // The phone is offline, or the node has failed.
  } finally {
    warming.delete(key);
  }
}

/**
 * Takes values from a user whose wallet is always offline. False if they are invalid, or if a node has
 * already given some.
 */
export function setEvmState(
  chainId: number,
  address: string,
  { nonce, feeShape, maxFeePerGas }: Pick<EvmChainState, 'nonce' | 'feeShape' | 'maxFeePerGas'>,
): boolean {
  const key = keyOf(chainId, address);
  const known = evmStates.get(key);
  if (!CHAIN_RPC[chainId] || !isNumber(nonce) || !isFee(maxFeePerGas)) return false;
  if (known && !known.isTyped) return false;
  const next = notBelow(known?.lowestNonce, nonce);
  evmStates.put(key, {
    ...known,
    nonce: next,
    feeShape,
    maxFeePerGas,
    at: Date.now(),
    isTyped: true,
  });
  return true;
}

/** A payment was mined, so its nonce is used, although nodes may still return it. */
export function passEvmNonce(chainId: number, address: string, used: string): void {
  const key = keyOf(chainId, address);
  const known = evmStates.get(key);
  const next = BigInt(used) + 1n;
  if (!known || BigInt(known.lowestNonce ?? 0) >= next) return;
  const nonce = BigInt(known.nonce) < next ? String(next) : known.nonce;
  evmStates.put(key, { ...known, nonce, lowestNonce: String(next) });
}

const notBelow = (lowest: string | undefined, nonce: string): string =>
  lowest && BigInt(lowest) > BigInt(nonce) ? lowest : nonce;

const keyOf = (chainId: number, address: string) => `${chainId}:${address.toLowerCase()}`;

const isNumber = (value: unknown): value is string =>
  typeof value === 'string' && /^(\d+|0x[\da-f]+)$/i.test(value);

const isFee = (value: unknown): value is string =>
  isNumber(value) && BigInt(value) > 0n && BigInt(value) <= FEE_UNIT_CEILING_WEI;
