import { callEveryNode } from '../../chains/evm/rpc.ts';
import { bytesToHex, concatBytes, hexToBytes } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';
import { isRecord } from '../../core/parse.ts';
import { fetchDexConfig } from '../proxy/config.ts';
import { BASE } from './coins.ts';

/** The call of the factory's getter for the init-code hash of its forwarders, padded to one word. */
const INIT_CODE_HASH = '0x257671f5'.padEnd(66, '0');

/**
 * The buyer's deposit address on Base, where ether is converted into REVIV. It is a contract whose address
 * is known before the contract exists. Throws if it can't be determined.
 */
export async function findDeposit(eoa: string): Promise<string> {
  const { vendingForwarderFactory: factory = '' } = await fetchDexConfig();
  const call = { to: factory, data: INIT_CODE_HASH };
  const answers = await Promise.allSettled(callEveryNode(BASE, 'eth_call', [call, 'latest']));
  const hashes = new Set(answers.flatMap(readHash));
  // Ether that is sent to a wrong address is lost, so a single faulty node must not decide.
  if (hashes.size > 1) throw new Error('the nodes disagree about the deposit');
  return forwarderDepositAddress(factory, eoa, [...hashes].join());
}

/** An empty answer comes from a node that doesn't know the factory. */
function readHash(answer: PromiseSettledResult<unknown>): readonly string[] {
  const result = answer.status === 'fulfilled' ? answer.value : null;
  const text = String(isRecord(result) ? result.data : result).toLowerCase();
  return /^0x[\da-f]{64}$/.test(text) ? [text] : [];
}

/** The contract's CREATE2 address (EIP-1014), with the buyer's address as its salt. */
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
