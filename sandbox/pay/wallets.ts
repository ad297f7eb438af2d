/*
 * Registers the pay site's wallet requests and keeps the data behind them, one account per email
 * address, in memory. A request passes through the local `define`, which settles who is asking and
 * whether a second factor is due, and then hands that person's account and the form fields to a
 * short function. Address and key requests go on to the account's address book and keyring, while
 * the registry, credit and payments are handled here. Refusals are thrown from any depth as
 * `Refusal`.
 */
import type { Accounts } from '../accounts/site.ts';
import { Refusal } from '../host.ts';
import type { Service } from '../server.ts';
import type { createPay, PayFunction } from './site.ts';
import { createAddressBook } from './wallets/address-book.ts';
import { createKeyring } from './wallets/keyring.ts';
import { readJson, refuse } from './wallets/refuse.ts';

/** The data that the service stores about one person. */
type PayAccount = {
  readonly addresses: ReturnType<typeof createAddressBook>;
  readonly keys: ReturnType<typeof createKeyring>;
  /** The backup of the phone's wallet list, stored unchanged. */
  registry: string | null;
  credit: number;
  readonly payments: object[];
};

type Options = Pick<PayFunction, 'needsCsrf'> & {
  /** The person must have confirmed with a second factor in the last minutes. */
  readonly isGuarded?: boolean;
};

/** The requests that a phone makes for its user's pay account. */
export function createPayWallets(accounts: Accounts, pay: ReturnType<typeof createPay>) {
  const people = new Map<string, PayAccount>();

  // Creates the account at the first lookup and stores it, so later calls with the same email get
  // the same object and see earlier changes. The email is compared exactly as given.
  function accountOf(email: string): PayAccount {
    const known = people.get(email);
    if (known) return known;
    const fresh: PayAccount = {
      addresses: createAddressBook(),
      keys: createKeyring(),
      registry: null,
      credit: 25,
      payments: samplePayments(),
    };
    people.set(email, fresh);
    return fresh;
  }

  // Wraps `pay.define`. `isGuarded` is taken out and checked here, and the other options, such as
  // `needsCsrf`, are passed on.
  function define(
    name: string,
    answer: (account: PayAccount, fields: URLSearchParams) => object,
    { isGuarded, ...options }: Options = {},
  ): void {
    pay.define(name, {
      ...options,
      answer(fields, person) {
        if (!person) throw new Refusal(200, { ok: false, error: 'nobody' });
        // Runs before `answer`, so a guarded request without a fresh confirmation changes nothing.
        // The phone gets the address where the person can confirm.
        if (isGuarded && !accounts.stepUp.isFresh(person)) {
          const stepup_url = accounts.stepUp.urlFor(person);
          throw new Refusal(200, { ok: false, stepup_required: true, stepup_url });
        }
        return { ok: true, ...answer(accountOf(person.email), fields) };
      },
    });
  }

  define('link-dadu-wallet', ({ addresses }, fields) =>
    addresses.link(readJson(fields, 'addresses')),
  );
  define('unlink-dadu-wallet', ({ addresses }, fields) =>
    addresses.unlink(readJson(fields, 'addresses')),
  );
  define('get-dadu-wallets', ({ addresses }) => addresses.describe());

  define('get-dadu-registry', ({ registry }) => ({ registry }));
  define('set-dadu-registry', (account, fields) => {
    const registry = fields.get('registry') ?? '';
    // Parsed only to check it: the text itself is stored, so the phone gets back exactly what it
    // sent. A refusal here or in the next line leaves the previous backup in place.
    const list = readJson(fields, 'registry');
    if (!Array.isArray(list.wallets) || list.wallets.length === 0) refuse('no wallets');
    account.registry = registry;
    return {};
  });

  define('link-dadu-xpub', ({ keys }, fields) => keys.link(readJson(fields, 'xpubs')), {
    isGuarded: true,
  });
  define('unlink-dadu-xpub', ({ keys }, fields) => keys.unlink(fields.get('coins')), {
    isGuarded: true,
  });
  define('get-dadu-xpub-pool', ({ keys }) => keys.describePool());

  define('get-dadu-balance', ({ credit }, fields) => {
    if (!/^0x[0-9a-f]{40}$/.test(fields.get('address') ?? '')) refuse('no address');
    // Points follow from the credit: a new account with 25 has 2500.
    return { credit_balance: credit, reviv_points: credit * 100 };
  });
  define(
    'get-transactions',
    ({ payments }, fields) => {
      const page = fields.get('pagination') ?? '';
      if (!/^\d+$/.test(page)) refuse('no page');
      // Pages count from 0: page 1 covers rows 20 to 39. A page past the end gives an empty list,
      // not a refusal.
      return { rows: payments.slice(Number(page) * PAGE, (Number(page) + 1) * PAGE) };
    },
    { needsCsrf: true },
  );

  // No host names of its own, because the requests are registered with `pay`. `accountOf` gives
  // other code the same live accounts.
  return { handlers: {}, accountOf } satisfies Service & Record<string, unknown>;
}

const PAGE = 20;

function samplePayments(): object[] {
  // Gives the UTC day as YYYY-MM-DD, counted back from the moment the account is created.
  const at = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString().slice(0, 10);
  return [
    {
      id: 'P-1003',
      date: at(0),
      amount: '12.50',
      currency: 'USDC',
      status: 'pending',
      type: 'checkout',
    },
    {
      id: 'P-1002',
      date: at(3),
      amount: '0.0021',
      currency: 'BTC',
      status: 'confirmed',
      type: 'payment link',
    },
    {
      id: 'P-1001',
      date: at(9),
      amount: '40',
      currency: 'USDT',
      status: 'expired',
      type: 'checkout',
    },
  ];
}
