import { fieldsOf } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { httpRequest } from '../http.ts';

/** Where the local server takes such requests. */
export const LND_PATH = '/lnd';

export type LndRequest = {
  readonly url: string;
  readonly method: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string | null;
  /** PEM. With it the node must show exactly this one; without it, one that browsers would take. */
  readonly certificate: string | null;
  readonly timeoutMs: number;
};

/** "silent": the request went out, and nobody knows what became of it. */
export type LndFailure = 'unreachable' | 'other certificate' | 'unknown certificate' | 'silent';

export class LndHttpError extends Error {
  override readonly name = 'LndHttpError';
  readonly failure: LndFailure;

  constructor(failure: LndFailure) {
    super(TEXTS[failure]);
    this.failure = failure;
  }
}

const TEXTS: Readonly<Record<LndFailure, string>> = en({
  unreachable: 'Your node can’t be reached at this address.',
  'other certificate': 'Whoever answers there doesn’t have this certificate.',
  'unknown certificate': 'The node’s certificate is its own: paste the tls.cert file, too.',
  silent: 'Your node didn’t answer in time.',
});

/** HTTPS to the user's own Lightning node, whose certificate nobody else has signed. */
export type DaduLndHttp = {
  /** Resolves for every answer, error statuses included; rejects with an `LndHttpError`. */
  pinnedRequest(request: LndRequest): Promise<{ readonly status: number; readonly body: string }>;
};

/** A page can neither pin a certificate nor ask a node that names no page it trusts: the local server does. */
export const daduLndHttp: DaduLndHttp = {
  async pinnedRequest(request) {
    if (globalThis.navigator?.onLine === false) throw new LndHttpError('unreachable');
    const here = globalThis.location?.origin ?? 'http://localhost';
    const answer = await httpRequest(here + LND_PATH, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(request),
    })
      .then((response) => response.json())
      .catch(() => null);
    const { status, body, failure } = fieldsOf(answer);
    if (typeof status === 'number' && typeof body === 'string') return { status, body };
    throw new LndHttpError(isFailure(failure) ? failure : 'silent');
  },
};

const isFailure = (value: unknown): value is LndFailure =>
  typeof value === 'string' && Object.hasOwn(TEXTS, value);
