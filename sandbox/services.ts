import type { Settings } from '../src/settings.ts';
import type { Service } from './server.ts';

/** The services of the small world, each with its controls for tests. A new one is a new line. */
export function createServices(_settings: Settings) {
  return {} satisfies Record<string, Service>;
}

export type Services = ReturnType<typeof createServices>;
