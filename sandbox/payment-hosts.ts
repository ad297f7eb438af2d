import { type Behaviour, createHost, type Host, Refusal } from './host.ts';
import { type Exchange, type Handler, sendJson, sendText, withCors } from './server.ts';

/**
 * How a node handles a payment. It accepts the payment and
 * - "answer": answers,
 * - "break-off": breaks the connection during its answer,
 * - "vanish": breaks the connection, and all nodes are offline until the test restores them,
 * - "silence": never answers.
 *
 * Or it doesn't accept the payment and
 * - "swallow": answers as if it had,
 * - "lose": goes offline together with all other nodes.
 */
export type Reaction = 'answer' | 'break-off' | 'vanish' | 'silence' | 'swallow' | 'lose';

/** The hosts of one chain, with faults that tests can plan for the next payments. */
export class PaymentHosts {
  readonly hosts: Host[] = [];
  readonly handlers: Record<string, Handler> = {};
  readonly #reactions: Reaction[] = [];
  /** Requests that carried a payment. */
  readonly #payers = new WeakSet<Exchange>();
  /** Requests whose payment was not accepted. */
  readonly #lost: Exchange[] = [];
  /** For each request, a function that answers it again. */
  readonly #repeats = new WeakMap<Exchange, () => unknown>();

  /**
   * Plans what happens to the next payment. Several calls plan for several payments. Null cancels the plans
   * that no payment has used yet.
   */
  onNextSend(reaction: Reaction | null): void {
    if (reaction === null) this.#reactions.length = 0;
    else this.#reactions.push(reaction);
  }

  /**
   * Lost payments come back: some node had kept them and broadcasts them again. The chain accepts those
   * that are still valid.
   */
  async bringBack(): Promise<void> {
    for (const exchange of this.#lost.splice(0)) {
      try {
        await this.#repeats.get(exchange)?.();
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
      }
    }
  }

  /** Changes the behaviour of all hosts. */
  behave(next: Behaviour): void {
    for (const host of this.hosts) host.behave(next);
  }

  /** Has to be called before a payment is stored. False if the host doesn't accept this payment. */
  protected keeps(exchange: Exchange): boolean {
    const [reaction] = this.#reactions;
    if (reaction === 'swallow') this.#reactions.shift();
    else this.#payers.add(exchange);
    const isKept = reaction !== 'swallow' && reaction !== 'lose';
    if (!isKept) this.#lost.push(exchange);
    return isKept;
  }

  /**
   * Serves this address with the function's result, or with the `Refusal` that it throws. A text is sent as
   * it is, everything else as JSON.
   */
  open(address: string, answer: (path: string, exchange: Exchange) => unknown): void {
    const { hostname, pathname: base } = new URL(address);
    const host = createHost(
      withCors(async (exchange) => {
        const { response, url } = exchange;
        let status = 200;
        let reply: unknown;
        try {
          if (!url.pathname.startsWith(base)) throw new Refusal(404, { error: 'Not found' });
          const path = url.pathname.slice(base === '/' ? 0 : base.length);
          this.#repeats.set(exchange, () => answer(path, exchange));
          reply = await answer(path, exchange);
        } catch (error) {
          if (!(error instanceof Refusal)) throw error;
          status = error.status;
          reply = error.value;
        }
        const reaction = (this.#payers.has(exchange) && this.#reactions.shift()) || 'answer';
        if (reaction === 'silence') return;
        if (reaction === 'vanish' || reaction === 'lose') this.behave('gone');
        if (reaction !== 'answer') return breakOff(exchange);
        if (typeof reply === 'string') sendText(response, status, reply);
        else sendJson(response, reply, status);
      }),
    );
    this.hosts.push(host);
    this.handlers[hostname] = host.handler;
  }
}

/** Sends the headers first: a browser repeats a request by itself if the connection closes before them. */
function breakOff({ response }: Exchange): void {
  response.writeHead(200, { 'content-type': 'application/json', 'content-length': '100' });
  response.flushHeaders();
  setTimeout(() => response.destroy(), 20);
}
