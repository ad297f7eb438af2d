import { createHash } from 'node:crypto';
import { makeZapReceipt, validateZapRequest } from 'nostr-tools/nip57';
import { finalizeEvent, getPublicKey } from 'nostr-tools/pure';
import type { Relay } from '../chat/relay.ts';
import { createJsonHost, Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import type { Ledger } from './ledger.ts';
import { visitRelay } from './relay-guest.ts';

type Limits = { readonly minSendable: number; readonly maxSendable: number };
/** A wrong answer that the server gives in place of an invoice. */
export type Trick = 'wrong amount' | 'no invoice';

const SECRET = new Uint8Array(createHash('sha256').update('lightning address server').digest());

/**
 * The server of all Lightning addresses at this host (LUD-16). It creates invoices, and publishes receipts
 * for paid zaps (NIP-57). Every name has an account.
 */
export function createAddressServer(host: string, ledger: Ledger, relays: readonly Relay[]) {
  /** Zap requests by payment hash. */
  const zaps = new Map<string, string>();
  const guests = new Map(relays.map((relay) => [relay.url, visitRelay(relay)]));
  const limits: Limits = { minSendable: 1000, maxSendable: 100_000_000_000 };
  const tricks: Trick[] = [];

  function describe(name: string) {
    return {
      tag: 'payRequest',
      callback: `https://${host}/lnurlp/${name}`,
      ...limits,
      metadata: JSON.stringify([['text/identifier', `${name}@${host}`]]),
      allowsNostr: true,
      nostrPubkey: getPublicKey(SECRET),
    };
  }

  function createInvoice(name: string, query: URLSearchParams) {
    const msat = Number(query.get('amount'));
    const zap = query.get('nostr') ?? '';
    const fault = validateZapRequest(zap) ?? findFault(zap, msat, limits);
    if (fault) throw new Refusal(200, { status: 'ERROR', reason: fault });
    const trick = tricks.shift();
    if (trick === 'no invoice') throw new Refusal(200, { status: 'ERROR', reason: 'not today' });
    const digest = createHash('sha256').update(zap).digest('hex');
    const asked = trick === 'wrong amount' ? 2 * msat : msat;
    const invoice = ledger.createInvoice(name, { msat: asked, memo: { digest }, expirySec: 600 });
    zaps.set(invoice.hash, zap);
    return { pr: invoice.bolt11, routes: [] };
  }

  ledger.onSettled(({ hash, preimage, bolt11 }) => {
    const zapRequest = zaps.get(hash);
    if (!zapRequest) return;
    const receipt = makeZapReceipt({ zapRequest, preimage, bolt11, paidAt: new Date() });
    // Like many real servers, this one doesn't name the sender in a tag. Only the request inside the
    // receipt does.
    const told = receipt.tags.filter(([name]) => name !== 'P');
    const event = finalizeEvent({ ...receipt, tags: told }, SECRET);
    const { tags } = JSON.parse(zapRequest) as { tags: string[][] };
    const [, ...urls] = tags.find(([name]) => name === 'relays') ?? [];
    for (const url of urls) guests.get(url)?.publish(event);
  });

  const server = createJsonHost(({ request, url }: Exchange) => {
    const [, step, name] = /^\/(\.well-known\/lnurlp|lnurlp)\/([\w.-]+)$/.exec(url.pathname) ?? [];
    if (request.method !== 'GET' || !name) throw new Refusal(404, { status: 'ERROR' });
    return step === 'lnurlp' ? createInvoice(name, url.searchParams) : describe(name);
  });
  return Object.assign(server, {
    /** Sets the wrong answers to the next requests for invoices. */
    trick: (...next: readonly Trick[]) => void tricks.push(...next),
  });
}

function findFault(zap: string, msat: number, { minSendable, maxSendable }: Limits): string | null {
  const { tags } = JSON.parse(zap) as { tags: string[][] };
  const amount = tags.find(([name]) => name === 'amount')?.[1];
  if (amount !== String(msat)) return 'the zap request names another amount';
  return msat < minSendable || msat > maxSendable ? 'amount out of bounds' : null;
}
