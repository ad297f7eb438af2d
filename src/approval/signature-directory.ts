import { fetchJson } from '../core/http.ts';
import { isRecord } from '../core/parse.ts';
import { settings } from '../settings.ts';

/** Parts of names that were made up only to share a selector with a well-known function. */
const SPAM =
  /invmru|_simon|func_\d|gasprice_bit|workmy|babbage|passphrase_calculate|branch_passphrase|transfer_attention|many_msg|message_hour|link_classic_internal|available_assert_time|nicefunctionhere|_func_/i;

/** No real function comes near it, and anybody may add names that take long to read. */
const LONGEST_NAME = 1000;

/**
 * What a public directory calls the function of this selector, such as "mint(address)". Anybody may
 * add names there: null unless exactly one is left. Never rejects.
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
