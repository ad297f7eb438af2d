import { settings } from '../../settings.ts';
import type { EvmChainId } from '../../wallet/evm-chains.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { abiUintWord, encodeAbiCall, type IntegerInput, toHexValue } from './abi.ts';

/** LayerZero's endpoint ids by chain id; null for chains that aren't used with it. */
export const OFT_EIDS: Readonly<Record<number, number | null>> = {
  1: 30101,
  10: 30111,
  25: null,
  56: 30102,
  100: null,
  130: 30320,
  137: null,
  143: 30390,
  146: 30332,
  324: null,
  480: 30319,
  999: 30367,
  1088: null,
  2741: 30324,
  4663: 30416,
  5000: 30181,
  5042: null,
  8453: null,
  9745: 30383,
  42161: 30110,
  43114: 30106,
  57073: 30339,
  59144: 30183,
  80094: 30362,
  81457: null,
  534352: 30214,
} satisfies Record<EvmChainId, number | null>;

/** Chains on which the contract of the maker's token can itself send the token over LayerZero. */
const TOKEN_CHAINS = [10, 56, 143, 146, 5000, 9745, 42161, 43114, 59144, 80094];
const ADAPTER_CHAIN = 1;

/** The contract that sends the maker's token to other chains, by chain id. */
export const REVIV_OFT_ADDRESSES: Readonly<Record<number, string>> = Object.fromEntries(
  [
    [ADAPTER_CHAIN, settings.makerTokenAdapter] as const,
    ...TOKEN_CHAINS.map((chainId) => [chainId, settings.makerToken[chainId] ?? ''] as const),
  ].filter(([, address]) => address !== ''),
);

/**
 * On this chain an adapter contract takes the token from its owner, who must approve it. On other chains
 * the token's own contract sends it.
 */
export const OFT_APPROVAL_REQUIRED = (chainId: number): boolean => chainId === ADAPTER_CHAIN;

/** Checks the contract address, because any token can use the same name. */
export const isMakerToken = ({ chainId, contract }: SendAsset): boolean =>
  contract !== undefined && contract.toLowerCase() === settings.makerToken[chainId];

export const isOftSource = (asset: SendAsset): boolean =>
  isMakerToken(asset) && asset.chainId in REVIV_OFT_ADDRESSES;

/** True if the token's own contract sends it to other chains. */
export const isOmnichainToken = (asset: SendAsset): boolean =>
  isOftSource(asset) && !OFT_APPROVAL_REQUIRED(asset.chainId);

export const oftDestChains = (chainId: number): readonly number[] =>
  Object.keys(REVIV_OFT_ADDRESSES)
    .map(Number)
    .filter((id) => id !== chainId);

export const oftRouteFor = (from: number, to: number): boolean =>
  from in REVIV_OFT_ADDRESSES && oftDestChains(from).includes(to);

export type OftSend = {
  readonly chainId: number;
  readonly toChain: number;
  readonly recipient: string;
  /** In base units. It is also the minimum that must arrive. */
  readonly amount: bigint;
};

const SEND = 'send((uint32,bytes32,uint256,uint256,bytes,bytes,bytes),(uint256,uint256),address)';
const QUOTE = 'quoteSend((uint32,bytes32,uint256,uint256,bytes,bytes,bytes),bool)';

/**
 * Builds the call that sends the token. `nativeFee` is in wei; the unused part is refunded to
 * `refundAddress`.
 */
export function buildOftSend(send: OftSend, nativeFee: IntegerInput, refundAddress: string) {
  const param = paramWords(send);
  const refund = addressWord(refundAddress);
  return {
    to: REVIV_OFT_ADDRESSES[send.chainId] ?? '',
    value: toHexValue(nativeFee),
    data: selectorOf(SEND) + words(0x80, nativeFee, 0) + refund + param,
  };
}

/** Builds the call that asks for the delivery fee. */
export const buildOftQuote = (send: OftSend) => ({
  to: REVIV_OFT_ADDRESSES[send.chainId] ?? '',
  data: selectorOf(QUOTE) + words(0x40, 0) + paramWords(send),
});

/** The parameters of a send. The three empty fields at the end are the options, a message and a command. */
function paramWords({ toChain, recipient, amount }: OftSend): string {
  if (amount <= 0n) throw new Error('amount must be positive');
  const eid = OFT_EIDS[toChain] ?? null;
  if (eid === null) throw new Error(`no LayerZero endpoint on chain ${toChain}`);
  const to = addressWord(recipient);
  return words(eid) + to + words(amount, amount, 0xe0, 0x100, 0x120, 0, 0, 0);
}

const words = (...values: readonly IntegerInput[]): string =>
  values.map((value) => abiUintWord(value).slice(2)).join('');

const selectorOf = (signature: string): string => encodeAbiCall(signature, []);

/** Encodes an address. Throws if it is invalid. */
const addressWord = (address: string): string =>
  encodeAbiCall('', [{ type: 'address', value: address }]).slice(10);
