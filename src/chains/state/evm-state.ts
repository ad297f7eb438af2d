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
  /** The next one, decimal or as a hex quantity. */
  readonly nonce: string;
  /** "legacy" where the chain only has a gas price. */
  readonly feeShape: '1559' | 'legacy';
  /** In wei, written like the nonce. */
  readonly maxFeePerGas: string;
  /** In wei, what a plain payment costs besides its gas; absent where that is nothing. */
  readonly dataFeeWei?: string;
  readonly at: number;
  /** Typed in by the user: no node has confirmed it yet. */
  readonly isTyped?: true;
  /** Above every nonce that is known to have been used: a node that lags may still name a lower one. */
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

/** Asks the network anew. Never rejects: without a sound answer the last state stays. */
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
    const { lowestNonce } = evmStates.get(key) ?? {};
    evmStates.put(key, {
      nonce: notBelow(lowestNonce, String(nonce)),
      feeShape: 'maxFeePerGas' in quote ? '1559' : 'legacy',
      maxFeePerGas: String(fee),
      at: Date.now(),
      ...(dataFee > 0n && { dataFeeWei: String(dataFee) }),
      ...(lowestNonce && { lowestNonce }),
    });
  } catch {
    // Offline, or a node that is out of order.
  } finally {
    warming.delete(key);
  }
}

/** For a wallet that was never online. False when it can't be right, or when a node has told better. */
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

/** A payment has landed: its nonce is gone for good, whatever nodes still say. */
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
