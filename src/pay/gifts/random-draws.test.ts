/*
 * Plays lucky draws from both ends: a giver sends the shares, and friends' phones claim them
 * through a network that loses, repeats and delays requests, while their apps are closed at
 * random. Each phone repeats its claim until it holds a share of one draw, then goes on to the
 * next. At the end the network is repaired, and the states of the transfers are compared with the
 * balances. All phones of a run share one `door` object and one random source seeded with the run
 * number.
 */
import { expect, test, vi } from 'vitest';
import { claimMac } from '../../core/claims.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { httpRequest } from '../../platform/http.ts';
import { createQueue } from '../../platform/one-by-one.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { baseChain, type Disk, startSender } from '../etransfer/release/test-sender.ts';

const world = startTestWorld();
/** Set `RUNS=200` to search for rare faults. */
const RUNS = Number(process.env.RUNS ?? 4);
const CODE = 'ABCDEFGH';
const FRIENDS = 3;
/**
 * The refusal is only in the body: `Response.json` answers with status 200.
 */
const TOO_OFTEN = { success: false, response: { error: 'Too many attempts. Try again later.' } };

/**
 * `isLossy` is changed during a run. `startPhone` calls `throughDoor` anew for each request, so a
 * change counts from the next request on.
 */
type Door = { isLossy: boolean; readonly random: () => number; readonly port: string };

/** An unreliable claim page: requests get lost, arrive twice or are refused, and answers are late or lost. */
function throughDoor({ isLossy, random, port }: Door): typeof httpRequest {
  const origin = `http://app.dadu.localhost:${port}`;
  return async (url, options) => {
    const init = { ...options, headers: { ...options?.headers, origin } };
    // The faults are drawn one after the other, so each share applies to the requests that got
    // past the earlier ones. Without losses no random number is used up.
    const isBad = (share: number) => isLossy && random() < share;
    if (isBad(0.2)) throw new TypeError('Failed to fetch');
    if (isBad(0.1)) return Response.json(TOO_OFTEN);
    // The duplicate runs alongside the real request, and its result is ignored.
    if (isBad(0.2)) void httpRequest(url, init).catch(() => {});
    const answer = await httpRequest(url, init);
    // Here the service has already handled the request, but the phone sees the same error as for
    // one that never left.
    if (isBad(0.3)) throw new TypeError('Failed to fetch');
    if (isBad(0.3)) await new Promise((resolve) => setTimeout(resolve, random() * 8000));
    return answer;
  };
}

/** Each start imports its own copy of the modules, so only one start can run at a time. */
const inTurn = createQueue();

/** Starts a friend's phone with its stored data. */
const startFriend = (...phone: Parameters<typeof startPhone>) => inTurn(() => startPhone(...phone));

async function startPhone(address: string, disk: { transfers: string | null }, door: Door) {
  // The imports below must follow the reset, to get fresh modules with empty state. `throughDoor`
  // keeps the `httpRequest` imported at the top, whose client isn't replaced, so a request doesn't
  // run through the door twice.
  vi.resetModules();
  const [http, store, { findShare }, { submitClaim }] = await Promise.all([
    import('../../platform/http.ts'),
    import('../etransfer/etransfer-store.ts'),
    import('../etransfer/claim/find-share.ts'),
    import('../etransfer/claim/submit-claim.ts'),
  ]);
  // Running code can't be stopped from outside, so a closed phone is cut off instead: it sends
  // nothing, gets no answers and no longer writes to the disk, which its successor uses.
  let isAlive = true;
  http.replaceHttpClient(async (url, init) => {
    const answer = isAlive && (await throughDoor(door)(url, init));
    // A request still arrives after the app was closed, but its answer is lost.
    return answer && isAlive ? answer : new Promise(() => {});
  });
  store.hydrateEtransferStore(disk.transfers);
  store.subscribeEtransferStore(() => {
    if (isAlive) disk.transfers = store.etransferStoreToJson();
  });
  return {
    end(): void {
      isAlive = false;
    },
    /** Opens the gift and presses "Claim funds", like the screen does. True once the friend has a share. */
    async claim(shares: readonly (readonly [string, string])[], to: string): Promise<boolean> {
      const { phase, token, code } = await findShare(shares, { address });
      // "dead" means no share yet, so the caller tries again. Any other phase without a card
      // counts as having one.
      if (phase.kind !== 'card') return phase.kind !== 'dead';
      // The code covers the destination, so both must be made from the same `to`.
      const mac = claimMac(token, code, to);
      return (await submitClaim(token, { destination: to, mac }, address)).success;
    },
  };
}

