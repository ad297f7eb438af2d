import { noteWebViewActivity } from '../user-activity.ts';
import { isRevivFamilyHost } from './hosts.ts';
import type { LoadOrder, PageMessage, PageOrder, WindowMessage, Wish } from './messages.ts';
import { createSteps, type Step } from './steps.ts';

/** The page that has posted a message: one document, from its start until it is left. */
export type Sender = {
  /** Where it was then. */
  readonly url: string;
  readonly isOpen: () => boolean;
  /** False once it has gone: what is meant for it runs in no later page. */
  readonly runScript: (script: string) => boolean;
};

export type FrameEvents = {
  /** Runs before the page's own scripts; a new text counts from the next page on. */
  readonly scriptBeforeContent?: string;
  /**
   * Says whether an address may load, before anything of it is requested: links, forms, scripts and
   * the redirects of a server alike. It may be asked twice about one address.
   */
  readonly shouldLoad?: (url: string) => boolean;
  readonly onLoadStart?: (url: string) => void;
  /** A page has opened, or its address has changed; it comes ahead of the page's messages. */
  readonly onNavigation?: (url: string) => void;
  readonly onLoadEnd?: () => void;
  /** From 0 to 1. */
  readonly onProgress?: (part: number) => void;
  /** The host can't be reached. An HTTP error is none. */
  readonly onLoadFailure?: () => void;
  /** The page came with an HTTP status of 400 or more. */
  readonly onHttpStatus?: (status: number) => void;
  readonly onMessage?: (text: string, sender: Sender) => void;
  /** The page has crashed or hangs; `reload` replaces it. */
  readonly onDeadPage?: () => void;
  /** Pulling the page down loads it anew, and swipes from the edges go back and forth. */
  readonly hasGestures?: boolean;
  /** How far it is pulled at this moment. */
  readonly onPull?: (px: number) => void;
};

export type Frame = {
  runScript(script: string): boolean;
  canGoBack(): boolean;
  goBack(): void;
  reload(): void;
  close(): void;
};

/** No top navigation: a page can't take the app's place. */
const RIGHTS = 'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads';
/** Our own pages have no windows but this one, so that each of their steps is asked about. */
const FOREIGN_RIGHTS = `${RIGHTS} allow-popups allow-popups-to-escape-sandbox`;
/**
 * The browser reports the end of a load a little ahead of the page's own message. The wait for that is
 * counted in turns of the app: while a slow phone is busy, the message may be there but can't be heard.
 */
const GREETING_TURNS = 20;
const TURN_MS = 50;
const PING_MS = 2000;
/** The page follows the app, which hides its scroll bars where a wide window shows it as a phone. */
const HIDE_BARS = `{
  const sheet = new CSSStyleSheet();
  sheet.replaceSync('* { scrollbar-width: none }');
  document.adoptedStyleSheets.push(sheet);
}`;
const MISSED_PINGS = 3;

/**
 * Shows an address in an iframe. Pages of the maker's hosts stand behind a gate (see `messages.ts`) that
 * asks before each load and gives the page a channel to the app. A page of a foreign host is shown as it
 * is; it gets an iframe of its own, so that nothing of the page before reaches it.
 */
