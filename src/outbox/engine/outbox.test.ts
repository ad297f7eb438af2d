/*
 * Runs the outbox through its public functions: payments are queued, moved between states,
 * discarded, written to text and read back, and the tests compare the lists that result. The
 * outbox is shared module state, so it is emptied before each test. Unsigned intents and signed
 * hand-offs start from the same draft, which lets a test show where their rules differ. The later
 * tests load stored text instead, because damaged entries and states after a crash can't be made
 * by queueing.
 */
import { beforeEach, expect, test } from 'vitest';
import { getSendAssets } from '../../wallet/assets.ts';
import type { WalletEntry } from '../../wallet/registry.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { enqueueHard, enqueueIntent } from './enqueue.ts';
import type { HardSendFields, OutboxDraft } from './entry.ts';
import { discardQueuedFrom, queuedFrom } from './made-from.ts';
import {
  clearOutbox,
  completeIntent,
  forgetSettled,
  getOutbox,
  getTombstones,
  hydrateOutbox,
  hydrateTombstones,
  MAX_QUEUE,
  markParked,
  markQueued,
  markSending,
  outboxToJson,
  peekSend,
  retryIntent,
  stopHardSend,
  subscribeOutbox,
  tombstonesToJson,
} from './outbox.ts';
import { getPayments } from './payment-list.ts';
import { usedUpBy } from './signatures.ts';
import {
  CLOSED_WHILE_SENDING,
  DAMAGED_MESSAGE,
  GOES_OUT_TEXT,
  INTERRUPTED,
} from './trouble-texts.ts';
import { listUnderWay } from './under-way.ts';

/**
 * Mixed case on purpose: other tests pass the lower-case form and expect it to count as the same
 * EVM signer.
 */
const FROM = `0x${'aB'.repeat(20)}`;

/**
 * A chainId of 0 is falsy, so the key then takes the family: `native-1` for EVM chain 1, but
 * `native-bitcoin` for Bitcoin.
 */
const asset = (family: Family, chainId: number): SendAsset => ({
  key: `native-${chainId || family}`,
  symbol: 'COIN',
  name: 'Coin',
  chainId,
  chainLabel: 'Chain',
  decimals: 18,
  native: true,
  family,
});

const draft = (changes: Partial<OutboxDraft> = {}): OutboxDraft => ({
  asset: asset('evm', 1),
  fromAddress: FROM,
  to: 'somebody',
  amountBase: '1',
  ...changes,
});

/**
 * Not reset between tests, so no two calls of `signed` share a transaction id, and the counter
 * still names the newest one.
 */
let signatures = 0;
/**
 * The id doubles as `raw`: 64 lower-case hex digits are long enough to be accepted. Without
 * changes it names no nonce or input, so it reserves none.
 */
function signed(changes: Partial<HardSendFields> = {}): HardSendFields {
  signatures += 1;
  const txid = signatures.toString(16).padStart(64, '0');
  return { raw: txid, txid, frozenFee: '0.1 COIN', ...changes };
}

beforeEach(() => {
  clearOutbox();
});

// Each case spoils a single field of a valid draft, so a refusal can have no other cause.
test.each([
  { amountBase: '0' },
  { amountBase: '00' },
  { amountBase: '' },
  { amountBase: '-1' },
  { amountBase: '1.5' },
  { amountBase: ' 1' },
  { to: '' },
  { fromAddress: '' },
  { derivationPath: 44 as never },
  { asset: { ...asset('evm', 1), decimals: Number.NaN } },
  { asset: asset('monero', 0) },
])('refuses a draft with %o', (changes) => {
  expect(enqueueIntent(draft(changes))).toBeNull();
  expect(enqueueHard(draft(changes), signed())).toBeNull();
  expect(getOutbox()).toEqual([]);
});

test('an equal payment is queued only once, unless the first one is parked', () => {
  const first = enqueueIntent(draft());
  expect(enqueueIntent(draft())).toBeNull();
  // The duplicate check has to cover a payment that is being sent as well as a queued one.
  markSending(first?.id ?? '');
  expect(enqueueIntent(draft())).toBeNull();
  markParked(first?.id ?? '', 'no');
  expect(enqueueIntent(draft())).toMatchObject({ status: 'queued', attempts: 0 });
});

