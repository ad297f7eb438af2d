import { RpcError, rpcCall } from './rpc.ts';

/** A coin's owner, or a token's. */
export type Asked = { readonly owner: string; readonly contract?: string | undefined };

/** Multicall3 makes many calls in one. It stands at the same address on most chains. */
const USUAL_ADDRESS = '0xca11bde05977b3631167028862be2a173976ca11';
const OTHER_ADDRESSES: Readonly<Record<number, string>> = {
  324: '0xf9cda624fbc7e059355ce98a31693d299facd963',
  2741: '0xaa4de41dba0ca5dcbb288b7cc6b708f3aac759e7',
};

const AGGREGATE_3 = '0x82ad56cb';
const GET_ETH_BALANCE = '4d2301cc';
const BALANCE_OF = '70a08231';

const WORD_BYTES = 32;
/** A selector and one address. */
const CALL_BYTES = 36;
/** Target, flag, where the call's data begin, their length, and two words for them. */
const ENTRY_BYTES = 6 * WORD_BYTES;

export const multicallAddress = (chainId: number): string =>
  OTHER_ADDRESSES[chainId] ?? USUAL_ADDRESS;

/**
 * Balances in base units, by one request; null for one that its contract refuses to tell. Null in place
 * of the list when the chain lacks Multicall3 or the node refuses so much at once.
 */
export async function readBalancesTogether(
  chainId: number,
  asked: readonly Asked[],
): Promise<readonly (string | null)[] | null> {
  const to = multicallAddress(chainId);
  try {
    const answer = await rpcCall(chainId, 'eth_call', [{ to, data: encode(asked, to) }, 'latest']);
    return decode(answer, asked.length);
  } catch (error) {
    if (error instanceof RpcError) return null;
    throw error;
  }
}

function encode(asked: readonly Asked[], multicall: string): string {
  const begins = asked.map((_, at) => word(asked.length * WORD_BYTES + at * ENTRY_BYTES));
  const entries = asked.map(({ owner, contract }) => {
    const call = (contract ? BALANCE_OF : GET_ETH_BALANCE) + addressWord(owner);
    return [
      addressWord(contract ?? multicall),
      word(1), // a call that fails doesn't stop the others
      word(3 * WORD_BYTES),
      word(CALL_BYTES),
      call.padEnd(4 * WORD_BYTES, '0'),
    ].join('');
  });
  return [AGGREGATE_3, word(WORD_BYTES), word(asked.length), ...begins, ...entries].join('');
}

/** Null when it isn't the contract's answer: where none stands, nodes answer "0x". */
function decode(answer: unknown, count: number): readonly (string | null)[] | null {
  if (typeof answer !== 'string') return null;
  // Past the end this throws, as there are no digits.
  const wordAt = (byte: number) =>
    BigInt(`0x${answer.slice(2 + 2 * byte, 2 + 2 * (byte + WORD_BYTES))}`);
  const follow = (start: number, byte: number) => start + Number(wordAt(byte));
  try {
    const list = follow(0, 0);
    if (wordAt(list) !== BigInt(count)) return null;
    const first = list + WORD_BYTES;
    return Array.from({ length: count }, (_, at) => {
      const entry = follow(first, first + at * WORD_BYTES);
      const data = follow(entry, entry + WORD_BYTES);
      const length = wordAt(data);
      if (wordAt(entry) === 0n || length > WORD_BYTES) return null;
      return length === 0n ? '0' : String(wordAt(data + WORD_BYTES));
    });
  } catch {
    return null;
  }
}

const word = (value: number) => value.toString(16).padStart(2 * WORD_BYTES, '0');
const addressWord = (address: string) =>
  address
    .slice(2)
    .toLowerCase()
    .padStart(2 * WORD_BYTES, '0');
