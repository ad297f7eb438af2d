import { useSyncExternalStore } from 'react';
import { fieldsOf, isFiniteNumber, isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

/** The user's own Lightning node. */
export type LndNode = {
  /** The URL as the user typed it. */
  readonly url: string;
  /** In hex. It gives access to the node, so it is secret. */
  readonly macaroon: string;
  /** In PEM format. The node must use exactly this certificate. */
  readonly tlsCert: string | null;
};

export type LnNodeState = {
  readonly node: LndNode | null;
  readonly alias: string | null;
  /** The amounts that the node can send and receive. */
  readonly localMsat: number | null;
  readonly remoteMsat: number | null;
};

type Display = Omit<LnNodeState, 'node'>;

const EMPTY: LnNodeState = { node: null, alias: null, localMsat: null, remoteMsat: null };

const store = createStore(EMPTY);

export const getLnNodeState = store.get;
export const subscribeLnNode = store.subscribe;
export const useLnNode = (): LnNodeState => useSyncExternalStore(store.subscribe, store.get);

/** Sets the node. The name and balances of the former one are dropped. */
export const setLndNode = (node: LndNode): void => store.set({ ...EMPTY, node });
export const clearLndNode = (): void => store.set({ ...EMPTY });

export function setLndDisplay(display: Partial<Display>): void {
  const now = store.get();
  const next = { ...now, ...display };
  const isSame = (Object.keys(next) as (keyof LnNodeState)[]).every(
    (key) => next[key] === now[key],
  );
  if (!isSame) store.set(next);
}

export const isMacaroon = (text: string): boolean => /^[0-9a-f]{16,}$/i.test(text);
export const isCertificate = (text: string): boolean => text.includes('BEGIN CERTIFICATE');

export const lnNodeToJson = (): string => JSON.stringify(store.get());

export function hydrateLnNode(text: string | null): void {
  if (!text) return;
  const saved = parseJson(text);
  const { node, alias, localMsat, remoteMsat } = fieldsOf(saved);
  store.set({
    node: readNode(node),
    alias: typeof alias === 'string' ? alias : null,
    localMsat: readNumber(localMsat),
    remoteMsat: readNumber(remoteMsat),
  });
}

function readNode(saved: unknown): LndNode | null {
  if (!isRecord(saved)) return null;
  const { url, macaroon, tlsCert } = saved;
  if (typeof url !== 'string' || typeof macaroon !== 'string' || !isMacaroon(macaroon)) return null;
  return {
    url,
    macaroon: macaroon.toLowerCase(),
    tlsCert: typeof tlsCert === 'string' && isCertificate(tlsCert) ? tlsCert : null,
  };
}

const readNumber = (value: unknown): number | null => (isFiniteNumber(value) ? value : null);
