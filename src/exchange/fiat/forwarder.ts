import { callEveryNode } from '../../chains/evm/rpc.ts';
import { bytesToHex, concatBytes, hexToBytes } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';
import { isRecord } from '../../core/parse.ts';
import { fetchDexConfig } from '../proxy/config.ts';
import { BASE } from './coins.ts';

/** The factory's getter of its forwarders' init-code hash, filled up to one word. */
const INIT_CODE_HASH = '0x257671f5'.padEnd(66, '0');

/**
 * Where ether on Base becomes REVIV for a buyer: his forwarder's address, whether that contract is there
 * already or not. Throws when nobody can tell.
 */
export async function findDeposit(eoa: string): Promise<string> {
  const { vendingForwarderFactory: factory = '' } = await fetchDexConfig();
  const call = { to: factory, data: INIT_CODE_HASH };
  const answers = await Promise.allSettled(callEveryNode(BASE, 'eth_call', [call, 'latest']));
  const hashes = new Set(answers.flatMap(readHash));
  // What is paid to a wrong address is lost: one node's fault must not make one.
  if (hashes.size > 1) throw new Error('the nodes disagree about the deposit');
  return forwarderDepositAddress(factory, eoa, [...hashes].join());
}

/** A node that doesn't know the factory answers with an empty text. */
function readHash(answer: PromiseSettledResult<unknown>): readonly string[] {
  const result = answer.status === 'fulfilled' ? answer.value : null;
  const text = String(isRecord(result) ? result.data : result).toLowerCase();
  return /^0x[\da-f]{64}$/.test(text) ? [text] : [];
}

/** The address of EIP-1014, with the buyer as its salt. */
export function forwarderDepositAddress(
  factory: string,
  eoa: string,
  initCodeHash: string,
): string {
  const preimage = concatBytes(
    Uint8Array.of(0xff),
    readHex(factory, 20, 'invalid factory address'),
    new Uint8Array(12),
    readHex(eoa, 20, 'invalid eoa address'),
    readHex(initCodeHash, 32, 'invalid initCodeHash'),
  );
  return `0x${bytesToHex(keccak256(preimage).subarray(12))}`;
}

function readHex(text: string, byteCount: number, fault: string): Uint8Array {
  const isWhole = new RegExp(`^0x[\\da-fA-F]{${2 * byteCount}}$`).test(text);
  if (!isWhole) throw new Error(fault);
  return hexToBytes(text.slice(2));
}
