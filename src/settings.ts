import type { EvmChainId } from './wallet/evm-chains.ts';
import type { Family } from './wallet/send-asset.ts';

/**
 * Every host, endpoint and public address that a deployment may change, in two sets: one for the sandbox on
 * this machine, one for the public networks. The page's host name selects the set. So one build serves both,
 * and play money never shares an origin with real money.
 */
export type Settings = {
  readonly network: 'sandbox' | 'live';
  /**
   * The maker's sites. An empty text means that the deployment has no such site; the app hides features
   * that need it.
   */
  readonly apexDomain: string;
  readonly accountsOrigin: string;
  readonly payOrigin: string;
  readonly buyOrigin: string;
  readonly sellOrigin: string;
  readonly swapProxyOrigin: string;
  /** The API for swaps on Solana, in the format of Jupiter. Empty if there are no such swaps. */
  readonly jupiterApi: string;
  readonly chainProxyOrigin: string;
  /** The folder of the public coin icons; the app appends "/128/color/btc.png". */
  readonly publicIconsUrl: string;
  /** The site with the icons of the maker's web apps; the app appends "/appicons/KEY.png". */
  readonly appIconsOrigin: string;
  /** The map of merchants. */
  readonly mapOrigin: string;
  /** JSON-RPC endpoints by EVM chain id, in fail-over order. */
  readonly evmRpc: Readonly<Record<number, readonly string[]>>;
  /** The lowest priority fee that a chain's nodes accept; null if they have no minimum. */
  readonly lowestTipWei: Readonly<Record<number, bigint | null>>;
  /** Explorer sites by EVM chain id, without a trailing slash; null for a chain that has none. */
  readonly evmExplorer: Readonly<Record<number, string | null>>;
  /** The explorers of the other families; null where there is none. */
  readonly coinExplorer: Readonly<Record<Exclude<Family, 'evm'>, ExplorerPages | null>>;
  /** A directory with the names of contract functions. Empty if the app should look up no names. */
  readonly signatureDirectory: string;
  readonly bitcoinApi: readonly string[];
  readonly litecoinApi: readonly string[];
  readonly dogecoinApi: string;
  readonly bitcoinCashMirror: string;
  readonly bitcoinCashDashboard: string;
  /** JSON-RPC endpoints of the XRP Ledger, in fail-over order, like all lists of endpoints here. */
  readonly xrpRpc: readonly string[];
  readonly solanaRpc: readonly string[];
  readonly tronApi: readonly string[];
  /** An API with the history of an address, because TRON's nodes don't offer one. */
  readonly tronHistoryApi: string;
  readonly stellarApi: string;
  /** A directory of Stellar accounts that need a memo, such as those of exchanges. Empty if there is none. */
  readonly stellarDirectory: string;
  readonly algorandApi: readonly string[];
  readonly algorandHistoryApi: string;
  readonly tezosApi: readonly string[];
  readonly tezosHistoryApi: string;
  readonly polkadotRpc: readonly string[];
  readonly tonApi: string;
  /** A directory of TON accounts that need a comment. Empty if there is none. */
  readonly tonDirectory: string;
  /** Sui's GraphQL endpoint, because its nodes no longer support JSON-RPC. */
  readonly suiGraphql: string;
  readonly priceApi: string;
  /**
   * The history of all EVM chains, in the format of the Etherscan API v2. It isn't used without the key
   * below.
   */
  readonly explorerApi: string;
  readonly explorerApiKey: string;
  /** An API with the names and pictures of NFTs. Empty if there is none. */
  readonly nftMetadata: string;
  readonly fioNodes: readonly string[];
  /**
   * The chat service's host name, which is also the domain of its handles. Empty if there is no chat
   * service.
   */
  readonly chatHost: string;
  /**
   * The STUN server, on port 3478. It tells a phone its public IP address, so that two phones can connect.
   */
  readonly stunHost: string;
  /** Nostr relays for chat and app data. The first one keeps the contacts. */
  readonly relays: readonly string[];
  /**
   * Relays that the app no longer uses. Data that users have stored there is still read, but nothing is
   * written.
   */
  readonly formerRelays: readonly string[];
  /** Nostr relays of the public feed. Without any, the app has no feed. */
  readonly socialRelays: readonly string[];
  /** The key of the app's own account on the public feed, which new users may follow. */
  readonly officialAccount: string;
  /** The sandbox's simulated Bluetooth, which connects browsers as phones. Empty if there is no Bluetooth. */
  readonly nearbyAir: string;
  /**
   * The sandbox's push service, which sends pushes to browsers as to phones. Empty if there are no pushes.
   */
  readonly pushService: string;
  /** The sandbox's LoRa nodes. If empty, the app reaches real nodes over the browser's Bluetooth. */
  readonly loraNodes: string;
  /** The key of the app's LoRa channel, 16 bytes in hex. It is public: every copy of the app contains it. */
  readonly loraChannelKey: string;
  /** The site of Meshtastic, the firmware of LoRa nodes. Its apps open links to this site. */
  readonly meshtasticSite: string;
  /** Contracts of the maker's own token by EVM chain id, in lower case. */
  readonly makerToken: Readonly<Record<number, string>>;
  /**
   * The contract on Ethereum that sends the maker's token to other chains over LayerZero. On the other chains
   * the token's own contract does that.
   */
  readonly makerTokenAdapter: string;
  /**
   * Creates the proof that tokens were burnt on Polygon, which Ethereum needs to pay them out. Empty if
   * there is none.
   */
  readonly exitProofApi: string;
  /** Sites where the user can follow or finish a bridge transfer. Empty if there is none. */
  readonly layerZeroExplorer: string;
  readonly polygonPortal: string;
  readonly baseBridge: string;
  /**
   * Hosts that send no CORS headers, so that browsers can't read them. The local server forwards the
   * requests.
   */
  readonly forwardedHosts: readonly string[];
};

