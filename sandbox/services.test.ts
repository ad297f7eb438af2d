/*
 * Sets state directly on the sandbox's services, then asks for it over HTTP, as a client would,
 * and compares the answers. One sandbox is started before the first test and closed after the
 * last. Nothing here resets it in between, so a price, balance or name that one test sets is still
 * there in the next. The service URLs come from settings built with the sandbox's port, so they
 * can be read only after the start.
 */
import { type Address, erc20Abi, getAddress, namehash, parseAbi, zeroAddress } from 'viem';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { sandboxSettings } from '../src/settings.ts';
import { openWallet, RECIPIENT } from './evm/test-wallet.ts';
import { type Sandbox, startSandbox } from './sandbox.ts';
import { requestLocal } from './test-client.ts';

let sandbox: Sandbox;
let settings: ReturnType<typeof sandboxSettings>;
beforeAll(async () => {
  sandbox = await startSandbox();
  settings = sandboxSettings(sandbox.port);
});
afterAll(() => sandbox.close());

/**
 * Gives the parsed body of a successful answer, and the bare status number of a refusal, so
 * `toBe(400)` checks a refusal. The body is parsed before the status is looked at, so a refusal
 * must carry JSON too, or the call rejects.
 */
async function get(url: string, init?: RequestInit) {
  const response = await requestLocal(sandbox.port)(url, init);
  const answer = await response.json();
  return response.ok ? answer : response.status;
}

test('the price service returns an empty price for a renamed coin, and refuses a request without currencies', async () => {
  const path = `${settings.priceApi}/api/v3/simple/price`;
  // The price is set in dollars, and the expected euro prices are 0.9 times that: 2000 gives 1800,
  // and 0.25 gives 0.225. The unknown coin `nocoin` and the unknown currency `xxx` are missing
  // from the answer and cause no error.
  sandbox.services.prices.setPrice('ethereum', 2000);
  const ids = 'ethereum,matic-network,polygon-ecosystem-token,nocoin';
  expect(await get(`${path}?ids=${ids}&vs_currencies=usd,eur,xxx`)).toEqual({
    ethereum: { usd: 2000, eur: 1800 },
    'matic-network': {},
    'polygon-ecosystem-token': { usd: 0.25, eur: expect.closeTo(0.225) },
  });
  expect(await get(`${path}?ids=ethereum`)).toBe(422);
});

const BITCOIN = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu';
const LITECOIN = 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9';
const DOGECOIN = 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L';
const CASH = 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a';

test('all explorers of a coin return the same balance, and refuse addresses of other coins', async () => {
  const { bitcoin, litecoin, dogecoin, bitcoinCash } = sandbox.services.bitcoinFamily;
  // The second number is the confirmed balance, the third the change by payments that are still
  // unconfirmed.
  bitcoin.setFunds(BITCOIN, 7000, -2000);
  litecoin.setFunds(LITECOIN, 7000, -2000);
  dogecoin.setFunds(DOGECOIN, 7000, -2000);
  bitcoinCash.setFunds(CASH, 7000);
  // Without this check, an empty list would let the loop below pass without a single request.
  expect(settings.bitcoinApi).toHaveLength(4);
  for (const [urls, address] of [
    [settings.bitcoinApi, BITCOIN],
    [settings.litecoinApi, LITECOIN],
  ] as const) {
    for (const url of urls) {
      const answer = await get(`${url}/address/${address}`);
      // These explorers give no balance, only the sums received and spent, so it is the difference
      // of the two. Confirmed and pending payments are counted apart.
      const { chain_stats: chain, mempool_stats: pool } = answer;
      expect(chain.funded_txo_sum - chain.spent_txo_sum).toBe(7000);
      expect(pool.funded_txo_sum - pool.spent_txo_sum).toBe(-2000);
      expect(await get(`${url}/address/${DOGECOIN}`)).toBe(400);
    }
  }
  const doge = await get(`${settings.dogecoinApi}/addrs/${DOGECOIN}?limit=50`);
  expect(doge).toMatchObject({ balance: 7000, unconfirmed_balance: -2000 });
  expect(await get(`${settings.dogecoinApi}/addrs/${BITCOIN}`)).toBe(400);

  // The three services expect the same address in different forms. The proxy takes it with the
  // prefix and an encoded colon (`%3A`), the mirror answers 404 without the prefix, and the
  // dashboard answers 404 with it.
  const proxy = `${settings.chainProxyOrigin}/bch/balance?address=`;
  const mirror = `${settings.bitcoinCashMirror}/address/details/`;
  const dashboard = `${settings.bitcoinCashDashboard}/dashboards/address/`;
  expect(await get(`${proxy}bitcoincash%3A${CASH}`)).toEqual({ balanceSat: 7000 });
  expect(await get(`${mirror}bitcoincash:${CASH}`)).toMatchObject({ balanceSat: 7000 });
  expect(await get(`${dashboard}${CASH}?limit=0`)).toMatchObject({
    data: { [CASH]: { address_stats: { balance: 7000 } } },
  });
  // Another last character breaks the checksum of the address.
  const wrong = CASH.replace(/a$/, 'q');
  expect(await get(`${proxy}${wrong}`)).toBe(400);
  expect(await get(`${mirror}${CASH}`)).toBe(404);
  expect(await get(`${dashboard}bitcoincash:${CASH}`)).toBe(404);
});

