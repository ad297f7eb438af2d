import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { AccountSession } from '../../src/app/sign-in/AccountSession.tsx';
import { logOut, openLogin } from '../../src/app/sign-in/account-session.ts';
import { hydrateLogoutDue, isLogoutDue, signInEmail } from '../../src/app/signed-in.ts';
import { getStoredOidc } from '../../src/core/oidc.ts';
import { AccountsHandleClaim } from '../../src/core/web-views/accounts-calls.tsx';
import { askPay } from '../../src/core/web-views/ask-pay.tsx';
import { subscribeWebViews } from '../../src/core/web-views/slots.ts';
import { ThemeProvider } from '../../src/ui/theme.tsx';

const root = createRoot(document.getElementById('root') as HTMLElement);
const results: Record<string, unknown[]> = {};
const addResult = (name: string, ...result: unknown[]) => {
  results[name] = [...(results[name] ?? []), result];
};

/** The components that claim user names (handles). Each one is removed when it has its result. */
const claims = new Map<string, ReactNode>();
let isLocked = false;
let stop = new AbortController();

function draw(): void {
  root.render(
    <ThemeProvider>
      {!isLocked && (
        <AccountSession onOpenTransfers={() => {}} ownNostrKey={'ab'.repeat(32)} address="" />
      )}
      {[...claims.values()]}
    </ThemeProvider>,
  );
}

/** Runs the sign-in and the hidden calls without a wallet. */
export const account = {
  openLogin,
  logOut,
  getEmail: signInEmail.get,
  isLogoutDue: isLogoutDue.get,
  getStoredOidc,
  claim(handle: string): void {
    const end = (...result: unknown[]) => {
      addResult(handle, ...result);
      claims.delete(handle);
      draw();
    };
    claims.set(handle, <AccountsHandleClaim key={handle} handle={handle} onResult={end} />);
    draw();
  },
  async ask(name: string, needsCsrf = false): Promise<void> {
    const { signal } = stop;
    const { ok, text } = await askPay(`function=${name}`, { needsCsrf, signal });
    addResult(name, ok, text);
  },
  lock(isOn: boolean): void {
    isLocked = isOn;
    // Drawn synchronously, because the next request must see the new state.
    flushSync(draw);
  },
  /** Aborts all requests, as their caller can. */
  abort(): void {
    stop.abort();
    stop = new AbortController();
  },
  /** All results, by handle or function name. */
  results,
  activeWebViews: 0,
  mostActiveWebViews: 0,
};
subscribeWebViews((count) => {
  account.activeWebViews = count;
  account.mostActiveWebViews = Math.max(count, account.mostActiveWebViews);
});
hydrateLogoutDue(null);
Object.assign(window, { account });
draw();
