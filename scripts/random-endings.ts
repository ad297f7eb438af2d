/**
 * A random test of payments. It ends the app at a random moment after "Approve", in every way that can
 * happen on a phone, and then compares the chain's payments with the app's. `npm run endings -- 300 7`
 * makes 300 payments with the random seed 7.
 */
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { addCoin, rowOf } from '../journeys/coin-steps.ts';
import { importWallet } from '../journeys/steps.ts';
import { EvmChain } from '../sandbox/evm/evm.ts';
import type { Behaviour } from '../sandbox/host.ts';
import type { Reaction } from '../sandbox/payment-hosts.ts';
import { type Sandbox, startSandbox } from '../sandbox/sandbox.ts';
import { COINS } from '../src/chains/coins.ts';
import { formatAmount } from '../src/core/format/amount.ts';
import { mulberry32 } from '../src/core/mulberry32.ts';
import { withLimit } from '../src/core/with-limit.ts';
import { groupInt } from '../src/i18n/currency.ts';
import type { Payment } from '../src/outbox/engine/payment.ts';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import type { Family } from '../src/wallet/send-asset.ts';
import {
  balanceOn,
  type Chain,
  coinOf,
  countPaid,
  FAMILIES_ON_TRIAL,
  isBusy,
  NODE_FAULTS,
  setMoving,
} from './endings/coins.ts';
import { deliver, FORMS, openForm, signForOther, toWallet } from './endings/forms.ts';
import { type Phone, press, readScreen, startPhone, unlock } from './endings/phone.ts';
import { waitForRest } from './endings/rest.ts';

/**
 * The number of phones that pay in parallel. Each needs two browsers. `PHONES=1` keeps the machine usable.
 */
const PHONES = Number(process.env.PHONES ?? Math.ceil(availableParallelism() / 4));
/** The time limit of a payment, which is enough even on a busy machine. */
const LIMIT_MS = 6 * 60_000;
/** The app is ended within this time after "Approve". Most payments have finished by then. */
const LATEST_END_MS = 3000;
const MINUTE_MS = 60_000;

/** Reactions of the nodes to a new transaction. Half of them are normal. */
const REACTIONS: readonly Reaction[] = [
  ...Array<Reaction>(5).fill('answer'),
  ...(['break-off', 'silence', 'vanish', 'swallow', 'lose'] as const),
];

/** The state of the connection. Status 429 is a gateway that limits the rate of requests. */
const LINES: readonly Behaviour[] = [
  ...(['normal', 'normal'] as const),
  ...[{ delayMs: 50 }, { delayMs: 300 }, { delayMs: 1000 }, { status: 429 }],
];

const TUNNELS_MS = [0, 0, 0, 2000, 12_000];

/** Sudden changes of the phone's clock during a payment. */
const JUMPS_MS = [0, 0, 0, -40, -3, 3, 12, 40].map((minutes) => minutes * MINUTE_MS);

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
    // Closes the old tab once it has given way to the new one. Before that, closing it would hang. The test
    // doesn't wait for this, because a user may also leave the tab open.
    const hasLeft = first.getByRole('button', { name: 'Use it here', exact: true }).waitFor();
    hasLeft.then(() => first.close()).catch(() => {});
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

/** The random choices for one payment. */
type Plan = {
  readonly run: number;
  readonly kind: keyof typeof FORMS | 'hand-off';
  readonly family: Family;
  readonly ending: string;
  readonly afterMs: number;
  readonly reaction: Reaction;
  readonly line: Behaviour;
  /** A fault of a single node, for EVM chains only. */
  readonly nodeFault: keyof typeof NODE_FAULTS;
  /** The time without a network after "Approve". */
  readonly tunnelMs: number;
  readonly jumpMs: number;
  /** True if no block is mined until the app has been ended. */
  readonly isSlow: boolean;
  /** True if another phone with the same phrase pays at the same time. */
  readonly hasRival: boolean;
};

/** `twin` is a phone with the same phrase. The test never ends its app. */
type World = { readonly phone: Phone; readonly twin: Phone; readonly sandbox: Sandbox };

const [runs = 300, seed = Date.now() % 100_000] = process.argv.slice(2).map(Number);
const random = mulberry32(seed);
const pick = <T>(items: readonly T[]): T => items[Math.floor(random() * items.length)] as T;
const outcomes = new Map<string, number>();
let started = 0;
let failures = 0;

console.log(`${runs} payments from the seed ${seed}`);
await Promise.all(Array.from({ length: PHONES }, payInTurn));
for (const [outcome, count] of [...outcomes].sort()) console.log(`${count}`.padStart(5), outcome);
console.log(`${failures} failed`);
process.exitCode = failures > 0 ? 1 : 0;

