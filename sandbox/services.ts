/*
 * Creates the services in the order of their dependencies and returns them as one record. Those
 * that others build on come first and are handed over as the same instance, so that, for example,
 * the explorer and the shop look at the same EVM chains. The record is also the source of the
 * `Services` type, through which tests reach the controls of each service.
 */
import type { Settings } from '../src/settings.ts';
import { createAccounts } from './accounts/site.ts';
import { createAir } from './air/air.ts';
import { createApps } from './apps/site.ts';
import { createBitcoinFamily } from './bitcoin/family.ts';
import { createChat } from './chat/chat.ts';
import { createEvm } from './evm/evm.ts';
import { createBridges } from './exchange/bridges.ts';
import { createJupiter } from './exchange/jupiter.ts';
import { createSwap } from './exchange/proxy.ts';
import { createExplorer } from './explorer.ts';
import { createExplorerApi } from './explorer-api/explorer-api.ts';
import { createFiat } from './fiat/fiat.ts';
import { createIcons } from './icons.ts';
import { createAlgorand } from './ledgers/algorand.ts';
import { createPolkadot } from './ledgers/polkadot.ts';
import { createStellar } from './ledgers/stellar.ts';
import { createSui } from './ledgers/sui.ts';
import { createTezos } from './ledgers/tezos.ts';
import { createTon } from './ledgers/ton.ts';
import { createTron } from './ledgers/tron.ts';
import { createXrp } from './ledgers/xrp.ts';
import { createLightning } from './lightning/lightning.ts';
import { createLora } from './lora/lora.ts';
import { createNames } from './names.ts';
import { createEtransfers } from './pay/etransfers.ts';
import { createPay } from './pay/site.ts';
import { createPayWallets } from './pay/wallets.ts';
import { createPrices } from './prices.ts';
import type { Service } from './server.ts';
import { createShop } from './shop/shop.ts';
import { createSocial } from './social/social.ts';
import { createSolana } from './solana/solana.ts';

/** All services of the sandbox, each with its controls for tests. A new service needs a line here. */
export function createServices(settings: Settings) {
  const evm = createEvm(settings);
  const accounts = createAccounts(settings);
  const air = createAir(settings);
  // The order matters from here: `pay` needs the accounts, `payWallets` needs both, and `apps`
  // needs the accounts, `pay` and `evm`. Moving one above its dependency would read a constant
  // before it is set, which throws.
  const pay = createPay(settings, accounts);
  const payWallets = createPayWallets(accounts, pay);
  const prices = createPrices(settings);
  const social = createSocial(settings);
  const bitcoinFamily = createBitcoinFamily(settings);
  const apps = createApps(settings, { accounts, pay, evm });
  const solana = createSolana(settings);
  const xrp = createXrp(settings);
  const tron = createTron(settings);
  const ton = createTon(settings);
  const stellar = createStellar(settings);
  // Swap, bridges and Jupiter get just the function `priceOf`, not the price service. It is called
  // without its object, so it must not rely on `this`.
  const swap = createSwap(settings, evm, prices.priceOf);
  // A bundle for the fiat service alone, which gets the apps in addition.
  const coins = { evm, bitcoinFamily, solana, prices, xrp, tron, ton, stellar, swap };
  // Services that no other one takes are created right in this record. `satisfies` checks that
  // each entry is a service but keeps its exact type, while a plain annotation would hide the
  // controls.
  return {
    evm,
    explorer: createExplorer(settings, evm),
    explorerApi: createExplorerApi(settings, evm),
    bitcoinFamily,
    xrp,
    solana,
    tron,
    ton,
    algorand: createAlgorand(settings),
    sui: createSui(settings),
    polkadot: createPolkadot(settings),
    tezos: createTezos(settings),
    stellar,
    names: createNames(settings, evm),
    prices,
    swap,
    bridges: createBridges(settings, evm, prices.priceOf),
    jupiter: createJupiter(settings, solana, prices.priceOf),
    icons: createIcons(settings),
    etransfers: createEtransfers(settings, { pay, wallets: payWallets, evm }),
    accounts,
    chat: createChat(settings, accounts),
    social,
    lightning: createLightning([social.relay, ...social.friends]),
    air,
    lora: createLora(settings, air),
    pay,
    payWallets,
    /** Some apps are pages of the sites above. */
    apps,
    shop: createShop(settings, { pay, apps, evm, bitcoin: bitcoinFamily.bitcoin }),
    fiat: createFiat(settings, { ...coins, apps }),
  } satisfies Record<string, Service>;
}

/**
 * Follows the record above, so a new entry appears here by itself.
 */
export type Services = ReturnType<typeof createServices>;
