/*
 * Runs the background work of a pay account against a simulated service while random actions,
 * restarts and failures overlap. The service holds each account's addresses and wallet list, and a
 * phone reaches it through its request function. After 25 random steps the service recovers, and
 * the test compares what the phone believes is published, what the service holds and which wallets
 * the backup names. The phone's stores are module state, so phones take turns: one must be stopped
 * and saved before the next clears the stores.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createAddressBook } from '../../../sandbox/pay/wallets/address-book.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { reportAppState } from '../../platform/app-state.ts';
import type { DaduWalletCore } from '../../platform/wallet-core.ts';
import { DERIVABLE, pathForAccount } from '../../wallet/accounts.ts';
import {
  addWallet,
  clearWalletRegistry,
  getWalletRegistry,
  hydrateWalletRegistry,
  nameWallet,
  registryToJson,
  removeWallet,
  seedFreshRegistry,
  type WalletEntry,
} from '../../wallet/registry.ts';
import {
  clearLinkage,
  hydratePayLinkage,
  isPushed,
  payLinkageToJson,
  recordWalletsAnswer,
} from './pay-linkage.ts';
import { doPush, doUnpush } from './publish-wallets.ts';
import { knownBackup } from './registry-backup-known.ts';
import { runPayAccount } from './run-pay-account.ts';
import {
  clearUnlinkQueue,
  hydrateUnlinkQueue,
  unlinkQueueToJson,
  withdrawWallet,
} from './unlink-queue.ts';
import { daduStateCarriesTruth, parseDaduWallets } from './wallet-requests.ts';

const ANN = 'ann@example.com';
const BOB = 'bob@example.com';
const COINS = ['bitcoin', 'ethereum'];
const pathOf = (coinId: string, account: number) =>
  pathForAccount(DERIVABLE.find(({ id }) => id === coinId)?.path ?? '', account);
/**
 * The address depends only on the path, so both phones and the simulated core agree on it. The
 * path m/1 gives address-m-1.
 */
const addressOf = (path: string) => `address-${path.replace(/\W/g, '-')}`;

type Account = { addresses: ReturnType<typeof createAddressBook>; registry: string | null };
type Trouble = 'none' | 'away' | 'answer lost';

/** Simulates the pay service with its accounts. */
function createService() {
  const accounts = new Map<string, Account>();
  const service = { trouble: 'none' as Trouble, accountOf, ask };

  function accountOf(email: string): Account {
    // One of the random sign-ins writes Ann's address with capitals and must reach the same
    // account.
    const name = email.toLowerCase();
    const known = accounts.get(name) ?? { addresses: createAddressBook(), registry: null };
    accounts.set(name, known);
    return known;
  }

  function answer(account: Account, fields: URLSearchParams): object {
    const addresses = parseJson(fields.get('addresses')) as Record<string, unknown>;
    switch (fields.get('function')) {
      case 'link-dadu-wallet':
        return account.addresses.link(addresses);
      case 'unlink-dadu-wallet':
        return account.addresses.unlink(addresses);
      case 'get-dadu-wallets':
        return account.addresses.describe();
      case 'set-dadu-registry':
        account.registry = fields.get('registry');
        return {};
      default:
        return { registry: account.registry };
    }
  }

  async function ask(email: string | null, body: string) {
    // Read before the delay, so a change during these 100 ms affects only later requests.
    const { trouble } = service;
    await new Promise((resolve) => setTimeout(resolve, 100));
    const refusal = { ok: false, text: '{"success":false}' };
    if (email === null || trouble === 'away') return refusal;
    // The account changes before a lost answer is reported, so the phone sees a failure although
    // the service did what was asked. With 'away' nothing has changed.
    const response = { ok: true, ...answer(accountOf(email), new URLSearchParams(body)) };
    if (trouble === 'answer lost') return { ok: false, text: 'Timed out reaching Pay.' };
    return { ok: true, text: JSON.stringify({ success: true, response }) };
  }
  return service;
}

type Saved = { wallets: string; linkage: string; queue: string; known: string };

