import { verify } from '@noble/secp256k1';
import { crypto, payments, script as scripts, Transaction } from 'bitcoinjs-lib';
import type { Movement, Output } from './ledger.ts';
import { NodeRefusal } from './node-refusal.ts';

export type Decoded = Omit<Movement, 'fee'> & {
  /** Whether the owner of the spent output has signed this input. */
  readonly isSigned: (input: number, spent: Output) => boolean;
};

/** `hasForkId`: the signatures have the form of Bitcoin Cash. */
export function decodeTransaction(raw: string, hasForkId: boolean): Decoded {
  const transaction = parse(raw);
  return {
    txid: transaction.getId(),
    raw,
    size: transaction.virtualSize(),
    inputs: transaction.ins.map(({ hash, index }) => ({
      txid: Buffer.from(hash).reverse().toString('hex'),
      vout: index,
    })),
    outputs: transaction.outs.map(({ script, value }) => ({
      script: Buffer.from(script).toString('hex'),
      value: Number(value),
    })),
    isSigned(input, spent) {
      try {
        return isSigned(transaction, input, spent, hasForkId);
      } catch {
        return false;
      }
    },
  };
}

function parse(raw: string): Transaction {
  try {
    return Transaction.fromHex(raw);
  } catch {
    throw new NodeRefusal(-22, 'TX decode failed. Make sure the tx has at least one input.');
  }
}

/**
 * Checks the signature for an output of a single key, with or without a witness. The app's wallets own no
 * other outputs.
 */
function isSigned(
  transaction: Transaction,
  at: number,
  { script, value }: Output,
  hasForkId: boolean,
): boolean {
  const isWitness = script.startsWith('0014');
  const { witness = [], script: unlock = new Uint8Array() } = transaction.ins[at] ?? {};
  const stack = isWitness ? witness : (scripts.toStack(unlock) ?? []);
  const [signature, key] = stack;
  if (!signature || !key || stack.length > 2) return false;
  const hash = crypto.hash160(key);
  const keyHash = Buffer.from(hash).toString('hex');
  if (script !== (isWitness ? `0014${keyHash}` : `76a914${keyHash}88ac`)) return false;

  const hashType = signature.at(-1);
  if (hashType !== (hasForkId ? 0x41 : 0x01)) return false;
  const keyScript = payments.p2pkh({ hash }).output ?? new Uint8Array();
  const digest =
    isWitness || hasForkId
      ? transaction.hashForWitnessV0(at, keyScript, BigInt(value), hashType)
      : transaction.hashForSignature(at, keyScript, hashType);
  // The library doesn't know the fork's signature flag.
  const { signature: compact } = scripts.signature.decode(
    Uint8Array.of(...signature.slice(0, -1), 0x01),
  );
  return verify(compact, digest, key, { prehash: false, lowS: true });
}
