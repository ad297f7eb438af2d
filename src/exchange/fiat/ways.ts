import { en } from '../../core/text.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { fiatWalletFormatOk, sellRefundOk } from './addresses.ts';
import {
  type FiatCurrency,
  type FiatRequest,
  fetchFiatOffers,
  fetchSellCountries,
  fetchSellOffers,
  submitFiatBuy,
  submitFiatSell,
} from './client.ts';
import { FIAT_CRYPTOS, type FiatCoin, REVIV, SELL_CRYPTOS, sellProviderTicker } from './coins.ts';
import type { FiatOffer } from './offers.ts';
import { FIAT_COUNTRIES, type Named, SEED_FIATS, SELL_SEED_FIATS } from './places.ts';
import { canBuyReviv } from './services.ts';

/** What buying and selling don't share. */
export type FiatWay = {
  /** What the service offers; null stands for a service that hasn't told yet. */
  readonly listCoins: (currencies: readonly FiatCurrency[] | null) => readonly FiatCoin[];
  /** These and the next ones are there from the start. */
  readonly fiats: Readonly<Record<string, string>>;
  readonly countries: readonly Named[];
  /** Gives none where the service doesn't tell. */
  readonly fetchCountries: () => Promise<readonly Named[]>;
  /** What the user types an amount of. */
  readonly typed: 'fiat' | 'coin';
  readonly firstAmount: string;
  /** Whether an address may be one of the coin; the service looks closer. */
  readonly looksRight: (ticker: string, address: string) => boolean;
  /** What the service calls a coin, where the client doesn't see to that. */
  readonly providerTicker?: (ticker: string) => string | null;
  readonly fetchOffers: (request: FiatRequest) => Promise<readonly FiatOffer[]>;
  /** Gives the provider's page, where the order is carried out. */
  readonly submit: (
    request: FiatRequest,
    address: string,
    paymentMethod: string,
  ) => Promise<string>;
  /** Of the service. */
  readonly host: string;
  /** In English. */
  readonly texts: Readonly<Record<keyof typeof BUY_TEXTS, string>>;
};

const BUY_TEXTS = en({
  given: 'You pay',
  taken: 'You buy',
  amount: 'Fiat amount',
  pickFiat: 'Fiat currency, currently {currency}',
  pickCoin: 'Crypto to buy, currently {crypto}',
  fiats: 'Fiat currency',
  coins: 'Buy',
  address: 'Destination {crypto} address',
  goodAddress: 'Address verified.',
  searching: 'Finding best rates…',
  offers: 'Payment method',
  gain: '≈ {amount} {crypto}',
  offer: '{method}, receive about {amount} {crypto}',
  order: 'Buy {crypto} with {fiat}{amount}',
  failure: 'Buy failed. Please retry.',
  note: "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.",
});

export const BUY: FiatWay = {
  listCoins: listBuyable,
  fiats: SEED_FIATS,
  countries: FIAT_COUNTRIES,
  fetchCountries: async () => [],
  typed: 'fiat',
  firstAmount: '100',
  looksRight: fiatWalletFormatOk,
  fetchOffers: fetchFiatOffers,
  submit: (request, walletAddress, paymentMethod) =>
    submitFiatBuy({ ...request, walletAddress, paymentMethod }),
  host: hostOf(settings.buyOrigin),
  texts: BUY_TEXTS,
};

export const SELL: FiatWay = {
  listCoins: () => SELL_CRYPTOS,
  fiats: SELL_SEED_FIATS,
  countries: FIAT_COUNTRIES.filter(([code]) => code !== 'CA'),
  fetchCountries: fetchSellCountries,
  typed: 'coin',
  firstAmount: '0.05',
  looksRight: sellRefundOk,
  providerTicker: sellProviderTicker,
  fetchOffers: fetchSellOffers,
  submit: (request, refundAddress, paymentMethod) =>
    submitFiatSell({ ...request, refundAddress, paymentMethod }),
  host: hostOf(settings.sellOrigin),
  texts: en({
    given: 'You sell',
    taken: 'Receive',
    amount: 'Crypto amount to sell',
    pickFiat: 'Payout currency, currently {currency}',
    pickCoin: 'Coin to sell, currently {coin}',
    fiats: 'Payout currency',
    coins: 'Sell',
    address: 'Refund {crypto} address',
    goodAddress: 'Refund address verified.',
    searching: 'Finding best payouts…',
    offers: 'Payout method',
    gain: '≈ {amount}',
    offer: '{method}, receive about {amount}',
    order: 'Sell {amount} {coin}',
    failure: 'Sell failed. Please retry.',
    note: "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.",
  }),
};

/** The service knows nothing of REVIV. Where it names no coin at all, its offers tell what it has. */
function listBuyable(currencies: readonly FiatCurrency[] | null): readonly FiatCoin[] {
  const isSold = ({ ticker }: FiatCoin) =>
    currencies?.some((each) => each.type === 'crypto' && each.ticker === ticker) ?? true;
  const there = FIAT_CRYPTOS.filter(({ ticker }) => ticker !== REVIV || canBuyReviv);
  const sold = there.filter((coin) => coin.ticker === REVIV || isSold(coin));
  return sold.length > 0 ? sold : there;
}
