/**
 * Gives the page a wallet: an Ethereum provider (EIP-1193), and a Solana wallet in the usual form. Both pass
 * every call to the app, and settle its promise when the app answers.
 */
(() => {
  const { chainIdHex, nonce, apexDomain, protocol } = given;
  const { hostname } = location;
  const isOurs = hostname === apexDomain || hostname.endsWith(`.${apexDomain}`);
  if (!isOurs || location.protocol !== protocol || window.__daduInjected) return;
  window.__daduInjected = true;

  const LIMIT_MS = 300_000;
  /** Saved now, because the page may replace it later. */
  const { stringify } = JSON;
  const waiting = new Map();
  const handlers = new Map();
  let lastId = 0;

  const ask = (method, params) =>
    new Promise((resolve, reject) => {
      lastId += 1;
      const id = `${lastId}`;
      const late = () => settle(id, { error: 'Dadu: request timed out' });
      waiting.set(id, { resolve, reject, timer: setTimeout(late, LIMIT_MS) });
      try {
        // The request isn't written as one object: the page could add a `toJSON` to all objects, which
        // would see the nonce.
        const call = `"method":${stringify(`${method}`)},"params":${stringify(params ?? []) ?? '[]'}`;
        postToApp(`{"src":"dadu","rpc":true,"id":"${id}",${call},"n":"${nonce}"}`);
      } catch {
        settle(id, { error: 'Dadu bridge unavailable' });
      }
    });

  function settle(id, reply) {
    const call = waiting.get(id);
    if (!call) return;
    waiting.delete(id);
    clearTimeout(call.timer);
    if (reply && Object.hasOwn(reply, 'error')) call.reject(new Error(reply.error));
    else call.resolve(reply?.result);
  }

  const provider = {
    isReviv: true,
    isMetaMask: false,
    chainId: chainIdHex,
    request: ({ method, params }) => ask(method, params),
    enable: () => ask('eth_requestAccounts'),
    on(event, handler) {
      handlers.set(event, [...(handlers.get(event) ?? []), handler]);
      return provider;
    },
    removeListener(event, handler) {
      const left = (handlers.get(event) ?? []).filter((other) => other !== handler);
      handlers.set(event, left);
      return provider;
    },
  };

  const solana = {
    isPhantom: true,
    isReviv: true,
    publicKey: null,
    async connect() {
      const address = await ask('sol_connect');
      const toText = () => address;
      solana.publicKey = { toString: toText, toBase58: toText, toBytes: toText };
      return { publicKey: solana.publicKey };
    },
    async disconnect() {
      solana.publicKey = null;
    },
    signTransaction: (transaction) => ask('sol_signTransaction', [transaction]),
    signAllTransactions: (transactions) => ask('sol_signAllTransactions', [transactions]),
    signMessage: (message, display) => ask('sol_signMessage', [message, Boolean(display)]),
  };

  Object.assign(window, {
    ethereum: provider,
    solana,
    phantom: { solana },
    __daduResolve: settle,
    __daduEmit(event, value) {
      for (const handler of handlers.get(event) ?? []) {
        try {
          handler(value);
        } catch {
          // An error in one listener must not stop the others.
        }
      }
    },
  });
  dispatchEvent(new Event('ethereum#initialized'));
})();
