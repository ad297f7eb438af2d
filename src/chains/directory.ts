import { fetchJson } from '../core/http.ts';
import { fieldsOf, isRecord } from '../core/parse.ts';
import { withLimit } from '../core/with-limit.ts';
import { orNull } from './answers.ts';

/** The time limits are short, because payments wait for the answer. */
const ATTEMPT_MS = 3000;
const LIMIT_MS = 8000;

type Entry = Readonly<Record<string, unknown>>;

/**
 * Looks up an address in a public list of known accounts. Empty if it isn't listed, null if the list can't
 * be reached. Never rejects.
 */
export async function askDirectory(directory: string, address: string): Promise<Entry | null> {
  if (directory === '') return {};
  const path = `/${encodeURIComponent(address)}`;
  const look = fetchJson({
    hosts: [directory],
    path,
    timeoutMs: ATTEMPT_MS,
    retries: 1,
    backoffMs: 1000,
    isAnswer: isEntry,
  });
  try {
    return fieldsOf(await orNull(withLimit(look, LIMIT_MS, 'no answer in time')));
  } catch {
    return null;
  }
}

/** "{}" means that the address isn't listed. Any other answer without an address may be a rate limit. */
const isEntry = (value: unknown): boolean =>
  isRecord(value) && (typeof value.address === 'string' || Object.keys(value).length === 0);
