/*
 * Runs transactions through the decoder and checks the action, headline, warnings and rows of the
 * resulting view. Most call data is written by ethers while the decoder reads with viem, so an
 * encoding mistake of one library can't hide itself. `decodeCalldata` gets nothing but the
 * transaction, so it knows no token details or spenders; `decodeEvmTx` gets them from callbacks
 * that the tests supply. Bad input has to end in a view too, not in an exception.
 */
import { Interface, MaxUint256 } from 'ethers';
import { expect, test, vi } from 'vitest';
import { decodeCalldata, decodeEvmTx, TxAction, type TxView } from './decode-call.ts';

/**
 * The mixed case is the address checksum. The decoder returns addresses in this form, and the
 * tests compare them as exact text, so lowercase constants would fail.
 */
const TOKEN = '0xA0b86991c6218b36c1d19D4a2e9Eb0cE3606eB48';
const OTHER = '0x00000000000000000000000000000000000A11cE';
const ROUTER = '0x68b3465833fb72A70ecDF485E0e4C7bD8665Fc45';

/** Calldata as another library writes it. */
function encode(signature: string, ...values: readonly unknown[]): string {
  // Parameter names may be in the signature, but they don't change the selector or the encoded
  // bytes.
  const contract = new Interface([`function ${signature}`]);
  return contract.encodeFunctionData(signature.split('(')[0] ?? '', values);
}
const codesOf = ({ warnings }: TxView) => warnings.map(({ level, code }) => `${level} ${code}`);
/**
 * With null from `enrich`, the view stays as the bytes alone describe it.
 */
const noToken = async () => null;

test('a payment, with the value in hex or in decimal digits', () => {
  // Both texts are 10^17 wei, or 0.1 coins at 18 decimals. The view gives decimal digits for
  // either.
  for (const value of ['0x16345785d8a0000', '100000000000000000']) {
    expect(decodeCalldata('', OTHER, value)).toMatchObject({
      action: TxAction.Send,
      headline: { verb: 'Send', amountRaw: '100000000000000000', decimals: 18, recipient: OTHER },
      warnings: [],
      raw: { to: OTHER, value: '100000000000000000', data: '0x' },
    });
  }
});

test('a token payment, with the token that stands behind the contract', async () => {
  const data = encode('transfer(address,uint256)', OTHER, 1_500_000n);
  const enrich = vi.fn(async () => ({ symbol: 'USDC', decimals: 6 }));
  const view = await decodeEvmTx({ to: TOKEN, data, value: '0x0' }, { enrich });
  // The token is the called contract, not the recipient in the arguments.
  expect(enrich).toHaveBeenCalledExactlyOnceWith(TOKEN);
  expect(view).toMatchObject({
    methodName: 'transfer',
    signature: 'transfer(address,uint256)',
    headline: { verb: 'Transfer', amountRaw: '1500000', decimals: 6, symbol: 'USDC' },
    warnings: [],
    args: [
      { name: 'to', type: 'address', value: OTHER, isAddress: true },
      { name: 'amount', type: 'uint256', value: '1500000', isAddress: false },
    ],
  });
  // Without `enrich` the decimals stay null: the call data doesn't contain them.
  expect(decodeCalldata(data, TOKEN).headline).toMatchObject({ decimals: null, recipient: OTHER });
});

test('wrapping ether is shown as a deposit, and unwrapping as a withdrawal', async () => {
  const enrich = async () => ({ symbol: 'WETH', decimals: 18 });
  const decode = (data: string, value: string) =>
    decodeEvmTx({ to: TOKEN, data, value }, { enrich });
  // The amount is the value sent along, 5 wei. A deposit's headline names no token, so `enrich`
  // isn't asked and the decimals are the fixed 18.
  expect(await decode(encode('deposit()'), '0x5')).toMatchObject({
    headline: { verb: 'Deposit', amountRaw: '5', decimals: 18, recipient: TOKEN },
    warnings: [],
  });
  const { headline } = await decode(encode('withdraw(uint256)', 7n), '0');
  expect(headline).toMatchObject({ verb: 'Withdraw', amountRaw: '7', symbol: 'WETH' });
  expect(headline).not.toHaveProperty('recipient');
});

