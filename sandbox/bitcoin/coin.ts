import { createJsonHost, type Host, Refusal } from '../host.ts';
import type { Handler } from '../server.ts';

/** What an address holds, in base units: what is left, not what ever came in. */
export type Funds = { readonly confirmed: number; readonly unconfirmed: number };

/** Answers a path below an explorer's address; null stands for a path that it doesn't have. */
export type Explorer = (path: string, query: URLSearchParams) => unknown;

/** Explorers that anybody may use refuse those who ask for more. */
const MOST_PER_SECOND = 10;

/** One coin of the Bitcoin family: what its addresses hold, what sending costs, and who tells it. */
export class Coin {
  /** Base units per virtual byte. */
  feeRate: number;
  /** What an address holds that nobody asked about yet. */
  playAmount: number;
  /** The explorers, in the order in which the app asks them. */
  readonly hosts: Host[] = [];
  readonly handlers: Record<string, Handler> = {};
  readonly #funds = new Map<string, Funds>();

  constructor(playAmount: number, feeRate: number) {
    this.playAmount = playAmount;
    this.feeRate = feeRate;
  }

  fundsOf(address: string): Funds {
    const funds = this.#funds.get(address) ?? { confirmed: this.playAmount, unconfirmed: 0 };
    this.#funds.set(address, funds);
    return funds;
  }

  /** A negative unconfirmed amount is on its way out. */
  setFunds(address: string, confirmed: number, unconfirmed = 0): void {
    this.#funds.set(address, { confirmed, unconfirmed });
  }

  openExplorer(address: string, explorer: Explorer): void {
    const { hostname, pathname: base } = new URL(address);
    const isTooMuch = countPerSecond(MOST_PER_SECOND);
    const host = createJsonHost(({ url }) => {
      if (isTooMuch()) throw new Refusal(429, { error: 'Too Many Requests' });
      const isBelow = url.pathname.startsWith(base);
      const path = url.pathname.slice(base === '/' ? 0 : base.length);
      const answer = isBelow ? explorer(decodeURIComponent(path), url.searchParams) : null;
      if (answer === null) throw new Refusal(404, { error: 'Not found' });
      return answer;
    });
    this.hosts.push(host);
    this.handlers[hostname] = host.handler;
  }
}

/** Tells, request by request, whether there were too many in the last second. */
function countPerSecond(most: number): () => boolean {
  let times: number[] = [];
  return () => {
    const now = Date.now();
    times = [...times.filter((time) => now - time < 1000), now];
    return times.length > most;
  };
}
