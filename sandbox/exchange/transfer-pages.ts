/*
 * Serves one page per transfer, found by the transaction hash in the path, and a "Not found" page
 * with status 404 for everything else.
 */
import type { Evm, EvmChain } from '../evm/evm.ts';
import { type Row, renderPage } from '../explorer.ts';
import { createHost, type Host } from '../host.ts';
import { sendText } from '../server.ts';

type Transfer = { readonly status: string; readonly to: string };

/** A service's website, which shows the state of a bridge transfer by the hash of its first transaction. */
export const createTransferPages = (
  evm: Evm,
  service: string,
  find: (source: EvmChain, hash: string) => Transfer | null,
): Host =>
  createHost(({ response, url }) => {
    const hash = /^\/tx\/(0x[\da-f]{64})$/i.exec(url.pathname)?.[1] ?? '';
    // The path names no chain, so the chains are asked in turn, and the first one that knows the
    // hash is the source. Without a source, find isn't called.
    const source = evm.chains.find((chain) => chain.transaction(hash));
    const transfer = source && find(source, hash);
    const rows: readonly Row[] = transfer
      ? [
          ['Status', transfer.status],
          ['Source transaction', hash],
          ['From', source.network.name],
          ['To', transfer.to],
        ]
      : [];
    const html = renderPage(`${transfer ? 'Transfer' : 'Not found'} · ${service}`, rows);
    sendText(response, transfer ? 200 : 404, html, 'text/html; charset=utf-8');
  });
