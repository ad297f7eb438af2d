/*
 * Shows a coin's transactions and addresses as web pages. The handler splits the path into a kind
 * and a name, and one of two functions looks the name up and returns table rows, or null if it
 * finds nothing. Rows lead to a page with status 200, null to one with 404. Nothing is cached
 * here, so a page reflects the coin's state at the time of the request.
 */
import { formatAmount } from '../../src/core/format/amount.ts';
import { link, type Row, renderPage } from '../explorer.ts';
import { createHost } from '../host.ts';
import { sendText } from '../server.ts';
import { addressOf } from './address.ts';
import type { Coin } from './coin.ts';
import type { Output, Transaction } from './ledger.ts';

const STATES: Readonly<Record<Transaction['state'], string>> = {
  waiting: 'Waiting',
  mined: 'Confirmed',
  replaced: 'Replaced by another transaction',
  dropped: 'Dropped',
};

/** The explorer site of a coin, to which the app's links lead. */
export const createPages = (coin: Coin, symbol: string) =>
  createHost(({ response, url }) => {
    // The path is decoded before the match, so an encoded slash in a name counts as a slash and
    // the path no longer matches.
    const [, kind, name = ''] =
      /^\/(tx|address)\/([^/]+)$/.exec(decodeURIComponent(url.pathname)) ?? [];
    const rows =
      kind === 'address' ? showAddress(coin, symbol, name) : showTransaction(coin, symbol, name);
    const title = rows
      ? `${kind === 'address' ? 'Address' : 'Transaction'} · ${symbol}`
      : 'Not found';
    sendText(response, rows ? 200 : 404, renderPage(title, rows ?? []), 'text/html; charset=utf-8');
  });

function showTransaction(coin: Coin, symbol: string, name: string): readonly Row[] | null {
  const transaction = coin.transactions.find(({ txid }) => txid === name);
  if (!transaction) return null;
  const { txid, state, fee, size, height, inputs, outputs, atSec } = transaction;
  const show = (label: string, output?: Output): Row => {
    if (!output) return [label, ''];
    const owner = link('address', addressOf(coin.form, output.script));
    return [label, { html: `${amountOf(output.value)} ${symbol} · ${owner.html}` }];
  };
  // The rate divides the fee by the virtual size: a fee of 1410 for 141 bytes shows as 10.0.
  return [
    ['Id', txid],
    ['Status', state === 'mined' ? `${STATES[state]} in block ${height}` : STATES[state]],
    ...inputs.map((input) => show('From', coin.find(input).output)),
    ...outputs.map((output) => show('To', output)),
    ['Fee', `${amountOf(fee)} ${symbol}, ${(fee / size).toFixed(1)} per virtual byte`],
    ['Time', new Date(atSec * 1000).toUTCString()],
  ];
}

function showAddress(coin: Coin, symbol: string, address: string): readonly Row[] | null {
  // An error from either lookup turns into null, and so into a 404 page rather than a failed
  // request.
  try {
    return [
      ['Address', address],
      ['Balance', `${amountOf(coin.balance(address))} ${symbol}`],
      ...coin.history(address).map(({ txid, state }): Row => [STATES[state], link('tx', txid)]),
    ];
  } catch {
    return null;
  }
}

/**
 * `BigInt` throws on a fraction, so the value must be a whole number.
 */
const amountOf = (value: number): string => formatAmount(BigInt(value), 8);
