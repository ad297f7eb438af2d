/*
 * Checks which outputs `readFunds` offers and how `explainShortage` words a lack of them, with a
 * coin whose network calls are stubbed. The own payments come from JSON given to `hydrateOutbox`.
 */
import { expect, test } from 'vitest';
import { BITCOIN_COINS } from '../../../chains/utxo/utxo-coin-for.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import { hydrateOutbox } from '../../engine/outbox.ts';
import { OTHER_WAITS } from '../../engine/trouble-texts.ts';
import { explainShortage, readFunds } from './funds.ts';

const coin = {
  ...BITCOIN_COINS.litecoin,
  getFeeRate: async () => 1,
  // Without confirmed outputs, only waiting ones can show up in the funds.
  getUtxos: async () => [],
};

const payment = {
  ...{ id: 'so1', kind: 'intent', asset: nativeAssetForFamily('litecoin'), attempts: 0 },
  ...{ fromAddress: 'me', to: 'a friend', amountBase: '5', queuedAt: Date.now() },
};

test('the only unconfirmed outputs that are spent are the change of own payments', async () => {
  const [own, stranger] = ['a'.repeat(64), 'b'.repeat(64)] as const;
  const signed = [{ txid: own, raw: '', slots: [] }];
  // The status 'sent' makes `sentFrom` return this payment, without which the waiting outputs
  // would not even be requested.
  hydrateOutbox(JSON.stringify([{ ...payment, status: 'sent', signed }]));
  const getWaiting = async () => [own, stranger].map((txid) => ({ txid, vout: 0, value: 900 }));
  const { utxos } = await readFunds({ ...coin, getWaiting }, 'me', new Set());
  expect(utxos).toMatchObject([{ txid: own }]);
});

test("while an unanswered payment holds the outputs, the user doesn't read that the wallet is empty", async () => {
  const spent = `${'c'.repeat(64)}:0`;
  const output = `${'00'.repeat(8)}00`;
  // Two outputs, so `hasChange` expects change from this payment.
  const raw = `0200000001${'cc'.repeat(32)}0000000000ffffffff02${output}${output}00000000`;
  const signed = [{ txid: 'a'.repeat(64), raw, slots: [spent] }];
  hydrateOutbox(JSON.stringify([{ ...payment, status: 'parked', isUnanswered: true, signed }]));
  const reason = async (used: string[]) =>
    explainShortage(coin, 9n, await readFunds(coin, 'me', new Set(used))).message;
  // The payment counts as open only while its output is in `used`. Then its change is due and the
  // user is told to wait.
  expect(await reason([spent])).toBe(OTHER_WAITS);
  expect(await reason([])).toBe(coin.shortOfFunds);
});
