import { type Exchange, type Handler, sendJson, sendText, withCors } from './server.ts';

/**
 * How a host behaves: it answers, at once or late; it accepts connections and never answers ("silent"); it
 * drops connections ("gone"); or it answers everything with an HTTP error.
 */
export type Behaviour =
  'normal' | 'silent' | 'gone' | { readonly delayMs: number } | { readonly status: number };

export type Host = {
  readonly handler: Handler;
  behave(next: Behaviour): void;
  /** How many requests have arrived, answered or not. The browser's preflight requests don't count. */
  readonly requestCount: number;
};

/** Wraps a service in a host whose behaviour tests can change. */
export function createHost(serve: Handler): Host {
  let behaviour: Behaviour = 'normal';
  let requestCount = 0;

  async function handler(exchange: Exchange): Promise<void> {
    const now = behaviour;
    const isPreflight = exchange.request.method === 'OPTIONS';
    if (!isPreflight) requestCount++;
    if (now === 'silent') return;
    if (now === 'gone') return void exchange.request.socket.destroy();
    if (typeof now === 'object' && 'status' in now) return sendStatus(now.status)(exchange);
    if (typeof now === 'object' && !isPreflight) {
      await new Promise((resolve) => setTimeout(resolve, now.delayMs));
    }
    return serve(exchange);
  }

  return {
    handler,
    behave(next) {
      behaviour = next;
    },
    get requestCount() {
      return requestCount;
    },
  };
}

/** An error that a JSON service throws to answer with an error status. */
export class Refusal extends Error {
  override readonly name = 'Refusal';
  readonly status: number;
  readonly value: unknown;

  constructor(status: number, value: unknown) {
    super(`status ${status}`);
    this.status = status;
    this.value = value;
  }
}

/** A host with JSON answers: the function's result, or the `Refusal` that it throws. */
export const createJsonHost = (answer: (exchange: Exchange) => unknown): Host =>
  createHost(
    withCors((exchange) => {
      try {
        sendJson(exchange.response, answer(exchange));
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        sendJson(exchange.response, error.value, error.status);
      }
    }),
  );

/** Assigns hosts to addresses: the first host answers at the first address, and so on. */
export const handlersOf = (urls: readonly string[], hosts: readonly Host[]) =>
  Object.fromEntries(hosts.map(({ handler }, at) => [new URL(urls[at] ?? '').hostname, handler]));

const sendStatus = (status: number) =>
  withCors(({ response }) => sendText(response, status, `sandbox: told to answer ${status}`));
