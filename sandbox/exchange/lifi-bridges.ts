/*
 * Turns the calldata of a bridge call into one common form, whichever bridge it names. The first
 * argument, which these functions share, gives the default values, and the second replaces those
 * that the bridge handles differently. The packed function has no such arguments and is read at
 * fixed byte positions. The contract uses the result to take and pay out money, and reads the same
 * calldata again to find a transfer's status by its id.
 */
import { type Address, type Hex, isAddress, pad, parseAbi, size, slice, zeroAddress } from 'viem';
import { exchangeOn } from '../../src/wallet/known-tokens.ts';
import type { Chain } from '../evm/chain.ts';
import { addressKey, decodeCall, Revert } from '../evm/contract.ts';

/** The bridge functions of LI.FI's contract that the sandbox supports. */
export const BRIDGE_ABI = parseAbi([
  'struct Bridge { bytes32 transactionId; string bridge; string integrator; address referrer; address sendingAssetId; address receiver; uint256 minAmount; uint256 destinationChainId; bool hasSourceSwaps; bool hasDestinationCall; }',
  'struct Across { bytes32 receiverAddress; bytes32 refundAddress; bytes32 sendingAssetId; bytes32 receivingAssetId; uint256 outputAmount; uint128 outputAmountMultiplier; bytes32 exclusiveRelayer; uint32 quoteTimestamp; uint32 fillDeadline; uint32 exclusivityParameter; bytes message; }',
  'function startBridgeTokensViaAcrossV4(Bridge bridge, Across way) payable',
  'struct AllBridge { bytes32 recipient; uint256 fees; bytes32 receiveToken; uint256 nonce; uint8 messenger; bool payFeeWithSendingAsset; }',
  'function startBridgeTokensViaAllBridge(Bridge bridge, AllBridge way) payable',
  'struct DeBridge { bytes receivingAssetId; bytes receiver; bytes orderAuthorityDst; uint256 minAmountOut; }',
  'function startBridgeTokensViaDeBridgeDln(Bridge bridge, DeBridge way) payable',
  'struct Frax { address oft; uint32 dstEid; uint256 nativeFee; address refundRecipient; bytes32 nonEVMReceiver; }',
  'function startBridgeTokensViaFrax(Bridge bridge, Frax way) payable',
  'struct Garden { address redeemer; address refundAddress; uint256 timelock; bytes32 secretHash; bytes32 nonEvmReceiver; }',
  'function startBridgeTokensViaGarden(Bridge bridge, Garden way) payable',
  'struct MegaEth { address assetIdOnL2; uint32 l2Gas; bool requiresDepositTo; }',
  'function startBridgeTokensViaMegaETHBridge(Bridge bridge, MegaEth way) payable',
  'struct SourceCall { uint8 callType; address target; uint256 value; bytes callData; bytes payload; }',
  'struct Squid { uint8 routeType; string destinationChain; string destinationAddress; string bridgedTokenSymbol; address depositAssetId; SourceCall[] sourceCalls; bytes payload; uint256 fee; bool enableExpress; }',
  'function startBridgeTokensViaSquid(Bridge bridge, Squid way) payable',
]);

/** `startBridgeTokensViaAcrossV4ERC20Packed()`. Its arguments are packed, not ABI-encoded. */
export const PACKED = '0x36b92404';

const MEGAETH = 4326;

/** A bridge transfer as the contract reads it from a call. */
export type Transfer = {
  /**
   * The contract files the transfer under this id, so a second transfer with the same id replaces
   * the first.
   */
  readonly id: Hex;
  readonly sold: Address;
  readonly amount: bigint;
  readonly chainId: number;
  /** Null if the bridge delivers the same token. */
  readonly bought: Address | null;
  readonly receiver: Address;
  /**
   * Zero if the call names no minimum. A shortfall then never turns a delivery into a refund.
   */
  readonly least: bigint;
};