/** Blocks the page for longer than a new tab waits for the old one to give way. */
async function hang(page: Page): Promise<void> {
  const script = 'for (const end = Date.now() + 5000; Date.now() < end; );';
  page.evaluate(script).catch(() => {});
  // Makes sure that the script has started.
  await new Promise((resolve) => setTimeout(resolve, 50));
}

/** Makes payments one after the other, on a phone with its own sandbox. */
async function payInTurn(): Promise<void> {
  const sandbox = await startSandbox();
  const open = (host: string) => startPhone(`http://${host}:${sandbox.port}/`);
  const [phone, twin] = await Promise.all(APP_HOSTS_SANDBOX.map(open));
  if (!phone || !twin) throw new Error('two phones have to have a host name each');
  try {
    await Promise.all([phone, twin].map(prepare));
    await takeOffList(phone, 'evm');
    while (started < runs) {
      started += 1;
      await tryPlan({ phone, twin, sandbox }, makePlan(started));
    }
  } finally {
    await Promise.all([phone.end(), twin.end()]);
    await sandbox.close();
  }
}

async function prepare(phone: Phone): Promise<void> {
  await importWallet(phone);
  // Waits until the rows of BTC and ETH are drawn. Otherwise these coins would be added a second time.
  await rowOf(phone, { family: 'evm' }).waitFor();
  for (const family of FAMILIES_ON_TRIAL) {
    if (!(await rowOf(phone, { family }).isVisible())) await addCoin(phone, { family });
  }
}

/** Removes a coin from the wallet's list. Payments from it must still work. */
async function takeOffList(phone: Phone, family: Family): Promise<void> {
  const row = rowOf(phone, { family });
  const remove = phone.page.getByRole('button', { name: /^Remove from app/ });
  const isOpen = () =>
    remove.waitFor({ timeout: 5000 }).then(
      () => true,
      () => false,
    );
  // On a busy machine a long press may count as a tap, which opens the coin's page.
  do {
    await toWallet(phone.page);
    await row.click({ delay: 1500 });
  } while (!(await isOpen()));
  await remove.click();
  await row.waitFor({ state: 'detached' });
}

function makePlan(run: number): Plan {
  const family = pick<Family>([...FAMILIES_ON_TRIAL, 'evm', 'evm', 'evm']);
  const { canHandOff } = coinOf(family);
  const kind = pick([
    ...(['send', 'send', 'queued', 'queued'] as const),
    ...(canHandOff ? (['hand-off'] as const) : []),
    ...(family === 'evm' ? (['swap', 'bridge'] as const) : []),
  ]);
  const ending = pick(Object.keys(ENDINGS));
  return {
    ...{ run, kind, family, ending },
    afterMs: Math.round(random() ** 2 * LATEST_END_MS),
    reaction: pick(REACTIONS),
    line: pick(LINES),
    nodeFault: family === 'evm' ? pick(Object.keys(NODE_FAULTS) as Plan['nodeFault'][]) : 'none',
    tunnelMs: pick(TUNNELS_MS),
    // A clock change locks the app, so it can't be combined with the ending "lock".
    jumpMs: ending === 'lock' ? 0 : pick(JUMPS_MS),
    isSlow: random() < 0.2,
    hasRival: kind === 'send' && random() < 0.3,
  };
}

async function tryPlan(world: World, plan: Plan): Promise<void> {
  const { phone, twin } = world;
  try {
    const outcome = await withLimit(endPayment(world, plan), LIMIT_MS, 'it never ends');
    outcomes.set(outcome, (outcomes.get(outcome) ?? 0) + 1);
    console.log(`${plan.run} of ${runs}: ${outcome}`);
  } catch (error) {
    failures += 1;
    const picture = join(tmpdir(), `ending-${seed}-${plan.run}.png`);
    await phone.page.screenshot({ path: picture }).catch(() => {});
    console.log(JSON.stringify({ ...plan, picture }), String(error));
    for (const each of [phone, twin]) {
      await each.kill();
      await each.start();
      await unlock(each.page);
    }
    await setClockRight(phone);
  }
}

/**
 * Resets the phone's clock. If this changes the clock, the app locks itself and has to be unlocked. After a
 * kill, the clock may be right already, because the browser may have lost the setting.
 */
async function setClockRight(phone: Phone): Promise<void> {
  if (!(await phone.setClock(0))) return;
  await phone.page.reload();
  await unlock(phone.page);
}

