/*
 * Swaps are made in the app and then checked on the sandbox's chains, mostly as exact balances in
 * the smallest unit. The usual path is to choose two assets, review an amount, confirm and finish,
 * with the helpers at the bottom. Several journeys disturb this path with a manipulated swap, a
 * late quote, a moving price or a lost answer. Such a disturbance is set before the step that it
 * affects, because it applies to what comes next.
 */
import { expect } from 'vitest';
import { USDC } from '../sandbox/solana/accounts.ts';
import { press } from './coin-steps.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, KNOWN_ADDRESSES } from './steps.ts';

/**
 * These ids select the sandbox's chain. On the phone, the same chains are chosen by name.
 */
const BASE = 8453;
const ZKSYNC = 324;

journey('ether is swapped for USDC on Base, and back by a signed order', async ({ world }) => {
  const phone = await world.openPhone();
  await importWallet(phone);
  const chain = world.sandbox.services.evm.chain(BASE);
  const usdc = () => chain.token('USDC').balanceOf(KNOWN_ADDRESSES.ethereum);

  await press(phone, 'Swap');
  await choose(phone, 'source', 'ETH', 'Base');
  await choose(phone, 'destination', 'USDC', 'Base');
  await review(phone, '0.1');
  await confirm(phone);
  await finish(phone);
  // Polls because the swap is only submitted at this point. USDC has six decimals, so this is
  // 799.10.
  await expect.poll(usdc).toBe(799_100_000n);

  await press(phone, 'Swap');
  await choose(phone, 'source', 'USDC', 'Base');
  await choose(phone, 'destination', 'ETH', 'Base');
  await review(phone, '300');
  // Selling a token needs more approvals than selling ether: one before confirming, the one inside
  // confirm, and one more after it.
  await press(phone, 'Approve');
  await confirm(phone);
  await press(phone, 'Approve');
  await finish(phone);
  // Exactly 300 USDC less than before: 799.10 - 300 = 499.10.
  await expect.poll(usdc).toBe(499_100_000n);
});

journey(
  '"MAX" sells all ether except the fee, on a chain where a swap needs much gas',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    await importWallet(phone);
    const chain = world.sandbox.services.evm.chain(ZKSYNC);
    // 10^15 wei are the 0.001 ETH that the app shows below.
    chain.setBalance(KNOWN_ADDRESSES.ethereum, 10n ** 15n);
    await press(phone, 'Swap');
    await choose(phone, 'source', 'ETH', 'zkSync Era');
    await choose(phone, 'destination', 'USDC', 'zkSync Era');
    await page.getByText('Balance: 0.001 ETH').waitFor();
    await press(phone, 'Use maximum balance');
    await press(phone, 'Review swap');
    await confirm(phone);
    await finish(phone);
    await expect.poll(() => chain.transactions.at(-1)?.state).toBe('mined');
    // Less than a tenth of the balance may remain. That the swap was mined shows that the amount
    // kept back did cover the fee.
    expect(chain.balanceOf(KNOWN_ADDRESSES.ethereum)).toBeLessThan(10n ** 14n);
  },
);

journey('SOL is swapped for USDC; a swap that takes more is not signed', async ({ world }) => {
  const phone = await world.openPhone();
  const { solana, jupiter } = world.sandbox.services;
  await createWallet(phone);
  await press(phone, 'Swap');
  await choose(phone, 'source', 'SOL', 'Solana');
  await choose(phone, 'destination', 'USDC', 'Solana');
  await review(phone, '2');
  // The service sends the price impact as a fraction: 0.01 means 1%.
  await phone.page.getByText('1.00%').waitFor();
  const refusal = phone.page.getByText('The swap would do more than you have agreed to');
  // A trick applies to one swap, so it is set anew before each attempt. The review stays open
  // after a refusal and can be confirmed again.
  for (const trick of ['takes-more', 'leaves-delegate'] as const) {
    jupiter.onNextSwap(trick);
    await confirm(phone);
    await refusal.waitFor();
  }
  // Nothing may have reached the chain, although the user approved twice.
  expect(solana.payments).toEqual([]);

  await confirm(phone);
  await finish(phone);
  await expect.poll(() => solana.payments.map(({ state }) => state)).toEqual(['landed']);
  // 359.64 USDC less 1.07892, which is 0.3% of it, gives 358.56108. With the 250 that were there
  // before, the balance is 608.56108.
  const bought = 359_640_000n - 1_078_920n;
  expect(solana.tokens(solana.payments[0]?.from ?? '', USDC)).toBe(250_000_000n + bought);
});

