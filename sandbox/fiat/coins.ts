/*
 * Gives the fiat services one common view of coins that live on very different simulated chains.
 * Three helpers cover the families: EVM chains, Bitcoin and its relatives, and ledgers with one
 * balance per account. Each entry of the table starts from a helper and adds or overrides what is
 * special about the coin. The buying side opens and pays orders through these entries, while the
 * selling side creates an address and watches its balance. The entries read the shared world
 * directly, so separate sets of coins see the same balances.
 */
import { randomBytes } from 'node:crypto';
import { isAddress, zeroAddress } from 'viem';
import { isValidSolAddress } from '../../src/chains/solana/address.ts';
import { isValidXlmAddress } from '../../src/chains/stellar/address.ts';
import { isValidTonAddress } from '../../src/chains/ton/address.ts';
import { isValidTrxAddress } from '../../src/chains/tron/address.ts';
import { isValidXrpAddress } from '../../src/chains/xrp/address.ts';
import type { CoinType } from '../../src/platform/wallet-core.ts';
import { getSendAssets } from '../../src/wallet/assets.ts';
import { scriptOf } from '../bitcoin/address.ts';
import type { Coin } from '../bitcoin/coin.ts';
import type { createBitcoinFamily } from '../bitcoin/family.ts';
import type { Evm } from '../evm/evm.ts';
import { findAsset, payLater } from '../exchange/assets.ts';
import type { PriceOf } from '../exchange/market.ts';
import type { Ledger } from '../ledgers/ledger.ts';
import { holding } from '../ledgers/tron.ts';
import type { Exchange } from '../server.ts';
import type { SolanaChain } from '../solana/chain.ts';
import type { Forwarders } from './forwarders.ts';
import { createWallet } from './wallet.ts';

export type World = {
  readonly evm: Evm;
  readonly bitcoinFamily: ReturnType<typeof createBitcoinFamily>;
  readonly solana: SolanaChain;
  readonly xrp: Ledger;
  readonly tron: Ledger;
  readonly ton: Ledger;
  readonly stellar: Ledger;
  readonly prices: { readonly priceOf: PriceOf };
  readonly swap: { readonly forwarders: Forwarders };
};

/** A coin that the providers buy and sell, with amounts in its base units. */
export type TradedCoin = {
  /**
   * Callers use it to turn decimal texts into base units: with 8 decimals, "0.01" becomes
   * 1,000,000.
   */
  readonly decimals: number;
  /** The price of one coin in US dollars. */
  readonly usd: () => number;
  /**
   * Checked before an order is accepted. If it returns false, the desk answers with a validation
   * error and creates no page.
   */
  readonly isAddress: (text: string) => boolean;
  /** Creates an address to which a seller sends his coins. */
  readonly newAddress: () => string;
  /** The confirmed balance of an address, earlier payments included. */
  readonly balanceOf: (address: string) => bigint;
  /** Called with the buyer's address when an order is placed. */
  readonly open?: (to: string) => void;
  /** Sends coins to a buyer. Absent if the providers don't sell the coin. */
  readonly pay?: (to: string, amount: bigint, exchange: Exchange) => void | Promise<void>;
};

/**
 * The delay given to `payLater`. The test of purchases moves its clock on by 3000 ms before it
 * reads the balance, so this has to stay shorter.
 */
const LANDS_MS = 1000;
const PAYER = `0x${'fa'.repeat(20)}`;

