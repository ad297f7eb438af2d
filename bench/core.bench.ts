/*
 * Takes two measurements of the wallet core, one after the other, so that they do not disturb each
 * other. The first runs the vault in Node with tables and files in memory, and relates a whole
 * unlock to one bare key derivation. The second opens the bridges in Chromium and looks for the
 * longest time in which the page's thread could not run a timer.
 */
import { chromium } from 'playwright-core';
import { openBridges, serveBridges } from '../journeys/core-kit.ts';
import { findChromium } from '../scripts/chromium.mjs';
import { memoryFiles } from '../src/platform/storage/files.ts';
import { memoryTable } from '../src/platform/storage/table.ts';
import { deriveEntryKey, measureEntryCost } from '../src/platform/vault/seal.ts';
import { createVault } from '../src/platform/vault/vault.ts';
import type { CoinType } from '../src/platform/wallet-core.ts';
import { report } from './kit.ts';

const PIN = '135790';
const COINS: readonly CoinType[] = [
  'ETHEREUM',
  'SOLANA',
  'BITCOIN',
  'LITECOIN',
  'DOGECOIN',
  'BITCOINCASH',
  'RIPPLE',
  'TRON',
  'STELLAR',
  'ALGORAND',
  'TEZOS',
  'POLKADOT',
  'TON',
  'SUI',
  'MONERO',
];

await reportUnlock();
await reportPageThread();

/**
 * The key derivation from the PIN is slow on purpose. So the whole unlock is measured as a multiple of it.
 */
async function reportUnlock(): Promise<void> {
  // Whatever method the vault calls on this object, it gets an async function that answers false.
  const nobody = new Proxy({}, { get: () => async () => false }) as never;
  // Used for the vault and for the bare derivation below. With different costs the ratio would say
  // nothing about the remaining work.
  const cost = await measureEntryCost();
  const { core, lock } = createVault({
    table: memoryTable(),
    files: memoryFiles(),
    chooseCost: async () => cost,
    biometric: nobody,
    entryPrompt: nobody,
  });
  await core.generateAndStore(128);
  await core.unlock('Dadu App');
  await lock.setPin(PIN);
  await lock.setLockConfig('{"method":"pin"}');

  const ratios: number[] = [];
  for (let round = 0; round < 3; round += 1) {
    // The measured part checks the PIN, opens the vault and derives the 15 addresses at the same
    // time.
    const start = performance.now();
    await core.softCheck('pin', PIN);
    const token = await core.openVault('Unlock your wallet');
    await Promise.all(COINS.map((coin) => core.deriveAddressWithPath(token, coin, '')));
    const unlocked = performance.now();
    // Locks again, so that the next round has to go through the whole unlock.
    await core.lock(token);
    await deriveEntryKey(PIN, new Uint8Array(16), cost);
    // If the unlock takes 660 ms and the part after it 600 ms, the ratio is 1.1, reported as 110
    // of 150 %.
    ratios.push((unlocked - start) / (performance.now() - unlocked));
  }
  // The middle one of three sorted ratios.
  const middle = ratios.sort((a, b) => a - b)[1] ?? Number.NaN;
  report(
    'from the PIN to the addresses of all coins',
    Math.round(100 * middle),
    150,
    '% of the key derivation alone',
  );
}

async function reportPageThread(): Promise<void> {
  const served = await serveBridges();
  const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
  const page = await openBridges(browser, served.address);
  // The function runs in the browser and cannot see this module's constants, so the PIN is passed
  // as an argument.
  const longestMs = await page.evaluate(async (pin) => {
    const { core, lock } = window.bridges;
    // Without the bridges the report shows NaN instead of a pause that looks short.
    if (!core || !lock) return Number.NaN;
    await core.generateAndStore(128);
    const token = await core.unlock('Dadu App');
    let longestMs = 0;
    let last = performance.now();
    // While the thread is busy, the timer cannot fire. If a tick comes 30 ms after the last one,
    // the pause was about 30 ms. Setting the PIN and deriving the address also happen while it
    // runs.
    const timer = setInterval(() => {
      longestMs = Math.max(longestMs, performance.now() - last);
      last = performance.now();
    }, 1);
    await lock.setPin(pin);
    const { address } = await core.deriveAddress(token, 'evm', 0);
    const payment = { from: address, to: address, value: 1, nonce: 0, gas: 21000, gasPrice: 1 };
    const tx = JSON.stringify(payment);
    // All 200 are requested at once, without waiting for one signature before asking for the next.
    await Promise.all(
      Array.from({ length: 200 }, () => core.signEvmTransaction(token, 0, tx, 1, '')),
    );
    clearInterval(timer);
    return longestMs;
  }, PIN);
  await browser.close();
  await served.close();
  report(
    'longest pause of the page while 200 payments are signed',
    Math.round(longestMs),
    50,
    'ms',
  );
}
