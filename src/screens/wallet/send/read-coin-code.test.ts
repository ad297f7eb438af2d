/*
 * Feeds scanned or pasted texts to readCoinCode, for assets from the app's own list and with the
 * address check that belongs to each asset's family. A text ends in one of three ways: an address
 * with or without an amount, a refusal with its reason, or null if it is no code for this chain.
 * The first tests read back what the receive page encodes; the others take links as different
 * wallets and shops may write them, first on forms for native coins, then on the form for a token.
 */
import { expect, test } from 'vitest';
import { utxoCoinFor } from '../../../chains/utxo/utxo-coin-for.ts';
import { accountCoinFor } from '../../../outbox/families/account-coin.ts';
import { NEEDS_MEMO, NEEDS_TAG } from '../../../outbox/families/cautions.ts';
import { utxoForm } from '../../../outbox/form/utxo/utxo-form.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { COIN_META } from '../receive/coin-meta.ts';
import { encodeRequest } from '../receive/payment-request.ts';
import { readCoinCode } from './read-coin-code.ts';

const BTC = 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4';
const OLD_BTC = '1A1zP1eP5QGefi2DMPTfTL5SLmv7DivfNa';
const LTC = 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9';
const DOGE = 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L';
/**
 * Written without its scheme, which a link puts in front again.
 */
const BCH = 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a';
const SOL = '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin';
const XRP = 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe';
const XLM = 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ';
const TRX = 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8';
const ALGO = 'AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAY5HFKQ';
const XTZ = 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb';
const DOT = '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5';
const TON = 'UQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqEBI';
const USDC_MINT = 'EPjFWdd5AufqSSqeM2qN1xzybapC8G4wEGGkZwyTDt1v';

/**
 * These two texts are private to the reader, so they are recognised by a part of them; the memo
 * and tag cautions are imported and compared whole.
 */
const OTHER_ASSET = expect.stringContaining('another coin or token');
const NEEDS_MORE = expect.stringContaining("something that can't be added");

/**
 * UTXO coins and account coins keep their address checks in different places. An asset with
 * neither gets a check that accepts nothing, so its codes read as null.
 */
function read(key: string, text: string) {
  const asset = getSendAssets().find((each) => each.key === key);
  if (!asset) throw new Error(`no asset ${key}`);
  const utxo = utxoCoinFor(asset.family);
  const isAddress = utxo ? utxoForm(utxo).isAddress : accountCoinFor(asset, 'own')?.validateAddress;
  return readCoinCode(text, asset, isAddress ?? (() => false));
}

// The last column is the recipient when the code is a link. For Bitcoin Cash it keeps the scheme,
// because the reader tries scheme and path together before the path alone.
test.each([
  ['bitcoin', 'native-bitcoin', BTC, BTC],
  ['litecoin', 'native-litecoin', LTC, LTC],
  ['dogecoin', 'native-dogecoin', DOGE, DOGE],
  ['bitcoin-cash', 'native-bitcoincash', BCH, `bitcoincash:${BCH}`],
  ['solana', 'native-solana', SOL, SOL],
  ['ripple', 'native-ripple', XRP, XRP],
])('reads the %s code that the app itself shows', (coinId, key, address, to) => {
  const meta = COIN_META[coinId];
  const show = (amount: string) => encodeRequest(address, amount, meta ?? {});
  expect(read(key, show(''))).toEqual({ to: address });
  // The amount goes through base units and back, which drops needless zeros: 01.50 becomes 1.5. A
  // coin whose meta has no uri is expected to give its address alone, without the amount.
  expect(read(key, show('01.50'))).toEqual(meta?.uri ? { to, amount: '1.5' } : { to: address });
});

