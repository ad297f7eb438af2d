// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { reportAppState } from '../../platform/app-state.ts';
import { writeClipboard } from '../../platform/clipboard.ts';
import type { DaduWalletCore } from '../../platform/wallet-core.ts';
import { copyPhrase } from './phrases.ts';
import { SecuritySettingsScreen } from './SecuritySettingsScreen.tsx';
import { openTestVault } from './test-vault.ts';

/**
 * Six digits, the fewest that a new PIN may have.
 */
const PIN = '135790';

/**
 * Renders the screen on a test vault and returns the vault's parts, so a test can compare what the
 * lock has stored with what is shown.
 */
async function openScreen({ hasPin = false } = {}) {
  const phone = await openTestVault();
  if (hasPin) {
    // The PIN is stored before the config names it as the method, so the lock is never set to a
    // PIN that doesn't exist yet.
    await phone.lock.setPin(PIN);
    await phone.lock.setLockConfig('{"method":"pin"}');
  }
  const { sessionToken } = phone;
  const { unmount } = render(
    <SecuritySettingsScreen sessionToken={sessionToken} onLockNow={() => {}} device={phone} />,
  );
  // The screen draws nothing until the config has been loaded, so this waits for the first real
  // content.
  await screen.findByText('APP LOCK');
  return { ...phone, unmount };
}

/**
 * Throws when no button or more than one has this name, so a wrong label fails the test at once.
 */
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.click(button(name));
async function confirmWithPin(): Promise<void> {
  await screen.findByText('Enter your PIN');
  // No press on Confirm follows: the sixth digit has to be enough to submit the PIN.
  for (const digit of PIN) press(digit);
  // The delete key exists only in the PIN entry, so its absence shows that the gate has closed.
  // Later presses then can't hit the gate's own Cancel button.
  await vi.waitFor(() => expect(screen.queryByLabelText('Delete digit')).toBeNull());
}
/**
 * Saving is asynchronous, so the pressed state is polled instead of being read right after the
 * click.
 */
const whenPressed = (name: string) =>
  vi.waitFor(() => expect(button(name).getAttribute('aria-pressed')).toBe('true'));

// The app state and the stubbed globals outlive a test. One test ends with the app in the
// background, and the next would start there without this reset.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  reportAppState('active');
});

test('without a vault lock the screen is empty', () => {
  // Null has to be passed explicitly, as undefined would select the default device.
  const { container } = render(
    <SecuritySettingsScreen sessionToken="" onLockNow={() => {}} device={null} />,
  );
  expect(container.textContent).toBe('');
});

test('a lock with a stand-in button isn’t described as a seal', async () => {
  const { owner, lock } = await openScreen();
  fireEvent.click(screen.getByRole('radio', { name: 'Biometric' }));
  await screen.findByText(/hardware-verified/);
  // Removes the first screen, so that its texts can't satisfy the queries after the second render.
  cleanup();
  owner.isButton = true;
  render(
    <SecuritySettingsScreen
      sessionToken=""
      onLockNow={() => {}}
      device={{ core: {} as DaduWalletCore, lock }}
    />,
  );
  await screen.findByText(/it protects nothing/);
  expect(screen.queryByText(/sealed behind your device/)).toBeNull();
});

// Leading zeros are dropped, so "0090" is 90 minutes or 5400 seconds. In "1x5000" the letter is
// ignored, and the remaining 15000 is limited to 1440 minutes, a day. "5" equals one of the
// presets and selects that chip instead of a custom one.
test.each([
  ['0090', 5400, 'Custom 90m'],
  ['1x5000', 86_400, 'Custom 1440m'],
  ['5', 300, '5 min'],
])('"%s" typed as auto-lock minutes', async (typed, sec, chip) => {
  const { lock } = await openScreen();
  // Starts from a setting that none of the cases expects, so the case with 5 minutes can't pass
  // merely because that was already set.
  press('1 min');
  await whenPressed('1 min');
  press('Custom');
  const field = screen.getByLabelText('Custom auto-lock minutes');
  const save = button('Set custom auto-lock');
  // An empty field, zero and text without a digit all leave nothing to save.
  for (const nothing of ['', '0', 'x']) {
    fireEvent.change(field, { target: { value: nothing } });
    expect(save.getAttribute('aria-disabled')).toBe('true');
  }
  fireEvent.change(field, { target: { value: typed } });
  fireEvent.click(save);
  await whenPressed(chip);
  expect((await lock.getLockConfig()).autoLockSec).toBe(sec);
});

