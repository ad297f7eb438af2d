import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

/** What the swap proxy must hear of a purchase, or nobody turns the ether in the deposit into REVIV. */
export type DepositNotice = {
  /** The buyer. */
  readonly eoa: string;
  readonly deposit: string;
  /** How much is to come, as the provider writes it. */
  readonly eth: string | number;
  readonly notedAtMs: number;
};

const notices = createStore<readonly DepositNotice[]>([]);

/** Those that it hasn't heard yet. */
export const getDepositNotices = notices.get;
export const subscribeDepositNotices = notices.subscribe;

export const noteDeposit = (notice: DepositNotice): void => notices.set([...notices.get(), notice]);

export const forgetDeposit = (notice: DepositNotice): void =>
  notices.set(notices.get().filter((each) => each !== notice));

/** Damaged entries go, the others stay. */
export function hydrateDepositNotices(text: string | null): void {
  const saved = parseJson(text);
  if (Array.isArray(saved)) notices.set(saved.filter(isNotice));
}

export const depositNoticesToJson = (): string => JSON.stringify(notices.get());

/** The wallet was erased. */
export const clearDepositNotices = (): void => notices.set([]);

const isNotice = (value: unknown): value is DepositNotice =>
  isRecord(value) &&
  typeof value.eoa === 'string' &&
  typeof value.deposit === 'string' &&
  ['string', 'number'].includes(typeof value.eth) &&
  typeof value.notedAtMs === 'number';
