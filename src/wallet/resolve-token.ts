import { CHAIN_RPC, RpcError, rpcCall } from '../chains/evm/rpc.ts';
import { normHex, parseHex } from '../core/bytes.ts';
import { KNOWN_TOKENS, type TokenInfo } from './known-tokens.ts';

const MOST_DECIMALS = 36;
const UNREADABLE = '?';
/** Only this one says that the contract refused; others also stand for a node that is behind or busy. */
const REVERTED = 3;

/** What contracts said in this run, by chain and contract; null where it is no token. */
const answers = new Map<string, Promise<TokenInfo | null>>();

/** The token behind a contract; null when there is none or nobody could tell. Never rejects. */
export async function resolveToken(contract: string, chainId: number): Promise<TokenInfo | null> {
  const address = contract.toLowerCase();
  // A page names what it likes, "constructor" as well.
  if (!/^0x[\da-f]{40}$/.test(address)) return null;
  const known = KNOWN_TOKENS[chainId]?.[address];
  if (known) return known;
  if (!CHAIN_RPC[chainId]?.length) return null;
  const key = `${chainId}:${address}`;
  const answer = answers.get(key) ?? askContract(address, chainId);
  answers.set(key, answer);
  try {
    return await answer;
  } catch {
    // The chain was out of reach, which says nothing about the token: the next call asks again.
    answers.delete(key);
    return null;
  }
}

async function askContract(to: string, chainId: number): Promise<TokenInfo | null> {
  const read = (data: string) => rpcCall(chainId, 'eth_call', [{ to, data }, 'latest']);
  try {
    const [decimals, symbol, name] = await Promise.all([
      read('0x313ce567'),
      read('0x95d89b41'),
      read('0x06fdde03'),
    ]);
    return describeToken(decimals, symbol, name);
  } catch (error) {
    if (error instanceof RpcError && error.code === REVERTED) return null;
    throw error;
  }
}

function describeToken(decimalsWord: unknown, symbol: unknown, name: unknown): TokenInfo | null {
  const decimals = /^0x[\da-f]+$/i.test(String(decimalsWord)) ? Number(decimalsWord) : -1;
  if (decimals < 0 || decimals > MOST_DECIMALS) return null;
  const symbolText = decodeSymbolBytes(String(symbol));
  const nameText = decodeSymbolBytes(String(name));
  return {
    symbol: symbolText === UNREADABLE ? 'TOKEN' : symbolText,
    decimals,
    ...(nameText !== UNREADABLE && { name: nameText }),
  };
}

/**
 * A short text in a contract's answer, "?" when there is none: encoded as the ABI says, or in 32 fixed
 * bytes, as some old tokens give it.
 */
export function decodeSymbolBytes(answer: string): string {
  const digits = normHex(answer).padStart(64, '0');
  const hasOffset = digits.startsWith('20'.padStart(64, '0'));
  const length = hasOffset ? Number(`0x${digits.slice(64, 128)}`) : 0;
  const isShort = length >= 1 && length <= 63 && digits.length >= 128 + 2 * length;
  return (
    (isShort && readAscii(digits.slice(128, 128 + 2 * length))) ||
    readAscii(digits.slice(0, 64).replace(/(00)+$/, '')) ||
    UNREADABLE
  );
}

/** Empty unless every byte is a printable character. */
function readAscii(hex: string): string {
  const text = String.fromCharCode(...(parseHex(hex) ?? []));
  return /^[ -~]+$/.test(text) ? text : '';
}
