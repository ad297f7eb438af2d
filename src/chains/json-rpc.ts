import { fetchJson } from '../core/http.ts';
import { fieldsOf, isRecord } from '../core/parse.ts';
import { isRefusedByHost } from './answers.ts';
import { LedgerError } from './ledger-error.ts';

type Call = {
  readonly hosts: readonly string[];
  readonly method: string;
  readonly params: readonly unknown[];
};

/** Reads from a chain outside EVM by JSON-RPC 2.0. The first host with a valid answer counts. */
export async function readRpc(call: Call): Promise<unknown> {
  return resultOf(await fetchJson({ ...describe(call), retries: 1, isAnswer: isReadAnswer }));
}

/** A JSON-RPC call for a payment. It is sent only once, to the first host. */
export async function payRpc(call: Call): Promise<unknown> {
  const answer = await fetchJson({ ...describe(call), hosts: call.hosts.slice(0, 1) });
  if (!isAnswer(answer)) throw new Error('no JSON-RPC answer');
  return resultOf(answer);
}

const describe = ({ hosts, method, params }: Call) => ({
  hosts,
  path: '/',
  method: 'POST',
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify({ jsonrpc: '2.0', id: 1, method, params }),
});

const isAnswer = (value: unknown): boolean =>
  isRecord(value) && (isRecord(value.error) ? !isRefusedByHost(value) : 'result' in value);

const LACKS_BLOCK = /UnknownBlock|already discarded/i;

/**
 * Whether this is the error of a node that lacks a block, or has pruned the account states after it. Another node
 * may still have them.
 */
export const lacksBlock = (error: unknown): boolean =>
  error instanceof LedgerError && LACKS_BLOCK.test(error.message);

/**
 * Throws the node's error if it lacks a block, so that the next node is asked. Callers get the error if all
 * nodes lack it.
 */
function isReadAnswer(value: unknown): boolean {
  if (!isAnswer(value)) return false;
  const { message } = fieldsOf(fieldsOf(value).error);
  if (typeof message === 'string' && LACKS_BLOCK.test(message)) resultOf(value);
  return true;
}

/** Some nodes put the actual reason into `data`, and only the kind of error into `message`. */
function resultOf(answer: unknown): unknown {
  const { error, result } = fieldsOf(answer);
  if (!isRecord(error)) return result;
  const { code = '', message = 'RPC error', data } = error;
  throw new LedgerError(String(code), typeof data === 'string' ? data : String(message));
}
