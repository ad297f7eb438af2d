import { useState } from 'react';
import { estimateFee, feeUnitOf } from '../../chains/evm/rpc.ts';
import { parseAmountInput, parseDecimalToBaseUnits } from '../../core/amount-input.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { useSenderBalance } from '../../outbox/form/use-sender-balance.ts';
import { toast } from '../../ui/toast.tsx';
import { type AccountMap, accountForFamily } from '../../wallet/accounts.ts';
import { getAssetBalance } from '../../wallet/balance/read.ts';
import { startRefresh } from '../../wallet/balance/refresh.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import { availableBaseFor, getEtrHolds } from '../../wallet/holds.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';
import { MOST_COSTS } from '../jupiter/check-swap.ts';
import type { DexConfig } from '../proxy/config.ts';
import type { SwapOrder } from './quotes.ts';
import { isOneChain, type Pair, pickAsset } from './swap-assets.ts';
import type { SwapRequest } from './swap-flow.ts';
import { useEstimate } from './use-estimate.ts';
import { useVerified } from './use-verified.ts';

const NO_AMOUNT = en('Enter an amount to swap.');
const NO_BALANCE = en('Balance unavailable. Check your connection and try again.');
const NO_FEE = en('Could not read the network fee. Try again.');
const TWO_CHAINS = en('Cross-chain swaps use Bridge, not Swap.');
const NO_SOLANA = en('Solana account unavailable. Unlock and try again.');

/** More gas than any swap takes. */
const MOST_GAS = 500_000n;

type Options = {
  readonly start: Pair;
  readonly accounts: AccountMap;
  readonly config: DexConfig | null;
  readonly onChange: () => void;
};

/** What is swapped for what, and what that gives now. */
export function useSwapForm({ start, accounts, config, onChange }: Options) {
  const [pair, setPair] = useState(start);
  const [amount, setAmount] = useState('');
  const sell = useVerified(pair.sell);
  const buy = useVerified(pair.buy);
  const address = accountForFamily(accounts, sell.family);
  const sender = useSenderBalance(pair.sell, address, undefined);
  const balance = spendable(sell, sender.balance);

  const isPossible = isOneChain(pair) && sell.key !== buy.key;
  const sellAmount = parseAmountInput(amount, sell.decimals);
  const estimate = useEstimate(
    isPossible && sellAmount !== '0' ? { sell, buy, sellAmount, address, config } : null,
  );

  function change(next: { readonly pair?: Pair; readonly amount?: string }): void {
    if (next.pair) setPair(next.pair);
    if (next.amount !== undefined) setAmount(next.amount);
    onChange();
  }

  /** The order as it stands now. Throws a text for the user. */
  async function prepare(): Promise<SwapRequest> {
    const [soldDecimals, boughtDecimals] = await Promise.all([
      verifiedDecimals(pair.sell),
      verifiedDecimals(pair.buy),
    ]);
    const order: SwapOrder = {
      sell: { ...pair.sell, decimals: soldDecimals },
      buy: { ...pair.buy, decimals: boughtDecimals },
      sellAmount: readAmount(amount, soldDecimals),
      address,
      config,
    };
    await checkOrder(order, accounts);
    if (sell.family === 'solana') return { order, aggregator: 'jupiter' };
    return { order, aggregator: estimate.value?.aggregator === 'lifi' ? 'lifi' : 'zerox' };
  }

  async function fillMax(): Promise<void> {
    if (balance === null) return;
    try {
      const most = BigInt(balance) - (sell.native ? await feeToKeep(sell) : 0n);
      change({ amount: formatAmount(most > 0n ? most : 0n, sell.decimals) });
    } catch {
      toast(t(NO_FEE), 'error');
    }
  }

  return {
    sell,
    buy,
    amount,
    /** As text to show; null while nobody could tell. */
    balance: balance && formatAmount(balance, sell.decimals),
    isLoading: sender.isLoading,
    estimate,
    isOneChain: isOneChain(pair),
    canReview: isPossible && amount.trim() !== '',
    pick: (side: keyof Pair, asset: SendAsset) => change({ pair: pickAsset(pair, side, asset) }),
    flip: () => change({ pair: { sell: pair.buy, buy: pair.sell } }),
    type: (next: string) => change({ amount: next }),
    fillMax,
    clear: () => setAmount(''),
    prepare,
  };
}

function readAmount(amount: string, decimals: number): string {
  try {
    return parseDecimalToBaseUnits(amount, decimals);
  } catch (error) {
    throw new ExchangeError((error as Error).message);
  }
}

async function checkOrder(order: SwapOrder, accounts: AccountMap): Promise<void> {
  const { sell, sellAmount, address } = order;
  if (sellAmount === '0') throw new ExchangeError(NO_AMOUNT);
  if (!isOneChain(order)) throw new ExchangeError(TWO_CHAINS);
  if (sell.family === 'solana' && !address) throw new ExchangeError(NO_SOLANA);
  const balance = spendable(sell, await getAssetBalance(sell, accounts, startRefresh(true)));
  if (balance === null) throw new ExchangeError(NO_BALANCE);
  if (BigInt(sellAmount) > BigInt(balance)) {
    throw new ExchangeError(t('Insufficient {symbol} balance.', { symbol: sell.symbol }));
  }
}

/** Without what the user's open e-transfers hold back. */
const spendable = ({ chainId, contract }: SendAsset, balance: string | null): string | null =>
  availableBaseFor(getEtrHolds(), chainId, contract, balance);

/** What the network takes for the swap itself. */
const feeToKeep = async ({ family, chainId }: SendAsset): Promise<bigint> =>
  family === 'solana' ? MOST_COSTS : MOST_GAS * feeUnitOf(await estimateFee(chainId));
