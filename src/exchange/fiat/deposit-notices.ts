import { isRecord } from '../../core/parse.ts';
import { createSavedStore, listOf } from '../../core/saved-store.ts';

/**
 * A notice about a purchase for the swap proxy. Without it, nobody converts the deposited ether into REVIV.
 */
export type DepositNotice = {
  /** The buyer's address. */
  readonly eoa: string;
  readonly deposit: string;
  /** The expected amount, in the provider's notation. */
  readonly eth: string | number;
  readonly notedAtMs: number;
};

/** Notices that the proxy hasn't accepted yet. */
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
