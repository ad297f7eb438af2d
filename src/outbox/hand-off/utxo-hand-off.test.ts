/*
 * Checks offline payments of the four UTXO coins on simulated chains, from stored unspent outputs
 * to delivery by a second phone. A test fills the UTXO state, by warming or by hand, then signs
 * with signHardSend and passes the decoded code to carry(), which runs the relay pump. Both phones
 * share the same stores, and the results are read from the simulated coin's balances and
 * transactions.
 */
import { beforeEach, expect, test } from 'vitest';
import { COINS } from '../../chains/coins.ts';
import { clearChainState } from '../../chains/state/chain-state.ts';
import { getUtxoState, putUtxoState, setUtxoState } from '../../chains/state/utxo-state.ts';
import { warmUtxo } from '../../chains/state/warm-utxo.ts';
import type { UtxoFamily } from '../../chains/utxo/utxo-coin-for.ts';
import { createPhone } from '../../platform/vault/test-phone.ts';
import { nativeAssetForFamily } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { clearOutbox, hydrateOutbox, hydrateTombstones } from '../engine/outbox.ts';
import { payNow } from '../engine/pay-now.ts';
import { openPaySession } from '../engine/session.ts';
import { waitUntil } from '../engine/test-app.ts';
import { driveRelayPump } from '../relay/pump-relay.ts';
import { addRelayPacket, getRelayQueue } from '../relay/relay-queue.ts';
import { hardAvailability, hardFeePreview } from './hand-offs.ts';
import { parsePacket, type SignedPacket } from './packet.ts';
import { decodeRelayUrl } from './relay-link.ts';
import { signHardSend } from './sign-hard-send.ts';

/**
 * The keys also serve as the list of families for test.each, and the Record type demands an
 * address for each UtxoFamily.
 */
const FRIENDS: Readonly<Record<UtxoFamily, string>> = {
  bitcoin: 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0',
  litecoin: 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9',
  dogecoin: 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L',
  bitcoincash: 'bitcoincash:qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a',
};

const world = startTestWorld();

beforeEach(() => {
  clearOutbox();
  clearChainState();
  hydrateOutbox(null);
  hydrateTombstones(null);
});

/** Opens a wallet, and drafts a payment of a tenth of its balance. */
async function openWallet(family: UtxoFamily) {
  const { bitcoinCash, ...others } = world.services.bitcoinFamily;
  const coin = family === 'bitcoincash' ? bitcoinCash : others[family];
  const { core } = createPhone().start();
  await core.importMnemonic('test test test test test test test test test test test junk');
  const sessionToken = await core.unlock('Dadu App');
  openPaySession({ sessionToken, walletCore: core, saved: async () => true });
  const { address } = await core.deriveAddressWithPath(sessionToken, COINS[family].coinType, '');
  const asset = nativeAssetForFamily(family) as SendAsset;
  // Amounts are whole base units, so the tenth is rounded down. It leaves enough for two payments
  // and their fees.
  const amountBase = String(Math.floor(coin.balance(address) / 10));
  return { coin, draft: { asset, fromAddress: address, to: FRIENDS[family], amountBase } };
}

/** Hands a payment to another phone. Returns why that phone can't deliver it, or undefined if it can. */
async function carry(packet: SignedPacket | null) {
  if (!packet) throw new Error('no packet');
  const stop = driveRelayPump();
  const { id } = addRelayPacket(packet) ?? {};
  const find = () => getRelayQueue().find((entry) => entry.id === id);
  // A delivered packet leaves the queue, and a failed one stays with its lastError. Either ends
  // the wait.
  await waitUntil(() => !find() || find()?.lastError !== undefined);
  stop();
  return find()?.lastError;
}

