/*
 * Serves a small block explorer for each EVM chain as plain HTML pages. The path of a request
 * selects a page, which is a title and a list of labelled rows, and one renderer turns them into
 * HTML. Rows are read from the chain on each request, so a reload shows its present state. Plain
 * texts are escaped by the renderer, while values of type `Html` must be escaped by the function
 * that builds them.
 */
import { decodeEventLog, erc20Abi, formatGwei, formatUnits } from 'viem';
import type { Settings } from '../src/settings.ts';
import type { ChainTransaction } from './evm/chain.ts';
import type { Log } from './evm/contract.ts';
import type { Evm, EvmChain } from './evm/evm.ts';
import { GIFTS, type Gift } from './explorer-api/gifts.ts';
import { createHost, handlersOf } from './host.ts';
import { sendText } from './server.ts';

/** A piece of HTML in which all texts are already escaped. */
type Html = { readonly html: string };
/**
 * A string is escaped when the page is rendered. An `Html` value is inserted as it stands, which
 * is how links get through.
 */
export type Row = readonly [label: string, value: string | Html];

const STATES: Readonly<Record<ChainTransaction['state'], string>> = {
  pending: 'Pending',
  mined: 'Success',
  failed: 'Failed',
  replaced: 'Replaced by another transaction with the same nonce',
  dropped: 'Dropped',
};

/** The explorer sites of the EVM chains, to which the app's links lead. */
export function createExplorer(settings: Settings, evm: Evm) {
  const hosts = evm.chains.map((chain) =>
    createHost(({ response, url }) => {
      const page = findPage(chain, url.pathname);
      const { title, rows } = page ?? { title: 'Not found', rows: [] };
      const html = renderPage(`${title} · ${chain.network.name}`, rows);
      sendText(response, page ? 200 : 404, html, 'text/html; charset=utf-8');
    }),
  );
  // In the same order as `hosts`, because both lists are mapped from `evm.chains`. A URL and its
  // host share an index.
  const urls = evm.chains.map(({ id }) => settings.evmExplorer[id] ?? '');
  return { handlers: handlersOf(urls, hosts) };
}

/**
 * Tries the kinds of pages in turn and returns null if none fits, which becomes a 404. Gifts need
 * their own lookup by hash, because they aren't transactions of the chain.
 */
function findPage(chain: EvmChain, path: string): { title: string; rows: readonly Row[] } | null {
  if (path === '/') return { title: 'Latest', rows: listTransactions(chain.transactions) };
  const transaction = chain.transaction(/^\/tx\/(0x\w+)$/.exec(path)?.[1] ?? '');
  if (transaction) return { title: 'Transaction', rows: describeTransaction(chain, transaction) };
  const gift = GIFTS.find(({ hash }) => path === `/tx/${hash}`);
  if (gift) return { title: 'Transaction', rows: describeGift(gift) };
  // An address followed by a number is an NFT. Without the number, the path falls through to the
  // address page below. The `?? []` leaves both names undefined if nothing matches.
  const [, contract, tokenId] = /^\/token\/(0x[\da-f]{40})\/(\d+)$/i.exec(path) ?? [];
  if (contract && tokenId) {
    return {
      title: 'NFT',
      rows: [
        ['Contract', link('address', contract)],
        ['Token ID', tokenId],
      ],
    };
  }
  // Lower case, because `describeAddress` compares the text with the addresses in transactions and
  // topics. A well-formed address gets a page even if it was never used.
  const address = /^\/(?:address|token)\/(0x[\da-f]{40})$/i.exec(path)?.[1]?.toLowerCase();
  return address ? { title: 'Address', rows: describeAddress(chain, address) } : null;
}

function describeTransaction(chain: EvmChain, transaction: ChainTransaction): Row[] {
  const { receipt, hash, from, to, value, nonce } = transaction;
  const { symbol } = chain.network;
  const rows: Row[] = [
    ['Hash', hash],
    ['Status', STATES[transaction.state]],
    ['From', link('address', from)],
    ['To', link('address', to)],
    ['Value', `${formatUnits(value, 18)} ${symbol}`],
    ['Nonce', String(nonce)],
  ];
  // Without a receipt there is no fee, block or time to show yet, so the page ends with the nonce.
  if (!receipt) return rows;
  // In the coin's smallest unit. For example, 21,000 gas at 2 gwei is 0.000042 coins, to which the
  // data fee is added.
  const fee = receipt.gasUsed * receipt.gasPrice + receipt.dataFee;
  return [
    ...rows,
    ...receipt.logs.flatMap((log) => describeLog(chain, log)),
    ['Fee', `${formatUnits(fee, 18)} ${symbol}`],
    ['Gas', `${receipt.gasUsed} at ${formatGwei(receipt.gasPrice)} gwei`],
    ['Block', String(receipt.blockNumber)],
    ['Time', new Date((chain.block(receipt.blockNumber)?.timestampSec ?? 0) * 1000).toUTCString()],
  ];
}

