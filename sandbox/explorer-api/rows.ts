/*
 * Builds the rows of an address's history from two sources: the chain's transactions that have a
 * receipt, and the fixed list of gifts. Each action filters a source by address or by the kinds of
 * gifts received, then turns the numbers into text. Nothing is stored between calls, so a new
 * transaction shows up in the next answer.
 */
import { decodeEventLog, erc20Abi } from 'viem';
import type { ChainTransaction, Receipt } from '../evm/chain.ts';
import type { EvmChain } from '../evm/evm.ts';
import { BAIT_LAKES, GIFTS, type Gift } from './gifts.ts';

/** A row of the service's answer. All values are text. */
export type Row = Readonly<Record<string, string>>;

/**
 * Taken once at load, so the gifts keep the same time in all answers.
 */
const START_SEC = Math.floor(Date.now() / 1000);

/** The kinds of gifts that an address has got from strangers. */
type Gifts = { readonly hasNfts: boolean; readonly hasBait: boolean };

/** The rows that concern an address, newest first, by the request's `action`. */
export const ACTIONS: Readonly<
  Record<string, (chain: EvmChain, address: string, gifts: Gifts) => readonly Row[]>
> = {
  txlist: (chain, address) =>
    minedOn(chain)
      .filter(({ from, to }) => from === address || to === address)
      .map((transaction) => ({
        ...describePlace(chain, transaction),
        from: transaction.from,
        to: transaction.to,
        value: String(transaction.value),
        input: transaction.data,
        isError: transaction.state === 'mined' ? '0' : '1',
      })),
  // The address is compared after decoding, because the receiver of a token stands in the log,
  // while the transaction's `to` is the called contract. Decoded addresses are in lower case, so
  // `address` must be too.
  tokentx: (chain, address, { hasBait }) => [
    ...minedOn(chain)
      .flatMap((transaction) => describeTransfers(chain, transaction))
      .filter(({ from, to }) => from === address || to === address),
    ...(hasBait ? GIFTS.filter((gift) => 'value' in gift).map(describeGift(address)) : []),
  ],
  // With `hasNfts` alone the ids 1 to 6 remain, with `hasBait` as well all eight. Without
  // `hasNfts` the list is empty, whatever `hasBait` says.
  tokennfttx: (_, address, { hasNfts, hasBait }) =>
    GIFTS.filter(
      (gift) => hasNfts && 'tokenID' in gift && (hasBait || !BAIT_LAKES.includes(gift.tokenID)),
    ).map(describeGift(address)),
};

type Mined = ChainTransaction & { readonly receipt: Receipt };

/**
 * Transactions without a receipt are left out, since a row needs a block number. `toReversed`
 * copies, so the chain's own list keeps its order.
 */
const minedOn = (chain: EvmChain): readonly Mined[] =>
  chain.transactions.filter((each): each is Mined => each.receipt !== undefined).toReversed();

const describePlace = (chain: EvmChain, { hash, nonce, receipt }: Mined): Row => ({
  hash,
  nonce: String(nonce),
  blockNumber: String(receipt.blockNumber),
  timeStamp: String(chain.block(receipt.blockNumber)?.timestampSec ?? 0),
});

/**
 * One transaction can give several rows, one for each transfer that it logged, or none.
 */
function describeTransfers(chain: EvmChain, transaction: Mined): readonly Row[] {
  return transaction.receipt.logs.flatMap(({ address, topics, data }): Row[] => {
    const token = chain.tokens.find((each) => each.address === address);
    // Skip foreign contracts before decoding: `decodeEventLog` throws on an event that the ABI
    // doesn't contain.
    if (!token) return [];
    const event = decodeEventLog({ abi: erc20Abi, topics: topics as never, data });
    if (event.eventName !== 'Transfer') return [];
    return [
      {
        ...describePlace(chain, transaction),
        from: event.args.from.toLowerCase(),
        to: event.args.to.toLowerCase(),
        value: String(event.args.value),
        contractAddress: address,
        tokenName: token.name,
        tokenSymbol: token.symbol,
        tokenDecimal: String(token.decimals),
      },
    ];
  });
}

/**
 * Takes the address first, so that the result can be passed to `map`. The spread keeps either
 * `value` or `tokenID`, by which clients can tell tokens from NFTs.
 */
const describeGift =
  (to: string) =>
  (gift: Gift): Row => ({
    ...gift,
    to,
    nonce: '0',
    blockNumber: '1',
    timeStamp: String(START_SEC),
  });
