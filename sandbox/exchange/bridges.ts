import type { Settings } from '../../src/settings.ts';
import type { Evm } from '../evm/evm.ts';
import { createJsonHost, handlersOf, Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { Market, type PriceOf } from './market.ts';
import { deployOfficialBridges } from './official-bridges.ts';
import { deployOmnichain } from './omnichain.ts';
import { createTransferPages } from './transfer-pages.ts';

/** The topic of ERC-20 Transfer events, by which a burn is recognised. */
const TRANSFER_TOPIC = '0xddf252ad1be2c89b69c2b068fc378daa952ba7f163c4a11628f55a4df523b3ef';

/** All bridges that move REVIV, the app's own token, between EVM chains. */
export function createBridges(settings: Settings, evm: Evm, priceOf: PriceOf) {
  const official = deployOfficialBridges(settings, evm);
  const omnichain = deployOmnichain(settings, evm, new Market(priceOf, 0));

  const proofs = createJsonHost(({ url }: Exchange) => {
    const hash = /^\/api\/v1\/matic\/exit-payload\/(0x[\da-f]{64})$/i.exec(url.pathname)?.[1];
    const { eventSignature, tokenIndex } = Object.fromEntries(url.searchParams);
    if (!hash || eventSignature !== TRANSFER_TOPIC || tokenIndex !== '0') {
      throw new Refusal(400, { error: true, msg: 'Invalid parameters' });
    }
    const result = official.prove(hash);
    if (result) return { message: 'Payload generation success', result };
    const msg = 'Burn transaction has not been checkpointed yet';
    throw new Refusal(404, { error: true, msg });
  });

  const pages = createTransferPages(evm, 'LayerZero', (source, hash) => {
    const { from, data } = source.transaction(hash) ?? {};
    const message = omnichain.messages.find(({ sent }) => sent.from === from && sent.data === data);
    if (!message) return null;
    const { chain, hash: arrival } = message;
    return {
      status: chain.transaction(arrival) ? 'Delivered' : 'In flight',
      to: chain.network.name,
    };
  });

  return {
    handlers: handlersOf([settings.exitProofApi, settings.layerZeroExplorer], [proofs, pages]),
    /** The service that proves burns. */
    proofs,
    checkpoint: official.checkpoint,
    setLayerZeroFee: omnichain.setFee,
  };
}
