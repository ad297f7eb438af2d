/*
 * Trades against a running sandbox as a wallet would: it asks the swap proxy for a quote, sends
 * the transaction from it and compares balances before and after. The zerox and lifi functions
 * bring the answers of two services into one Trade shape, so that the same steps can check both.
 * Tests that trade open their own trader, but the sandbox and its market are shared, so a test
 * that moves the price has to move it back.
 */
import { concat, erc20Abi, type Hex, maxUint256, numberToHex, parseAbi, size } from 'viem';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { sandboxSettings } from '../../src/settings.ts';
import { openWallet } from '../evm/test-wallet.ts';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { requestLocal } from '../test-client.ts';
import { PERMIT2 } from './permit2.ts';

const BASE = 8453;
const USDC = '0x833589fcd6edb6e08f4c7c32d4f71b54bda02913';
const COIN = '0x0000000000000000000000000000000000000000';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

async function ask(action: string, query: Record<string, string | number>) {
  const fields = new URLSearchParams({ action, ...query } as Record<string, string>);
  const url = `${sandboxSettings(sandbox.port).swapProxyOrigin}/dex-proxy?${fields}`;
  return (await requestLocal(sandbox.port)(url)).json();
}

type Pair = readonly [sell: string, buy: string];
type Trade = {
  readonly to: Hex;
  readonly data: Hex;
  readonly value: string;
  readonly spender?: Hex;
  readonly least: string;
};

/**
 * Without an argument, the quote relies on an allowance to the contract in allowanceTarget. With
 * 'permit2', it brings typed data that the taker must sign before sending.
 */
const zerox =
  (allowance?: 'permit2') =>
  async (taker: Hex, [sell, buy]: Pair, amount: bigint) => {
    // The 0x requests name the native coin ETH, while lifi passes its address on unchanged.
    const [sellToken, buyToken] = [sell, buy].map((token) => (token === COIN ? 'ETH' : token));
    const pair = { chainId: BASE, sellToken, buyToken, sellAmount: String(amount) };
    // The key must be absent when no permit is wanted. URLSearchParams would write undefined as
    // text, and the proxy takes an allowance of any value as a request for a permit.
    const way = allowance ? { allowance } : {};
    const quote = await ask('zerox-swap', { ...pair, taker, slippageBps: 50, ...way } as never);
    return { ...quote, spender: quote.allowanceTarget, least: quote.minBuyAmount };
  };

async function lifi(taker: Hex, [fromToken, toToken]: Pair, amount: bigint): Promise<Trade> {
  const from = { fromChain: BASE, fromToken, fromAmount: String(amount), fromAddress: taker };
  // The same tolerance as the 50 basis points for 0x: 50 / 10,000 = 0.005.
  const to = { toChain: BASE, toToken, toAddress: taker, slippage: 0.005 };
  const { transactionRequest, estimate } = await ask('lifi-quote', { ...from, ...to });
  return { ...transactionRequest, spender: estimate.approvalAddress, least: estimate.toAmountMin };
}

/** A test account with ether and 500 USDC on Base, and the steps of a trade. */
function openTrader() {
  const { wallet, client, chain, account } = openWallet(sandbox, BASE);
  const usdc = { address: USDC, abi: erc20Abi } as const;
  chain.balanceOf(account.address);
  return {
    account,
    chain,
    // Without a gas limit, the wallet estimates the gas first, so a trade that would revert is
    // rejected before it is sent. With a limit, the estimate is skipped and the failing trade gets
    // into a block.
    send: async ({ to, data, value }: Trade, gas?: bigint) => {
      const hash = await wallet.sendTransaction({ to, data, value: BigInt(value), gas });
      chain.mine();
      return chain.transaction(hash);
    },
    async allow(spender: Hex) {
      await wallet.writeContract({ ...usdc, functionName: 'approve', args: [spender, maxUint256] });
      chain.mine();
    },
    usdc: () =>
      client.readContract({ ...usdc, functionName: 'balanceOf', args: [account.address] }),
    ether: () => client.getBalance(account),
  };
}

