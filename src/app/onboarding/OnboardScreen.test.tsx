// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { buildPairResponse, parsePairOffer } from '../../core/pairing.ts';
import { reportAppState } from '../../platform/app-state.ts';
import { pressBack } from '../../platform/back.ts';
import { readDrawnCode } from '../../ui/qr/read-drawn-code.ts';
import { OnboardScreen } from './OnboardScreen.tsx';

/**
 * Twelve words, eleven of them the same. "about" occurs once, so a query for a single element can
 * tell whether the words are visible.
 */
const PHRASE = `${'abandon '.repeat(11)}about`;
const onDone = vi.fn();
const onImport = vi.fn();

const show = (words = PHRASE, error: string | null = null) => (
  <OnboardScreen words={words} error={error} onDone={onDone} onImport={onImport} />
);
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.click(button(name));
/**
 * Reads the state from the accessibility attribute, which is also what a screen reader gets.
 */
const isEnabled = (name: string) => button(name).getAttribute('aria-disabled') !== 'true';
const moveApp = (state: 'active' | 'inactive' | 'background') => act(() => reportAppState(state));

// A reset also removes prepared return values, so a promise set up in one test can't reach the
// next.
beforeEach(() => vi.resetAllMocks());
afterEach(() => {
  cleanup();
  // The app state is kept outside the components and would outlast a test that ends in the
  // background. It is set back after the unmounting, when no screen reacts to it any more.
  reportAppState('active');
});

test('continues only after the user has confirmed that he wrote down the words', () => {
  // Without words the button is there but disabled. The words come later, as a new property of the
  // same screen.
  const { rerender } = render(show(''));
  expect(isEnabled('Continue')).toBe(false);
  rerender(show());
  expect(screen.getAllByText('abandon')).toHaveLength(11);
  press('Continue');
  expect(onDone).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole('checkbox', { name: 'I have written down my recovery phrase' }));
  press('Continue');
  expect(onDone).toHaveBeenCalledOnce();
});

test('shows why there are no words', () => {
  render(show('', 'Could not create wallet: disk full'));
  expect(screen.getByRole('alert').textContent).toBe('Could not create wallet: disk full');
  // There is nothing to write down or to continue with, so no button is offered either.
  expect(screen.queryByRole('button')).toBeNull();
});

test('hides the words while the app is not in front', () => {
  render(show());
  for (const state of ['inactive', 'background'] as const) {
    moveApp(state);
    expect(screen.queryByText('about')).toBeNull();
    moveApp('active');
    expect(screen.getByText('about')).toBeTruthy();
  }
  // "Show again" works even while the app is still inactive, but it doesn't last: the next move to
  // the background hides the words again.
  moveApp('inactive');
  press('Show recovery phrase again');
  expect(screen.getByText('about')).toBeTruthy();
  moveApp('background');
  expect(screen.queryByText('about')).toBeNull();
});

test('hides a typed phrase while the app is not in front', () => {
  render(show());
  press('Import an existing recovery phrase');
  const field = screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Recovery phrase' });
  fireEvent.change(field, { target: { value: PHRASE } });
  // The field is emptied, yet the text isn't lost: it is back as soon as the app is active.
  moveApp('background');
  expect(field.value).toBe('');
  moveApp('active');
  expect(field.value).toBe(PHRASE);
});

test('a phrase can be imported as typed, once its number of words is right', () => {
  render(show());
  press('Import an existing recovery phrase');
  const field = screen.getByRole('textbox', { name: 'Recovery phrase' });
  for (const [attribute, value] of [
    ['autocomplete', 'off'],
    ['autocorrect', 'off'],
    ['autocapitalize', 'none'],
    ['spellcheck', 'false'],
  ] as const) {
    expect(field.getAttribute(attribute)).toBe(value);
  }
  // Puts a line break between the words and spaces around the whole, as pasted text may have.
  const typed = ` ${PHRASE.replaceAll(' ', ' \n ')} `;
  // 12 + 1 = 13 words are refused and 12 + 12 = 24 accepted. Numbers before the words, as in a
  // copied list, aren't counted as words.
  for (const [text, isRight] of [
    ['', false],
    ['  ', false],
    [`${PHRASE} about`, false],
    [`${PHRASE} ${PHRASE}`, true],
    [`${PHRASE} ${PHRASE}`.replace(/\w+/g, '1. $&'), true],
    [typed, true],
  ] as const) {
    fireEvent.change(field, { target: { value: text } });
    expect(isEnabled('Import')).toBe(isRight);
  }
  // The typed text outlasts the way back and forth, and it is handed over unchanged, with its
  // spaces and line breaks.
  press('Back to new wallet');
  press('Import an existing recovery phrase');
  press('Import');
  expect(onImport.mock.calls).toEqual([[typed]]);
});

