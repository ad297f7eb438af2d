import { parseUrl } from '../parse-url.ts';
import { noteWebViewActivity } from '../user-activity.ts';
import { isRevivFamilyHost } from './hosts.ts';
import type { LoadOrder, PageMessage, PageOrder, WindowMessage, Wish } from './messages.ts';
import { createSteps, type Step } from './steps.ts';

/** The document that has sent a message. */
export type Sender = {
  /** The document's address when it sent the message. */
  readonly url: string;
  readonly isOpen: () => boolean;
  /** False if the document is closed. The script never runs in a later one. */
  readonly runScript: (script: string) => boolean;
};

export type FrameEvents = {
  /** Runs before the page's own scripts. A changed script is used from the next page on. */
  readonly scriptBeforeContent?: string;
  /**
   * Decides whether an address may load, before anything is requested. It is asked about links, forms,
   * scripted navigation and server redirects, and can be asked twice about the same address.
   */
  readonly shouldLoad?: (url: string) => boolean;
  readonly onLoadStart?: (url: string) => void;
  /** A page has opened or its address has changed. Called before the page's own messages. */
  readonly onNavigation?: (url: string) => void;
  readonly onLoadEnd?: () => void;
  /** From 0 to 1. */
  readonly onProgress?: (part: number) => void;
  /** The host can't be reached, or is silent. An HTTP error isn't a load failure. */
  readonly onLoadFailure?: () => void;
  /** The page has an HTTP status of 400 or higher. */
  readonly onHttpStatus?: (status: number) => void;
  readonly onMessage?: (text: string, sender: Sender) => void;
  /** The page has crashed or hangs. `reload` replaces it. */
  readonly onDeadPage?: () => void;
  /** Enables pull-to-refresh, and swipes from the edges to go back and forward. */
  readonly hasGestures?: boolean;
  /** The current distance of the pull. */
  readonly onPull?: (px: number) => void;
};

export type Frame = {
  runScript(script: string): boolean;
  canGoBack(): boolean;
  goBack(): void;
  reload(): void;
  close(): void;
};

/** The sandbox attribute. Without the permission for top navigation, a page can't replace the app. */
const RIGHTS = 'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads';
/** Only foreign pages can open windows: each navigation of the maker's pages needs the app's permission. */
const FOREIGN_RIGHTS = `${RIGHTS} allow-popups allow-popups-to-escape-sandbox`;
/**
 * The browser may report the end of a load shortly before the page's own first message arrives. The wait is
 * counted in timer ticks instead of time, because a busy phone may have received the message without having
 * handled it.
 */
const GREETING_TURNS = 20;
const TURN_MS = 50;
/** A host that is silent for this time counts as unreachable. If its page still comes, it is shown. */
const SILENCE_MS = 20_000;
const PING_MS = 2000;
/** A style for the maker's pages that hides scroll bars when the app is shown in a phone frame. */
const HIDE_BARS = `{
  const sheet = new CSSStyleSheet();
  sheet.replaceSync('* { scrollbar-width: none }');
  document.adoptedStyleSheets.push(sheet);
}`;
const MISSED_PINGS = 3;

/**
 * Shows an address in an iframe. Pages of the maker's hosts come through a gate (see `messages.ts`), which
 * asks the app before each load and connects the page with the app. A foreign page is shown without this,
 * in a new iframe, so that it can't reach the previous page.
 */
export function openFrame(
  container: HTMLElement,
  startUrl: string,
  getEvents: () => FrameEvents,
): Frame {
  let iframe = document.createElement('iframe');
  const steps = createSteps();
  /** The last allowed address, and whether it adds a step to the history. */
  let wantedUrl = startUrl;
  let isNewStep = false;
  /** The step to which the user is going back or forward, in the state in which he left it. */
  let returning: Step | null = null;

  /** The channel to the current page; null while a page is loading. */
  let page: MessagePort | null = null;
  let pass = '';
  let approvedUrl = '';
  let waitingQuestion: (() => void) | null = null;
  let greetingTimer: ReturnType<typeof setTimeout> | undefined;
  let unansweredPings = 0;

  window.addEventListener('message', hearWindow);
  const pingTimer = setInterval(ping, PING_MS);
  if (isRevivFamilyHost(startUrl) || mayLoad(startUrl)) show(startUrl);

  /**
   * Uses a new iframe, because navigating an existing one adds an entry to the browser's history, which
   * belongs to the app's back button.
   */
  function show(url: string): void {
    leavePage();
    clearTimeout(greetingTimer);
    iframe.remove();
    iframe = document.createElement('iframe');
    iframe.setAttribute('sandbox', isRevivFamilyHost(url) ? RIGHTS : FOREIGN_RIGHTS);
    iframe.title = container.getAttribute('aria-label') ?? '';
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
    greetingTimer = setTimeout(failLoad, SILENCE_MS);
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

  /**
   * An iframe reports the end of a load even if the host can't be reached. Only the page's first message
   * proves that it is there.
   */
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
    if (!message || parseUrl(message.url)?.origin !== origin) return;
    if (message.kind === 'ask') hearQuestion(message.url, origin);
    if (message.kind === 'open' && pass !== '' && message.pass === pass && ports[0]) {
      openPage(ports[0], message.url, Number(message.status));
    }
  }

  /**
   * Answers the gate's question whether an address may load. The answer contains the app's script, so a
   * page that is still open must not get it by asking itself. A real question comes from the next document,
   * so the answer waits until the current page has left.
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
      greetingTimer = setTimeout(failLoad, SILENCE_MS);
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
    // Delivers the page's messages, including those that it has already sent.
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
        // Without a question the page has bypassed the gate, so the app doesn't know which page is open.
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

  /**
   * Decides about a page that has asked to leave. The page waits for the answer, and stays if there is
   * none.
   */
  function follow({ url, isPush, fields }: Wish): void {
    const isOurs = isRevivFamilyHost(url);
    // Form fields of the maker's pages must not be sent to other hosts.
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
      // If the hanging page wakes up, it must have no connection to the app.
      leavePage();
      iframe.remove();
      getEvents().onDeadPage?.();
    } else {
      unansweredPings++;
      order({ kind: 'ping' });
    }
  }

  /** The page that the user has left, while the next one is still loading. */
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

/** Removes the query, because a form that is sent by GET has put its fields there. */
function withoutQuery(url: string): string {
  const bare = new URL(url);
  bare.search = '';
  return bare.href;
}
