import type { Family } from '../wallet/send-asset.ts';
import { spellTonAddress } from './ton/address.ts';

type Spelling = (address: string) => string;

const inLowerCase: Spelling = (address) => address.toLowerCase();

/** Segwit addresses are the same in capitals. Older addresses with another beginning are case-sensitive. */
const segwit =
  (beginning: string): Spelling =>
  (address) =>
    address.toLowerCase().startsWith(beginning) ? address.toLowerCase() : address;

/**
 * Normalizes a Bitcoin Cash address. The prefix is optional; old addresses begin with a digit and have
 * none.
 */
function cashAddress(address: string): string {
  const bare = address.replace(/^bitcoincash:/i, '');
  return /^\d/.test(bare) ? bare : bare.toLowerCase();
}

/**
 * A function for each family that gives all spellings of an address the same text; null if there is only
 * one spelling.
 */
const SPELLINGS: Readonly<Record<Family, Spelling | null>> = {
  evm: inLowerCase,
  solana: null,
  bitcoin: segwit('bc1'),
  litecoin: segwit('ltc1'),
  dogecoin: null,
  bitcoincash: cashAddress,
  ripple: null,
  tron: null,
  stellar: (address) => address.toUpperCase(),
  algorand: null,
  tezos: null,
  polkadot: null,
  ton: spellTonAddress,
  sui: inLowerCase,
  monero: null,
};

/** A key to group by address. All spellings of an address have the same key. */
export const addressKey = (family: Family, address: string): string =>
  SPELLINGS[family]?.(address) ?? address;

export const isSameAddress = (family: Family, one: string, other: string): boolean =>
  addressKey(family, one) === addressKey(family, other);
