import type { PacketFamily } from '../../src/outbox/hand-off/packet.ts';
import type { Settings } from '../../src/settings.ts';

/**
 * The request that submits a signed transaction to a network. {hex}, {base64} and {text} stand for its
 * bytes.
 */
export type Network = { readonly url: string; readonly type: string; readonly body: string };

/** The keys are coin families; for an EVM chain the key is "evm" and the chain id. */
export function networksOf(settings: Settings): Readonly<Record<string, Network>> {
  const { bitcoinApi, litecoinApi, chainProxyOrigin, stellarApi, tezosApi } = settings;
  const others: Record<Exclude<PacketFamily, 'evm'>, Network> = {
    bitcoin: post(`${bitcoinApi[0]}/tx`, '{hex}'),
    litecoin: post(`${litecoinApi[0]}/tx`, '{hex}'),
    dogecoin: post(`${chainProxyOrigin}/doge/broadcast`, '{hex}'),
    bitcoincash: post(`${chainProxyOrigin}/bch/broadcast`, '{hex}'),
    ripple: call(settings.xrpRpc, 'submit', { tx_blob: '{hex}' }),
    solana: call(settings.solanaRpc, 'sendTransaction', '{base64}', { encoding: 'base64' }),
    stellar: post(`${stellarApi}/transactions`, 'tx={text}', 'application/x-www-form-urlencoded'),
    tezos: post(`${tezosApi[0]}/injection/operation?chain=main`, '"{hex}"', JSON_TYPE),
    polkadot: call(settings.polkadotRpc, 'author_submitExtrinsic', '0x{hex}'),
  };
  const evm = Object.entries(settings.evmRpc).map(([chainId, urls]) => [
    `evm${chainId}`,
    call(urls, 'eth_sendRawTransaction', '0x{hex}'),
  ]);
  return { ...others, ...Object.fromEntries(evm) };
}

const JSON_TYPE = 'application/json';

const post = (url: string, body: string, type = 'text/plain'): Network => ({ url, type, body });

const call = ([url = '']: readonly string[], method: string, ...params: unknown[]): Network =>
  post(url, JSON.stringify({ jsonrpc: '2.0', id: 1, method, params }), JSON_TYPE);
