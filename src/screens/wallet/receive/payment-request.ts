import { toChecksumAddress } from '../../../core/evm-address.ts';
import type { CoinMeta } from './coin-meta.ts';

const DEFAULT_DECIMALS = 8;

/**
 * The amount of a payment request: wei for "ethereum" (EIP-681), decimal coins for the others (BIP-21).
 * Null for a text that asks for nothing.
 */
export function encodeAmount(text: string, decimals: number, scheme: string): string | null {
  return scheme === 'ethereum' ? encodeBaseUnits(text, decimals) : encodeCoins(text);
}

/**
 * The text of the receive code: a request where an amount is asked for, else the address alone. Without
 * its EVM chain a request is for the coin of chain 1.
 */
export function encodeRequest(
  address: string,
  amount: string,
  { uri, decimals = DEFAULT_DECIMALS }: Pick<CoinMeta, 'uri' | 'decimals'>,
  chainId = 1,
): string {
  const shown = uri === 'ethereum' ? withChecksum(address) : address;
  const value = uri ? encodeAmount(amount, decimals, uri) : null;
  if (!uri || !address || value === null) return shown;
  // Some wallets write Bitcoin Cash addresses with the scheme in front.
  const hasScheme = shown.toLowerCase().startsWith(`${uri}:`);
  const bare = hasScheme ? shown.slice(uri.length + 1) : shown;
  if (uri !== 'ethereum') return `${uri}:${bare}?amount=${value}`;
  return `${uri}:${bare}${chainId === 1 ? '' : `@${chainId}`}?value=${value}`;
}

function encodeBaseUnits(text: string, decimals: number): string | null {
  const [whole = '', fraction = ''] = text.split('.');
  const digits = whole + fraction.padEnd(decimals, '0').slice(0, decimals);
  return /^\d+$/.test(digits) && BigInt(digits) > 0n ? String(BigInt(digits)) : null;
}

function encodeCoins(text: string): string | null {
  const [, whole, fraction = ''] = /^(\d+)(?:\.(\d*))?$/.exec(text.trim()) ?? [];
  if (whole === undefined || !/[1-9]/.test(whole + fraction)) return null;
  const shown = fraction.replace(/0+$/, '');
  return shown ? `${whole}.${shown}` : whole;
}

/** A watched address may be any text: it stays as it is. */
const withChecksum = (address: string): string =>
  /^0x[\da-f]{40}$/i.test(address) ? toChecksumAddress(address) : address;
