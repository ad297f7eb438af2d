import {
  type Abi,
  type Address,
  erc20Abi,
  type Hex,
  maxUint256,
  pad,
  parseAbi,
  toHex,
  zeroAddress,
} from 'viem';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { sandboxSettings } from '../../src/settings.ts';
import { openWallet } from '../evm/test-wallet.ts';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { requestLocal } from '../test-client.ts';

const OFT = parseAbi([
  'function quoteSend((uint32 dstEid, bytes32 to, uint256 amountLD, uint256 minAmountLD, bytes extraOptions, bytes composeMsg, bytes oftCmd) param, bool inToken) view returns (uint256 nativeFee, uint256 tokenFee)',
  'function send((uint32 dstEid, bytes32 to, uint256 amountLD, uint256 minAmountLD, bytes extraOptions, bytes composeMsg, bytes oftCmd) param, (uint256 nativeFee, uint256 tokenFee) fee, address refund) payable',
]);
const POLYGON = parseAbi([
  'function depositFor(address user, address rootToken, bytes depositData)',
  'function withdraw(uint256 amount)',
  'function exit(bytes inputData)',
]);
const BASE = parseAbi([
  'function depositERC20To(address l1Token, address l2Token, address to, uint256 amount, uint32 minGasLimit, bytes extraData)',
]);
const BASE_BRIDGE = '0x3154Cf16ccdb4C6d922629664174b904d80F2C35';
const BRIDGE = '0xA0c68C638235ee32657e8f720a23ceC1bFc77C77';
const VAULT = '0x40ec5B33f54e0E8A33A975908C5BA1c14e5BbbDf';
const BURNT = '0xddf252ad1be2c89b69c2b068fc378daa952ba7f163c4a11628f55a4df523b3ef';

let sandbox: Sandbox;
let settings: ReturnType<typeof sandboxSettings>;
beforeAll(async () => {
  sandbox = await startSandbox();
  settings = sandboxSettings(sandbox.port);
});
afterAll(() => sandbox.close());
afterEach(() => void vi.useRealTimers());

const wait = (ms: number) => vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + ms });

const revivOn = (chainId: number, owner: string) =>
  sandbox.services.evm.chain(chainId).token('REVIV').balanceOf(owner);

/** A test account with 1000 REVIV on every chain that has the token. */
function openOwner(chainId: number) {
  const { wallet, account, client, chain } = openWallet(sandbox, chainId);
  const token = chain.token('REVIV').address;
  chain.balanceOf(account.address);

  /** Calls a contract, mines a block, and returns the transaction's hash. */
  async function write(address: Address, abi: Abi, ...[name, args, value]: Call) {
    const call = { address, abi, functionName: name, args, value };
    const hash = await wallet.writeContract(call as never);
    chain.mine();
    return hash;
  }
  return {
    address: account.address,
    client,
    token,
    write,
    allow: (spender: Address, of = token) => write(of, erc20Abi, 'approve', [spender, maxUint256]),
    async send({ to, data }: { readonly to: Address; readonly data: Hex }) {
      const hash = await wallet.sendTransaction({ to, data });
      chain.mine();
      return hash;
    },
  };
}
type Call = readonly [name: string, args: readonly unknown[], value?: bigint];

test('LayerZero transfers REVIV for a fee, and refuses amounts with too many decimals', async () => {
  const { address, client, write, allow } = openOwner(1);
  const adapter = settings.makerTokenAdapter as Address;
  const param = (amount: bigint) => ({
    ...{ dstEid: 30111, to: pad(address), amountLD: amount, minAmountLD: amount },
    ...({ extraOptions: '0x', composeMsg: '0x', oftCmd: '0x' } as const),
  });
  const quote = (amount: bigint) => {
    const args = [param(amount), false] as const;
    return client.readContract({ address: adapter, abi: OFT, functionName: 'quoteSend', args });
  };
  const amount = 250_00000000n;
  const [fee] = await quote(amount);
  const send = (value: bigint) =>
    write(
      adapter,
      OFT,
      'send',
      [param(amount), { nativeFee: value, tokenFee: 0n }, address],
      value,
    );
  await expect(quote(amount + 1n)).rejects.toThrow('reverted');
  await expect(send(fee)).rejects.toThrow('allowance');
  await allow(adapter);
  await expect(send(fee - 1n)).rejects.toThrow('reverted');
  const before = revivOn(10, address);
  const hash = await send(fee);
  expect(revivOn(1, address)).toBe(750_00000000n);

  const page = async () =>
    (await requestLocal(sandbox.port)(`${settings.layerZeroExplorer}/tx/${hash}`)).text();
  expect(await page()).toContain('In flight');
  wait(6000);
  expect(await page()).toContain('Delivered');
  expect(revivOn(10, address)).toBe(before + amount);
});

