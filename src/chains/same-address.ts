import type { Family } from '../wallet/send-asset.ts';
import { spellTonAddress } from './ton/address.ts';

type Spelling = (address: string) => string;

const inLowerCase: Spelling = (address) => address.toLowerCase();

/** Addresses with this beginning are the same in capitals; the older ones aren't. */
const segwit =
  (beginning: string): Spelling =>
  (address) =>
    address.toLowerCase().startsWith(beginning) ? address.toLowerCase() : address;

/** With or without its prefix; the older forms begin with a digit and have none. */
function cashAddress(address: string): string {
  const bare = address.replace(/^bitcoincash:/i, '');
  return /^\d/.test(bare) ? bare : bare.toLowerCase();
}

/** Gives all spellings of an address one text; null where an address has only one. */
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

/** The same text for all spellings of an address: a key to group by. */
export const addressKey = (family: Family, address: string): string =>
  SPELLINGS[family]?.(address) ?? address;

export const isSameAddress = (family: Family, one: string, other: string): boolean =>
  addressKey(family, one) === addressKey(family, other);