// Nine decimal places don't fit Bitcoin's eight, so that amount comes back empty instead of
// rounded. Algorand and TON links count in base units: 1500000 gives 1.5 with 6 decimals,
// 250000000 gives 0.25 with 9. Parameters without a value are dropped first, so "dt=" asks for no
// tag. Unknown parameters such as "lightning" are ignored in BIP-21 links unless they start with
// "req-", while elsewhere "reference" or "bin" leads to a refusal.
test.each([
  ['bitcoin', ` bitcoin:${BTC}?label=Shop&amount=0.1&lightning=x\n`, { to: BTC, amount: '0.1' }],
  ['bitcoin', `BITCOIN:${BTC.toUpperCase()}?AMOUNT=2`, { to: BTC.toUpperCase(), amount: '2' }],
  ['bitcoin', `bitcoin:${BTC}?amount=0.123456789`, { to: BTC, amount: '' }],
  ['bitcoin', `bitcoin:${BTC}?amount=1&req-expires=9`, { refusal: NEEDS_MORE }],
  ['bitcoin', `litecoin:${LTC}`, null],
  // Old addresses look the same on both chains.
  ['bitcoincash', `bitcoin:${OLD_BTC}`, null],
  ['bitcoincash', `bitcoincash:${OLD_BTC}?amount=1`, { to: OLD_BTC, amount: '1' }],
  ['solana', `solana:${SOL}?amount=0.5&label=Shop`, { to: SOL, amount: '0.5' }],
  ['solana', `solana:${SOL}?amount=5&spl-token=${USDC_MINT}`, { refusal: OTHER_ASSET }],
  ['solana', `solana:${SOL}?amount=5&reference=${SOL}`, { refusal: NEEDS_MORE }],
  ['solana', `solana:${SOL}?memo=order7`, { refusal: NEEDS_MEMO }],
  ['solana', 'solana:https%3A%2F%2Fshop.example%2Fpay', null],
  ['ripple', `xrpl:${XRP}?amount=25`, { to: XRP, amount: '25' }],
  ['ripple', `${XRP}?dt=104`, { refusal: NEEDS_TAG }],
  ['ripple', `ripple:${XRP}?amount=1&dt=`, { to: XRP, amount: '1' }],
  ['stellar', `web+stellar:pay?destination=${XLM}&amount=7.5&msg=Hi`, { to: XLM, amount: '7.5' }],
  ['stellar', `web+stellar:pay?destination=${XLM}&memo=9&memo_type=ID`, { refusal: NEEDS_MEMO }],
  [
    'stellar',
    `web+stellar:pay?destination=${XLM}&asset_code=USDC&asset_issuer=${XLM}`,
    { refusal: OTHER_ASSET },
  ],
  ['stellar', 'web+stellar:tx?xdr=AAAA', null],
  ['tron', `tron:${TRX}?amount=3`, { to: TRX, amount: '3' }],
  ['algorand', `algorand://${ALGO}?amount=1500000`, { to: ALGO, amount: '1.5' }],
  ['algorand', `algorand://${ALGO}?amount=1&asset=31566704`, { refusal: OTHER_ASSET }],
  ['tezos', `tezos:${XTZ}`, { to: XTZ }],
  ['polkadot', `polkadot:${DOT}`, { to: DOT }],
  ['ton', `ton://transfer/${TON}?amount=250000000`, { to: TON, amount: '0.25' }],
  ['ton', `ton://transfer/${TON}?text=104`, { refusal: NEEDS_MEMO }],
  ['ton', `ton://transfer/${TON}?bin=te6`, { refusal: NEEDS_MORE }],
])('a code on the form for %s: %s', (family, text, code) => {
  expect(read(`native-${family}`, text)).toEqual(code);
});

// A link that names no token means SOL, so its 5 must not turn into 5 USDC: the address is kept
// and the amount left out. In the last row the SOL address merely serves as a mint other than the
// form's.
test.each([
  ['for this token', `&spl-token=${USDC_MINT}`, { to: SOL, amount: '5' }],
  ['for SOL, whose amount is not one of tokens', '', { to: SOL }],
  ['for another token', `&spl-token=${SOL}`, { refusal: OTHER_ASSET }],
])('a code on the form for a token: %s', (_, token, code) => {
  expect(read('solana-usdc', `solana:${SOL}?amount=5${token}`)).toEqual(code);
});
