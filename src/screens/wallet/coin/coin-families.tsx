/*
 * Maps each coin family to the way its history is read and the form that sends it. The adapters
 * below turn the rows of the different chain clients into `CoinEntry`, leaving out facts that a
 * client doesn't give. A null history means that nothing is read, which is different from a read
 * that fails by rejecting.
 */
import { hasExplorerApi } from '../../../chains/explorer-api/client.ts';
import { getSolActivity } from '../../../chains/solana/history.ts';
import { getBtcActivity } from '../../../chains/utxo/bitcoin.ts';
import { getBchActivity } from '../../../chains/utxo/bitcoin-cash.ts';
import { getDogeActivity } from '../../../chains/utxo/dogecoin.ts';
import type { BtcActivityRow } from '../../../chains/utxo/esplora.ts';
import { getLtcActivity } from '../../../chains/utxo/litecoin.ts';
import { accountCoinFor } from '../../../outbox/families/account-coin.ts';
import { readAssetActivity } from '../../../wallet/activity/read-activity.ts';
import type { Family } from '../../../wallet/send-asset.ts';
import { AccountSendScreen } from '../send/account/AccountSendScreen.tsx';
import { SendScreen } from '../send/SendScreen.tsx';
import { SolSendScreen } from '../send/solana/SolSendScreen.tsx';
import { UtxoSendScreen } from '../send/utxo/UtxoSendScreen.tsx';
import type { CoinEntry, CoinFamily } from './coin-family.ts';

/** Shared by all coins with accounts, in contrast to coins with unspent outputs. */
const ACCOUNT_COIN: CoinFamily = {
  history: {
    // Without an account coin for this address the history is empty. A failed request still
    // rejects, so that the caller can keep older entries.
    read: async (address, asset) => (await accountCoinFor(asset, address)?.getActivity()) ?? [],
  },
  SendForm: AccountSendScreen,
};

/**
 * The record type demands an entry for every `Family`, so a new family doesn't compile until it is
 * added here.
 */
export const COIN_FAMILIES: Readonly<Record<Family, CoinFamily>> = {
  evm: {
    history: hasExplorerApi ? { read: readAssetActivity } : null,
    // Renames `asset` and `path` to the props that `SendScreen` takes; the address and callbacks
    // pass through unchanged.
    SendForm: ({ asset, path, ...form }) => (
      <SendScreen {...form} initialAsset={asset} pathOverride={path} />
    ),
  },
  solana: { history: { read: getSolActivity, idEnds: [8, 4] }, SendForm: SolSendScreen },
  bitcoin: { history: { read: readEsplora(getBtcActivity) }, SendForm: UtxoSendScreen },
  litecoin: { history: { read: readEsplora(getLtcActivity) }, SendForm: UtxoSendScreen },
  dogecoin: { history: { read: readDogecoin }, SendForm: UtxoSendScreen },
  bitcoincash: { history: { read: readBitcoinCash, idEnds: [10, 6] }, SendForm: UtxoSendScreen },
  ripple: ACCOUNT_COIN,
  tron: ACCOUNT_COIN,
  stellar: ACCOUNT_COIN,
  algorand: ACCOUNT_COIN,
  tezos: ACCOUNT_COIN,
  polkadot: { ...ACCOUNT_COIN, history: null },
  ton: ACCOUNT_COIN,
  sui: { ...ACCOUNT_COIN, history: null },
  monero: { ...ACCOUNT_COIN, history: null },
};

/**
 * Takes the direction from the sign of `netSats`, with zero counting as outgoing. The amount is
 * what was sent to the recipient if that is known, else the net change without its sign: -1500n
 * with `sent.sats` 1200n gives 1200n, and without `sent` 1500n.
 */
function readEsplora(getActivity: (address: string) => Promise<readonly BtcActivityRow[]>) {
  return async (address: string): Promise<readonly CoinEntry[]> =>
    (await getActivity(address)).map(({ txid, netSats, blockTime, confirmed, sent }) => ({
      txid,
      direction: netSats > 0n ? 'in' : 'out',
      amount: sent?.sats ?? (netSats < 0n ? -netSats : netSats),
      isPending: !confirmed,
      ...(blockTime !== null && { timeSec: blockTime }),
      ...(sent && { to: sent.to }),
    }));
}

/**
 * These rows tell a block height instead of a time, and `received` instead of a signed amount. A
 * null height leaves `block` absent.
 */
async function readDogecoin(address: string): Promise<readonly CoinEntry[]> {
  return (await getDogeActivity(address)).map(
    ({ txid, received, value, confirmed, blockHeight }) => ({
      txid,
      direction: received ? 'in' : 'out',
      amount: value,
      isPending: !confirmed,
      ...(blockHeight !== null && { block: blockHeight }),
    }),
  );
}

/**
 * Has neither direction nor amount, so the entry is identified by its transaction id, shortened as
 * `idEnds` says.
 */
async function readBitcoinCash(address: string): Promise<readonly CoinEntry[]> {
  return (await getBchActivity(address)).map(({ txid, confirmed }) => ({
    txid,
    isFailed: false,
    isPending: !confirmed,
  }));
}
