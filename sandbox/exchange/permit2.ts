/*
 * Simulates the Permit2 contract, which moves an owner's tokens on the strength of a signed
 * message. `permitData` builds the message for signing, `permitTransfer` encodes the call that
 * carries the signature, and `Permit2.run` rebuilds the message from that call and compares the
 * recovered signer with the owner. Signer and contract share `permitData`, so both hash the same
 * structure. A successful transfer marks the nonce as used in `commit`.
 */
import { secp256k1 } from '@noble/curves/secp256k1.js';
import {
  type Address,
  domainSeparator,
  encodeFunctionData,
  type Hex,
  hashTypedData,
  hexToBytes,
  parseAbi,
} from 'viem';
import { publicKeyToAddress } from 'viem/utils';
import type { Chain } from '../evm/chain.ts';
import {
  addressKey,
  type Call,
  type Contract,
  decodeCall,
  type Outcome,
  Revert,
  together,
} from '../evm/contract.ts';
import { takeTokens } from './assets.ts';

/**
 * Serves both as the verifying contract in the signed domain and as the spender of the owner's
 * allowance.
 */
export const PERMIT2 = '0x000000000022d473030f116ddee9f6b43ac78ba3';

/** A permission to take tokens once, before a deadline. */
export type Permit = {
  /**
   * The amount is an upper limit: the spender may request less, but the nonce is used up all the
   * same.
   */
  readonly permitted: { readonly token: Address; readonly amount: bigint };
  /**
   * Nonces needn't follow each other. A value works as long as this owner hasn't used it on this
   * chain.
   */
  readonly nonce: bigint;
  /**
   * A Unix time in seconds, which `isOver` multiplies by 1000 to compare it with the clock.
   */
  readonly deadline: bigint;
};

const ABI = parseAbi([
  'function DOMAIN_SEPARATOR() view returns (bytes32)',
  'function permitTransferFrom(((address token, uint256 amount) permitted, uint256 nonce, uint256 deadline) permit, (address to, uint256 requestedAmount) transferDetails, address owner, bytes signature)',
]);

/**
 * Names, types and order of these fields are part of the EIP-712 hash. Changing one makes existing
 * signatures recover to a different address.
 */
const TYPES = {
  PermitTransferFrom: [
    { name: 'permitted', type: 'TokenPermissions' },
    { name: 'spender', type: 'address' },
    { name: 'nonce', type: 'uint256' },
    { name: 'deadline', type: 'uint256' },
  ],
  TokenPermissions: [
    { name: 'token', type: 'address' },
    { name: 'amount', type: 'uint256' },
  ],
} as const;

/**
 * The chain ID is part of the hash, so a signature for one chain doesn't work on another.
 */
const domainOf = (chainId: number) =>
  ({ name: 'Permit2', chainId, verifyingContract: PERMIT2 }) as const;

/** The typed data that the owner signs so that the spender may take his tokens. */
export const permitData = (chainId: number, permit: Permit, spender: Address) =>
  ({
    domain: domainOf(chainId),
    types: TYPES,
    primaryType: 'PermitTransferFrom',
    message: { ...permit, spender },
  }) as const;

/**
 * Moves tokens for callers with the owner's signature. The owner must have given this contract an
 * allowance.
 */
export class Permit2 implements Contract {
  readonly #chain: Chain;
  /** Used pairs of owner and nonce, because each signature is valid only once. */
  readonly #used = new Set<string>();

  constructor(chain: Chain) {
    this.#chain = chain;
  }

  run({ from: spender, data }: Call): Outcome {
    const call = decodeCall(ABI, data);
    if (call.functionName === 'DOMAIN_SEPARATOR') {
      return { output: domainSeparator({ domain: domainOf(this.#chain.id) }) };
    }
    const [permit, { to, requestedAmount }, owner, signature] = call.args;
    const { permitted, nonce, deadline } = permit;
    // `addressKey` gives one form for differently written addresses, so the same owner and nonce
    // produce the same entry.
    const use = `${addressKey(owner)}:${nonce}`;
    // The calldata doesn't name the spender. The caller is put into the message instead, so a
    // signature used by anyone but the signed spender ends in `InvalidSigner()`.
    const hash = hashTypedData(permitData(this.#chain.id, permit, spender));
    if (isOver(deadline)) throw new Revert('SignatureExpired(uint256)');
    if (requestedAmount > permitted.amount) throw new Revert('InvalidAmount(uint256)');
    if (this.#used.has(use)) throw new Revert('InvalidNonce()');
    if (findSigner(hash, signature) !== addressKey(owner)) throw new Revert('InvalidSigner()');
    const transfer = { owner, to, amount: requestedAmount };
    return together(takeTokens(this.#chain, permitted.token, PERMIT2, transfer), {
      commit: () => void this.#used.add(use),
    });
  }
}

/**
 * The encoded call must be sent by the spender from the signed message, because `run` takes the
 * spender from the caller.
 */
export const permitTransfer = (
  permit: Permit,
  to: Address,
  amount: bigint,
  owner: Address,
  signature: Hex,
): Hex =>
  encodeFunctionData({
    abi: ABI,
    functionName: 'permitTransferFrom',
    args: [permit, { to, requestedAmount: amount }, owner, signature],
  });

/** True if the deadline is before the time of the next block. */
export const isOver = (deadline: bigint): boolean => deadline * 1000n < BigInt(Date.now());

function findSigner(hash: Hex, signature: Hex): Address | null {
  const bytes = hexToBytes(signature);
  // The last of the 65 bytes is 27 or 28 and stands for recovery bit 0 or 1. If it is missing, the
  // result is -27, which fails below and gives null.
  const recovery = (bytes[64] ?? 0) - 27;
  try {
    const key = secp256k1.Signature.fromBytes(bytes.slice(0, 64))
      .addRecoveryBit(recovery)
      .recoverPublicKey(hexToBytes(hash));
    // `publicKeyToAddress` needs the uncompressed key, hence `false`.
    return addressKey(publicKeyToAddress(`0x${key.toHex(false)}`));
  } catch {
    // Null never equals an address, so a malformed signature reverts like a wrong one instead of
    // throwing a library error.
    return null;
  }
}
