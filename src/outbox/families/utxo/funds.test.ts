import { expect, test } from 'vitest';
import { BITCOIN_COINS } from '../../../chains/utxo/utxo-coin-for.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import { hydrateOutbox } from '../../engine/outbox.ts';
import { readFunds } from './funds.ts';

test('the only unconfirmed outputs that are spent are the change of own payments', async () => {
  const [own, stranger] = ['a'.repeat(64), 'b'.repeat(64)] as const;
  const payment = {
    ...{ id: 'so1', kind: 'intent', status: 'sent', asset: nativeAssetForFamily('litecoin') },
    ...{ fromAddress: 'me', to: 'a friend', amountBase: '5', attempts: 0, queuedAt: Date.now() },
    signed: [{ txid: own, raw: '', slots: [] }],
  };
  hydrateOutbox(JSON.stringify([payment]));
  const coin = {
    ...BITCOIN_COINS.litecoin,
    getFeeRate: async () => 1,
    getUtxos: async () => [],
    getWaiting: async () => [own, stranger].map((txid) => ({ txid, vout: 0, value: 900 })),
  };
  const { utxos } = await readFunds(coin, 'me', new Set());
  expect(utxos).toMatchObject([{ txid: own }]);
});