test('while another phrase is being stored, nothing leads back to the new words', async () => {
  let finish = () => {};
  // The promise keeps the import unfinished until the test calls finish. Its callback runs at
  // once, so finish is set before the screen is rendered.
  onImport.mockReturnValueOnce(new Promise<void>((resolve) => (finish = resolve)));
  render(show());
  press('Import an existing recovery phrase');
  fireEvent.change(screen.getByRole('textbox'), { target: { value: PHRASE } });
  press('Import');
  // The back button has no effect during the import. The same press works below, after the import
  // has ended.
  act(() => void pressBack());
  expect(screen.queryByText('Create your wallet')).toBeNull();
  await act(async () => finish());
  act(() => void pressBack());
  screen.getByText('Create your wallet');
});

test.each([
  ['the new one', () => press('Back to new wallet')],
  [
    'a corrected one',
    () => fireEvent.change(screen.getByRole('textbox'), { target: { value: PHRASE } }),
  ],
])('an error about a typed phrase isn’t shown beside %s', (_, goOn) => {
  // The error stays in the properties throughout, so the screen itself has to stop showing it
  // after either action.
  const { rerender } = render(show());
  press('Import an existing recovery phrase');
  rerender(show(PHRASE, 'Could not import that phrase'));
  screen.getByRole('alert');
  goOn();
  expect(screen.queryByRole('alert')).toBeNull();
});

test('receives the phrase from another phone', async () => {
  render(show());
  press('Pair with your other device');
  const oldPhone = await testPerson();
  // The offer is read from the code as drawn on the screen, as the other phone would scan it.
  const offer = parsePairOffer(readDrawnCode(await screen.findByRole('img')));
  // The user compares this key with the one that his old phone has scanned.
  screen.getByText(offer?.eph ?? '');
  const reply = await buildPairResponse(oldPhone, PHRASE, offer?.eph ?? '');
  // Made for the old phone's own key instead of the one in the offer, so it doesn't belong to this
  // pairing.
  const foreign = await buildPairResponse(oldPhone, PHRASE, oldPhone.key);

  for (const { payload } of [foreign, reply]) {
    press('Scan the reply code');
    fireEvent.change(await screen.findByRole('textbox'), { target: { value: payload } });
    press('Continue');
    expect(screen.queryByRole('textbox')).toBeNull();
    expect(screen.getByText('That code did not match this pairing. Try again.')).toBeTruthy();
  }
  // The short code of the reply is shown before anything is imported. Only the following
  // "Continue" passes the phrase on.
  expect(screen.getByText(reply.code)).toBeTruthy();
  press('Continue');
  expect(onImport.mock.calls).toEqual([[PHRASE]]);
  expect(await screen.findByText('Create your wallet')).toBeTruthy();
});

test('a pairing ends with the back button and when the app leaves the foreground', async () => {
  render(show());
  const offers = new Set<string>();
  // Two ways to leave. After the first, the app is active already, and setting it active again
  // changes nothing.
  for (const leave of [() => act(() => void pressBack()), () => moveApp('background')]) {
    press('Pair with your other device');
    offers.add(readDrawnCode(await screen.findByRole('img')));
    leave();
    moveApp('active');
    expect(screen.getByText('Create your wallet')).toBeTruthy();
  }
  // Each pairing draws a new code. If an offer were used again, the set would hold only one.
  expect(offers.size).toBe(2);
});
