import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, concatBytes, randomBytes } from '@noble/hashes/utils.js';
import { uintBytesLowFirst } from '../../../core/uint-bytes.ts';
import type { SignedUtxoTx } from '../../wallet-core.ts';
import { hash160 } from './addresses.ts';
import { signDer } from './ecdsa.ts';
import { isRecord, readHex, readJson, refuse } from './input.ts';
import type { KeyPair } from './keyring.ts';
import { addressScript, keyHashScript, type UtxoCoin, witnessScript } from './utxo-coins.ts';

type UtxoRequest = {
  readonly utxosJson: string;
  readonly outputsJson: string;
  readonly fee: number;
  /** The change goes to this address. */
  readonly from: string;
};

type Input = { readonly outpoint: Uint8Array; readonly value: bigint };
type Output = { readonly script: Uint8Array; readonly value: bigint };
type Draft = {
  readonly inputs: readonly Input[];
  readonly outputs: readonly Output[];
  /** The signer's P2PKH script. BIP-143 uses it for witness inputs, too. */
  readonly keyScript: Uint8Array;
  readonly hashType: number;
  readonly lockTime: Uint8Array;
};

const uint32 = (value: number) => uintBytesLowFirst(value, 4);
const uint64 = (value: bigint) => uintBytesLowFirst(value, 8);

const VERSION = uint32(1);
const SEQUENCE = uint32(0xffffffff);

/**
 * A random block height that is long past, so it delays nothing. A signature covers the value of its own
 * input only. An explorer that names a wrong value of one input, and then of another, would get a valid
 * signature for each, and could combine them into a payment with a huge fee. Signatures of two transactions
 * with different lock times don't fit together.
 */
const pickLockTime = (): Uint8Array =>
  uint32(new DataView(randomBytes(4).buffer).getUint32(0) % 500_000);

/** Spends exactly the given inputs. All of them must belong to the key. */
export function signUtxoTransaction(
  coin: UtxoCoin,
  request: UtxoRequest,
  { privateKey, publicKey }: KeyPair,
): SignedUtxoTx {
  const isSegwit = coin.signing === 'segwit';
  const keyScript = keyHashScript(hash160(publicKey));
  const ownScript = isSegwit ? witnessScript(0, hash160(publicKey)) : keyScript;
  const { inputs, outputs, fee } = planPayment(coin, request, ownScript);

  // SIGHASH_ALL, with the fork's flag where the coin has one.
  const hashType = coin.signing === 'fork-id' ? 0x41 : 0x01;
  const digest = coin.signing === 'legacy' ? legacyDigest : bip143Digest;
  const lockTime = pickLockTime();
  const unlocks = inputs.map((_, index) => {
    const hash = digest({ inputs, outputs, keyScript, hashType, lockTime }, index);
    const signature = concatBytes(signDer(hash, privateKey), Uint8Array.of(hashType));
    return [signature, publicKey].map(withSize);
  });

  const inputScripts = unlocks.map((unlock) =>
    isSegwit ? new Uint8Array() : concatBytes(...unlock),
  );
  const body = concatBytes(encodeInputs(inputs, inputScripts), encodeOutputs(outputs));
  const plain = concatBytes(VERSION, body, lockTime);
  const witnesses = concatBytes(...unlocks.map(encodeList));
  const raw = isSegwit
    ? concatBytes(VERSION, Uint8Array.of(0, 1), body, witnesses, lockTime)
    : plain;
  return {
    rawHex: bytesToHex(raw),
    txid: bytesToHex(sha256(sha256(plain)).reverse()),
    feeSat: Number(fee),
  };
}

