/*
 * Asks the proxy for what LI.FI knows about bridging: the state of a transfer, whether two chains
 * are connected, and how much native coin to have for fees. A failed status request throws, while
 * the other two functions answer null, so their callers can go on without the fact. Connections
 * are remembered for each pair of chains, but only the latest gas suggestion is kept, both in
 * variables of this module.
 */
import { msSince } from '../../core/ms-since.ts';
import { fieldsOf, isFilled, isRecord } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { isDecimals } from '../../wallet/custom-tokens.ts';
import { readServiceAnswer } from '../ask-service.ts';
import { ExchangeError } from '../exchange-error.ts';
import { askProxy } from './ask-proxy.ts';
import { isBase } from './quoted.ts';

/** The state of a LI.FI transfer. Unknown fields are absent. */
export type BridgeStatus = {
  /** For example "DONE", "FAILED", "PENDING" or "NOT_FOUND". */
  readonly status: string;
  readonly substatus?: string;
  readonly substatusMessage?: string;
  readonly lifiExplorerLink?: string;
  readonly tool?: string;
  readonly sendingTxLink?: string;
  readonly receivingTxHash?: string;
  readonly receivingTxLink?: string;
};

/** How much of the destination chain's native coin the user will need for fees. */
export type GasSuggestion = {
  /** In base units. */
  readonly amount?: string;
  readonly token: {
    readonly symbol: string;
    readonly decimals?: number;
    readonly priceUSD?: string;
  };
};

type StatusQuery = {
  readonly txHash: string;
  readonly fromChain: number;
  readonly toChain: number;
  /** The field `tool` of the quote's step. */
  readonly bridge?: string | undefined;
};

const UNAVAILABLE = en('status unavailable');
/** LI.FI's error code for a transaction that it hasn't seen yet. */
const UNKNOWN = 1003;

export async function fetchBridgeStatus(query: StatusQuery): Promise<BridgeStatus> {
  const { txHash, fromChain, toChain, bridge } = query;
  // Names the fields one by one, so that nothing else in the caller's object gets into the
  // request. An undefined `bridge` is dropped by `askProxy`.
  const fields = { txHash, fromChain, toChain, bridge };
  const answer = await askProxy('lifi-status', fields, { timeoutMs: 20_000, retries: 1 });
  if (!isRecord(answer)) throw new ExchangeError(UNAVAILABLE);
  const { status, code, message, sending, receiving } = answer;
  // An answer without a status is an error, except for a transaction that LI.FI hasn't seen yet:
  // that is a normal state shortly after sending, so it becomes a status of its own.
  if (!status) {
    if (code === UNKNOWN) return { status: 'NOT_FOUND' };
    throw new ExchangeError(isFilled(message) ? message : UNAVAILABLE);
  }
  const { substatus, substatusMessage, lifiExplorerLink, tool } = answer;
  const { txLink: sendingTxLink } = fieldsOf(sending);
  const { txHash: receivingTxHash, txLink: receivingTxLink } = fieldsOf(receiving);
  const texts = {
    ...{ substatus, substatusMessage, lifiExplorerLink, tool },
    ...{ sendingTxLink, receivingTxHash, receivingTxLink },
  };
  // Leaves out the key itself, not just its value, so spreading the result can't overwrite a known
  // text with undefined.
  const told = Object.entries(texts).filter(([, text]) => isFilled(text));
  return { status: String(status), ...Object.fromEntries(told) };
}

const CONNECTIONS_LIFETIME_MS = 10 * 60_000;
/**
 * Holds promises rather than results, so calls that come while a request is running share it.
 */
const connections = new Map<
  string,
  { readonly askedAt: number; readonly answer: Promise<boolean | null> }
>();

/** Whether LI.FI connects two chains; null if the service couldn't tell. It never rejects. */
export async function fetchConnections(
  fromChain: number,
  toChain: number,
): Promise<boolean | null> {
  if (fromChain === toChain) return true;
  // The direction counts: `1>10` and `10>1` are separate entries.
  const key = `${fromChain}>${toChain}`;
  const known = connections.get(key);
  if (known && msSince(known.askedAt) < CONNECTIONS_LIFETIME_MS) return known.answer;
  // The failure is turned into null before the promise is stored, so no caller that shares it sees
  // a rejection. The null is kept as long as any other answer.
  const answer = askForConnections(fromChain, toChain).catch(() => null);
  connections.set(key, { askedAt: Date.now(), answer });
  return answer;
}

async function askForConnections(fromChain: number, toChain: number): Promise<boolean | null> {
  const limits = { timeoutMs: 10_000, retries: 1 };
  const answer = await askProxy('lifi-connections', { fromChain, toChain }, limits);
  const { connections: list } = readServiceAnswer(answer, 'no connections');
  // An empty list means that the chains aren't connected; an answer without a list says nothing,
  // hence null.
  return Array.isArray(list) ? list.length > 0 : null;
}

const SUGGESTION_LIFETIME_MS = 2 * 60_000;
/**
 * One slot is enough for repeated questions about the same transfer; a different key replaces it.
 */
let suggestion: {
  readonly key: string;
  readonly readAt: number;
  readonly value: GasSuggestion | null;
} | null = null;

/** Null if LI.FI has no suggestion for the chain `chain`. It never rejects. */
export async function fetchGasSuggestion(
  chain: number,
  fromChain?: number,
  fromToken?: string,
): Promise<GasSuggestion | null> {
  // Missing parts stay as empty places: chain 10 alone gives `10||`, and with source chain 1 it
  // gives `10|1|`.
  const key = `${chain}|${fromChain ?? ''}|${fromToken ?? ''}`;
  if (suggestion?.key === key && msSince(suggestion.readAt) < SUGGESTION_LIFETIME_MS) {
    return suggestion.value;
  }
  // An empty token address counts as none, as it does in the key.
  const query = { chain, fromChain, fromToken: fromToken || undefined };
  try {
    const limits = { timeoutMs: 10_000, retries: 0 };
    const answer = await askProxy('lifi-gas-suggestion', query, limits);
    const value = readSuggestion(readServiceAnswer(answer, 'no suggestion').recommended);
    // Also remembers null when the service answered without a usable suggestion. A failed request
    // skips this line, so the next call asks again.
    suggestion = { key, readAt: Date.now(), value };
    return value;
  } catch {
    return null;
  }
}

/**
 * The symbol is required, because an amount can't be shown sensibly without it. Other fields that
 * fail their check are left out, and the rest of the suggestion still counts.
 */
function readSuggestion(recommended: unknown): GasSuggestion | null {
  if (!isRecord(recommended) || !isRecord(recommended.token)) return null;
  const { symbol, decimals, priceUSD } = recommended.token;
  if (!isFilled(symbol)) return null;
  const { amount } = recommended;
  return {
    ...(isBase(amount) && { amount }),
    token: {
      symbol,
      ...(isDecimals(decimals) && { decimals }),
      ...(isFilled(priceUSD) && { priceUSD }),
    },
  };
}