/** The coins by their tickers at the fiat services. */
export function createCoins(world: World): ReadonlyMap<string, TradedCoin> {
  const { evm, bitcoinFamily, solana, xrp, tron, ton, stellar, prices, swap } = world;
  // One wallet for all the coins of this set. Another call of `createCoins` makes its own.
  const wallet = createWallet();
  // Returns a function, so the price is looked up when it is needed and not once at the start. A
  // coin without a price counts as 0.
  const priceOf = (id: string) => () => prices.priceOf(id) ?? 0;
  const dollar = () => 1;
  const from = (coin: CoinType) => ({ newAddress: () => wallet.newAddress(coin) });

  // Without a symbol this is the chain's native coin, which `findAsset` gets as the zero address.
  // A missing asset throws while the table is being built, and not later during an order.
  function onEvm(chainId: number, usd: () => number, symbol?: string): TradedCoin {
    const chain = evm.chain(chainId);
    const asset = findAsset(chain, symbol ? chain.token(symbol).address : zeroAddress);
    if (!asset) throw new Error(`no ${symbol} on chain ${chainId}`);
    return {
      ...from('ETHEREUM'),
      decimals: asset.decimals,
      usd,
      isAddress: (text) => isAddress(text),
      // `chain.token` is called each time, because it first adds the payments that have arrived meanwhile.
      balanceOf: (address) => (symbol ? chain.token(symbol) : chain).balanceOf(address),
      // `void` drops the result, so the buyer's page answers without waiting for the coins to
      // land.
      pay: (to, amount) => void payLater(chain, asset, PAYER, to, amount, LANDS_MS),
    };
  }

  // Has no `pay`, so these coins can be sold by customers but not bought. BTC adds its own.
  const likeBitcoin = (coin: Coin, type: CoinType, price: string): TradedCoin => ({
    ...from(type),
    decimals: 8,
    usd: priceOf(price),
    // An address is valid if it yields a script in this coin's form.
    isAddress: (text) => scriptOf(coin.form, text) !== null,
    balanceOf(address) {
      // Counts mined amounts alone, so a sale isn't paid out for an unconfirmed payment. If
      // 1,500,000 units came in and 500,000 were spent, the balance is 1,000,000.
      const { funded, spent } = coin.sums(address).mined;
      return BigInt(funded - spent);
    },
  });

  // For chains whose ledger keeps a plain balance for each account.
  const counted = (
    ledger: Ledger,
    type: CoinType,
    coin: Pick<TradedCoin, 'decimals' | 'usd' | 'isAddress'>,
  ): TradedCoin => ({
    ...from(type),
    ...coin,
    balanceOf: (address) => ledger.account(address).balance,
  });

  const { bitcoin, litecoin, dogecoin, bitcoinCash } = bitcoinFamily;
  // Taken from the app's own list of assets, so both sides use the same contract.
  const tether = getSendAssets().find(({ key }) => key === 'tron-usdt')?.contract ?? '';
  const onTron = { decimals: 6, isAddress: isValidTrxAddress };
  const etherOnBase = onEvm(8453, priceOf('ethereum'));
  const { forwarders } = swap;
  const usdt = onEvm(1, dollar, 'USDT');
  const coins: Readonly<Record<string, TradedCoin>> = {
    BTC: {
      ...likeBitcoin(bitcoin, 'BITCOIN', 'bitcoin'),
      // `Number` is exact here: all bitcoins that can exist are 2.1 × 10^15 units, below the limit
      // of about 9 × 10^15 for whole numbers.
      pay: (to, amount, exchange) => wallet.sendBitcoin(bitcoin, to, Number(amount), exchange),
    },
    LTC: likeBitcoin(litecoin, 'LITECOIN', 'litecoin'),
    DOGE: likeBitcoin(dogecoin, 'DOGECOIN', 'dogecoin'),
    BCH: likeBitcoin(bitcoinCash, 'BITCOINCASH', 'bitcoin-cash'),
    ETH: onEvm(1, priceOf('ethereum')),
    ETHBASE: {
      ...etherOnBase,
      open: forwarders.open,
      pay(to, amount, exchange) {
        // Send the ether first: the payment and the conversion may be mined in the same block.
        const payment = etherOnBase.pay?.(to, amount, exchange);
        forwarders.expect(to);
        return payment;
      },
    },
    USDT: usdt,
    USDT20: usdt,
    USDC: onEvm(1, dollar, 'USDC'),
    USDCBASE: onEvm(8453, dollar, 'USDC'),
    SOL: {
      ...counted(solana, 'SOLANA', {
        decimals: 9,
        usd: priceOf('solana'),
        isAddress: isValidSolAddress,
      }),
      pay: (to, amount, exchange) => wallet.sendSol(solana, to, amount, exchange),
    },
    XRP: {
      ...counted(xrp, 'RIPPLE', {
        decimals: 6,
        usd: priceOf('ripple'),
        isAddress: isValidXrpAddress,
      }),
      pay(to, amount, exchange) {
        // The simulated ledger only credits accounts that it knows. This call creates the account.
        xrp.account(to);
        // A new random id for each payment, 64 hex digits in upper case. The sender is a new
        // address too.
        const id = randomBytes(32).toString('hex').toUpperCase();
        xrp.take({ id, from: wallet.newAddress('RIPPLE'), to, amount, fee: 0n }, exchange);
      },
    },
    TRX: counted(tron, 'TRON', { ...onTron, usd: priceOf('tron') }),
    USDTRX: {
      ...counted(tron, 'TRON', { ...onTron, usd: dollar }),
      // Overrides the balance from `counted`, which would be that of TRX. The ledger keeps the
      // token under a separate account, whose key joins contract and address.
      balanceOf: (address) => tron.account(holding(tether, address)).balance,
    },
    TON: counted(ton, 'TON', {
      decimals: 9,
      usd: priceOf('the-open-network'),
      isAddress: isValidTonAddress,
    }),
    XLM: counted(stellar, 'STELLAR', {
      decimals: 7,
      usd: priceOf('stellar'),
      isAddress: isValidXlmAddress,
    }),
  };
  // In a `Map`, a ticker from a request such as "constructor" finds nothing, while a plain object
  // would return an inherited property. The order of the entries is kept and becomes the order of
  // the list of currencies.
  return new Map(Object.entries(coins));
}
