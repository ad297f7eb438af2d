import { type Hex, keccak256 } from 'viem';
import { createHost, type Host, type Refusal } from '../host.ts';
import { type Exchange, sendJson, sendText, withCors } from '../server.ts';
import type { Chain, ChainTransaction } from './chain.ts';
import { addressKey } from './contract.ts';
import { type Asked, type ChainView, METHODS } from './methods.ts';
import type { Fees } from './networks.ts';
import { Params } from './params.ts';
import { RpcError } from './rpc-error.ts';

/**
 * How a node handles a payment. It accepts the payment and
 * - "answer": answers,
 * - "break-off": breaks the connection during its answer,
 * - "vanish": breaks the connection, and all nodes are offline until the test restores them,
 * - "leave": goes offline alone, while the other nodes are a block behind and refuse the payment,
 * - "silence": never answers,
 * - "already-known": says that it already had the payment,
 * - "lose-sequencer": passes it on, and then reports that its own connection to the sequencer broke.
 *
 * Or it doesn't accept the payment and
 * - "wrong-id": answers with the id of another transaction,
 * - "swallow": answers with the right id,
 * - "lose": goes offline together with all other nodes.
 */
export type Reaction =
  | ('answer' | 'break-off' | 'vanish' | 'leave' | 'silence' | 'already-known' | 'lose-sequencer')
  | ('wrong-id' | 'swallow' | 'lose');

export type Node = Host & {
  /** Makes only this node quote these fees instead of the chain's; null restores the chain's. */
  quoteFees(fees: Partial<Fees> | null): void;
  /** While true, the node knows of no transaction that came after this was called. */
  fallBehind(isBehind: boolean): void;
  /**
   * From now on the node finds a transaction only this long after its block, although it counts its nonce at
   * once.
   */
  findLate(lagSec: number): void;
  /** While true, the node gets no new blocks, and doesn't pass on the payments that it takes. */
  standStill(isStanding: boolean): void;
  /**
   * The node counts this many waiting transactions too many, or this many mined ones. With null it counts no
   * transactions at all.
   */
  miscount(excess: number | null, kind?: 'waiting' | 'mined'): void;
  /** Makes only this node refuse a method, with this status and text; null ends the refusal. */
  refuse(method: string, refusal: Refusal | null): void;
};

type NodeOptions = {
  readonly chain: Chain;
  readonly path: string;
  /** Error texts by method, for methods that the chain's nodes refuse. */
  readonly refusals: ReadonlyMap<string, string>;
  nextReaction(): Reaction;
  takeReaction(): Reaction;
  vanish(): void;
  leave(): void;
  /** Called with a payment that the node didn't take. */
  lose(raw: Hex): void;
};

type Request = {
  readonly id: unknown;
  readonly method: string;
  readonly params: readonly unknown[];
};