/** The checked inputs and outputs. Change below the dust limit goes to the fee. */
function planPayment(coin: UtxoCoin, request: UtxoRequest, ownScript: Uint8Array) {
  if (bytesToHex(addressScript(coin, request.from)) !== bytesToHex(ownScript)) {
    refuse("the sender is not this wallet's address");
  }
  const inputs = readList(request.utxosJson, 'the inputs').map(readInput);
  const outputs = readList(request.outputsJson, 'the outputs').map(
    ({ address, value }): Output => ({
      script: addressScript(coin, String(address)),
      value: readAmount(value),
    }),
  );
  if (new Set(inputs.map(({ outpoint }) => bytesToHex(outpoint))).size < inputs.length) {
    refuse('an input is listed twice');
  }
  if (outputs.some(({ value }) => value === 0n)) refuse('an amount is zero');
  const fee = readAmount(request.fee);
  const change = total(inputs) - total(outputs) - fee;
  if (change < 0n) refuse('the inputs are not enough for the amount and the fee');
  return change < coin.dustLimit
    ? { inputs, outputs, fee: fee + change }
    : { inputs, outputs: [...outputs, { script: ownScript, value: change }], fee };
}

function readList(json: string, name: string): Readonly<Record<string, unknown>>[] {
  const list = readJson(json, name);
  if (!Array.isArray(list) || list.length === 0 || !list.every(isRecord)) {
    return refuse(`${name} are malformed`);
  }
  return list;
}

function readInput({ txid, vout, value }: Readonly<Record<string, unknown>>): Input {
  if (typeof vout !== 'number' || !Number.isInteger(vout) || vout < 0 || vout > 0xffffffff) {
    return refuse('an input is malformed');
  }
  const hash = readHex(txid, "an input's transaction id", 32).reverse();
  return { outpoint: concatBytes(hash, uint32(vout)), value: readAmount(value) };
}

/** Amounts arrive as JSON numbers, which may have been rounded above 2^53 - 1. */
function readAmount(value: unknown): bigint {
  const isExact = typeof value === 'number' && Number.isSafeInteger(value) && value >= 0;
  return isExact ? BigInt(value) : refuse('an amount is not a whole number up to 2^53 - 1');
}

const total = (list: readonly { readonly value: bigint }[]) =>
  list.reduce((sum, { value }) => sum + value, 0n);

/** The legacy signature hash (before BIP-143): the transaction with the script of this input only. */
function legacyDigest(draft: Draft, index: number): Uint8Array {
  const { inputs, outputs, keyScript, hashType, lockTime } = draft;
  const scripts = inputs.map((_, at) => (at === index ? keyScript : new Uint8Array()));
  const body = [encodeInputs(inputs, scripts), encodeOutputs(outputs)];
  return sha256(sha256(concatBytes(VERSION, ...body, lockTime, uint32(hashType))));
}

function bip143Digest(draft: Draft, index: number): Uint8Array {
  const { inputs, outputs, keyScript, hashType, lockTime } = draft;
  const input = inputs[index];
  if (!input) throw new RangeError('no such input');
  const hashAll = (parts: Uint8Array[]) => sha256(sha256(concatBytes(...parts)));
  return hashAll([
    VERSION,
    hashAll(inputs.map(({ outpoint }) => outpoint)),
    hashAll(inputs.map(() => SEQUENCE)),
    input.outpoint,
    withSize(keyScript),
    uint64(input.value),
    SEQUENCE,
    hashAll(outputs.map(encodeOutput)),
    lockTime,
    uint32(hashType),
  ]);
}

const encodeInputs = (inputs: readonly Input[], scripts: readonly Uint8Array[]) =>
  encodeList(
    inputs.map(({ outpoint }, index) =>
      concatBytes(outpoint, withSize(scripts[index] ?? new Uint8Array()), SEQUENCE),
    ),
  );

const encodeOutputs = (outputs: readonly Output[]) => encodeList(outputs.map(encodeOutput));

const encodeOutput = ({ value, script }: Output) => concatBytes(uint64(value), withSize(script));

const encodeList = (items: readonly Uint8Array[]) =>
  concatBytes(encodeSize(items.length), ...items);

const withSize = (bytes: Uint8Array) => concatBytes(encodeSize(bytes.length), bytes);

function encodeSize(size: number): Uint8Array {
  if (size < 0xfd) return Uint8Array.of(size);
  return size <= 0xffff
    ? Uint8Array.of(0xfd, size & 0xff, size >> 8)
    : concatBytes(Uint8Array.of(0xfe), uint32(size));
}
