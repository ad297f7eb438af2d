import { bytesToHex } from '../../core/bytes.ts';
import { rpcCall } from './rpc.ts';

const USUAL_ORACLE = '0x420000000000000000000000000000000000000f';
/** Rollups that take a fee for a transaction's data on top of its gas, and the contract that tells it. */
const ORACLES: Readonly<Record<number, string>> = {
  10: USUAL_ORACLE,
  130: USUAL_ORACLE,
  480: USUAL_ORACLE,
  8453: USUAL_ORACLE,
  57073: USUAL_ORACLE,
  81457: USUAL_ORACLE,
  534352: '0x5300000000000000000000000000000000000002',
};

const GET_L1_FEE = '0x49948e0e';
/** More than a plain payment has, and nothing repeats: the fee goes by the compressed size. */
const DATA = Uint8Array.from({ length: 128 }, (_, at) => at + 1);

const word = (value: number) => value.toString(16).padStart(64, '0');

/** What a plain payment costs besides its gas, in wei; 0 where nobody tells. */
export async function getDataFee(chainId: number): Promise<bigint> {
  const to = ORACLES[chainId];
  if (to === undefined) return 0n;
  const data = `${GET_L1_FEE}${word(32)}${word(DATA.length)}${bytesToHex(DATA)}`;
  try {
    return BigInt(String(await rpcCall(chainId, 'eth_call', [{ to, data }, 'latest'])));
  } catch {
    return 0n;
  }
}
