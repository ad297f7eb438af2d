import { estimateFee, feeUnitOf } from '../chains/evm/rpc.ts';
import { parseDecimalToBaseUnits } from '../core/amount-input.ts';
import { formatAmount } from '../core/format/amount.ts';
import { en } from '../core/text.ts';
import { t } from '../i18n/translate.ts';
import { useSenderBalance } from '../outbox/form/use-sender-balance.ts';
import { toast } from '../ui/toast.tsx';
import { type AccountMap, accountForFamily } from '../wallet/accounts.ts';
import { availableBaseFor, getEtrHolds } from '../wallet/holds.ts';
import { readAvailable } from '../wallet/read-counted.ts';
import type { SendAsset } from '../wallet/send-asset.ts';
import { ExchangeError } from './exchange-error.ts';
import { MOST_COSTS } from './jupiter/check-swap.ts';
import { useVerified } from './use-verified.ts';

const NO_BALANCE = en('Balance unavailable. Check your connection and try again.');
const NO_FEE = en('Could not read the network fee. Try again.');

/** More gas than any trade needs. */
const MOST_GAS = 500_000n;

/** The balance of an asset that the user can sell. */
export function useSoldAsset(listed: SendAsset, accounts: AccountMap) {
  const asset = useVerified(listed);
  const sender = useSenderBalance(listed, accountForFamily(accounts, listed.family), undefined);
  const balance = spendable(listed, sender.balance);
  return {
    /** The asset with the decimals from its contract. */
    asset,
    /** As text; null while it is unknown. */
    balance: balance && formatAmount(balance, asset.decimals),
    isLoading: sender.isLoading,
    /** The balance minus the network fee of the trade itself, as text. Null if that is unknown. */
    async findMost(): Promise<string | null> {
      if (balance === null) return null;
      try {
        const most = BigInt(balance) - (asset.native ? await feeToKeep(asset) : 0n);
        return formatAmount(most > 0n ? most : 0n, asset.decimals);
      } catch {
        toast(t(NO_FEE), 'error');
        return null;
      }
    },
  };
}

/** The line about the balance below an amount. */
export function describeBalance({
  balance,
  isLoading,
  asset: { symbol },
}: Pick<ReturnType<typeof useSoldAsset>, 'balance' | 'isLoading' | 'asset'>): string {
  if (balance !== null) return t('Balance: {balance} {symbol}', { balance, symbol });
  return isLoading ? t('Loading balance…') : t('Balance: unavailable');
}

/**
 * Converts a typed amount to base units. Throws a text for the user, and `noAmount` if the field is empty.
 */
export function readAmount(text: string, decimals: number, noAmount: string): string {
  let base: string;
  try {
    base = parseDecimalToBaseUnits(text, decimals);
  } catch (error) {
    throw new ExchangeError((error as Error).message);
  }
  if (base === '0') throw new ExchangeError(noAmount);
  return base;
}

/** Throws a text for the user if his balance is too low. */
export async function checkSpendable(
  asset: SendAsset,
  amountBase: string,
  accounts: AccountMap,
): Promise<void> {
  const left = await readAvailable(asset, accountForFamily(accounts, asset.family));
  const balance = spendable(asset, left?.balance ?? null);
  if (balance === null) throw new ExchangeError(NO_BALANCE);
  if (BigInt(amountBase) > BigInt(balance)) {
    throw new ExchangeError(t('Insufficient {symbol} balance.', { symbol: asset.symbol }));
  }
}

/** The balance minus the amount that open e-transfers reserve. */
const spendable = ({ chainId, contract }: SendAsset, balance: string | null): string | null =>
  availableBaseFor(getEtrHolds(), chainId, contract, balance);

const feeToKeep = async ({ family, chainId }: SendAsset): Promise<bigint> =>
  family === 'solana' ? MOST_COSTS : MOST_GAS * feeUnitOf(await estimateFee(chainId));
