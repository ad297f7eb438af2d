/**
 * The first script in every framed document. With a `key`, the document only asks the app whether this
 * address may load. With a `visit`, the key of that question, it is the page itself, and the script connects
 * it with the app. The messages are described in `src/platform/web-view/messages.ts`.
 */
(({ apps, key, visit, status, redirect }) => {
  const url = location.href.replace(/[?&]gate=[\w-]+(?=#|$)/, '');
  const withKey = (address, value) => {
    const [path, ...hash] = address.split(/(?=#)/);
    return `${path}${path.includes('?') ? '&' : '?'}gate=${value}${hash.join('')}`;
  };
  /** The first letters of a `window.name` that holds the app's order for the next document. */
  const ORDER = 'gate order ';

  if (key) askApp();
  else openPage();

  function askApp() {
    const load = () => location.replace(withKey(url, key));
    // An earlier page in this frame may have forged an order.
    if (window.name.startsWith(ORDER)) window.name = '';
    // A frame inside a page is not a web view: it loads as in any browser and gets no connection to the app.
    const parents = parent === top && !frameElement ? listPossibleParents() : [];
    if (parents.length === 0) return load();
    addEventListener('message', ({ source, origin, data }) => {
      if (source !== parent || !parents.includes(origin) || data.url !== url) return;
      // `window.name` survives the change of document. The next document clears it before the page's first
      // script runs. Only this document knows the key, so no other page can write a valid order.
      window.name = `${ORDER}${key}${JSON.stringify({ ...data, app: origin })}`;
      load();
    });
    // Asks only after this document's load event. Otherwise the app would take that event for the page's own.
    addEventListener('load', () =>
      setTimeout(() => {
        // The browser delivers a message only if the parent has this origin.
        for (const app of parents) parent.postMessage({ kind: 'ask', url }, app);
        if (!location.ancestorOrigins) findForeignParent(load);
      }),
    );
  }

  /** Older browsers don't tell a page the origin of its parent, so it could be any of the app's origins. */
  function listPossibleParents() {
    const { ancestorOrigins } = location;
    return ancestorOrigins ? apps.filter((app) => app === ancestorOrigins[0]) : apps;
  }

  /**
   * Calls `load` if the parent isn't the app. Silence doesn't prove that, because the app doesn't answer if it
   * refuses an address. So the gate sends a document that browsers show only inside the app.
   */
  function findForeignParent(load) {
    const address = withKey(url, 'app');
    const probe = document.createElement('iframe');
    probe.hidden = true;
    probe.src = address;
    probe.addEventListener('load', async () => {
      if (probe.contentDocument?.title === 'app') return;
      // A lost connection has the same effect as a refusal by the browser.
      const { ok } = await fetch(address).catch(() => ({ ok: false }));
      if (ok) load();
    });
    document.documentElement.append(probe);
  }

  function readOrder() {
    const start = ORDER + visit;
    if (!window.name.startsWith(start)) return null;
    const order = JSON.parse(window.name.slice(start.length));
    window.name = '';
    return order;
  }

  function openPage() {
    history.replaceState(history.state, '', url);
    const order = readOrder();
    if (!order) {
      if (redirect) location.replace(redirect);
      return;
    }
    const { app, pass, script } = order;

    const { port1: port, port2: appPort } = new MessageChannel();
    const tell = port.postMessage.bind(port);
    // No function that the page could have replaced may see the messages to the app.
    const postToApp = (text) => tell({ kind: 'message', text: `${text}` });
    const PageFunction = Function;
    // The page may have replaced any function that the script calls. In strict mode, such a function can't
    // reach its caller's code.
    const run = (text) => {
      try {
        new PageFunction('postToApp', `'use strict';${text}`)(postToApp);
      } catch (error) {
        reportError(error);
      }
    };

    parent.postMessage({ kind: 'open', url, pass, status }, app, [appPort]);
    const { follow, takeStep, ...ways } = window.navigation
      ? keepHistoryStill(tell)
      : askAboutClicks(tell);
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
    keepInOneWindow(ways);
    run(script);
    // The app decides about a redirect to a foreign host.
    if (redirect) tell({ kind: 'go', url: redirect, isPush: false, fields: null });
  }

  /** Reports touches to the app, which otherwise wouldn't notice them in a frame and would lock itself. */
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

  /**
   * The fields whose contents a browser restores when the user returns to a page. Passwords are not among
   * them.
   */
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
      // A framework of the page may have replaced the field's own setter.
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
   * A browser has a single history for the app and all its frames. A page's own steps must stay out of it,
   * or the app's back button would walk through them. So the web view keeps the page's history, and every
   * navigation of the page is stopped here until the app allows it.
   */
  function keepHistoryStill(tell) {
    const setEntry = history.replaceState.bind(history);
    let isFollowing = false;
    /**
     * Describes the next change of the history entry: whether it adds a step, and the step that the app has
     * requested.
     */
    let change = { isPush: false, to: null };

    const replace = (address) => {
      isFollowing = true;
      location.replace(address);
      isFollowing = false;
    };
    const { askToLeave, follow } = createExit(tell, replace);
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
      const isForm = sourceElement?.matches('form, button, input');
      askToLeave(destination.url, { isPush, isForm, formData });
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

    const { submit } = HTMLFormElement.prototype;
    return {
      follow,
      openHere: (address) => location.assign(address),
      submitHere: (form) => submit.call(form),
      /** Restores one of the page's own steps and tells the page of it with the usual events. */
      takeStep({ to, url: address, state, top }) {
        const oldURL = location.href;
        changeEntry({ to }, () => setEntry(state, '', address));
        const newURL = location.href;
        dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
        const isNear = newURL.split('#')[0] === oldURL.split('#')[0];
        if (isNear && newURL !== oldURL) {
          dispatchEvent(new HashChangeEvent('hashchange', { oldURL, newURL }));
        }
        // Scrolling works only after the page has drawn this step.
        if (top !== null) scrollWhenDrawn(top);
      },
    };
  }

  /**
   * Replaces `keepHistoryStill` in browsers without the Navigation API. Only links and forms wait for the app
   * there. Steps that the page's own scripts add stay in the browser's history.
   */
  function askAboutClicks(tell) {
    const { askToLeave, follow } = createExit(tell, (address) => location.replace(address));
    const openHere = (address) =>
      askToLeave(new URL(address, document.baseURI).href, { isPush: true });
    const { submit } = HTMLFormElement.prototype;
    const send = (form, submitter = null) => {
      // A field of the form may be called "action" or "method", and would hide the property.
      const read = (name) => submitter?.getAttribute(`form${name}`) ?? form.getAttribute(name);
      const url = new URL(read('action') || location.href, document.baseURI);
      const data = new FormData(form, submitter);
      const formData = /^post$/i.test(read('method')) ? data : null;
      if (!formData) url.search = new URLSearchParams(data);
      askToLeave(url.href, { isPush: true, isForm: true, formData });
    };
    const isHere = ({ target }) => target === '' || target === '_self';

    addEventListener('click', (event) => {
      const link = findLink(event);
      if (!link || event.defaultPrevented || !/^https?:$/.test(link.protocol)) return;
      const isNear = link.hash !== '' && link.href.split('#')[0] === location.href.split('#')[0];
      if (isNear || link.hasAttribute('download') || !isHere(link)) return;
      event.preventDefault();
      openHere(link.href);
    });
    addEventListener('submit', (event) => {
      const { target: form, submitter } = event;
      if (event.defaultPrevented || form.getAttribute('method') === 'dialog' || !isHere(form))
        return;
      event.preventDefault();
      send(form, submitter);
    });
    return {
      follow,
      openHere,
      submitHere: (form) => (isHere(form) ? send(form) : submit.call(form)),
    };
  }

  /** Asks the app whether the page may leave. The page waits for the answer. */
  function createExit(tell, replace) {
    let wanted = null;
    return {
      askToLeave(url, { isPush, isForm = false, formData = null }) {
        wanted = { url, formData };
        const fields = formData ? 'body' : isForm ? 'address' : null;
        tell({ kind: 'go', url, isPush, fields });
      },
      async follow(address) {
        if (wanted?.url !== address) return;
        const { formData } = wanted;
        replace(formData ? await holdForm(address, formData) : address);
      },
    };
  }

  function findLink(event) {
    return event.composedPath().find((node) => node instanceof Element && node.matches('a, area'));
  }

  /** Opens links for new windows in this frame, so that the app is asked about each of them. */
  function keepInOneWindow({ openHere, submitHere }) {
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
        const link = findLink(event);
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
    // No event reaches the document for a click on a link outside the page, or for a form that a script
    // submits.
    const { click } = HTMLElement.prototype;
    HTMLAnchorElement.prototype.click = function () {
      aim(this);
      click.call(this);
    };
    HTMLFormElement.prototype.submit = function () {
      aim(this);
      submitHere(this);
    };
    const { open } = window;
    window.open = (address = '', name = '_blank', ...rest) => {
      if (isFrame(name)) return open.call(window, address, name, ...rest);
      if (`${address}` !== '') openHere(address);
      return null;
    };
  }

  /**
   * Touches in a frame can be followed only here. Pulling down at the top reloads the page; a swipe from an
   * edge goes back or forward.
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
      // The first movement decides between pulling and swiping.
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
        // The page handles this gesture itself.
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

  /**
   * False while something under the finger can still scroll up, and for maps and drawings, which use the
   * gesture themselves.
   */
  function isAtTop(target) {
    for (let element = target; element instanceof Element; element = element.parentElement) {
      if (element.scrollTop > 0) return false;
      if (!/auto|manipulation|pan-y|pan-down/.test(getComputedStyle(element).touchAction))
        return false;
    }
    return true;
  }

  /**
   * A posted form would add a step to the browser's history. So the gate keeps the form's fields until the
   * page loads.
   */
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
