import { hexToBytes } from '../core/bytes.ts';
import { fetchJson, HttpError } from '../core/http.ts';
import { fieldsOf, isFilled, isRecord, parseJson } from '../core/parse.ts';
import { en } from '../core/text.ts';
import { settings } from '../settings.ts';
import { comeInTime } from './come-in-time.ts';
import { keccak_256 } from './evm/keccak-256.ts';
import { callEach, findNodesInStep, RpcError } from './evm/rpc.ts';

/**
 * Posts a form to the pay service and returns the answer; an empty text if a newer request has replaced it.
 */
type AskPayService = (form: string) => Promise<string>;

const ENS_REGISTRY = '0x00000000000c2e074ec69a0dfb2997ba6c7d2e1e';
const RESOLVER_SELECTOR = '0x0178b8bf';
const ADDR_SELECTOR = '0x3b3b57de';
/**
 * "xn--…" stands for letters of other scripts (Punycode). ENS doesn't use it, so such a name would be a
 * fake.
 */
const ENCODED_LABEL = /(^|\.)[^.]{2}--/;

/** True if the text can be a name to pay to, such as "alice@wallet" or "alice.eth". */
export function looksLikeWeb3Name(text: string): boolean {
  const name = normalize(text);
  if (name.startsWith('0x') || name.startsWith('bc1')) return false;
  return /^[a-z\d-]{1,64}@[a-z\d-]{1,64}$/.test(name) || /^[a-z\d-]+(\.[a-z\d-]+)+$/.test(name);
}

/** The address behind a name, according to all servers that answered in time. */
export type NameAnswer =
  /** `isConfirmed`: at least two servers gave this address. */
  | { readonly kind: 'found'; readonly address: string; readonly isConfirmed: boolean }
  /** "disputed": the servers gave different addresses. One of them may belong to a thief. */
  | { readonly kind: 'unknown' | 'disputed' };

export const DISPUTED_NAME = en(
  'The name servers disagree about who owns this name. Ask the recipient for the address.',
);

/**
 * Finds the address behind a name: a Bitcoin address for the code "btc", else an Ethereum address. If the
 * servers disagree, the pay service isn't asked, because an attacker could cause the disagreement to let
 * that service decide.
 */
export async function lookUpWeb3Name(
  text: string,
  code: string,
  askPayService?: AskPayService,
): Promise<NameAnswer> {
  const name = normalize(text);
  if (!looksLikeWeb3Name(name)) return UNKNOWN;
  if (name.includes('@')) return lookUpFio(name, code === 'btc' ? 'BTC' : 'ETH');
  const answer = name.endsWith('.eth') ? await lookUpEns(name) : UNKNOWN;
  if (answer.kind !== 'unknown' || !askPayService) return answer;
  const address = await resolveAtPayService(name, code, askPayService);
  return address === null ? UNKNOWN : { kind: 'found', address, isConfirmed: false };
}

const UNKNOWN: NameAnswer = { kind: 'unknown' };

/** How long to wait for the answers of other servers. */
const LOOK_LIMIT_MS = 3000;

/** The name must be in lower case. */
async function lookUpEns(name: string): Promise<NameAnswer> {
  if (ENCODED_LABEL.test(name)) return UNKNOWN;
  const node = namehash(name);
  const resolver = await askNodes(ENS_REGISTRY, RESOLVER_SELECTOR + node);
  if (resolver.kind !== 'found') return resolver;
  const owner = await askNodes(resolver.address, ADDR_SELECTOR + node);
  if (owner.kind !== 'found') return owner;
  return { ...owner, isConfirmed: owner.isConfirmed && resolver.isConfirmed };
}

/** Calls a contract that returns an address, at all Ethereum nodes that are up to date. */
async function askNodes(to: string, data: string): Promise<NameAnswer> {
  const looks = callEach(await findNodesInStep(1), 'eth_call', [{ to, data }, 'latest']);
  return compare(
    looks.map(async (look) => {
      try {
        return parseAddressWord(await look);
      } catch (error) {
        // The contract has no address for this name. Any other error means that the node didn't answer.
        if (error instanceof RpcError && /revert/i.test(error.reason)) return null;
        throw error;
      }
    }),
  );
}

/** Compares the answers of all servers. Null means "no address"; a rejection means no answer. */
async function compare(looks: readonly Promise<string | null>[]): Promise<NameAnswer> {
  const told = await comeInTime(looks, LOOK_LIMIT_MS).catch(() => []);
  const answers = told.filter((address) => address !== undefined);
  const [address = null] = answers;
  if (answers.some((other) => other !== address)) return { kind: 'disputed' };
  return address === null ? UNKNOWN : { kind: 'found', address, isConfirmed: answers.length > 1 };
}

/** The ENS hash of a name (EIP-137). Each label is hashed together with the hash of the part to its right. */
export function namehash(name: string): string {
  const labels = name.toLowerCase().split('.').filter(Boolean);
  return labels.reduceRight(
    (node, label) => keccak_256(hexToBytes(node + keccak_256(label))),
    '0'.repeat(64),
  );
}

/** Reads an address; null for the zero address, which means "none". */
function parseAddressWord(word: unknown): string | null {
  const digits = /^0x[\da-f]{24}([\da-f]{40})$/i.exec(String(word))?.[1];
  return digits === undefined || /^0+$/.test(digits) ? null : `0x${digits.toLowerCase()}`;
}

const lookUpFio = (handle: string, chain: 'BTC' | 'ETH'): Promise<NameAnswer> =>
  compare(settings.fioNodes.map((node) => askFio(node, handle, chain)));

async function askFio(node: string, handle: string, chain: string): Promise<string | null> {
  try {
    const answer = await fetchJson({
      hosts: [node],
      path: '/v1/chain/get_pub_address',
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ fio_address: handle, chain_code: chain, token_code: chain }),
      timeoutMs: 8000,
    });
    const { public_address: address } = fieldsOf(answer);
    if (typeof address !== 'string') throw new Error('no answer of a FIO node');
    // For a handle without an address, the server returns a short placeholder.
    return address.length > 20 ? address : null;
  } catch (error) {
    if (error instanceof HttpError && /address not found/i.test(error.body)) return null;
    throw error;
  }
}

async function resolveAtPayService(
  name: string,
  code: string,
  ask: AskPayService,
): Promise<string | null> {
  const form = `function=dadu-resolve-web3-name&name=${encodeURIComponent(name)}&code=${encodeURIComponent(code)}`;
  try {
    const answer = parseJson(await ask(form));
    const address = isRecord(answer) && isRecord(answer.response) ? answer.response.address : null;
    return isFilled(address) ? address : null;
  } catch {
    return null;
  }
}

const normalize = (text: string) => text.trim().toLowerCase();
