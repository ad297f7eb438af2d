import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { AccountSession } from '../../src/app/sign-in/AccountSession.tsx';
import { logOut, openLogin } from '../../src/app/sign-in/account-session.ts';
import { signInEmail } from '../../src/app/signed-in.ts';
import { getStoredOidc } from '../../src/core/oidc.ts';
import { AccountsHandleClaim } from '../../src/core/web-views/accounts-calls.tsx';
import { subscribeWebViews } from '../../src/core/web-views/slots.ts';
import { WebViewApi } from '../../src/core/web-views/WebViewApi.tsx';
import { ThemeProvider } from '../../src/ui/theme.tsx';

const root = createRoot(document.getElementById('root') as HTMLElement);
const results: Record<string, unknown[]> = {};
let callCount = 0;

/** Shows hidden calls beside the account's session; each goes once it has its result. */
const calls = new Map<string, ReactNode>();
function draw(): void {
  root.render(
    <ThemeProvider>
      <AccountSession ownNostrKey={'ab'.repeat(32)} />
      {[...calls.values()]}
    </ThemeProvider>,
  );
}

function start(name: string, make: (onResult: (...result: unknown[]) => void) => ReactNode): void {
  const key = `${name} ${++callCount}`;
  const end = (...result: unknown[]) => {
    results[name] = [...(results[name] ?? []), result];
    calls.delete(key);
    draw();
  };
  calls.set(key, make(end));
  draw();
}

/** The sign-in and the hidden calls without a wallet around them. */
export const account = {
  openLogin,
  logOut,
  getEmail: signInEmail.get,
  getStoredOidc,
  claim: (handle: string) =>
    start(handle, (end) => <AccountsHandleClaim key={handle} handle={handle} onResult={end} />),
  ask: (name: string, needsCsrf = false) =>
    start(name, (end) => (
      <WebViewApi key={name} body={`function=${name}`} needsCsrf={needsCsrf} onResult={end} />
    )),
  /** By the handle or the function: every result that came. */
  results,
  mostActiveWebViews: 0,
};
subscribeWebViews((count) => {
  account.mostActiveWebViews = Math.max(count, account.mostActiveWebViews);
});
Object.assign(window, { account });
draw();
