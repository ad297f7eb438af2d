import { fetchJson } from '../core/http.ts';
import { fieldsOf, isRecord } from '../core/parse.ts';
import { isRefusedByHost } from './answers.ts';
import { LedgerError } from './ledger-error.ts';

type Call = {
  readonly hosts: readonly string[];
  readonly method: string;
  readonly params: readonly unknown[];
};

/** One read by JSON-RPC 2.0 outside EVM: the first host that answers properly counts. */
export async function readRpc(call: Call): Promise<unknown> {
  return resultOf(await fetchJson({ ...describe(call), retries: 1, isAnswer: isReadAnswer }));
}

/** The same for a payment, which the first host takes, and only once. */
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

/** The node lacks a block, or has discarded the accounts as they were after it. Another node may have them. */
const LACKS_BLOCK = /UnknownBlock|already discarded/i;

/** Throws the node's own error for such a block: callers get it when all nodes lack the block. */
function isReadAnswer(value: unknown): boolean {
  if (!isAnswer(value)) return false;
  const { message } = fieldsOf(fieldsOf(value).error);
  if (typeof message === 'string' && LACKS_BLOCK.test(message)) resultOf(value);
  return true;
}

/** What is wrong stands in `data` where a node says more than the kind of error. */
function resultOf(answer: unknown): unknown {
  const { error, result } = fieldsOf(answer);
  if (!isRecord(error)) return result;
  const { code = '', message = 'RPC error', data } = error;
  throw new LedgerError(String(code), typeof data === 'string' ? data : String(message));
}
