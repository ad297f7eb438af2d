// @vitest-environment happy-dom
import { cleanup, render, screen, waitFor } from '@testing-library/react';
import {
  encodeFunctionData,
  encodePacked,
  erc20Abi,
  type Hex,
  pad,
  parseAbi,
  parseEther,
  stringToHex,
  toHex,
} from 'viem';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { settings } from '../settings.ts';
import type { ApprovalSubject } from './approval-request.ts';
import { SignSheet } from './SignSheet.tsx';

/**
 * The last digits tell the made-up addresses apart in the short form that the sheet shows, such as
 * 0x0000…0000CC.
 */
const OWN = '0x00000000000000000000000000000000000000aa';
const THIEF = '0x00000000000000000000000000000000000000bb';
/**
 * The stub answers requests about this address with an error, so it has neither a symbol nor
 * decimals. The sheet then has to fall back to the raw number and the address: `77 (raw)` and
 * `0x0000…0000Ce`.
 */
const COLLECTION = '0x00000000000000000000000000000000000000ce';
/**
 * The one contract here whose pieces have an owner. It also reports 18 decimals, so a number can
 * be read in two ways: 77 is piece #77 in `transferFrom`, but an amount of 0.000000000000000077 in
 * `transfer`.
 */
const HYBRID = '0x0000000000000000000000000000000000000404';
/**
 * Answers like a token, with the symbol SHIB and 18 decimals, but the app doesn't list it. So
 * `describeToken` puts its symbol in quotes, and the cases expect `“SHIB”`.
 */
const STRANGER = '0x00000000000000000000000000000000000000cc';
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const DAI = '0x6b175474e89094c44da98b954eedeac495271d0f';
const STETH = '0xae7ab96520de3a18e5e111b5eaab095312d7fe84';
const LINK = '0x514910771af9ca656af840dff83e8264ecf986ca';
/**
 * Belongs to Polygon, where the sheet calls it USDC.e. The case that uses it passes chain 1 for
 * the wallet and 137 in the salt of the signed domain, and the domain has to win.
 */
const POLYGON_USDC = '0x2791bca1f2de4661ed88a30c99a7a9449aa84174';
const WETH = '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2';
/**
 * This router and `OLD_ROUTER` count as exchanges, so the sheet names the least that a swap on
 * them brings. A swap sent to `STRANGER` or `BASE_SPENDER` shows what is paid and then `BLIND`,
 * since nothing vouches for the promised proceeds.
 */
const ROUTER = '0x68b3465833fb72a70ecdf485e0e4c7bd8665fc45';
const OLD_ROUTER = '0x7a250d5630b4cf539739df2c5dacb4c659f2488d';
const BASE_SPENDER = '0x3fc91a3afd70395cd496c647d5a6cc9d4b2b7fad';
const ZEROX = '0x0000000000001ff3684f28c67538d4d072c22734';
const LIFI = '0x1231deb6f5749ef6ce6943a275a1d3e7486f4eae';
/**
 * The settler carries out a 0x trade. Its promise counts if the request lists it in `trusted`. The
 * same trade with `THIEF` as an unlisted settler still shows what is paid, but `BLIND` in place of
 * the proceeds.
 */
const SETTLER = '0x00000000000000000000000000000000000000dd';

/** Every unlisted contract calls itself SHIB. Collections have no decimals, and only `HYBRID` has pieces. */
beforeEach(() => {
  // Requests are told apart by what their body contains. The comparison is case-sensitive, so it
  // relies on requests that carry addresses and selectors in lower case.
  replaceHttpClient(async (_, init) => {
    // The selector that `hasOwner` in find-pieces.ts sends, followed by the number, to ask who
    // owns a piece.
    const isPieceAsked = String(init?.body).includes('0x6352211e');
    const hasPieces = String(init?.body).includes(HYBRID);
    // The error is inside a successful JSON-RPC answer, as when a contract lacks the function.
    // `hasOwner` takes it for a no, so the number stays an amount. In the order for an unlisted
    // token, 5 × 10^18 is given as the number of a piece; as nobody owns that piece, `toAmount`
    // makes it the amount, and the sheet shows 5 “SHIB”.
    if (String(init?.body).includes(COLLECTION) || (isPieceAsked && !hasPieces)) {
      return Response.json({ jsonrpc: '2.0', id: 1, error: { code: 3, message: 'reverted' } });
    }
    const isSymbol = String(init?.body).includes('0x95d89b41');
    // The symbol is a fixed text of 32 bytes with zeros on its right, not an ABI string with
    // offset and length. Whatever else is asked gets the number 18 in 32 bytes. Asked for
    // decimals, that means 18. Asked for the owner of a piece of `HYBRID`, it passes as an
    // address: `hasOwner` wants 12 zero bytes and then 20 bytes that aren't all zero, and here
    // they end in 0x12.
    const result = isSymbol ? stringToHex('SHIB', { size: 32 }) : pad(toHex(18));
    return Response.json({ jsonrpc: '2.0', id: 1, result });
  });
});
// Without it the sheets of earlier cases would stay in the document, and `getByRole('dialog')`
// throws if it finds more than one.
afterEach(cleanup);

/**
 * A selector depends on the function's name and the types of its parameters, so the parameter
 * names are free. `transferFrom` serves for amounts as well as for pieces, because both kinds of
 * contract share its selector. The swaps sent to `OLD_ROUTER` end with a deadline, while those for
 * `ROUTER` have none; adding one would make them different functions. No results are declared, as
 * the calls are only encoded here.
 */