/**
 * The explorer's URLs up to the address or the transaction's id. Null if the explorer has no such page.
 */
type ExplorerPages = {
  readonly address: string | null;
  readonly transaction: string | null;
};

export const DEFAULT_PORT = 4600;
export const DEFAULT_LIVE_PORT = 4601;
/** The host names of the app's own pages: two phones in the sandbox, and one on the public networks. */
export const APP_HOSTS_SANDBOX = ['app.dadu.localhost', 'app.dadu2.localhost'] as const;
export const APP_HOST_LIVE = 'live.dadu.localhost';

const LOWEST_TIP_WEI = {
  1: null,
  10: null,
  25: null,
  56: 50_000_000n,
  100: 1_000_000_000n,
  130: null,
  137: 25_000_000_000n,
  143: null,
  146: null,
  324: null,
  480: null,
  999: null,
  1088: null,
  2741: null,
  4663: null,
  5000: null,
  5042: null,
  8453: null,
  9745: null,
  42161: null,
  43114: null,
  57073: null,
  59144: null,
  80094: null,
  81457: null,
  534352: null,
} satisfies Record<EvmChainId, bigint | null>;

export const LIVE: Settings = {
  network: 'live',
  apexDomain: '',
  accountsOrigin: '',
  payOrigin: '',
  buyOrigin: '',
  sellOrigin: '',
  swapProxyOrigin: '',
  jupiterApi: 'https://api.jup.ag',
  chainProxyOrigin: '',
  publicIconsUrl: 'https://raw.githubusercontent.com/spothq/cryptocurrency-icons/master',
  appIconsOrigin: '',
  mapOrigin: '',
  evmRpc: {
    1: [
      'https://ethereum-rpc.publicnode.com',
      'https://eth.drpc.org',
      'https://public.1rpc.io/eth',
    ],
    10: ['https://optimism-rpc.publicnode.com', 'https://optimism.drpc.org'],
    25: ['https://cronos-evm-rpc.publicnode.com', 'https://cronos.drpc.org'],
    56: ['https://bsc-rpc.publicnode.com', 'https://bsc.drpc.org'],
    100: ['https://gnosis-rpc.publicnode.com', 'https://gnosis.drpc.org'],
    130: ['https://mainnet.unichain.org'],
    137: ['https://polygon-bor-rpc.publicnode.com', 'https://polygon.drpc.org'],
    143: ['https://rpc.monad.xyz'],
    146: ['https://rpc.soniclabs.com'],
    324: ['https://mainnet.era.zksync.io', 'https://zksync.drpc.org'],
    480: ['https://worldchain-mainnet.g.alchemy.com/public'],
    999: ['https://rpc.hyperliquid.xyz/evm'],
    1088: ['https://metis-rpc.publicnode.com', 'https://metis.drpc.org'],
    2741: ['https://api.mainnet.abs.xyz'],
    4663: ['https://rpc.mainnet.chain.robinhood.com', 'https://robinhood.drpc.org'],
    5000: ['https://mantle-rpc.publicnode.com', 'https://mantle.drpc.org'],
    5042: ['https://rpc.mainnet.arc.io', 'https://rpc.drpc.mainnet.arc.io'],
    8453: ['https://base-rpc.publicnode.com', 'https://base.drpc.org'],
    9745: ['https://rpc.plasma.to'],
    42161: ['https://arbitrum-one-rpc.publicnode.com', 'https://arbitrum.drpc.org'],
    43114: ['https://avalanche-c-chain-rpc.publicnode.com', 'https://avalanche.drpc.org'],
    57073: ['https://ink.drpc.org', 'https://ink-rpc.publicnode.com'],
    59144: ['https://linea-rpc.publicnode.com', 'https://linea.drpc.org'],
    80094: ['https://berachain-rpc.publicnode.com'],
    // The chain was shut down on 4 November 2026 and has no nodes any more.
    81457: [],
    534352: ['https://scroll-rpc.publicnode.com', 'https://scroll.drpc.org'],
  } satisfies Record<EvmChainId, readonly string[]>,
  lowestTipWei: LOWEST_TIP_WEI,
  evmExplorer: {
    1: 'https://etherscan.io',
    10: 'https://optimistic.etherscan.io',
    25: 'https://explorer.cronos.com',
    56: 'https://bscscan.com',
    100: 'https://gnosisscan.io',
    130: 'https://uniscan.xyz',
    137: 'https://polygonscan.com',
    143: 'https://monadscan.com',
    146: 'https://sonicscan.org',
    324: 'https://explorer.zksync.io',
    480: 'https://worldscan.org',
    999: 'https://hyperevmscan.io',
    1088: 'https://andromeda-explorer.metis.io',
    2741: 'https://abscan.org',
    4663: 'https://robinhoodchain.blockscout.com',
    5000: 'https://mantlescan.xyz',
    5042: 'https://explorer.arc.io',
    8453: 'https://basescan.org',
    9745: 'https://plasmascan.to',
    42161: 'https://arbiscan.io',
    43114: 'https://snowscan.xyz',
    57073: 'https://explorer.inkonchain.com',
    59144: 'https://lineascan.build',
    80094: 'https://berascan.com',
    81457: 'https://blastscan.io',
    534352: 'https://scrollscan.com',
  } satisfies Record<EvmChainId, string | null>,
  coinExplorer: {
    solana: { address: 'https://solscan.io/account/', transaction: 'https://solscan.io/tx/' },
    bitcoin: {
      address: 'https://mempool.space/address/',
      transaction: 'https://mempool.space/tx/',
    },
    litecoin: {
      address: 'https://blockchair.com/litecoin/address/',
      transaction: 'https://litecoinspace.org/tx/',
    },
    dogecoin: {
      address: 'https://blockchair.com/dogecoin/address/',
      transaction: 'https://blockchair.com/dogecoin/transaction/',
    },
    bitcoincash: {
      address: 'https://blockchair.com/bitcoin-cash/address/',
      transaction: 'https://blockchair.com/bitcoin-cash/transaction/',
    },
    ripple: {
      address: 'https://livenet.xrpl.org/accounts/',
      transaction: 'https://livenet.xrpl.org/transactions/',
    },
    tron: {
      address: 'https://tronscan.org/#/address/',
      transaction: 'https://tronscan.org/#/transaction/',
    },
    stellar: {
      address: 'https://stellar.expert/explorer/public/account/',
      transaction: 'https://stellar.expert/explorer/public/tx/',
    },
    algorand: { address: 'https://allo.info/account/', transaction: 'https://allo.info/tx/' },
    tezos: { address: 'https://tzkt.io/', transaction: 'https://tzkt.io/' },
    polkadot: {
      address: 'https://assethub-polkadot.subscan.io/account/',
      transaction: 'https://assethub-polkadot.subscan.io/extrinsic/',
    },
    ton: { address: 'https://tonviewer.com/', transaction: 'https://tonscan.org/tx/' },
    sui: { address: null, transaction: 'https://suiscan.xyz/mainnet/tx/' },
    monero: null,
  },
  signatureDirectory: 'https://www.4byte.directory',
  bitcoinApi: [
    'https://mempool.space/api',
    'https://mempool.emzy.de/api',
    'https://mempool.bitaroo.net/api',
    'https://mempool.ninja/api',
  ],
  litecoinApi: ['https://litecoinspace.org/api'],
  dogecoinApi: 'https://api.blockcypher.com/v1/doge/main',
  bitcoinCashMirror: 'https://rest.bch.actorforth.org/v2',
  bitcoinCashDashboard: 'https://api.blockchair.com/bitcoin-cash',
  solanaRpc: ['https://solana-rpc.publicnode.com', 'https://api.mainnet-beta.solana.com'],
  xrpRpc: ['https://xrplcluster.com', 'https://s1.ripple.com:51234'],
  tronApi: ['https://api.trongrid.io', 'https://tron-rpc.publicnode.com'],
  tronHistoryApi: 'https://apilist.tronscanapi.com',
  stellarApi: 'https://horizon.stellar.org',
  stellarDirectory: 'https://api.stellar.expert/explorer/directory',
  algorandApi: ['https://mainnet-api.4160.nodely.dev', 'https://mainnet-api.algonode.cloud'],
  algorandHistoryApi: 'https://mainnet-idx.4160.nodely.dev',
  tezosApi: ['https://rpc.tzkt.io/mainnet', 'https://mainnet.tezos.ecadinfra.com'],
  tezosHistoryApi: 'https://api.tzkt.io/v1',
  polkadotRpc: [
    'https://polkadot-asset-hub-rpc.polkadot.io',
    'https://dot-rpc.stakeworld.io/assethub',
  ],
  tonApi: 'https://toncenter.com/api/v2',
  tonDirectory: 'https://tonapi.io/v2/accounts',
  suiGraphql: 'https://graphql.mainnet.sui.io/graphql',
  priceApi: 'https://api.coingecko.com',
  explorerApi: 'https://api.etherscan.io',
  explorerApiKey: '',
  nftMetadata: '',
  fioNodes: ['https://fio.blockpane.com', 'https://fio.eosusa.io'],
  chatHost: '',
  stunHost: 'stun.cloudflare.com',
  relays: ['wss://nos.lol', 'wss://relay.primal.net', 'wss://auth.nostr1.com'],
  formerRelays: ['wss://relay.damus.io'],
  socialRelays: [],
  officialAccount: '',
  nearbyAir: '',
  pushService: '',
  loraNodes: '',
  loraChannelKey: '198aaf82115bbe62584e990518278031',
  meshtasticSite: 'https://meshtastic.org',
  makerToken: {},
  makerTokenAdapter: '',
  exitProofApi: 'https://proof-generator.polygon.technology',
  layerZeroExplorer: 'https://layerzeroscan.com',
  polygonPortal: 'https://portal.polygon.technology',
  baseBridge: 'https://superbridge.app/base',
  forwardedHosts: [
    'rpc.mainnet.chain.robinhood.com',
    'rpc.mainnet.arc.io',
    'rpc.drpc.mainnet.arc.io',
    'fio.blockpane.com',
    'fio.eosusa.io',
    // Many servers send CORS headers only with successful answers, but payments need to read the errors, too.
    'mempool.space',
    'mempool.emzy.de',
    'mempool.bitaroo.net',
    'mempool.ninja',
    'litecoinspace.org',
    'api.blockcypher.com',
    'rest.bch.actorforth.org',
    'api.blockchair.com',
    's1.ripple.com:51234',
    'api.mainnet-beta.solana.com',
    'apilist.tronscanapi.com',
    'polkadot-asset-hub-rpc.polkadot.io',
    'dot-rpc.stakeworld.io',
  ],
};