/** Starts a phone with what it has stored before. Only one phone runs at a time. */
function startPhone(service: ReturnType<typeof createService>, saved: Saved | null) {
  clearWalletRegistry();
  clearLinkage();
  clearUnlinkQueue();
  knownBackup.reset();
  if (saved) {
    hydrateWalletRegistry(saved.wallets);
    hydratePayLinkage(saved.linkage);
    hydrateUnlinkQueue(saved.queue);
    knownBackup.load(saved.known);
  } else {
    // A phone without saved data starts with account 0 of both coins, so two new phones list the
    // same wallets.
    const seeds = ['bitcoin', 'ethereum'].map((coin) => [coin, addressOf(pathOf(coin, 0))]);
    seedFreshRegistry(Object.fromEntries(seeds));
  }
  const user = createStore<string | null>(null);
  let isOver = false;
  async function ask(body: string) {
    const email = user.get();
    const reply = await service.ask(email, body);
    // A request ends with a failure when the user changes or the app stops.
    return user.get() === email && !isOver ? reply : { ok: false, text: 'The request was ended.' };
  }
  const core = {
    deriveAddressWithPath: async (_: string, _type: string, path: string) => ({
      address: addressOf(path),
    }),
  } as unknown as DaduWalletCore;
  const end = runPayAccount({ sessionToken: 'open', core, user, ask });
  return {
    user,
    /** Returns the request function for one action of the user. It fails after he has signed out. */
    begin() {
      const email = user.get();
      return async (body: string) => {
        const { ok, text } =
          user.get() === email ? await ask(body) : { ok: false, text: 'dropped' };
        if (!ok) throw new Error(text);
        return text;
      };
    },
    /** Reads the published wallets, like the hidden page that keeps the credit up to date. */
    async look() {
      const { ok, text } = await ask('function=get-dadu-wallets');
      const answer = ok ? parseDaduWallets(parseJson(text)) : null;
      if (answer && daduStateCarriesTruth(answer)) recordWalletsAnswer(answer);
    },
    stop(): Saved {
      end();
      // Replies still on their way now end as failures. Otherwise they could change the stores
      // after the next phone has loaded its own data.
      isOver = true;
      return {
        wallets: registryToJson(),
        linkage: payLinkageToJson(),
        queue: unlinkQueueToJson(),
        known: knownBackup.toText(),
      };
    },
  };
}

/**
 * The async variant also lets promises settle between timers, which a chain of several requests
 * needs to move on.
 */
