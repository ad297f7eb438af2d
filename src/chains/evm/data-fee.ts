import { bytesToHex } from '../../core/bytes.ts';
import type { EvmChainId } from '../../wallet/evm-chains.ts';
import { rpcCall } from './rpc.ts';

const USUAL_ORACLE = '0x420000000000000000000000000000000000000f';
/**
 * How each chain charges for a transaction's data (the L1 fee of rollups): the address of the contract that
 * computes an additional fee, "gas" if the data costs more gas, or null if it is free.
 */
const DATA_FEES: Readonly<Record<number, string | null>> = {
  1: null,
  10: USUAL_ORACLE,
  25: null,
  56: null,
  100: null,
  130: USUAL_ORACLE,
  137: null,
  143: null,
  146: null,
  324: 'gas',
  480: USUAL_ORACLE,
  999: null,
  1088: null,
  2741: 'gas',
  4663: 'gas',
  5000: null,
  5042: null,
  8453: USUAL_ORACLE,
  9745: null,
  42161: 'gas',
  43114: null,
  57073: USUAL_ORACLE,
  59144: null,
  80094: null,
  81457: USUAL_ORACLE,
  534352: '0x5300000000000000000000000000000000000002',
} satisfies Record<EvmChainId, `0x${string}` | 'gas' | null>;

/** True if a plain payment needs more than the usual gas, because its data is charged as gas. */
export const countsDataAsGas = (chainId: number): boolean => DATA_FEES[chainId] === 'gas';

const GET_L1_FEE = '0x49948e0e';
/**
 * Sample data for the fee. It is longer than a plain payment, and can't be compressed, because the
 * compressed size counts.
 */
const DATA = Uint8Array.from({ length: 128 }, (_, at) => at + 1);

const word = (value: number) => value.toString(16).padStart(64, '0');

/** The additional fee of a plain payment, in wei; 0 if it is unknown. */
export async function getDataFee(chainId: number): Promise<bigint> {
  const to = DATA_FEES[chainId];
  if (!to || to === 'gas') return 0n;
  const data = `${GET_L1_FEE}${word(32)}${word(DATA.length)}${bytesToHex(DATA)}`;
  try {
    return BigInt(String(await rpcCall(chainId, 'eth_call', [{ to, data }, 'latest'])));
  } catch {
    return 0n;
  }
}