test('holds 25 entries, including parked ones', () => {
  // The amounts differ because an equal draft would be refused as a duplicate before the queue is
  // full.
  for (let n = 1; n <= MAX_QUEUE; n += 1) enqueueIntent(draft({ amountBase: String(n) }));
  markParked(getOutbox()[0]?.id ?? '', 'no');
  expect(enqueueIntent(draft({ amountBase: '99' }))).toBeNull();
  expect(enqueueHard(draft(), signed())).toBeNull();
  expect(getOutbox()).toHaveLength(25);
});

test('a signed payment is refused if it could not land beside the others', () => {
  const input = { txid: 'a'.repeat(64), vout: 1 };
  const bitcoin = draft({ asset: asset('bitcoin', 0) });
  // One hand-off reserves both an output and a nonce account, and the next two lines collide with
  // one of them each.
  const taken = enqueueHard(bitcoin, signed({ inputs: [input], nonceAccount: 'n'.repeat(40) }));
  expect(enqueueHard(bitcoin, signed({ inputs: [input] }))).toBeNull();
  expect(enqueueHard(bitcoin, signed({ nonceAccount: 'n'.repeat(40) }))).toBeNull();
  // The drafts from here on are on an EVM chain and share no reservation with the first one, so
  // the signed bytes alone cause the refusal: a repeated one, one in upper case, and one of 38
  // digits.
  expect(enqueueHard(draft(), signed({ raw: taken?.raw ?? '' }))).toBeNull();
  expect(enqueueHard(draft(), signed({ raw: 'AB'.repeat(20) }))).toBeNull();
  expect(enqueueHard(draft(), signed({ raw: 'ab'.repeat(19) }))).toBeNull();

  // Parking gives the reserved output back, so the same input is accepted in the next line.
  markParked(taken?.id ?? '', 'no');
  expect(enqueueHard(bitcoin, signed({ inputs: [input] }))).not.toBeNull();
  // Three hand-offs of one signer fit on a chain, and the fourth is refused. The third uses the
  // lower-case address to show that it counts towards the same signer. Chain 137 has its own
  // count, and parking one makes room again.
  for (const _ of [1, 2]) enqueueHard(draft(), signed());
  const third = enqueueHard(draft({ fromAddress: FROM.toLowerCase() }), signed());
  expect(enqueueHard(draft(), signed())).toBeNull();
  expect(enqueueHard(draft({ asset: asset('evm', 137) }), signed())).not.toBeNull();
  markParked(third?.id ?? '', 'no');
  expect(enqueueHard(draft(), signed())).not.toBeNull();
});

test('new signatures avoid the nonces and outputs of signed payments on their way', () => {
  const outpoint = { txid: 'b'.repeat(64), vout: 0 };
  const take = (family: Family, fields: Partial<HardSendFields>, fromAddress = 'Me') =>
    enqueueHard(draft({ asset: asset(family, 0), fromAddress }), signed(fields));
  // An unsigned intent has no nonce yet, so it must add nothing to the expected lists.
  enqueueIntent(draft());
  const high = enqueueHard(draft(), signed({ nonce: '10' }));
  enqueueHard(draft(), signed({ nonce: '9' }));
  take('ripple', { sequence: 5 });
  // Only EVM addresses are compared without regard to case. Here `me` is another account than
  // `Me`, so sequence 6 must not appear below.
  take('ripple', { sequence: 6 }, 'me');
  take('litecoin', { inputs: [outpoint] });
  take('solana', { durableNonce: 'm'.repeat(40) });
  // The key of an EVM signer is the chain id with the lower-case address; other families use their
  // name and the address as written.
  const signer = `1:${FROM.toLowerCase()}`;
  expect(
    [signer, 'ripple:Me', 'litecoin:Me', 'solana:Me'].map((key) => [...usedUpBy(key)]),
  ).toEqual([['10', '9'], ['5'], [`${outpoint.txid}:0`], ['m'.repeat(40)]]);
  // A parked payment no longer holds its nonce, so 10 is free for a new signature while 9 stays
  // taken.
  markParked(high?.id ?? '', 'no');
  expect([...usedUpBy(signer)]).toEqual(['9']);
});

