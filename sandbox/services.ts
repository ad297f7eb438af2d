import type { Settings } from '../src/settings.ts';
import { createEvm } from './evm/evm.ts';
import { createIcons } from './icons.ts';
import { createNames } from './names.ts';
import { createPrices } from './prices.ts';
import type { Service } from './server.ts';
import { createSwap } from './swap.ts';

/** The services of the small world, each with its controls for tests. A new one is a new line. */
export function createServices(settings: Settings) {
  const evm = createEvm(settings);
  return {
    evm,
    names: createNames(settings, evm),
    prices: createPrices(settings),
    swap: createSwap(settings, evm),
    icons: createIcons(settings),
  } satisfies Record<string, Service>;
}

export type Services = ReturnType<typeof createServices>;
