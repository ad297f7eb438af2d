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
    const postToApp = (text) => tell({ kind: 'message', text: String(text) });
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
    const follow = keepHistoryStill(tell);
    port.onmessage = ({ data }) => {
      if (data.kind === 'run') run(data.script);
      if (data.kind === 'go') follow(data.url);
      if (data.kind === 'ping') tell({ kind: 'alive' });
    };
    addEventListener('DOMContentLoaded', () => tell({ kind: 'ready' }));
    addEventListener('load', () => tell({ kind: 'loaded' }));
    addEventListener('pagehide', ({ isTrusted }) => isTrusted && tell({ kind: 'left' }), true);
    tellOfUser(tell);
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

  /**
   * The browser has one history for the app and all its frames. A page's steps stay out of it, or the
   * app's back button would walk through them: the web view keeps them itself. Every way out of the page
   * is stopped here and goes on when the app says so.
   */
  function keepHistoryStill(tell) {
    let wanted = null;
    let isFollowing = false;
    let isNewStep = false;
    let shownUrl = url;

    const replace = (address) => {
      isFollowing = true;
      location.replace(address);
      isFollowing = false;
    };
    const takeStep = (change) => {
      isNewStep = true;
      change();
      isNewStep = false;
    };

    navigation.addEventListener('navigate', (event) => {
      const { destination, navigationType, formData, sourceElement } = event;
      const isPush = navigationType === 'push';
      if (isFollowing || !event.cancelable || event.downloadRequest !== null) return;
      if (!isPush && navigationType !== 'replace') return;
      if (destination.sameDocument) {
        if (!isPush || !event.hashChange) return;
        event.preventDefault();
        takeStep(() => replace(destination.url));
        return;
      }
      event.preventDefault();
      wanted = { url: destination.url, formData };
      // A form may carry its fields in the address, too.
      const isForm = formData !== null || Boolean(sourceElement?.matches('form, button, input'));
      tell({ kind: 'go', url: destination.url, isPush, isForm });
    });
    navigation.addEventListener('currententrychange', () => {
      if (location.href === shownUrl) return;
      shownUrl = location.href;
      tell({ kind: 'moved', url: shownUrl, isPush: isNewStep });
    });
    history.pushState = (state, unused, address) =>
      takeStep(() => history.replaceState(state, unused, address));
    history.back = () => tell({ kind: 'back' });
    history.go = (steps = 0) => {
      if (steps < 0) history.back();
      if (steps === 0) location.reload();
    };

    return async (address) => {
      if (wanted?.url !== address) return;
      const { formData } = wanted;
      replace(formData ? await holdForm(address, formData) : address);
    };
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
