/*
 * Assembles the sandbox's Lightning services around one ledger, so that an invoice made by a
 * wallet, the node or the web page can be paid by another of them. The page acts as an account of
 * its own: its forms arrive by POST, and an invoice is shown under the hash in its path. The
 * returned handlers and sockets are keyed by host name.
 */
import { readForm } from '../accounts/forms.ts';
import { createRelay, type Relay } from '../chat/relay.ts';
import { createHost } from '../host.ts';
import { type Exchange, sendText } from '../server.ts';
import { createAddressServer } from './address-server.ts';
import { createLedger, PaymentRefused } from './ledger.ts';
import { createNode } from './node.ts';
import { invoicePage, lightningPage, noticePage, type Section } from './page.ts';
import { createWallet } from './wallet-service.ts';

const HOST = 'lightning.net.localhost';
const RELAY = 'wss://wallets.net.localhost';
const HTML = 'text/html; charset=utf-8';
/** The account that pays and receives on the sandbox's Lightning page. */
const VISITOR = 'visitor';

/**
 * The Lightning services of the sandbox: two wallets with connection codes, a node, and Lightning
 * addresses. Receipts of zaps are published on the relays.
 */
export function createLightning(relays: readonly Relay[]) {
  const ledger = createLedger();
  const relay = createRelay(RELAY);
  const wallets = ['blue', 'green'].map((name) => createWallet(name, ledger, relay));
  const node = createNode('home', ledger);
  const addresses = createAddressServer(HOST, ledger, relays);

  const pages = createHost(async (exchange) => {
    const { request, response, url } = exchange;
    // Nine characters are cut off whatever the path is. For "/" this leaves an empty text, which
    // finds no invoice, and the start page follows below.
    const invoice = ledger.findInvoice(url.pathname.slice('/invoice/'.length));
    if (request.method === 'POST') return takeForm(exchange);
    if (invoice) return sendText(response, 200, invoicePage(invoice), HTML);
    if (url.pathname !== '/') return sendText(response, 404, 'Not found');
    sendText(response, 200, lightningPage(await listSections()), HTML);
  });

  async function takeForm(exchange: Exchange): Promise<void> {
    const { response, url } = exchange;
    const fields = readForm(exchange, url.origin);
    if (!fields) return sendText(response, 400, 'bad request');
    if (url.pathname === '/pay') {
      // The ledger compares the whole invoice text, so the URI prefix has to go first, in any
      // letter case.
      const text = (fields.get('invoice') ?? '').trim().replace(/^lightning:/i, '');
      const end = await ledger.pay(VISITOR, text).then(() => 'paid', readRefusal);
      return sendText(response, 200, noticePage(end), HTML);
    }
    // An input of 1.5 gives 1500 msat. The negated comparison below also catches NaN, which comes
    // from a text that isn't a number.
    const msat = Math.round(Number(fields.get('sats')) * 1000);
    if (!(msat > 0)) return sendText(response, 200, noticePage('Enter an amount in sats.'), HTML);
    const { hash } = ledger.createInvoice(VISITOR, { msat, memo: 'Play money' });
    // With status 303 the browser fetches the invoice by GET, so reloading that page doesn't
    // create another one.
    response.writeHead(303, { location: `/invoice/${hash}` }).end();
  }

  async function listSections(): Promise<Section[]> {
    // This starts the node's server if nothing has opened it yet.
    const { url, certificate } = await node.open();
    return [
      ...wallets.map(({ name, code }) => ({
        title: `The ${name} wallet`,
        items: [
          ['Code', code],
          ['Address for zaps', `${name}@${HOST}`],
        ] as const,
      })),
      {
        title: 'A node',
        items: [
          ['Address', url],
          ['Macaroon that may pay', node.macaroons.admin],
          ['Macaroon for invoices', node.macaroons.invoice],
          ['Certificate', certificate],
        ],
      },
    ];
  }

  return {
    ledger,
    relay,
    wallets,
    node,
    addresses,
    handlers: {
      [HOST]: (exchange: Exchange) =>
        (exchange.url.pathname.includes('lnurlp') ? addresses : pages).handler(exchange),
    },
    sockets: { [new URL(RELAY).hostname]: relay.connect },
  };
}

/**
 * Turns a refusal into a text for the notice. Any other error is thrown again, so it isn't shown
 * as an unpaid invoice.
 */
function readRefusal(error: unknown): string {
  if (error instanceof PaymentRefused) return `not paid: ${error.reason}`;
  throw error;
}
