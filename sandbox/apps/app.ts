/*
 * Draws a demo shop in the browser whose buttons send requests to a wallet through viem and print
 * the outcome. Visitor and chain data come from the global `given`, which has to exist before this
 * module runs. The ticket leaves the address first, then `draw` fills `main` once. A click on a
 * wallet button goes through `run`, which awaits one action of `drawWallet` and writes its text or
 * its error into the shared `output`. The order form keeps its current step in the browser
 * history, so `show` can restore it from there.
 */
import {
  type Address,
  createPublicClient,
  createWalletClient,
  custom,
  defineChain,
  type EIP1193Provider,
  encodeFunctionData,
  erc20Abi,
  formatEther,
  http,
  parseEther,
} from 'viem';
import type { Given } from './pages.ts';

/**
 * A classic inline script ahead of this module defines the constant. Module scripts wait until the
 * page is parsed, so the value is there in time.
 */
declare const given: Given;
/**
 * Reading an undeclared global throws a ReferenceError, hence the `typeof` test in `drawWallet`
 * before the first use.
 */
declare const ethereum: (EIP1193Provider & { chainId: string }) | undefined;

const SHOP = '0x5400000000000000000000000000000000000054';

/** An offer as typed data (EIP-712). */
const OFFER = {
  domain: { name: 'Sandbox shop', version: '1', chainId: 1 },
  types: {
    EIP712Domain: [
      { name: 'name', type: 'string' },
      { name: 'version', type: 'string' },
      { name: 'chainId', type: 'uint256' },
    ],
    Offer: [
      { name: 'goods', type: 'string' },
      { name: 'price', type: 'uint256' },
    ],
  },
  primaryType: 'Offer',
  message: { goods: 'A cup of tea', price: '3' },
} as const;

const main = document.querySelector('main') as HTMLElement;
/**
 * All wallet actions share this element. If two of them overlap, the result of the one that ends
 * last stays visible.
 */
const output = document.createElement('output');

/**
 * Keeps the order of `given.chains`, because `switchTo` picks chains by position. The RPC URL set
 * here is the one that `http()` without arguments uses in `network`.
 */
const chains = given.chains.map(({ id, name, symbol, rpc }) =>
  defineChain({
    id,
    name,
    nativeCurrency: { name: symbol, symbol, decimals: 18 },
    rpcUrls: { default: { http: [rpc] } },
  }),
);

function draw(): void {
  const { name, email, order } = given;
  main.append(
    paragraph(
      `This page stands in for ${name}. Its buttons try what a web app may ask of the wallet.`,
    ),
    paragraph(email ? `Signed in as ${email}` : 'Nobody is signed in'),
    ...(order ? [paragraph(`Ordered: ${Object.values(order).join(', ')}`)] : []),
    title('Wallet'),
    ...drawWallet(),
    output,
    title('Order'),
    drawOrder(),
    title('Links'),
    link('Payments', given.otherApp),
    link('Payments in a new window', given.otherApp, '_blank'),
    link('Block explorer', given.elsewhere),
    link('Write to us', 'mailto:shop@example.com'),
  );
}

