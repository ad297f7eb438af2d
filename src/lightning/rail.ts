import { isOnline } from '../core/connectivity.ts';
import { LnRailError } from './ln-rail-error.ts';
import {
  lndCreateInvoice,
  lndFindPayment,
  lndGetBalances,
  lndGetInfo,
  lndLookupInvoice,
  lndPayInvoice,
} from './lnd/lnd-client.ts';
import { getLnNodeState, type LndNode, setLndDisplay } from './lnd/lnd-store.ts';
import type { NwcClient } from './nwc/nwc-client.ts';
import { nwcClientFor } from './nwc/nwc-session.ts';
import { setNwcAlias, setNwcBalance } from './nwc/nwc-store.ts';
import type { LnPayment, Payer, PaymentFate } from './pay-once.ts';

export type LnInvoice = {
  readonly bolt11: string;
  /** Empty if the hash can't be read. Then the app can't check whether the invoice was paid. */
  readonly rHashHex: string;
};

export const lnCreateInvoice = (
  amountMsat: number,
  memo: string,
  expirySec: number,
): Promise<LnInvoice> =>
  onRail({
    lnd: (node) => lndCreateInvoice(node, amountMsat, memo, expirySec),
    async nwc(client) {
      const { invoice, paymentHash } = await client.makeInvoice(amountMsat, memo, expirySec);
      return { bolt11: invoice, rHashHex: paymentHash };
    },
  });

export const lnLookupInvoice = (hashHex: string): Promise<{ readonly settled: boolean }> =>
  onRail<{ readonly settled: boolean }>({
    lnd: (node) => lndLookupInvoice(node, hashHex),
    nwc: (client) => client.lookupInvoice(hashHex),
  });

/** The fee limit only holds for a node, because wallets decide about fees themselves. */
export const lnPayInvoice = (bolt11: string, feeLimitSat: number): Promise<LnPayment> =>
  onRail({
    async lnd(node) {
      const { preimageHex } = await lndPayInvoice(node, bolt11, feeLimitSat);
      return { preimage: preimageHex, feesPaidMsat: null };
    },
    nwc: (client) => client.payInvoice(bolt11),
  });

const lnFindPayment = (hashHex: string): Promise<PaymentFate> =>
  onRail({
    lnd: (node) => lndFindPayment(node, hashHex),
    nwc: (client) => client.findPayment(hashHex),
  });

/** The connected node or wallet as a payer; null if there is none. */
export function lnPayer(feeLimitSat: number): Payer | null {
  const id = connectedId();
  if (id === null) return null;
  return {
    id,
    isGone: () => connectedId() !== id,
    pay: (bolt11) => lnPayInvoice(bolt11, feeLimitSat),
    async findPayment(hash) {
      // Another node or wallet is connected now, which knows nothing about this payment.
      if (connectedId() !== id) return { kind: 'unknown' };
      const fate = await lnFindPayment(hash);
      return connectedId() === id ? fate : { kind: 'unknown' };
    },
  };
}

/**
 * How many seconds the wallet's clock is ahead of the phone's. Null if the payment itself will show it: a
 * node refuses an expired invoice, and a relay refuses requests from a phone whose clock is far off.
 */
export const lnFindAheadSec = (): Promise<number | null> =>
  onRail({ lnd: async () => null, nwc: (client) => client.findAheadSec() });

const connectedId = (): string | null => getLnNodeState().node?.url ?? nwcClientFor()?.id ?? null;

/**
 * True if the connected wallet can't answer because the phone is offline. The user's own node may stand in
 * the same local network, so it is always asked.
 */
export const lnIsOutOfReach = (): boolean => !isOnline() && getLnNodeState().node === null;

/** Updates the name and balances in the stores. Some wallets don't return both. */
export const lnRefreshInfo = (): Promise<void> =>
  onRail({
    async lnd(node) {
      const [{ alias }, balances] = await Promise.all([lndGetInfo(node), lndGetBalances(node)]);
      if (getLnNodeState().node === node) setLndDisplay({ alias, ...balances });
    },
    async nwc(client) {
      const { alias } = await client.getInfo();
      if (nwcClientFor() === client) setNwcAlias(alias);
      const balance = await client.getBalance();
      if (nwcClientFor() === client) setNwcBalance(balance);
    },
  });

type Ways<T> = {
  lnd(node: LndNode): Promise<T>;
  nwc(client: NwcClient): Promise<T>;
};

/** Calls the node or the wallet, whichever is connected. Every error becomes an `LnRailError`. */
async function onRail<T>(ways: Ways<T>): Promise<T> {
  const { node } = getLnNodeState();
  const client = node ? null : nwcClientFor();
  try {
    if (node) return await ways.lnd(node);
    if (client) return await ways.nwc(client);
  } catch (error) {
    if (error instanceof LnRailError) throw error;
    throw new LnRailError(error instanceof Error ? error.message : String(error));
  }
  throw new LnRailError('No Lightning connector', 'NOT_CONNECTED');
}
