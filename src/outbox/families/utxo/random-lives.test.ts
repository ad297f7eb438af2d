/*
 * Plays twelve seeded histories of one wallet on simulated Bitcoin and Dogecoin nodes. A step
 * either makes a payment through `pay` or triggers one of the `events`, and `disk` then takes the
 * outbox that a later start of the app is given. `wanted` sums up the accepted amounts. At the end
 * the network is healed and retried until the outbox is empty, and the friend's gain must equal
 * `wanted`.
 */
import { afterEach, expect, test } from 'vitest';
import type { Coin } from '../../../../sandbox/bitcoin/coin.ts';
import { COINS } from '../../../chains/coins.ts';
import { mulberry32 } from '../../../core/mulberry32.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import { startApp, type TestApp, waitUntil } from '../../engine/test-app.ts';

const FRIENDS = {
  bitcoin: 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0',
  dogecoin: 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L',
} as const;
const STEPS = 14;
const REACTIONS = ['vanish', 'break-off', 'swallow', 'silence'] as const;

const world = startTestWorld();
let app: TestApp;
let coin: Coin;

afterEach(() => {
  coin.behave('normal');
  coin.isMining = true;
  app.end();
});

const RUNS = Array.from({ length: 12 }, (_, at) => at + 1);

/**
 * A wallet with one output makes payments that spend each other's change, while nodes forget transactions,
 * fees rise and fall, and the app is closed at any moment. Every payment that the app accepted has to
 * arrive exactly once.
 */
test.each(RUNS)('run %i: every accepted payment arrives exactly once', async (seed) => {
  // Choices are drawn from this one generator, so a failing seed can be replayed. An added or
  // moved `random()` call changes what follows it in the run.
  const random = mulberry32(seed);
  const below = (most: number) => Math.floor(random() * most);
  const family = seed % 2 ? 'bitcoin' : 'dogecoin';
  coin = world.services.bitcoinFamily[family];
  const usualFee = coin.feeRate;
  const disk = { outbox: null };
  let lives = 0;
  const start = async () => {
    // Start 1 captures 1. Once start 2 raises the counter to 2, `stepsLeft` of start 1 returns 0.
    lives += 1;
    const own = lives;
    // Unfinished work of the previous start has no effect.
    app = await startApp({ disk, stepsLeft: () => (own === lives ? 1 : 0) });
    return app.unlock();
  };

  const token = await start();
  const { coinType, id: coinId } = COINS[family];
  const derivationPath = `m/84'/0'/${seed}'/0/0`;
  const { address } = await app.core.deriveAddressWithPath(token, coinType, derivationPath);
  const wallet = { coinId, label: null, address, derivationPath, origin: 'added' } as const;
  app.registry.addWallet(wallet);
  const unit = family === 'bitcoin' ? 10_000 : 100_000_000;
  coin.setFunds(address, 100 * unit);
  const to = FRIENDS[family];
  const before = coin.balance(to);
  const asset = nativeAssetForFamily(family) as SendAsset;
  let wanted = 0;

  // In step 3 on Bitcoin the amount is 10,300 to 50,300: one to five units, plus 3 hundredths that
  // mark the step.
  async function pay(step: number): Promise<void> {
    // Two equal payments that wait would count as one.
    const amount = unit * (1 + below(5)) + (step * unit) / 100;
    const draft = { asset, fromAddress: address, derivationPath, to, amountBase: String(amount) };
    if (random() < 0.3) coin.onNextSend(REACTIONS[below(REACTIONS.length)] ?? 'vanish');
    if (random() < 0.5) app.enqueue(draft);
    else {
      const outcome = await hurry(app.payNow(draft).catch(() => null));
      // An unanswered payment counts as accepted, because nodes may have it. A refused one is not
      // owed.
      if (outcome?.kind !== 'sent' && outcome?.kind !== 'unanswered') return;
    }
    wanted += amount;
  }

  const events: readonly (() => unknown)[] = [
    () => {
      coin.isMining = random() < 0.5;
    },
    () => {
      const waiting = coin.transactions.filter(({ state, fee }) => state === 'waiting' && fee > 0);
      coin.drop(waiting[below(waiting.length)]?.txid ?? '');
    },
    () => {
      // With a usual fee of 4, for example, the rate may go 4, 10, 5, 2.5 and then stops at 2,
      // half the usual fee.
      coin.feeRate = Math.max(usualFee / 2, coin.feeRate * (random() < 0.5 ? 0.5 : 2.5));
    },
    () => {
      coin.behave('normal');
      app.retryAll();
    },
    async () => {
      app.end();
      await start();
      app.registry.addWallet(wallet);
    },
    () => passTime(below(30_000)),
  ];
  for (let step = 1; step <= STEPS; step += 1) {
    if (random() < 0.4) await pay(step);
    else await events[below(events.length)]?.();
    await passTime(500);
    disk.outbox = app.outboxToJson() as never;
  }

  coin.isMining = true;
  coin.feeRate = usualFee;
  // One retry may not be enough: a payment that spends another one's change has to wait until that
  // one is paid.
  for (let minute = 0; minute < 12; minute += 1) {
    coin.behave('normal');
    app.retryAll();
    await hurry(app.findOutWhetherOnline());
    await passTime(60_000);
  }
  await waitUntil(() => app.getOutbox().length === 0);
  expect(coin.balance(to) - before).toBe(wanted);
});