/**
 * The two kinds of gifts differ by their fields: one with a `tokenID` is shown like "Lakes at
 * Night #1".
 */
const describeGift = ({ hash, from, contractAddress, tokenName, ...token }: Gift): Row[] => [
  ['Hash', hash],
  ['From', link('address', from)],
  ['Token', link('address', contractAddress)],
  ['Transfer', `${tokenName} ${'value' in token ? token.value : `#${token.tokenID}`}`],
];

/**
 * The ABI has two events: a transfer names its receiver in `to`, an approval names the other party
 * in `spender`. The event's name becomes the label of the row. Logs of contracts outside the
 * chain's token list give no row.
 */
function describeLog(chain: EvmChain, { address, topics, data }: Log): Row[] {
  const token = chain.tokens.find((each) => each.address === address);
  if (!token) return [];
  const { eventName, args } = decodeEventLog({ abi: erc20Abi, topics: topics as never, data });
  const partner = 'to' in args ? args.to : args.spender;
  const amount = `${formatUnits(args.value, token.decimals)} ${token.symbol}`;
  // The amount contains the token's symbol, and the renderer doesn't escape an `Html` value, so it
  // has to be escaped here.
  return [[eventName, { html: `${escapeHtml(amount)} → ${link('address', partner).html}` }]];
}

/**
 * Lists the coins held, then the transactions that concern the address. `address` must be in lower
 * case with its 0x.
 */
function describeAddress(chain: EvmChain, address: string): Row[] {
  const held = chain.tokens.filter((token) => token.balanceOf(address) > 0n);
  const own = chain.transactions.filter(({ from, to, receipt }) => {
    // An indexed address in a topic is padded with zeros on the left to 32 bytes, so the topic
    // ends with the 40 digits after 0x. This also finds token transfers that a stranger sent to
    // the address.
    const word = address.slice(2);
    const isNamed = receipt?.logs.some(({ topics }) =>
      topics.some((topic) => topic.endsWith(word)),
    );
    return from === address || to === address || isNamed;
  });
  return [
    ['Address', address],
    ['Balance', `${formatUnits(chain.balanceOf(address), 18)} ${chain.network.symbol}`],
    ...held.map((token): Row => {
      return [token.symbol, formatUnits(token.balanceOf(address), token.decimals)];
    }),
    ...listTransactions(own),
  ];
}

/**
 * The last 50, latest entry first: of 60 transactions, numbers 60 down to 11. `slice` makes a
 * copy, so `reverse` doesn't turn the chain's own array around.
 */
const listTransactions = (transactions: readonly ChainTransaction[]): Row[] =>
  transactions
    .slice(-50)
    .reverse()
    .map(({ hash, state }) => [STATES[state], link('tx', hash)]);

/**
 * Escapes the id itself, because the result goes into the page unchanged.
 */
export const link = (kind: 'tx' | 'address', id: string): Html => ({
  html: `<a href="/${kind}/${escapeHtml(id)}">${escapeHtml(id)}</a>`,
});

/**
 * Replaces in a single pass, so the `&` of a new entity isn't escaped again: `<` becomes `&#60;`.
 * Single quotes stay as they are, so attributes filled with the result must use double quotes.
 */
const escapeHtml = (text: string): string =>
  text.replace(/[&<>"]/g, (letter) => `&#${letter.charCodeAt(0)};`);

const STYLE = `
  :root { color-scheme: light dark; font: 16px/1.5 system-ui, sans-serif }
  body { margin: 0 auto; max-width: 720px; padding: 24px 16px }
  h1 { font-size: 20px }
  dt { opacity: .65; font-size: 14px; margin-top: 12px }
  dd { margin: 0; overflow-wrap: anywhere }`;

export function renderPage(title: string, rows: readonly Row[]): string {
  const items = rows.map(([label, value]) => {
    const html = typeof value === 'string' ? escapeHtml(value) : value.html;
    return `<dt>${escapeHtml(label)}</dt><dd>${html}</dd>`;
  });
  return `<!doctype html><html lang="en"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${escapeHtml(title)}</title>
<style>${STYLE}</style><h1>${escapeHtml(title)}</h1><dl>${items.join('')}</dl></html>`;
}
