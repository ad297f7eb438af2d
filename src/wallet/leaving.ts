import { isSameAddress } from '../chains/same-address.ts';
import { createStore } from '../core/store.ts';
import type { Family } from './send-asset.ts';

/** What a payment of this phone takes out of an address, from its signature until balances count it. */
export type Leaving = {
  /** The payment's. */
  readonly id: string;
  readonly family: Family;
  readonly from: string;
  /** It is paid from the family's own default address. */
  readonly isFromDefault: boolean;
  readonly takes: readonly LeavingAmount[];
  /** When it landed, in ms. */
  readonly landedAt?: number;
  readonly purpose?: string;
  /** Nobody sends it any more: it is off no balance, unless it lands all the same. */
  readonly isLeft?: true;
};

export type LeavingAmount = {
  /** The asset's. */
  readonly key: string;
  /** In base units, as decimal digits; the fee is the most that it may be. */
  readonly amountBase: string;
  readonly feeBase: string;
};

/** A balance as it was read. */
export type Reading = {
  readonly balance: string;
  /** The payments that it counts already, by id. Absent in what older versions of the app have saved. */
  readonly counts?: readonly string[];
  /** The balance that was read before it: a node that is behind may tell it once more. */
  readonly before?: Omit<Reading, 'before'>;
};

/** What is left of a balance, both in base units. */
export type Left = {
  readonly balance: string;
  /** What is on its way to somebody and hasn't landed, without its fees; absent when nothing is. */
  readonly pending?: string;
};

const leaving = createStore<readonly Leaving[]>([]);

export const getLeaving = leaving.get;
export const subscribeLeaving = leaving.subscribe;

/** Whether the network counts a payment as paid; null when nobody can tell. */
type FindOut = (id: string) => Promise<boolean | null>;
let findOut: FindOut = async () => null;

/** For the engine of payments alone: what it knows is what every balance shows. */
export function setLeaving(now: readonly Leaving[], hasArrived: FindOut): void {
  findOut = hasArrived;
  const before = new Map(leaving.get().map((one) => [JSON.stringify(one), one]));
  const next = now.map((one) => before.get(JSON.stringify(one)) ?? one);
  const isSame = next.length === before.size && next.every((one, at) => one === leaving.get()[at]);
  if (!isSame) leaving.set(next);
}

/** `owner` is an address; without it, it is the family's default one. */
export const leavingFrom = (assetKey: string, owner?: string | undefined): readonly Leaving[] =>
  leaving
    .get()
    .filter(
      ({ takes, family, from, isFromDefault }) =>
        takes.some(({ key }) => key === assetKey) &&
        (owner === undefined ? isFromDefault : isSameAddress(family, from, owner)),
    );

/** Takes off what the balance doesn't count yet: each payment once. */
export function takeOff(
  { balance, counts }: Reading,
  assetKey: string,
  payments: readonly Leaving[],
): Left {
  const isCounted = ({ id, landedAt }: Leaving) =>
    counts ? counts.includes(id) : landedAt !== undefined;
  const sum = (some: readonly Leaving[], count: (taken: LeavingAmount) => bigint): bigint =>
    some
      .flatMap(({ takes }) => takes.filter(({ key }) => key === assetKey))
      .reduce((total, taken) => total + count(taken), 0n);
  const wanted = payments.filter(({ isLeft }) => !isLeft);
  const uncounted = wanted.filter((payment) => !isCounted(payment));
  const left =
    BigInt(balance) -
    sum(uncounted, ({ amountBase, feeBase }) => BigInt(amountBase) + BigInt(feeBase));
  const open = wanted.filter(({ landedAt }) => landedAt === undefined);
  const pending = sum(open, ({ amountBase }) => BigInt(amountBase));
  return {
    balance: String(left > 0n ? left : 0n),
    ...(pending > 0n && { pending: String(pending) }),
  };
}

