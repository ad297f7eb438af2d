import { fieldsOf, isRecord } from '../../src/core/parse.ts';
import type { Settings } from '../../src/settings.ts';
import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { coinAccount, rentOf, type SolAccount } from './accounts.ts';
import { SolanaChain } from './chain.ts';
import { createPages } from './pages.ts';
import { describeTrial } from './trial.ts';

type Method = (chain: SolanaChain, params: readonly unknown[], exchange: Exchange) => unknown;

/** A block is final when this many blocks have followed it. */
const BLOCKS_TO_FINAL = 32;
/** Nodes return older payments only if the request asks for the whole history. */
const RECENT_BLOCKS = 150;
const MOST_ACCOUNTS = 100;
/** The first node is a public gateway, which refuses larger requests. */
const MOST_AT_GATEWAY = 10;
/** The epoch of the runtime's clock. */
const EPOCH = 0;
const ANSWER = { jsonrpc: '2.0', id: 1 };

/** Solana's nodes, and a page for each payment. */
export function createSolana(settings: Settings) {
  const chain = new SolanaChain();
  for (const [place, url] of settings.solanaRpc.entries()) {
    chain.open(url, async (_, exchange, seen) => {
      const { method, params } = JSON.parse(exchange.body);
      const call = METHODS[method] ?? refuse(-32601, 'Method not found');
      const isLarge = method === 'getMultipleAccounts' && params[0]?.length > MOST_AT_GATEWAY;
      if (place === 0 && isLarge) throw new Refusal(403, 'Request blocked');
      return { ...ANSWER, result: await call(seen, params, exchange) };
    });
  }
  const { address } = settings.coinExplorer.solana ?? {};
  if (address) chain.handlers[new URL(address).hostname] = createPages(chain).handler;
  return chain;
}

const METHODS: Readonly<Record<string, Method>> = {
  getEpochInfo: ({ height }) => ({ epoch: EPOCH, blockHeight: height }),
  getBlockHeight: ({ height }) => height - BLOCKS_TO_FINAL,
  getLatestBlockhash: (chain) => ({ value: chain.latestBlockhash() }),
  getMinimumBalanceForRentExemption: (_, [space]) => Number(rentOf(Number(space))),

  getMultipleAccounts(chain, [addresses, options]) {
    if (!Array.isArray(addresses) || addresses.length > MOST_ACCOUNTS) {
      return refuse(-32602, `Too many inputs provided; max ${MOST_ACCOUNTS}`);
    }
    for (const address of addresses) {
      if (!/^[1-9A-HJ-NP-Za-km-z]{32,44}$/.test(address)) refuse(-32602, 'Invalid param: Invalid');
      // The request may list a token account before its owner, but only reading the owner creates it.
      chain.look(address);
    }
    return { value: addresses.map((address) => describe(chain.look(address), options)) };
  },

  getSignaturesForAddress: (chain, [address, options]) =>
    chain
      .historyOf(String(address))
      .slice(0, isRecord(options) ? Number(options.limit) : undefined)
      .map(({ id, state, height, atSec }) => ({
        signature: id,
        slot: height,
        err: state === 'failed' ? FAILURE : null,
        memo: null,
        blockTime: atSec,
      })),

  getSignatureStatuses: (chain, [signatures, options]) => ({
    value: (signatures as string[]).map((signature) => {
      const { state = 'dropped', height = 0 } = chain.payment(signature) ?? {};
      if (state === 'waiting' || state === 'dropped') return null;
      const isRecent = chain.height - height <= RECENT_BLOCKS;
      if (!isRecent && !(isRecord(options) && options.searchTransactionHistory)) return null;
      const isFinal = chain.height - height >= BLOCKS_TO_FINAL;
      const err = state === 'failed' ? FAILURE : null;
      return { slot: height, err, confirmationStatus: isFinal ? 'finalized' : 'confirmed' };
    }),
  }),

  async simulateTransaction(chain, [wire, options]) {
    if (!isRecord(options) || options.encoding !== 'base64') return refuse(-32602, 'Invalid param');
    const trial = await chain.simulate(Buffer.from(String(wire), 'base64'));
    const { addresses = null } = fieldsOf(options.accounts);
    const accounts = (addresses as readonly string[] | null)?.map((address) => {
      // Accounts that are closed, or were never opened, are returned as empty.
      const account = trial.after(address) ?? coinAccount(0n);
      return trial.error ? null : describe(account, null);
    });
    const value = { ...describeTrial(trial), accounts: accounts ?? null };
    return { context: { slot: chain.height }, value };
  },

  async sendTransaction(chain, [wire, options], exchange) {
    if (!isRecord(options) || options.encoding !== 'base64') return refuse(-32602, 'Invalid param');
    const result = await chain.submit(Buffer.from(String(wire), 'base64'), exchange);
    if ('id' in result) return result.id;
    if (result.error === 'SignatureFailure') {
      return refuse(-32003, 'Transaction signature verification failure');
    }
    return refuse(-32002, `Transaction simulation failed: ${inWords(result.error)}`);
  },
};

const FAILURE = { InstructionError: [0, { Custom: 1 }] };

function describe(account: SolAccount | null, options: unknown) {
  if (!account) return null;
  const { lamports, owner, data } = account;
  const { offset = 0, length = data.length } = fieldsOf(fieldsOf(options).dataSlice);
  const slice = Buffer.from(data).subarray(Number(offset), Number(offset) + Number(length));
  return {
    lamports: Number(lamports),
    owner,
    data: [slice.toString('base64'), 'base64'],
    executable: false,
    space: data.length,
  };
}

/** The runtime's errors in the words of the nodes. */
function inWords(error: string): string {
  const [, at, code] = /^InstructionError\((\d+), Custom\((\d+)\)\)/.exec(error) ?? [];
  if (code) {
    return `Error processing Instruction ${at}: custom program error: 0x${Number(code).toString(16)}`;
  }
  const [, place] = /^InsufficientFundsForRent { account_index: (\d+) }/.exec(error) ?? [];
  if (place) return `Transaction results in an account (${place}) with insufficient funds for rent`;
  return WORDS[error] ?? error;
}

const WORDS: Readonly<Record<string, string>> = {
  AccountNotFound: 'Attempt to debit an account but found no record of a prior credit.',
  AlreadyProcessed: 'This transaction has already been processed',
  BlockhashNotFound: 'Blockhash not found',
  InsufficientFundsForFee: 'Insufficient funds for fee',
};

function refuse(code: number, message: string): never {
  throw new Refusal(200, { ...ANSWER, error: { code, message } });
}
