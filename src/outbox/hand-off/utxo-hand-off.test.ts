import { beforeEach, expect, test } from 'vitest';
import { COINS } from '../../chains/coins.ts';
import { clearChainState } from '../../chains/state/chain-state.ts';
import { getUtxoState } from '../../chains/state/utxo-state.ts';
import { warmUtxo } from '../../chains/state/warm-utxo.ts';
import type { UtxoFamily } from '../../chains/utxo/utxo-coin-for.ts';
import { createPhone } from '../../platform/vault/test-phone.ts';
import { nativeAssetForFamily } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { clearOutbox, hydrateOutbox, hydrateTombstones } from '../outbox.ts';
import { payNow } from '../pay-now.ts';
import { driveRelayPump } from '../relay/pump-relay.ts';
import { addRelayPacket, getRelayQueue } from '../relay/relay-queue.ts';
import { openPaySession } from '../session.ts';
import { waitUntil } from '../test-app.ts';
import { hardAvailability, hardFeePreview } from './hand-offs.ts';
import { parsePacket } from './packet.ts';
import { signHardSend } from './sign-hard-send.ts';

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

test.each(Object.keys(FRIENDS) as UtxoFamily[])(
  '%s: another phone delivers it by its bytes, and what is paid online next lands, too',
  async (family) => {
    const { bitcoinCash, ...others } = world.services.bitcoinFamily;
    const coin = family === 'bitcoincash' ? bitcoinCash : others[family];
    const { core } = createPhone().start();
    await core.importMnemonic('test test test test test test test test test test test junk');
    const sessionToken = await core.unlock('Dadu App');
    openPaySession({ sessionToken, walletCore: core, saved: async () => true });
    const { address } = await core.deriveAddressWithPath(sessionToken, COINS[family].coinType, '');
    const asset = nativeAssetForFamily(family) as SendAsset;
    const to = FRIENDS[family];
    const amountBase = String(Math.floor(coin.balance(address) / 10));
    const draft = { asset, fromAddress: address, to, amountBase };
    const before = coin.balance(to);

    expect(hardAvailability(asset, address)).toMatch(/one online visit/);
    await hurry(warmUtxo(family, address));
    const preview = hardFeePreview(asset, address, amountBase);
    const { qr, fee, txid } = await hurry(signHardSend(draft));
    expect(fee).toBe(preview);
    expect(getUtxoState(family, address)).toBeNull();

    // The carrier goes by the bytes.
    const packet = parsePacket(qr);
    if (!packet) throw new Error(qr);
    const stop = driveRelayPump();
    addRelayPacket({ ...packet, txid: '0'.repeat(64) });
    await waitUntil(() => getRelayQueue().length === 0);
    stop();
    expect(coin.transactions.at(-1)?.txid).toBe(txid);

    expect(await hurry(payNow(draft))).toMatchObject({ kind: 'sent' });
    expect(coin.balance(to) - before).toBe(2 * Number(amountBase));
  },
);
