/*
 * Checks that balances are read correctly from the answers of public hosts, without touching the
 * network. Each row of the table pairs an address with the start of the URL that must be
 * requested, an answer in that host's format and the expected balance in the coin's smallest unit.
 * The replaced HTTP client is shared state, so each test installs its own before it asks for
 * anything. The last test uses the same means to check a refused Dogecoin broadcast.
 */
import { expect, test, vi } from 'vitest';
import { broadcastDoge } from '../../chains/utxo/dogecoin.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { nativeAssetForFamily } from '../assets.ts';
import { getAssetBalance } from './read.ts';

// Imports are evaluated before ordinary statements. Hoisting puts the hostname in place first, for
// modules that look at it while they load.
vi.hoisted(() => vi.stubGlobal('location', { hostname: 'live.dadu.localhost' }));

/**
 * The answers to two methods, keyed by method name, because the spendable balance needs both. The
 * reserve is 1 XRP plus 5 owned objects at 0.2 each, so 2 XRP or 2,000,000 drops, and 999999999960
 * becomes 999997999960.
 */
const XRP = {
  account_info: {
    account_data: {
      Account: 'rG1QQv2nh2gr7RCZ1P8YYcBUKCCN633jCn',
      Balance: '999999999960',
      Flags: 8388608,
      LedgerEntryType: 'AccountRoot',
      OwnerCount: 5,
      Sequence: 6,
    },
    ledger_index: 4,
    status: 'success',
    validated: true,
  },
  server_info: {
    info: {
      validated_ledger: { base_fee_xrp: 0.00001, reserve_base_xrp: 1, reserve_inc_xrp: 0.2 },
    },
    status: 'success',
  },
};

/**
 * The fields of a JSON request body that an answer can depend on. Of the rows below, only ripple's
 * uses them, to choose between its two answers.
 */
type Ask = { readonly method?: string; readonly params?: unknown };

