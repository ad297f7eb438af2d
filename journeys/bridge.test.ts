/*
 * Moves tokens between chains and checks the balances on both sides. The journeys cover REVIV to
 * Polygon and back with a later claim, a transfer of the maximum, and a swap of USDC that is
 * delivered once and refunded once. The helpers at the end each drive one step of the form, in the
 * order `choose`, `review`, `confirm`, `finish`. "Bridge submitted" only means that the transfer
 * was sent, so arrivals are polled on the chain.
 */
import { expect } from 'vitest';
import { press } from './coin-steps.ts';
import { journey, type Phone } from './kit.ts';
import { importWallet, KNOWN_ADDRESSES } from './steps.ts';

const ETHEREUM = 1;
const OPTIMISM = 10;
const POLYGON = 137;
const BASE = 8453;
const ARBITRUM = 42161;
const OWNER = KNOWN_ADDRESSES.ethereum;

/**
 * Moves the clock until the transfer can be claimed. The app checks this once a minute. On a busy machine
 * an earlier check may still be under way.
 */
const passUntilClaimable = ({ page }: Phone): Promise<void> =>
  expect
    .poll(
      async () => {
        // A jump fires a due timer at most once, so a round can't pile up many checks.
        await page.clock.fastForward(60_000);
        // The requests of the check take real time, which the jump doesn't give them.
        await page.waitForTimeout(1000);
        return page.getByRole('button', { name: 'Review claim' }).isVisible();
      },
      { interval: 1000 },
    )
    .toBe(true);

journey(
  'REVIV goes to Polygon and back, and can be claimed once, also after a restart',
  async ({ world }) => {
    const phone = await world.openPhone();
    await phone.context.clock.install();
    // The app has to load again after the clock is installed, so that its timers belong to the
    // controlled clock from the start.
    await phone.restart();
    await importWallet(phone);
    const { evm, bridges } = world.sandbox.services;
    // REVIV has 8 decimals here, and the division of bigints drops any fraction, so the results
    // are whole tokens.
    const revivOn = (id: number) => evm.chain(id).token('REVIV').balanceOf(OWNER) / 10n ** 8n;

    await press(phone, 'Bridge');
    await choose(phone, 'REVIV', 'Ethereum');
    await phone.page.getByRole('tab', { name: 'Any token (cross-chain)' }).click();
    await press(phone, 'Destination chain Polygon');
    await phone.page.getByRole('tab', { name: 'Canonical REVIV' }).click();
    await review(phone, '100');
    await confirm(phone);
    // This direction needs a second approval after the one in `confirm`. The way back from Polygon
    // needs only one.
    await approve(phone);
    await finish(phone);
    // Polygon held 1000 before, so 100 more make 1100.
    await expect.poll(() => revivOn(POLYGON)).toBe(1100n);

    await press(phone, 'Bridge');
    await choose(phone, 'REVIV', 'Polygon');
    await press(phone, 'Destination chain Ethereum');
    await review(phone, '1000');
    await confirm(phone);
    await phone.page.getByText('Bridge submitted').waitFor();
    // The restart comes between the burn and the claim, so the claim listed below must come from
    // what the app has kept.
    await phone.restart();
    await press(phone, 'Unlock');

    const { page } = phone;
    await press(phone, 'Bridge');
    await page.getByRole('button', { name: /^Claim REVIV on Ethereum\s+1000 REVIV · 0x/ }).click();
    await page.getByText('Waiting for the checkpoint').waitFor();
    // The checkpoint is made only after the app has shown that it waits for one, so both states
    // are seen.
    bridges.checkpoint();
    await passUntilClaimable(phone);
    await press(phone, 'Review claim');
    await approve(phone);
    await page.getByText('Claim submitted').waitFor();
    // 1000 at the start, less the 100 sent, plus the 1000 claimed, gives 1900.
    await expect.poll(() => revivOn(ETHEREUM)).toBe(1900n);
    await press(phone, 'Done');
    // The form must be visible first. Waiting for "hidden" also succeeds when the text isn't there
    // yet, so on its own it could pass before the screen is drawn.
    await page.getByRole('button', { name: /^Choose source asset/ }).waitFor();
    await page.getByText('Claim REVIV on Ethereum').waitFor({ state: 'hidden' });

    // The user can also claim on the screen with the result of the burn. Afterwards that screen doesn't
    // offer the claim again.
    await choose(phone, 'REVIV', 'Polygon');
    await press(phone, 'Destination chain Ethereum');
    // This is the rest on Polygon: 1100 − 1000 = 100.
    await review(phone, '100');
    await confirm(phone);
    await press(phone, 'Claim on Ethereum');
    await page.getByText('Waiting for the checkpoint').waitFor();
    // Closing the claim leads back to the result of the burn, from which it can be opened again.
    await page.keyboard.press('Escape');
    await page.getByText('Bridge submitted').waitFor();
    await press(phone, 'Claim on Ethereum');
    // The burn must be mined before the checkpoint is made, so that there is something for it to
    // cover.
    await expect.poll(() => evm.chain(POLYGON).transactions.at(-1)?.state).toBe('mined');
    bridges.checkpoint();
    await passUntilClaimable(phone);
    await press(phone, 'Review claim');
    await approve(phone);
    await page.getByText('Claim submitted').waitFor();
    await press(phone, 'Done');
    await page.getByText('TOTAL BALANCE').waitFor();
  },
);

