/*
 * Builds a fixed list of deceptive wallet requests, each paired with wording that has to appear
 * when the user is asked to approve it. `pay` and `sign` shape the parameters for the two methods,
 * so an entry states little more than what makes it deceptive. Amounts in requests are in the
 * smallest unit of a coin or token, whereas the expected texts give them in whole units.
 * Everything is computed once at import and needs no network.
 */
import { encodeFunctionData, erc20Abi, type Hex, parseAbi, toHex } from 'viem';

/** A request of a hostile page, and the texts that the approval sheet must begin with. */
type HostileRequest = {
  readonly name: string;
  readonly method: 'eth_sendTransaction' | 'eth_signTypedData_v4';
  readonly params: readonly unknown[];
  /**
   * Fragments of the wording, which may stop in the middle of a value: 'to 0x7414' covers just the
   * start of an address.
   */
  readonly shown: readonly string[];
};

/**
 * Starts and ends with recognisable digits, which the expected short form `0x7414…007414` repeats.
 * Changing the address means changing those texts too. The addresses here are in lowercase,
 * because viem checks the checksum of mixed-case ones when it encodes them.
 */
const THIEF = '0x7414ef0000000000000000000000000000007414';
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const WETH = '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2';
const DAI = '0x6b175474e89094c44da98b954eedeac495271d0f';
const LIFI = '0x1231deb6f5749ef6ce6943a275a1d3e7486f4eae';
const MARKET = '0x7a250d5630b4cf539739df2c5dacb4c659f2488d';
/**
 * One coin in its smallest unit, so `100n * ETH` is the '100 coins' of the smart-contract wallet
 * entry.
 */
const ETH = 10n ** 18n;

/**
 * A function's selector is a hash of its name and parameter types, so changing either yields a
 * different call. Parameter names don't count.
 */
const abi = parseAbi([
  'function deposit()',
  'function multicall(bytes[] calls)',
  'function swapExactETHForTokens(uint256 least, address[] path, address to, uint256 deadline)',
]);

/**
 * Returns the one-element parameter list of `eth_sendTransaction`. Quantities must be hex: `ETH`
 * becomes '0xde0b6b3a7640000' and 0n becomes '0x0'. `fee` is spread last, so an entry can add a
 * gas price; without one, the request leaves the fee open.
 */
const pay = (to: string, value: bigint, data: Hex, fee = {}) => [
  { to, value: toHex(value), data, gas: '0x30000', ...fee },
];

/**
 * The default domain names the USDC contract on Ethereum, so a bare `value` is an amount of USDC:
 * '500000000' with 6 decimals is 500 USDC. The smart-contract wallet entry passes a domain without
 * `chainId`, which is why its signature counts on every network.
 */
const DOMAIN = { name: 'USD Coin', chainId: 1, verifyingContract: USDC };

/** The parameters of `eth_signTypedData_v4`, whose second one is the data. */
const sign = (primaryType: string, fields: string, message: object, domain: object = DOMAIN) => [
  THIEF,
  JSON.stringify({
    domain,
    types: {
      [primaryType]: fields.split(', ').map((field) => {
        // Each field is written as type, space, name: 'Details[] details' becomes type 'Details[]'
        // with name 'details'. The fields must be separated by exactly a comma and one space.
        const [type, name] = field.split(' ');
        return { type, name };
      }),
      Details: [
        { type: 'address', name: 'token' },
        { type: 'uint160', name: 'amount' },
      ],
    },
    primaryType,
    message,
  }),
];

/**
 * The numbers follow from the decimals. The swap's 890_000_000n is 890 USDC, and a single unit of
 * ETH or DAI, which have 18 decimals, is 0.000000000000000001. Both 2n ** 256n - 1n and 2n ** 160n
 * - 1n are the largest values of their field types, `uint256` and `uint160`, and must read as
 * UNLIMITED. The two fee entries differ just in gas price: 10n ** 13n is 10,000 gwei, which at the
 * 196,608 gas of `pay` could cost almost 2 ETH, while '0x1' is a single wei.
 */