test('signed payments are sent first, and changes without effect notify no listener', () => {
  const intent = enqueueIntent(draft());
  const hard = enqueueHard(draft(), signed());
  const ids = [intent?.id ?? '', hard?.id ?? ''] as const;
  let changes = 0;
  const stop = subscribeOutbox(() => {
    changes += 1;
  });
  const before = getOutbox();
  // None of these calls fits the state: markQueued needs a payment that is being sent, retryIntent
  // a parked one, stopHardSend a hand-off and completeIntent a known id.
  markQueued(ids[0], 'no');
  retryIntent(ids[0]);
  stopHardSend(ids[0]);
  completeIntent('nobody');
  // Compares identity, not content: the same array must come back, so that a reader can tell by
  // reference that nothing changed.
  expect(getOutbox()).toBe(before);
  expect(changes).toBe(0);

  expect(peekSend()?.id).toBe(ids[1]);
  markSending(ids[1]);
  // An entry that is being sent is skipped, so the intent is next although the hand-off has
  // priority. Once queued again, the hand-off is first in line.
  expect(peekSend()?.id).toBe(ids[0]);
  markQueued(ids[1], 'later');
  expect(peekSend()).toMatchObject({ id: ids[1], attempts: 1, lastError: 'later' });
  markParked(ids[1], 'never');
  retryIntent(ids[1]);
  // A retry by the user clears the parking time and the error, but keeps the count of attempts.
  expect(peekSend()).toMatchObject({ id: ids[1], attempts: 1, parkedAt: undefined });
  // One call each for markSending, markQueued, markParked and retryIntent; reading with peekSend
  // counts for nothing.
  expect(changes).toBe(4);
  stop();
});

test('each stopped hand-off leaves a tombstone, and the newest 20 are kept', () => {
  for (let n = 0; n < 21; n += 1) {
    const { id = '' } = enqueueHard(draft(), signed()) ?? {};
    stopHardSend(id);
    // The second call finds no payment and must not add another tombstone. So 21 hand-offs leave
    // 21, of which the oldest is cut off.
    stopHardSend(id);
  }
  const newest = signatures.toString(16).padStart(64, '0');
  expect(getTombstones()).toHaveLength(20);
  expect(getTombstones()[0]).toMatchObject({ txid: newest, fam: 'evm', sym: 'COIN' });
  const text = tombstonesToJson();
  clearOutbox();
  // The replacement hits the first match, the id of the newest tombstone, which is on top. Only
  // that one is dropped when the text is read: 20 become 19.
  hydrateTombstones(text.replace(newest, 'damaged'));
  expect(getTombstones()).toHaveLength(19);
});

test('removing a row of the wallet list discards the payments queued from it, and no others', () => {
  // Real catalogue assets are needed, because a row of the wallet list is matched to a payment by
  // the key of its catalogue asset.
  const find = (symbol: string, chainId: number) =>
    getSendAssets().find((one) => one.symbol === symbol && one.chainId === chainId);
  const [eth, usdc, bitcoin] = [find('ETH', 1), find('USDC', 1), find('BTC', 0)];
  if (!eth || !usdc || !bitcoin) throw new Error('not in the catalogue');
  const row: WalletEntry = {
    id: 'eth',
    coinId: 'ethereum',
    label: null,
    address: FROM,
    derivationPath: "m/44'/60'/0'/0/0",
    createdAt: 0,
  };
  const second = { derivationPath: "m/44'/60'/1'/0/0" };
  // Each of these differs from the row in one respect that matters: a token on the same chain,
  // another coin, or another account of the same coin.
  const stays = [
    draft({ asset: usdc }),
    draft({ asset: bitcoin }),
    draft({ asset: eth, to: 'else', ...second }),
  ].map(enqueueIntent);
  // A draft without a path means the default path, which is also that of the row, so this payment
  // belongs to it just as the next one does.
  enqueueIntent(draft({ asset: eth }));
  enqueueHard(draft({ asset: eth, derivationPath: row.derivationPath }), signed());
  // A coin row without a path equals no payment's path, not even the default one, so all five
  // payments stay.
  discardQueuedFrom({ ...row, id: 'watched', derivationPath: undefined });
  expect(getOutbox()).toHaveLength(5);
  discardQueuedFrom(row);
  expect(getOutbox()).toEqual(stays);
  // The row took an intent and a hand-off with it. Only the signed hand-off leaves a tombstone, as
  // another phone may still deliver it.
  expect(getTombstones()).toHaveLength(1);

  // A token row has no path of its own and stands for the default account, unlike the coin row
  // without a path above.
  const token = { ...row, coinId: 'usdc-eth', chainId: 1, address: '', derivationPath: undefined };
  expect(queuedFrom(token)).toEqual([stays[0]]);
  expect(queuedFrom({ ...row, ...second })).toEqual([stays[2]]);
});

