import { isSameAddress } from '../chains/same-address.ts';
import { msSince } from '../core/ms-since.ts';
import { createStore } from '../core/store.ts';
import type { Family } from './send-asset.ts';

/**
 * The amounts that a payment takes from an address. They are subtracted from its balance from the signature
 * until the chain's own balance reflects the payment.
 */
export type Leaving = {
  /** The id of the payment. */
  readonly id: string;
  readonly family: Family;
  readonly from: string;
  /** Whether the payment comes from the family's default address. */
  readonly isFromDefault: boolean;
  readonly takes: readonly LeavingAmount[];
  /** When the payment landed, in ms. */
  readonly landedAt?: number;
  readonly purpose?: string;
  /** The payment was given up. It isn't subtracted from the balance, unless it lands all the same. */
  readonly isLeft?: true;
};

export type LeavingAmount = {
  /** The key of the asset. */
  readonly key: string;
  /** In base units, as decimal digits. The fee is the highest possible one. */
  readonly amountBase: string;
  readonly feeBase: string;
};

/** A balance as a node reported it. */
export type Reading = {
  readonly balance: string;
  /**
   * The ids of payments that this balance already reflects. Absent in data that older versions of the app
   * have saved.
   */
  readonly counts?: readonly string[];
  /** The balance of the previous read. A node that is behind may report it once more. */
  readonly before?: Omit<Reading, 'before'>;
};

/** A balance without the amounts of pending payments, in base units. */
export type Left = {
  readonly balance: string;
  /** The sum of outgoing payments that haven't landed, without fees; absent if there are none. */
  readonly pending?: string;
};

const leaving = createStore<readonly Leaving[]>([]);

export const getLeaving = leaving.get;
export const subscribeLeaving = leaving.subscribe;

/** Asks the network whether a payment has landed; null if nobody can tell. */
type FindOut = (id: string) => Promise<boolean | null>;
let findOut: FindOut = async () => null;

/**
 * Only for the payment engine, which reports its pending payments here. Every displayed balance depends on
 * them.
 */
export function setLeaving(now: readonly Leaving[], hasArrived: FindOut): void {
  findOut = hasArrived;
  const before = new Map(leaving.get().map((one) => [JSON.stringify(one), one]));
  const next = now.map((one) => before.get(JSON.stringify(one)) ?? one);
  const isSame = next.length === before.size && next.every((one, at) => one === leaving.get()[at]);
  if (!isSame) leaving.set(next);
}

/** The payments that leave an address. Without `owner` it is the family's default address. */
export const leavingFrom = (assetKey: string, owner?: string | undefined): readonly Leaving[] =>
  leaving
    .get()
    .filter(
      ({ takes, family, from, isFromDefault }) =>
        takes.some(({ key }) => key === assetKey) &&
        (owner === undefined ? isFromDefault : isSameAddress(family, from, owner)),
    );

/** Subtracts each payment that the balance doesn't reflect yet. */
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

/** For this long after a payment has landed, some nodes may still report the old balance. */
const NODES_LAG_MS = 2 * 60_000;

/**
 * Finds out which payments a newly read balance already reflects. An unchanged balance reflects no further
 * payment. After a change, or if an older version has saved the balance, the network is asked about each
 * payment. Different nodes may give the answers and the balance. Where they contradict each other, the
 * amounts decide.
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
  const isLongAgo = ({ landedAt }: Leaving) =>
    landedAt !== undefined && msSince(landedAt) > NODES_LAG_MS;
  const isCounted = async (payment: Leaving): Promise<boolean> => {
    if (isLongAgo(payment)) return true;
    if (before?.counts?.includes(payment.id)) return true;
    if (known?.counts) return false;
    const hasArrived = await findOut(payment.id);
    if (hasArrived !== null) return hasArrived;
    return known ? payment.landedAt !== undefined : isLower(balance, assetKey, before, payment);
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

/** The number of combinations grows exponentially, so with more payments at once they aren't compared. */
const MOST_ADDED = 10;

/**
 * Finds the payments that explain the difference between two balances, as close to the network's answers as
 * possible. Null if no combination fits, because other money has come or gone as well.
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
  // The fees aren't known exactly, so each combination explains a difference between `least` and `most`.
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

/**
 * Used when the network can't tell: a balance that fell by at least the amount most likely reflects the
 * payment.
 */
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
