import { fetchJson } from '../core/http.ts';
import { fieldsOf } from '../core/parse.ts';
import { withLimit } from '../core/with-limit.ts';
import { orNull } from './answers.ts';

/** Payments wait for it: who doesn't answer by then can't tell. */
const ATTEMPT_MS = 3000;
const LIMIT_MS = 8000;

type Entry = Readonly<Record<string, unknown>>;

/**
 * What a public list of known accounts has of an address: nothing where it isn't listed, and null when
 * nobody could tell. Never rejects.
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
    // Some say with status 200 that they have had enough.
    isAnswer: (value) => typeof fieldsOf(value).address === 'string',
  });
  try {
    return fieldsOf(await orNull(withLimit(look, LIMIT_MS, 'no answer in time')));
  } catch {
    return null;
  }
}
