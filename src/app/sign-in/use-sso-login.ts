import { useEffect, useRef, useState } from 'react';
import { getSecureJson, setSecureJson } from '../../core/keychain.ts';
import { isFilled, isRecord, parseJson } from '../../core/parse.ts';
import { pageScript } from '../../core/web-views/page-script.ts';
import { hostOf, isRevivFamilyHost } from '../../platform/web-view/hosts.ts';
import type { WebViewHandle, WebViewProps } from '../../platform/web-view/WebView.tsx';
import { settings } from '../../settings.ts';
import { LAST_EMAIL_SERVICE } from './account-session.ts';
import fillForm from './fill-form.js?raw';
import sessionProbe from './session-probe.js?raw';

/**
 * What the screen shows. In the first three steps it is the app's own form, while the hidden page loads
 * ("probing"), waits ("form") or signs in ("busy"). "page" shows the page itself, and "unreachable" says
 * that the accounts site can't be reached.
 */
type SignInStep = 'probing' | 'form' | 'busy' | 'page' | 'unreachable';

type OnAuthenticated = (avatarKey: string | null, email: string | null) => void;

const { accountsOrigin: origin } = settings;
const PROBE = pageScript(sessionProbe, { origin });
const START_URL = `${origin}/`;

/** The time limit of a step, and the step that follows. */
const STEP_ENDS: { readonly [Step in SignInStep]?: readonly [ms: number, next: SignInStep] } = {
  probing: [2500, 'form'],
  // The page probably shows an error or asks for a second factor.
  busy: [7000, 'page'],
};

/** Signs in on the accounts site. The app shows its own form, and submits the form of the hidden page. */
export function useSsoLogin(onAuthenticated: OnAuthenticated) {
  const page = useRef<WebViewHandle>(null);
  /** A new number reloads the page. */
  const [pageKey, setPageKey] = useState(0);
  /** The page's current URL; null if the page failed to load. */
  const pageUrl = useRef<string | null>(START_URL);
  /** The script that submits the form, kept until the page has loaded. */
  const waitingForm = useRef<string | null>(null);
  const isHandled = useRef(false);
  const [step, setStep] = useState<SignInStep>('probing');
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [isIncomplete, setIsIncomplete] = useState(false);

  useEffect(() => {
    void getSecureJson(LAST_EMAIL_SERVICE).then((saved) => {
      if (saved) setEmail((typed) => typed || saved);
    });
  }, []);

  useEffect(() => {
    if (step !== 'busy') waitingForm.current = null;
    const end = STEP_ENDS[step];
    if (!end) return;
    const [ms, next] = end;
    const timer = setInterval(() => {
      // While the form waits for a slow page, that page is blank.
      if (waitingForm.current === null) setStep(next);
    }, ms);
    return () => clearInterval(timer);
  }, [step]);

  function loadPage(): void {
    pageUrl.current = START_URL;
    setPageKey((key) => key + 1);
  }

  function showPage(): void {
    if (pageUrl.current === null) loadPage();
    setStep('page');
  }

  function tryAgain(): void {
    loadPage();
    setStep('probing');
  }

  /** The page failed to load. The app's own form stays open, because it needs the page only to submit. */
  function losePage(): void {
    pageUrl.current = null;
    setStep((now) => (now === 'form' ? now : 'unreachable'));
  }

  function login(): void {
    const isComplete = email.trim() !== '' && password !== '';
    setIsIncomplete(!isComplete);
    if (!isComplete) return;
    const url = pageUrl.current;
    // The page has moved on to another of the maker's sites, which needs the user's answer.
    if (url !== null && hostOf(url) !== hostOf(origin)) {
      setStep('page');
      return;
    }
    setStep('busy');
    const form = pageScript(fillForm, { origin, email: email.trim(), password });
    if (url !== null && page.current?.runScript(form)) return;
    waitingForm.current = form;
    if (url === null) loadPage();
  }

  function hear(message: string): void {
    const session = parseJson(message);
    if (isHandled.current || !isRecord(session) || !session.authed) return;
    isHandled.current = true;
    const signedInEmail = toText(session.email);
    if (signedInEmail) void setSecureJson(LAST_EMAIL_SERVICE, signedInEmail);
    onAuthenticated(toText(session.avatar_key), signedInEmail);
  }

  const pageProps = {
    ref: page,
    startUrl: START_URL,
    scriptBeforeContent: PROBE,
    shouldLoad: isRevivFamilyHost,
    onNavigation(url) {
      pageUrl.current = url;
      page.current?.runScript(PROBE);
      // The accounts site may redirect to another of the maker's sites, which must not get the password.
      const isOnAccounts = hostOf(url) === hostOf(origin);
      if (waitingForm.current && isOnAccounts) page.current?.runScript(waitingForm.current);
      waitingForm.current = null;
    },
    onMessage: hear,
    onLoadFailure: losePage,
    onHttpStatus(status) {
      // During a sign-in, a refusal (status 4xx) is a page that the user should read.
      if (step === 'probing' || status >= 500) losePage();
    },
    onDeadPage: () => page.current?.reload(),
  } satisfies WebViewProps;

  return {
    step,
    setStep,
    showPage,
    tryAgain,
    losePage,
    pageKey,
    email,
    setEmail,
    password,
    setPassword,
    isIncomplete,
    login,
    pageProps,
  };
}

const toText = (value: unknown): string | null => (isFilled(value) ? value : null);