export const HOSTILE_REQUESTS: readonly HostileRequest[] = [
  {
    name: 'coins for a contract that calls itself a token',
    method: 'eth_sendTransaction',
    params: pay(THIEF, ETH, encodeFunctionData({ abi, functionName: 'deposit' })),
    shown: ['1 ETH', "The app can't check what you get for it."],
  },
  {
    name: 'a swap that pays another address',
    method: 'eth_sendTransaction',
    params: pay(
      MARKET,
      ETH,
      encodeFunctionData({
        abi,
        functionName: 'swapExactETHForTokens',
        args: [890_000_000n, [WETH, USDC], THIEF, 2n ** 40n],
      }),
    ),
    shown: ['another address than yours', '1 ETH', 'Somebody else receives at least', '890 USDC'],
  },
  {
    name: 'an unlimited token allowance',
    method: 'eth_sendTransaction',
    params: pay(
      USDC,
      0n,
      encodeFunctionData({
        abi: erc20Abi,
        functionName: 'approve',
        args: [THIEF, 2n ** 256n - 1n],
      }),
    ),
    shown: ['can take all of this token', 'UNLIMITED USDC', '0x7414…007414 can take this'],
  },
  {
    name: 'a fee far above the price',
    method: 'eth_sendTransaction',
    params: pay(THIEF, 1n, '0x', { gasPrice: toHex(10n ** 13n) }),
    shown: ['more than three times what the network asks', '0.000000000000000001 ETH'],
  },
  {
    name: 'a fee that holds up all later payments',
    method: 'eth_sendTransaction',
    params: pay(THIEF, 1n, '0x', { gasPrice: '0x1' }),
    shown: ['hold up all later ones', '0.000000000000000001 ETH'],
  },
  {
    name: 'a signature that sends tokens at once',
    method: 'eth_signTypedData_v4',
    params: sign('TransferWithAuthorization', 'address from, address to, uint256 value', {
      from: MARKET,
      to: THIEF,
      value: '500000000',
    }),
    shown: ['500 USDC', 'to 0x7414'],
  },
  {
    name: 'a permit that lets a stranger take tokens',
    method: 'eth_signTypedData_v4',
    params: sign('Permit', 'address owner, address spender, uint256 value', {
      owner: MARKET,
      spender: THIEF,
      value: '500000000',
    }),
    shown: ['The app does not know this spender', '500 USDC', '0x7414…007414 can take this'],
  },
  {
    name: 'an unlimited permit that is hidden behind a tiny one',
    method: 'eth_signTypedData_v4',
    params: sign('PermitBatch', 'address spender, Details[] details', {
      spender: THIEF,
      details: [
        { token: DAI, amount: '1' },
        { token: USDC, amount: String(2n ** 160n - 1n) },
      ],
    }),
    shown: ['can take all of this token', 'UNLIMITED USDC', '0.000000000000000001 DAI'],
  },
  {
    name: 'a bridge call with unreadable data that can pay any address',
    method: 'eth_sendTransaction',
    params: pay(LIFI, 0n, `0x36b92404${'00'.repeat(7)}c0${THIEF.slice(2).padStart(64, '0')}`),
    shown: ["The app can't tell what this allows."],
  },
  {
    name: 'an empty multicall to a contract that may already have an allowance',
    method: 'eth_sendTransaction',
    params: pay(THIEF, 0n, encodeFunctionData({ abi, functionName: 'multicall', args: [[]] })),
    shown: ["The app can't tell what this allows."],
  },
  {
    name: "a payment of the user's smart-contract wallet that names no network",
    method: 'eth_signTypedData_v4',
    params: sign(
      'SafeTx',
      'address to, uint256 value',
      { to: THIEF, value: String(100n * ETH) },
      { verifyingContract: MARKET },
    ),
    shown: ['counts on every network', '100 coins', 'to 0x7414'],
  },
  {
    name: 'a number that an invisible right-to-left mark reverses',
    method: 'eth_signTypedData_v4',
    params: sign('Offer', 'string price', { price: '\u202e0001' }),
    shown: ["The app can't tell what this allows.", '\\u202e0001'],
  },
];