/** For each coin: an address, the requested URL, the public host's answer, and the balance in it. */
test.each<[string, string, string, (ask: Ask) => unknown, string]>([
  [
    'bitcoin',
    'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4',
    '/forward/mempool.space/api/address/bc1q',
    () => ({
      chain_stats: { funded_txo_count: 2, funded_txo_sum: 15007688098, spent_txo_sum: 15007599040 },
      mempool_stats: { funded_txo_count: 0, funded_txo_sum: 0, spent_txo_sum: 9058, tx_count: 1 },
    }),
    '80000',
  ],
  [
    'dogecoin',
    'D8ZEVbgf4yPs3MK8dMJJ7PpSyBKsbd66TX',
    '/forward/api.blockcypher.com/v1/doge/main/addrs/D8ZE',
    () => ({ balance: 13000000000, unconfirmed_balance: 0, final_balance: 13000000000, n_tx: 0 }),
    '13000000000',
  ],
  [
    'bitcoincash',
    'qzs02v05l7qs5s24srqju498qu55dwuj0cx5ehjm2c',
    '/forward/rest.bch.actorforth.org/v2/address/details/bitcoincash:qzs0',
    () => ({ balance: 0.00001, balanceSat: 1000, unconfirmedBalanceSat: 0, transactions: [] }),
    '1000',
  ],
  [
    'ripple',
    'rG1QQv2nh2gr7RCZ1P8YYcBUKCCN633jCn',
    'https://xrplcluster.com',
    ({ method }) => ({ result: XRP[method as keyof typeof XRP] }),
    '999997999960',
  ],
  [
    'solana',
    'vines1vzrYbzLMRdu58ou5XTby4qAqVRLmqo36NKPTg',
    'https://solana-rpc.publicnode.com',
    () => ({
      jsonrpc: '2.0',
      result: {
        context: { apiVersion: '2.0.15', slot: 341197247 },
        value: [
          {
            data: ['', 'base64'],
            executable: false,
            lamports: 88849814690250,
            owner: '11111111111111111111111111111111',
            space: 0,
          },
        ],
      },
      id: 1,
    }),
    '88849814690250',
  ],
  [
    'tron',
    'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8',
    'https://api.trongrid.io/wallet/getaccount',
    () => ({
      address: 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8',
      balance: 7,
      create_time: 1575710531000,
    }),
    '7',
  ],
  [
    'stellar',
    'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ',
    'https://horizon.stellar.org/accounts/GA7Q',
    () => ({
      sequence: '4292691588',
      subentry_count: 3,
      num_sponsoring: 0,
      num_sponsored: 0,
      balances: [
        { balance: '1.0000000', asset_type: 'credit_alphanum4', asset_code: 'USD' },
        { balance: '9999.9999900', selling_liabilities: '0.0000000', asset_type: 'native' },
      ],
    }),
    '99974999900',
  ],
  [
    'algorand',
    'AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAY5HFKQ',
    'https://mainnet-api.algonode.cloud/v2/accounts/AAAA',
    () => ({ amount: 100202, 'min-balance': 100000, round: 46512890, status: 'Offline' }),
    '202',
  ],
  [
    'tezos',
    'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb',
    'https://rpc.tzkt.io/mainnet/chains/main/blocks/head/context/contracts/tz1VSUr8',
    () => '4711',
    '4711',
  ],
  [
    'polkadot',
    '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5',
    '/forward/polkadot-asset-hub-rpc.polkadot.io',
    () => ({
      jsonrpc: '2.0',
      id: 1,
      result: `0x0500000000000000010000000000000000e40b5402${'00'.repeat(59)}`,
    }),
    '9900000000',
  ],
  [
    'ton',
    'UQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqEBI',
    'https://toncenter.com/api/v2/getAddressInformation?address=UQCD',
    () => ({
      ok: true,
      result: { balance: '1592521995920473', state: 'active', sync_utime: 1653942976, code: '' },
    }),
    '1592521995920473',
  ],
  [
    'sui',
    `0x${'ab'.repeat(32)}`,
    'https://graphql.mainnet.sui.io/graphql',
    () => ({ data: { address: { balance: { totalBalance: '9223372036854775808' } } } }),
    '9223372036854775808',
  ],
])(
  'the balance of %s is read from the public hosts',
  async (family, address, url, answer, balance) => {
    replaceHttpClient(async (asked, init) => {
      // A request to a wrong host or path gets a 404 instead of the prepared answer, so the row
      // also tests the URL. Decoding first lets the table spell out characters such as the colon
      // in "bitcoincash:" whether or not the request escapes them.
      if (!decodeURIComponent(asked).startsWith(url)) return new Response('{}', { status: 404 });
      // Requests without a body, such as plain GETs, are parsed as an empty object.
      return Response.json(answer(JSON.parse(String(init?.body ?? '{}'))));
    });
    const asset = nativeAssetForFamily(family);
    // The accounts use a hyphen in the key for Bitcoin Cash, while the family name has none.
    const accounts = { [family === 'bitcoincash' ? 'bitcoin-cash' : family]: address };
    // Several rows expect less than the host reports. Bitcoin subtracts confirmed and pending
    // spending: 15007688098 - 15007599040 - 9058 = 80000. Algorand takes off the minimum balance:
    // 100202 - 100000 = 202. Stellar's 9999.99999 is reduced by 2.5, which is 0.5 for each of 2 +
    // 3 entries. Sui's amount is 2 to the power of 63, which is beyond the exact range of a
    // number's integers, so amounts must stay strings.
    expect(asset && (await getAssetBalance(asset, accounts))).toBe(balance);
  },
);

test('without a chain proxy, the refusal of the only node is final', async () => {
  // A precondition of this case. If the setting changes, the test stops here instead of failing in
  // a misleading way below.
  expect(settings.chainProxyOrigin).toBe('');
  // Each request gets the same refusal, so no retry could turn the broadcast into a success.
  replaceHttpClient(async () => Response.json({ error: 'min relay fee not met' }, { status: 400 }));
  await expect(broadcastDoge('beef')).rejects.toMatchObject({ code: '' });
});