/** The sandbox has as many hosts for each service as the public networks, so that fail-over can be tested. */
export function sandboxSettings(port: number): Settings {
  const site = (name: string) => `http://${name}.dadu.localhost:${port}`;
  const outside = (name: string) => `http://${name}.net.localhost:${port}`;
  const chainIds = Object.keys(LIVE.evmRpc).map(Number);
  const byChain = <T>(make: (chainId: number) => T) =>
    Object.fromEntries(chainIds.map((chainId) => [chainId, make(chainId)]));

  const pagesOf = (coin: string) => ({
    address: `${outside(`explorer-${coin}`)}/address/`,
    transaction: `${outside(`explorer-${coin}`)}/tx/`,
  });

  return {
    network: 'sandbox',
    apexDomain: 'dadu.localhost',
    accountsOrigin: site('accounts'),
    payOrigin: site('pay'),
    buyOrigin: site('buy'),
    sellOrigin: site('sell'),
    swapProxyOrigin: site('swap'),
    jupiterApi: outside('jupiter'),
    chainProxyOrigin: site('chains'),
    publicIconsUrl: outside('icons'),
    appIconsOrigin: site('icons'),
    mapOrigin: site('map'),
    evmRpc: byChain((chainId) => {
      const nodes = LIVE.evmRpc[chainId]?.map((_, at) => outside(`evm-${chainId}-${at + 1}`)) ?? [];
      return chainId === 1 ? [...nodes, `${site('gateway')}/v1/mainnet`] : nodes;
    }),
    lowestTipWei: LOWEST_TIP_WEI,
    evmExplorer: byChain((chainId) => outside(`explorer-${chainId}`)),
    coinExplorer: {
      solana: pagesOf('solana'),
      bitcoin: pagesOf('bitcoin'),
      litecoin: pagesOf('litecoin'),
      dogecoin: pagesOf('dogecoin'),
      bitcoincash: pagesOf('bitcoincash'),
      ripple: null,
      tron: null,
      stellar: null,
      algorand: null,
      tezos: null,
      polkadot: null,
      ton: null,
      sui: null,
      monero: null,
    },
    signatureDirectory: '',
    bitcoinApi: LIVE.bitcoinApi.map((_, at) => `${outside(`bitcoin-${at + 1}`)}/api`),
    litecoinApi: [`${outside('litecoin')}/api`],
    dogecoinApi: `${outside('dogecoin')}/v1/doge/main`,
    bitcoinCashMirror: `${outside('bitcoincash-mirror')}/v2`,
    bitcoinCashDashboard: `${outside('bitcoincash-dashboard')}/bitcoin-cash`,
    solanaRpc: [outside('solana-1'), outside('solana-2')],
    xrpRpc: [outside('xrp-1'), outside('xrp-2')],
    tronApi: [outside('tron-1'), outside('tron-2')],
    tronHistoryApi: outside('tron-history'),
    stellarApi: outside('stellar'),
    stellarDirectory: outside('stellar-directory'),
    algorandApi: [outside('algorand-1'), outside('algorand-2')],
    algorandHistoryApi: outside('algorand-history'),
    tezosApi: [`${outside('tezos-1')}/mainnet`, outside('tezos-2')],
    tezosHistoryApi: `${outside('tezos-history')}/v1`,
    polkadotRpc: [outside('polkadot-1'), `${outside('polkadot-2')}/assethub`],
    tonApi: `${outside('ton')}/api/v2`,
    tonDirectory: outside('ton-directory'),
    suiGraphql: outside('sui-graphql'),
    priceApi: outside('prices'),
    explorerApi: outside('explorer-api'),
    explorerApiKey: 'SANDBOX'.padEnd(34, '0'),
    nftMetadata: `${site('nft')}/nft/meta`,
    fioNodes: [outside('fio-1'), outside('fio-2')],
    chatHost: 'chat.dadu.localhost',
    stunHost: 'chat.dadu.localhost',
    relays: [
      'wss://relay.dadu.localhost',
      ...LIVE.relays.map((_, at) => `wss://relay-${at + 1}.net.localhost`),
    ],
    formerRelays: ['wss://relay-left.net.localhost'],
    socialRelays: ['wss://square.dadu.localhost'],
    officialAccount: '90acdff98228a2d88e6e86391b27420b1804663f61b4c1428dbf9d4fb4157547',
    nearbyAir: 'wss://air.net.localhost',
    pushService: 'wss://push.net.localhost',
    loraNodes: 'wss://lora.net.localhost',
    loraChannelKey: LIVE.loraChannelKey,
    meshtasticSite: outside('meshtastic'),
    makerToken: Object.fromEntries(
      MAKER_TOKEN_CHAINS.map((chainId) => [
        chainId,
        `0xdad0${chainId.toString(16).padStart(36, '0')}`,
      ]),
    ),
    makerTokenAdapter: `0xadaf${'1'.padStart(36, '0')}`,
    exitProofApi: outside('polygon-proofs'),
    layerZeroExplorer: outside('layerzero'),
    polygonPortal: '',
    baseBridge: '',
    forwardedHosts: [],
  };
}

const MAKER_TOKEN_CHAINS = [1, 10, 56, 137, 143, 146, 5000, 8453, 9745, 42161, 43114, 59144, 80094];

function chooseSettings(): Settings {
  const page = globalThis.location as Location | undefined;
  if (page?.hostname === APP_HOST_LIVE) return LIVE;
  return sandboxSettings(Number(page?.port) || DEFAULT_PORT);
}

export const settings = chooseSettings();
