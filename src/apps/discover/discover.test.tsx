// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { setAdvancedFlag } from '../../core/advanced-flags.ts';
import type { AppRecord } from '../../core/catalogue/apps.ts';
import { applyServerGates } from '../../core/gates.ts';
import { DiscoverTab } from './DiscoverTab.tsx';

// Gates and flags live in modules and outlast a test, so they are reset here. The tab is unmounted
// first, so the resets don't make it render again.
afterEach(() => {
  cleanup();
  applyServerGates({});
  setAdvancedFlag('enabled', false);
});

/**
 * Renders the tab, by default signed out and with every app allowed. All callbacks write to the
 * one list `calls`, so a test can check both which of them ran and in what order.
 */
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
  // A string has to match the whole accessible name. That is how "Gold packets" finds the
  // shortcut, while "Open Gold packets: Login to use" finds the row in the menu.
  const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));
  return { calls, press };
}

const captions = () => screen.getAllByRole('heading').map(({ textContent }) => textContent);

test('a deployment without web apps shows no links to them, and no empty sections', () => {
  // Market and eSends are refused here, but "MONEY" remains because of the row for queued sends.
  open({ canOpen: ({ key }) => ['send', 'feed'].includes(key) });
  expect(captions()).toEqual(['SQUARE', 'MONEY', 'APPS', 'OFFLINE']);
  expect(screen.queryByText('eSends')).toBeNull();
});

test('gold packets require a sign-in only in the menu, and are hidden when their gate is closed', () => {
  act(() => {
    setAdvancedFlag('enabled', true);
    setAdvancedFlag('redpacket', true);
  });
  const { calls, press } = open();
  press('Gold packets');
  press('Open Gold packets: Login to use');
  press('eSends');
  expect(calls).toEqual(['redpacket', 'sign in', 'sign in']);
  // The gates close while the tab is mounted, so this also checks that it follows their changes.
  act(() => applyServerGates({ redpacket: false, social: false }));
  expect(screen.queryByText('Gold packets')).toBeNull();
  expect(screen.queryByText('Add or manage features')).toBeNull();
  // "APPS" is gone as well, although web apps are still listed: its caption is drawn within the
  // section "Features", which is no longer there.
  expect(captions()).toEqual(['MARKET', 'MONEY', 'ACCOUNT', 'OFFLINE', 'ASSISTANTS', 'MORE']);
});
