/*
 * Checks how the coins' explorer functions read answers, choose between providers and report
 * failures, without a network. A replaced HTTP client looks up each request in `answers` and logs
 * it in `asked`, so a test sets answers, calls a function and compares the result or the log. Both
 * are emptied before each test, but what the explorer modules keep in memory is not. A host
 * without an entry answers 404, which is how a test makes a provider fail.
 */
import { beforeEach, expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import {
  broadcastBtc,
  btcExplorer,
  getBtcActivity,
  getBtcBalance,
  getBtcFeeRate,
  getBtcUtxos,
} from './bitcoin.ts';
import {
  bchExplorer,
  broadcastBch,
  getBchActivity,
  getBchBalance,
  getBchFeeRate,
  getBchUtxos,
} from './bitcoin-cash.ts';
import {
  broadcastDoge,
  dogeExplorer,
  getDogeActivity,
  getDogeBalance,
  getDogeFeeRate,
  getDogeUtxos,
} from './dogecoin.ts';
import { getLtcBalance } from './litecoin.ts';
import { readUtxoTransaction } from './read-transaction.ts';

const ID = 'ab'.repeat(32);
const OTHER_ID = 'cd'.repeat(32);

/** The answers by host name and path. Texts are sent unchanged, other values as JSON. */
let answers: Record<string, unknown> = {};
/**
 * The requests in the order in which they were made, with the body after a space. Tests use it to
 * prove which hosts were asked and how often.
 */
let asked: string[] = [];

beforeEach(() => {
  answers = {};
  asked = [];
  replaceHttpClient(async (address, { body } = {}) => {
    const { hostname, pathname, search } = new URL(address);
    // The name is the first label of the host, the decoded path and the query as it was sent. So a
    // colon is plain in a path but stays `%3A` in a query, and the keys in `answers` have to
    // follow that.
    const name = `${hostname.split('.')[0]}${decodeURIComponent(pathname)}${search}`;
    asked.push(body ? `${name} ${body}` : name);
    if (!(name in answers)) return new Response(`no ${name}`, { status: 404 });
    const answer = answers[name];
    return new Response(typeof answer === 'string' ? answer : JSON.stringify(answer));
  });
});

const stats = (funded_txo_sum: number, spent_txo_sum: number) => ({
  funded_txo_sum,
  spent_txo_sum,
});

test('Bitcoin counts unconfirmed funds and spends only confirmed ones', async () => {
  // The balance is funded minus spent, with the unconfirmed part included: 900 - 300 + 70 - 20 =
  // 650.
  answers['bitcoin-3/api/address/me'] = {
    chain_stats: stats(900, 300),
    mempool_stats: stats(70, 20),
  };
  // 9 - 9 + 0 - 5 would be -5, but a balance doesn't go below 0.
  answers['litecoin/api/address/me'] = { chain_stats: stats(9, 9), mempool_stats: stats(0, 5) };
  const output = (vout: number, confirmed: boolean) => ({
    txid: ID,
    vout,
    value: 10,
    status: { confirmed },
  });
  // The second output is dropped because it is unconfirmed, and the third because it has nothing
  // but an id.
  answers['bitcoin-2/api/address/me/utxo'] = [output(0, true), output(1, false), { txid: ID }];
  expect(await getBtcBalance('me')).toBe(650n);
  // One balance causes four requests, although only the third host has an answer.
  expect(asked).toHaveLength(4);
  expect(await getLtcBalance('me')).toBe(0n);
  expect(await getBtcUtxos('me')).toEqual([output(0, true)]);

  // An empty answer doesn't mean that the wallet is empty.
  answers = { 'bitcoin-1/api/address/me': '', 'bitcoin-1/api/address/me/utxo': '' };
  await expect(getBtcUtxos('me')).rejects.toThrow();
  await expect(getBtcBalance('me')).rejects.toThrow();
});

// The half-hour fee is preferred, then the fastest. Without either, the rate is 10.
test.each([
  [{ halfHourFee: 7, fastestFee: 9 }, 7],
  [{ fastestFee: 9 }, 9],
  [{}, 10],
])('Bitcoin fees %j give %i', async (fees, rate) => {
  answers['bitcoin-1/api/v1/fees/recommended'] = fees;
  expect(await getBtcFeeRate()).toBe(rate);
});

test('the Bitcoin fee is the lower median of all explorers’ fees for the same waiting time', async () => {
  const tell = (...fees: readonly object[]) => {
    for (const [at, fee] of fees.entries()) {
      answers[`bitcoin-${at + 1}/api/v1/fees/recommended`] = fee;
    }
  };
  // The 6 is for another waiting time and is left out. The middle of 5, 7 and 5000 is 7, so one
  // absurd fee has no effect. With the 6, the lower median would be 6.
  tell({ halfHourFee: 5000 }, { halfHourFee: 7 }, { halfHourFee: 5 }, { fastestFee: 6 });
  expect(await getBtcFeeRate()).toBe(7);
  tell({ halfHourFee: 0 }, { halfHourFee: 9 }, { halfHourFee: 8 }, {});
  expect(await getBtcFeeRate()).toBe(8);
});

test('the Bitcoin history contains incoming and outgoing amounts', async () => {
  const mine = (value: number) => ({ scriptpubkey_address: 'me', value });
  const yours = (value: number) => ({ scriptpubkey_address: 'you', value });
  // The wallet spends 100 and gets 35 back, so the net amount is -65: 60 for the recipient and a
  // fee of 5. An input without a previous output must not break the sum. The third entry is cut
  // off by the limit of 2.
  answers['bitcoin-1/api/address/me/txs'] = [
    {
      txid: ID,
      status: { confirmed: false },
      vin: [{ prevout: mine(100) }, { prevout: null }],
      vout: [yours(60), mine(35)],
      fee: 5,
    },
    { txid: OTHER_ID, status: { confirmed: true, block_time: 12 }, vin: [], vout: [mine(8)] },
    { txid: 'one too many' },
  ];
  expect(await getBtcActivity('me', 2)).toEqual([
    {
      ...{ txid: ID, blockTime: null, confirmed: false, netSats: -65n, feeSats: 5 },
      sent: { to: 'you', sats: 60n },
    },
    { txid: OTHER_ID, blockTime: 12, confirmed: true, netSats: 8n, feeSats: 0 },
  ]);
});

test('a Bitcoin payment is sent to one explorer after the other until one accepts it', async () => {
  answers['bitcoin-3/api/tx'] = `${ID}\n`;
  expect(await broadcastBtc('beef')).toBe(ID);
  // Unlike a balance, a payment goes to the hosts in turn. The fourth isn't asked, because the
  // third accepted it.
  expect(asked).toEqual([1, 2, 3].map((at) => `bitcoin-${at}/api/tx beef`));

  // An id in capitals doesn't count as a transaction id here, so the text is reported as a
  // refusal.
  for (const at of [1, 2, 3, 4]) answers[`bitcoin-${at}/api/tx`] = ID.toUpperCase();
  await expect(broadcastBtc('beef')).rejects.toThrow(`Broadcast failed: ${ID.toUpperCase()}`);
  answers = {};
  await expect(broadcastBtc('beef')).rejects.toThrow('HTTP 404: no bitcoin-');
});

test('Dogecoin: reads the balance, unspent outputs, and a history row for each input and output', async () => {
  const output = { tx_hash: ID, tx_output_n: 1, value: 40, block_height: 9 };
  // The balance is 50 - 20 = 30. An output number of -1 marks an input, so that row is a payment
  // sent, not received.
  answers['dogecoin/v1/doge/main/addrs/me?limit=50'] = {
    balance: 50,
    unconfirmed_balance: -20,
    unconfirmed_txrefs: [{ tx_hash: ID, tx_output_n: -1, value: 60 }],
    txrefs: [output],
  };
  // The spent output and the one without an output number are left out, even though the query asks
  // for unspent ones.
  answers['dogecoin/v1/doge/main/addrs/me?unspentOnly=true&limit=2000'] = {
    balance: 50,
    txrefs: [output, { ...output, spent: true }, { tx_hash: ID, value: 3 }],
  };
  expect(await getDogeBalance('me')).toBe(30n);
  expect(await getDogeUtxos('me')).toEqual([{ txid: ID, vout: 1, value: 40 }]);
  expect(await getDogeActivity('me')).toEqual([
    { txid: ID, received: false, value: 60n, confirmed: false, blockHeight: null },
    { txid: ID, received: true, value: 40n, confirmed: true, blockHeight: 9 },
  ]);
});

// Fees come per 1000 bytes and become whole numbers per byte: 1500 gives 1.5 and then 2. The high
// fee replaces a missing medium one, and 1 is the fallback.
test.each([
  [{ medium_fee_per_kb: 1500 }, 2],
  [{ medium_fee_per_kb: 999 }, 1],
  [{ high_fee_per_kb: 4000 }, 4],
  [{}, 1],
])('Dogecoin fees %j give %i', async (fees, rate) => {
  answers['dogecoin/v1/doge/main'] = fees;
  expect(await getDogeFeeRate()).toBe(rate);
});

test('a Dogecoin payment goes to the proxy, then to the explorer', async () => {
  answers['chains/doge/broadcast'] = { txid: ID };
  expect(await broadcastDoge('beef')).toBe(ID);
  // This answer has status 200 but no transaction id, so it counts as a failure and the explorer
  // is asked next.
  answers['chains/doge/broadcast'] = { error: 'busy' };
  answers['dogecoin/v1/doge/main/txs/push'] = { tx: { hash: OTHER_ID } };
  expect(await broadcastDoge('beef')).toBe(OTHER_ID);
  expect(asked.at(-1)).toBe('dogecoin/v1/doge/main/txs/push {"tx":"beef"}');
  answers['dogecoin/v1/doge/main/txs/push'] = {};
  await expect(broadcastDoge('beef')).rejects.toThrow('Broadcast returned no txid');
});

const PROXY_BALANCE = 'chains/bch/balance?address=bitcoincash%3Aqp0';
const MIRROR_BALANCE = 'bitcoincash-mirror/v2/address/details/bitcoincash:qp0';
const DASHBOARD = 'bitcoincash-dashboard/bitcoin-cash';

// The capitals and the prefix must not matter: the proxy and the mirror get the address with the
// prefix in small letters, the dashboard gets it without.
test.each(['qp0', 'BITCOINCASH:QP0'])(
  'Bitcoin Cash asks three providers in turn, each with its own spelling of %s',
  async (address) => {
    answers[PROXY_BALANCE] = { balanceSat: 5 };
    expect(await getBchBalance(address)).toBe(5n);
    // The proxy's amount is expected in `balanceSat`. Another field isn't taken for it, so the
    // mirror is asked.
    answers[PROXY_BALANCE] = { balance: '5' };
    answers[MIRROR_BALANCE] = { balanceSat: 6 };
    expect(await getBchBalance(address)).toBe(6n);
    answers[MIRROR_BALANCE] = { error: 'busy' };
    // The dashboard's balance is accepted under either of these names.
    for (const name of ['address_stats', 'address']) {
      answers[`${DASHBOARD}/dashboards/address/qp0?limit=0`] = {
        data: { qp0: { [name]: { balance: 7 } } },
      };
      expect(await getBchBalance(address)).toBe(7n);
    }
  },
);

test('Bitcoin Cash outputs and history are read in the formats of all providers', async () => {
  const output = { txid: ID, vout: 1, value: 12345 };
  const outputs = () => getBchUtxos('qp0');
  // The answers are added from the last provider to the first. Each new one takes precedence over
  // those already there, so nothing has to be removed in between.
  answers[`${DASHBOARD}/dashboards/address/qp0?utxo&limit=50`] = { utxo: [output] };
  expect(await outputs()).toEqual([output]);
  // `amount` is in whole coins: 0.00012345 * 100,000,000 = 12,345. The output worth 0 is dropped.
  answers['bitcoincash-mirror/v2/address/utxo/bitcoincash:qp0'] = [
    { txid: ID, vout: 1, amount: 0.00012345 },
    { txid: ID, vout: 2, satoshis: 0 },
  ];
  expect(await outputs()).toEqual([output]);
  // A missing output number is read as 0, but an output without an id is dropped.
  answers['chains/bch/utxo?address=bitcoincash%3Aqp0'] = [{ txid: ID, value: 1 }, { value: 2 }];
  expect(await outputs()).toEqual([{ txid: ID, vout: 0, value: 1 }]);

  const rows = () => getBchActivity('qp0', 1);
  // The dashboard lists bare ids, so the block height is null.
  answers[`${DASHBOARD}/dashboards/address/qp0?limit=1`] = {
    data: { qp0: { transactions: [ID] } },
  };
  expect(await rows()).toEqual([{ txid: ID, confirmed: true, blockHeight: null }]);
  answers['bitcoincash-mirror/v2/address/transactions/bitcoincash:qp0'] = [
    { txid: ID, confirmations: 3, blockheight: 8 },
    { txid: OTHER_ID },
  ];
  expect(await rows()).toEqual([{ txid: ID, confirmed: true, blockHeight: 8 }]);
  answers['chains/bch/txs?address=bitcoincash%3Aqp0&limit=1'] = [
    { txid: ID, confirmations: 2, block: 9 },
  ];
  expect(await rows()).toEqual([{ txid: ID, confirmed: true, blockHeight: 9 }]);
});

// Each row marks a token in another provider format. An ordinary payment that spends such an
// output could destroy the token.
test.each([
  { tokenData: { category: ID, amount: '5' } },
  { token_data: { category: ID, nft: {} } },
  { tokenId: ID, isValid: true },
])('a Bitcoin Cash output with %j is not spent as money', async (token) => {
  const output = { txid: ID, vout: 1, value: 1000 };
  // A token field that is null means no token, so the presence of the field alone doesn't decide.
  const plain = { ...output, vout: 2, tokenData: null };
  answers['chains/bch/utxo?address=bitcoincash%3Aqp0'] = [{ ...output, ...token }, plain];
  expect(await getBchUtxos('qp0')).toEqual([{ txid: ID, vout: 2, value: 1000 }]);
});

// With no answer the rate is 2. Fractions become whole numbers: 3.5 gives 4, and 0.2 gives 1
// rather than 0.
test('the Bitcoin Cash fee is always a whole number, also if all providers fail', async () => {
  expect(await getBchFeeRate()).toBe(2);
  answers[`${DASHBOARD}/stats`] = { data: { suggested_transaction_fee_per_byte_sat: 3.5 } };
  expect(await getBchFeeRate()).toBe(4);
  answers['chains/bch/fee'] = { satVb: 0.2 };
  expect(await getBchFeeRate()).toBe(1);
});

test('a Bitcoin Cash payment is sent to one provider after the other', async () => {
  const mirror = 'bitcoincash-mirror/v2/rawtransactions/sendRawTransaction/beef';
  answers['chains/bch/broadcast'] = { txid: ID };
  expect(await broadcastBch('beef')).toBe(ID);
  delete answers['chains/bch/broadcast'];
  // The mirror may send the id as bare text, as a quoted string or in an object. The comparison
  // ignores case, because the first one is in capitals.
  for (const answer of [ID.toUpperCase(), `"${ID}"`, { txid: ID }]) {
    answers[mirror] = answer;
    expect((await broadcastBch('beef')).toLowerCase()).toBe(ID);
  }
  // A text that isn't an id counts as a failure, so the dashboard is asked next.
  answers[mirror] = 'sorry';
  answers[`${DASHBOARD}/push/transaction`] = { data: { transaction_hash: OTHER_ID } };
  expect(await broadcastBch('beef')).toBe(OTHER_ID);
  expect(asked.at(-1)).toBe(`${DASHBOARD}/push/transaction data=beef`);
  answers[`${DASHBOARD}/push/transaction`] = {};
  await expect(broadcastBch('beef')).rejects.toThrow('Mirror broadcast returned no txid');
});

test('the value of a Dogecoin output comes from bytes that hash to the transaction id, which are read once', async () => {
  // Eight bytes with the lowest first, 0x0f4240 = 1,000,000, then a script of length 0.
  const output = `${'40420f00000000'.padEnd(16, '0')}00`;
  // Version, one input with an empty script, two equal outputs and the lock time, without
  // witnesses.
  const raw = `0100000001${'cc'.repeat(32)}0000000000ffffffff02${output}${output}00000000`;
  const { txid } = readUtxoTransaction(raw);
  const path = (id: string) => `dogecoin/v1/doge/main/txs/${id}?includeHex=true`;
  const findValue = (id: string, vout = 1) => dogeExplorer.findValue?.({ txid: id, vout });
  // The bytes are valid but hash to another id, so they must be refused even though the answer
  // names the requested one.
  answers[path(ID)] = { hash: ID, hex: raw };
  await expect(findValue(ID)).rejects.toThrow('something else');
  answers[path(ID)] = { hash: ID };
  await expect(findValue(ID)).rejects.toThrow();

  // The listed values of 1 contradict the bytes. The expected 1,000,000 shows that the bytes
  // decide.
  answers[path(txid)] = { hex: raw, outputs: [{ value: 1 }, { value: 1 }] };
  expect(await findValue(txid)).toBe(1_000_000n);
  answers = {};
  expect(await findValue(txid, 2)).toBe(0n);
  // The 0 for output 2 could also come from a 404, so only the count proves that the transaction
  // wasn't requested again.
  expect(asked.filter((name) => name === path(txid))).toHaveLength(1);
});

test('the balance and the history of Dogecoin share a request, but not after a payment', async () => {
  // No other test here uses this address, so an answer kept from an earlier one can't interfere.
  const path = 'dogecoin/v1/doge/main/addrs/shared?limit=50';
  answers[path] = { balance: 5 };
  await Promise.all([
    getDogeBalance('shared'),
    getDogeActivity('shared'),
    getDogeBalance('shared'),
  ]);
  expect(asked).toEqual([path]);
  answers['chains/doge/broadcast'] = { txid: ID };
  // The payment makes the shared answer outdated. Without a new request the balance would still be
  // 5.
  await broadcastDoge('cafe');
  answers[path] = { balance: 3 };
  expect(await getDogeBalance('shared')).toBe(3n);
});

test('if an output is missing in the list, it doesn’t count as unspent', async () => {
  const list = `dogecoin/v1/doge/main/txs/${ID}?limit=2`;
  const spender = () => dogeExplorer.findSpender({ txid: ID, vout: 1 });
  // Output 1 is the second in the list, and this list has only one. Null would mean unspent, so
  // the function has to throw.
  answers[list] = { outputs: [{}] };
  await expect(spender()).rejects.toThrow('without the output');
  answers[list] = { outputs: [{}, { spent_by: OTHER_ID }] };
  expect(await spender()).toBe(OTHER_ID);
});

test('a transaction that one explorer knows is found, although all others don’t know it', async () => {
  // All hosts answer 404, which means unknown and not a failure, so the result is null.
  expect(await btcExplorer.findTransaction(ID)).toBeNull();
  answers[`bitcoin-4/api/tx/${ID}`] = { txid: ID, status: { confirmed: false } };
  expect(await btcExplorer.findTransaction(ID)).toBe('waiting');
  const page = `${DASHBOARD}/dashboards/transaction/${ID}`;
  // An answer without data gives null instead of an error.
  answers[page] = { data: null };
  expect(await bchExplorer.findSpender({ txid: ID, vout: 0 })).toBeNull();
  // The block number makes the transaction count as landed.
  answers[page] = { data: { [ID]: { transaction: { hash: ID, block_id: 9 } } } };
  expect(await bchExplorer.findTransaction(ID)).toBe('landed');
});