/** For so long some nodes may not know yet that a payment has landed. */
const NODES_LAG_MS = 2 * 60_000;

/**
 * Finds out which payments a balance counts that has just been read. As long as it doesn't change, it
 * counts nothing new; once it does, the network is asked about each payment. Some nodes are ahead of the
 * one that told the balance, and others behind: what the amounts say holds.
 */
export async function judgeBalance(
  balance: string,
  assetKey: string,
  last: Reading | undefined,
  payments: readonly Leaving[],
): Promise<Reading> {
  if (payments.length === 0) return { balance, counts: [] };
  const known = [last, last?.before].find((reading) => reading?.balance === balance);
  const before = known ?? last;
  const isLongAgo = ({ landedAt = Number.POSITIVE_INFINITY }: Leaving) =>
    Date.now() - landedAt > NODES_LAG_MS;
  const isCounted = async (payment: Leaving): Promise<boolean> => {
    if (isLongAgo(payment)) return true;
    if (before?.counts?.includes(payment.id)) return true;
    if (known) return known.counts === undefined && payment.landedAt !== undefined;
    return (await findOut(payment.id)) ?? isLower(balance, assetKey, before, payment);
  };
  const answers = await Promise.all(payments.map(isCounted));
  const told = payments.filter((_, at) => answers[at]).map(({ id }) => id);
  const open = payments.filter((payment) => !isLongAgo(payment));
  const explained = [last, last?.before].map(
    (reading) => reading && explain(balance, assetKey, reading, open, told),
  );
  const counts = known ? told : (explained.find((fitting) => fitting) ?? told);
  const now = { balance, counts };
  const other = known === last ? last?.before : last;
  return other ? { ...now, before: { balance: other.balance, counts: other.counts } } : now;
}

/** With more payments at once, there are too many ways to add them up. */
const MOST_ADDED = 10;

/**
 * The payments that make a balance of an earlier one, as near to what the network told as can be. Null
 * where nothing fits: then other money has come or gone, too.
 */
function explain(
  balance: string,
  assetKey: string,
  earlier: Reading,
  open: readonly Leaving[],
  told: readonly string[],
): readonly string[] | null {
  if (open.length > MOST_ADDED || !earlier.counts) return null;
  const lost = BigInt(earlier.balance) - BigInt(balance);
  const settled = told.filter((id) => open.every((payment) => payment.id !== id));
  // What is gone since the earlier balance: at least this, and at most that, as no fee is known exactly.
  let ways = [{ counts: settled, changes: 0, least: 0n, most: 0n }];
  for (const { id, takes } of open) {
    const { amountBase = '0', feeBase = '0' } = takes.find(({ key }) => key === assetKey) ?? {};
    const least = BigInt(amountBase);
    const most = least + BigInt(feeBase);
    const wasCounted = earlier.counts.includes(id);
    ways = ways.flatMap((way) =>
      [true, false].map((isCounted) => ({
        counts: isCounted ? [...way.counts, id] : way.counts,
        changes: way.changes + (isCounted === told.includes(id) ? 0 : 1),
        least: way.least + (isCounted ? least : 0n) - (wasCounted ? most : 0n),
        most: way.most + (isCounted ? most : 0n) - (wasCounted ? least : 0n),
      })),
    );
  }
  const fitting = ways.filter(({ least, most }) => least <= lost && lost <= most);
  return fitting.toSorted((a, b) => a.changes - b.changes)[0]?.counts ?? null;
}

/** Nobody can tell: a balance that is lower by the amount has most likely lost just that. */
function isLower(
  balance: string,
  assetKey: string,
  last: Reading | undefined,
  { takes }: Leaving,
): boolean {
  if (!last) return false;
  const amount = takes.find(({ key }) => key === assetKey)?.amountBase ?? '0';
  return BigInt(balance) <= BigInt(last.balance) - BigInt(amount) && balance !== last.balance;
}
