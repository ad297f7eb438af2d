import type { Address } from 'viem';
import { isRecord, parseJson } from '../../src/core/parse.ts';
import type { Settings } from '../../src/settings.ts';
import type { Evm } from '../evm/evm.ts';
import { handlersOf, Refusal } from '../host.ts';
import { COIN, findAsset } from './assets.ts';
import { deployLifi, quoteLifi } from './lifi.ts';
import { Market, type PriceOf } from './market.ts';
import { createQuoteHost } from './quote-host.ts';
import { deployListed, listTokens } from './token-list.ts';
import { quoteZerox } from './zerox.ts';
import { deployZerox } from './zerox-contracts.ts';

type Query = Readonly<Record<string, string>>;

type Action = {
  /** What has to be asked with it; a question mark stands behind what may be left out. */
  readonly keys: readonly string[];
  readonly answer: (query: Query) => unknown;
};

const NUMBER = /^\d+$/;
const ADDRESS = /^0x[\da-f]{40}$/i;
const FORMS: Readonly<Record<string, RegExp>> = {
  chain: /^[a-z]+$/,
  chainId: NUMBER,
  sellToken: /^(ETH|0x[\da-f]{40})$/i,
  buyToken: /^(ETH|0x[\da-f]{40})$/i,
  sellAmount: NUMBER,
  taker: ADDRESS,
  slippageBps: NUMBER,
  allowance: /^permit2$/,
  fromChain: NUMBER,
  fromToken: ADDRESS,
  fromAmount: NUMBER,
  toChain: NUMBER,
  toToken: ADDRESS,
  fromAddress: ADDRESS,
  toAddress: ADDRESS,
  slippage: /^0\.\d+$/,
};

/** Owns the accounts that take the maker's fee on Solana. */
export const FEE_RECIPIENT = '4Nd1mBQtrMJVYVfKf2PJy9NZUZdTAsp7D4xWLs4gDB4T';
const FEE_BPS = 30;
const PAIR = ['chainId', 'sellToken', 'buyToken', 'sellAmount'];

/** The maker's swap proxy, and the markets behind it. */
export function createSwap(settings: Settings, evm: Evm, priceOf: PriceOf) {
  const zerox = new Market(priceOf, FEE_BPS);
  const lifi = new Market(priceOf, 2 * FEE_BPS);
  /** The swaps that were reported. */
  const log: Readonly<Record<string, unknown>>[] = [];
  deployListed(evm);
  for (const chain of evm.chains) {
    deployZerox(chain, zerox);
    deployLifi(chain, lifi);
  }

  const chainOf = (text: string | undefined) =>
    evm.chains.find(({ id, network }) => String(id) === text || network.slug === text) ??
    refuse('unknown chain');

  /** Null when the market doesn't trade these two. */
  function readTrade(market: Market, query: Query) {
    const chain = chainOf(query.chainId ?? query.fromChain);
    const [sell, buy] = [query.sellToken ?? query.fromToken, query.buyToken ?? query.toToken].map(
      (name = '') => findAsset(chain, name === 'ETH' ? COIN : name),
    );
    const amount = BigInt(query.sellAmount ?? query.fromAmount ?? 0);
    const paid = sell && buy && market.pay(sell, buy, amount);
    return paid ? { chain, sell, buy, amount, paid } : null;
  }

  const actions: Readonly<Record<string, Action>> = {
    config: {
      keys: [],
      answer: () => ({
        feeBps: FEE_BPS,
        permit2Enabled: true,
        zeroxReady: true,
        lifiIntegrator: 'reviv-swap',
        feeRecipientSolana: FEE_RECIPIENT,
      }),
    },

    tokens: { keys: ['chain'], answer: ({ chain }) => ({ tokens: listTokens(chainOf(chain)) }) },

    'zerox-quote': {
      keys: PAIR,
      answer(query) {
        const trade = readTrade(zerox, query);
        return trade ? { buyAmount: trade.paid, liquidityAvailable: true } : NO_LIQUIDITY;
      },
    },

    'zerox-swap': {
      keys: [...PAIR, 'taker', 'slippageBps', 'allowance?'],
      answer(query) {
        const trade = readTrade(zerox, query);
        if (!trade) return NO_LIQUIDITY;
        const taker = query.taker as Address;
        const order = { ...trade, taker, slippageBps: Number(query.slippageBps) };
        return quoteZerox(order, query.allowance !== undefined);
      },
    },

    'lifi-quote': {
      keys: [
        ...['fromChain', 'fromToken', 'fromAmount', 'toChain', 'toToken'],
        ...['fromAddress', 'toAddress', 'slippage'],
      ],
      answer(query) {
        const trade = query.fromChain === query.toChain ? readTrade(lifi, query) : null;
        if (!trade) throw new Refusal(404, NO_ROUTE);
        const { fromAddress = '', toAddress = '', slippage } = query;
        return quoteLifi({ ...trade, fromAddress, toAddress, slippage: Number(slippage) });
      },
    },
  };

  const host = createQuoteHost({
    kindOf: ({ url }) => url.searchParams.get('action') ?? '',
    answer(kind, { request, url, body }) {
      if (url.pathname !== '/dex-proxy') throw new Refusal(404, { error: 'not found' });
      if (kind === 'swap-log' && request.method === 'POST') {
        log.push(readLogEntry(body));
        return { success: true };
      }
      const action = actions[kind];
      if (!action || request.method !== 'GET') return refuse('unknown action');
      return action.answer(readQuery(url.searchParams, action.keys));
    },
  });
  return Object.assign(host, {
    handlers: handlersOf([settings.swapProxyOrigin], [host]),
    zerox,
    lifi,
    log,
  });
}

const NO_LIQUIDITY = { liquidityAvailable: false };
const NO_ROUTE = { code: 1002, message: 'No available quotes for the requested transfer' };

function readQuery(params: URLSearchParams, keys: readonly string[]): Query {
  const { action: _, ...query } = Object.fromEntries(params);
  const known = keys.map((key) => key.replace('?', ''));
  const odd = Object.keys(query).find((key) => !known.includes(key));
  const wrong = keys.find((key) => {
    const value = query[key.replace('?', '')];
    return value === undefined ? !key.endsWith('?') : !FORMS[key.replace('?', '')]?.test(value);
  });
  return odd || wrong ? refuse(`invalid ${odd ?? wrong}`) : query;
}

const LOG_TEXTS = ['aggregator', 'src_chain', 'dst_chain', 'src_token', 'dst_token'];
const LOG_AMOUNTS = ['amount_in', 'amount_out'];
const LOG_OTHERS = ['taker_address', 'tx_hash', 'fee_bps', 'fee_token'];

function readLogEntry(body: string) {
  const entry = parseJson(body);
  if (!isRecord(entry)) return refuse('invalid entry');
  const { fee_bps: feeBps, ...texts } = entry;
  const isWhole =
    Object.keys(entry).sort().join() ===
      [...LOG_TEXTS, ...LOG_AMOUNTS, ...LOG_OTHERS].sort().join() &&
    Object.values(texts).every((text) => typeof text === 'string') &&
    LOG_AMOUNTS.every((key) => NUMBER.test(String(entry[key]))) &&
    typeof feeBps === 'number';
  return isWhole ? entry : refuse('invalid entry');
}

function refuse(error: string): never {
  throw new Refusal(400, { success: false, error });
}
