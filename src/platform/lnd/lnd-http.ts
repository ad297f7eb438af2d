import { fieldsOf } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import { httpRequest } from '../http.ts';

/** The path on the local server that handles these requests. */
export const LND_PATH = '/lnd';

export type LndRequest = {
  readonly url: string;
  readonly method: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string | null;
  /**
   * In PEM format. If given, the node has to present exactly this certificate; if null, one that browsers
   * accept.
   */
  readonly certificate: string | null;
  readonly timeoutMs: number;
};

/** "silent" means that the request was sent, but it is unknown whether the node has carried it out. */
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

/** HTTPS to the user's own Lightning node, whose certificate is usually self-signed. */
export type DaduLndHttp = {
  /** Resolves for every answer, including error statuses. Rejects with an `LndHttpError`. */
  pinnedRequest(request: LndRequest): Promise<{ readonly status: number; readonly body: string }>;
};

/** A page can't pin a certificate and is subject to CORS, so the local server makes these requests. */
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