test('erase-after-10 needs two confirmations to turn on, and one to turn off', async () => {
  const { lock } = await openScreen({ hasPin: true });
  const [off, on] = ['Never erase', 'Erase wallet after 10 failed attempts'] as const;
  const wipeAfterFails = async () => (await lock.getLockConfig()).wipeAfterFails;
  press(on);
  await confirmWithPin();
  // Cancels the question that follows the PIN. A correct PIN alone must not turn erasing on.
  fireEvent.click(await screen.findByText('Cancel'));
  expect(await wipeAfterFails()).toBe(0);

  press(on);
  await confirmWithPin();
  fireEvent.click(await screen.findByText('Turn on'));
  await whenPressed(on);
  expect(await wipeAfterFails()).toBe(10);

  // Turning it off asks for the PIN but shows no question afterwards.
  press(off);
  await confirmWithPin();
  await whenPressed(off);
  expect(await wipeAfterFails()).toBe(0);
});

test('phrases hide a minute after the last one was revealed, and at once in the background', async () => {
  const { phrase } = await openScreen();
  // The reveal button is drawn only while the phrase is hidden, so its absence means that the
  // words are shown.
  const isShown = (name: string) => screen.queryByRole('button', { name }) === null;
  const [wallet, monero] = ['Reveal recovery phrase', 'Reveal Monero phrase (25 words)'] as const;
  // Only these two functions are faked; the other clocks and timers keep running as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const reveal = async (name: string) => {
    press(name);
    // Under fake timers waitFor moves the clock forward by its interval at each check. An interval
    // of 0 keeps the times below exact.
    await vi.waitFor(() => expect(isShown(name)).toBe(true), { interval: 0 });
  };
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

  await reveal(wallet);
  for (const word of phrase.split(' ')) expect(screen.getAllByText(word).length).toBeGreaterThan(0);
  // The wallet phrase appears at 0 and the Monero phrase at 50 s, which restarts the minute for
  // both. At 109 s both are still shown, although the first is older than a minute; at 110.5 s
  // both are gone.
  await wait(50_000);
  await reveal(monero);
  await wait(59_000);
  expect([isShown(wallet), isShown(monero)]).toEqual([true, true]);
  await wait(1500);
  expect([isShown(wallet), isShown(monero)]).toEqual([false, false]);

  await reveal(wallet);
  act(() => reportAppState('inactive'));
  expect(isShown(wallet)).toBe(false);
  // Coming back to the app must not bring the words back.
  act(() => reportAppState('active'));
  expect(isShown(wallet)).toBe(false);

  // Here the app leaves the foreground while the phrase is still being fetched. Words that arrive
  // late must not be shown.
  press(wallet);
  act(() => reportAppState('inactive'));
  await wait(100);
  expect(isShown(wallet)).toBe(false);
});

test('a copied phrase leaves the clipboard after 45 seconds, even if the screen is closed', async () => {
  const { phrase, unmount } = await openScreen();
  let clipboard = '';
  const writeText = async (text: string) => {
    clipboard = text;
  };
  vi.stubGlobal('navigator', { clipboard: { writeText } });
  press('Reveal recovery phrase');
  await screen.findByText('Copy');
  // Faked only after findByText, which needs running timers for its polling.
  vi.useFakeTimers();
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

  press('Copy');
  await wait(0);
  expect(button('Copied')).toBeTruthy();
  expect(clipboard).toBe(phrase);
  await wait(30_000);
  // The second copy, at 30 s, restarts the 45 seconds. At 74 s the phrase is still there, though
  // the first copy's time ended at 45 s; at 75.5 s it is gone.
  press('Copy');
  await wait(0);
  // The clearing must not depend on a mounted component, so the screen is closed before the time
  // is up.
  unmount();
  await wait(44_000);
  expect(clipboard).toBe(phrase);
  await wait(1500);
  expect(clipboard).toBe('');

  // Something else copied in the meantime must survive: the timer may only remove the phrase, not
  // a newer text.
  await copyPhrase(phrase.split(' '));
  await writeClipboard('an address');
  await vi.advanceTimersByTimeAsync(45_000);
  expect(clipboard).toBe('an address');
});