const abi = parseAbi([
  'function deposit()',
  'function transfer(address to, uint256 amount)',
  'function transferFrom(address from, address to, uint256 tokenId)',
  'function withdraw(uint256 amount)',
  'function multicall(bytes[] calls)',
  'function unwrapWETH9(uint256 least, address recipient)',
  'function exactInputSingle((address tokenIn, address tokenOut, uint24 fee, address recipient, uint256 amountIn, uint256 least, uint160 limit) params)',
  'function swapExactTokensForTokens(uint256 amountIn, uint256 least, address[] path, address to)',
  'function exactOutputSingle((address tokenIn, address tokenOut, uint24 fee, address recipient, uint256 amountOut, uint256 most, uint160 limit) params)',
  'function exactInput((bytes path, address recipient, uint256 amountIn, uint256 least) params)',
  'function swapExactETHForTokens(uint256 least, address[] path, address to, uint256 deadline)',
  'function swapExactTokensForETH(uint256 amountIn, uint256 least, address[] path, address to, uint256 deadline)',
  'function swapTokensForExactETH(uint256 amountOut, uint256 most, address[] path, address to, uint256 deadline)',
  'function execute((address recipient, address buyToken, uint256 least) slippage, bytes[] actions, bytes32 affiliate)',
  'function exec(address operator, address token, uint256 amount, address target, bytes data)',
  'struct Bridge { bytes32 id; string bridge; string integrator; address referrer; address token; address receiver; uint256 amount; uint256 chain; bool hasSteps; bool hasCall; }',
  'function startBridgeTokensViaOmniBridge(Bridge bridge)',
  'function startBridgeTokensViaThorSwap(Bridge bridge, (address vault, string memo, uint256 expiration) way)',
  'function startBridgeTokensViaRelayDepository(Bridge bridge, (bytes32 order, address depositor) way)',
  'function depositFor(address to, address token, bytes amount)',
  'function setApprovalForAll(address operator, bool approved)',
  'function transferShares(address to, uint256 shares)',
  'function permit(address owner, address spender, uint256 amount, uint256 deadline, uint8 v, bytes32 r, bytes32 s)',
  'function transferAndCall(address to, uint256 amount, bytes data)',
  'function increaseApproval(address spender, uint256 amount)',
  'function increaseAllowance(address spender, uint256 amount)',
  'function safeBatchTransferFrom(address from, address to, uint256[] ids, uint256[] counts, bytes data)',
]);
/**
 * Lets the compiler check the function names in the table below. The arguments have no such check,
 * as `write` takes them as unknown.
 */
type Name = Extract<(typeof abi)[number], { type: 'function' }>['name'];
/**
 * Arguments that don't fit the ABI throw while they are encoded. The table of cases is built when
 * the file loads, so one such row stops the whole file and not just its own case.
 */
const write = (functionName: Name, ...args: readonly unknown[]): Hex =>
  encodeFunctionData({ abi, functionName, args } as never);

/**
 * A transaction on chain 1 that sends no coins unless `value` is given. Cases that need more, such
 * as `trusted`, `estimate` or another `chainId`, spread the result and add their fields after it,
 * as a later field replaces an earlier one.
 */
const call = (to: string, data: Hex, value = 0n): ApprovalSubject => ({
  kind: 'evm-tx',
  chainId: 1,
  tx: { from: OWN, to, value: toHex(value), data },
});
/**
 * 10^18 units. The cases also use it for one whole token with 18 decimals, such as 1 WETH, 1 LINK
 * or 1 “SHIB”.
 */
const ETH = parseEther('1');
/**
 * Sells 1 USDC, which is 1,000,000 units at 6 decimals, for WETH. With the address 2 as
 * `recipient`, the router keeps the proceeds for a later call of the same multicall. If a later
 * call pays them out, its recipient decides whose they are. If none does, they stay in the router,
 * and the sheet has to say that somebody else receives them.
 */
const sell = (recipient: string, least = 990_000n) =>
  write('exactInputSingle', [USDC, WETH, 500, recipient, 1_000_000n, least, 0n]);
/**
 * Sells 1 WETH. Two of these in a multicall that carries 1 ETH need 2 WETH together: the ETH
 * covers the first sale, and the second takes 1 WETH from the wallet. So the sheet has to list
 * both 1 ETH and 1 WETH as paid.
 */
const sellWeth = write('exactInputSingle', [WETH, USDC, 500, OWN, ETH, 1n, 0n]);
/**
 * The inner call of a 0x trade, which `exec` carries as bytes. The proceeds and their recipient
 * are found only in here: 890,000,000 units are 890 USDC at 6 decimals.
 */
const trade = (recipient: string) =>
  write('execute', [recipient, USDC, 890_000_000n], [], pad('0x'));
/**
 * The struct that the bridge calls share: 5 USDC at 6 decimals, bound for chain 42161, which is
 * Arbitrum. `receiver` is what decides between `You receive` and `Somebody else receives`. With
 * `hasCall` a contract handles the money on arrival, and the sheet has to say so.
 */
const transfer = (receiver: string, hasCall = false) => ({
  ...{ id: pad('0x1'), bridge: 'x', integrator: 'x', referrer: OWN, token: USDC, receiver },
  ...{ amount: 5_000_000n, chain: 42161n, hasSteps: false, hasCall },
});
/**
 * This bridge serves Gnosis alone. The sheet has to name that network, although the struct says
 * Arbitrum: the function decides here, not the data.
 */
