/*
 * Keeps the shop's orders in memory and finds out from the simulated chains whether they are paid.
 * Each order gets a fresh random address, so a payment is recognised by address and exact amount
 * alone. The paid state is not stored: `isPaid` searches the mined transactions again on every
 * call.
 */
import { randomBytes } from 'node:crypto';
import { decodeFunctionData, erc20Abi, type Hex, parseUnits } from 'viem';
import { addressOf, scriptOf } from '../bitcoin/address.ts';
import type { createBitcoinFamily } from '../bitcoin/family.ts';
import type { Evm } from '../evm/evm.ts';

/** An order, which must be paid in full by a single payment. */
export type Order = {
  readonly code: string;
  readonly number: number;
  readonly coin: CoinKey;
  readonly amount: string;
  readonly payTo: string;
};

export type CoinKey = keyof ReturnType<typeof coinsOf>;
export type Chains = {
  readonly evm: Evm;
  readonly bitcoin: ReturnType<typeof createBitcoinFamily>['bitcoin'];
};

/** The shop's orders. Each has its own address. */
export function createOrders(chains: Chains) {
  const coins = coinsOf(chains);
  const orders = new Map<string, Order>();
  return {
    coins,
    // A code that is already in use would replace its order, so callers that pass a code look it
    // up with `find` first.
    add(coin: CoinKey, code = randomBytes(5).toString('hex'), amount = coins[coin].price): Order {
      const number = orders.size + 1;
      const order = { code, number, coin, amount, payTo: coins[coin].newAddress() };
      orders.set(code, order);
      return order;
    },
    find: (code: string): Order | undefined => orders.get(code),
    isPaid: ({ coin, payTo, amount }: Order): boolean => coins[coin].hasGot(payTo, amount),
  };
}

/** The accepted coins, by their codes at the pay service. */
function coinsOf({ evm, bitcoin }: Chains) {
  const form = { bech32: 'bc', versions: [0x00, 0x05] } as const;
  // Lower-case hex, which the comparisons in `hasGot` depend on.
  const ownHex = (): Hex => `0x${randomBytes(20).toString('hex')}`;
  return {
    usdc_base: {
      name: 'USDC on Base',
      network: 'base',
      price: '4.2',
      newAddress: ownHex,
      hasGot(payTo: string, amount: string): boolean {
        const chain = evm.chain(8453);
        const { address } = chain.token('USDC');
        return chain.transactions.some(({ to, data, state }) => {
          // `0xa9059cbb` marks an ERC-20 `transfer`. Other calls must be sorted out before
          // decoding, which throws on functions that the ABI lacks.
          if (state !== 'mined' || to !== address || !data.startsWith('0xa9059cbb')) return false;
          const { args = [] } = decodeFunctionData({ abi: erc20Abi, data });
          // Decoded addresses have checksum capitals, `payTo` has none. An amount of 4.2 must
          // arrive as exactly 4,200,000 units, and two part payments do not add up.
          return String(args[0]).toLowerCase() === payTo && args[1] === parseUnits(amount, 6);
        });
      },
    },
    eth: {
      name: 'ETH',
      network: 'ethereum',
      price: '0.0015',
      newAddress: ownHex,
      hasGot: (payTo: string, amount: string): boolean =>
        evm
          .chain(1)
          .transactions.some(
            ({ to, value, state }) =>
              state === 'mined' && to === payTo && value === parseUnits(amount, 18),
          ),
    },
    btc: {
      name: 'Bitcoin',
      network: 'bitcoin',
      price: '0.00006',
      // `0014` and 20 bytes form the script of a native SegWit address.
      newAddress: () => addressOf(form, `0014${randomBytes(20).toString('hex')}`),
      hasGot(payTo: string, amount: string): boolean {
        const script = scriptOf(form, payTo);
        // In satoshis: 0.00006 becomes 6000. One output must match, and others, such as change,
        // are ignored.
        const value = Number(parseUnits(amount, 8));
        return bitcoin.transactions.some(
          ({ outputs, state }) =>
            state === 'mined' &&
            outputs.some((output) => output.script === script && output.value === value),
        );
      },
    },
  };
}
