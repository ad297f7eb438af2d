import { hexToBytes } from '../core/bytes.ts';
import { fetchJson } from '../core/http.ts';
import { isRecord, parseJson } from '../core/parse.ts';
import { settings } from '../settings.ts';
import { keccak_256 } from './evm/keccak-256.ts';
import { rpcCall } from './evm/rpc.ts';

/** Posts one form to the pay service and gives its answer; an empty text when it was superseded. */
export type AskPayService = (form: string) => Promise<string>;

const ENS_REGISTRY = '0x00000000000c2e074ec69a0dfb2997ba6c7d2e1e';
const RESOLVER_SELECTOR = '0x0178b8bf';
const ADDR_SELECTOR = '0x3b3b57de';
/** "xn--…" spells letters of other scripts. ENS has no such names, yet anybody could register one. */
const ENCODED_LABEL = /(^|\.)[^.]{2}--/;

/** Whether a text can be a name to pay to: "alice@wallet", or labels joined by dots. */
export function looksLikeWeb3Name(text: string): boolean {
  const name = normalize(text);
  if (name.startsWith('0x') || name.startsWith('bc1')) return false;
  return /^[a-z\d-]{1,64}@[a-z\d-]{1,64}$/.test(name) || /^[a-z\d-]+(\.[a-z\d-]+)+$/.test(name);
}

/**
 * The address that a name stands for; null when nobody knows it. `code` is "btc" for an address on
 * Bitcoin, else it is one on Ethereum.
 */
export async function resolveWeb3Name(
  text: string,
  code: string,
  askPayService?: AskPayService,
): Promise<string | null> {
  const name = normalize(text);
  if (!looksLikeWeb3Name(name)) return null;
  if (name.includes('@')) return resolveFio(name, code === 'btc' ? 'BTC' : 'ETH');
  if (name.endsWith('.eth')) {
    try {
      return await resolveEns(name);
    } catch {
      // The pay service may know the name in another way.
    }
  }
  return askPayService ? resolveAtPayService(name, code, askPayService) : null;
}

/** The address of an ENS name, in lower case. */
export async function resolveEns(name: string, chainId = 1): Promise<string> {
  if (ENCODED_LABEL.test(name)) throw new Error(`ENS name did not resolve: ${name}`);
  const node = namehash(name);
  const readAddress = async (contract: string, selector: string) => {
    const call = { to: contract, data: selector + node };
    return parseAddressWord(await rpcCall(chainId, 'eth_call', [call, 'latest']));
  };
  const resolver = await readAddress(ENS_REGISTRY, RESOLVER_SELECTOR);
  if (resolver === null) throw new Error(`No ENS resolver for ${name}`);
  const address = await readAddress(resolver, ADDR_SELECTOR);
  if (address === null) throw new Error(`ENS name did not resolve: ${name}`);
  return address;
}

/** EIP-137: each label is hashed onto the hash of what stands to its right. */
export function namehash(name: string): string {
  const labels = name.toLowerCase().split('.').filter(Boolean);
  return labels.reduceRight(
    (node, label) => keccak_256(hexToBytes(node + keccak_256(label))),
    '0'.repeat(64),
  );
}

/** Null for the zero address, which stands for "none". */
function parseAddressWord(word: unknown): string | null {
  const digits = /^0x[\da-f]{24}([\da-f]{40})$/i.exec(String(word))?.[1];
  return digits === undefined || /^0+$/.test(digits) ? null : `0x${digits.toLowerCase()}`;
}

async function resolveFio(handle: string, chain: 'BTC' | 'ETH'): Promise<string | null> {
  for (const node of settings.fioNodes) {
    try {
      const answer = await fetchJson({
        hosts: [node],
        path: '/v1/chain/get_pub_address',
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ fio_address: handle, chain_code: chain, token_code: chain }),
        timeoutMs: 8000,
      });
      const address = isRecord(answer) ? answer.public_address : null;
      // Handles without an address have a short filler in its place.
      if (typeof address === 'string' && address.length > 20) return address;
    } catch {
      // The next node may know.
    }
  }
  return null;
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
    return typeof address === 'string' && address !== '' ? address : null;
  } catch {
    return null;
  }
}

const normalize = (text: string) => text.trim().toLowerCase();
