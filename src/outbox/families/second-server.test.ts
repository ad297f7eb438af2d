/*
 * Gives the first server of each chain one fault after another, and checks that a payment still
 * arrives soon and at a usual fee. Each row lists its faults as functions that start one and
 * return the function that ends it; `ledgerRow` builds the rows of ledgers that can be steered in
 * the same way. Each test gets a new app, but the simulated servers are shared, so the fault must
 * be ended afterwards and balances are measured from `before`.
 */
import { parseGwei } from 'viem';
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { Node } from '../../../sandbox/evm/node.ts';
import { Refusal } from '../../../sandbox/host.ts';
import { REFUSALS } from '../../../sandbox/refusals.ts';
import type { Services } from '../../../sandbox/services.ts';
import { COINS } from '../../chains/coins.ts';
import { nativeAssetForFamily } from '../../wallet/assets.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { startApp, type TestApp, waitUntil } from '../engine/test-app.ts';

/** A coin whose chain has a second server, and the faults that its first server can have. */
type Row = {
  readonly family: Family;
  readonly friend: string;
  readonly amount: bigint;
  /**
   * The friend's whole balance, including what earlier tests have paid.
   */
  readonly received: (services: Services) => bigint;
  /** Each starts a fault and returns a function that ends it. */
  readonly troubles: Readonly<Record<string, (services: Services) => () => void>>;
  /** The highest fee of a payment on a usual day, in the coin's base units. */
  readonly mostFee: bigint;
  /**
   * The fee of the newest payment on the chain, or 0 if there is none. It says something only
   * after the payment has arrived, so the test waits for that first.
   */
  readonly paidFee: (services: Services) => bigint;
  /**
   * Left out where nothing has to be loaded before the first payment.
   */
  readonly load?: (services: Services) => Promise<void>;
};

const BITCOIN_FRIEND = 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0';
const SOLANA_FRIEND = '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin';

const EVM_FRIEND = '0x00000000000000000000000000000000000f0f0f';

/**
 * The ledger's name among the services, which can differ from the family: 'xrp' belongs to
 * 'ripple'.
 */
type LedgerName = 'xrp' | 'tron' | 'algorand' | 'tezos' | 'polkadot';

/**
 * The possible faults of a ledger's first server. `lies` are wrong answers about fees, each for requests
 * that contain a certain word.
 */
function ledgerRow(
  name: LedgerName,
  /** `pay` is a word that is in every request that sends a payment. */
  { pay, ...facts }: Pick<Row, 'family' | 'friend' | 'amount' | 'mostFee'> & { pay: string },
  throttled: string,
  lies: Readonly<Record<string, object>> = {},
): Row {
  // Makes the first server give a fixed answer to requests that contain `word`, while the second
  // one goes on as usual. Passing null takes the answer away again.
  const own = (word: string, answer: Refusal) => (services: Services) => {
    services[name].answerOwn(0, word, answer);
    return () => services[name].answerOwn(0, word, null);
  };
  return {
    ...facts,
    received: (services) => services[name].account(facts.friend).balance,
    // `payments` is in order of arrival, so the last one is the payment that the test has just
    // made.
    paidFee: (services) => services[name].payments.at(-1)?.fee ?? 0n,
    load: (services) => services[name].load(),
    troubles: {
      'stands still': (services) => {
        services[name].standStill(0);
        return () => services[name].standStill(0, false);
      },
      // This one refuses with status 429. The next two hide the refusal in an answer with status
      // 200, so the app has to read the body to notice it.
      throttles: (services) => throttle(services[name]),
      'has had enough, with status 200': own('', REFUSALS.tooMany),
      'takes no payments, with status 200': own(pay, REFUSALS.tooMany),
      [`throttles ${throttled} alone`]: own(throttled, REFUSALS.personalToken),
      ...Object.fromEntries(
        Object.entries(lies).map(([word, lie]) => [
          `lies about ${word}`,
          own(word, new Refusal(200, lie)),
        ]),
      ),
    },
  };
}

/**
 * `mostFee` is what exposes an app that believes a false fee. For evm it is 21,000 gas, the cost
 * of a plain transfer, at 1.3 gwei, which makes 0.0000273 ether. A hundred times the usual price
 * would be far above it.
 */