test('warns if the money would be lost: at the zero address or the token’s own contract', () => {
  const nobody = `0x${'0'.repeat(40)}`;
  const transfer = (to: string) =>
    decodeCalldata(encode('transfer(address,uint256)', to, 1n), TOKEN);
  // The payment takes another path than the two transfers: it has no token contract, so its
  // recipient is compared with the zero address alone.
  const views = [decodeCalldata('', nobody, '1'), transfer(nobody), transfer(TOKEN.toLowerCase())];
  expect(views.map(codesOf)).toEqual([['danger lost'], ['danger lost'], ['danger lost']]);
});

const approve = (spender: string, amount: bigint) =>
  encode('approve(address,uint256)', spender, amount);
const approveAll = (operator: string, isOn: boolean) =>
  encode('setApprovalForAll(address,bool)', operator, isOn);

// An amount counts as unlimited from 10^36 base units. 2^96 - 1 is about 7.9 * 10^28, far below
// that, and is caught only by an exact comparison. An amount of 0 or a false flag revokes, so even
// an unknown spender causes no warning. A known spender lowers "danger" to "warn".
test.each([
  ['a part, known', approve(ROUTER, 5n), []],
  ['a part, unknown', approve(OTHER, 5n), ['warn unknown-spender']],
  ['all, known', approve(ROUTER, MaxUint256), ['warn unlimited-approval']],
  [
    'all, unknown',
    approve(OTHER, MaxUint256),
    ['danger unlimited-approval', 'warn unknown-spender'],
  ],
  [
    'all that 96 bits hold',
    approve(OTHER, 2n ** 96n - 1n),
    ['danger unlimited-approval', 'warn unknown-spender'],
  ],
  ['nothing any more', approve(OTHER, 0n), []],
  ['a collection, known', approveAll(ROUTER, true), ['warn approval-for-all']],
  [
    'a collection, unknown',
    approveAll(OTHER, true),
    ['danger approval-for-all', 'warn unknown-spender'],
  ],
  ['no collection any more', approveAll(OTHER, false), []],
  [
    'through another contract',
    encode('approve(address,address,uint160,uint48)', TOKEN, OTHER, 2n ** 160n - 1n, 99),
    ['danger unlimited-approval', 'warn unknown-spender'],
  ],
  [
    'hidden in a bundle',
    encode('multicall(bytes[])', [approve(OTHER, MaxUint256), approve(ROUTER, 1n)]),
    ['danger unlimited-approval', 'warn unknown-spender'],
  ],
])('the warnings for an allowance: %s', async (_, data, codes) => {
  const isKnownSpender = (address: string) => address === ROUTER;
  const view = await decodeEvmTx({ to: TOKEN, data }, { enrich: noToken, isKnownSpender });
  expect(codesOf(view)).toEqual(codes);
});

test('the fields of a swap’s record are shown', () => {
  const data = encode(
    'exactInputSingle((address tokenIn,address tokenOut,uint24 fee,address recipient,uint256 amountIn,uint256 least,uint160 limit) params)',
    [TOKEN, OTHER, 500, OTHER, 7n, 6n, 0n],
  );
  const view = decodeCalldata(data, ROUTER);
  expect(view).toMatchObject({ methodName: 'exactInputSingle', headline: { verb: 'Swap' } });
  expect(view.args[0]?.children[4]).toMatchObject({ name: 'amountIn', value: '7' });
});

