/*
 * Lets one server confirm a payment that it keeps to itself, and checks that the friend is paid
 * all the same. The false answers must name the transaction's hash, so they are set up in
 * `onSigned`, when the hash is known but nothing has been sent.
 */
import { afterEach, expect, test } from 'vitest';
import { Refusal } from '../../../sandbox/host.ts';
import { COINS } from '../../chains/coins.ts';
import { nativeAssetForFamily } from '../../wallet/assets.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { startApp, type TestApp } from '../engine/test-app.ts';

const world = startTestWorld();
let app: TestApp;
afterEach(() => app.end());

async function openWallet(family: Family): Promise<string> {
  app = await startApp({ disk: { outbox: null } });
  const { coinType, id } = COINS[family];
  const token = await app.unlock();
  const { address, derivationPath } = await app.core.deriveAddressWithPath(token, coinType, '');
  app.registry.addWallet({ coinId: id, label: null, address, derivationPath, origin: 'added' });
  return address;
}

const draftOf = (family: Family, fromAddress: string, to: string, amountBase: string) => ({
  asset: nativeAssetForFamily(family) as SendAsset,
  fromAddress,
  to,
  amountBase,
});

test("an XRP payment that its server doesn't pass on is sent to the other server, too", async () => {
  const { xrp } = world.services;
  await xrp.load();
  const friend = 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe';
  const before = xrp.account(friend).balance;
  const draft = draftOf('ripple', await openWallet('ripple'), friend, '5000000');
  const say = (result: object) => new Refusal(200, { result: { status: 'success', ...result } });
  const onSigned = async (hash: string) => {
    const taken = { engine_result: 'tesSUCCESS', tx_json: { hash } };
    xrp.answerOwn(0, '"submit"', say(taken));
    // The server claims to know the payment but to have it in no validated ledger, so to the app
    // it looks like a waiting one and not like a lost one.
    xrp.answerOwn(0, '"tx"', say({ hash, validated: false }));
  };
  expect(await hurry(app.payNow(draft, { onSigned }))).toMatchObject({ kind: 'sent' });
  // `passOn` only notes the time at its first call, and sends again at a call ten seconds or more
  // later. The rest of the 40 seconds is for the ledger to close.
  await passTime(40_000);
  expect(xrp.account(friend).balance).toBe(before + 5_000_000n);
});

test("an ether payment that its node doesn't pass on is sent to the other nodes, too", async () => {
  const chain = world.services.evm.chain(1);
  const [first] = chain.nodes;
  const friend = '0x00000000000000000000000000000000000f0f0f';
  const before = chain.balanceOf(friend);
  const draft = draftOf('evm', await openWallet('evm'), friend, '7');
  const say = (result: unknown) => new Refusal(200, { jsonrpc: '2.0', id: 1, result });
  const onSigned = async (txid: string) => {
    const hash = `0x${txid}`;
    first?.refuse('eth_sendRawTransaction', say(hash));
    // A null `blockNumber` is how a node describes a transaction that is still pending.
    first?.refuse('eth_getTransactionByHash', say({ hash, blockNumber: null }));
  };
  expect(await hurry(app.payNow(draft, { onSigned }))).toMatchObject({ kind: 'sent' });
  await passTime(40_000);
  // Exactly 7 more: the same signed transaction goes to the other nodes, so it can't pay twice.
  expect(chain.balanceOf(friend)).toBe(before + 7n);
});