const ROWS: readonly Row[] = [
  {
    family: 'evm',
    friend: EVM_FRIEND,
    amount: 10n ** 17n,
    mostFee: 21_000n * 1_300_000_000n,
    received: ({ evm }) => evm.chain(1).balanceOf(EVM_FRIEND),
    paidFee({ evm }) {
      // The fee in wei is the gas used times the price paid for each unit. The defaults give 0
      // when there is no transaction or no receipt.
      const { gasUsed = 0n, gasPrice = 0n } = evm.chain(1).transactions.at(-1)?.receipt ?? {};
      return gasUsed * gasPrice;
    },
    troubles: {
      'stands still': onFirstNode(
        (node) => node.standStill(true),
        (node) => node.standStill(false),
      ),
      throttles: onFirstNode(
        (node) => node.behave({ status: 429 }),
        (node) => node.behave('normal'),
      ),
      ...Object.fromEntries(
        [
          ['eth_getTransactionReceipt', REFUSALS.personalToken] as const,
          ['eth_getTransactionByHash', REFUSALS.requestBlocked] as const,
          ['eth_feeHistory', REFUSALS.usageLimit] as const,
          ['eth_sendRawTransaction', REFUSALS.freePlan] as const,
        ].map(([method, refusal]) => [
          `throttles ${method} alone`,
          onFirstNode(
            (node) => node.refuse(method, refusal),
            (node) => node.refuse(method, null),
          ),
        ]),
      ),
      'says that the payment was undone': onFirstNode(
        (node) =>
          node.refuse('eth_getTransactionReceipt', answerOf({ status: '0x0', blockNumber: '0x1' })),
        (node) => node.refuse('eth_getTransactionReceipt', null),
      ),
      'asks for a hundred times the fee': onFirstNode(
        (node) => node.quoteFees({ baseFee: parseGwei('120'), tip: parseGwei('10') }),
        (node) => node.quoteFees(null),
      ),
      'asks for a hundredth of the fee': onFirstNode(
        (node) => node.quoteFees({ baseFee: parseGwei('0.012') }),
        (node) => node.quoteFees(null),
      ),
    },
  },
  ledgerRow(
    'xrp',
    {
      family: 'ripple',
      pay: '"submit"',
      friend: 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe',
      amount: 25_000_000n,
      mostFee: 12n,
    },
    '"tx"',
    {
      '"tx"': {
        result: {
          status: 'success',
          validated: true,
          meta: { TransactionResult: 'tecUNFUNDED_PAYMENT' },
        },
      },
      '"fee"': { result: { status: 'success', drops: { open_ledger_fee: '90000' } } },
    },
  ),
  ledgerRow(
    'tron',
    {
      family: 'tron',
      pay: '/broadcasttransaction',
      friend: 'TJRabPrwbZy45sbavfcjinPJC18kjpRTv8',
      amount: 25_000_000n,
      mostFee: 300_000n,
    },
    'gettransactioninfobyid',
  ),
  ledgerRow(
    'algorand',
    {
      family: 'algorand',
      pay: '/v2/transactions ',
      friend: 'GD64YIY3TWGDMCNPP553DZPPR6LDUSFQOIJVFDPPXWEG3FVOJCCDBBHU5A',
      amount: 25_000_000n,
      mostFee: 1000n,
    },
    'pending',
  ),
  ledgerRow(
    'tezos',
    {
      family: 'tezos',
      pay: '/injection/',
      friend: 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb',
      amount: 2_500_000n,
      // The first payment also reveals the account's key.
      mostFee: 1200n,
    },
    'constants',
  ),
  ledgerRow(
    'polkadot',
    {
      family: 'polkadot',
      pay: 'author_submitExtrinsic',
      friend: '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5',
      amount: 15_000_000_000n,
      mostFee: 18_000_000n,
    },
    'system_accountNextIndex',
    { payment_queryInfo: { jsonrpc: '2.0', id: 1, result: { partialFee: '900000000000' } } },
  ),
  {
    family: 'bitcoin',
    friend: BITCOIN_FRIEND,
    amount: 250_000n,
    mostFee: 560n,
    // Turned into a bigint, because the test adds `amount` to it and compares with `===`, which is
    // false between a number and a bigint.
    received: ({ bitcoinFamily }) => BigInt(bitcoinFamily.bitcoin.balance(BITCOIN_FRIEND)),
    paidFee: ({ bitcoinFamily }) => BigInt(bitcoinFamily.bitcoin.transactions.at(-1)?.fee ?? 0),
    troubles: {
      'stands still': ({ bitcoinFamily: { bitcoin } }) => {
        bitcoin.standStill(0, true);
        return () => bitcoin.standStill(0, false);
      },
      throttles: ({ bitcoinFamily }) => throttle(bitcoinFamily.bitcoin),
      'asks for a fee a thousand times as high': ({ bitcoinFamily: { bitcoin } }) => {
        // If the app believed this rate, the fee would go far beyond the `mostFee` of 560.
        bitcoin.lieAboutFee(0, 4000);
        return () => bitcoin.lieAboutFee(0, null);
      },
      'asks for a fee that nobody takes': ({ bitcoinFamily: { bitcoin } }) => {
        // Here the fee limit would notice nothing. A payment at this rate would just not be mined,
        // so it is the wait for its arrival that fails.
        bitcoin.lieAboutFee(0, 0.01);
        return () => bitcoin.lieAboutFee(0, null);
      },
    },
  },
  {
    family: 'solana',
    friend: SOLANA_FRIEND,
    amount: 1_500_000_000n,
    mostFee: 5000n,
    received: ({ solana }) => solana.account(SOLANA_FRIEND).balance,
    paidFee: ({ solana }) => solana.payments.at(-1)?.fee ?? 0n,
    load: ({ solana }) => solana.load(),
    troubles: {
      'stands still': ({ solana }) => {
        solana.standStill(0);
        return () => solana.standStill(0, false);
      },
      throttles: ({ solana }) => throttle(solana),
      'says that the payment was undone': ({ solana }) => {
        // An `err` that isn't null stands for a failed transaction, and 'finalized' says that this
        // won't change. The test passes only if the app doesn't rely on this one server.
        const status = { err: {}, confirmationStatus: 'finalized' };
        solana.answerOwn(0, 'getSignatureStatuses', answerOf({ value: [status] }));
        return () => solana.answerOwn(0, 'getSignatureStatuses', null);
      },
    },
  },
];

