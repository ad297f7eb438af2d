import { type AbiFunction, parseAbi } from 'viem';
import { toBig, tokenOf } from './deal.ts';

/** One swap before the transfer. The contract takes the amount from the caller if `isPaid` is set. */
export const STEP =
  'struct Step { address target; address spender; address token; address bought; uint256 amount; bytes call; bool isPaid; }';
export const TRANSFER =
  'struct Transfer { bytes32 id; string bridge; string integrator; address referrer; address token; address receiver; uint256 amount; uint256 chain; bool hasSteps; bool hasCall; }';

/** The first argument of every bridge function. */
type Transfer = { readonly token: string; readonly amount: bigint };
/** The last argument, by field name. */
type Given = Readonly<Record<string, unknown>>;

/** The terms of a transfer, as far as they differ from the first argument of the call. */
export type BridgeTerms = {
  /** The token that the caller pays. */
  readonly taken?: unknown;
  /** The token that the bridge takes from LI.FI's contract. */
  readonly passedOn?: unknown;
  /** The real recipient, if the bridge ignores the one in the first argument. */
  readonly receiver?: unknown;
  /**
   * True if the call doesn't contain the recipient or the chain, or if the caller names the contract that
   * has to deliver or the token that arrives. Then only the service's word counts.
   */
  readonly isPromise?: boolean;
  /** The addresses that get the money back if the transfer fails, or that can cancel it. */
  readonly refunds?: readonly unknown[];
  /**
   * The least that arrives, in units of `token` on the other chain. By default `token` is the one that was
   * sent.
   */
  readonly least?: bigint;
  readonly token?: unknown;
  /** True if the bridge unwraps a wrapped native coin before it pays the recipient. */
  readonly isUnwrapped?: boolean;
  /** LayerZero's endpoint ID (EID) of the destination chain. */
  readonly endpoint?: unknown;
  /** The destination chain, if the bridge serves only one and ignores the first argument. */
  readonly chainId?: number;
};

type Bridge = {
  /**
   * The end of the function names. Two versions of a bridge can have the same name and different arguments.
   */
  readonly name: string;
  readonly selectors: readonly [start: string, swapAndStart: string];
  /** The types and names of the last argument's fields. */
  readonly fields?: string;
  /** By default the bridge pays the recipient in the first argument, and ensures no minimum. */
  readonly read?: (given: Given, transfer: Transfer, hasSteps: boolean) => BridgeTerms;
};

/** 100 % as a fraction with 18 decimals. */
const WHOLE = 10n ** 18n;
const shareOf = (amount: bigint, share: unknown): bigint => (amount * toBig(share)) / WHOLE;

const oneToOneOn =
  (chainId: number): Bridge['read'] =>
  (_, { amount }) => ({ least: amount, chainId });
/**
 * The official bridges of OP Stack chains deliver whatever token the caller names (`assetIdOnL2`). A thief
 * could name a token of his own, and later exchange it for the deposited one. Some tokens have a separate
 * bridge, which ignores that name; the field `separate` is true then.
 */
const opStackOn =
  (chainId: number, separate: string): Bridge['read'] =>
  (given, { token, amount }) => {
    if (given[separate] || tokenOf(token) === null) return { least: amount, chainId };
    const there = given.assetIdOnL2;
    return { token: there, least: tokenOf(there) === null ? 0n : amount, chainId };
  };
const [OPTIMISM, GNOSIS, POLYGON, MEGAETH, ARBITRUM] = [10, 100, 137, 4326, 42161];
/** For bridges whose calls hide the recipient behind a signature, an order ID or encoded bytes. */
const promise: Bridge['read'] = ({ refundRecipient }) => ({
  isPromise: true,
  refunds: refundRecipient === undefined ? [] : [refundRecipient],
});

