import { evmAddress } from '../wallet/accounts.ts';
import { ENGINES, type End, type Engine, type OpenWallet } from './engines.ts';

/** The pause before a module that failed to load is requested again. */
const START_AGAIN_MS = 5000;

/** Starts the engines that also run while the wallet is locked. */
export const runAlways = (engines: readonly Engine[] = ENGINES): End =>
  startAll(engines.flatMap((engine) => (engine.runs === 'always' ? [engine.start] : [])));

/** Starts the engines that need an open wallet. Without its addresses, nothing starts. */
export function runWhileOpen(wallet: OpenWallet, engines: readonly Engine[] = ENGINES): End {
  if (!wallet.sessionToken || !evmAddress(wallet.accounts)) return () => {};
  return startAll(
    engines.flatMap((engine) => (engine.runs === 'while open' ? [() => engine.start(wallet)] : [])),
  );
}

function startAll(starts: readonly (() => Promise<End>)[]): End {
  const ends = starts.map(startEngine);
  return () => {
    for (const end of ends) end();
  };
}

/** If an engine is ended while it loads, it ends as soon as it has started. */
function startEngine(start: () => Promise<End>): End {
  let end: End | null = null;
  let isOver = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function begin(): Promise<void> {
    try {
      const started = await start();
      if (isOver) started();
      else end = started;
    } catch {
      if (!isOver) timer = setTimeout(begin, START_AGAIN_MS);
    }
  }

  void begin();
  return () => {
    isOver = true;
    clearTimeout(timer);
    end?.();
    end = null;
  };
}
