import { expect } from 'vitest';
import type { Services } from '../sandbox/services.ts';
import { COINS } from '../src/chains/coins.ts';
import { xlmStates } from '../src/chains/state/accounts/xlm-state.ts';
import { xrpStates } from '../src/chains/state/accounts/xrp-state.ts';
import { setEvmState } from '../src/chains/state/evm-state.ts';
import { setUtxoState } from '../src/chains/state/utxo-state.ts';
import type { UtxoFamily } from '../src/chains/utxo/utxo-coin-for.ts';
import { asciiBytes, b64urlEncode } from '../src/core/bytes.ts';
import { HAND_OFFS } from '../src/outbox/hand-off/hand-offs.ts';
import { encodePacket, type PacketFamily } from '../src/outbox/hand-off/packet.ts';
import { createPhone } from '../src/platform/vault/test-phone.ts';
import { nativeAssetForFamily } from '../src/wallet/assets.ts';
import type { SendAsset } from '../src/wallet/send-asset.ts';
import { friendsAddress, press, rowOf } from './coin-steps.ts';
import { journey } from './kit.ts';
import { SLOW } from './offline-kit.ts';
import { importWallet, KNOWN_ADDRESSES, KNOWN_PHRASE } from './steps.ts';

const coinOf = ({ bitcoinFamily }: Services, family: UtxoFamily) =>
  bitcoinFamily[family === 'bitcoincash' ? 'bitcoinCash' : family];

const typeOutputs = (family: UtxoFamily) => (services: Services, address: string) =>
  setUtxoState(family, address, {
    utxos: coinOf(services, family)
      .unspent(address)
      .map(({ txid, vout, value }) => ({ txid, vout, value })),
    feeRate: coinOf(services, family).feeRate,
  });

/** What a wallet that was never online has to know of its account, by family. */
const TYPED: readonly [PacketFamily, (services: Services, address: string) => boolean][] = [
  [
    'evm',
    ({ evm }, address) => {
      evm.chain(1).setBalance(address, 10n ** 18n);
      return setEvmState(1, address, { nonce: '0', feeShape: '1559', maxFeePerGas: '30000000000' });
    },
  ],
  ['bitcoin', typeOutputs('bitcoin')],
  ['litecoin', typeOutputs('litecoin')],
  ['dogecoin', typeOutputs('dogecoin')],
  ['bitcoincash', typeOutputs('bitcoincash')],
  ['ripple', ({ xrp }, from) => xrpStates.type(from, String(xrp.account(from).next))],
  ['stellar', ({ stellar }, from) => xlmStates.type(from, String(stellar.account(from).next))],
];

journey(
  'a phone without the app delivers payments of every coin by their links',
  async ({ world }) => {
    const { sandbox } = world;
    const { core } = createPhone().start();
    await core.importMnemonic(KNOWN_PHRASE);
    const sessionToken = await core.unlock('Dadu App');
    const session = { sessionToken, walletCore: core, saved: async () => true };
    const { page } = await world.openPhone();

    for (const [fam, type] of TYPED) {
      const { address } = await core.deriveAddressWithPath(sessionToken, COINS[fam].coinType, '');
      const asset = nativeAssetForFamily(fam) as SendAsset;
      expect(type(sandbox.services, address), fam).toBe(true);
      const to = await friendsAddress(fam);
      const amountBase = String(10n ** BigInt(asset.decimals) / 100n);
      const draft = { asset, fromAddress: address, to, amountBase };
      const { raw, txid } = (await HAND_OFFS[fam]?.sign(draft, session)) ?? { raw: '', txid: '' };
      const chain = fam === 'evm' && { chainId: 1 };
      const envelope = encodePacket({
        v: 1,
        fam,
        ...chain,
        raw,
        txid,
        meta: { amt: `some ${fam}` },
      });
      const link = `http://pay.dadu.localhost:${sandbox.port}/relay/#p=${b64urlEncode(asciiBytes(envelope))}`;
      // Only a part of the address changes, which loads nothing.
      await page.goto('about:blank');
      await page.goto(link);
      await page.getByText(`some ${fam}`).waitFor();
      await expect
        .poll(() => page.getByRole('status').textContent(), { message: fam })
        .toBe('Delivered. Thank you!');
    }
  },
);

journey(
  'a Bitcoin wallet that was never online pays with the outputs that its user types',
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
    const before = bitcoin.balance(friend);
    await page.getByRole('textbox', { name: 'Recipient address' }).fill(friend);
    const amount = page.getByRole('textbox', { name: 'Amount to send' });
    await amount.fill('0.001');
    const outputs = page.getByRole('textbox', { name: 'Unspent outputs' });
    const review = page.getByRole('button', { name: 'Review', exact: true });

    // Without outputs it can still wait for the network.
    await outputs.waitFor(SLOW);
    await review.click();
    await page.getByText('Hard send needs one online visit to this wallet first.').waitFor(SLOW);
    await press(phone, 'Reject');

    const lines = bitcoin
      .unspent(KNOWN_ADDRESSES.bitcoin)
      .map(({ txid, vout, value }) => `${txid}:${vout}:${value / 1e8}`);
    await outputs.fill([...lines, lines[0]].join('\n'));
    await page.getByText('Line 6: this output is listed twice.').waitFor();
    expect(await review.isDisabled()).toBe(true);
    await outputs.fill(lines.join('\n'));
    await page.getByText('5 outputs, 0.025 BTC total.').waitFor();

    await amount.fill('0.1');
    await review.click();
    await page.getByText('Not enough confirmed funds for a hard send.').waitFor(SLOW);
    await press(phone, 'Reject');
    await amount.fill('0.001');
    await review.click();
    await page.getByRole('button', { name: 'Sign and hand off' }).click(SLOW);
    await page.getByRole('img', { name: 'Signed transaction QR' }).waitFor(SLOW);

    bitcoin.behave('normal');
    await phone.setOnline(true);
    await expect.poll(() => bitcoin.balance(friend), SLOW).toBe(before + 100_000);
  },
);
