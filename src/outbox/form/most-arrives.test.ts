/*
 * Checks for coins of several families that the amount from a form's `most` can really be sent and
 * arrives to the last base unit. Each run opens a new wallet on simulated ledgers, takes its whole
 * balance as the draft's amount, asks the form for the most, pays that and compares the
 * recipient's balance before and after. The first test stays online and goes through the review;
 * the second asks for the amount while the network is cut. The outbox and the chain state outlive
 * a run, so they are cleared after it.
 */
import { afterEach, expect, test } from 'vitest';
import { COINS } from '../../chains/coins.ts';
import { clearChainState } from '../../chains/state/chain-state.ts';
import { utxoCoinFor } from '../../chains/utxo/utxo-coin-for.ts';
import { createPhone } from '../../platform/vault/test-phone.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { getAssetBalance } from '../../wallet/balance/read.ts';
import { addWallet, clearWalletRegistry } from '../../wallet/registry.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { driveOutboxPump } from '../engine/drive-pump.ts';
import { enqueueIntent } from '../engine/enqueue.ts';
import { clearOutbox, getOutbox, hydrateOutbox, hydrateTombstones } from '../engine/outbox.ts';
import { payNow } from '../engine/pay-now.ts';
import { waitUntil } from '../engine/test-app.ts';
import { accountCoinFor } from '../families/account-coin.ts';
import { offerHandOff, warmForEntry } from '../hand-off/hand-offs.ts';
import { signHardSend } from '../hand-off/sign-hard-send.ts';
import { accountForm } from './account/account-form.ts';
import { evmForm } from './evm.ts';
import type { FamilyForm } from './family-form.ts';
import { utxoForm } from './utxo/utxo-form.ts';

const world = startTestWorld();
/**
 * Each key has to be one that `getSendAssets` lists. `open` casts the result of its search, so an
 * unknown key would show up only as an error further on.
 */
const FRIENDS: readonly (readonly [key: string, friend: string])[] = [
  ['native-1', `0x${'ab'.repeat(20)}`],
  // On these rollups a transaction also pays a fee for its data.
  ['native-8453', `0x${'ab'.repeat(20)}`],
  ['native-42161', `0x${'ab'.repeat(20)}`],
  ['native-bitcoin', 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0'],
  ['native-litecoin', 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9'],
  ['native-dogecoin', 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L'],
  ['native-bitcoincash', 'bitcoincash:qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a'],
  ['native-ripple', 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe'],
  ['native-stellar', 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ'],
  ['native-tezos', 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb'],
  ['native-tron', 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8'],
  ['native-algorand', 'GD64YIY3TWGDMCNPP553DZPPR6LDUSFQOIJVFDPPXWEG3FVOJCCDBBHU5A'],
  ['native-ton', 'UQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqEBI'],
  ['native-polkadot', '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5'],
];

/**
 * `open` puts the function returned by the pump here. Until then `afterEach` can call this one
 * without effect.
 */
let end = () => {};
afterEach(async () => {
  // Time passes before the pump ends and the state is cleared, so work that is due within two
  // seconds still meets the state of its own run.
  await passTime(2000);
  end();
  clearOutbox();
  clearChainState();
});

/**
 * An unreadable balance becomes -1, so that it can't be mistaken for an empty account.
 */
const balanceOf = async (asset: SendAsset, address: string): Promise<bigint> =>
  BigInt((await hurry(getAssetBalance(asset, { [COINS[asset.family].id]: address }))) ?? -1);

/**
 * EVM and UTXO coins are recognised by their family alone. What remains is looked up as an account
 * coin, which takes the address as well.
 */
function formFor(asset: SendAsset, address: string): FamilyForm {
  if (asset.family === 'evm') return evmForm;
  const utxoCoin = utxoCoinFor(asset.family);
  if (utxoCoin) return utxoForm(utxoCoin);
  const coin = accountCoinFor(asset, address);
  if (!coin) throw new Error('no coin');
  return accountForm(coin);
}

/** Creates a new wallet that holds play money. */
async function open(key: string, to: string) {
  hydrateOutbox(null);
  hydrateTombstones(null);
  const { xrp, stellar, tezos, polkadot, tron, algorand, ton } = world.services;
  for (const ledger of [xrp, stellar, tezos, polkadot, tron, algorand, ton]) await ledger.load();
  const asset = getSendAssets().find((each) => each.key === key) as SendAsset;
  const { core } = createPhone().start();
  await core.importMnemonic(await core.generateMnemonic(256));
  const sessionToken = await core.unlock('Dadu App');
  const { coinType, id } = COINS[asset.family];
  const { address, derivationPath } = await core.deriveAddressWithPath(sessionToken, coinType, '');
  // Hex addresses mean the same in lower case. Other formats, such as Base58, depend on the case
  // and must stay as derived.
  const fromAddress = asset.family === 'evm' ? address.toLowerCase() : address;
  clearWalletRegistry();
  addWallet({ coinId: id, label: null, address: fromAddress, derivationPath, origin: 'added' });
  end = driveOutboxPump({ sessionToken, walletCore: core, saved: async () => true });
  const balance = String(await balanceOf(asset, fromAddress));
  const draft = { asset, fromAddress, to, amountBase: balance };
  // The recipient may already hold coins, so the balance is read before the payment and subtracted
  // later.
  return { draft, form: formFor(asset, fromAddress), before: await balanceOf(asset, to) };
}

test.each(FRIENDS)(
  '%s: the amount that "MAX" fills in arrives in full',
  async (key, to) => {
    const { draft, form, before } = await open(key, to);
    const amountBase = await hurry(form.most(draft));
    const payment = { ...draft, amountBase };
    // The lowered amount is reviewed against the whole balance, so the review throws if the fee
    // doesn't fit into the difference. Its price goes on to `payNow`, as it would after an
    // approval.
    const { reviewed } = await hurry(form.review(payment, draft.amountBase));
    expect(await hurry(payNow(payment, { reviewed }))).toMatchObject({ kind: 'sent' });
    await passTime(5000);
    expect(String((await balanceOf(draft.asset, to)) - before)).toBe(amountBase);
  },
  60_000,
);

test.each(FRIENDS)(
  '%s: "MAX" arrives in full, also if it was filled in offline',
  async (key, to) => {
    const { draft, form, before } = await open(key, to);
    // This has to run before the cut, because `most` can't ask the network afterwards.
    await hurry(warmForEntry(draft));
    world.cut(true);
    const amountBase = await hurry(form.most(draft));
    // The network is back only after the amount is fixed. The payment therefore has to get by with
    // a fee reserve chosen without a current price.
    world.cut(false);
    const payment = { ...draft, amountBase };
    // A wallet with many small outputs needs a transaction that is too large for a QR code. It is queued
    // instead.
    if (offerHandOff(payment, draft.amountBase).hard) await hurry(signHardSend(payment));
    else expect(enqueueIntent(payment)).not.toBeNull();
    // The balances are compared only after the payment has left the outbox.
    await waitUntil(() => getOutbox().length === 0);
    await passTime(5000);
    expect(String((await balanceOf(draft.asset, to)) - before)).toBe(amountBase);
  },
  60_000,
);
