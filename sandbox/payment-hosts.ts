import { type Behaviour, createHost, type Host, Refusal } from './host.ts';
import { type Exchange, type Handler, sendJson, sendText, withCors } from './server.ts';

/**
 * What a node does after it took a payment: it answers; its answer breaks off; it breaks off and all
 * nodes are gone until told otherwise; it never answers. Or it took nothing: it says that it did, or it vanishes
 * with all others.
 */
export type Reaction = 'answer' | 'break-off' | 'vanish' | 'silence' | 'swallow' | 'lose';

/** The hosts of one chain, which tests can disturb while a payment arrives. */
export class PaymentHosts {
  readonly hosts: Host[] = [];
  readonly handlers: Record<string, Handler> = {};
  readonly #reactions: Reaction[] = [];
  /** The requests that brought a payment. */
  readonly #payers = new WeakSet<Exchange>();
  /** Those that brought one which wasn't taken. */
  readonly #lost: Exchange[] = [];
  /** By request, how it is answered once more. */
  readonly #repeats = new WeakMap<Exchange, () => unknown>();

  /**
   * What happens once the next payment was taken; several calls stand for several payments. Null takes back what no
   * payment has used.
   */
  onNextSend(reaction: Reaction | null): void {
    if (reaction === null) this.#reactions.length = 0;
    else this.#reactions.push(reaction);
  }

  /** Some node had kept what wasn't taken, and passes it on: the chain takes what can still land. */
  async bringBack(): Promise<void> {
    for (const exchange of this.#lost.splice(0)) {
      try {
        await this.#repeats.get(exchange)?.();
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
      }
    }
  }

  /** All hosts at once. */
  behave(next: Behaviour): void {
    for (const host of this.hosts) host.behave(next);
  }

  /** To be asked before a payment is kept: false for one that the host doesn't take. */
  protected keeps(exchange: Exchange): boolean {
    const [reaction] = this.#reactions;
    if (reaction === 'swallow') this.#reactions.shift();
    else this.#payers.add(exchange);
    const isKept = reaction !== 'swallow' && reaction !== 'lose';
    if (!isKept) this.#lost.push(exchange);
    return isKept;
  }

  /**
   * Answers below this address with what the function gives, or with the refusal that it throws: a text
   * as it is, all else in JSON.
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

/** The headers must arrive: browsers repeat a request whose connection closes before them. */
function breakOff({ response }: Exchange): void {
  response.writeHead(200, { 'content-type': 'application/json', 'content-length': '100' });
  response.flushHeaders();
  setTimeout(() => response.destroy(), 20);
}
