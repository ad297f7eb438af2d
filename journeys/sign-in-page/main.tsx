import { Fragment, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { AccountSession } from '../../src/app/sign-in/AccountSession.tsx';
import { forgetSignIn, takeSignIn } from '../../src/app/sign-in/account-session.ts';
import { SsoLogin } from '../../src/app/sign-in/SsoLogin.tsx';
import { SsoLogout } from '../../src/app/sign-in/SsoLogout.tsx';
import { avatarKey, signInEmail } from '../../src/app/signed-in.ts';
import { getStoredOidc } from '../../src/core/oidc.ts';
import { AccountsHandleClaim } from '../../src/core/web-views/accounts-calls.tsx';
import { activeWebViews } from '../../src/core/web-views/slots.ts';
import { WebViewApi } from '../../src/core/web-views/WebViewApi.tsx';
import { ThemeProvider } from '../../src/ui/theme.tsx';

const root = createRoot(document.getElementById('root') as HTMLElement);
const results: unknown[][] = [];
const hear =
  (name: string) =>
  (...result: unknown[]) =>
    void results.push([name, ...result]);

let key = 0;
const show = (content: ReactNode) =>
  root.render(
    <ThemeProvider>
      <Fragment key={key++}>{content}</Fragment>
    </ThemeProvider>,
  );

/** The sign-in and the hidden calls alone on a page, for journeys that need no wallet. */
export const signIn = {
  results,
  show: {
    login: () =>
      show(
        <SsoLogin
          onAuthenticated={(key, email) => {
            hear('login')(key, email);
            takeSignIn(key, email);
            show(null);
          }}
          onSkip={hear('skip')}
        />,
      ),
    logout: () => {
      forgetSignIn();
      show(<SsoLogout onDone={hear('logout')} />);
    },
    session: (ownNostrKey: string | null) => show(<AccountSession ownNostrKey={ownNostrKey} />),
    claims: (...handles: string[]) =>
      show(
        handles.map((handle) => (
          <AccountsHandleClaim key={handle} handle={handle} onResult={hear(handle)} />
        )),
      ),
    payCalls: (bodies: string[], needsCsrf = false) =>
      show(
        bodies.map((body) => (
          <WebViewApi key={body} body={body} needsCsrf={needsCsrf} onResult={hear(body)} />
        )),
      ),
    nothing: () => show(null),
  },
  activeWebViews,
  getAccount: () => ({ email: signInEmail.get(), avatarKey: avatarKey.get() }),
  getStoredOidc,
};
Object.assign(window, { signIn });