/** The bridge functions of LI.FI's contract. Calls of any other function can't be read. */
const BRIDGES: readonly Bridge[] = [
  {
    name: 'Across',
    selectors: ['0x1fd8010c', '0x3a3f7332'],
    fields: 'int64 relayerFeePct, uint32 quoteTimestamp, bytes message, uint256 maxCount',
    read: ({ relayerFeePct }, { amount }) => {
      const fee = toBig(relayerFeePct);
      return { least: fee > 0n ? shareOf(amount, WHOLE - fee) : amount };
    },
  },
  {
    name: 'AcrossV4',
    selectors: ['0xa1f1ce43', '0x1794958f'],
    fields:
      'bytes32 receiverAddress, bytes32 refundAddress, bytes32 sendingAssetId, bytes32 receivingAssetId, uint256 outputAmount, uint128 outputAmountMultiplier, bytes32 exclusiveRelayer, uint32 quoteTimestamp, uint32 fillDeadline, uint32 exclusivityParameter, bytes message',
    read: (given, { amount }, hasSteps) => ({
      passedOn: given.sendingAssetId,
      refunds: [given.refundAddress],
      least: hasSteps ? shareOf(amount, given.outputAmountMultiplier) : toBig(given.outputAmount),
      token: given.receivingAssetId,
      isUnwrapped: true,
    }),
  },
  {
    name: 'AcrossV4Swap',
    selectors: ['0x6a90d66e', '0x9b054bc4'],
    fields: 'uint8 swapApiTarget, bytes callData, bytes signature',
    read: promise,
  },
  {
    name: 'AllBridge',
    selectors: ['0x6a51e9a9', '0x63267469'],
    fields:
      'bytes32 recipient, uint256 fees, bytes32 receiveToken, uint256 nonce, uint8 messenger, bool payFeeWithSendingAsset',
    // The caller names the token that arrives, which may be worthless.
    read: promise,
  },
  {
    name: 'ArbitrumBridge',
    selectors: ['0xc9851d0b', '0x3cc9517b'],
    fields: 'uint256 maxSubmissionCost, uint256 maxGas, uint256 maxGasPrice',
    read: oneToOneOn(ARBITRUM),
  },
  {
    name: 'CelerCircleBridge',
    selectors: ['0xe0a4201c', '0x4f3b0759'],
    fields: 'uint256 maxFee, uint32 minFinalityThreshold',
    read: ({ maxFee }, { amount }) => ({ least: amount - toBig(maxFee) }),
  },
  {
    name: 'Centrifuge',
    selectors: ['0x0315138f', '0x8fd4d4dd'],
    fields: 'uint256 nativeFee, address refundRecipient',
    read: promise,
  },
  {
    name: 'Chainflip',
    selectors: ['0x0ad553b3', '0xee3314a1'],
    fields:
      'bytes nonEVMReceiver, uint32 dstToken, address dstCallReceiver, Step[] dstCallSwapData, uint256 gasAmount, bytes cfParameters',
    // The last field also names the address that gets a refund if the price limit isn't met.
    read: promise,
  },
  {
    name: 'DeBridgeDln',
    selectors: ['0x4004633e', '0x2c7d2db0'],
    fields: 'bytes receivingAssetId, bytes receiver, bytes orderAuthorityDst, uint256 minAmountOut',
    read: (given) => ({
      receiver: given.receiver,
      refunds: [given.orderAuthorityDst],
      least: toBig(given.minAmountOut),
      token: given.receivingAssetId,
    }),
  },
  {
    name: 'Eco',
    selectors: ['0xbff90b61', '0x762aea18'],
    fields:
      'bytes nonEVMReceiver, address prover, uint64 rewardDeadline, bytes encodedRoute, bytes32 solanaATA, address refundRecipient, uint256 deadline, bytes signature',
    read: promise,
  },
  {
    name: 'Eco',
    selectors: ['0x7e56b7b0', '0x9e75aa95'],
    fields:
      'bytes nonEVMReceiver, address prover, uint64 rewardDeadline, bytes encodedRoute, bytes32 solanaATA, address refundRecipient',
    read: promise,
  },
  {
    name: 'Frax',
    selectors: ['0x678786ea', '0x07b8e4c7'],
    fields:
      'address oft, uint32 dstEid, uint256 nativeFee, address refundRecipient, bytes32 nonEVMReceiver',
    // The caller names the contract that takes the tokens (`oft`).
    read: ({ refundRecipient, dstEid }) => ({
      isPromise: true,
      refunds: [refundRecipient],
      endpoint: dstEid,
    }),
  },
  {
    name: 'Garden',
    selectors: ['0x5f9af35d', '0x76ad76fe'],
    fields:
      'address redeemer, address refundAddress, uint256 timelock, bytes32 secretHash, bytes32 nonEvmReceiver',
    // The redeemer is the bridge itself, which then pays the user on the other chain.
    read: ({ refundAddress }) => ({ isPromise: true, refunds: [refundAddress] }),
  },
  {
    name: 'GasZip',
    selectors: ['0xfc5f1003', '0x606326ff'],
    fields: 'bytes32 receiverAddress, uint256 destinationChains',
    // The call contains the recipient, but names the chains by the bridge's own numbers.
    read: promise,
  },
  {
    name: 'Glacis',
    selectors: ['0x6f9206ba', '0x9c4b6dd9'],
    fields:
      'bytes32 receiverAddress, address refundAddress, uint256 nativeFee, bytes32 outputToken',
    // The caller names the token that arrives, which may be worthless.
    read: ({ refundAddress }) => ({ isPromise: true, refunds: [refundAddress] }),
  },
  {
    name: 'GnosisBridge',
    selectors: ['0xf66fe519', '0x7bf96e0a'],
    read: oneToOneOn(GNOSIS),
  },
  {
    name: 'LayerSwap',
    selectors: ['0xee9e98e0', '0x4c279d6b'],
    fields:
      'bytes32 requestId, address depositoryReceiver, address refundRecipient, bytes32 nonEVMReceiver, bytes signature, uint256 deadline',
    read: promise,
  },
  {
    name: 'LiFiIntentEscrowV2',
    selectors: ['0x7dbcf1d9', '0x6d21c5df'],
    fields:
      'bytes32 dstCallReceiver, bytes32 recipient, address depositAndRefundAddress, uint256 nonce, uint32 expires, uint32 fillDeadline, address inputOracle, bytes32 outputOracle, bytes32 outputSettler, bytes32 outputToken, uint128 outputAmountMultiplier, Step[] dstCallSwapData, bytes outputContext',
    // The caller names the contract that confirms the delivery (`inputOracle`).
    read: ({ depositAndRefundAddress }) => ({
      isPromise: true,
      refunds: [depositAndRefundAddress],
    }),
  },
  {
    name: 'Mayan',
    selectors: ['0xb4875292', '0x80c65808'],
    fields:
      'bytes32 nonEVMReceiver, address mayanProtocol, bytes protocolData, address swapProtocol, bytes swapData, address middleToken, uint256 minMiddleAmount, address refundRecipient, uint256 mayanAmountIn',
    // The caller names the contract that takes the tokens (`mayanProtocol`).
    read: promise,
  },
  {
    name: 'MegaETHBridge',
    selectors: ['0x4213dfff', '0x22256e89'],
    fields: 'address assetIdOnL2, uint32 l2Gas, bool requiresDepositTo',
    read: opStackOn(MEGAETH, 'requiresDepositTo'),
  },
  {
    name: 'NEARIntents',
    selectors: ['0x4698f032', '0x02631b09'],
    fields:
      'bytes32 nonEVMReceiver, bytes32 destinationAsset, address depositAddress, bytes32 quoteId, uint256 deadline, uint256 minAmountOut, address refundRecipient, bytes signature',
    read: promise,
  },
  {
    name: 'NEARIntents',
    selectors: ['0x5cf8113b', '0x3110c7b9'],
    fields:
      'bytes32 nonEVMReceiver, address depositAddress, bytes32 quoteId, uint256 deadline, uint256 minAmountOut, address refundRecipient, bytes signature',
    read: promise,
  },
  {
    name: 'OmniBridge',
    selectors: ['0x782621d8', '0x95726782'],
    read: oneToOneOn(GNOSIS),
  },
  {
    name: 'OptimismBridge',
    selectors: ['0xce8a97a5', '0x5bb5d448'],
    fields: 'address assetIdOnL2, uint32 l2Gas, bool isSynthetix',
    read: opStackOn(OPTIMISM, 'isSynthetix'),
  },
  {
    name: 'PaxosTransit',
    selectors: ['0x5080ffe2', '0x637f1d04'],
    fields:
      '((uint32 destEID, address offerAsset, address wantAsset) route, uint256 offerAmount, address receiver, uint256 protocolFee, uint256 integratorFee, address integratorFeeReceiver, bytes32 distributorCode, uint256 deadline, bytes32 salt) quote, bytes signature, uint256 nativeFee, address refundRecipient',
    read: ({ quote, refundRecipient }) => {
      const { route, offerAmount, protocolFee, integratorFee } = quote as Given;
      const { destEID, offerAsset, wantAsset } = route as Given;
      return {
        passedOn: offerAsset,
        refunds: [refundRecipient],
        least: toBig(offerAmount) - toBig(protocolFee) - toBig(integratorFee),
        token: wantAsset,
        endpoint: destEID,
      };
    },
  },
  {
    name: 'PolygonBridge',
    selectors: ['0xaf62c7d6', '0xb4f37581'],
    read: oneToOneOn(POLYGON),
  },
  {
    name: 'PolymerCCTP',
    selectors: ['0xf434d6ca', '0x17917a4e'],
    fields:
      'uint256 polymerTokenFee, uint256 maxCCTPFee, bytes32 nonEVMReceiver, bytes32 solanaReceiverATA, uint32 minFinalityThreshold, address refundRecipient, bytes hookData',
    read: ({ polymerTokenFee, maxCCTPFee, refundRecipient }, { amount }) => ({
      refunds: [refundRecipient],
      least: amount - toBig(polymerTokenFee) - toBig(maxCCTPFee),
    }),
  },
  {
    name: 'RelayDepository',
    selectors: ['0x092e8fa4', '0xa3443faa'],
    fields: 'bytes32 orderId, address depositorAddress',
    read: ({ depositorAddress }) => ({ isPromise: true, refunds: [depositorAddress] }),
  },
  {
    name: 'Squid',
    selectors: ['0x3f313808', '0xa8f66666'],
    fields:
      'uint8 routeType, string destinationChain, string destinationAddress, string bridgedTokenSymbol, address depositAssetId, (uint8 callType, address target, uint256 value, bytes callData, bytes payload)[] sourceCalls, bytes payload, uint256 fee, bool enableExpress',
    read: ({ depositAssetId }) => ({ isPromise: true, taken: depositAssetId }),
  },
  {
    name: 'Stargate',
    selectors: ['0x14d53077', '0xa6010a66'],
    fields:
      'uint16 assetId, (uint32 dstEid, bytes32 to, uint256 amountLD, uint256 minAmountLD, bytes extraOptions, bytes composeMsg, bytes oftCmd) sendParams, (uint256 nativeFee, uint256 lzTokenFee) fee, address refundAddress',
    // `assetId` selects the pool that takes the tokens. The pool of a cheaper token would take only as many
    // of those, and the caller's tokens would stay in LI.FI's contract, where anybody can take them.
    read: ({ sendParams, refundAddress }) => ({
      isPromise: true,
      refunds: [refundAddress],
      endpoint: (sendParams as Given).dstEid,
    }),
  },
  {
    name: 'Superset',
    selectors: ['0x0691ff78', '0xf26e657f'],
    fields:
      'bytes path, uint256 amountOutMin, address refundAddress, address fallbackEoA, uint256 deadline, uint32 toEid, bytes options, uint256 lzFee',
    // The minimum is in a token that only `path` names.
    read: ({ refundAddress, fallbackEoA, toEid }) => ({
      isPromise: true,
      refunds: [refundAddress, fallbackEoA],
      endpoint: toEid,
    }),
  },
  {
    name: 'Symbiosis',
    selectors: ['0xe23b7a08', '0xc46059b2'],
    fields:
      'address refundRecipient, bytes32 nonEvmReceiver, bytes firstSwapCalldata, bytes secondSwapCalldata, address firstDexRouter, address secondDexRouter, address[] approvedTokens, address callTo, bytes callData, bool viaOnchainSwapV3, address dex, address dexgateway, bytes onchainSwapData, uint256 fee, uint256 deadline, bytes signature',
    read: promise,
  },
  {
    name: 'Symbiosis',
    selectors: ['0xb70fb9a5', '0x6e067161'],
    fields:
      'bytes firstSwapCalldata, bytes secondSwapCalldata, address intermediateToken, address firstDexRouter, address secondDexRouter, address[] approvedTokens, address callTo, bytes callData',
    read: promise,
  },
  {
    name: 'ThorSwap',
    selectors: ['0x2541ec57', '0xad673d88'],
    fields: 'address vault, string memo, uint256 expiration',
    read: promise,
  },
  {
    name: 'Unit',
    selectors: ['0x64261d58', '0x21a3af52'],
    fields: 'address depositAddress, bytes signature, uint256 deadline',
    read: promise,
  },
];

export type BridgeCall = Required<Pick<Bridge, 'read'>> & {
  readonly abi: AbiFunction;
  /** True if the function swaps tokens before it sends them. */
  readonly hasSteps: boolean;
};

export function findBridge(selector: string): BridgeCall | null {
  const bridge = BRIDGES.find(({ selectors }) => selectors.includes(selector));
  if (!bridge) return null;
  const { name, selectors, fields, read = () => ({}) } = bridge;
  const hasSteps = selector === selectors[1];
  const parameters = [
    'Transfer transfer',
    hasSteps && 'Step[] steps',
    fields && `(${fields}) given`,
  ];
  const prefix = hasSteps ? 'swapAndStart' : 'start';
  const head = `function ${prefix}BridgeTokensVia${name}(${parameters.filter(Boolean).join(', ')})`;
  const [abi] = parseAbi([head, TRANSFER, STEP] as readonly string[]) as readonly [AbiFunction];
  return { abi, hasSteps, read };
}
