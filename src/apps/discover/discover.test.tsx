// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { setAdvancedFlag } from '../../core/advanced-flags.ts';
import type { AppRecord } from '../../core/catalogue/apps.ts';
import { applyServerGates } from '../../core/gates.ts';
import { DiscoverTab } from './DiscoverTab.tsx';
import { describeAge } from './SquarePreview.tsx';

afterEach(() => {
  cleanup();
  applyServerGates({});
  setAdvancedFlag('enabled', false);
});

function open({ signedIn = false, canOpen = (_: AppRecord): boolean => true } = {}) {
  const calls: string[] = [];
  const note = (name: string) => () => void calls.push(name);
  render(
    <DiscoverTab
      signedIn={signedIn}
      canOpen={canOpen}
      onPush={({ kind }) => void calls.push(kind)}
      onOpenApp={({ key }) => void calls.push(key)}
      onSignIn={note('sign in')}
      onManageFeatures={note('manage')}
    />,
  );
  const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));
  return { calls, press };
}

const captions = () => screen.getAllByRole('heading').map(({ textContent }) => textContent);

test('where the deployment has no sites, nothing leads to them, and no caption stands alone', () => {
  open({ canOpen: ({ key }) => ['send', 'feed'].includes(key) });
  expect(captions()).toEqual(['SQUARE', 'MONEY', 'APPS', 'OFFLINE']);
  expect(screen.queryByText('eSends')).toBeNull();
});

test('gold packets ask for a sign-in in the menu alone, and go with their gate', () => {
  act(() => {
    setAdvancedFlag('enabled', true);
    setAdvancedFlag('redpacket', true);
  });
  const { calls, press } = open();
  press('Gold packets');
  press('Open Gold packets: Login to use');
  press('eSends');
  expect(calls).toEqual(['redpacket', 'sign in', 'sign in']);
  act(() => applyServerGates({ redpacket: false, social: false }));
  expect(screen.queryByText('Gold packets')).toBeNull();
  expect(screen.queryByText('Add or manage features')).toBeNull();
  expect(captions()).toEqual(['MARKET', 'MONEY', 'ACCOUNT', 'OFFLINE', 'ASSISTANTS', 'MORE']);
});

test.each([
  [-5, '0s'],
  [59, '59s'],
  [60, '1m'],
  [3599, '59m'],
  [3600, '1h'],
  [86_399, '23h'],
  [86_400, '1d'],
])('a note of %i seconds ago is %s old', (sec, age) => {
  expect(describeAge(1000, (1000 + sec) * 1000)).toBe(age);
});