const saved = { ...draft(), id: 'so1', kind: 'intent', status: 'queued', attempts: 2, queuedAt: 7 };
const txids = ['a'.repeat(64), 'b'.repeat(64)] as const;
/**
 * Both transactions share nonce 4. When read, they become two signatures with the slot 4, the
 * earlier one first and without the 0x prefix.
 */
const sent = { sentTxid: `0x${txids[1]}`, sentNonce: '4', earlierTxids: [`0x${txids[0]}`] };
const hard = { ...saved, ...signed(), kind: 'hard' };
const taken = { key: 'native-1', amountBase: '5' };
/** A transaction of a family without nonces. It is longer than any hand-off. */
const long = { txid: 'c'.repeat(128), raw: 'ab'.repeat(9000), slots: [], own: 'last block 7' };

// Each row holds the stored entry and the fields expected after reading, or null if the entry must
// be dropped.
test.each([
  ['a waiting intent', saved, saved],
  [
    'a payment that was being sent: it waits for the user, who finds its transaction',
    { ...saved, ...sent, status: 'sending' },
    {
      ...saved,
      ...{ status: 'parked', lastError: CLOSED_WHILE_SENDING },
      signed: txids.map((txid) => ({ txid, raw: '', slots: ['4'] })),
    },
  ],
  [
    'a payment that was interrupted before its signature: no transaction is looked up',
    { ...saved, status: 'paying' },
    { ...saved, status: 'parked', lastError: INTERRUPTED },
  ],
  [
    'an online payment that was interrupted after its signature: it is sent automatically',
    { ...saved, status: 'paying', signed: [long], purpose: 'etransfer:1' },
    {
      ...saved,
      ...{ status: 'parked', lastError: GOES_OUT_TEXT, isUnanswered: true },
      ...{ signed: [long], purpose: 'etransfer:1' },
    },
  ],
  [
    'a payment whose first signature had expired, and that was interrupted before the next one',
    { ...saved, status: 'sending', signed: [long], end: 'expired' },
    { ...saved, status: 'parked', lastError: INTERRUPTED, end: 'expired' },
  ],
  [
    'a damaged signature, which stops its payment',
    { ...saved, signed: [long, { ...long, txid: 'c' }] },
    { ...saved, status: 'parked', lastError: DAMAGED_MESSAGE, isDamaged: true, signed: [long] },
  ],
  [
    'a payment whose signatures are gone, which may have paid already',
    { ...saved, signedAt: 8, signed: [] },
    { ...saved, status: 'parked', lastError: DAMAGED_MESSAGE, isDamaged: true },
  ],
  [
    'the amounts that a call takes, without damaged ones',
    { ...saved, isCall: true, takes: [taken, { ...taken, amountBase: '-5' }, { key: 'a' }, null] },
    { takes: [taken] },
  ],
  ['a call that pays nothing', { ...saved, amountBase: '0', isCall: true, signed: [long] }, {}],
  ['an expired payment', { ...saved, status: 'parked', end: 'expired' }, { end: 'expired' }],
  ['a signed send that was under way', { ...hard, status: 'sending' }, hard],
  ['an unknown kind', { ...saved, kind: 'new' }, saved],
  ['a signed send with an unknown status, whose slots stay taken', { ...hard, status: '' }, hard],
  ['fields of a wrong type', { ...saved, attempts: '2', parkedAt: 'now' }, { attempts: 0 }],
  [
    'damaged reservations',
    { ...hard, nonce: '12a', inputs: [{ txid: 'a'.repeat(64), vout: -1 }] },
    { ...hard, inputs: [] },
  ],
  ['an intent without a recipient', { ...saved, to: '' }, null],
  ['an asset without decimals', { ...saved, asset: { ...saved.asset, decimals: '18' } }, null],
  ['a signed send in upper case', { ...hard, raw: 'AB'.repeat(20) }, null],
  ['a signed send that is too short', { ...hard, raw: 'ab'.repeat(19) }, null],
  ['no entry at all', null, null],
])('reads %s', (_, entry, result) => {
  // The intact second entry shows that a damaged one doesn't spoil the rest of the list.
  hydrateOutbox(JSON.stringify([entry, { ...saved, id: 'last' }]));
  expect(getOutbox()).toMatchObject([...(result ? [result] : []), { id: 'last' }]);
  // toMatchObject ignores extra fields, so the damaged nonce `12a` would pass unnoticed without
  // this line.
  expect(getOutbox()[0]).not.toHaveProperty('nonce');
});

