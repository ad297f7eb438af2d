import { keccak_256 } from '@noble/hashes/sha3.js';
import { concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { fieldsOf } from '../../../core/parse.ts';
import { isRecord, readHex, readJson, refuse } from './input.ts';

type Field = { readonly name: string; readonly type: string };
type Struct = { readonly fields: readonly Field[]; typeHash?: Uint8Array };
type Structs = ReadonlyMap<string, Struct>;
/** The types of one request, and how many more values it may have. */
type Context = { readonly structs: Structs; valuesLeft: number };

const DOMAIN = 'EIP712Domain';
const DOMAIN_FIELDS: readonly Field[] = [
  { name: 'name', type: 'string' },
  { name: 'version', type: 'string' },
  { name: 'chainId', type: 'uint256' },
  { name: 'verifyingContract', type: 'address' },
  { name: 'salt', type: 'bytes32' },
];

/**
 * Limits against denial of service: hashing a page's data blocks the whole vault, and a short text can
 * stand for millions of values. The largest orders that exchanges ask users to sign are far below these
 * limits.
 */
const MOST_VALUES = 20_000;
const MOST_TYPE_CHARACTERS = 16_384;

/** The bytes that EIP-712 signs, before the last Keccak-256. Version 4 adds arrays and absent structs. */
export function encodeTypedData(json: string): Uint8Array {
  try {
    return encodeData(readJson(json, 'the typed data'));
  } catch (error) {
    // Too deeply nested structs overflow the stack.
    if (error instanceof RangeError) return tooLarge();
    throw error;
  }
}

function encodeData(data: unknown): Uint8Array {
  if (!isRecord(data) || !isRecord(data.types)) return misfit();
  const domain = fieldsOf(data.domain);
  const structs = readStructs({ [DOMAIN]: domainFields(domain), ...data.types });
  const context: Context = { structs, valuesLeft: MOST_VALUES };
  const head = concatBytes(Uint8Array.of(0x19, 0x01), hashStruct(DOMAIN, domain, context));
  if (data.primaryType === DOMAIN) return head;
  if (typeof data.primaryType !== 'string') return misfit();
  return concatBytes(head, hashStruct(data.primaryType, data.message, context));
}

/**
 * With parentheses or commas, a page's type name could imitate another type, such as a permit. The
 * signature would then be valid for that type, and the user couldn't see it in the data.
 */
const isName = (name: unknown): name is string => typeof name === 'string' && !/[(),]/.test(name);

const domainFields = (domain: Readonly<Record<string, unknown>>) =>
  DOMAIN_FIELDS.filter(({ name }) => domain[name] !== undefined && domain[name] !== null);

function readStructs(types: Readonly<Record<string, unknown>>): Structs {
  const isField = (field: unknown): field is Field =>
    isRecord(field) && isName(field.name) && isName(field.type);
  if (JSON.stringify(types).length > MOST_TYPE_CHARACTERS) return tooLarge();
  return new Map(
    Object.entries(types).map(([name, fields]) => {
      if (isName(name) && Array.isArray(fields) && fields.every(isField)) return [name, { fields }];
      return misfit();
    }),
  );
}

function hashStruct(name: string, value: unknown, context: Context): Uint8Array {
  const struct = context.structs.get(name);
  if (!struct || !isRecord(value)) return misfit();
  struct.typeHash ??= keccak_256(utf8ToBytes(encodeType(name, context.structs)));
  const encoded = struct.fields.map((field) => encodeValue(field.type, value[field.name], context));
  return keccak_256(concatBytes(struct.typeHash, ...encoded));
}

/** `encodeType` of EIP-712: the struct itself, then all structs that it refers to, sorted by name. */
function encodeType(name: string, structs: Structs): string {
  const found = new Set([name]);
  for (const struct of found) {
    for (const { type } of structs.get(struct)?.fields ?? []) {
      const element = type.replace(/\[.*$/, '');
      if (structs.has(element)) found.add(element);
    }
  }
  const write = (struct: string) =>
    `${struct}(${structs.get(struct)?.fields.map((field) => `${field.type} ${field.name}`)})`;
  return write(name) + [...found].slice(1).sort().map(write).join('');
}

/** Every value takes 32 bytes. Longer ones are hashed. */
function encodeValue(type: string, value: unknown, context: Context): Uint8Array {
  context.valuesLeft--;
  if (context.valuesLeft < 0) return tooLarge();
  const array = /^(.+)\[(\d*)\]$/.exec(type);
  if (array) {
    const [, element = '', length] = array;
    if (!Array.isArray(value) || (length && value.length !== Number(length))) {
      return misfit();
    }
    return keccak_256(concatBytes(...value.map((item) => encodeValue(element, item, context))));
  }
  if (context.structs.has(type)) {
    const isAbsent = value === undefined || value === null;
    return isAbsent ? new Uint8Array(32) : hashStruct(type, value, context);
  }
  if (type === 'string' && typeof value === 'string') return keccak_256(utf8ToBytes(value));
  if (type === 'bool' && typeof value === 'boolean') return encodeNumber(value ? 1n : 0n);
  const number = /^(u?)int(\d*)$/.exec(type);
  if (number) return encodeInteger(value, number[1] === 'u', Number(number[2] || 256));
  if (typeof value === 'string' && value.startsWith('0x')) {
    if (type === 'bytes') return keccak_256(readHex(value, type));
    if (type === 'address') return concatBytes(new Uint8Array(12), readHex(value, type, 20));
    const size = Number(/^bytes(\d+)$/.exec(type)?.[1]);
    if (size <= 32) return concatBytes(readHex(value, type, size), new Uint8Array(32 - size));
  }
  return misfit();
}

function encodeInteger(value: unknown, isUnsigned: boolean, bits: number): Uint8Array {
  const isText = typeof value === 'string' && /^(0x[0-9a-f]{1,64}|-?\d{1,78})$/i.test(value);
  if (!isText && !Number.isSafeInteger(value)) return misfit();
  const number = BigInt(value as string | number);
  const wrapped = isUnsigned ? BigInt.asUintN(bits, number) : BigInt.asIntN(bits, number);
  if (bits > 256 || wrapped !== number) return misfit();
  return encodeNumber(BigInt.asUintN(256, number));
}

const encodeNumber = (value: bigint) => hexToBytes(value.toString(16).padStart(64, '0'));

/** The error names no field: field names come from the page, and callers recognise errors by their words. */
const misfit = () => refuse("the typed data doesn't fit its types");
const tooLarge = () => refuse('the typed data is too large');
