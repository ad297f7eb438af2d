import { createHost, type Host, Refusal } from '../host.ts';
import { type Exchange, sendText, withCors } from '../server.ts';

/**
 * A disturbance of one request. "silence" never answers. "overtaken" answers only after the next request of
 * the same kind was answered. A function changes the answer.
 */
export type Reaction = 'silence' | 'overtaken' | ((answer: unknown) => unknown);

type QuoteHost = Host & {
  /** Disturbs the next request of this kind. Further calls are for the requests after it. */
  onNext(kind: string, reaction: Reaction): void;
};

type Options = {
  kindOf(exchange: Exchange): string;
  answer(kind: string, exchange: Exchange): unknown;
};

/**
 * How long an overtaken answer waits after the newer one. Without this delay, two connections may deliver
 * them in the wrong order.
 */
const LATE_MS = 100;

/** A service that gives quotes, whose answers can be delayed, changed or left out. */
export function createQuoteHost({ kindOf, answer }: Options): QuoteHost {
  const reactions: { readonly kind: string; readonly reaction: Reaction }[] = [];
  const overtaken: { readonly kind: string; readonly send: () => void }[] = [];

  function react(kind: string): Reaction | undefined {
    const at = reactions.findIndex((each) => each.kind === kind);
    return at < 0 ? undefined : reactions.splice(at, 1)[0]?.reaction;
  }

  const host = createHost(
    withCors(async (exchange) => {
      const kind = kindOf(exchange);
      const reaction = react(kind);
      if (reaction === 'silence') return;
      const { status, value } = await tell(() => answer(kind, exchange));
      const told = typeof reaction === 'function' ? reaction(value) : value;
      const send = () =>
        sendText(exchange.response, status, toJson(told), 'application/json; charset=utf-8');
      if (reaction === 'overtaken') return void overtaken.push({ kind, send });
      send();
      for (const late of overtaken.filter((each) => each.kind === kind)) {
        overtaken.splice(overtaken.indexOf(late), 1);
        setTimeout(late.send, LATE_MS);
      }
    }),
  );
  return Object.assign(host, {
    onNext: (kind: string, reaction: Reaction) => void reactions.push({ kind, reaction }),
  });
}

async function tell(answer: () => unknown): Promise<{ status: number; value: unknown }> {
  try {
    return { status: 200, value: await answer() };
  } catch (error) {
    if (error instanceof Refusal) return error;
    throw error;
  }
}

/** bigint values are written as text, as the real services do. */
const toJson = (value: unknown): string =>
  JSON.stringify(value, (_, part) => (typeof part === 'bigint' ? String(part) : part));