test('an unknown function is decoded by its signature, but not by a wrong one', async () => {
  const data = encode('claim(uint256[],(address,bool))', [4n, 5n], [OTHER, true]);
  const decode = (signature?: string) =>
    decodeEvmTx({ to: OTHER, data }, { enrich: noToken, signature });
  const unknown = await decode();
  expect(unknown).toMatchObject({ action: TxAction.UnknownCall, selector: data.slice(0, 10) });
  expect(codesOf(unknown)).toEqual(['warn unknown-function']);
  // The warnings stay the same: a name from a directory doesn't make the function known.
  // Parameters without a name are numbered from 1.
  expect(await decode('claim(uint256[],(address,bool))')).toMatchObject({
    action: TxAction.NamedCall,
    methodName: 'claim',
    headline: { verb: 'Call' },
    warnings: unknown.warnings,
    args: [
      { name: '#1', children: [{ value: '4' }, { value: '5' }] },
      { name: '#2', children: [{ value: OTHER, isAddress: true }, { value: 'true' }] },
    ],
  });
  // The first signature would even decode, reading the list's offset 96 as the number, so the
  // selector has to rule it out. The other two can't be parsed.
  for (const wrong of ['claim(uint256)', 'no signature', ')(']) {
    expect(await decode(wrong)).toEqual(unknown);
  }
});

test('two fields with the same name keep their own values', async () => {
  const data = encode('pay((address,uint256,uint256)[])', [[OTHER, 7n, 1n]]);
  const signature = 'pay((address to,uint256 amount,uint256 amount)[])';
  const { args } = await decodeEvmTx({ to: OTHER, data }, { enrich: noToken, signature });
  expect(args[0]?.children[0]?.children.map(({ value }) => value)).toEqual([OTHER, '7', '1']);
});

// Each approval takes three rows: itself and two arguments. 60 calls need 181 rows with the list's
// own, within the limit of 300. Of 500 calls, 100 get a row before the room runs out, and a last
// row says "400 more".
test.each([
  ['shows every call of a bundle', 60, []],
  ['says how many are missing', 500, ['warn cut']],
])('%s', (_, count, codes) => {
  const calls = Array.from({ length: count }, (_, at) => approve(ROUTER, BigInt(at)));
  const view = decodeCalldata(encode('multicall(bytes[])', calls), TOKEN);
  const shown = view.args[0]?.children ?? [];
  const missing = Number(/^(\d+) more$/.exec(shown.at(-1)?.value ?? '')?.[1] ?? 0);
  // The closing row is not a call, so it is subtracted if it exists.
  expect(shown.length - (missing && 1) + missing).toBe(count);
  // The calls repeat the same warning, which is shown once.
  expect(codesOf(view)).toEqual(['warn unknown-spender', ...codes]);
});

test('a bundle inside a bundle isn’t decoded, because hundreds could be nested', () => {
  const inner = encode('multicall(bytes[])', [approve(OTHER, 1n)]);
  const view = decodeCalldata(encode('multicall(bytes[])', [inner]), TOKEN);
  // The inner approval adds no "unknown-spender", which shows that it was not reached.
  expect(codesOf(view)).toEqual(['warn unknown-function']);
});

test('a call isn’t decoded if many offsets point to the same long value', () => {
  const word = (number: number) => number.toString(16).padStart(64, '0');
  const count = 1500;
  const size = 64_000;
  // Every offset is 48000, counted from the first offset, and leads to the same 64000 bytes. The
  // data is about 112 kB, below the size limit, so the check of the decoded size must stop it. Its
  // budget of 224192 runs out at the fourth item, as each takes 64064.
  const list = word(32) + word(count) + word(32 * count).repeat(count) + word(size);
  const view = decodeCalldata(`0xac9650d8${list}${'00'.repeat(size)}`, TOKEN);
  expect(view.action).toBe(TxAction.Opaque);
});

// A missing recipient means that a contract is created. The call that is cut off lacks just its
// last byte, and "all" is no number, although the empty data alone would make a payment.
test.each([
  ['a new contract', '0x6080604052', undefined, '0'],
  ['no hex', 'transfer', TOKEN, '0'],
  ['half a byte', '0xa9059cbb0', TOKEN, '0'],
  ['half a selector', '0xa905', TOKEN, '0'],
  ['missing values', '0xa9059cbb', TOKEN, '0'],
  ['cut off', approve(OTHER, 5n).slice(0, -2), TOKEN, '0'],
  ['no amount', '', TOKEN, 'all'],
])('%s cannot be read', (_, data, to, value) => {
  const view = decodeCalldata(data, to, value);
  expect(view.action).toBe(TxAction.Opaque);
  expect(codesOf(view)).toEqual(['warn unreadable']);
});
