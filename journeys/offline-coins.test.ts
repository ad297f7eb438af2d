/*
 * Checks offline payments from two sides. The first test signs a payment for each supported coin
 * in the test process and delivers it by opening a link in a browser. The second uses the app
 * itself, with a Bitcoin wallet whose outputs are typed in by hand. Both talk to the sandbox's
 * services, so a delivery can be confirmed there.
 */
import { expect } from 'vitest';
import { requestLocal } from '../sandbox/test-client.ts';
import { COINS } from '../src/chains/coins.ts';
import { asciiBytes, b64urlEncode } from '../src/core/bytes.ts';
import { hydrateOutbox, hydrateTombstones } from '../src/outbox/engine/outbox.ts';
import { openPaySession } from '../src/outbox/engine/session.ts';
import { HAND_OFFS } from '../src/outbox/hand-off/hand-offs.ts';
import { encodePacket } from '../src/outbox/hand-off/packet.ts';
import { packetOf } from '../src/outbox/hand-off/packet-of.ts';
import { prepareSolSlots } from '../src/outbox/hand-off/solana/slot-jobs.ts';
import { replaceHttpClient } from '../src/platform/http.ts';
import { createPhone } from '../src/platform/vault/test-phone.ts';
import { nativeAssetForFamily } from '../src/wallet/assets.ts';
import { seedFreshRegistry } from '../src/wallet/registry.ts';
import type { Family, SendAsset } from '../src/wallet/send-asset.ts';
import { friendsAddress, press, rowOf } from './coin-steps.ts';
import { journey } from './kit.ts';
import { SLOW } from './offline-kit.ts';
import { importWallet, KNOWN_ADDRESSES, KNOWN_PHRASE } from './steps.ts';

/**
 * A family may have no hand-off, so those without one are filtered out. A newly supported coin
 * joins the test without a change here.
 */
const HANDED_OVER = (Object.keys(HAND_OFFS) as Family[]).filter((family) => HAND_OFFS[family]);

journey(
  'a phone without the app delivers payments of every coin from their links',
  async ({ world }) => {
    const { port, services } = world.sandbox;
    // The signing code runs in this process and not in a browser, so its requests must be
    // redirected to the sandbox before `warm` or `prepareSolSlots` is called.
    replaceHttpClient(requestLocal(port));
    const { core } = createPhone().start();
    await core.importMnemonic(KNOWN_PHRASE);
    const sessionToken = await core.unlock('Dadu App');
    const session = { sessionToken, walletCore: core, saved: async () => true };
    const { page } = await world.openPhone();

    async function sign(family: Family): Promise<string> {
      const { address } = await core.deriveAddressWithPath(
        sessionToken,
        COINS[family].coinType,
        '',
      );
      // 10^18 wei is 1 ETH, enough for the payment of 0.01 and its fee.
      if (family === 'evm') services.evm.chain(1).setBalance(address, 10n ** 18n);
      // Solana needs slots prepared in advance. The outbox, the registry and the session are
      // module state that the app would normally fill, so they are set up before
      // `prepareSolSlots`.
      if (family === 'solana') {
        hydrateOutbox(null);
        hydrateTombstones(null);
        seedFreshRegistry({ solana: address });
        openPaySession(session);
        services.solana.account(address);
        await prepareSolSlots({ address });
      }
      const asset = nativeAssetForFamily(family) as SendAsset;
      const to = await friendsAddress(family);
      // This is 0.01 of a coin in its smallest unit. With 8 decimals it gives a 1 and six zeros,
      // or 1,000,000. An asset needs at least 2 decimals, since `repeat` throws on a negative
      // count.
      const amountBase = `1${'0'.repeat(asset.decimals - 2)}`;
      const draft = { asset, fromAddress: address, to, amountBase };
      // `warm` fetches what signing needs, so it has to finish before `sign`.
      await HAND_OFFS[family]?.warm(asset, address);
      const signed = await HAND_OFFS[family]?.sign(draft, session);
      if (!signed) throw new Error(family);
      return encodePacket(packetOf({ ...draft, ...signed }, Date.now()));
    }

    for (const family of HANDED_OVER) {
      const payload = b64urlEncode(asciiBytes(await sign(family)));
      // If only the part after "#" changes, the browser doesn't load the page again. So a blank page is
      // loaded in between.
      await page.goto('about:blank');
      await page.goto(`http://pay.dadu.localhost:${port}/relay/#p=${payload}`);
      await page.getByText(`0.01 ${COINS[family].symbol}`).waitFor();
      // The family is passed as the message, so that a failure in the loop names its coin.
      await expect
        .poll(() => page.getByRole('status').textContent(), { message: family, ...SLOW })
        .toBe('Delivered. Thank you!');
    }
  },
);

journey(
  'a Bitcoin wallet that was never online pays with outputs that the user types in',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    const { bitcoin } = world.sandbox.services.bitcoinFamily;
    bitcoin.behave('gone');
    await importWallet(phone);
    await phone.setOnline(false);
    await rowOf(phone, { family: 'bitcoin' }).click();
    await page.getByRole('tab', { name: 'Send' }).click();
    const friend = await friendsAddress('bitcoin');
    // The friend's balance may not start at zero, so the last check compares against this value.
    const before = bitcoin.balance(friend);
    await page.getByRole('textbox', { name: 'Recipient address' }).fill(friend);
    const amount = page.getByRole('textbox', { name: 'Amount to send' });
    await amount.fill('0.001');
    const outputs = page.getByRole('textbox', { name: 'Unspent outputs' });
    const review = page.getByRole('button', { name: 'Review', exact: true });

    // Without outputs, the payment can't be signed offline. It can only wait for the network.
    await outputs.waitFor(SLOW);
    await review.click();
    await page.getByText('Hard send needs one online visit to this wallet first.').waitFor(SLOW);
    await press(phone, 'Reject');

    // The form takes one output per line as `txid:vout:amount`, with the amount in BTC. The
    // sandbox counts in satoshis, hence the division.
    const lines = bitcoin
      .unspent(KNOWN_ADDRESSES.bitcoin)
      .map(({ txid, vout, value }) => `${txid}:${vout}:${value / 1e8}`);
    await outputs.fill([...lines, lines[0]].join('\n'));
    await page.getByText('Line 6: this output is listed twice.').waitFor();
    expect(await review.isDisabled()).toBe(true);
    await outputs.fill(lines.join('\n'));
    await page.getByText('5 outputs, 0.025 BTC total.').waitFor();

    // 0.1 BTC is more than the 0.025 BTC listed, so signing must be refused although the outputs
    // are valid.
    await amount.fill('0.1');
    await review.click();
    await page.getByText('Not enough confirmed funds for a hard send.').waitFor(SLOW);
    await press(phone, 'Reject');
    await amount.fill('0.001');
    await review.click();
    await page.getByRole('button', { name: 'Sign and hand off' }).click(SLOW);
    await page.getByRole('img', { name: 'Signed transaction QR' }).waitFor(SLOW);

    // The service must work again before the phone goes online. No other phone reads the code
    // here, so this phone has to deliver the payment itself.
    bitcoin.behave('normal');
    await phone.setOnline(true);
    // 0.001 BTC is 100,000 satoshis. The exact sum also rules out a second payment by then.
    await expect.poll(() => bitcoin.balance(friend), SLOW).toBe(before + 100_000);
  },
);