test.each([
  ['0x', zerox()],
  ['LI.FI', lifi],
])(
  '%s needs an allowance for tokens but not for ether, and pays at least the minimum',
  async (_, quote) => {
    const { account, send, allow, usdc, ether } = openTrader();
    const sale = await quote(account.address, [USDC, COIN], 300_000_000n);
    await expect(send(sale)).rejects.toThrow('insufficient allowance');
    await allow(sale.spender as Hex);
    // Read after the approval, so that the fee of the approval doesn't count as part of the trade.
    const before = await ether();
    const sold = await send(sale);
    const fee = (sold?.receipt?.gasUsed ?? 0n) * (sold?.receipt?.gasPrice ?? 0n);
    // The fees were paid from the same balance as the payout arrived in, so they are added back to
    // get the payout alone.
    const gained = (await ether()) - before + fee + (sold?.receipt?.dataFee ?? 0n);
    expect(await usdc()).toBe(200_000_000n);
    expect(gained).toBeGreaterThanOrEqual(BigInt(sale.least));
    // At 3,000 USDC per ether, 300 USDC would be exactly 0.1 ether. The payout has to stay below
    // that.
    expect(gained).toBeLessThan(100_000_000_000_000_000n);

    const purchase = await quote(account.address, [COIN, USDC], 10n ** 17n);
    expect(purchase.spender).toBeUndefined();
    await send(purchase);
    expect((await usdc()) - 200_000_000n).toBeGreaterThanOrEqual(BigInt(purchase.least));
  },
);

test('a permit works once, for its signer only, and before its deadline', async () => {
  const { account, send, allow, usdc } = openTrader();
  await allow(PERMIT2);
  const quote = () => zerox('permit2')(account.address, [USDC, COIN], 100_000_000n);
  // The quote's calldata stops just before the signature. Appending the length as a 32-byte word
  // and then the signature completes it: 65 bytes of signature follow a word that holds 65.
  const sign = async (trade: Awaited<ReturnType<typeof quote>>, signer = account) => {
    const signature = await signer.signTypedData(trade.permit2.eip712);
    const length = numberToHex(size(signature), { size: 32 });
    return { ...trade, data: concat([trade.data, length, signature]) };
  };
  const first = await quote();
  const signed = await sign(first);
  await expect(send(first)).rejects.toThrow('reverted');
  await expect(send(await sign(first, openTrader().account))).rejects.toThrow('reverted');
  expect((await send(signed))?.state).toBe('mined');
  // The calldata is the same as in the mined trade, so its nonce is already used.
  await expect(send(signed)).rejects.toThrow('reverted');

  const late = await sign(await quote());
  // Six minutes are more than the 300 seconds that a quote lives. Only Date is faked, so the
  // timers that requests may need keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 6 * 60_000 });
  await expect(send(late)).rejects.toThrow('reverted');
  vi.useRealTimers();
  // One of the attempts went through: 500 - 100 = 400 USDC.
  expect(await usdc()).toBe(400_000_000n);
});

test('the simulated Permit2 has the real domain separator', async () => {
  const { client } = openWallet(sandbox);
  const abi = parseAbi(['function DOMAIN_SEPARATOR() view returns (bytes32)']);
  const call = { address: PERMIT2, abi, functionName: 'DOMAIN_SEPARATOR' } as const;
  const published = '0x866a5aba21966af95d6c7ab78eb2b2fc913915c28be3b9aa07cc04ff903e3f28';
  expect(await client.readContract(call)).toBe(published);
});

test('a trade whose price moved beyond the tolerance costs only the fee', async () => {
  const { account, send, ether, usdc } = openTrader();
  const purchase = await zerox()(account.address, [COIN, USDC], 10n ** 17n);
  const { zerox: market } = sandbox.services.swap;
  // The move must follow the quote, because the quote fixes the minimum payout at the old price.
  market.move(-60);
  const before = await ether();
  await expect(send(purchase)).rejects.toThrow('reverted');
  expect((await send(purchase, 300_000n))?.state).toBe('failed');
  market.move(60);
  // The trade would have sold 0.1 ether. A loss below 0.001 ether shows that the value came back.
  expect(before - (await ether())).toBeLessThan(10n ** 15n);
  expect(await usdc()).toBe(500_000_000n);
});

test("an answer can be delayed until after the next request's answer", async () => {
  const { swap } = sandbox.services;
  const pair = { chainId: BASE, sellToken: 'ETH', buyToken: USDC };
  swap.onNext('zerox-quote', 'overtaken');
  const answers: string[] = [];
  const quote = async (sellAmount: number) => {
    const { buyAmount } = await ask('zerox-quote', { ...pair, sellAmount });
    answers.push(buyAmount);
  };
  // Both requests start before either is awaited. Waiting for the first before asking the second
  // would never end, because the first answer is held until the second is sent.
  const [first, next] = [quote(10 ** 15), quote(2 * 10 ** 15)];
  await next;
  await first;
  expect(answers).toEqual(['5982000', '2991000']);
});
