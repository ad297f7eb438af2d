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

/** The differences between buying and selling. */
export type FiatWay = {
  readonly kind: 'buy' | 'sell';
  /** The coins on offer. Null stands for a service that hasn't answered yet. */
  readonly listCoins: (currencies: readonly FiatCurrency[] | null) => readonly FiatCoin[];
  /** Currencies and countries that are known before the service answers. */
  readonly fiats: Readonly<Record<string, string>>;
  readonly countries: readonly Named[];
  /** Resolves with an empty list if the service doesn't tell its countries. */
  readonly fetchCountries: () => Promise<readonly Named[]>;
  /** Whether the user types an amount of money or of coins. */
  readonly typed: 'fiat' | 'coin';
  /** Shown in the empty amount field. A purchase starts with it. */
  readonly firstAmount: string;
  /** A quick check whether an address fits the coin. The service checks it thoroughly. */
  readonly looksRight: (ticker: string, address: string) => boolean;
  /** The service's ticker for a coin, if the client doesn't convert it. */
  readonly providerTicker?: (ticker: string) => string | null;
  readonly fetchOffers: (request: FiatRequest) => Promise<readonly FiatOffer[]>;
  /** Places the order. Returns the provider's page. */
  readonly submit: (
    request: FiatRequest,
    address: string,
    paymentMethod: string,
  ) => Promise<string>;
  /** The service's host name. */
  readonly host: string;
  /** Untranslated English texts. */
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
  missing: "{asset} can't be bought here. You can choose another coin.",
  searching: 'Finding best rates…',
  offers: 'Payment method',
  gain: '≈ {amount} {crypto}',
  offer: '{method}, receive about {amount} {crypto}',
  order: 'Buy {crypto} with {fiat}{amount}',
  ordered: 'Payment in progress',
  openPage: 'Open payment page',
  failure: 'Buy failed. Please retry.',
  note: "Card and bank payments run on the provider's hosted page ({host} on-ramp). KYC and payment details stay with the provider; crypto pays out to the address above.",
});

export const BUY: FiatWay = {
  kind: 'buy',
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
  kind: 'sell',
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
    missing: "{asset} can't be sold here. You can choose another coin.",
    searching: 'Finding best payouts…',
    offers: 'Payout method',
    gain: '≈ {amount}',
    offer: '{method}, receive about {amount}',
    order: 'Sell {amount} {coin}',
    ordered: 'Sell order created',
    openPage: 'Open payout page',
    failure: 'Sell failed. Please retry.',
    note: "Bank and card payouts run on the provider's hosted page ({host} off-ramp). KYC and payout details stay with the provider; you send the crypto directly from your own wallet.",
  }),
};

/** Adds REVIV, which the service doesn't know. If the service lists no coins, all are offered. */
function listBuyable(currencies: readonly FiatCurrency[] | null): readonly FiatCoin[] {
  const isSold = ({ ticker }: FiatCoin) =>
    currencies?.some((each) => each.type === 'crypto' && each.ticker === ticker) ?? true;
  const there = FIAT_CRYPTOS.filter(({ ticker }) => ticker !== REVIV || canBuyReviv);
  const sold = there.filter((coin) => coin.ticker === REVIV || isSold(coin));
  return sold.length > 0 ? sold : there;
}
