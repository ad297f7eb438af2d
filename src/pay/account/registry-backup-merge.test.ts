/*
 * Merges a phone's wallet list with a former backup, both as JSON text, and compares the parsed
 * results. The fixtures include a watched wallet without a path and an entry with fields of its
 * own, which must both pass through unchanged.
 */
import { expect, test } from 'vitest';
import { mergeBackup } from './registry-backup-merge.ts';

const toWallet = (account: number, label: string | null = null) => ({
  id: `w${account}`,
  coinId: 'bitcoin',
  label,
  derivationPath: `m/84'/0'/${account}'/0/0`,
});
const watched = { id: 'x', coinId: 'bitcoin', label: null, address: 'bc1' };
const later = { coinId: 'a coin of later', other: { a: 1 } };

test('the next backup has this phone’s list, and the wallets that only the former backup has', () => {
  const list = { wallets: [toWallet(0), toWallet(1, 'Mine')], migrated: true, chains: [1, 10] };
  const former = {
    wallets: [later, toWallet(2), toWallet(1, 'Old'), toWallet(0, 'Savings'), toWallet(3), watched],
    chains: [1, 8453],
    legacyTokens: true,
  };
  const removed = ["bitcoin m/84'/0'/3'/0/0"];
  // Account 3 is dropped by its name. Account 0 has no label here and takes 'Savings', while
  // account 1 keeps 'Mine'.
  const merged = mergeBackup(JSON.stringify(list), JSON.stringify(former), removed);
  expect(JSON.parse(merged)).toEqual({
    wallets: [toWallet(0, 'Savings'), toWallet(1, 'Mine'), later, toWallet(2), watched],
    migrated: true,
    chains: [1, 10, 8453],
    legacyTokens: true,
  });
  // A backup that needs no change stays the same text, and isn't sent again.
  expect(mergeBackup(JSON.stringify(list), merged, removed)).toBe(merged);
});

test.each([null, '', '[', '5', '[]', '{}', '{"wallets":{}}', '{"wallets":[null,5]}'])(
  'a former backup of %s loses no wallet of the phone',
  (former) => {
    // Label, chains and legacyTokens are given because a merge with a readable former backup
    // writes them even when they were absent.
    const list = { wallets: [toWallet(0)], migrated: true, chains: [1], legacyTokens: false };
    expect(JSON.parse(mergeBackup(JSON.stringify(list), former, []))).toEqual(list);
  },
);