/** One JSON-RPC endpoint of a chain. */
export function createNode(options: NodeOptions): Node {
  const { path, refusals } = options;
  const ownRefusals = new Map<string, Refusal>();
  let { chain } = options;
  let ownFees: Partial<Fees> | null = null;
  let view: ChainView = chain;
  let excess: Asked['excess'] = { waiting: 0, mined: 0 };
  let lagSec = 0;

  const host = createHost(
    withCors(async (exchange) => {
      const { request, response, url, body } = exchange;
      if (url.pathname !== path) return sendText(response, 404, 'Not found');
      if (request.method !== 'POST') return sendText(response, 405, 'method not allowed');
      if (!request.headers['content-type']?.startsWith('application/json')) {
        return sendText(response, 415, 'invalid content type, only application/json is supported');
      }
      const call = parseRequest(body);
      const ownRefusal = ownRefusals.get(call?.method ?? '');
      if (ownRefusal) return sendJson(response, ownRefusal.value, ownRefusal.status);
      const isPayment = call?.method === 'eth_sendRawTransaction';
      if (isPayment && TAKES_NOTHING.includes(options.nextReaction())) {
        const reaction = options.takeReaction();
        const raw = String(call.params[0]) as Hex;
        options.lose(raw);
        if (reaction === 'lose') {
          options.vanish();
          return breakOff(exchange);
        }
        const result = keccak256(reaction === 'swallow' ? raw : '0x');
        return sendJson(response, { jsonrpc: '2.0', id: call.id, result });
      }
      const reply = await answer(call);
      const isTaken = isPayment && 'result' in reply;
      const reaction = isTaken ? options.takeReaction() : 'answer';
      if (reaction === 'silence') return;
      if (reaction === 'answer') return sendJson(response, reply);
      if (reaction === 'already-known') return sendJson(response, failed(reply.id, KNOWN));
      if (reaction === 'lose-sequencer') return sendJson(response, failed(reply.id, BROKEN));
      if (reaction === 'vanish') options.vanish();
      if (reaction === 'leave') options.leave();
      breakOff(exchange);
    }),
  );

  async function answer(call: Request | null) {
    if (!call) return failed(null, new RpcError('invalid request', -32600));
    try {
      const refusal = refusals.get(call.method);
      if (refusal !== undefined) throw new RpcError(refusal);
      const method = METHODS[call.method];
      if (!method) {
        throw new RpcError(`the method ${call.method} does not exist/is not available`, -32601);
      }
      const params = new Params(call.params);
      params.expectAtMost(method.most);
      const fees = { ...chain.fees, ...ownFees };
      const result = await method.answer({ chain, view, params, fees, excess, lagSec });
      return { jsonrpc: '2.0', id: call.id, result };
    } catch (error) {
      if (error instanceof RpcError) return failed(call.id, error);
      throw error;
    }
  }

  return Object.assign(host, {
    quoteFees(fees: Partial<Fees> | null) {
      ownFees = fees;
    },
    fallBehind(isBehind: boolean) {
      view = isBehind ? freeze(chain) : chain;
    },
    findLate(next: number) {
      lagSec = next;
    },
    standStill(isStanding: boolean) {
      chain = isStanding ? options.chain.freeze() : options.chain;
      view = chain;
    },
    miscount(next: number | null, kind = 'waiting') {
      excess = next === null ? null : { waiting: next, mined: kind === 'mined' ? next : 0 };
    },
    refuse(method: string, refusal: Refusal | null) {
      if (refusal) ownRefusals.set(method, refusal);
      else ownRefusals.delete(method);
    },
  });
}

const KNOWN = new RpcError('already known');
const BROKEN = new RpcError('Post "https://sequencer.example": EOF');
const TAKES_NOTHING: readonly Reaction[] = ['wrong-id', 'swallow', 'lose'];

/** A copy of the chain's transactions as they are now. It never changes. */
function freeze(chain: Chain): ChainView {
  const known = new Map(chain.transactions.map((transaction) => [transaction.hash, transaction]));
  const isNew = ({ hash, receipt }: ChainTransaction) => receipt && !known.get(hash)?.receipt;
  return {
    transaction: (hash) => known.get(hash.toLowerCase() as Hex),
    nonceOf(address) {
      const isOwn = ({ from }: ChainTransaction) => from === addressKey(address);
      const since = chain.transactions.filter((each) => isOwn(each) && isNew(each));
      return chain.nonceOf(address) - since.length;
    },
  };
}

function parseRequest(body: string): Request | null {
  try {
    const { jsonrpc, id, method, params = [] } = JSON.parse(body);
    const isValid = jsonrpc === '2.0' && id !== undefined && typeof method === 'string';
    return isValid && Array.isArray(params) ? { id, method, params } : null;
  } catch {
    return null;
  }
}

const failed = (id: unknown, { code, message, data }: RpcError) => ({
  jsonrpc: '2.0',
  id,
  error: { code, message, ...(data !== undefined && { data }) },
});

/** The headers must arrive: browsers repeat a request whose connection closes before them. */
function breakOff({ response }: Exchange): void {
  response.writeHead(200, { 'content-type': 'application/json', 'content-length': '100' });
  response.flushHeaders();
  setTimeout(() => response.destroy(), 20);
}
