/*
 * Connects the shared fiat form to the purchase of coins and swaps it for a watch panel once an
 * order exists. REVIV takes a detour: the provider pays ETH to a deposit address, so ordering
 * waits for that address and leaves a notice about the deposit. The REVIV balance is read before
 * the order is placed and handed to the panel for comparison.
 */
import { useRef } from 'react';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import type { ModeProps } from '../modes.tsx';
import { FIAT_CRYPTOS, REVIV, tickerOf } from './coins.ts';
import { noteDeposit } from './deposit-notices.ts';
import { FiatForm } from './FiatForm.tsx';
import { showCoin } from './show-coin.ts';
import { useFiatForm } from './use-fiat-form.ts';
import { readReviv } from './use-purchase.ts';
import { useReviv } from './use-reviv.ts';
import { WatchPanel } from './WatchPanel.tsx';
import { BUY } from './ways.ts';

type Props = Pick<ModeProps, 'accounts' | 'initialAsset' | 'onBack'>;

/** Buys coins with money. The provider sends them to the address in the form. */
export function BuyMode({ accounts, initialAsset, onBack }: Props) {
  // REVIV can only be bought on Base, whichever chain the user came from.
  const first = initialAsset?.symbol === REVIV ? REVIV : tickerOf(FIAT_CRYPTOS, initialAsset);
  const form = useFiatForm(BUY, accounts, first, initialAsset);
  const { deposit, gainOf } = useReviv(form);
  const { step } = form;
  const isReviv = form.ticker === REVIV;
  // A ref, because the reading must survive the change from form to panel but needs no render of
  // its own.
  const held = useRef<Promise<string | null>>(Promise.resolve(null));

  async function buy(): Promise<void> {
    // Started before the order, so that coins arriving early don't count as already held. It isn't
    // awaited, so a slow node doesn't delay the order.
    if (isReviv) held.current = readReviv(form.fields.address.trim());
    // For REVIV the deposit address goes along as the payout target, while the user's address
    // comes back as `address`. Without an order nothing may be noted.
    const order = await form.order(isReviv ? deposit : undefined);
    if (!order) return;
    const { coin, address, paidTo, offer } = order;
    if (isReviv) {
      const notice = { eoa: address, deposit: paidTo, eth: offer.amountExpectedTo };
      noteDeposit({ ...notice, notedAtMs: Date.now() });
    }
    showCoin(coin, accounts, address);
  }

  if (step.kind === 'ordered') {
    const finish = () => {
      // Clears the finished order before leaving, because the step would otherwise still be
      // "ordered".
      form.startOver();
      onBack();
    };
    return <WatchPanel order={step.order} held={held.current} onDone={finish} />;
  }
  return (
    <FiatForm
      form={form}
      hint={isReviv ? describeDeposit(deposit) : undefined}
      gainOf={isReviv ? gainOf : ({ amountExpectedTo }) => amountExpectedTo}
      canOrder={form.canOrder && (!isReviv || deposit !== null)}
      onOrder={() => void buy()}
    />
  );
}

const describeDeposit = (deposit: string | null): string =>
  deposit === null
    ? t('Preparing your REVIV deposit address…')
    : t(
        'Card purchases deliver ETH on Base to your deposit {address}; it converts to REVIV automatically.',
        { address: shortAddr(deposit, 8) },
      );
