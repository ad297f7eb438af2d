import {
  type AbiArgument,
  abiUintWord,
  encodeAbiCall,
  type IntegerInput,
} from '../../chains/evm/abi.ts';
import { en } from '../../core/text.ts';
import type { EvmCall } from '../../outbox/families/evm/evm-call.ts';
import { settings } from '../../settings.ts';

export const CANONICAL_CHAIN_IDS = { ethereum: 1, base: 8453, polygon: 137 } as const;
const { ethereum, base, polygon } = CANONICAL_CHAIN_IDS;

/** The contract of REVIV, the app's own token, on each chain with an official bridge. */
export const REVIV_ADDRESSES = {
  ethereum: settings.makerToken[ethereum] ?? '',
  base: settings.makerToken[base] ?? '',
  polygon: settings.makerToken[polygon] ?? '',
} as const;

const L1_STANDARD_BRIDGE = '0x3154Cf16ccdb4C6d922629664174b904d80F2C35';
const L2_STANDARD_BRIDGE_BASE = '0x4200000000000000000000000000000000000010';
/** Polygon's bridge on Ethereum. Deposits and exits use the same contract. */
const ROOT_CHAIN_MANAGER = '0xA0c68C638235ee32657e8f720a23ceC1bFc77C77';
const ROOT_CHAIN_MANAGER_EXIT = ROOT_CHAIN_MANAGER;
/** The contract that holds the tokens for Polygon's bridge, and so needs the allowance. */
const ERC20_PREDICATE = '0x40ec5B33f54e0E8A33A975908C5BA1c14e5BbbDf';
const BASE_MIN_GAS = 200_000;

export type Rail = 'op-deposit' | 'pos-deposit' | 'op-withdraw' | 'pos-exit';

export type CanonicalRoute = {
  readonly rail: Rail;
  readonly fromChainId: number;
  readonly toChainId: number;
  /** How long a transfer takes, as text. */
  readonly etaLabel: string;
  /** The contract that needs a token allowance first; null if none does. */
  readonly approveSpender: string | null;
  /** The site where the transfer can be finished. */
  readonly claimExternal?: { readonly url: string; readonly label: string };
};

const site = (url: string, label: string) => url !== '' && { claimExternal: { url, label } };

const ROUTES: readonly CanonicalRoute[] = [
  {
    rail: 'op-deposit',
    fromChainId: ethereum,
    toChainId: base,
    etaLabel: en('~2-5 min'),
    approveSpender: L1_STANDARD_BRIDGE,
  },
  {
    rail: 'pos-deposit',
    fromChainId: ethereum,
    toChainId: polygon,
    etaLabel: en('~7-8 min'),
    approveSpender: ERC20_PREDICATE,
  },
  {
    rail: 'op-withdraw',
    fromChainId: base,
    toChainId: ethereum,
    etaLabel: en('~7 days'),
    approveSpender: null,
    ...site(settings.baseBridge, 'Base Bridge'),
  },
  {
    rail: 'pos-exit',
    fromChainId: polygon,
    toChainId: ethereum,
    etaLabel: en('~30-90 min + claim'),
    approveSpender: null,
    ...site(settings.polygonPortal, 'Polygon Portal'),
  },
];

/** Null if no official bridge connects these chains, or if REVIV is missing on one of them. */
export const canonicalRouteFor = (from: number, to: number): CanonicalRoute | null =>
  ROUTES.find(
    ({ fromChainId, toChainId }) =>
      fromChainId === from &&
      toChainId === to &&
      [from, to].every((chainId) => settings.makerToken[chainId]),
  ) ?? null;

/** Builds the call that starts a transfer, by type of bridge. `recipient` is the user's own address. */
export const buildCanonicalCall: Readonly<
  Record<Rail, (recipient: string, amount: IntegerInput) => EvmCall>
> = {
  'op-deposit': buildOpDeposit,
  'pos-deposit': buildPosDeposit,
  'op-withdraw': buildOpWithdraw,
  'pos-exit': (_, amount) => buildPosBurn(amount),
};

export function buildOpDeposit(recipient: string, amount: IntegerInput): EvmCall {
  return call(
    L1_STANDARD_BRIDGE,
    'depositERC20To(address,address,address,uint256,uint32,bytes)',
    address(REVIV_ADDRESSES.ethereum),
    address(REVIV_ADDRESSES.base),
    address(recipient),
    uint(amount),
    uint(BASE_MIN_GAS),
    bytes('0x'),
  );
}

export function buildOpWithdraw(recipient: string, amount: IntegerInput): EvmCall {
  return call(
    L2_STANDARD_BRIDGE_BASE,
    'withdrawTo(address,address,uint256,uint32,bytes)',
    address(REVIV_ADDRESSES.base),
    address(recipient),
    uint(amount),
    uint(0),
    bytes('0x'),
  );
}

export function buildPosDeposit(recipient: string, amount: IntegerInput): EvmCall {
  return call(
    ROOT_CHAIN_MANAGER,
    'depositFor(address,address,bytes)',
    address(recipient),
    address(REVIV_ADDRESSES.ethereum),
    bytes(abiUintWord(amount)),
  );
}

/** Burns the token on Polygon. Ethereum pays it out against a proof of the burn. */
export const buildPosBurn = (amount: IntegerInput): EvmCall =>
  call(REVIV_ADDRESSES.polygon, 'withdraw(uint256)', uint(amount));

export const buildPosExit = (payload: string): EvmCall =>
  call(ROOT_CHAIN_MANAGER_EXIT, 'exit(bytes)', bytes(payload));

const call = (to: string, signature: string, ...args: readonly AbiArgument[]): EvmCall => ({
  to,
  value: '0x0',
  data: encodeAbiCall(signature, args),
});

const address = (value: string): AbiArgument => ({ type: 'address', value });
const uint = (value: IntegerInput): AbiArgument => ({ type: 'uint', value });
const bytes = (value: string): AbiArgument => ({ type: 'bytes', value });
