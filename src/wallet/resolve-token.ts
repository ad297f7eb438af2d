import { CHAIN_RPC, REVERTED, RpcError, rpcCall } from '../chains/evm/rpc.ts';
import { normHex, parseHex } from '../core/bytes.ts';
import { KNOWN_TOKENS, type TokenInfo } from './known-tokens.ts';

const MOST_DECIMALS = 36;
const UNREADABLE = '?';
/** The answers of this run, by chain and contract; null if the contract is no token. */
const answers = new Map<string, Promise<TokenInfo | null>>();

/**
 * Reads a token's symbol and decimals from its contract. Null if it is no token or can't be reached. It
 * never rejects.
 */
export async function resolveToken(contract: string, chainId: number): Promise<TokenInfo | null> {
  const address = contract.toLowerCase();
  // Web pages can pass any text, even "constructor".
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
    // The chain couldn't be reached, which says nothing about the contract. The next call asks again.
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
 * Decodes a token's symbol; "?" if there is none. Most contracts return an ABI-encoded string, some old
 * ones 32 fixed bytes.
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

/** Empty unless every byte is a printable ASCII character. */
function readAscii(hex: string): string {
  const text = String.fromCharCode(...(parseHex(hex) ?? []));
  return /^[ -~]+$/.test(text) ? text : '';
}
