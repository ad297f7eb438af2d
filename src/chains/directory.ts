import { fetchJson } from '../core/http.ts';
import { fieldsOf } from './answers.ts';

/** Payments wait for it: who doesn't answer by then has nothing to say. */
const LIMIT_MS = 4000;

/** What a public list of known accounts has of an address; nothing where it is silent. Never rejects. */
export const askDirectory = async (
  directory: string,
  address: string,
): Promise<Readonly<Record<string, unknown>>> => {
  if (directory === '') return {};
  const path = `/${encodeURIComponent(address)}`;
  return fieldsOf(
    await fetchJson({ hosts: [directory], path, timeoutMs: LIMIT_MS }).catch(() => null),
  );
};
