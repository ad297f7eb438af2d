import type { AbiParameter } from 'viem';

const WORD = 32;

/**
 * Throws if the decoded values would be much larger than the call data. Many offsets can point to the same
 * long value, and decoding it for each of them could take minutes.
 */
export function checkSize(parameters: readonly AbiParameter[], digits: string): void {
  // Twice the number of bytes, because some tools store a few empty values at the same offset.
  let left = digits.length;

  const take = (size: number): void => {
    left -= size;
    if (!(left >= 0)) throw new RangeError('call: too many values in too few bytes');
  };
  const readNumber = (at: number): number => {
    take(WORD);
    return Number(`0x${digits.slice(2 * at, 2 * (at + WORD))}`);
  };

  /** Checks consecutive values. Their offsets count from the first of them. */
  function checkAll(types: Iterable<AbiParameter>, start: number): void {
    let at = start;
    for (const type of types) {
      const size = fixedSize(type);
      if (size === null) checkLong(type, start + readNumber(at));
      // An empty list or struct has the size 0, and could be repeated endlessly.
      else take(Math.max(size, WORD));
      at += size ?? WORD;
    }
  }

  function checkLong(type: AbiParameter, at: number): void {
    const list = listOf(type);
    if (list) {
      const count = list.length ?? readNumber(at);
      checkAll(repeat(list.item, count), list.length === null ? at + WORD : at);
    } else if ('components' in type) {
      checkAll(type.components, at);
    } else {
      take(readNumber(at));
    }
  }

  checkAll(parameters, 0);
}

/** The size in bytes; null for a type whose values are stored elsewhere, at an offset. */
function fixedSize(type: AbiParameter): number | null {
  const list = listOf(type);
  if (list) {
    const size = list.length === null ? null : fixedSize(list.item);
    return size === null ? null : size * (list.length ?? 0);
  }
  if ('components' in type) {
    return type.components.reduce<number | null>((sum, part) => {
      const size = fixedSize(part);
      return sum === null || size === null ? null : sum + size;
    }, 0);
  }
  return type.type === 'bytes' || type.type === 'string' ? null : WORD;
}

function listOf(type: AbiParameter) {
  const [, item, length] = /^(.*)\[(\d*)\]$/.exec(type.type) ?? [];
  if (item === undefined) return null;
  return { item: { ...type, type: item }, length: length ? Number(length) : null };
}

function* repeat<T>(value: T, count: number): Iterable<T> {
  for (let at = 0; at < count; at++) yield value;
}
