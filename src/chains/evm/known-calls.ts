/*
 * Builds a map, once when the module loads, from a function's selector to the verb, the parsed
 * signature and the parameters that can be decoded. The signatures are grouped by verb as plain
 * text; each is parsed, hashed to its selector and stored with the verb of its group. A selector
 * depends on the function's name and parameter types but not on the parameter names, so these can
 * be chosen freely for the reader of the decoded values. If two entries had the same selector, the
 * later one would silently replace the earlier one.
 */
import { type AbiFunction, type AbiParameter, parseAbi, toFunctionSelector } from 'viem';

/**
 * The verb follows from the group in which a signature is listed, not from the function's name:
 * `depositFor` is a Transfer and `exec` is a Swap. `Send` has no group, so no entry of the map
 * carries it. The record type demands a list for every other verb, so a new verb without one
 * doesn't compile.
 */
export type TxVerb =
  'Send' | 'Transfer' | 'Approve' | 'Withdraw' | 'Deposit' | 'Swap' | 'Permit' | 'Call';

/**
 * The functions that the app can explain. Their parameter names have a fixed meaning: `to` is the recipient,
 * `spender` and `operator` get an allowance, and `amount` is in units of `token`, or of the called contract.
 */
const SIGNATURES: Readonly<Record<Exclude<TxVerb, 'Send'>, readonly string[]>> = {
  Transfer: [
    'transfer(address to, uint256 amount)',
    'transferFrom(address from, address to, uint256 amount)',
    'transferAndCall(address to, uint256 amount, bytes data)',
    'transferShares(address to, uint256 shares)',
    'safeTransferFrom(address from, address to, uint256 tokenId)',
    'safeTransferFrom(address from, address to, uint256 tokenId, bytes data)',
    'safeTransferFrom(address from, address to, uint256 tokenId, uint256 count, bytes data)',
    'safeBatchTransferFrom(address from, address to, uint256[] tokenIds, uint256[] counts, bytes data)',
    // The official bridges to other chains
    'depositERC20To(address token, address tokenThere, address to, uint256 amount, uint32 gasThere, bytes data)',
    'depositFor(address to, address token, bytes amountThere)',
  ],
  Approve: [
    'approve(address spender, uint256 amount)',
    'increaseAllowance(address spender, uint256 amount)',
    'increaseApproval(address spender, uint256 amount)',
    'approve(address token, address spender, uint160 amount, uint48 expiration)',
    'setApprovalForAll(address operator, bool approved)',
  ],
  Permit: [
    'permit(address owner, address spender, uint256 amount, uint256 deadline, uint8 v, bytes32 r, bytes32 s)',
    'permit(address owner, address spender, uint256 nonce, uint256 expiry, bool approved, uint8 v, bytes32 r, bytes32 s)',
  ],
  Deposit: ['deposit()'],
  Withdraw: [
    'withdraw(uint256 amount)',
    'withdrawTo(address token, address to, uint256 amount, uint32 gasThere, bytes data)',
  ],
  Swap: [
    'swapExactETHForTokens(uint256 amountOutMin, address[] path, address to, uint256 deadline)',
    'swapETHForExactTokens(uint256 amountOut, address[] path, address to, uint256 deadline)',
    ...[
      'swapExactTokensForTokens',
      'swapExactTokensForETH',
      'swapExactTokensForTokensSupportingFeeOnTransferTokens',
      'swapExactTokensForETHSupportingFeeOnTransferTokens',
    ].map(
      (name) =>
        `${name}(uint256 amountIn, uint256 amountOutMin, address[] path, address to, uint256 deadline)`,
    ),
    'swapExactETHForTokensSupportingFeeOnTransferTokens(uint256 amountOutMin, address[] path, address to, uint256 deadline)',
    'swapTokensForExactTokens(uint256 amountOut, uint256 amountInMax, address[] path, address to, uint256 deadline)',
    'swapTokensForExactETH(uint256 amountOut, uint256 amountInMax, address[] path, address to, uint256 deadline)',
    'swapExactTokensForTokens(uint256 amountIn, uint256 amountOutMin, address[] path, address to)',
    'swapTokensForExactTokens(uint256 amountOut, uint256 amountInMax, address[] path, address to)',
    'exactInputSingle((address tokenIn, address tokenOut, uint24 fee, address recipient, uint256 deadline, uint256 amountIn, uint256 amountOutMinimum, uint160 sqrtPriceLimitX96) params)',
    'exactInputSingle((address tokenIn, address tokenOut, uint24 fee, address recipient, uint256 amountIn, uint256 amountOutMinimum, uint160 sqrtPriceLimitX96) params)',
    'exactOutputSingle((address tokenIn, address tokenOut, uint24 fee, address recipient, uint256 deadline, uint256 amountOut, uint256 amountInMaximum, uint160 sqrtPriceLimitX96) params)',
    'exactOutputSingle((address tokenIn, address tokenOut, uint24 fee, address recipient, uint256 amountOut, uint256 amountInMaximum, uint160 sqrtPriceLimitX96) params)',
    'exactInput((bytes path, address recipient, uint256 deadline, uint256 amountIn, uint256 amountOutMinimum) params)',
    'exactInput((bytes path, address recipient, uint256 amountIn, uint256 amountOutMinimum) params)',
    'exactOutput((bytes path, address recipient, uint256 deadline, uint256 amountOut, uint256 amountInMaximum) params)',
    'exactOutput((bytes path, address recipient, uint256 amountOut, uint256 amountInMaximum) params)',
    // 0x: a trade paid by a signed permit, and one paid by an allowance that is forwarded for this call only
    'execute((address recipient, address buyToken, uint256 minAmountOut) slippage, bytes[] actions, bytes32 affiliate)',
    'exec(address spender, address token, uint256 amount, address target, bytes data)',
  ],
  Call: [
    'multicall(bytes[] calls)',
    'multicall(uint256 deadline, bytes[] calls)',
    'unwrapWETH9(uint256 amountMinimum, address recipient)',
    'sweepToken(address token, uint256 amountMinimum, address recipient)',
    'refundETH()',
    // A LayerZero transfer, and the withdrawal of tokens from Polygon
    'send((uint32 chain, bytes32 recipient, uint256 amount, uint256 least, bytes options, bytes message, bytes command) transfer, (uint256 coins, uint256 tokens) fee, address refund)',
    'exit(bytes proof)',
  ],
};

