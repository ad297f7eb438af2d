import { HttpError } from '../core/http.ts';
import { fieldsOf } from '../core/parse.ts';

const LIMIT =
  /^(?!.*revert).*(rate ?limit|too many request|request limit|usage limit|second capacity|free (tier|plan)|personal token|request blocked|no backend)/is;

/**
 * A gateway has had enough of us for now, or keeps the question to those who pay. Each has a code of its own,
 * so that its words tell more; a contract that refuses may say the same.
 */
export const tellsOfLimit = (message: string): boolean => LIMIT.test(message);

/** The same of an answer: many come with status 200, and would pass for one without a balance. */
export function isRefusedByHost(answer: unknown): boolean {
  const { error, Error: trouble, message } = fieldsOf(answer);
  const words = [error, fieldsOf(error).message, trouble, message];
  return words.some((text) => typeof text === 'string' && tellsOfLimit(text));
}

/** For payments: a host that has had enough says nothing of them, and the next one may take them. */
export function notLimited(answer: unknown): unknown {
  if (isRefusedByHost(answer)) throw new Error('the host has had enough');
  return answer;
}

export const readList = (value: unknown): readonly unknown[] => {
  if (Array.isArray(value)) return value;
  throw new Error('explorer answer without a list');
};

/** Base units, as a number or as decimal text; throws where a host gives no whole amount. */
export function readBase(value: unknown): bigint {
  if (typeof value === 'number' && Number.isInteger(value)) return BigInt(value);
  if (typeof value === 'string' && /^-?\d+$/.test(value)) return BigInt(value);
  throw new Error('explorer answer without an amount');
}

export const notNegative = (base: bigint): bigint => (base > 0n ? base : 0n);

/** For a history row: the seconds of an ISO time, or nothing. */
export function readTime(text: unknown): { timeSec?: number } {
  const ms = Date.parse(String(text));
  return Number.isNaN(ms) ? {} : { timeSec: Math.floor(ms / 1000) };
}

/** Null for what the host doesn't know. One that is out of order answers with a page for people. */
export async function orNull<T>(answer: Promise<T>): Promise<T | null> {
  try {
    return await answer;
  } catch (error) {
    const isUnknown =
      error instanceof HttpError && error.status === 404 && !/^\s*</.test(error.body);
    if (isUnknown) return null;
    throw error;
  }
}
