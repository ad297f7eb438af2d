// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { changeKnownBackup } from '../account/registry-backup-known.ts';
import { parseEtransferList } from './answers.ts';
import { nameIntents } from './coded-transfer.ts';
import { saveIntent } from './etransfer-store.ts';
import { useSignInReason } from './sign-in-state.ts';

test('a user is told if open transfers can be paid only with his other account', () => {
  const record = { token: 'st_1', ref: 'a', code: 'ABCDEFGH', recipient: 'bob@example.com' };
  const createdAt = Date.now();
  saveIntent({
    ...record,
    asset: 'usdc_base',
    amount: '5',
    createdAt,
    account: 'ann@home.example',
  });
  // Differs from the saved account only in its capital letter. The null below shows that this
  // counts as the same account.
  changeKnownBackup({ email: 'Ann@home.example' });
  const { result } = renderHook(useSignInReason);
  expect(result.current).toBeNull();
  // `act` lets the hook render again with the changed account before the result is read.
  act(() => changeKnownBackup({ email: 'ann@work.example' }));
  expect(result.current).toContain('ann@home.example');

  // The recipient has declined the transfer. Only the other account's list tells that.
  const response = [{ claim_token: 'st_1', app_ref: 'a', status: 'declined' }];
  // The row has the token and reference of the saved transfer. Its status ends the wait, so the
  // reason disappears although the other account is still the current one.
  act(() => nameIntents(parseEtransferList({ success: true, response })));
  expect(result.current).toBeNull();
});