/**
 * For nearly all functions `inputs` is the same list as `abi.inputs`. For `execute` it holds one
 * parameter of three, so code that decodes call data has to go by `inputs`.
 */
export type KnownCall = {
  readonly verb: TxVerb;
  /**
   * The full signature, also where `inputs` is shorter. The first parameter of `execute` can be
   * read alone because its tuple has a fixed size: two addresses and a number fill the first 96
   * bytes after the selector, ahead of the offset of `actions`.
   */
  readonly abi: AbiFunction;
  /** The parameters that are decoded. */
  readonly inputs: readonly AbiParameter[];
};

/**
 * In 0x trades with a permit, the signature is inserted at the end of `actions` later. Until then only the
 * first parameter can be decoded.
 */
const readable = ({ name, inputs }: AbiFunction): readonly AbiParameter[] =>
  name === 'execute' ? inputs.slice(0, 1) : inputs;

/** The known functions, by selector. */
export const KNOWN_CALLS: ReadonlyMap<string, KnownCall> = new Map(
  Object.entries(SIGNATURES).flatMap(([verb, signatures]) =>
    signatures.map((signature) => {
      // The lists leave out the keyword `function`, which the parser needs. One signature goes in,
      // so one item comes out. The texts are plain strings to the compiler, which can't infer the
      // result, hence the casts. A malformed signature throws here, while the module loads.
      const [abi] = parseAbi([`function ${signature}`] as readonly string[]) as [AbiFunction];
      // Overloads get separate entries because the types are part of the hash: `exactInputSingle`
      // is listed with eight fields and, without the deadline, with seven. The key starts with
      // "0x" and has eight lower-case hex digits, such as 0xa9059cbb for `transfer`, and a lookup
      // must use the same form.
      return [
        toFunctionSelector(abi),
        { verb: verb as TxVerb, abi, inputs: readable(abi) },
      ] as const;
    }),
  ),
);