async function endPayment(world: World, plan: Plan): Promise<string> {
  const { phone, twin, sandbox } = world;
  const { run, kind, family, ending, hasRival } = plan;
  const { chainOf, least } = coinOf(family);
  const chain = chainOf(sandbox.services);
  // The amount identifies the payment.
  const amount = least + BigInt(2 * run);
  await approve(world, plan, amount);
  await phone.setClock(plan.jumpMs);
  await phone.page.waitForTimeout(plan.afterMs);
  if (plan.tunnelMs > 0) {
    await phone.setOnline(false);
    await phone.page.waitForTimeout(plan.tunnelMs);
    await phone.setOnline(true);
  }
  const said = await readScreen(phone.page);
  const wasSigned = await isSigned(phone, amount);
  await ENDINGS[ending]?.(phone);

  chain.onNextSend(null);
  if (chain instanceof EvmChain) for (const node of chain.nodes) node.miscount(0);
  setMoving(chain, true);
  await unlock(phone.page);
  const isAtRest = () => {
    // A late payment may have triggered "vanish" or "lose" only now, which takes the nodes offline.
    chain.behave('normal');
    return !isBusy(chain);
  };
  const [rest] = await Promise.all([waitForRest(phone, isAtRest), waitForRest(twin, isAtRest)]);
  const isPaid = await compare(phone, chain, amount);
  if (hasRival) await compare(twin, chain, amount + 1n);
  if (isPaid) {
    await chain.bringBack();
    await compare(phone, chain, amount);
  }
  const isBegun = kind === 'queued' || wasSigned || (await isSigned(phone, amount));
  if (!isPaid && !rest.hasDiscarded && (isBegun || /Transaction broadcast|submitted/.test(said))) {
    throw new Error(`begun and forgotten; the app had said: ${said}`);
  }
  if (isPaid && /(Send|Swap|Bridge) failed/.test(said)) {
    throw new Error('what was paid is called failed');
  }
  await phone.closeOthers();
  await setClockRight(phone);
  if (isPaid) await compareBalance(phone, chain, family);
  const end = isPaid ? 'paid' : 'not begun';
  return `${family} ${kind}, ${ending}: ${end}${rest.retries > 0 ? ' by "Retry"' : ''}`;
}

/** Fills in the form, sets up the disturbances, and presses "Approve". */
async function approve({ phone, twin, sandbox }: World, plan: Plan, amount: bigint): Promise<void> {
  const { kind, family, hasRival } = plan;
  const { symbol, decimals } = COINS[family];
  const chain = coinOf(family).chainOf(sandbox.services);
  const disturb = () => {
    chain.onNextSend(plan.reaction);
    chain.behave(plan.line);
    if (chain instanceof EvmChain) NODE_FAULTS[plan.nodeFault](chain);
    setMoving(chain, !plan.isSlow);
  };
  const order = { family, amount: formatAmount(amount, decimals) };
  if (kind === 'hand-off') {
    const code = await signForOther(phone, order);
    disturb();
    await Promise.all([phone.setOnline(true), deliver(twin, code)]);
    return;
  }
  await phone.setOnline(kind !== 'queued');
  await FORMS[kind](phone, order);
  if (hasRival) await FORMS.send(twin, { family, amount: formatAmount(amount + 1n, decimals) });
  const payers = hasRival ? [phone, twin] : [phone];
  for (const { page } of payers) await page.getByRole('button', { name: 'Reject' }).waitFor();
  if (kind !== 'queued') disturb();
  await Promise.all(payers.map(({ page }) => press(page, 'Approve')));
  if (kind !== 'queued') return;
  await phone.page.getByText(`Queued to send ${order.amount} ${symbol}`).waitFor();
  disturb();
  await phone.setOnline(true);
}

/**
 * Returns whether the payment was made. Throws if the app's record disagrees with the chain, or if it was
 * paid twice.
 */
async function compare(phone: Phone, chain: Chain, amount: bigint): Promise<boolean> {
  const count = countPaid(chain, amount);
  if (count > 1) throw new Error(`paid ${count} times`);
  const noted = findPayment(await phone.readPayments(), amount)?.end;
  if ((noted === 'landed') !== (count === 1)) {
    throw new Error(`paid ${count} times, and the app has noted: ${noted}`);
  }
  return count === 1;
}

async function compareBalance(phone: Phone, chain: Chain, family: Family): Promise<void> {
  const { decimals, symbol } = COINS[family];
  const [{ fromAddress = '' } = {}] = (await phone.readPayments()).filter(
    ({ asset }) => asset.family === family,
  );
  const free = balanceOn(chain, fromAddress) - (coinOf(family).reserve ?? 0n);
  const balance = `Balance: ${groupInt(formatAmount(free, decimals))} ${symbol}`;
  await openForm(phone, family);
  await phone.page.getByText(balance, { exact: true }).waitFor();
  await toWallet(phone.page);
}

async function isSigned(phone: Phone, amount: bigint): Promise<boolean> {
  const payment = findPayment(await phone.readPayments(), amount);
  return payment?.kind === 'hard' || !!payment?.signed?.length;
}

function findPayment(payments: readonly Payment[], amount: bigint): Payment | undefined {
  return payments.find(({ amountBase }) => amountBase === String(amount));
}
