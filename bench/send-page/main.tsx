/*
 * Mounts the send screen on an unlocked wallet and times a payment from inside the page. The
 * replaced HTTP client notes in `requests` when each call starts and ends, and a click listener
 * keeps the latest press in `pressedMs`. `measured` combines the two, so it must run after the
 * broadcast and before any further click. `start` has to finish first, since it also puts
 * `refresh` on the window.
 */
import { createRoot } from 'react-dom/client';
import { hydrateOutbox, hydrateTombstones } from '../../src/outbox/engine/outbox.ts';
import { openPaySession } from '../../src/outbox/engine/session.ts';
import { replaceHttpClient } from '../../src/platform/http.ts';
import { walletCore } from '../../src/platform/wallet-core.ts';
import { SendScreen } from '../../src/screens/wallet/send/SendScreen.tsx';
import { ThemeProvider } from '../../src/ui/theme.tsx';
import { deriveAllAccounts, evmAddress } from '../../src/wallet/accounts.ts';
import { refreshBalances } from '../../src/wallet/balances.ts';

export type Measured = {
  /** The time from the press to the request that broadcasts the payment. */
  readonly wholeMs: number;
  /** The app's own share of this time: before the first request and after the last answer. */
  readonly ownMs: number;
};

type Request = { readonly method: string; readonly startMs: number; endMs: number };

const requests: Request[] = [];
let pressedMs = 0;

async function start(): Promise<void> {
  if (!walletCore) throw new Error('no wallet core');
  hydrateOutbox(null);
  hydrateTombstones(null);
  await walletCore.importMnemonic('abandon '.repeat(11).concat('about'));
  const sessionToken = await walletCore.unlock('Dadu App');
  // `saved` resolves at once, so no time for storage enters the measurement.
  openPaySession({ sessionToken, walletCore, saved: async () => true });
  const accounts = await deriveAllAccounts(sessionToken);
  const root = createRoot(document.getElementById('root') as HTMLElement);
  let payments = 0;
  const draw = () => {
    // The new key makes React discard the old SendScreen with its state, so `onBack` leads to a
    // fresh form for the next payment.
    payments += 1;
    root.render(
      <ThemeProvider key={payments}>
        <SendScreen address={evmAddress(accounts)} onBack={draw} />
      </ThemeProvider>,
    );
  };
  draw();
  Object.assign(window, { refresh: () => void refreshBalances(accounts) });
}

function measured(): Measured {
  // Earlier requests stay in the list and are left out here. With a press at 1000 ms, a first
  // request at 1010, the last answer at 1200 and the broadcast at 1230, `wholeMs` is 230 and
  // `ownMs` is 10 + 30 = 40.
  const since = requests.filter(({ startMs }) => startMs >= pressedMs);
  const at = since.findIndex(({ method }) => method === 'eth_sendRawTransaction');
  const [first, broadcast, before] = [since[0], since[at], since.slice(0, at)];
  if (!first || !broadcast) throw new Error('nothing was sent');
  const lastAnswerMs = Math.max(...before.map(({ endMs }) => endMs));
  return {
    wholeMs: broadcast.startMs - pressedMs,
    ownMs: first.startMs - pressedMs + (broadcast.startMs - lastAnswerMs),
  };
}

replaceHttpClient(async (url, init) => {
  const { method = '' } = typeof init?.body === 'string' ? JSON.parse(init.body) : {};
  const request: Request = { method, startMs: performance.now(), endMs: 0 };
  requests.push(request);
  const answer = await fetch(url, init);
  // Reading the text here lets `endMs` cover the whole body. It also uses the body up, so the
  // caller gets a new Response with the same status and headers.
  const body = await answer.text();
  request.endMs = performance.now();
  return new Response(body, answer);
});
const notePress = () => {
  pressedMs = performance.now();
};
// The capture phase on window comes before the button's own handler, so `pressedMs` is set before
// that handler can start a request.
window.addEventListener('click', notePress, true);
Object.assign(window, { start, measured });
