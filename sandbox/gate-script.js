/**
 * The first script of every framed document, in a browser. With a `key` the document is a question: may
 * this address load? Without one it is the page itself, and the script connects it with the app.
 * `src/platform/web-view/messages.ts` has the messages.
 */
(({ apps, key, status }) => {
  const url = location.href.replace(/[?&]gate=[\w-]+(?=#|$)/, '');
  const withKey = (address, value) => {
    const [path, ...hash] = address.split(/(?=#)/);
    return `${path}${path.includes('?') ? '&' : '?'}gate=${value}${hash.join('')}`;
  };
  // A frame inside a page is no web view: it loads as anywhere, and gets nothing of the app's.
  const [app] = location.ancestorOrigins;
  const isWebView = location.ancestorOrigins.length === 1 && apps.includes(app);

  if (key) askApp();
  else openPage();

  function askApp() {
    const load = () => location.replace(withKey(url, key));
    if (!isWebView) return load();
    window.name = '';
    addEventListener('message', ({ source, origin, data }) => {
      if (source !== parent || origin !== app || data.url !== url) return;
      // The name crosses over to the next document, which empties it before the page's first script.
      window.name = JSON.stringify(data);
      load();
    });
    // After the end of the load, so that the app never takes this document's end for the page's.
    addEventListener('load', () => setTimeout(() => parent.postMessage({ kind: 'ask', url }, app)));
  }

  function openPage() {
    history.replaceState(history.state, '', url);
    if (!isWebView) return;
    const { pass, script } = JSON.parse(window.name);
    window.name = '';

    const { port1: port, port2: appPort } = new MessageChannel();
    const tell = port.postMessage.bind(port);
    // Nothing of the page's may see it on its way, so nothing that a page can replace is called.
    const postToApp = (text) => tell({ kind: 'message', text: `${text}` });
    const PageFunction = Function;
    // In strict mode what a script calls can't reach back into it: the page may have replaced any function.
    const run = (text) => {
      try {
        new PageFunction('postToApp', `'use strict';${text}`)(postToApp);
      } catch (error) {
        reportError(error);
      }
    };

    parent.postMessage({ kind: 'open', url, pass, status }, app, [appPort]);
    const { follow, takeStep } = keepHistoryStill(tell);
    port.onmessage = ({ data }) => {
      if (data.kind === 'run') run(data.script);
      if (data.kind === 'go') follow(data.url);
      if (data.kind === 'step') takeStep(data);
      if (data.kind === 'restore') restore(data);
      if (data.kind === 'ping') tell({ kind: 'alive' });
    };
    addEventListener('DOMContentLoaded', () => tell({ kind: 'ready' }));
    addEventListener('load', () => tell({ kind: 'loaded' }));
    addEventListener(
      'pagehide',
      ({ isTrusted }) => isTrusted && tell({ kind: 'left', top: scrollY, fields: readFields() }),
      true,
    );
    tellOfUser(tell);
    followFinger(tell);
    keepInOneWindow();
    run(script);
  }

  /** The app locks itself when nobody touches it, and of touches in here it hears nothing by itself. */
  function tellOfUser(tell) {
    let toldAt = -Infinity;
    const hear = ({ isTrusted, timeStamp }) => {
      if (!isTrusted || timeStamp - toldAt < 1000) return;
      toldAt = timeStamp;
      tell({ kind: 'touched' });
    };
    for (const event of ['pointerdown', 'keydown', 'wheel']) {
      addEventListener(event, hear, { capture: true, passive: true });
    }
  }

  /** What a browser gives back to who returns to a page: secrets aren't among it. */
  const listFields = () => [
    ...document.querySelectorAll(
      'input:not([type=password], [type=hidden], [type=file], [autocomplete=off]), textarea, select',
    ),
  ];
  const readFields = () =>
    listFields().map(({ type, name, value, checked }) => ({ type, name, value, checked }));

  function restore({ top, fields }) {
    for (const [at, field] of listFields().entries()) {
      const { type, name, value, checked } = fields[at] ?? {};
      if (type !== field.type || name !== field.name) continue;
      if (value === field.value && checked === field.checked) continue;
      // A page's framework may have put a setter of its own in front.
      const setters = Object.getPrototypeOf(field);
      Reflect.set(setters, 'value', value, field);
      if (checked !== undefined) Reflect.set(setters, 'checked', checked, field);
      for (const event of ['input', 'change'])
        field.dispatchEvent(new Event(event, { bubbles: true }));
    }
    scrollWhenDrawn(top);
  }

  function scrollWhenDrawn(top) {
    if (history.scrollRestoration === 'manual') return;
    requestAnimationFrame(() => scrollTo(scrollX, top));
  }

  /**
   * The browser has one history for the app and all its frames. A page's steps stay out of it, or the
   * app's back button would walk through them: the web view keeps them itself. Every way out of the page
   * is stopped here and goes on when the app says so.
   */
  function keepHistoryStill(tell) {
    const setEntry = history.replaceState.bind(history);
    let wanted = null;
    let isFollowing = false;
    /** What the entry's next change is: a step of the page's own, or one that the app has it take. */
    let change = { isPush: false, to: null };

    const replace = (address) => {
      isFollowing = true;
      location.replace(address);
      isFollowing = false;
    };
    const changeEntry = (next, act) => {
      change = { isPush: false, to: null, ...next };
      try {
        act();
      } finally {
        change = { isPush: false, to: null };
      }
    };

    navigation.addEventListener('navigate', (event) => {
      const { destination, navigationType, formData, sourceElement } = event;
      const isPush = navigationType === 'push';
      if (isFollowing || !event.cancelable || event.downloadRequest !== null) return;
      if (!isPush && navigationType !== 'replace') return;
      if (destination.sameDocument) {
        if (!isPush || !event.hashChange) return;
        event.preventDefault();
        changeEntry({ isPush }, () => replace(destination.url));
        return;
      }
      event.preventDefault();
      wanted = { url: destination.url, formData };
      const isForm = sourceElement?.matches('form, button, input');
      const fields = formData ? 'body' : isForm ? 'address' : null;
      tell({ kind: 'go', url: destination.url, isPush, fields });
    });
    navigation.addEventListener('currententrychange', () => {
      const { href } = location;
      tell({ kind: 'moved', url: href, state: history.state, top: scrollY, ...change });
    });
    history.pushState = (state, unused, address) =>
      changeEntry({ isPush: true }, () => setEntry(state, unused, address));
    history.back = () => tell({ kind: 'travel', by: -1 });
    history.forward = () => tell({ kind: 'travel', by: 1 });
    history.go = (by = 0) => {
      if (Number(by)) tell({ kind: 'travel', by: Number(by) });
      else location.reload();
    };

    return {
      async follow(address) {
        if (wanted?.url !== address) return;
        const { formData } = wanted;
        replace(formData ? await holdForm(address, formData) : address);
      },
      /** Puts back one of the page's own steps, and tells the page of it as a browser would. */
      takeStep({ to, url: address, state, top }) {
        const oldURL = location.href;
        changeEntry({ to }, () => setEntry(state, '', address));
        const newURL = location.href;
        dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
        const isNear = newURL.split('#')[0] === oldURL.split('#')[0];
        if (isNear && newURL !== oldURL) {
          dispatchEvent(new HashChangeEvent('hashchange', { oldURL, newURL }));
        }
        // Once the page has drawn what belongs there.
        if (top !== null) scrollWhenDrawn(top);
      },
    };
  }

  /** A page that wants a window of its own gets this one: the app is asked about each of its steps. */
  function keepInOneWindow() {
    const isFrame = (name) =>
      [...document.querySelectorAll('iframe')].some((frame) => frame.name === name);
    const aim = (element, attribute = 'target') => {
      const name =
        element.getAttribute(attribute) ?? document.querySelector('base[target]')?.target ?? '';
      if (name !== '' && !isFrame(name)) element.setAttribute(attribute, '_self');
    };

    addEventListener(
      'click',
      (event) => {
        const link = event
          .composedPath()
          .find((node) => node instanceof Element && node.matches('a, area'));
        if (link) aim(link);
      },
      true,
    );
    addEventListener(
      'submit',
      ({ target, submitter }) => {
        aim(target);
        if (submitter?.hasAttribute('formtarget')) aim(submitter, 'formtarget');
      },
      true,
    );
    // Neither a link that stands nowhere in the page nor a form that a script sends raises an event here.
    const { click } = HTMLElement.prototype;
    HTMLAnchorElement.prototype.click = function () {
      aim(this);
      click.call(this);
    };
    const { submit } = HTMLFormElement.prototype;
    HTMLFormElement.prototype.submit = function () {
      aim(this);
      submit.call(this);
    };
    const { open } = window;
    window.open = (address = '', name = '_blank', ...rest) => {
      if (isFrame(name)) return open.call(window, address, name, ...rest);
      if (`${address}` !== '') location.assign(address);
      return null;
    };
  }

  /**
   * Only here a finger is felt. It pulls the page down at its top to load it anew, and swipes from an
   * edge to go back or forth.
   */
  function followFinger(tell) {
    const SLOP_PX = 8;
    const EDGE_PX = 24;
    const SWIPE_PX = 72;
    const PULL_PX = 64;
    const LONGEST_PULL_PX = 96;
    let start = null;
    let pulledPx = 0;

    const end = () => {
      start = null;
      pull(0);
    };
    const pull = (px) => {
      if (px !== pulledPx) tell({ kind: 'pulled', px });
      pulledPx = px;
    };
    const move = ([{ clientX, clientY }]) => {
      const right = clientX - start.x;
      const down = clientY - start.y;
      // The first way decides.
      if (!start.way && Math.hypot(right, down) >= SLOP_PX) {
        start.way = Math.abs(right) > Math.abs(down) ? 'across' : 'down';
      }
      if (start.way === 'down' && start.canPull) {
        pull(Math.min(LONGEST_PULL_PX, Math.max(0, down / 2)));
      }
      start.isSwipe = start.way === 'across' && -right * start.by >= SWIPE_PX;
    };

    const listeners = {
      touchstart({ isTrusted, target, touches: [first, second] }) {
        end();
        if (!isTrusted || second) return;
        const { clientX: x, clientY: y } = first;
        const by = x < EDGE_PX ? -1 : x > innerWidth - EDGE_PX ? 1 : 0;
        start = { x, y, by, canPull: isAtTop(target) };
      },
      touchmove({ defaultPrevented, touches }) {
        // The page does something of its own with it.
        if (defaultPrevented) end();
        if (start) move(touches);
      },
      touchend({ changedTouches }) {
        if (!start) return;
        move(changedTouches);
        if (pulledPx >= PULL_PX) tell({ kind: 'refresh' });
        if (start.isSwipe) tell({ kind: 'swiped', by: start.by });
        end();
      },
      touchcancel: end,
    };
    for (const [name, listener] of Object.entries(listeners)) {
      addEventListener(name, listener, { passive: true });
    }
  }

  /** What is scrolled goes back first, and a map or a drawing keeps the finger to itself. */
  function isAtTop(target) {
    for (let element = target; element instanceof Element; element = element.parentElement) {
      if (element.scrollTop > 0) return false;
      if (!/auto|manipulation|pan-y|pan-down/.test(getComputedStyle(element).touchAction))
        return false;
    }
    return true;
  }

  /** A posted form would be a step in the history; the gate keeps its fields until the page is loaded. */
  async function holdForm(address, formData) {
    const hasFile = [...formData.values()].some((value) => value instanceof File);
    const body = hasFile ? formData : new URLSearchParams(formData);
    try {
      const init = { method: 'POST', body, credentials: 'include' };
      const answer = await fetch(withKey(address, 'hold'), init);
      return withKey(address, await answer.text());
    } catch {
      return address;
    }
  }
})(gate);
