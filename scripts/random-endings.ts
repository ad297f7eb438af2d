/**
 * Ends the app at a random moment between "Approve" and the end of a payment, in every way that a phone
 * knows, and compares afterwards what the chain has with what the app says. `npm run endings -- 300 7`
 * makes 300 payments from the seed 7.
 */
import { mkdtempSync, readlinkSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { formatEther, type Hex, parseEther, parseTransaction } from 'viem';
import { importWallet, KNOWN_ADDRESSES } from '../journeys/steps.ts';
import type { ChainTransaction } from '../sandbox/evm/chain.ts';
import type { EvmChain } from '../sandbox/evm/evm.ts';
import type { Reaction } from '../sandbox/evm/node.ts';
import type { Behaviour } from '../sandbox/host.ts';
import { startSandbox } from '../sandbox/sandbox.ts';
import { mulberry32 } from '../src/core/mulberry32.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { findChromium } from './chromium.mjs';

type Phone = Awaited<ReturnType<typeof startPhone>>;

const PHONES = 3;
const FRIEND = `0x${'ab'.repeat(20)}`;
/** A transfer, on its own or once the network is back, and trades by contract calls. */
const KINDS = ['send', 'send', 'queued', 'queued', 'swap', 'bridge'] as const;
/** Most payments have ended by then. */
const LATEST_END_MS = 3000;
/** What the network has lost is broadcast again by then. */
const REST_MS = 8000;
const PATIENCE_MS = 120_000;

/** Half of the nodes do their duty. */
const REACTIONS: readonly Reaction[] = [
  ...Array<Reaction>(6).fill('answer'),
  ...(['break-off', 'silence', 'vanish', 'already-known', 'wrong-id', 'swallow'] as const),
];

/** Gateways that have had enough of the phone for now included. */
const LINES: readonly Behaviour[] = [
  ...(['normal', 'normal'] as const),
  ...[{ delayMs: 50 }, { delayMs: 300 }, { status: 429 }],
];

const ENDINGS: Readonly<Record<string, (phone: Phone) => Promise<unknown>>> = {
  async close(phone) {
    await phone.page.close();
    await phone.openPage();
  },
  reload: ({ page }) => page.reload(),
  async kill(phone) {
    await phone.kill();
    await phone.start();
  },
  async 'second tab'(phone) {
    const first = phone.page;
    await phone.openPage();
    await press(phone.page, 'Use it here');
    // Nobody waits for it: a user may leave it open as well.
    first.close().catch(() => {});
  },
  async 'hanging tab'(phone) {
    await hang(phone.page);
    await phone.openPage();
    await press(phone.page, 'Use it here');
  },
  async 'there and back'(phone) {
    const first = phone.page;
    await phone.openPage();
    await press(phone.page, 'Use it here');
    await unlock(phone.page);
    await phone.use(first);
    await press(first, 'Use it here');
  },
  async lock({ page }) {
    await page.getByRole('tab', { name: 'Profile' }).click();
    await press(page, 'Lock wallet');
  },
};

/** From the wallet to the approval sheet. */
const FORMS = { send: fillInSend, queued: fillInSend, swap: fillInSwap, bridge: fillInBridge };

const [runs = 300, seed = Date.now() % 100_000] = process.argv.slice(2).map(Number);
const random = mulberry32(seed);
const pick = <T>(items: readonly T[]): T => items[Math.floor(random() * items.length)] as T;
const outcomes = new Map<string, number>();
let started = 0;
let failures = 0;

console.log(`${runs} payments from the seed ${seed}`);
await Promise.all(Array.from({ length: PHONES }, usePhone));
for (const [outcome, count] of [...outcomes].sort()) console.log(`${count}`.padStart(5), outcome);
console.log(`${failures} failed`);
process.exitCode = failures > 0 ? 1 : 0;

/** Longer than another tab waits for it to leave. */
async function hang(page: Page): Promise<void> {
  const script = 'for (const end = Date.now() + 5000; Date.now() < end; );';
  page.evaluate(script).catch(() => {});
  // The script has begun by then.
  await new Promise((resolve) => setTimeout(resolve, 50));
}

/** One phone in a world of its own makes one payment after the other. */
async function usePhone(): Promise<void> {
  const sandbox = await startSandbox();
  const chain = sandbox.services.evm.chain(1);
  const phone = await startPhone(`http://${APP_HOSTS_SANDBOX[0]}:${sandbox.port}/`);
  try {
    await importWallet(phone);
    while (started < runs) {
      started += 1;
      await endPayment(phone, chain, started);
    }
  } finally {
    await phone.end();
    await sandbox.close();
  }
}

async function endPayment(phone: Phone, chain: EvmChain, run: number): Promise<void> {
  // Each payment is known by its amount.
  const amount = formatEther(parseEther('0.0001') + BigInt(run) * 10n ** 9n);
  const ending = pick(Object.keys(ENDINGS));
  const afterMs = Math.round(random() ** 2 * LATEST_END_MS);
  const reaction = pick(REACTIONS);
  const line = pick(LINES);
  const kind = pick(KINDS);
  const isQueued = kind === 'queued';
  const disturb = () => {
    chain.onNextSend(reaction);
    chain.behave(line);
  };
  try {
    await phone.setOnline(!isQueued);
    await FORMS[kind](phone.page, amount);
    await phone.page.getByRole('button', { name: 'Reject' }).waitFor();
    if (!isQueued) disturb();
    await press(phone.page, 'Approve');
    if (isQueued) {
      await phone.page.getByText(`Queued to send ${amount} ETH`).waitFor();
      disturb();
      await phone.setOnline(true);
    }
    await phone.page.waitForTimeout(afterMs);
    const said = await readScreen(phone.page);
    await ENDINGS[ending]?.(phone);

    chain.onNextSend(null);
    await unlock(phone.page);
    const retries = await waitForRest(phone.page, chain);
    const payments = countPayments(chain, amount);
    const isBegun = isQueued || phone.handedOver.has(parseEther(amount));
    if (payments > 1) throw new Error(`paid ${payments} times`);
    if (payments === 0 && isBegun)
      throw new Error(`begun and forgotten; the app had said: ${said}`);
    if (payments === 1 && /(Send|Swap|Bridge) failed/.test(said)) {
      throw new Error('what was paid is called failed');
    }
    await phone.closeOthers();
    await compareBalance(phone.page, chain);
    count(`${kind}, ${ending}: ${payments ? 'paid' : 'not begun'}${retries ? ' by "Retry"' : ''}`);
  } catch (error) {
    failures += 1;
    const picture = join(tmpdir(), `ending-${seed}-${run}.png`);
    await phone.page.screenshot({ path: picture }).catch(() => {});
    const plan = { run, kind, ending, afterMs, reaction, line, isQueued, picture };
    console.log(JSON.stringify(plan), String(error));
    await phone.kill();
    await phone.start();
    await unlock(phone.page);
  }
}

async function unlock(page: Page): Promise<void> {
  await press(page, 'Unlock');
  await page.getByRole('tab', { name: 'Wallet' }).click();
}

async function fillInSend(page: Page, amount: string): Promise<void> {
  await press(page, 'Send');
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(FRIEND);
  await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
  await press(page, 'Review send');
}

async function fillInSwap(page: Page, amount: string): Promise<void> {
  await press(page, 'Swap');
  await page.getByRole('textbox', { name: 'Amount to swap' }).fill(amount);
  await press(page, 'Review swap');
  await press(page, 'Confirm and sign');
}

async function fillInBridge(page: Page, amount: string): Promise<void> {
  await press(page, 'Bridge');
  await press(page, 'Destination chain Arbitrum');
  await page.getByRole('textbox', { name: /^Amount/ }).fill(amount);
  await press(page, 'Review bridge');
  await press(page, 'Confirm and sign');
}

/** Sends on what waits for the user, until the app has had nothing to say for a while. Gives the retries. */
async function waitForRest(page: Page, chain: EvmChain): Promise<number> {
  const notice = page.getByRole('button', { name: 'Queued sends' });
  const retry = page.getByRole('button', { name: 'Retry' });
  const deadlineMs = Date.now() + PATIENCE_MS;
  let retries = 0;
  let busyMs = Date.now();
  while (Date.now() - busyMs < REST_MS) {
    if (Date.now() > deadlineMs) throw new Error(`still waiting: ${await readScreen(page)}`);
    // The payment may have taken the chain with it only now.
    chain.behave('normal');
    await page.waitForTimeout(500);
    if (!(await notice.isVisible())) continue;
    busyMs = Date.now();
    // It may go at any moment.
    const isOpen = await notice.click({ timeout: 1000 }).then(
      () => true,
      () => false,
    );
    if (!isOpen) continue;
    // The app may find out by itself at any moment.
    if (await retry.isVisible()) {
      await retry.click({ timeout: 1000 }).then(
        () => {
          retries += 1;
        },
        () => {},
      );
    }
    await press(page, 'Go back');
  }
  return retries;
}

function countPayments(chain: EvmChain, amount: string): number {
  const isAlive = ({ state }: ChainTransaction) => state === 'mined' || state === 'pending';
  const value = parseEther(amount);
  return chain.transactions.filter((tx) => isAlive(tx) && tx.value === value).length;
}

async function compareBalance(page: Page, chain: EvmChain): Promise<void> {
  const balance = formatEther(chain.balanceOf(KNOWN_ADDRESSES.ethereum));
  await press(page, 'Send');
  await page.getByText(`Balance: ${balance} ETH`, { exact: true }).waitFor();
  await press(page, 'Go back');
}

/** A phone that can be killed: its browser is a process of its own, with a folder that outlives it. */
async function startPhone(address: string) {
  const folder = mkdtempSync(join(tmpdir(), 'dadu-endings-'));
  let context: BrowserContext;
  let page: Page;
  /** The amounts that any node was sent. */
  const handedOver = new Set<bigint | undefined>();

  async function openPage(): Promise<void> {
    page = await context.newPage();
    await page.goto(address);
  }

  async function start(): Promise<void> {
    context = await chromium.launchPersistentContext(folder, {
      executablePath: findChromium() ?? undefined,
      viewport: { width: 390, height: 844 },
      reducedMotion: 'reduce',
    });
    context.setDefaultTimeout(30_000);
    context.on('request', (request) => {
      const [, raw] =
        request.postData()?.match(/"eth_sendRawTransaction","params":\["(0x\w+)/) ?? [];
      if (raw) handedOver.add(parseTransaction(raw as Hex).value);
    });
    await openPage();
  }

  async function kill(): Promise<void> {
    const isGone = new Promise((resolve) => context.once('close', resolve));
    // The browser's lock on its folder names the host and the process.
    process.kill(Number(readlinkSync(join(folder, 'SingletonLock')).split('-').at(-1)), 'SIGKILL');
    await isGone;
  }

  await start();
  return {
    get page() {
      return page;
    },
    start,
    openPage,
    async use(next: Page) {
      page = next;
      await page.bringToFront();
    },
    async closeOthers() {
      await Promise.all(context.pages().map((each) => each !== page && each.close()));
    },
    kill,
    handedOver,
    setOnline: (isOnline: boolean) => context.setOffline(!isOnline),
    async end() {
      await context.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}

function press(page: Page, name: string): Promise<void> {
  return page.getByRole('button', { name, exact: true }).click();
}

async function readScreen(page: Page): Promise<string> {
  return (await page.locator('body').innerText()).replace(/\s+/g, ' ');
}

function count(outcome: string): void {
  outcomes.set(outcome, (outcomes.get(outcome) ?? 0) + 1);
}
