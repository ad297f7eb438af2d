import { fetchJson } from '../core/http.ts';
import { isRecord } from '../core/parse.ts';
import { settings } from '../settings.ts';

/** Parts of spam names, which were made up to collide with the selector of a well-known function. */
const SPAM =
  /invmru|_simon|func_\d|gasprice_bit|workmy|babbage|passphrase_calculate|branch_passphrase|transfer_attention|many_msg|message_hour|link_classic_internal|available_assert_time|nicefunctionhere|_func_/i;

/**
 * Far longer than any real function's name. Anybody may add names, and a huge one would take long to parse.
 */
const LONGEST_NAME = 1000;

/**
 * Looks up a function's name by its selector in a public directory, such as "mint(address)". Anybody may
 * add names there, so the result is null unless exactly one plausible name exists. Never rejects.
 */
export async function lookupSignature(selector: string): Promise<string | null> {
  const { signatureDirectory } = settings;
  if (!signatureDirectory) return null;
  try {
    const answer = await fetchJson({
      hosts: [`${signatureDirectory}/api/v1/signatures/`],
      path: `?hex_signature=${encodeURIComponent(selector)}`,
      timeoutMs: 8000,
      retries: 1,
    });
    const names = new Set(readNames(answer).filter((name) => name !== '' && !SPAM.test(name)));
    const [name = null] = names;
    return names.size === 1 ? name : null;
  } catch {
    return null;
  }
}

function readNames(answer: unknown): readonly string[] {
  const results = isRecord(answer) && Array.isArray(answer.results) ? answer.results : [];
  return results
    .map((entry) => (isRecord(entry) ? entry.text_signature : null))
    .filter((name) => typeof name === 'string')
    .filter((name) => name.length <= LONGEST_NAME);
}
