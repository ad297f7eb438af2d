import { encodeAbiCall } from '../../chains/evm/abi.ts';
import { readKnownCall } from '../../chains/evm/decode-call.ts';
import { rpcCall } from '../../chains/evm/rpc.ts';
import { msSince } from '../../core/ms-since.ts';
import { ExchangeError } from '../exchange-error.ts';
import { isRevert } from '../reverts.ts';
import type { QuotedCall } from './quoted.ts';
import { NO_QUOTE } from './zerox.ts';

/** The registry of 0x's genuine contracts. The contracts that trade change with each release. */
const REGISTRY = '0x00000000000004533Fe15556B1E086BB1A72cEae';
/** The registry's number for trades that users send themselves. */
const FEATURE = { type: 'uint', value: 2 } as const;
const OWNER = encodeAbiCall('ownerOf(uint256)', [FEATURE]);
const PREVIOUS = encodeAbiCall('prev(uint128)', [FEATURE]);

const LIFETIME_MS = 5 * 60_000;
const known = new Map<number, { readonly readAt: number; readonly settlers: readonly string[] }>();

/**
 * The 0x contract that executes the trade; null if the call uses none. Throws if the contract isn't
 * genuine.
 */
export async function findSettler(
  { to, data }: QuotedCall,
  chainId: number,
): Promise<string | null> {
  const { name, given } = readKnownCall(data) ?? {};
  if (name !== 'exec' && name !== 'execute') return null;
  const settler = (name === 'exec' ? String(given?.spender) : to).toLowerCase();
  if ((await readSettlers(chainId)).includes(settler)) return settler;
  throw new ExchangeError(NO_QUOTE);
}

async function readSettlers(chainId: number): Promise<readonly string[]> {
  const last = known.get(chainId);
  if (last && msSince(last.readAt) < LIFETIME_MS) return last.settlers;
  const settlers = await Promise.all([
    // There is no owner while 0x is paused.
    readAddress(chainId, OWNER),
    // Quotes may still use the previous release.
    readAddress(chainId, PREVIOUS).catch((error) => {
      if (isRevert(error)) return null;
      throw error;
    }),
  ]);
  const found = settlers.filter((address) => address !== null);
  known.set(chainId, { readAt: Date.now(), settlers: found });
  return found;
}

async function readAddress(chainId: number, data: string): Promise<string | null> {
  const answer = await rpcCall(chainId, 'eth_call', [{ to: REGISTRY, data }, 'latest']);
  const [, digits] = /^0x0{24}([\da-f]{40})$/i.exec(String(answer)) ?? [];
  return digits === undefined ? null : `0x${digits.toLowerCase()}`;
}
