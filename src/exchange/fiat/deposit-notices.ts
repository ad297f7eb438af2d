import { isRecord } from '../../core/parse.ts';
import { createSavedStore, listOf } from '../../core/saved-store.ts';

/** What the swap proxy must hear of a purchase, or nobody turns the ether in the deposit into REVIV. */
export type DepositNotice = {
  /** The buyer. */
  readonly eoa: string;
  readonly deposit: string;
  /** How much is to come, as the provider writes it. */
  readonly eth: string | number;
  readonly notedAtMs: number;
};

/** Those that it hasn't heard yet. */
export const depositNotices = createSavedStore<readonly DepositNotice[]>([], listOf(isNotice));

export const noteDeposit = (notice: DepositNotice): void =>
  depositNotices.set([...depositNotices.get(), notice]);

export const forgetDeposit = (notice: DepositNotice): void =>
  depositNotices.set(depositNotices.get().filter((each) => each !== notice));

function isNotice(value: unknown): value is DepositNotice {
  return (
    isRecord(value) &&
    typeof value.eoa === 'string' &&
    typeof value.deposit === 'string' &&
    ['string', 'number'].includes(typeof value.eth) &&
    typeof value.notedAtMs === 'number'
  );
}
