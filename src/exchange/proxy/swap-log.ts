import { fetchText } from '../../core/http.ts';
import { hasSwapProxy } from '../services.ts';
import { PROXY } from './ask-proxy.ts';

/** A sent swap, for the proxy's statistics. Amounts are in base units. */
export type SwapLogEntry = {
  readonly aggregator: 'zerox' | 'zerox-permit2' | 'lifi' | 'jupiter';
  /** Either "solana" or a value of `CHAIN_KEY`. */
  readonly src_chain: string;
  readonly dst_chain: string;
  readonly src_token: string;
  readonly dst_token: string;
  readonly amount_in: string;
  readonly amount_out: string;
  readonly taker_address: string;
  readonly tx_hash: string;
  readonly fee_bps: number;
  readonly fee_token: string;
};

/** Sends the entry in the background. A failure is ignored. */
export function postSwapLog(entry: SwapLogEntry): void {
  if (!hasSwapProxy) return;
  const body = JSON.stringify(entry);
  const request = { hosts: PROXY, path: '?action=swap-log', method: 'POST', body };
  fetchText({ ...request, timeoutMs: 8000 }).catch(() => {});
}