const bridge = (to: string, hasCall = false) =>
  write('startBridgeTokensViaOmniBridge', transfer(to, hasCall));

/**
 * The contract that signatures are made for unless a case passes its own domain. A message without
 * a token field is about this contract, so a permit with the value 5000000 has to read as 5 USDC.
 */
const DOMAIN = { name: 'USD Coin', chainId: 1, verifyingContract: USDC };
/**
 * Builds a typed-data request from a short list of fields. Amounts in `message` have to be texts,
 * as `JSON.stringify` throws for a bigint; hence `String(ETH)` in the cases. A message may leave
 * out fields that `Item` declares: an order gives `startAmount`, a permit `amount`, and both use
 * the same struct.
 */
const typed = (
  primaryType: string,
  fields: string,
  message: object,
  domain: object = DOMAIN,
): ApprovalSubject => ({
  kind: 'evm-typed',
  from: OWN,
  chainId: 1,
  typedDataJson: JSON.stringify({
    domain,
    types: {
      [primaryType]: fields.split(', ').map((field) => {
        // `address spender, uint256 value` becomes two entries, with the types address and uint256
        // and the names spender and value. A type must not contain a space, or the name would be
        // cut wrongly. The structs that follow are added to each request, used or not, and replace
        // a primary type of the same name. For `Order` that changes nothing, because its cases
        // declare the same single field.
        const [type, name] = field.split(' ');
        return { type, name };
      }),
      Item: [
        { type: 'address', name: 'token' },
        { type: 'uint8', name: 'itemType' },
        { type: 'uint256', name: 'identifierOrCriteria' },
        { type: 'uint256', name: 'startAmount' },
        { type: 'uint256', name: 'endAmount' },
        { type: 'uint256', name: 'amount' },
        { type: 'uint48', name: 'expiration' },
      ],
      Order: [{ type: 'Item[]', name: 'offer' }],
      TwoSides: ['maker', 'taker'].flatMap((side) => [
        { type: 'address', name: `${side}Token` },
        { type: 'uint128', name: `${side}Amount` },
      ]),
    },
    primaryType,
    message,
  }),
});
/**
 * The maker gives a single unit of DAI, shown as 0.000000000000000001, and the taker 9 USDC. Sums
 * so far apart reveal which side the sheet takes for the user's. With `OWN` as the taker it has to
 * name 9 USDC and nothing else as paid, with `OWN` as the maker the DAI. If the user is neither,
 * both sums have to appear.
 */
const makeOffer = (maker: string, taker: string) =>
  typed(
    'OtcOrder',
    'address makerToken, address takerToken, uint128 makerAmount, uint128 takerAmount, address maker, address taker',
    {
      ...{ makerToken: DAI, takerToken: USDC, makerAmount: '1', takerAmount: '9000000' },
      ...{ maker, taker },
    },
  );
/**
 * Eleven IDs, from 0 to 10. With a million pieces of each, the case expects one line with the
 * total, 11,000,000 pieces of 11 kinds, and not a line for each ID.
 */
const KINDS = Array.from({ length: 11 }, (_, at) => BigInt(at));
/**
 * For proceeds that can't be verified. `ELSEWHERE` is for proceeds that are known but go to
 * another address. Both have to match the sheet's sentences word for word; only upper and lower
 * case may differ.
 */
const BLIND = "The app can't check what you get for it.";
const ELSEWHERE = 'What you get for it goes to another address than yours.';