/** Reads a bridge call. Reverts if the real contract would. */
export function readTransfer(data: Hex): Transfer {
  // Must come before the decoding, because the packed function isn't in the ABI.
  if (data.startsWith(PACKED)) return readPacked(data);
  const { functionName, args } = decodeCall(BRIDGE_ABI, data);
  const [bridge] = args;
  // These conditions hold for each ABI-encoded bridge, before its own argument is looked at.
  if (bridge.hasSourceSwaps || bridge.minAmount === 0n || bridge.receiver === zeroAddress) {
    throw new Revert('InformationMismatch()');
  }
  // The values for a bridge that adds nothing of its own. The cases below replace single fields.
  const transfer: Transfer = {
    id: bridge.transactionId,
    sold: addressKey(bridge.sendingAssetId),
    amount: bridge.minAmount,
    chainId: Number(bridge.destinationChainId),
    bought: null,
    receiver: addressKey(bridge.receiver),
    least: 0n,
  };
  switch (functionName) {
    case 'startBridgeTokensViaAcrossV4': {
      const [, way] = args;
      // With a call on the destination chain, the money may go to another address than the final
      // receiver, so the two are compared only without one. The transfer then follows the bridge's
      // own argument.
      if (!bridge.hasDestinationCall) expectSame(way.receiverAddress, pad(bridge.receiver));
      return {
        ...transfer,
        bought: lastAddress(way.receivingAssetId),
        receiver: lastAddress(way.receiverAddress),
        least: way.outputAmount,
      };
    }
    case 'startBridgeTokensViaAllBridge': {
      const [, way] = args;
      // Here the two receivers must agree in every case, so the default receiver stays valid.
      expectSame(way.recipient, pad(bridge.receiver));
      return { ...transfer, bought: lastAddress(way.receiveToken) };
    }
    case 'startBridgeTokensViaDeBridgeDln': {
      // This bridge ignores the recipient in the first argument.
      const [, { receivingAssetId, receiver, minAmountOut: least }] = args;
      // These fields are plain bytes rather than padded 32-byte words, so they are used whole.
      return { ...transfer, bought: receivingAssetId, receiver, least };
    }
    case 'startBridgeTokensViaMegaETHBridge':
      // This bridge ignores the chain in the first argument.
      return { ...transfer, chainId: MEGAETH };
    case 'startBridgeTokensViaSquid': {
      // This bridge takes another token than the first argument names.
      const [, { depositAssetId, destinationAddress: receiver }] = args;
      // The struct declares the destination as a string, which can hold any text. Anything but an
      // address reverts.
      if (!isAddress(receiver)) throw new Revert();
      // Only the token changes. The amount is still `minAmount` of the first argument.
      return { ...transfer, sold: addressKey(depositAssetId), receiver };
    }
    // Frax and Garden end here. They leave `bought` null, so the contract looks for the token with
    // the same symbol on the target chain.
    default:
      return transfer;
  }
}

/** The packed function checks nothing, so its caller alone decides who is paid. */
function readPacked(data: Hex): Transfer {
  // The last field read below ends at byte 196, so data that passes this check contains all of
  // them.
  if (size(data) < 240) throw new Revert();
  // Reads a 32-byte word and keeps its last 20 bytes: for position 44 the word ends at 76, and the
  // address is bytes 56 to 75.
  const addressAt = (at: number) => lastAddress(slice(data, at, at + 32));
  // The first 4 bytes are the selector, and the next 8 are the id, padded to 32 bytes to fit the
  // type. Bytes 12 to 43 are not read. The amount takes 16 bytes, the minimum 32 and the chain 8.
  return {
    id: pad(slice(data, 4, 12)),
    receiver: addressAt(44),
    sold: addressAt(76),
    bought: addressAt(108),
    amount: BigInt(slice(data, 140, 156)),
    least: BigInt(slice(data, 156, 188)),
    chainId: Number(slice(data, 188, 196)),
  };
}

/**
 * Both callers pass a 32-byte word and an address that `pad` has filled up with 12 zero bytes in
 * front.
 */
function expectSame(one: Hex, other: Hex): void {
  if (addressKey(one) !== addressKey(other)) throw new Revert('InvalidReceiver()');
}

/**
 * A negative start counts from the end, so the 12 leading bytes of a 32-byte word are dropped.
 */
const lastAddress = (word: Hex): Address => addressKey(slice(word, -20));

/** The wrapped native coin. Across transfers it, and pays out the unwrapped coin. */
export const wrappedOn = ({ id }: Chain): Address =>
  (exchangeOn(id)?.wrapped ?? zeroAddress) as Address;
