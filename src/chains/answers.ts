import { HttpError } from '../core/http.ts';
import { fieldsOf } from '../core/parse.ts';

const LIMIT =
  /^(?!.*revert).*(rate ?limit|too many request|request limit|usage limit|second capacity|free (tier|plan)|personal token|request blocked|no backend)/is;

/**
 * True for messages about a rate limit or a paid plan. Gateways use different error codes, so the text is
 * checked. A contract that reverts may use the same words, which doesn't count.
 */
export const tellsOfLimit = (message: string): boolean => LIMIT.test(message);

/**
 * True if an answer reports a rate limit or a paid plan. It often comes with status 200, and would look
 * like an account without a balance.
 */
export function isRefusedByHost(answer: unknown): boolean {
  const { error, Error: trouble, message } = fieldsOf(answer);
  const words = [error, fieldsOf(error).message, trouble, message];
  return words.some((text) => typeof text === 'string' && tellsOfLimit(text));
}

/** Throws if a host refused a request because of a rate limit, so that the next host is asked. */
export function notLimited(answer: unknown): unknown {
  if (isRefusedByHost(answer)) throw new Error('the host has had enough');
  return answer;
}

export const readList = (value: unknown): readonly unknown[] => {
  if (Array.isArray(value)) return value;
  throw new Error('explorer answer without a list');
};

/** Reads an amount in base units from a number or decimal text. Throws for any other value. */
export function readBase(value: unknown): bigint {
  if (typeof value === 'number' && Number.isInteger(value)) return BigInt(value);
  if (typeof value === 'string' && /^-?\d+$/.test(value)) return BigInt(value);
  throw new Error('explorer answer without an amount');
}

export const notNegative = (base: bigint): bigint => (base > 0n ? base : 0n);

/** The time for a history row, from an ISO date. Empty if the date is invalid. */
export function readTime(text: unknown): { timeSec?: number } {
  const ms = Date.parse(String(text));
  return Number.isNaN(ms) ? {} : { timeSec: Math.floor(ms / 1000) };
}

/** Turns status 404 into null. A 404 with an HTML page is a fault of the host and stays an error. */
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
