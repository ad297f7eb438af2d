/*
 * Runs the derivation of all accounts against a fake wallet core whose answers include a failure,
 * an empty address and a public key. The resulting map then serves to check the lookup by family.
 * The rewriting of derivation paths is tested separately, without a core.
 */
import { expect, test } from 'vitest';
import type { DaduWalletCore } from '../platform/wallet-core.ts';
import {
  accountForFamily,
  DERIVABLE,
  deriveAllAccounts,
  deriveErrors,
  pathForAccount,
} from './accounts.ts';

const core = {
  // The doubled prefix must shrink to one "0x", and the letters become lower case.
  deriveAddress: async () => ({ address: '0X0xABC' }),
  deriveAddressWithPath: async (_token: string, coinType: string, path: string) => {
    if (coinType === 'TON') throw new Error('x'.repeat(200));
    const publicKey = coinType === 'RIPPLE' ? '02ab' : undefined;
    return {
      address: coinType === 'MONERO' ? '' : `${coinType} ${path}`,
      publicKey,
      derivationPath: path,
    };
  },
} as unknown as DaduWalletCore;

test('all addresses are derived, and a coin that fails is left out', async () => {
  const accounts = await deriveAllAccounts('token', core);
  expect(accounts.ethereum).toBe('0xabc');
  expect(accounts['bitcoin-cash']).toBe("BITCOINCASH m/44'/145'/0'/0/0");
  expect(accounts['ripple:pubKey']).toBe('02ab');
  // The numbers balance out: TON is missing, Monero's empty address isn't stored, and the public
  // key of XRP adds one entry.
  expect(Object.keys(accounts)).toHaveLength(DERIVABLE.length);
  expect(deriveErrors).toEqual({ ton: 'x'.repeat(120) });
  expect(accountForFamily(accounts, 'bitcoincash')).toBe(accounts['bitcoin-cash']);
  expect(accountForFamily(accounts, 'ton')).toBe('');
  expect(accountForFamily(accounts, 'other')).toBe('');
});

// The third path shows that an index without an apostrophe is replaced by a hardened one.
test.each([
  ["m/44'/60'/0'/0/0", 2, "m/44'/60'/2'/0/0"],
  ["m/44'/148'/0'", 1, "m/44'/148'/1'"],
  ["m/44'/60'/7/0/0", 3, "m/44'/60'/3'/0/0"],
  ['', 1, ''],
])('the path %j with the account index %i is %j', (path, index, moved) => {
  expect(pathForAccount(path, index)).toBe(moved);
});
