import { isRecord, parseJson } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { daduLndHttp, LndHttpError } from '../../platform/lnd/lnd-http.ts';
import { parseUrl } from '../../platform/parse-url.ts';
import { LnRailError } from '../ln-rail-error.ts';
import type { LndNode } from './lnd-store.ts';

export type Fields = Readonly<Record<string, unknown>>;

export class LndError extends LnRailError {
  override readonly name = 'LndError';
  /** Set if the node itself answered with an error. */
  readonly refusal: Refusal | null;

  constructor(message: string, code = 'WALLET', isOpen = false, refusal: Refusal | null = null) {
    super(message, code, isOpen);
    this.refusal = refusal;
  }
}

type Refusal = {
  readonly status: number;
  /** The error message of the node. */
  readonly text: string;
};

const CALL_TIMEOUT_MS = 15_000;
const EXCERPT_LENGTH = 120;
const NOT_A_NODE = en('Whoever answers there is no Lightning node.');
/** Messages with which nodes refuse a macaroon. Their HTTP status is 500, as for an internal error. */
const DENIED = /^(permission denied|verification failed|cannot get macaroon|expected 1 macaroon)/;
const INTERRUPTED: readonly number[] = [408, 499, 502, 503, 504];

/**
 * Calls the node's REST interface; with `fields` as a POST. Of a streamed answer only the last record is
 * returned.
 */
export async function callNode(
  node: LndNode,
  path: string,
  fields?: Fields,
  timeoutMs = CALL_TIMEOUT_MS,
): Promise<Fields> {
  const url = normalizeLndUrl(node.url) + path;
  const { status, body } = await daduLndHttp
    .pinnedRequest({
      url,
      method: fields ? 'POST' : 'GET',
      headers: { 'Content-Type': 'application/json', 'Grpc-Metadata-macaroon': node.macaroon },
      body: fields ? JSON.stringify(fields) : null,
      certificate: node.tlsCert,
      timeoutMs,
    })
    .catch((error: Error) => {
      const isOpen = error instanceof LndHttpError && error.failure === 'silent';
      throw new LndError(error.message, 'UNREACHABLE', isOpen);
    });
  const answer = readLastRecord(body);
  if (status >= 200 && status <= 299) {
    if (answer) return answer;
    throw new LndError(NOT_A_NODE, 'UNREACHABLE', true);
  }
  const text = readErrorText(answer);
  const code = status === 401 || status === 403 || DENIED.test(text) ? 'AUTH' : 'WALLET';
  // The user sees this message, so only the node's own text is used, not the HTML page of a proxy.
  const message = `HTTP ${status}${text && `: ${text.slice(0, EXCERPT_LENGTH)}`}`;
  // A proxy may have timed out or lost the connection. Without a message from the node itself, the node may
  // still execute the request.
  const isOpen = INTERRUPTED.includes(status) || (status >= 500 && text === '');
  throw new LndError(message, code, isOpen, { status, text });
}

/** The node's base URL. Without a scheme and a port, https and LND's default port are used. */
export function normalizeLndUrl(text: string): string {
  const typed = text.trim().replace(/\/+$/, '');
  if (!typed) throw new LndError('empty node URL', 'UNREACHABLE');
  if (typed.includes('://')) return typed;
  const [, host = '', path = ''] = /^([^/]*)(.*)$/.exec(typed) ?? [];
  return `https://${host}${host.includes(':') ? '' : ':8080'}${path}`;
}

/** An empty answer counts as a record without fields. */
function readLastRecord(body: string): Fields | null {
  if (!body.trim()) return {};
  const value = parseJson(body) ?? parseJson(body.trim().split('\n').at(-1) ?? '');
  return isRecord(value) ? value : null;
}

/** Streamed calls wrap their error in another object. */
function readErrorText(answer: Fields | null): string {
  const error = isRecord(answer?.error) ? answer.error : answer;
  return String(error?.message ?? '');
}

/** True if the macaroon would be sent unencrypted to another machine. */
export function isInTheClear(nodeUrl: string): boolean {
  const url = parseUrl(nodeUrl.trim());
  if (url?.protocol !== 'http:') return false;
  return !/^(localhost|.+\.localhost|127(\.\d+){3}|\[::1\])$/.test(url.hostname);
}
