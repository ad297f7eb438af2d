import { toChecksumAddress } from '../../../core/evm-address.ts';
import type { CoinMeta } from './coin-meta.ts';

const DEFAULT_DECIMALS = 8;

/**
 * The amount as payment requests write it: in wei for "ethereum" (EIP-681), in whole coins for all others
 * (BIP-21). Null if the text is no amount above 0.
 */
export function encodeAmount(text: string, decimals: number, scheme: string): string | null {
  return scheme === 'ethereum' ? encodeBaseUnits(text, decimals) : encodeCoins(text);
}

/**
 * The text of the QR code: a payment request if an amount is given, else only the address. A request
 * without a chain id asks for coins on Ethereum.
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
  // Some wallets write Bitcoin Cash addresses with the scheme.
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

/** Adds the EIP-55 checksum. A watched address can be any text, which stays unchanged. */
const withChecksum = (address: string): string =>
  /^0x[\da-f]{40}$/i.test(address) ? toChecksumAddress(address) : address;
