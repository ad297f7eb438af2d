/*
 * Pays with one asset after another while its chain is held back, and records each change of the
 * shown balance and pending amount. The app is ended and started again in the middle, with only
 * the saved outbox and the last good balances carried over. Then the chain moves on, and the whole
 * record is checked: the amount has to leave the balance once, at signing, and never return.
 */
import { afterEach, expect, test } from 'vitest';
import type { Services } from '../../../sandbox/services.ts';
import { COINS } from '../../chains/coins.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { startApp, type TestApp } from './test-app.ts';

const world = startTestWorld();
let app: TestApp;

/**
 * `load` is there only for ledgers that have to be loaded before use. `hold(true)` keeps payments
 * from being settled until `hold(false)`.
 */
type Chain = { load?: () => Promise<void>; hold: (isHeld: boolean) => void };

const minedBy = (chain: { isMining: boolean }): Chain => ({
  hold: (isHeld) => {
    chain.isMining = !isHeld;
  },
});
const movedBy = (ledger: Services['xrp']): Chain => ({
  load: () => ledger.load(),
  hold: (isHeld) => {
    ledger.isMoving = !isHeld;
  },
});

/**
 * The amount is in the asset's smallest unit. The chain is a function, so it's taken from the
 * services when the test runs and not when the table is built.
 */
type Row = readonly [key: string, friend: string, amount: string, chain: (s: Services) => Chain];

// biome-ignore format: one row per asset
const PAID: readonly Row[] = [
  ['native-1', `0x${'ab'.repeat(20)}`, '100000000000000000', ({ evm }) => minedBy(evm.chain(1))],
  ['1-0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48', `0x${'ab'.repeat(20)}`, '5000000', ({ evm }) => minedBy(evm.chain(1))],
  ['native-bitcoin', 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0', '500000', ({ bitcoinFamily }) => minedBy(bitcoinFamily.bitcoin)],
  ['native-litecoin', 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9', '500000', ({ bitcoinFamily }) => minedBy(bitcoinFamily.litecoin)],
  ['native-dogecoin', 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L', '500000000', ({ bitcoinFamily }) => minedBy(bitcoinFamily.dogecoin)],
  ['native-bitcoincash', 'bitcoincash:qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a', '500000', ({ bitcoinFamily }) => minedBy(bitcoinFamily.bitcoinCash)],
  ['native-ripple', 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe', '25000000', ({ xrp }) => movedBy(xrp)],
  ['native-solana', '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin', '1500000000', ({ solana }) => movedBy(solana)],
  ['solana-usdc', '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin', '5000000', ({ solana }) => movedBy(solana)],
  ['native-tron', 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8', '25000000', ({ tron }) => movedBy(tron)],
  ['tron-usdt', 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8', '5000000', ({ tron }) => movedBy(tron)],
  ['native-stellar', 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ', '25000000', ({ stellar }) => movedBy(stellar)],
  ['native-algorand', 'GD64YIY3TWGDMCNPP553DZPPR6LDUSFQOIJVFDPPXWEG3FVOJCCDBBHU5A', '25000000', ({ algorand }) => movedBy(algorand)],
  ['native-tezos', 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb', '2500000', ({ tezos }) => movedBy(tezos)],
  ['native-polkadot', '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5', '15000000000', ({ polkadot }) => movedBy(polkadot)],
  ['native-ton', 'UQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqEBI', '1500000000', ({ ton }) => movedBy(ton)],
];

afterEach(async () => {
  await passTime(3000);
  app.end();
});

test.each(PAID)(
  '%s: the balance is shown without the payment as soon as it is signed, also after a restart',
  async (key, to, amountBase, chainOf) => {
    const amount = BigInt(amountBase);
    const chain = chainOf(world.services);
    await chain.load?.();
    const asset = getSendAssets().find((each) => each.key === key) as SendAsset;
    const { id, coinType } = COINS[asset.family];
    const disk = { outbox: null as string | null };
    let saved: string | null = null;
    // Spans both runs of the app. A pair equal to the one before it isn't added, so a restart that
    // shows the same numbers leaves no trace here.
    const shown: { readonly balance: bigint; readonly pending: bigint }[] = [];

    async function start(): Promise<string> {
      app = await startApp({ disk });
      const lastGood = await import('../../wallet/last-good.ts');
      // Has to come before the subscription and the first read, so that the second run starts from
      // what the first one saved. In the first run `saved` is still null.
      lastGood.hydrateLastGood(saved);
      app.subscribeBalance(() => {
        saved = lastGood.lastGoodToJson();
        const { balance, pending = 0 } = app.getBalanceOf(key) ?? {};
        const now = { balance: BigInt(balance ?? 0), pending: BigInt(pending) };
        const last = shown.at(-1);
        const isNew = last?.balance !== now.balance || last.pending !== now.pending;
        // `balance` is a string, so a balance of "0" is recorded and only a missing or empty one
        // is skipped.
        if (balance && isNew) shown.push(now);
      });
      const token = await app.unlock();
      const { address, derivationPath } = await app.core.deriveAddressWithPath(token, coinType, '');
      app.registry.addWallet({ coinId: id, label: null, address, derivationPath, origin: 'added' });
      app.ensureBalances({ ethereum: address, [id]: address });
      await hurry(app.readOwnAgain(new Set([key])));
      return address;
    }

    const fromAddress = await start();
    const [all = 0n] = shown.map(({ balance }) => balance);
    // Exactly one entry, with nothing pending, may exist before the payment. `all` is the
    // reference for the limits at the end.
    expect(shown).toEqual([{ balance: all, pending: 0n }]);
    chain.hold(true);
    // On some chains nodes don't show waiting payments, so the call returns only later.
    void app.payNow({ asset, fromAddress, to, amountBase }).catch(() => {});
    await passTime(2000);
    expect(shown.at(-1)?.pending).toBe(amount);
    const readAgain = () => hurry(app.readOwnAgain(new Set([key])));
    // The chain still reports the old balance here. If the app took it over unchanged, the full
    // balance would end up in `shown` and fail the check at the end.
    await readAgain();
    app.end();
    await start();
    expect(shown.at(-1)?.pending).toBe(amount);
    chain.hold(false);
    await passTime(40_000);
    await readAgain();
    expect(shown.at(-1)?.pending).toBe(0n);

    // The old balance never comes back, and the payment isn't subtracted twice.
    const left = shown.slice(1).map(({ balance }) => balance);
    expect(left.filter((balance) => balance > all - amount)).toEqual([]);
    // Together the two checks keep each later balance above `all - 2n * amount` and at most `all -
    // amount`. With 100 at first and a payment of 25, 75 and 74 pass, but 76 (not yet subtracted)
    // and 50 (subtracted twice) fail. The room in between is for the fee.
    expect(left.filter((balance) => balance <= all - 2n * amount)).toEqual([]);
    const { getAssetBalance } = await import('../../wallet/balance/read.ts');
    const told = await hurry(getAssetBalance(asset, { [id]: fromAddress }));
    // The limits would let a wrong fee pass, so the last shown balance must also equal one that is
    // read separately.
    expect(String(left.at(-1))).toBe(told);
  },
  60_000,
);