journey('"MAX" sends all REVIV that LayerZero can transfer', async ({ world }) => {
  const phone = await world.openPhone();
  const { evm } = world.sandbox.services;
  const revivOn = (id: number) => evm.chain(id).token('REVIV');
  // This is 123.45678901 REVIV. The transfer carries six decimals, so 123.456789 goes out and the
  // last unit stays behind.
  revivOn(ETHEREUM).setBalance(OWNER, 12_345_678_901n);
  await importWallet(phone);
  await press(phone, 'Bridge');
  await choose(phone, 'REVIV', 'Ethereum');
  await press(phone, 'Use maximum balance');
  await press(phone, 'Review bridge');
  await phone.page.getByText('123.456789 REVIV').first().waitFor();
  await confirm(phone);
  await approve(phone);
  await finish(phone);
  // Optimism is the destination without being chosen. It held 1000 REVIV, or 100,000,000,000
  // units, and gains 12,345,678,900.
  await expect.poll(() => revivOn(OPTIMISM).balanceOf(OWNER)).toBe(112_345_678_900n);
  expect(revivOn(ETHEREUM).balanceOf(OWNER)).toBe(1n);
});

journey('USDC on Base becomes ether on Arbitrum, or is refunded', async ({ world }) => {
  const phone = await world.openPhone();
  await phone.context.clock.install();
  await phone.restart();
  await importWallet(phone);
  const { page } = phone;
  const { evm, swap } = world.sandbox.services;
  const [base, arbitrum] = [evm.chain(BASE), evm.chain(ARBITRUM)];
  const ether = arbitrum.balanceOf(OWNER);

  // Stops at the review, because the next steps differ: the first transfer needs an approval of
  // USDC, the second doesn't ask for one again.
  const send = async () => {
    await press(phone, 'Bridge');
    await choose(phone, 'USDC', 'Base');
    await press(phone, 'Destination chain Arbitrum');
    await review(phone, '150');
  };
  /** Waits until the app has asked for the transfer's status a second time. */
  const follow = async () => {
    await page.getByText('Bridge submitted').waitFor();
    await expect.poll(() => base.transactions.at(-1)?.state).toBe('mined');
    // The installed clock keeps running by itself, so this wait lets the first timers fire before
    // the jump.
    await page.waitForTimeout(5500);
    await page.clock.fastForward(20_000);
  };
  await send();
  // Mining is stopped so that the message about the unconfirmed approval stays long enough to be
  // seen.
  base.isMining = false;
  await approve(phone);
  await page.getByText('Waiting for the network to confirm the approval of USDC').waitFor();
  base.isMining = true;
  await confirm(phone);
  await follow();
  await page.getByText('Delivered to Arbitrum.').waitFor();
  // Only an increase is checked, since the amount of ether depends on the quote.
  expect(arbitrum.balanceOf(OWNER)).toBeGreaterThan(ether);
  await press(phone, 'Done');

  // The outcome is set before the transfer is sent, and the first transfer isn't affected.
  swap.onNextTransfer('refunded');
  await send();
  await confirm(phone);
  await follow();
  await page.getByText('Bridge failed', { exact: true }).waitFor();
  await page.getByText('The tokens were refunded').waitFor();
  // USDC has six decimals, so this is 350: 500 less the 150 delivered. Without the refund it would
  // be 200.
  expect(base.token('USDC').balanceOf(OWNER)).toBe(350_000_000n);
});

async function choose(phone: Phone, symbol: string, chain: string): Promise<void> {
  const { page } = phone;
  await page.getByRole('button', { name: /^Choose source asset/ }).click();
  await page.getByRole('textbox', { name: /^Search / }).fill(symbol);
  // The comma ends the symbol, so a longer symbol with the same beginning doesn't match. The chain
  // at the end of the text tells apart rows of one token on several chains. Both values go into
  // the patterns unescaped, so they must be free of special characters.
  await page
    .getByRole('button', { name: new RegExp(`^${symbol}, `) })
    .filter({ hasText: new RegExp(`${chain}$`) })
    .click();
}

async function review(phone: Phone, amount: string): Promise<void> {
  await phone.page.getByRole('textbox', { name: /^Amount/ }).fill(amount);
  await press(phone, 'Review bridge');
}

const approve = (phone: Phone) => press(phone, 'Approve');

async function confirm(phone: Phone): Promise<void> {
  // The app's own confirmation comes first, and only then does the wallet ask for its approval.
  await press(phone, 'Confirm and sign');
  await approve(phone);
}

async function finish(phone: Phone): Promise<void> {
  await phone.page.getByText('Bridge submitted').waitFor();
  await press(phone, 'Done');
}