test('a burn on Polygon can be claimed once on Ethereum, after the checkpoint', async () => {
  const owner = openOwner(137);
  const claimer = openOwner(1);
  const burn = await owner.write(owner.token, POLYGON, 'withdraw', [400_00000000n]);
  const query = `eventSignature=${BURNT}&tokenIndex=0`;
  const prove = () =>
    requestLocal(sandbox.port)(
      `${settings.exitProofApi}/api/v1/matic/exit-payload/${burn}?${query}`,
    );
  expect((await prove()).status).toBe(404);
  sandbox.services.bridges.checkpoint();
  const { result } = await (await prove()).json();
  const exit = () => claimer.write(BRIDGE, POLYGON, 'exit', [result]);
  const before = revivOn(1, owner.address);
  await exit();
  expect(revivOn(1, owner.address)).toBe(before + 400_00000000n);
  await expect(exit()).rejects.toThrow('EXIT_ALREADY_PROCESSED');
});

test.each([
  ['137', BRIDGE, VAULT, POLYGON, 'depositFor'],
  ['8453', BASE_BRIDGE, BASE_BRIDGE, BASE, 'depositERC20To'],
] as const)(
  'the official bridge transfers REVIV to chain %s',
  async (id, to, spender, abi, name) => {
    const { address, token, write, allow } = openOwner(1);
    const amount = 10_00000000n;
    const tokenThere = settings.makerToken[Number(id)];
    const deposit = () =>
      write(
        to,
        abi,
        name,
        {
          depositFor: [address, token, pad(toHex(amount))],
          depositERC20To: [token, tokenThere, address, amount, 200_000, '0x'],
        }[name],
      );
    await expect(deposit()).rejects.toThrow('allowance');
    await allow(spender);
    const before = revivOn(Number(id), address);
    await deposit();
    wait(6000);
    expect(revivOn(Number(id), address)).toBe(before + amount);
  },
);

test.each([
  ['delivered', 'DONE', 'COMPLETED', 42161],
  ['refunded', 'DONE', 'REFUNDED', 8453],
  ['failed', 'FAILED', 'NOT_PROCESSABLE_REFUND_NEEDED', null],
  ['endless', 'PENDING', 'WAIT_DESTINATION_TRANSACTION', null],
] as const)(
  'a LI.FI transfer that is %s has the right status and payment',
  async (ending, ...end) => {
    const { address, allow, send } = openOwner(8453);
    const { evm, swap } = sandbox.services;
    const usdc = evm.chain(8453).token('USDC');
    const ask = async (action: string, query: object) => {
      const fields = new URLSearchParams({ action, ...query } as Record<string, string>);
      const url = `${settings.swapProxyOrigin}/dex-proxy?${fields}`;
      return (await requestLocal(sandbox.port)(url)).json();
    };
    const { transactionRequest, estimate } = await ask('lifi-quote-reverse', {
      ...{ fromChain: 8453, fromToken: usdc.address, toChain: 42161, toToken: zeroAddress },
      ...{ toAmount: 10n ** 17n, fromAddress: address, toAddress: address, slippage: 0.005 },
    });
    expect(BigInt(estimate.toAmountMin)).toBeGreaterThanOrEqual(10n ** 17n);
    await allow(estimate.approvalAddress, usdc.address);
    swap.onNextTransfer(ending);
    const there = evm.chain(42161);
    const before = [there.balanceOf(address), usdc.balanceOf(address)] as const;
    const txHash = await send(transactionRequest);
    const follow = () => ask('lifi-status', { txHash, fromChain: 8453, toChain: 42161 });
    if (ending !== 'failed') expect((await follow()).status).toBe('PENDING');
    wait(6000);
    const [status, substatus, paidOn] = end;
    const { receiving, ...answer } = await follow();
    expect(answer).toMatchObject({ status, substatus });
    expect(receiving.chainId ?? null).toBe(paidOn);
    expect(there.balanceOf(address) > before[0]).toBe(paidOn === 42161);
    expect(evm.chain(8453).token('USDC').balanceOf(address) === before[1]).toBe(paidOn === 8453);
  },
);
