/*
 * Builds the swap proxy's host together with the simulated contracts and markets that its answers
 * depend on. A request is sorted by its `action` parameter: two kinds of POST are handled
 * directly, and everything else is looked up in a table of GET actions. The 0x and LI.FI sides
 * each have their own `Market`, shared between their contracts and their quotes, so pausing or
 * moving one affects both. The returned object also exposes these parts for control from outside.
 */
import { isRecord, parseJson } from '../../src/core/parse.ts';
import type { Settings } from '../../src/settings.ts';
import type { Evm } from '../evm/evm.ts';
import { deployForwarders } from '../fiat/forwarders.ts';
import { handlersOf, Refusal } from '../host.ts';
import { type Action, chainOf, readQuery, refuse } from './action.ts';
import { lifiActions } from './lifi.ts';
import { deployDiamond } from './lifi-diamond.ts';
import { Market, type PriceOf } from './market.ts';
import { createQuoteHost } from './quote-host.ts';
import { deployListed, listTokens } from './token-list.ts';
import { zeroxActions } from './zerox.ts';
import { deployZerox } from './zerox-contracts.ts';

/** Owns the token accounts that collect the app's swap fee on Solana. */
export const FEE_RECIPIENT = '4Nd1mBQtrMJVYVfKf2PJy9NZUZdTAsp7D4xWLs4gDB4T';
/**
 * In basis points, so 30 is 0.3 %. The `config` answer reports this number, and both markets
 * derive their cost from it.
 */
const FEE_BPS = 30;

/** The app's own swap proxy, with the markets behind it. */
export function createSwap(settings: Settings, evm: Evm, priceOf: PriceOf) {
  const zerox = new Market(priceOf, FEE_BPS);
  // LI.FI costs twice as much as 0x. At equal prices, selling 1,000 dollars' worth pays 997
  // through `zerox` and 994 through `lifi`.
  const lifi = new Market(priceOf, 2 * FEE_BPS);
  /** The swaps that the app reported. */
  const log: Readonly<Record<string, unknown>>[] = [];
  deployListed(evm);
  const registry = deployZerox(evm, zerox);
  const diamond = deployDiamond(settings, evm, lifi);
  const forwarders = deployForwarders(settings, evm, zerox);

  const actions: Readonly<Record<string, Action>> = {
    config: {
      keys: [],
      answer: () => ({
        feeBps: FEE_BPS,
        permit2Enabled: true,
        zeroxReady: true,
        lifiIntegrator: 'reviv-swap',
        feeRecipientSolana: FEE_RECIPIENT,
        vendingForwarderFactory: forwarders.factory,
      }),
    },
    tokens: {
      keys: ['chain'],
      answer: ({ chain }) => ({ tokens: listTokens(chainOf(evm, chain)) }),
    },
    ...zeroxActions(evm, zerox),
    ...lifiActions(evm, lifi, diamond.follow),
    'vending-quote': forwarders.quote,
  };

  const host = createQuoteHost({
    kindOf: ({ url }) => url.searchParams.get('action') ?? '',
    answer(kind, { request, url, body }) {
      if (url.pathname !== '/dex-proxy') throw new Refusal(404, { error: 'not found' });
      // These two kinds come before the table, because the table accepts only GET. With another
      // method they fall through to the lookup below.
      if (kind === 'swap-log' && request.method === 'POST') {
        log.push(readLogEntry(body));
        return { success: true };
      }
      if (kind === 'forwarder-watch' && request.method === 'POST') {
        return forwarders.takeNotice(body);
      }
      const action = actions[kind];
      if (!action || request.method !== 'GET') return refuse('unknown action');
      // `readQuery` gets the action along with the parameters, because each action lists its own
      // `keys`.
      return action.answer(readQuery(url.searchParams, action));
    },
  });
  // Extends `host` itself rather than a copy, so the object in `handlers` and the returned one are
  // the same. If both handler maps had the same key, the one for the swap proxy would win.
  return Object.assign(host, {
    handlers: { ...diamond.handlers, ...handlersOf([settings.swapProxyOrigin], [host]) },
    zerox,
    /** The registry of 0x. While it is paused, it lists no genuine settler contract. */
    registry,
    lifi,
    onNextTransfer: diamond.onNextTransfer,
    forwarders,
    log,
  });
}

const LOG_TEXTS = ['aggregator', 'src_chain', 'dst_chain', 'src_token', 'dst_token'];
const LOG_AMOUNTS = ['amount_in', 'amount_out'];
const LOG_OTHERS = ['taker_address', 'tx_hash', 'fee_bps', 'fee_token'];
/**
 * Sorted and joined into one string, so that an entry's keys can be compared in a single step,
 * whatever their order.
 */
const LOG_KEYS = [...LOG_TEXTS, ...LOG_AMOUNTS, ...LOG_OTHERS].sort().join();

/**
 * Accepts an entry only if it has exactly the expected keys: a missing or additional one is
 * refused. Amounts must be strings of digits, so "1500" passes, but "1.5", "-3" and an empty
 * string don't.
 */
function readLogEntry(body: string) {
  const entry = parseJson(body);
  if (!isRecord(entry)) return refuse('invalid entry');
  // `fee_bps` is the only number in an entry, so it is split off before the check that all other
  // values are strings.
  const { fee_bps: feeBps, ...texts } = entry;
  const isWhole =
    Object.keys(entry).sort().join() === LOG_KEYS &&
    Object.values(texts).every((text) => typeof text === 'string') &&
    LOG_AMOUNTS.every((key) => /^\d+$/.test(String(entry[key]))) &&
    typeof feeBps === 'number';
  return isWhole ? entry : refuse('invalid entry');
}
