import { useWalletRegistry } from '../../wallet/registry.ts';
import { usePayLinkage } from './pay-linkage.ts';
import { isPayable } from './wallet-requests.ts';
import { useVerifiedPool } from './xpub-pool.ts';

/** Transfers by e-mail are paid to addresses of this form only. */
const EVM_ADDRESS = /^0x[0-9a-f]{40}$/;

/**
 * The address to which the pay service sends the user's money although no wallet of this app has it; null
 * if there is none. Addresses beside an own one may belong to the user's other phone.
 */
export function findLostAddress(
  pushedAddrs: Readonly<Record<string, boolean>>,
  ownAddresses: readonly string[],
): string | null {
  const own = new Set(ownAddresses.map((address) => address.toLowerCase()));
  const held = Object.keys(pushedAddrs).filter((address) => pushedAddrs[address]);
  const isEvm = (address: string) => EVM_ADDRESS.test(address);
  const paid = held.some(isEvm) ? held.filter(isEvm) : held;
  // Without an own address of the kind, the app has nothing to publish in its place.
  const hasOwn = held.some(isEvm) ? [...own].some(isEvm) : own.size > 0;
  return hasOwn && !paid.some((address) => own.has(address)) ? (paid.at(-1) ?? null) : null;
}

/** The addresses at which this app receives money, including those that the service derives for it. */
export function useOwnAddresses(): readonly string[] {
  const { wallets } = useWalletRegistry();
  const derived = Object.values(useVerifiedPool()?.pool ?? {}).flatMap(
    ({ addresses }) => addresses,
  );
  return [...wallets.filter(isPayable), ...derived].map(({ address }) => address);
}

export function useLostAddress(): string | null {
  const own = useOwnAddresses();
  return findLostAddress(usePayLinkage().pushedAddrs, own);
}