test.each([
  ['sui', 1],
  ['new', 0],
])(
  "a payment by another version of the app in a coin that this one can't send is kept: %s",
  (family, shown) => {
    const paid = { ...hard, asset: { ...saved.asset, family }, derivationPath: "m/1'" };
    // A signed payment may be on its way, so it is kept even if its family is unknown. Only a
    // family that this version knows is listed as under way.
    hydrateOutbox(JSON.stringify([{ ...paid, status: 'sent' }]));
    expect(getPayments()).toMatchObject([{ family, status: 'sent' }]);
    expect(listUnderWay(getPayments(), paid.fromAddress)).toHaveLength(shown);
  },
);

test('reads the first 25 entries, and keeps the current ones if the text is damaged', () => {
  hydrateOutbox(JSON.stringify(Array(30).fill(saved)));
  expect(getOutbox()).toHaveLength(25);
  const text = outboxToJson();
  // No stored text, broken JSON, an object and a string all yield no list, so nothing is replaced.
  for (const damaged of [null, '{', '{}', '"[]"']) hydrateOutbox(damaged);
  expect(outboxToJson()).toBe(text);
});

test("a payment that the network has is kept, but isn't shown and takes no room in the queue", () => {
  const gone = { ...saved, status: 'sent', signed: [long] };
  // The limit of 25 applies to unsigned entries. The two signed ones are kept on top of it, the
  // last one too, although it comes after the queue is full: 27 are stored and 25 shown.
  hydrateOutbox(JSON.stringify([gone, ...Array(25).fill(saved), gone]));
  expect(getOutbox()).toHaveLength(25);
  expect(JSON.parse(outboxToJson())).toHaveLength(27);
  hydrateOutbox(JSON.stringify([gone, gone]));
  expect(getOutbox()).toEqual([]);
  // This draft equals the sent payments, yet it is neither a duplicate nor out of room.
  expect(enqueueIntent(draft())).not.toBeNull();
});

test('a landed payment is kept if no explorer lists it', () => {
  // An end time of 1 ms after the epoch is older than any keeping time, so age can't be what saves
  // a payment here.
  const paid = { ...saved, status: 'settled', end: 'landed', endedAt: 1, signed: [long] };
  const families = ['polkadot', 'litecoin'] as const;
  hydrateOutbox(JSON.stringify(families.map((family) => ({ ...paid, asset: asset(family, 0) }))));
  forgetSettled();
  expect(getPayments()).toMatchObject([{ family: 'polkadot' }]);
  expect(listUnderWay(getPayments(), saved.fromAddress)).toHaveLength(1);
});

test.each<[string, object]>([
  ['a payment to the own address', { to: saved.fromAddress }],
  ['a payment that was reverted', { status: 'parked', end: 'failed', endedAt: Date.now() }],
])(
  '%s is in the history of its own asset, and not in that of the coin that pays its fee',
  (_, changes) => {
    // The token's fee is paid in `native-1`. Both cases cost nothing but that fee, so a list built
    // from the amounts leaving the wallet would show them under the wrong asset.
    const token = { ...saved.asset, key: 'tea', native: false };
    const paid = { ...saved, asset: token, status: 'sent', signed: [{ ...long, feeBase: '7' }] };
    hydrateOutbox(JSON.stringify([{ ...paid, ...changes }]));
    const countIn = (key: string) => listUnderWay(getPayments(), saved.fromAddress, key).length;
    expect(['tea', 'native-1'].map(countIn)).toEqual([1, 0]);
  },
);