test.each(Array.from({ length: RUNS }, (_, run) => run + 1))(
  'run %i: despite lost requests, three friends get one share each, and each is paid once',
  { timeout: 60_000 },
  async (run) => {
    const { services } = world;
    const random = mulberry32(run);
    /**
     * Both phones have the same recovery phrase, but learn only from the service what the other has
     * claimed.
     */
    const hasTwoPhones = run % 2 === 0;
    const disk: Disk = { outbox: null, transfers: null };
    const giver = await startSender({ services, disk });
    const usdc = baseChain(services).token('USDC');
    // The first draw has a share for each friend, the second has four for three friends, so one
    // must stay open there.
    const draws = [0, 1].map((draw) =>
      Array.from({ length: FRIENDS + draw }, (_, at) => {
        const token = giver.send(`d${run}-${draw}-${at}`, `0.0${at + 1}`, 'usdc_base');
        return [token, CODE] as const;
      }),
    );
    const { port } = new URL(services.etransfers.emails.at(-1)?.link ?? '');
    const door: Door = { isLossy: true, random, port };
    const close = await giver.lieOpen(() => door.isLossy && random() < 0.3);

    // One digit for the kind, 19 for the run and 20 for the friend make 40. The last 20 are the
    // same for both addresses of a friend.
    const addressOf = (friend: number, kind: string) =>
      `0x${kind}${run.toString(16).padStart(19, '0')}${friend.toString(16).padStart(20, '0')}`;
    const friends = Array.from({ length: FRIENDS }, (_, at) => ({
      address: addressOf(at, 'a'),
      other: addressOf(at, 'b'),
      disk: { transfers: null },
    }));

    const heldByAll = () =>
      friends
        .flatMap(({ address, other }) => [address, other])
        .reduce((sum, owner) => sum + usdc.balanceOf(owner), 0n);
    const heldBefore = heldByAll();

    async function live({ address, other, disk: own }: (typeof friends)[number]) {
      let phone = await startFriend(address, own, door);
      for (const shares of draws) {
        for (let tries = 0; ; tries += 1) {
          if (tries > 500) throw new Error('no share in 500 tries');
          // The friend may choose another address, and the app may be closed at any time.
          const to = !hasTwoPhones && random() < 0.5 ? other : address;
          // A lost request counts as a failed try. The catch also covers a claim that is abandoned
          // when the app closes.
          const claiming = phone.claim(shares, to).catch(() => false);
          const ended = random() < 0.3 && passLater(random() * 3000);
          // If the app closes first, the race yields false and the same share is tried again after
          // a restart with the stored data.
          const isDone = await (ended ? Promise.race([claiming, ended]) : claiming);
          if (isDone) break;
          if (ended) {
            phone.end();
            phone = await startFriend(address, own, door);
          }
          await passLater(random() * 5000);
        }
      }
    }
    // The second phone has the same addresses but its own empty disk.
    const phones = friends.flatMap((friend) =>
      hasTwoPhones ? [friend, { ...friend, disk: { transfers: null } }] : [friend],
    );
    await hurry(Promise.all(phones.map(live)));
    door.isLossy = false;
    // Deliveries still under way get three minutes on the repaired network.
    await passTime(180_000);

    let due = 0n;
    for (const shares of draws) {
      const taken = shares
        .flatMap(([token]) => services.etransfers.find(token) ?? [])
        .filter(({ status }) => status !== 'open');
      due += taken.reduce((sum, { amountBase }) => sum + amountBase, 0n);
      // This checks the number as well as the state: a fourth share taken from the second draw
      // would fail here.
      expect(taken.map(({ status }) => status)).toEqual(Array(FRIENDS).fill('delivered'));
      const owners = taken.map(({ destination }) => destination.slice(-20));
      // Comparing only the friend's digits reveals a friend who took two shares with two
      // addresses.
      expect(new Set(owners).size, String(owners)).toBe(FRIENDS);
    }
    // A share paid twice would raise the balances above `due`. The first draw always adds 0.01 +
    // 0.02 + 0.03 = 0.06.
    expect(heldByAll() - heldBefore).toBe(due);
    close();
    giver.end();
  },
);

/**
 * Resolves to false, so that closing the app never looks like a successful claim.
 */
const passLater = (ms: number): Promise<false> =>
  new Promise((resolve) => setTimeout(() => resolve(false), ms));