// Each row has a title, a request, and the texts that the sheet has to show in this order. Other
// text may stand between two entries, so a case that must rule that out joins them into one, as in
// `You pay9 USDC`. Some amounts are sums: the bulk order offers 7 USDC and an amount that grows
// from 0.000001 to 900 USDC, and at the higher end that makes 907. The cases where a node's answer
// tells pieces from amounts carry `isUnasked`, which marks the request of a web page.
test.each<[string, ApprovalSubject, readonly string[]]>([
  [
    'a deposit into an unknown contract',
    call(STRANGER, write('deposit'), ETH),
    ['Contract call', 'You pay', '1 ETH', `to 0x0000…0000CC`, BLIND, "can't tell what else"],
  ],
  [
    'wrapping ETH',
    call(WETH, write('deposit'), ETH),
    ['You pay', '1 ETH', 'You receive at least', '1 WETH'],
  ],
  [
    'a withdrawal from an unknown contract',
    call(STRANGER, write('withdraw', 10n)),
    ["can't tell what this", 'to 0x0000…0000CC', STRANGER],
  ],
  [
    'a token payment that also sends ETH',
    call(
      STRANGER,
      encodeFunctionData({ abi: erc20Abi, functionName: 'transfer', args: [THIEF, ETH] }),
      2n * ETH,
    ),
    ['2 ETH', '1 “SHIB”', 'to 0x0000…0000bB'],
  ],
  [
    'an approval of the NFT with ID 0, which looks like revoking an allowance',
    call(
      COLLECTION,
      encodeFunctionData({ abi: erc20Abi, functionName: 'approve', args: [THIEF, 0n] }),
    ),
    ['does not know this spender', '0 (raw)', '0x0000…0000bB can take this', 'one of its pieces'],
  ],
  [
    'the transfer of an NFT, whose ID looks like an amount',
    call(COLLECTION, write('transferFrom', OWN, THIEF, 77n)),
    ['77 (raw)', 'to 0x0000…0000bB', 'the number stands for one of its pieces'],
  ],
  [
    'a swap',
    call(OLD_ROUTER, write('swapExactETHForTokens', 890_000_000n, [WETH, USDC], OWN, 9n), ETH),
    ['Swap tokens', 'You pay', '1 ETH', 'You receive at least', '890 USDC'],
  ],
  [
    'a swap whose proceeds go to another address',
    call(OLD_ROUTER, write('swapExactETHForTokens', 890_000_000n, [WETH, USDC], THIEF, 9n), ETH),
    [ELSEWHERE, '1 ETH', 'Somebody else receives at least', THIEF, '890 USDC'],
  ],
  [
    'a swap of an exact token amount for ETH',
    call(OLD_ROUTER, write('swapExactTokensForETH', 5_000_000n, ETH, [USDC, WETH], OWN, 9n)),
    ['You pay', '5 USDC', 'You receive at least', '1 ETH'],
  ],
  [
    'a swap of tokens for an exact amount of ETH',
    call(OLD_ROUTER, write('swapTokensForExactETH', ETH, 5_000_000n, [USDC, WETH], OWN, 9n)),
    ['You pay', '5 USDC', 'You receive at least', '1 ETH'],
  ],
  [
    'a swap on an unknown exchange',
    call(STRANGER, write('swapExactTokensForETH', 5_000_000n, ETH, [USDC, WETH], OWN, 9n)),
    ['You pay', '5 USDC', BLIND],
  ],
  [
    'a swap on a known spender that is no exchange',
    {
      ...call(BASE_SPENDER, write('swapExactETHForTokens', 9n, [WETH, USDC], OWN, 9n), ETH),
      ...{ chainId: 8453 },
    } as ApprovalSubject,
    ['You pay', '1 ETH', BLIND],
  ],
  [
    "moving another owner's tokens to a third address",
    call(USDC, write('transferFrom', STRANGER, THIEF, 77n)),
    ["can't tell what this", 'from', '0x0000…0000CC', 'to', '0x0000…0000bB', '77'],
  ],
  [
    "moving another owner's tokens to the user",
    call(USDC, write('transferFrom', STRANGER, OWN, 77n)),
    ['Nothing leaves your wallet'],
  ],
  [
    "submitting another owner's permit",
    call(USDC, write('permit', STRANGER, THIEF, 77n, 9n, 27, pad('0x'), pad('0x'))),
    // The texts touch, so there is no warning between them.
    ['PermitNothing leaves your wallet'],
  ],
  [
    'a purchase with a price limit, which may deliver less',
    call(ROUTER, write('exactOutputSingle', [USDC, WETH, 500, OWN, ETH, 5_000_000n, 1n])),
    ['You pay', '5 USDC', 'You receive at least', '0 WETH'],
  ],
  [
    'a swap through several pools',
    call(
      ROUTER,
      write('exactInput', [
        ...[encodePacked(['address', 'uint24', 'address'], [USDC, 500, WETH]), OWN],
        ...[5_000_000n, ETH],
      ]),
    ),
    ['You pay', '5 USDC', 'You receive at least', '1 WETH'],
  ],
  [
    'a swap path whose last bytes only look like a known token',
    call(
      ROUTER,
      write('exactInput', [
        ...[
          `${encodePacked(['address', 'uint24', 'address'], [USDC, 500, STRANGER])}0000${WETH.slice(2)}`,
        ],
        ...[OWN, 5_000_000n, ETH],
      ]),
    ),
    ['You pay', '5 USDC', 'You receive at least', '1 “SHIB”'],
  ],
  [
    'a multicall whose ETH is enough for the first sale only',
    call(ROUTER, write('multicall', [sellWeth, sellWeth]), ETH),
    ['You pay', '1 ETH', '1 WETH', 'You receive at least'],
  ],
  [
    'a multicall whose second call pays out the proceeds of the first',
    call(
      ROUTER,
      write('multicall', [sell(pad('0x02', { size: 20 }), ETH), write('unwrapWETH9', ETH, OWN)]),
    ),
    ['You pay', '1 USDC', 'You receive at least', '1 ETH'],
  ],
  [
    'a multicall whose proceeds go to another address',
    call(
      ROUTER,
      write('multicall', [sell(pad('0x02', { size: 20 }), ETH), write('unwrapWETH9', ETH, THIEF)]),
    ),
    ['Swap tokens', ELSEWHERE, '1 USDC', 'Somebody else receives at least', '1 ETH'],
  ],
  [
    'a multicall that leaves the proceeds of its last call in the exchange',
    call(
      ROUTER,
      write('multicall', [write('unwrapWETH9', 0n, OWN), sell(pad('0x02', { size: 20 }), ETH)]),
    ),
    ['Swap tokens', ELSEWHERE, '1 USDC', 'Somebody else receives at least', '1 WETH'],
  ],
  [
    'a multicall whose second call sells the proceeds of the first',
    call(
      ROUTER,
      write('multicall', [
        sell(pad('0x02', { size: 20 }), ETH),
        write('swapExactTokensForTokens', 0n, ETH, [WETH, DAI], pad('0x01', { size: 20 })),
      ]),
    ),
    // The texts touch, so nothing else is paid or received.
    ['Swap tokensYou pay1 USDCYou receive at least1 DAINetwork'],
  ],
  [
    'a multicall that shows a gain, and hides what it takes in an unknown call',
    call(ROUTER, write('multicall', ['0x12345678', write('unwrapWETH9', ETH, OWN)])),
    ["The app can't tell what this allows.to 0x68b3"],
  ],
  [
    "the app's own 0x trade by an allowance",
    {
      ...call(ZEROX, write('exec', SETTLER, WETH, ETH, SETTLER, trade(OWN))),
      ...{ trusted: [SETTLER] },
    } as ApprovalSubject,
    // The texts touch, so there is no warning between them.
    ['You pay', '1 WETH', 'You receive at least', '890 USDCNetwork: Ethereum'],
  ],
  [
    'a 0x trade with an unverified settler',
    call(ZEROX, write('exec', THIEF, WETH, ETH, THIEF, trade(OWN))),
    ['You pay', '1 WETH', 'to 0x0000…0000bB', BLIND],
  ],
  [
    'a bridge that serves only one chain, with another chain in its data',
    call(LIFI, bridge(OWN)),
    ['Bridge', 'You pay', '5 USDC', 'You receive at least', '5 USDC', 'on Gnosis'],
  ],
  [
    'a Polygon deposit with extra bytes after the amount',
    call(
      '0xa0c68c638235ee32657e8f720a23cec1bfc77c77',
      write('depositFor', THIEF, USDC, `${pad(toHex(5_000_000))}00`),
    ),
    ['You pay', '5 USDC', BLIND],
  ],
  [
    'a bridge transfer to another address',
    call(LIFI, bridge(THIEF)),
    [ELSEWHERE, '5 USDC', 'Somebody else receives at least', THIEF, '5 USDC'],
  ],
  [
    "a bridge transfer whose recipient can't be checked",
    {
      ...call(LIFI, write('startBridgeTokensViaThorSwap', transfer(OWN), [STRANGER, '', 0n])),
      estimate: '4.9 USDC',
    } as ApprovalSubject,
    [
      "LI.FI says that it arrives at your address. The app can't check that.",
      ...['You pay', '5 USDC', "by LI.FI's estimate", '4.9 USDC', 'on Arbitrum'],
    ],
  ],
  [
    'a bridge call that a web page made up, with a hidden recipient',
    {
      ...call(LIFI, write('startBridgeTokensViaThorSwap', transfer(OWN), [STRANGER, '', 0n])),
      ...{ isUnasked: true },
    } as ApprovalSubject,
    // The texts touch, so there is no sentence about the recipient between them.
    ['Unknown transactionThe app does not know this function', 'You pay', '5 USDC', BLIND],
  ],
  [
    'a bridge transfer whose refund goes to another address',
    call(LIFI, write('startBridgeTokensViaRelayDepository', transfer(OWN), [pad('0x1'), THIEF])),
    ['5 USDC', 'If it does not arrive, the money goes to another address than yours.', THIEF],
  ],
  [
    'a bridge transfer that a contract forwards',
    call(LIFI, bridge(STRANGER, true)),
    ['On Gnosis a contract passes on what arrives.', '5 USDC'],
  ],
  [
    'a signature that transfers tokens',
    typed('TransferWithAuthorization', 'address from, address to, uint256 value', {
      ...{ from: OWN, to: THIEF, value: '500000000' },
    }),
    ['500 USDC', 'to 0x0000…0000bB', THIEF],
  ],
  [
    "a meta-transaction in the signer's name",
    typed('MetaTransaction', 'uint256 nonce, address from, bytes functionSignature', {
      ...{ nonce: '0', from: OWN },
      functionSignature: encodeFunctionData({
        ...{ abi: erc20Abi, functionName: 'approve', args: [THIEF, 5_000_000n] },
      }),
    }),
    ['does not know this spender', '5 USDC', '0x0000…0000bB can take this'],
  ],
  [
    "a meta-transaction with the chain ID in the domain's salt",
    {
      ...{ kind: 'evm-typed', chainId: 1 },
      typedDataJson: JSON.stringify({
        domain: { verifyingContract: POLYGON_USDC, salt: pad(toHex(137)) },
        types: { MetaTransaction: [{ type: 'bytes', name: 'functionSignature' }] },
        primaryType: 'MetaTransaction',
        message: {
          functionSignature: encodeFunctionData({
            ...{ abi: erc20Abi, functionName: 'transfer', args: [THIEF, 5_000_000n] },
          }),
        },
      }),
    },
    ['counts on another network: Polygon', '5 USDC.e', 'to 0x0000…0000bB'],
  ],
  [
    'a meta-transaction that calls an unknown contract',
    typed('ForwardRequest', 'address from, address to, bytes data', {
      ...{ from: OWN, to: STRANGER },
      data: encodeFunctionData({ abi: erc20Abi, functionName: 'transfer', args: [OWN, 1n] }),
    }),
    ['You pay', '“SHIB”', BLIND, "can't tell what else"],
  ],
  [
    'a smart-contract wallet that takes tokens from its owner',
    typed('SafeTx', 'address to, bytes data', {
      ...{ to: USDC, data: write('transferFrom', OWN, USDC, 77n) },
    }),
    ["can't tell what this allows"],
  ],
  [
    'an order for a sale that is named "Permit"',
    typed('Permit', 'address spender, uint256 value, address collection', {
      ...{ spender: ROUTER, value: '1', collection: COLLECTION },
    }),
    ['0.000001 USDC', "can't tell what else"],
  ],
  [
    'a permit for a whole NFT collection',
    typed('PermitForAll', 'address operator, bool approved', { operator: THIEF, approved: true }),
    ['token permit', 'everything that you own of this collection', 'All of USDC'],
  ],
  [
    'an order that sells tokens at an unknown price',
    typed('OrderComponents', 'address offerer, Item[] offer', {
      ...{ offerer: OWN, offer: [{ token: USDC, startAmount: '7000000' }] },
    }),
    ['You pay', '7 USDC', BLIND],
  ],
  [
    'an order that lists a dust amount first, without known prices',
    typed('OrderComponents', 'Item[] offer', {
      offer: [DAI, WETH].map((token, at) => ({ token, startAmount: at ? String(ETH) : '1' })),
    }),
    ['You pay', '1 WETH', '0.000000000000000001 DAI'],
  ],
  [
    'a bulk order that lists a worthless token first and has a growing amount',
    typed('BulkOrder', 'Order[3][1] tree', {
      tree: [
        [
          { offer: [{ token: STRANGER, startAmount: '5' }] },
          { offer: [{ token: USDC, startAmount: '7000000' }] },
          { offer: [{ token: USDC, startAmount: '1', endAmount: '900000000' }] },
        ],
      ],
    }),
    ['You pay', '907 USDC', BLIND, 'You pay', '“SHIB”', BLIND],
  ],
  [
    'a permit for one NFT',
    typed('Permit', 'address spender, uint256 tokenId', { spender: THIEF, tokenId: '77' }),
    ['#77 USDC', '0x0000…0000bB can take this'],
  ],
  [
    'a payment of a smart-contract wallet with a gas refund',
    typed(
      'SafeTx',
      'address to, uint256 value, uint256 baseGas, uint256 gasPrice, address gasToken, address refundReceiver',
      {
        ...{ to: STRANGER, value: String(ETH), baseGas: '1000', gasPrice: '5000' },
        ...{ gasToken: USDC, refundReceiver: THIEF },
      },
    ),
    ['UNLIMITED USDC', '0x0000…0000bB can take this', 'as a fee', '1 ETH', 'to 0x0000…0000CC'],
  ],
  [
    "a rollup's transaction as typed data",
    typed('Transaction', 'uint256 txType, uint256 from, uint256 to, uint256 value, bytes data', {
      ...{ txType: '113', from: String(BigInt(OWN)), to: String(BigInt(THIEF)) },
      ...{ value: String(ETH), data: '0x' },
    }),
    ['1 ETH', 'to 0x0000…0000bB'],
  ],
  [
    'a smart-contract wallet that runs foreign code (delegatecall)',
    typed('SafeTx', 'address to, uint8 operation', { to: STRANGER, operation: 1 }),
    ["can't tell what this allows"],
  ],
  [
    'a batch permit that lists small amounts before an unlimited one',
    typed('PermitBatch', 'Item[4] details, address spender', {
      details: [
        ...[DAI, STRANGER, DAI].map((token) => ({ token, amount: '1' })),
        { token: USDC, amount: String(10n ** 24n) },
      ],
      spender: THIEF,
    }),
    ['can take all of this token', 'UNLIMITED USDC', '0.000000000000000002 DAI', '“SHIB”'],
  ],
  [
    'a permit for a single transaction',
    typed('PermitSingle', 'Item details, address spender', {
      ...{ details: { token: USDC, amount: '5000000', expiration: 0 }, spender: THIEF },
    }),
    ['5 USDC', 'can take this', 'only together with this transaction'],
  ],
  [
    'an approval for a whole NFT collection',
    call(COLLECTION, write('setApprovalForAll', THIEF, true)),
    ['everything that you own of this collection', 'All of 0x0000…0000Ce', 'can take this', THIEF],
  ],
  [
    'an empty multicall of an unknown contract',
    call(STRANGER, write('multicall', [])),
    ["can't tell what this allows", STRANGER],
  ],
  [
    'a transfer of token shares',
    call(STETH, write('transferShares', THIEF, ETH)),
    ['1 shares of stETH', 'to 0x0000…0000bB'],
  ],
  [
    'a token payment with data for a contract',
    call(LINK, write('transferAndCall', STRANGER, ETH, '0x1234')),
    ['You pay', '1 LINK', 'to 0x0000…0000CC', BLIND],
  ],
  [
    'an increase of an allowance',
    call(LINK, write('increaseApproval', THIEF, ETH)),
    ['Approve LINK', '1 LINK', '0x0000…0000bB can take this'],
  ],
  [
    'a permit with an end',
    typed('PermitTransferFrom', 'Item permitted, address spender, uint256 deadline', {
      ...{ permitted: { token: USDC, amount: '9000000' }, spender: THIEF, deadline: '1800000000' },
    }),
    ['9 USDC', '0x0000…0000bB can take this', 'until Jan 15, 2027'],
  ],
  [
    'an invisible character that reverses a number',
    typed('Offer', 'string goods, string price', { goods: 'Tea', price: '\u202e0001' }),
    ["can't tell what this allows", 'goods', 'Tea', 'price', '\\u202e0001'],
  ],
  [
    "a primary type that isn't a text",
    {
      kind: 'evm-typed',
      typedDataJson: JSON.stringify({ types: { A: [] }, primaryType: { a: 1 }, message: {} }),
    },
    ["can't tell what this allows", 'Typed data'],
  ],
  [
    'an offer that the user accepts: he pays what the taker pays',
    makeOffer(THIEF, OWN),
    // The texts touch, so nothing else is paid.
    ['You pay9 USDC', `${BLIND}The app can't tell what else`],
  ],
  [
    'an offer that the user makes',
    makeOffer(OWN, THIEF),
    ['You pay0.000000000000000001 DAI', BLIND],
  ],
  [
    'an offer that the user accepts, with the names around it',
    typed('Fill', 'address maker, address taker, TwoSides offer', {
      ...{ maker: THIEF, taker: OWN },
      offer: { makerToken: DAI, takerToken: USDC, makerAmount: '1', takerAmount: '9000000' },
    }),
    ['You pay9 USDC', `${BLIND}The app can't tell what else`],
  ],
  [
    'an offer between two others',
    makeOffer(THIEF, STRANGER),
    ['9 USDC', '0.000000000000000001 DAI'],
  ],
  [
    'a payment of a smart-contract wallet that counts on every network',
    typed(
      'SafeTx',
      'address to, uint256 value',
      { to: THIEF, value: String(100n * ETH) },
      { verifyingContract: STRANGER },
    ),
    ['counts on every network', '100 coins', 'to 0x0000…0000bB', "can't tell what else"],
  ],
  [
    'a payment on a network that the app does not know',
    typed(
      'SafeTx',
      'address to, uint256 value',
      { to: THIEF, value: String(ETH) },
      { ...DOMAIN, chainId: 99_999 },
    ),
    ['Send coins', 'another network: Chain 99999', '1 coins'],
  ],
  [
    "a permit for another address's money, such as the user's smart-contract wallet",
    typed('Permit', 'address owner, address spender, uint256 value', {
      ...{ owner: STRANGER, spender: THIEF, value: '5000000' },
    }),
    [
      'money of another address: 0x0000…0000CC',
      '5 USDC',
      '0x0000…0000bB can take this',
      'what else',
    ],
  ],
  [
    "a call in another address's name",
    typed('ForwardRequest', 'address from, address to, bytes data', {
      ...{ from: THIEF, to: USDC, data: write('transferFrom', OWN, THIEF, 77n) },
    }),
    ["The app can't tell what this allows"],
  ],
  [
    'an NFT order whose token field also holds the kind of the token',
    typed('Order', 'Item[] offer', { offer: [{ token: pad(USDC), startAmount: '1' }] }),
    ["The app can't tell what this allows"],
  ],
  [
    'many pieces of many kinds',
    call(
      COLLECTION,
      write(
        'safeBatchTransferFrom',
        OWN,
        THIEF,
        KINDS,
        KINDS.map(() => 1_000_000n),
        '0x',
      ),
    ),
    ['0x0000…0000Ce: 11\u202f000\u202f000 pieces of 11 kinds'],
  ],
  [
    'a piece of a token that is also a collection (ERC-404)',
    {
      ...call(HYBRID, write('transferFrom', OWN, THIEF, 77n)),
      ...{ isUnasked: true },
    } as ApprovalSubject,
    ['#77 “SHIB”', 'to 0x0000…0000bB'],
  ],
  [
    'an amount of a token that is also a collection (ERC-404)',
    { ...call(HYBRID, write('transfer', THIEF, 77n)), ...{ isUnasked: true } } as ApprovalSubject,
    ['0.000000000000000077 “SHIB”', 'to 0x0000…0000bB'],
  ],
  [
    'a Permit2 allowance for a collection, with which the spender can take each piece up to a number',
    {
      ...typed('PermitSingle', 'Item details, address spender', {
        ...{ details: { token: HYBRID, amount: '77', expiration: 0 }, spender: THIEF },
      }),
      ...{ isUnasked: true },
    } as ApprovalSubject,
    ['everything that you own of this collection', 'All of “SHIB”', '0x0000…0000bB can take this'],
  ],
  [
    'an NFT order whose collection is a token, so that the number of the piece is an amount',
    typed('Order', 'Item[] offer', {
      offer: [
        { token: USDC, itemType: 2, identifierOrCriteria: '5000000000', startAmount: '1' },
        { token: DAI, itemType: 1, startAmount: '1' },
      ],
    }),
    ['You pay5\u202f000 USDC', '0.000000000000000001 DAI'],
  ],
  [
    'an NFT order whose collection is an unlisted token',
    {
      ...typed('Order', 'Item[] offer', {
        offer: [
          {
            token: STRANGER,
            itemType: 2,
            identifierOrCriteria: String(5n * ETH),
            startAmount: '1',
          },
        ],
      }),
      ...{ isUnasked: true },
    } as ApprovalSubject,
    ['You pay5 “SHIB”'],
  ],
  [
    'an NFT order that lets the buyer choose the piece, and so any amount of a token',
    typed('Order', 'Item[] offer', {
      offer: [
        { token: WETH, itemType: 4, identifierOrCriteria: '0', startAmount: '1' },
        { token: DAI, itemType: 1, startAmount: '1' },
      ],
    }),
    ["Approve signatureThe app can't tell what this allows"],
  ],
  [
    "a trade of the user's smart-contract wallet that pays him",
    typed('SafeTx', 'address to, uint256 value, bytes data', {
      ...{ to: OLD_ROUTER, value: String(ETH) },
      data: write('swapExactETHForTokens', 890_000_000n, [WETH, USDC], OWN, 9n),
    }),
    ['Swap tokens', 'You pay1 ETHYou receive at least890 USDC'],
  ],
  [
    'a burn on Polygon, whose tokens have to be claimed on Ethereum',
    {
      ...call(settings.makerToken[137] ?? '', write('withdraw', 50_000_000_000n)),
      ...{ chainId: 137, isUnasked: true },
    } as ApprovalSubject,
    ['You pay', '500 REVIV', 'You receive at least', '500 REVIV', 'on Ethereum after a claim'],
  ],
  [
    'an increase of an allowance by 0, which revokes nothing',
    call(USDC, write('increaseAllowance', THIEF, 0n)),
    ['0 USDC more', '0x0000…0000bB can take this'],
  ],
  [
    'taking back an allowance',
    call(USDC, encodeFunctionData({ abi: erc20Abi, functionName: 'approve', args: [THIEF, 0n] })),
    ['All of USDC', '0x0000…0000bB can no longer take this'],
  ],
  [
    'taking back the approval of a collection',
    call(COLLECTION, write('setApprovalForAll', THIEF, false)),
    ['All of 0x0000…0000Ce', '0x0000…0000bB can no longer take this'],
  ],
  [
    "a page's words that look like the app's own",
    typed(
      'Offer',
      'string goods',
      { goods: 'Tea\nNothing leaves your wallet' },
      { name: 'A\n\nB' },
    ),
    ['“Offer” · “A B”', '“Tea\\nNothing leaves your wallet”'],
  ],
  [
    'a token sent to its own contract on TRON',
    {
      ...{ kind: 'account-tx', symbol: 'USDT', amount: '5', fee: '1 TRX' },
      to: 'TR7NHqjeKQxGTCi8q8ZY4pL8otSzgjLj6t',
    },
    ['What is sent to this address is lost', '5 USDT'],
  ],
  [
    "a fee far above the network's current one",
    { ...call(THIEF, '0x', 1n), feeAlarm: 'high' } as ApprovalSubject,
    ['ETH', 'more than three times what the network asks'],
  ],
])('the sheet shows first what the request does: %s', async (_, subject, texts) => {
  // `onDecide` only has to exist, as no button is pressed in these cases.
  render(<SignSheet req={{ ...subject, onDecide: vi.fn() }} />);
  // The sheet asks nodes for symbols, decimals and owners, so its text changes after the first
  // render. `waitFor` repeats the whole block until nothing in it throws, and at the end of its
  // time fails with the last error.
  await waitFor(() => {
    const approve = screen.getByRole('button', { name: 'Approve' });
    // The texts have to be there while approving is possible. Otherwise a case could pass on a
    // sheet that is still loading and shows something else later. The button is marked by
    // `aria-disabled` and not by `disabled`, so the attribute is read.
    expect(approve.getAttribute('aria-disabled')).not.toBe('true');
    // `textContent` joins the elements without anything between them. That is why a case can
    // demand that two texts touch, as in `1 USDCYou receive at least1 DAI`. Lower case on both
    // sides lets the plain addresses above match the mixed case in which the sheet writes them.
    const shown = (screen.getByRole('dialog').textContent ?? '').toLowerCase();
    // Declared inside the block, so that each repetition searches from the start again.
    let at = 0;
    for (const text of texts) {
      // Searches only behind the last match. So the order counts, and a text that is listed twice
      // has to appear twice, as `BLIND` does in the bulk order.
      const found = shown.indexOf(text.toLowerCase(), at);
      // `indexOf` returns -1 for a missing text, which is too low even for the first search at 0.
      // The message shows what is left of the sheet behind the last match.
      expect(found, `${text} in ${shown.slice(at)}`).toBeGreaterThanOrEqual(at);
      // Moves behind the match, so that two entries can't be met by the same characters: if `5
      // USDC` is found at 10, the search goes on at 16.
      at = found + text.length;
    }
  });
});

