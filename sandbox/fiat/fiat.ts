/*
 * Sets up two desks over one set of coins: one sells coins to customers, the other buys coins from
 * them. A desk checks and records an order, then calls `open` here, which returns the order's page
 * and keeps its state in a closure. A purchase is settled by pressing the button, a sale by coins
 * that arrive at an address made for that order.
 */
import { parseUnits } from 'viem';
import { FIAT_COUNTRIES } from '../../src/exchange/fiat/places.ts';
import type { Settings } from '../../src/settings.ts';
import type { Service } from '../server.ts';
import { createCoins, type World } from './coins.ts';
import { createDesk } from './desk.ts';
import { checkoutPage, payoutPage } from './pages.ts';
import { answerBuyer, answerSeller, CURRENCIES } from './providers.ts';

/** The app's own services for buying and selling coins, with the pages of the providers. */
export function createFiat(
  settings: Settings,
  { apps, ...world }: World & { readonly apps: Service },
) {
  const coins = createCoins(world);
  // Coins without `pay`, such as LTC, are left out, so a wish to buy one gets the desk's
  // `currency` error. The sell desk takes them all.
  const buyable = new Map([...coins].filter(([, { pay }]) => pay));

  const buy = createDesk({
    origin: settings.buyOrigin,
    coins: buyable,
    answerAll: answerBuyer,
    names: { offers: 'offers', order: 'buy', address: 'walletAddress' },
    queries: {
      currencies: {
        keys: [],
        answer: () => [
          ...Object.entries(CURRENCIES).map(([ticker, [name]]) => ({ type: 'fiat', ticker, name })),
          ...[...buyable.keys()].map((ticker) => ({ type: 'crypto', ticker, name: ticker })),
        ],
      },
      validate: {
        keys: ['crypto', 'walletAddress'],
        // Looks in all coins, not just the buyable ones. An unknown ticker gives false.
        answer: ({ crypto = '', walletAddress = '' }) => ({
          result: coins.get(crypto)?.isAddress(walletAddress) ?? false,
        }),
      },
    },
    open({ address, gain, crypto, amount, fiat }, coin) {
      let isPaid = false;
      // Runs when the order is placed, before any payment. Among the coins here, ETHBASE has such
      // a step.
      coin.open?.(address);
      return {
        draw: () => checkoutPage(`${amount} ${fiat}`, `${gain} ${crypto}`, address, isPaid),
        press(exchange) {
          if (isPaid) return undefined;
          // Set before the payment starts, so a second press during a slow payment doesn't send
          // the coins again.
          isPaid = true;
          // The gain is a decimal text from the offer: "0.0015" with 8 decimals becomes 150,000
          // units.
          return coin.pay?.(address, parseUnits(gain, coin.decimals), exchange);
        },
      };
    },
  });

  const sell = createDesk({
    origin: settings.sellOrigin,
    coins,
    answerAll: answerSeller,
    names: { offers: 'sell-offers', order: 'sell', address: 'refundAddress' },
    queries: {
      countries: {
        keys: [],
        answer: () => FIAT_COUNTRIES.map(([code, name]) => ({ code: code.toLowerCase(), name })),
      },
    },
    open({ gain, crypto, amount, fiat }, coin) {
      const payTo = coin.newAddress();
      // Starts from the present balance, because the address may have received coins before. With
      // 200,000 units there and an order of 0.01 BTC, the sale is paid at 1,200,000.
      const wanted = coin.balanceOf(payTo) + parseUnits(amount, coin.decimals);
      // Asked anew each time the page is drawn, so a reload shows the arrival and no button is
      // needed.
      const isPaid = () => coin.balanceOf(payTo) >= wanted;
      return {
        draw: () => payoutPage(`${gain} ${fiat}`, `${amount} ${crypto}`, payTo, isPaid()),
      };
    },
    // The sell service shares its host with one of the app's own web apps.
    otherwise: apps.handlers[new URL(settings.sellOrigin).hostname],
  });

  return {
    handlers: { ...buy.handlers, ...sell.handlers },
    buy: buy.service,
    sell: sell.service,
    bought: buy.orders,
    sold: sell.orders,
  };
}