function drawWallet(): Node[] {
  if (typeof ethereum === 'undefined') return [paragraph('There is no wallet here.')];
  const provider = ethereum;
  // The client has no fixed account or chain, so each transaction below has to name both.
  const wallet = createWalletClient({ transport: custom(provider) });
  // `getAddresses` sends `eth_accounts`, which reads the accounts already shared with the page.
  // Connect uses `requestAddresses` instead, which asks for access.
  const owner = async () => (await wallet.getAddresses())[0] as Address;
  // Asks the wallet for its chain on each call, since the user may have switched since the last
  // click. An error thrown here reaches the page through `run`.
  const network = async () => {
    const id = await wallet.getChainId();
    const chain = chains.find((each) => each.id === id);
    if (!chain) throw new Error(`This shop isn't on chain ${id}`);
    return {
      chain,
      account: await owner(),
      reader: createPublicClient({ chain, transport: http() }),
    };
  };
  // Takes a position in `chains` and returns the action for it: 1 gives Polygon with id 137. The
  // provider's own `chainId` is read after the switch has resolved, so the text shows whether both
  // agree.
  const switchTo = (at: number) => async () => {
    await wallet.switchChain({ id: chains[at]?.id ?? 0 });
    return `Now on ${chains[at]?.name}, provider says ${provider.chainId}`;
  };

  // The keys are the button labels, and their order here is the order of the buttons.
  const actions: Readonly<Record<string, () => Promise<string>>> = {
    async Connect() {
      const [account = ''] = await wallet.requestAddresses();
      // Has to follow the request for access, because `network` also reads the account.
      const { reader, chain } = await network();
      const balance = await reader.getBalance({ address: account as Address });
      return `${account} has ${formatEther(balance)} ${chain.nativeCurrency.symbol}`;
    },
    async 'Pay 0.01'() {
      const { chain, account } = await network();
      return wallet.sendTransaction({ chain, account, to: SHOP, value: parseEther('0.01') });
    },
    async 'Pay 5 USDC'() {
      const { chain, account } = await network();
      const to = given.chains.find(({ id }) => id === chain.id)?.usdc as Address;
      // USDC counts in millionths, so 5_000_000 is 5 USDC. The shop stands in the call data, while
      // the transaction itself goes to the token contract and carries no coins.
      const args = [SHOP, 5_000_000n] as const;
      const data = encodeFunctionData({ abi: erc20Abi, functionName: 'transfer', args });
      return wallet.sendTransaction({ chain, account, to, data });
    },
    'Use Ethereum': switchTo(0),
    'Use Polygon': switchTo(1),
    'Sign hello': async () => wallet.signMessage({ account: await owner(), message: 'Hello' }),
    // Passes the typed data as text. "Sign record" passes it as an object, as other clients do.
    async 'Sign offer'() {
      const { domain, primaryType } = OFFER;
      // `EIP712Domain` is left out because viem derives it from the fields of `domain`. For a
      // `uint256`, viem's types want a bigint, hence `3n` in place of the text '3'.
      const { Offer } = OFFER.types;
      const message = { ...OFFER.message, price: 3n };
      const account = await owner();
      return wallet.signTypedData({ account, domain, primaryType, types: { Offer }, message });
    },
    'Sign record': async () =>
      provider.request({
        method: 'eth_signTypedData_v4',
        params: [await owner(), OFFER as unknown as string],
      }),
  };
  const row = document.createElement('div');
  row.className = 'row';
  row.append(...Object.entries(actions).map(([name, act]) => button(name, () => run(act))));
  return [row];
}

/**
 * Catches whatever an action throws, so the click handlers can ignore the returned promise.
 */
async function run(act: () => Promise<string>): Promise<void> {
  output.textContent = '…';
  try {
    output.textContent = await act();
  } catch (error) {
    // viem puts the wallet's own words into `details` and a longer report into `message`. `||`
    // also falls back to `message` when `details` is empty.
    const { details, message } = error as { details?: string; message: string };
    output.textContent = `Failed: ${details || message}`;
  }
}

/** An order form that shows two steps on one page. */
function drawOrder(): HTMLFormElement {
  const form = document.createElement('form');
  // Without an `action`, the form posts to the page's current address. Hidden fields are submitted
  // too, so the name from the first step arrives together with the street.
  form.method = 'post';
  const [name, street] = ['Name', 'Street'].map((placeholder) => {
    const field = document.createElement('input');
    return Object.assign(field, { placeholder, ariaLabel: placeholder, name: placeholder });
  }) as [HTMLInputElement, HTMLInputElement];
  const next = button('Next', () => {
    history.pushState({ step: 2 }, '', '?step=2');
    // `pushState` fires no `popstate` event, so the fields must be updated by hand.
    show();
  });
  const send = Object.assign(
    button('Order', () => {}),
    { type: 'submit' },
  );
  // A fresh entry has a null state and shows the first step; `{ step: 2 }` shows the second. Back,
  // Forward and a reload therefore all find the right step.
  const show = () => {
    const isSecond = history.state?.step === 2;
    for (const element of [name, next]) element.hidden = isSecond;
    for (const element of [street, send]) element.hidden = !isSecond;
  };
  addEventListener('popstate', show);
  form.append(name, next, street, send);
  show();
  return form;
}

function button(text: string, act: () => void): HTMLButtonElement {
  const element = document.createElement('button');
  // Inside a form, a button submits by default. This keeps Next from sending the order; the Order
  // button sets its type back to `submit`.
  element.type = 'button';
  element.textContent = text;
  element.addEventListener('click', act);
  return element;
}

function link(text: string, href: string, target = ''): HTMLAnchorElement {
  return Object.assign(document.createElement('a'), { textContent: text, href, target });
}

/**
 * `textContent` shows markup in a name or an order field as plain text.
 */
const paragraph = (text: string): HTMLElement =>
  Object.assign(document.createElement('p'), { textContent: text });

const title = (text: string): HTMLElement =>
  Object.assign(document.createElement('h2'), { textContent: text });

// The ticket can be used only once, so it leaves the address.
const address = new URL(location.href);
address.searchParams.delete('ticket');
// Replaces the entry instead of adding one, so Back doesn't return to the address with the ticket.
// Passing on `history.state` keeps the form's step across a reload.
history.replaceState(history.state, '', address);
draw();
