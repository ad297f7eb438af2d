import { RpcError, rpcCall } from './rpc.ts';

/** The balance to read: of the chain's coin or, with a contract, of a token. */
export type Asked = { readonly owner: string; readonly contract?: string | undefined };

/** The Multicall3 contract runs many calls in one request. On most chains it has this address. */
const USUAL_ADDRESS = '0xca11bde05977b3631167028862be2a173976ca11';
const OTHER_ADDRESSES: Readonly<Record<number, string>> = {
  324: '0xf9cda624fbc7e059355ce98a31693d299facd963',
  2741: '0xaa4de41dba0ca5dcbb288b7cc6b708f3aac759e7',
};

const AGGREGATE_3 = '0x82ad56cb';
const GET_ETH_BALANCE = '4d2301cc';
const BALANCE_OF = '70a08231';

const WORD_BYTES = 32;
/** The length of a call: a selector and one address. */
const CALL_BYTES = 36;
/**
 * The length of an entry: target, flag, offset and length of the call's data, and two words for the data
 * itself.
 */
const ENTRY_BYTES = 6 * WORD_BYTES;

const multicallAddress = (chainId: number): string => OTHER_ADDRESSES[chainId] ?? USUAL_ADDRESS;

/**
 * Reads many balances in base units with one request. A balance is null if its contract fails. The whole
 * result is null if the chain has no Multicall3 or the node refuses such a large request.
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

/** Null if the answer isn't from the contract: without one, nodes answer "0x". */
function decode(answer: unknown, count: number): readonly (string | null)[] | null {
  if (typeof answer !== 'string') return null;
  // Throws beyond the end of the answer, because BigInt refuses "0x" without digits.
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
