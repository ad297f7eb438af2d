// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { clearDiag, diagMark } from '../../core/diagnostics.ts';
import { getCurrency, setCurrency } from '../../i18n/currency.ts';
import { getLanguage, setLanguage } from '../../i18n/translate.ts';
import { ThemeProvider } from '../../ui/theme.tsx';
import { ToastHost } from '../../ui/toast.tsx';
import { ProfileTab } from './ProfileTab.tsx';

/**
 * Renders the tab with a toast host beside it, since the copy test looks for the toasts' texts. By
 * default the user is signed out.
 */
function openTab(ssoEmail: string | null = null, avatarKey: string | null = null) {
  const calls = { onLock: vi.fn(), onSecurity: vi.fn(), onSignIn: vi.fn(), onSsoLogout: vi.fn() };
  render(
    <ThemeProvider>
      <ProfileTab
        sessionToken="open"
        ssoEmail={ssoEmail}
        avatarKey={avatarKey}
        address=""
        npubOwner={null}
        accounts={{}}
        onQueuedSends={() => {}}
        versionLabel="v1 build 2"
        onPayTransactions={() => {}}
        onEtransfers={() => {}}
        onOpenApp={() => {}}
        canOpen={() => false}
        {...calls}
      />
      <ToastHost />
    </ThemeProvider>,
  );
  return calls;
}

/**
 * `getByRole` throws unless exactly one button has this accessible name, so each press also checks
 * that the button is there.
 */
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));
/**
 * Gives the visible texts, which can differ from the accessible names that `press` uses.
 * `toContain` on this array compares whole texts, not parts of them.
 */
const buttons = () => screen.getAllByRole('button').map((button) => button.textContent);

// Language and currency outlive the unmounted tab, so a test that picks German would otherwise
// pass it on to the next one. Restoring the mocks brings back the real clock and clipboard.
afterEach(() => {
  cleanup();
  setLanguage('en');
  setCurrency('USD');
  vi.restoreAllMocks();
});

test('a signed-out user can sign in but not log out', () => {
  const { onSignIn, onSsoLogout } = openTab();
  screen.getByText('Not signed in');
  expect(buttons()).not.toContain('Logout');
  press('Login to Dadr Ovadodi');
  expect(onSignIn).toHaveBeenCalledOnce();
  expect(onSsoLogout).not.toHaveBeenCalled();
});

// The card shows the part of the address before the @. The key contains an & because, unescaped,
// it would end the query parameter and leave just 'a'.
test('the card shows the name of the signed-in user', () => {
  const { onSsoLogout } = openTab('ann@example.com', 'a&b');
  screen.getByText('ann');
  screen.getByText('Signed in as ann@example.com');
  // If the picture is missing, the empty text makes `new URL` throw, and the test fails there.
  const picture = document.querySelector('img[src*="/avatar?"]')?.getAttribute('src') ?? '';
  expect(new URL(picture).searchParams.get('key')).toBe('a&b');
  expect(buttons()).not.toContain('Login to Dadr Ovadodi');
  press('Logout of your Dadr Ovadodi');
  expect(onSsoLogout).toHaveBeenCalledOnce();
});

test('a language is found by its English name, a currency by its sign, and the current one is marked', async () => {
  openTab();
  press('App language');
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'germ' } });
  press('DE, German');
  expect(getLanguage()).toBe('de');
  await screen.findByText('Deutsch');
  press('Display currency');
  // `pressed: true` matches only a button marked as the current choice.
  screen.getByRole('button', { name: '$, US Dollar', pressed: true });
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '£' } });
  press('£, British Pound');
  expect(getCurrency()).toBe('GBP');
  screen.getByText('GBP');
});

test('the log can be copied and cleared', async () => {
  const copied: string[] = [];
  vi.spyOn(navigator.clipboard, 'writeText').mockImplementation(async (text) => {
    // `push` returns the new length, so the first two copies succeed and the third is refused,
    // though its text is recorded too.
    if (copied.push(text) === 3) throw new DOMException('refused', 'NotAllowedError');
  });
  // The clock must be fixed before `diagMark` runs, as the expected stamp is this time. Months
  // count from 0 in `Date.UTC`, so 0 is January.
  vi.spyOn(Date, 'now').mockReturnValue(Date.UTC(2026, 0, 2, 3, 4, 5, 6));
  clearDiag();
  diagMark('dadu-wallets: write failed');
  openTab();
  press('Diagnostics');
  await screen.findByText('dadu-wallets: write failed');
  press('Copy diagnostics');
  await screen.findByText('Diagnostics copied');
  press('Clear diagnostics');
  screen.getByText('no entries');
  press('Copy diagnostics');
  // Only a part is compared, because opening the panel adds a mark of its own to the log.
  expect(copied[0]).toContain('[2026-01-02T03:04:05.006Z] dadu-wallets: write failed');
  expect(copied[1]).toBe('[1970-01-01T00:00:00.000Z] no entries');
  press('Copy diagnostics');
  await screen.findByText('Could not copy.');

  press('Close diagnostics');
  press('Diagnostics');
  // Waiting for this mark proves that the list has loaded; without it, the next check would also
  // pass on a list that is still empty.
  await screen.findByText('diag-open');
  expect(screen.queryByText('dadu-wallets: write failed')).toBeNull();
});