export function openFrame(
  container: HTMLElement,
  startUrl: string,
  getEvents: () => FrameEvents,
): Frame {
  let iframe = document.createElement('iframe');
  const steps = createSteps();
  /** The address that was let load last, and whether it is a new step. */
  let wantedUrl = startUrl;
  let isNewStep = false;
  /** The step that the user goes back to, or forth, as he left it. */
  let returning: Step | null = null;

  /** Null while a page is on its way. */
  let page: MessagePort | null = null;
  let pass = '';
  let approvedUrl = '';
  let waitingQuestion: (() => void) | null = null;
  let greetingTimer: ReturnType<typeof setTimeout> | undefined;
  let unansweredPings = 0;

  window.addEventListener('message', hearWindow);
  const pingTimer = setInterval(ping, PING_MS);
  if (isRevivFamilyHost(startUrl) || mayLoad(startUrl)) show(startUrl);

  /** A new iframe leaves no step in the browser's history, which belongs to the app's back button. */
  function show(url: string): void {
    leavePage();
    clearTimeout(greetingTimer);
    iframe.remove();
    iframe = document.createElement('iframe');
    iframe.setAttribute('sandbox', isRevivFamilyHost(url) ? RIGHTS : FOREIGN_RIGHTS);
    iframe.title = container.ariaLabel ?? '';
    iframe.allow = 'publickey-credentials-get *; clipboard-write *';
    iframe.style.cssText = 'display:block;width:100%;height:100%;border:0;color-scheme:light dark';
    iframe.addEventListener('load', hearLoad);
    iframe.src = url;
    wantedUrl = url;
    getEvents().onProgress?.(0.05);
    if (!isRevivFamilyHost(url)) {
      startLoad(url);
      enter(url);
    }
    container.append(iframe);
  }

  function mayLoad(url: string): boolean {
    return /^https?:/i.test(url) && (getEvents().shouldLoad?.(url) ?? true);
  }

  function startLoad(url: string): void {
    wantedUrl = url;
    getEvents().onLoadStart?.(url);
    getEvents().onProgress?.(0.1);
  }

  function enter(url: string): void {
    if (returning?.url !== url) returning = null;
    steps.open(url, isNewStep);
    isNewStep = false;
    wantedUrl = url;
    getEvents().onNavigation?.(url);
  }

  function leavePage(): void {
    page?.close();
    page = null;
    pass = '';
    waitingQuestion = null;
    getEvents().onPull?.(0);
  }

  /** An iframe reports the end of a load for an unreachable host too: only the greeting tells. */
  function hearLoad(): void {
    clearTimeout(greetingTimer);
    if (isRevivFamilyHost(wantedUrl)) awaitGreeting(GREETING_TURNS);
    else endLoad();
  }

  function awaitGreeting(turnsLeft: number): void {
    if (page) return;
    if (turnsLeft === 0) failLoad();
    else greetingTimer = setTimeout(() => awaitGreeting(turnsLeft - 1), TURN_MS);
  }

  function failLoad(): void {
    getEvents().onProgress?.(1);
    getEvents().onLoadFailure?.();
  }

  function endLoad(): void {
    getEvents().onProgress?.(1);
    getEvents().onLoadEnd?.();
  }

  function hearWindow({ source, origin, data, ports }: MessageEvent): void {
    if (!source || source !== iframe.contentWindow || !isRevivFamilyHost(origin)) return;
    const message = data as WindowMessage | null;
    if (!message || !URL.canParse(message.url) || new URL(message.url).origin !== origin) return;
    if (message.kind === 'ask') hearQuestion(message.url, origin);
    if (message.kind === 'open' && pass !== '' && message.pass === pass && ports[0]) {
      openPage(ports[0], message.url, Number(message.status));
    }
  }

  /**
   * The answer carries the app's script. A page that is still open could only ask to get hold of it: a
   * true question comes from the document after it, so it waits for the word that the page has left.
   */
  function hearQuestion(url: string, origin: string): void {
    const answer = () => {
      clearTimeout(greetingTimer);
      const isApproved = approvedUrl === url;
      approvedUrl = '';
      if (!isApproved && !mayLoad(url)) return void getEvents().onProgress?.(1);
      pass = crypto.randomUUID();
      startLoad(url);
      const script = getEvents().scriptBeforeContent ?? '';
      const hasBars = getComputedStyle(iframe).scrollbarWidth !== 'none';
      const order: LoadOrder = { url, pass, script: hasBars ? script : HIDE_BARS + script };
      iframe.contentWindow?.postMessage(order, origin);
    };
    if (page) waitingQuestion = answer;
    else answer();
  }

  function openPage(port: MessagePort, url: string, status: number): void {
    clearTimeout(greetingTimer);
    leavePage();
    page = port;
    unansweredPings = 0;
    getEvents().onProgress?.(0.5);
    enter(url);
    if (status >= 400) getEvents().onHttpStatus?.(status);
    const { origin } = new URL(url);
    // From here on the page's messages arrive, those that were sent meanwhile included.
    port.onmessage = ({ data }) => {
      if (page === port) hearPage(data as PageMessage, origin);
    };
  }

  function hearPage(message: PageMessage, origin: string): void {
    unansweredPings = 0;
    switch (message.kind) {
      case 'message':
        getEvents().onMessage?.(String(message.text), describeSender());
        break;
      case 'go':
        follow(message);
        break;
      case 'moved':
        if (new URL(message.url).origin !== origin) break;
        steps.move(message);
        wantedUrl = message.url;
        getEvents().onNavigation?.(message.url);
        break;
      case 'touched':
        noteWebViewActivity();
        break;
      case 'travel':
        travel(message.by);
        break;
      case 'swiped':
        if (getEvents().hasGestures) travel(message.by);
        break;
      case 'pulled':
        if (getEvents().hasGestures) getEvents().onPull?.(message.px);
        break;
      case 'refresh':
        if (getEvents().hasGestures) order({ kind: 'run', script: 'location.reload()' });
        break;
      case 'ready':
        getEvents().onProgress?.(0.8);
        restore();
        break;
      case 'loaded':
        endLoad();
        break;
      case 'left': {
        const answer = waitingQuestion;
        steps.leave({ top: message.top, fields: message.fields });
        leavePage();
        clearTimeout(greetingTimer);
        if (answer) answer();
        // Where no question follows, the page got out by a trick, and nobody knows what stands there now.
        else awaitGreeting(GREETING_TURNS);
      }
    }
  }

  function describeSender(): Sender {
    const sender = page;
    const isOpen = () => page === sender;
    return {
      url: steps.now()?.url ?? '',
      isOpen,
      runScript: (script) => isOpen() && order({ kind: 'run', script }),
    };
  }

  /** The page waits at its address until it hears where to go; without a word it stays. */
  function follow({ url, isPush, fields }: Wish): void {
    const isOurs = isRevivFamilyHost(url);
    // A form's fields don't leave the maker's hosts.
    const target = !isOurs && fields === 'address' ? withoutQuery(url) : url;
    if (!mayLoad(target)) return;
    isNewStep = isPush;
    returning = null;
    if (isOurs) {
      approvedUrl = url;
      wantedUrl = url;
      order({ kind: 'go', url });
    } else {
      show(target);
    }
  }

  function order(message: PageOrder): boolean {
    page?.postMessage(message);
    return page !== null;
  }

  function ping(): void {
    if (!page) return;
    if (unansweredPings === MISSED_PINGS) {
      // Should it come back to life, it finds nobody to talk to.
      leavePage();
      iframe.remove();
      getEvents().onDeadPage?.();
    } else {
      unansweredPings++;
      order({ kind: 'ping' });
    }
  }

  /** The page that was left for one that isn't there yet. */
  const pageBehind = () => (page || !isNewStep ? undefined : steps.now());

  function goBack(): void {
    const behind = pageBehind();
    isNewStep = false;
    if (behind) comeBack(behind);
    else travel(-1);
  }

  function travel(by: number): void {
    const step = steps.find(by);
    if (!step) return;
    const isHere = page !== null && step.page === steps.now()?.page;
    const to = steps.go(by);
    const { url, state, top = null } = step;
    if (isHere) order({ kind: 'step', to, url, state, top });
    else comeBack(step);
  }

  function comeBack(step: Step): void {
    returning = step;
    show(step.url);
  }

  function restore(): void {
    const { top, fields } = returning ?? {};
    returning = null;
    if (top !== undefined && fields) order({ kind: 'restore', top, fields });
  }

  return {
    runScript: (script) => order({ kind: 'run', script }),
    canGoBack: () => (pageBehind() ?? steps.find(-1)) !== undefined,
    goBack,
    reload: () => show(wantedUrl),
    close() {
      window.removeEventListener('message', hearWindow);
      clearInterval(pingTimer);
      clearTimeout(greetingTimer);
      leavePage();
      iframe.remove();
    },
  };
}

/** A form that is sent by its address has replaced the query with its fields. */
function withoutQuery(url: string): string {
  const bare = new URL(url);
  bare.search = '';
  return bare.href;
}