test.each(Object.keys(FRIENDS) as UtxoFamily[])(
  '%s: another phone delivers a payment by its bytes, and the next online payment lands, too',
  async (family) => {
    const { coin, draft } = await openWallet(family);
    const { asset, fromAddress, to, amountBase } = draft;
    const before = coin.balance(to);

    expect(hardAvailability(asset, fromAddress)).toMatch(/one online visit/);
    await hurry(warmUtxo(family, fromAddress));
    const preview = hardFeePreview(asset, fromAddress, amountBase);
    const { qr, fee, txid } = await hurry(signHardSend(draft));
    expect(fee).toBe(preview);
    // Signing must leave no stored outputs behind, or a second offline payment could spend the
    // same ones.
    expect(getUtxoState(family, fromAddress)).toBeNull();

    // The other phone ignores the packet's id and reads the bytes.
    const packet = parsePacket(decodeRelayUrl(qr) ?? qr);
    // A missing packet is passed on as null, so that carry() throws instead of reporting a
    // delivery.
    expect(await carry(packet && { ...packet, txid: '0'.repeat(64) })).toBeUndefined();
    expect(coin.transactions.at(-1)?.txid).toBe(txid);

    expect(await hurry(payNow(draft))).toMatchObject({ kind: 'sent' });
    // Twice the amount shows that both payments landed, so the online one didn't spend the outputs
    // of the offline one.
    expect(coin.balance(to) - before).toBe(2 * Number(amountBase));
  },
);

test.each(Object.keys(FRIENDS) as UtxoFamily[])(
  '%s: a payment that was signed with mistyped amounts costs nothing',
  async (family) => {
    const { coin, draft } = await openWallet(family);
    const { fromAddress } = draft;
    const funds = coin.balance(fromAddress);
    const utxos = coin
      .unspent(fromAddress)
      .map(({ txid, vout, value }) => ({ txid, vout, value: Math.floor(value / 2) }));
    // Each value is entered as half of the real one. The inputs of a transaction don't state their
    // values, so the missing half would go to the miners as a fee: with 1000 entered as 500, 500
    // would be lost.
    expect(setUtxoState(family, fromAddress, { utxos, feeRate: coin.feeRate })).toBe(true);

    const { qr } = await hurry(signHardSend(draft));
    const reason = await carry(parsePacket(decodeRelayUrl(qr) ?? qr));
    expect(reason).toMatch(/^An amount was entered wrong/);
    expect(coin.balance(fromAddress)).toBe(funds);
  },
);

test('Dogecoin: values are checked when they are stored, because nobody can be asked offline', async () => {
  const { coin, draft } = await openWallet('dogecoin');
  const { asset, fromAddress } = draft;
  // The service now reports half of each value. Dogecoin signatures don't cover the values of the
  // inputs, so a wrong one wouldn't make the signature invalid, and nothing may be stored.
  coin.toldShare = 0.5;
  await hurry(warmUtxo('dogecoin', fromAddress));
  expect(getUtxoState('dogecoin', fromAddress)).toBeNull();
  coin.toldShare = 1;
  await passTime(1000);
  await hurry(warmUtxo('dogecoin', fromAddress));
  expect(hardAvailability(asset, fromAddress)).toBeNull();

  // Versions without this check stored values that nothing has proven.
  const { utxos, feeRate } = getUtxoState('dogecoin', fromAddress) ?? { utxos: [], feeRate: 0 };
  const unproven = utxos.map(({ isProven: _, ...utxo }) => utxo);
  putUtxoState('dogecoin', fromAddress, { utxos: unproven, feeRate });
  // Outputs without isProven count as if none were stored, so the user gets the same reason as
  // before the first visit.
  expect(hardAvailability(asset, fromAddress)).toMatch(/one online visit/);
});

test.each(Object.keys(FRIENDS) as UtxoFamily[])(
  '%s: a QR code has room for four spent outputs; with more, the user reads why there is no code',
  async (family) => {
    const { coin, draft } = await openWallet(family);
    const { fromAddress } = draft;
    const value = 10 ** 9;
    // Five invented outputs of one transaction, told apart by vout. They needn't exist on the
    // chain, because nothing is delivered here.
    const utxos = Array.from({ length: 5 }, (_, vout) => ({ txid: 'ab'.repeat(32), vout, value }));
    setUtxoState(family, fromAddress, { utxos, feeRate: coin.feeRate });
    const pay = (share: number) =>
      hurry(signHardSend({ ...draft, amountBase: String(share * value) }));
    // 4.5 * 10^9 needs all five outputs, which is one too many. The error comes before the payment
    // is stored or the outputs are forgotten, so the next call can still use them: 3.5 * 10^9 plus
    // the fee fits into four.
    await expect(pay(4.5)).rejects.toThrow('Too many inputs for one hard packet.');
    // The code is the bare packet here, because toCode falls back to it when relayUrlForCode gives
    // no link.
    expect((await pay(3.5)).qr).toMatch(/^DADU1/);
  },
);