/**
 * As a constant below `ROWS`, it may be used there only inside functions that run later. A direct
 * call while the rows are built would throw. `onFirstNode` and `throttle` are function
 * declarations, so the rows can call them at once.
 */
const answerOf = (result: unknown) => new Refusal(200, { jsonrpc: '2.0', id: 1, result });

/** A fault of Ethereum's first node, and how to end it. */
function onFirstNode(begin: (node: Node) => void, end: (node: Node) => void) {
  // The returned function keeps the node, so the fault ends on the same node on which it began.
  // Without a node, both do nothing.
  return ({ evm }: Services) => {
    const [node] = evm.chain(1).nodes;
    if (node) begin(node);
    return () => node && end(node);
  };
}

/**
 * Needs nothing but `hosts`, so it serves Bitcoin and Solana as well as the rows from `ledgerRow`.
 */
function throttle({ hosts: [first] }: Pick<Services['solana'], 'hosts'>): () => void {
  first?.behave({ status: 429 });
  return () => first?.behave('normal');
}

const world = startTestWorld();
/** The first test of a chain also loads the chain's library. */
const LOADING_LIMIT_MS = 60_000;
/** The longest delay that a user may notice. */
const SOME_SECONDS_MS = 20_000;

describe.each(ROWS)('the first server of $family', (row) => {
  const { family, amount, troubles, received, paidFee, mostFee } = row;
  let app: TestApp;
  let draft: OutboxDraft;
  let before = 0n;
  // Does nothing at first, so that `afterEach` can call it even if a test stops before its fault
  // begins.
  let end = () => {};

  beforeEach(async () => {
    await row.load?.(world.services);
    app = await startApp({ disk: { outbox: null } });
    const token = await app.unlock();
    const { coinType, id } = COINS[family];
    const { address, derivationPath } = await app.core.deriveAddressWithPath(token, coinType, '');
    app.registry.addWallet({ coinId: id, label: null, address, derivationPath, origin: 'added' });
    const asset = nativeAssetForFamily(family) as SendAsset;
    draft = { asset, fromAddress: address, to: row.friend, amountBase: String(amount) };
    // Read anew for each test, because the friend's balance grows with each payment that arrives.
    before = received(world.services);
    // By now the app no longer avoids the servers that failed in the test before.
    await passTime(60_000);
  }, LOADING_LIMIT_MS);
  afterEach(() => {
    // The next test uses the same servers, so a fault that went on would mix with the one it
    // starts.
    end();
    app.end();
  });

  test.each(Object.entries(troubles))('%s: a payment arrives all the same', async (_, begin) => {
    end = begin(world.services);
    // The other servers get ahead.
    await passTime(60_000);
    // Taken after the minute above, so that only the payment itself counts towards the limit of 20
    // seconds.
    const startedAt = Date.now();
    expect(await hurry(app.payNow(draft))).toMatchObject({ kind: 'sent' });
    await waitUntil(() => received(world.services) === before + amount);
    expect(Date.now() - startedAt).toBeLessThan(SOME_SECONDS_MS);
    // Checked only now, when the newest transaction on the chain is this payment.
    expect(paidFee(world.services)).toBeLessThanOrEqual(mostFee);
    // No payment waits for the user, who might otherwise pay again.
    await passTime(45_000);
    expect(app.getOutbox()).toEqual([]);
  });

  test('stands still from the signature on: the payment arrives within two minutes', async () => {
    const onSigned = async () => {
      // Until the signature the first server works, so the app notices the fault only when it
      // sends or looks the payment up. `?? end` keeps the old function for a row without this
      // fault.
      end = troubles['stands still']?.(world.services) ?? end;
    };
    expect(await hurry(app.payNow(draft, { onSigned }))).toMatchObject({ kind: 'sent' });
    await passTime(120_000);
    // After two minutes the balance must have grown by one amount exactly, so sending through
    // another server must not pay twice.
    expect(received(world.services)).toBe(before + amount);
  });
});
