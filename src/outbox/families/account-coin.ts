import type { CoinActivityRow } from '../../chains/coin-activity.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { payNow } from '../engine/pay-now.ts';
import { UNANSWERED_TEXT, UNDONE_TEXT, UNREACHED } from '../engine/trouble-texts.ts';
import type { AccountPayments, CoinFacts, CoinQuote } from './account-payments.ts';
import { PAYMENT_FAMILIES } from './families.ts';

/** One account of one coin on an account-based chain. The type is the same for all these chains. */
export type AccountCoin = Pick<CoinFacts, 'placeholder' | 'mostFee' | 'warnOfUnknown'> & {
  readonly symbol: string;
  readonly name: string;
  readonly decimals: number;
  readonly address: string;
  /**
   * Why the coin can't be sent, translated. `quote`, `checkRecipient` and `send` then fail with this text.
   */
  readonly notOffered?: string;
  readonly validateAddress: (text: string) => boolean;
  /** `to` matters because some chains charge more for the first payment to an address. */
  readonly quote: (to?: string) => Promise<CoinQuote>;
  readonly checkRecipient: AccountPayments['checkRecipient'];
  /** Makes the payment and returns the transaction's id. */
  readonly send: (amountBase: bigint, to: string) => Promise<string>;
  /** The newest payment comes first. */
  readonly getActivity: () => Promise<readonly CoinActivityRow[]>;
};

/**
 * One asset of the account at this address. Without `path` the account's key is at the family's default
 * path. Null if the family has no such accounts. Every call returns a new object.
 */
export function accountCoinFor(
  asset: SendAsset,
  address: string,
  path?: string | undefined,
): AccountCoin | null {
  const family = PAYMENT_FAMILIES[asset.family];
  if (!('placeholder' in family) || address === '') return null;
  const { symbol, name, decimals } = asset;
  const { placeholder, isAddress: validateAddress } = family;
  const facts = { symbol, name, decimals, address, placeholder, validateAddress };
  if ('notOffered' in family) {
    const notOffered = family.notOffered();
    const refuse = () => Promise.reject(new Error(notOffered));
    return {
      ...facts,
      notOffered,
      quote: refuse,
      checkRecipient: refuse,
      send: refuse,
      getActivity: async () => [],
    };
  }
  return {
    ...facts,
    mostFee: family.mostFee,
    warnOfUnknown: family.warnOfUnknown,
    quote: (to) => family.quote(address, asset, to),
    checkRecipient: family.checkRecipient,
    getActivity: () => family.getActivity(address, asset),
    async send(amountBase, to) {
      const outcome = await payNow({
        asset,
        fromAddress: address,
        derivationPath: path,
        to: to.trim(),
        amountBase: String(amountBase),
      });
      if (outcome.kind === 'sent') return outcome.hash;
      if (outcome.kind === 'changed') throw new Error(outcome.reason);
      const reason = outcome.kind === 'unanswered' ? outcome.reason : undefined;
      throw new Error(reason ?? TROUBLE[outcome.kind]);
    },
  };
}

const TROUBLE = {
  failed: UNDONE_TEXT,
  unanswered: UNANSWERED_TEXT,
  unreached: UNREACHED,
};
