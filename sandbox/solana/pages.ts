/*
 * Serves a page for a transaction or an address, read from the simulated chain at each request.
 * The path picks one of two functions, which return table rows, or null for a 404 page.
 */
import { isValidSolAddress } from '../../src/chains/solana/address.ts';
import { formatAmount } from '../../src/core/format/amount.ts';
import { link, type Row, renderPage } from '../explorer.ts';
import { createHost } from '../host.ts';
import type { Payment } from '../ledgers/ledger.ts';
import { sendText } from '../server.ts';
import { holdingIn, TOKENS } from './accounts.ts';
import type { SolanaChain } from './chain.ts';

const STATES: Readonly<Record<Payment['state'], string>> = {
  waiting: 'Waiting',
  landed: 'Success',
  failed: 'Failed',
  dropped: 'Dropped',
};

/** The explorer site, to which the app's links lead. */
export const createPages = (chain: SolanaChain) =>
  createHost(({ response, url }) => {
    // Accepts only base58 characters. Any other path leaves `kind` undefined and the name empty,
    // and so ends in the search for a payment.
    const [, kind, name = ''] =
      /^\/(tx|address)\/([1-9A-HJ-NP-Za-km-z]+)$/.exec(url.pathname) ?? [];
    const rows = kind === 'address' ? showAddress(chain, name) : showPayment(chain, name);
    const title = rows ? `${kind === 'address' ? 'Address' : 'Transaction'} · Solana` : 'Not found';
    sendText(response, rows ? 200 : 404, renderPage(title, rows ?? []), 'text/html; charset=utf-8');
  });

function showPayment(chain: SolanaChain, id: string): readonly Row[] | null {
  const payment = chain.payment(id);
  if (!payment) return null;
  const { state, from, to, amount, fee, height, atSec } = payment;
  // The receiver can be a token account, which then sets the unit: 2,500,000 base units of USDC
  // are 2.5. Otherwise the amount is in lamports.
  const account = chain.look(to);
  const { symbol, decimals } = (account && holdingIn(account)) ?? { symbol: 'SOL', decimals: 9 };
  return [
    ['Signature', id],
    ['Status', state === 'landed' ? `${STATES[state]} in block ${height}` : STATES[state]],
    ['From', link('address', from)],
    ['To', link('address', to)],
    ['Amount', `${formatAmount(amount, decimals)} ${symbol}`],
    ['Fee', inSol(fee)],
    ['Time', new Date(atSec * 1000).toUTCString()],
  ];
}

function showAddress(chain: SolanaChain, address: string): readonly Row[] | null {
  // Must come before the look-ups, because reading an unknown address adds accounts to the chain.
  if (!isValidSolAddress(address)) return null;
  return [
    ['Address', address],
    ['Balance', inSol(chain.look(address)?.lamports ?? 0n)],
    ...[...TOKENS].flatMap(([mint, { symbol, decimals }]): Row[] => {
      // Null (no account) and zero are both left out.
      const amount = chain.tokens(address, mint);
      return amount ? [[symbol, formatAmount(amount, decimals)]] : [];
    }),
    ...chain.historyOf(address).map(({ id, state }): Row => [STATES[state], link('tx', id)]),
  ];
}

/**
 * A fee of 5000 lamports is 0.000005 SOL.
 */
const inSol = (lamports: bigint): string => `${formatAmount(lamports, 9)} SOL`;
