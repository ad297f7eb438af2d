import type { Hex } from 'viem';
import type { Settings } from '../../src/settings.ts';
import { type Behaviour, handlersOf, Refusal } from '../host.ts';
import type { Handler } from '../server.ts';
import { Chain } from './chain.ts';
import { deployDataFee } from './data-fee.ts';
import { deployMulticall } from './multicall.ts';
import { NETWORKS, type Network } from './networks.ts';
import { createNode, type Node, type Reaction } from './node.ts';
import { RpcError } from './rpc-error.ts';
import { tokensOf } from './tokens.ts';
import { decodeTransaction } from './transaction.ts';

const BEHIND_MS = 20_000;
/** The refusal by a node that hasn't seen the sender's newest income. */
const TOO_LITTLE = new Refusal(200, {
  ...{ jsonrpc: '2.0', id: 1 },
  error: { code: -32000, message: 'insufficient funds for gas * price + value' },
});

/** A chain with its nodes and the controls of both. */
export class EvmChain extends Chain {
  /** The endpoints, in the order of the settings. */
  readonly nodes: readonly Node[];
  readonly #refusals = new Map<string, string>();
  readonly #reactions: Reaction[] = [];
  /** Payments that no node took. */
  readonly #lost: Hex[] = [];

  constructor(network: Network, urls: readonly string[], givesPlayMoney: () => boolean) {
    super(network, givesPlayMoney);
    this.nodes = urls.map((url, at) =>
      createNode({
        chain: this,
        path: new URL(url).pathname,
        refusals: this.#refusals,
        nextReaction: () => this.#reactions[0] ?? 'answer',
        takeReaction: () => this.#reactions.shift() ?? 'answer',
        vanish: () => this.behave('gone'),
        leave: () => this.#leave(at),
        lose: (raw) => void this.#lost.push(raw),
      }),
    );
  }

  /** Sets the behaviour of all nodes. `nodes[1].behave` sets that of a single node. */
  behave(next: Behaviour): void {
    for (const node of this.nodes) node.behave(next);
  }

  /**
   * From now on the nodes find a transaction only this long after its block, although they count its nonce at
   * once. With `at` only this node does.
   */
  findLate(lagSec: number, at?: number): void {
    const late = at === undefined ? this.nodes : this.nodes.slice(at, at + 1);
    for (const node of late) node.findLate(lagSec);
  }

  /**
   * Plans what happens to the next payment. Several calls plan for several payments. Null cancels the plans
   * that no payment has used yet.
   */
  onNextSend(reaction: Reaction | null): void {
    const isLeaving = this.#reactions.includes('leave');
    if (reaction === null) this.#reactions.length = 0;
    else this.#reactions.push(reaction);
    // The other nodes miss everything that happens from now on.
    if (reaction === 'leave') for (const node of this.nodes.slice(1)) node.fallBehind(true);
    else if (reaction === null && isLeaving) for (const node of this.nodes) node.fallBehind(false);
  }

  /** One node is offline until a test restores it. The others catch up after a few seconds. */
  #leave(at: number): void {
    this.nodes[at]?.behave('gone');
    const others = this.nodes.filter((_, other) => other !== at);
    for (const node of others) node.refuse('eth_sendRawTransaction', TOO_LITTLE);
    setTimeout(() => {
      for (const node of others) {
        node.refuse('eth_sendRawTransaction', null);
        node.fallBehind(false);
      }
    }, BEHIND_MS);
  }

  /**
   * Lost payments come back: some node had kept them and broadcasts them again. The chain accepts those
   * that are still valid.
   */
  async bringBack(): Promise<void> {
    for (const raw of this.#lost.splice(0)) {
      try {
        this.accept(await decodeTransaction(raw, this.id));
      } catch (error) {
        if (!(error instanceof RpcError)) throw error;
      }
    }
  }

  /** Every node answers this method with an error; null removes the error. */
  refuse(method: string, message: string | null): void {
    if (message === null) this.#refusals.delete(method);
    else this.#refusals.set(method, message);
  }
}

/** JSON-RPC of every EVM chain. */
export function createEvm(settings: Settings) {
  const controls = {
    /** While true, an address that is asked about for the first time holds play money. */
    givesPlayMoney: true,
  };
  const chains = new Map<number, EvmChain>();
  const handlers: Record<string, Handler> = {};
  for (const network of NETWORKS) {
    const urls = settings.evmRpc[network.id] ?? [];
    const chain = new EvmChain(network, urls, () => controls.givesPlayMoney);
    for (const info of tokensOf(network.id)) chain.deployToken(info);
    deployMulticall(chain);
    deployDataFee(chain);
    Object.assign(handlers, handlersOf(urls, chain.nodes));
    chains.set(network.id, chain);
  }

  return Object.assign(controls, {
    handlers,
    chains: [...chains.values()] as readonly EvmChain[],
    chain(id: number): EvmChain {
      const chain = chains.get(id);
      if (!chain) throw new Error(`no chain ${id}`);
      return chain;
    },
  });
}

export type Evm = ReturnType<typeof createEvm>;
