import {
  type Address,
  BaseError,
  type Hex,
  keccak256,
  parseTransaction,
  recoverTransactionAddress,
  serializeTransaction,
  size,
  type TransactionSerialized,
} from 'viem';
import { addressKey } from './contract.ts';
import { RpcError } from './rpc-error.ts';

export type SignedTransaction = {
  readonly hash: Hex;
  readonly type: 'legacy' | 'eip2930' | 'eip1559';
  readonly from: Address;
  readonly to: Address;
  readonly nonce: number;
  readonly value: bigint;
  readonly data: Hex;
  readonly gas: bigint;
  /** If the transaction has a single gas price (legacy, EIP-2930), both fees are that price. */
  readonly maxFeePerGas: bigint;
  readonly maxPriorityFeePerGas: bigint;
  readonly signature: { readonly r: Hex; readonly s: Hex; readonly v: bigint };
  /** The bytes of the signed transaction, for which rollups charge a fee. */
  readonly size: number;
};

/** Half the order of secp256k1: a higher `s` is a second form of the same signature. */
const MAX_S = 0x7fffffffffffffffffffffffffffffff5d576e7357a4501ddfe92f46681b20a0n;

/** Decodes a raw transaction and recovers its signer, with the refusals of a public node. */
export async function decodeTransaction(raw: Hex, chainId: number): Promise<SignedTransaction> {
  const fields = parse(raw);
  const { r, s, v, yParity, type } = fields;
  if (type !== 'legacy' && type !== 'eip2930' && type !== 'eip1559') {
    throw new RpcError('transaction type not supported');
  }
  if (!r || !s || BigInt(s) > MAX_S) throw new RpcError('invalid transaction v, r, s values');
  if (type === 'legacy' && fields.chainId === undefined) {
    throw new RpcError('only replay-protected (EIP-155) transactions allowed over RPC');
  }
  if (fields.chainId !== chainId) {
    throw new RpcError(
      `invalid sender: invalid chain id for signer: have ${fields.chainId} want ${chainId}`,
    );
  }
  if (!fields.to) throw new RpcError('sandbox: no contract can be created here');
  const gasPrice = fields.gasPrice ?? 0n;
  return {
    hash: keccak256(raw),
    type,
    from: await recoverSender(raw),
    to: addressKey(fields.to),
    nonce: fields.nonce ?? 0,
    value: fields.value ?? 0n,
    data: fields.data ?? '0x',
    gas: fields.gas ?? 0n,
    maxFeePerGas: fields.maxFeePerGas ?? gasPrice,
    maxPriorityFeePerGas: fields.maxPriorityFeePerGas ?? gasPrice,
    signature: { r, s, v: v ?? BigInt(yParity ?? 0) },
    size: size(raw),
  };
}

/** Nodes accept only the canonical encoding. They refuse leading zeros and extra bytes. */
function parse(raw: Hex) {
  try {
    const { r, s, v, yParity, ...fields } = parseTransaction(raw);
    const signature = r && s ? ({ r, s, v, yParity } as never) : undefined;
    const isExact = serializeTransaction(fields as never, signature) === raw.toLowerCase();
    if (!isExact) throw new BaseError('non-canonical form');
    return { ...fields, r, s, v, yParity };
  } catch (error) {
    throw new RpcError(`rlp: ${error instanceof BaseError ? error.shortMessage : 'invalid'}`);
  }
}

async function recoverSender(raw: Hex): Promise<Address> {
  try {
    const serializedTransaction = raw as TransactionSerialized;
    return addressKey(await recoverTransactionAddress({ serializedTransaction }));
  } catch {
    throw new RpcError('invalid sender');
  }
}