journey(
  'the swap on the screen is signed; if the price moves too far, it costs only the fee',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    const { swap, evm } = world.sandbox.services;
    const chain = evm.chain(1);
    await createWallet(phone);
    await press(phone, 'Swap');
    swap.onNext('zerox-swap', 'overtaken');
    // Starts waiting before the review, so the request can't slip by.
    const isAsked = page.waitForRequest(/zerox-swap/);
    await review(phone, '0.5');
    await isAsked;
    // The amount changes only when the request for 0.5 is already out, so an outdated answer can
    // still come in.
    await review(phone, '0.4');
    await page.getByText('0.4 ETH').waitFor();
    swap.onNext('zerox-swap', 'overtaken');
    // The same race with the tolerance: the second choice, 0.1%, has to win.
    for (const tolerance of ['1%', '0.1%']) {
      await press(phone, 'Slippage tolerance');
      await press(phone, `${tolerance} slippage`);
      await press(phone, 'Apply');
    }
    // The thousands are separated by a narrow no-break space, so a normal space would not match.
    await page.getByText('1\u202f195.2036 USDC').waitFor();

    // Mining pauses so that the price can move after the swap is signed but before it is carried
    // out.
    chain.isMining = false;
    await confirm(phone);
    await page.getByText('Swap submitted').waitFor();
    // The price falls by 0.5%: more than the new tolerance of 0.1%, but less than the earlier one of 1%.
    swap.zerox.move(-50);
    chain.isMining = true;
    await page.getByText('Swap failed').waitFor();
    const [trade] = chain.transactions;
    // In wei this is 0.4 ETH. A value of 0.5 would mean that the outdated swap was signed.
    expect(trade).toMatchObject({ value: 400_000_000_000_000_000n, state: 'failed' });
    // A failed trade returns its 0.4 ETH, so only gas is missing. The limit is 1.99 ETH.
    expect(chain.balanceOf(trade?.from ?? '')).toBeGreaterThan(1_990_000_000_000_000_000n);
  },
);

journey('a retry after a lost answer does not swap twice', async ({ world }) => {
  const phone = await world.openPhone();
  const chain = world.sandbox.services.evm.chain(1);
  await createWallet(phone);
  await press(phone, 'Swap');
  await review(phone, '0.5');
  // Has to be set before confirming, as it affects the next transaction that is sent.
  chain.onNextSend('vanish');
  await confirm(phone);
  await phone.page.getByText(/the network did not answer/).waitFor();
  await phone.page.getByText('View queued sends').click();
  await phone.page.getByRole('button', { name: 'Retry' }).waitFor();
  // The app would notice by itself that the payment was mined. The delay lets the user press first.
  chain.behave({ delayMs: 1000 });
  await press(phone, 'Retry');
  await phone.page.getByText('Nothing queued').waitFor();
  // A second swap would add a second entry to this list.
  expect(chain.transactions.map(({ state }) => state)).toEqual(['mined']);
});

/**
 * The symbol is matched up to its comma, so a longer symbol with the same beginning is passed
 * over, and the chain must end the row's text. Both become part of a pattern and must not contain
 * special characters.
 */
async function choose(phone: Phone, side: 'source' | 'destination', symbol: string, chain: string) {
  const { page } = phone;
  await page.getByRole('button', { name: new RegExp(`^Choose ${side} asset`) }).click();
  await page.getByRole('textbox', { name: /^Search / }).fill(symbol);
  await page
    .getByRole('button', { name: new RegExp(`^${symbol}, `) })
    .filter({ hasText: new RegExp(`${chain}$`) })
    .click();
}

/**
 * Filling replaces the earlier amount, so a second call changes the swap instead of appending
 * digits.
 */
async function review(phone: Phone, amount: string): Promise<void> {
  await phone.page.getByRole('textbox', { name: 'Amount to swap' }).fill(amount);
  await press(phone, 'Review swap');
}

/**
 * Doesn't wait for a result, because callers expect different ones: success, a refusal or a lost
 * answer.
 */
async function confirm(phone: Phone): Promise<void> {
  await press(phone, 'Confirm and sign');
  await press(phone, 'Approve');
}

/**
 * Submitted doesn't mean mined, so callers that check balances poll the chain afterwards.
 */
async function finish(phone: Phone): Promise<void> {
  await phone.page.getByText('Swap submitted').waitFor();
  await press(phone, 'Done');
}