test('a payment of nothing to a contract may do more, as it runs the code there', async () => {
  // The value is 0 and there is no data, so nothing in the message itself moves money. A sheet
  // that went by the numbers alone would have nothing to warn about.
  const order = typed('SafeTx', 'address to, uint256 value', { to: STRANGER, value: '0' });
  render(<SignSheet req={{ ...order, isUnasked: true, onDecide: vi.fn() }} />);
  // A string has to match the whole text of an element, so the word `else` matters: the shorter
  // sentence, for requests that the app can't explain at all, wouldn't do. `findByText` also
  // waits, as the sheet may need answers from a node first.
  await screen.findByText("The app can't tell what else this allows.");
});

test('an unknown token that a page sells comes with a warning', async () => {
  // Pays 5 USDC for at least one unit of `STRANGER`. The unlisted token is on the receiving side
  // here, where a familiar symbol such as SHIB could make a worthless token look like a good
  // trade.
  const data = write('exactInputSingle', [USDC, STRANGER, 500, OWN, 5_000_000n, 1n, 0n]);
  render(<SignSheet req={{ ...call(ROUTER, data), isUnasked: true, onDecide: vi.fn() }} />);
  // A pattern may match a part of an element's text, so the sentence can go on behind these words.
  await screen.findByText(/does not know the token that you receive/);
});