test('all fee services return the fee rate that a test has set', async () => {
  const { bitcoin, dogecoin, bitcoinCash } = sandbox.services.bitcoinFamily;
  bitcoin.feeRate = 9;
  dogecoin.feeRate = 1.5;
  bitcoinCash.feeRate = 3;
  const fees = await get(`${settings.bitcoinApi[0]}/v1/fees/recommended`);
  expect(fees).toMatchObject({ halfHourFee: 9 });
  // This service counts per 1000 bytes: 1.5 × 1000 = 1500.
  expect(await get(settings.dogecoinApi)).toMatchObject({ medium_fee_per_kb: 1500 });
  expect(await get(`${settings.chainProxyOrigin}/bch/fee`)).toEqual({ satVb: 3 });
});

test('ENS names resolve through the registry and its resolver', async () => {
  const { client } = openWallet(sandbox);
  const abi = parseAbi([
    'function resolver(bytes32) view returns (address)',
    'function addr(bytes32) view returns (address)',
  ]);
  // Both contract functions take the hash of a name, not its text. The registry gives the
  // resolver's address, which the next call then asks for the owner's address.
  const read = (address: string, functionName: 'resolver' | 'addr', name: string) =>
    client.readContract({ address: address as Address, abi, functionName, args: [namehash(name)] });
  sandbox.services.names.setEns('carol.eth', RECIPIENT);
  const registry = '0x00000000000c2e074ec69a0dfb2997ba6c7d2e1e';
  const resolver = await read(registry, 'resolver', 'carol.eth');
  // viem returns addresses with checksum capitals, so the expected one is brought into the same
  // form.
  expect(await read(resolver, 'addr', 'carol.eth')).toBe(getAddress(RECIPIENT));
  expect(await read(resolver, 'addr', 'empty.eth')).toBe(zeroAddress);
  expect(await read(registry, 'resolver', 'nobody.eth')).toBe(zeroAddress);
});

test('FIO nodes return known names, and refuse a request with a missing field', async () => {
  sandbox.services.names.setFio('carol@dadu', { ETH: RECIPIENT });
  const url = `${settings.fioNodes[1]}/v1/chain/get_pub_address`;
  // `JSON.stringify` drops fields that are undefined, so `token_code: undefined` below sends a
  // body without that field.
  const ask = (fields: object) => get(url, { method: 'POST', body: JSON.stringify(fields) });
  const question = { fio_address: 'carol@dadu', chain_code: 'ETH', token_code: 'ETH' };
  expect(await ask(question)).toEqual({ public_address: RECIPIENT });
  expect(await ask({ ...question, chain_code: 'BTC' })).toBe(404);
  expect(await ask({ ...question, token_code: undefined })).toBe(400);
});

test('the swap service lists the tokens of a chain, one of them with wrong decimals', async () => {
  const list = `${settings.swapProxyOrigin}/dex-proxy?action=tokens&chain=`;
  const { tokens } = await get(`${list}base`);
  const chain = sandbox.services.evm.chain(8453);
  // Compares the listed decimals with those of the token on the simulated chain. The entry with an
  // empty address is the chain's own coin, which is skipped because it has no contract to look up.
  const wrong = tokens.filter(({ address, decimals }: { address: string; decimals: number }) => {
    return address !== '' && chain.token(address).decimals !== decimals;
  });
  expect(tokens[0]).toMatchObject({ address: '', symbol: 'ETH' });
  // An array must match in length as well, so exactly one token may differ.
  expect(wrong).toMatchObject([{ symbol: 'ODD', decimals: 18 }]);
  expect(await get(`${list}nowhere`)).toBe(400);
});

test('the explorer lists a token payment for sender and recipient', async () => {
  const { wallet, chain } = openWallet(sandbox, 8453);
  const { address } = chain.token('USDC');
  // USDC has 6 decimals, so 1,250,000 units are the 1.25 USDC expected on the page.
  const args = [RECIPIENT, 1_250_000n] as const;
  chain.balanceOf(wallet.account.address);
  const call = { address, abi: erc20Abi, functionName: 'transfer', args } as const;
  const hash = await wallet.writeContract(call);
  chain.mine();
  // The explorer answers with pages, not JSON, so `get` can't read them.
  const open = async (path: string) => {
    const url = `${settings.evmExplorer[8453]}${path}`;
    return (await requestLocal(sandbox.port)(url)).text();
  };
  expect(await open(`/tx/${hash}`)).toContain('1.25 USDC');
  expect(await open(`/address/${getAddress(RECIPIENT)}`)).toContain(`/tx/${hash}`);
  expect(await open('/tx/<b>')).toContain('Not found');
});