const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Simulates some minutes with random actions, up to two phones, two accounts and a service with failures. */
async function live(seed: number): Promise<void> {
  // The seed fixes the whole sequence of choices, so a failing run can be repeated from the seed
  // at the top of its story.
  const random = mulberry32(seed);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)] as T;
  // About half of the time this returns the COINS array itself. The unpush step recognises it by
  // identity and then passes no coin list.
  const pickCoins = () => (random() < 0.5 ? COINS : [pick(COINS)]);
  const story = [`seed ${seed}`];
  const service = createService();
  const { addresses } = service.accountOf(ANN);
  let otherPhone: Saved | null = null;
  let phone = startPhone(service, null);
  phone.user.set(pick([null, ANN]));

  /** The addresses that the user has withdrawn and not published again, with their coins. */
  const takenBack = new Map<string, string>();
  const removed = new Set<string>();
  // Counts pushes and unpushes, so that an unpush can tell whether a newer one began while it was
  // waiting.
  let lastAction = 0;

  const listed = () => getWalletRegistry().wallets;
  const isAnnIn = () => phone.user.get()?.toLowerCase() === ANN;
  const steps: Readonly<Record<string, () => unknown>> = {
    add() {
      const coinId = pick(COINS);
      const derivationPath = pathOf(coinId, pick([0, 1]));
      const address = addressOf(derivationPath);
      // Two coins with two accounts each allow four wallets at most, and a listed one isn't added
      // twice.
      if (listed().some((wallet) => wallet.address === address)) return;
      addWallet({ coinId, label: null, address, derivationPath });
      removed.delete(address);
      story.push(`  ${address}`);
    },
    remove() {
      // While Bob is signed in, the wallet would be withdrawn only from his account.
      if (knownBackup.get().email === BOB || listed().length === 1) return;
      const wallet = pick(listed());
      withdrawWallet(wallet);
      removeWallet(wallet.id);
      removed.add(wallet.address);
      story.push(`  ${wallet.address}`);
    },
    async push() {
      const coins = pickCoins();
      story.push(`  ${coins}`);
      lastAction += 1;
      if (isAnnIn()) {
        // Cleared before the request, because a push whose answer is lost may still have published
        // the addresses. A push by Bob or without a user leaves Ann's account alone, so it clears
        // nothing.
        for (const [address, coin] of takenBack)
          if (coins.includes(coin)) takenBack.delete(address);
      }
      await doPush(phone.begin(), coins).catch(() => {});
    },
    async unpush() {
      const coins = pickCoins();
      story.push(`  ${coins}`);
      lastAction += 1;
      const action = lastAction;
      const isAnn = isAnnIn();
      // Taken before the wait, because wallets can be added or removed until the answer comes.
      const own = listed().filter(({ coinId }) => coins.includes(coinId));
      try {
        await doUnpush(phone.begin(), coins === COINS ? undefined : coins);
      } catch {
        return;
      }
      // Only a confirmed unpush from Ann's account counts. If this is action 1 and a push became
      // action 2 meanwhile, the order at the service is open, so nothing is expected.
      if (!isAnn || action !== lastAction) return;
      for (const { address, coinId } of own) takenBack.set(address, coinId);
    },
    trouble() {
      service.trouble = pick(['none', 'none', 'away', 'answer lost']);
      story.push(`  ${service.trouble}`);
    },
    sign() {
      phone.user.set(pick([null, ANN, ANN, 'Ann@Example.com', BOB]));
      story.push(`  ${phone.user.get()}`);
    },
    look: () => phone.look(),
    restart() {
      const email = phone.user.get();
      // The argument is evaluated first, so the old phone is saved before startPhone clears the
      // stores.
      phone = startPhone(service, phone.stop());
      phone.user.set(email);
    },
    takeOtherPhone() {
      const saved = phone.stop();
      phone = startPhone(service, otherPhone);
      otherPhone = saved;
      phone.user.set(ANN);
    },
  };
  const isAlone = seed % 2 === 1;
  // Names that occur twice are picked twice as often. Runs with an odd seed keep to one phone,
  // which allows a stricter check of removed wallets.
  const names = [...Object.keys(steps), 'add', 'remove', 'restart', 'push'].filter(
    (name) => !isAlone || name !== 'takeOtherPhone',
  );
  for (let count = 0; count < 25; count += 1) {
    const name = pick(names);
    story.push(name);
    // Not awaited, so that the next action can start while this one's requests are still open.
    void steps[name]?.();
    // A request takes 100 ms: waits of 0 and 50 interrupt it, 150 lets a single one finish, and
    // 4000 leaves time for a longer series.
    await wait(pick([0, 50, 150, 4000]));
  }

  service.trouble = 'none';
  phone.user.set(ANN);
  const lists: (readonly WalletEntry[])[] = [];
  // With two phones, the four turns give each phone two. The second lets it see what the other one
  // changed during the first.
  for (let turn = 0; turn < (isAlone ? 1 : 4); turn += 1) {
    if (turn > 0) steps.takeOtherPhone?.();
    for (let round = 0; round < 4; round += 1) {
      // Each round brings the app back to the foreground and reads the published wallets once,
      // with five seconds after each for the requests that follow.
      reportAppState('background');
      reportAppState('active');
      await wait(5000);
      void phone.look();
      await wait(5000);
    }
    lists.push(listed());
    for (const wallet of listed()) {
      // The phone's belief must match the service in both directions: no address wrongly shown as
      // published, and none wrongly shown as missing.
      const isHeld = addresses.list().includes(wallet.address);
      expect(isPushed(wallet), `${wallet.address} ${story.join('\n')}`).toBe(isHeld);
    }
  }
  phone.stop();

  // The last two lists are the final ones of the two phones; a run with one phone has a single
  // list.
  const wallets = lists.slice(-2).flat();
  // A wallet can come back from the list of another account or phone.
  const isOnlyList = isAlone && !story.includes(`  ${BOB}`);
  // If a second phone or Bob's account took part, the filter keeps nothing and this check passes
  // by itself.
  const returned = wallets.filter(({ address }) => isOnlyList && removed.has(address));
  expect(returned, story.join('\n')).toEqual([]);
  // A published address is wrong if the user took it back, or if neither phone lists it any more.
  const isWrong = (address: string) =>
    takenBack.has(address) || !wallets.some((wallet) => wallet.address === address);
  expect(addresses.list().filter(isWrong), story.join('\n')).toEqual([]);
  const { registry } = service.accountOf(ANN);
  // Read from Ann's account at the service, so the check covers what was really stored there and
  // not what the phone recorded as sent.
  const held: readonly string[] = JSON.parse(registry ?? '').wallets.map(nameWallet);
  const isLost = (name: string) => !held.includes(name);
  expect(wallets.map(nameWallet).filter(isLost), story.join('\n')).toEqual([]);
}

test('after random actions no withdrawn address is still published, and the backup has every wallet', async () => {
  // The seeds run one after another, since all runs share the same stores. RUNS sets another
  // number than 150, and the limit for all of them together is ten minutes.
  for (let seed = 1; seed <= Number(process.env.RUNS ?? 150); seed += 1) await live(seed);
}, 600_000);
