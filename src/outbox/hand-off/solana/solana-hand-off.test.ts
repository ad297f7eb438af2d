/*
 * Runs offline Solana payments from end to end on a simulated ledger: slots are opened, a payment
 * is signed, and its QR code is parsed as a second phone would do it. The relay pump then delivers
 * the packet, or the sender's own outbox pump delivers the payment, and the assertions read
 * balances, landed payments and queue entries. Both phones share one process and its stores, so
 * each test starts with a new wallet and an open pay session, and ends its pumps before the stores
 * are cleared.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { USDC } from '../../../../sandbox/solana/accounts.ts';
import { COINS } from '../../../chains/coins.ts';
import {
  chainStateToJson,
  clearChainState,
  hydrateChainState,
} from '../../../chains/state/chain-state.ts';
import { createPhone } from '../../../platform/vault/test-phone.ts';
import { getSendAssets, nativeAssetForFamily } from '../../../wallet/assets.ts';
import { seedFreshRegistry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import { driveOutboxPump } from '../../engine/drive-pump.ts';
import type { OutboxDraft } from '../../engine/entry.ts';
import type { OpenContext } from '../../engine/exec-result.ts';
import {
  clearOutbox,
  getOutbox,
  hydrateOutbox,
  hydrateTombstones,
  outboxToJson,
  stopHardSend,
} from '../../engine/outbox.ts';
import { payNow } from '../../engine/pay-now.ts';
import { getPayments } from '../../engine/payment-list.ts';
import { openPaySession } from '../../engine/session.ts';
import { signaturesOf } from '../../engine/signatures.ts';
import { waitUntil } from '../../engine/test-app.ts';
import { OVERTAKEN } from '../../engine/trouble-texts.ts';
import { BELONGS_TO_TOKEN } from '../../families/cautions.ts';
import { solanaFamily } from '../../families/solana/solana-family.ts';
import { driveRelayPump } from '../../relay/pump-relay.ts';
import { addRelayPacket, clearRelay, getRelayQueue } from '../../relay/relay-queue.ts';
import { hardAvailability, hardFeePreview, offerHandOff, warmForEntry } from '../hand-offs.ts';
import { parsePacket } from '../packet.ts';
import { signHardSend } from '../sign-hard-send.ts';
import { prepareSolSlots, reclaimSolNonces, topUpSolSlots } from './slot-jobs.ts';
import { solReadySlots } from './slots.ts';

const SOL = nativeAssetForFamily('solana') as SendAsset;
const FRIEND = '9xQeWvG816bUx9EPjHmaT23yvVM2ZWbrrpZb9PusVFin';
/** The deposit of a slot, in lamports. */
const RENT = 1_056_640n;
const LOADING_LIMIT_MS = 60_000;

const world = startTestWorld();
const ledger = () => world.services.solana;
let session: OpenContext;
let address = '';
let endings: (() => void)[] = [];

beforeEach(async () => {
  await ledger().load();
  ledger().behave('normal');
  hydrateOutbox(null);
  hydrateTombstones(null);
  const { core } = createPhone().start();
  // A new phrase gives each test a new address, so payments from earlier tests don't count in
  // received().
  await core.importMnemonic(await core.generateMnemonic(256));
  const sessionToken = await core.unlock('Dadu App');
  address = (await core.deriveAddressWithPath(sessionToken, COINS.solana.coinType, '')).address;
  ledger().account(address);
  seedFreshRegistry({ solana: address });
  // signHardSend returns a code only if saved() resolves to true.
  session = { sessionToken, walletCore: core, saved: async () => true };
  endings = [openPaySession(session)];
}, LOADING_LIMIT_MS);

afterEach(() => {
  for (const end of endings) end();
  clearOutbox();
  clearRelay();
  clearChainState();
});

const draftOf = (amountBase: string, asset = SOL): OutboxDraft => ({
  ...{ asset, fromAddress: address, to: FRIEND, amountBase },
});

/** Signs a payment offline, and returns the packet that another phone scans. */
async function signAndScan(amountBase: string) {
  const { qr } = await hurry(signHardSend(draftOf(amountBase)));
  const packet = parsePacket(qr);
  if (!packet) throw new Error(`no packet: ${qr}`);
  return packet;
}

/**
 * Returns once each packet is parked or has left the queue, as a delivered one does. That alone
 * doesn't tell success from failure, so callers check the ledger or the queue.
 */
async function carry(...packets: Parameters<typeof addRelayPacket>[0][]): Promise<void> {
  endings.push(driveRelayPump());
  for (const packet of packets) addRelayPacket(packet);
  await waitUntil(() => getRelayQueue().every(({ status }) => status === 'parked'));
}

async function prepare(count: number): Promise<void> {
  // One after another, because a slot job returns without doing anything while another one runs.
  // Each call opens at most one slot, and none once two are open.
  for (let times = 0; times < count; times += 1) await hurry(prepareSolSlots({ address }));
}

const received = () =>
  ledger()
    .payments.filter((payment) => payment.from === address && payment.to === FRIEND)
    .filter(({ state }) => state === 'landed')
    .map(({ amount }) => String(amount));

test('a payment signed offline and delivered by another phone lands once, and its slot can be used again', async () => {
  await hurry(warmForEntry(draftOf('1')));
  expect(hardAvailability(SOL, address)).toMatch(/^No offline slot is ready/);
  const before = ledger().account(address).balance;
  await prepare(1);
  // The deposit plus the network fee: 1,056,640 + 5000 = 1,061,640 lamports. The same fee appears
  // below as 0.000005 SOL, with nine decimals.
  expect(before - ledger().account(address).balance).toBe(RENT + 5000n);
  // Stands for a restart of the app: the slot and its nonce must survive as JSON, because signing
  // doesn't read them from the network.
  hydrateChainState(chainStateToJson());
  expect(hardFeePreview(SOL, address, '1')).toBe('0.000005 SOL');
  const packet = await signAndScan('11000000');
  hydrateOutbox(outboxToJson());
  await expect(hurry(signHardSend(draftOf('12000000')))).rejects.toThrow(
    'No offline slot is ready',
  );

  // Long after any blockhash has expired, and with a forged id.
  await passTime(100_000);
  await carry({ ...packet, txid: '0'.repeat(128) });
  expect(received()).toEqual(['11000000']);

  endings.push(driveOutboxPump(session, warmForEntry));
  // solReadySlots reads stored state, so the slot is ready again only after a sync has stored its
  // next nonce.
  await waitUntil(() => getOutbox().length === 0 && solReadySlots(address).length === 1);
  // Nobody carries this packet. The sender's outbox pump, which is still running, delivers the
  // payment.
  await signAndScan('12000000');
  await waitUntil(() => getOutbox().length === 0);
  expect(received()).toEqual(['11000000', '12000000']);
});

test('the user is warned if a payment would leave less than the minimum balance: it would never land', async () => {
  await prepare(1);
  const { balance } = ledger().account(address);
  const offer = (rest: bigint) => {
    // Chosen so that exactly `rest` lamports remain after the amount and the fee of 5000.
    const draft = draftOf(String(balance - 5000n - rest));
    return { draft, cautions: offerHandOff(draft, String(balance)).cautions };
  };
  expect(offer(0n).cautions).toBeUndefined();
  // The least that may remain is 1,056,640 * 128 / (128 + 80) = 650,240 lamports, where 80 is the
  // size of a nonce account. One lamport less brings the warning, while an emptied account is
  // fine. The warning doesn't stop signHardSend, so the payment below is signed and then fails at
  // delivery.
  expect(offer(650_240n).cautions).toBeUndefined();
  const { draft, cautions } = offer(650_239n);
  endings.push(driveRelayPump());
  addRelayPacket(await signAndScan(draft.amountBase));
  await waitUntil(() => !!getRelayQueue()[0]?.lastError);
  expect(received()).toEqual([]);
  expect(cautions).toEqual(['Send everything, or leave at least 0.00065024 SOL.']);
});

test('payments signed at the same moment take a slot each', async () => {
  await prepare(3);
  expect(solReadySlots(address)).toHaveLength(2);
  // Both calls may pick the first slot, because signing is asynchronous and neither payment is
  // stored yet. The later one then gets no entry, and the loop in signHardSend signs it again with
  // the other slot.
  const packets = await Promise.all([signAndScan('11000000'), signAndScan('12000000')]);
  // Nodes still return the nonces that the two payments use.
  await hurry(warmForEntry(draftOf('1')));
  expect(solReadySlots(address)).toEqual([]);
  await carry(...packets);
  expect(received().toSorted()).toEqual(['11000000', '12000000']);
});

test('closing the slots returns their deposits, and is refused while a payment needs one', async () => {
  await prepare(2);
  const balance = () => ledger().account(address).balance;
  const before = balance();
  await signAndScan('11000000');
  // The reservation is checked before anything is changed, so the refused call closes no slot and
  // leaves the opt-in as it was.
  await expect(hurry(reclaimSolNonces({ address }))).rejects.toThrow('still waiting');
  clearOutbox();
  await hurry(reclaimSolNonces({ address }));
  // Each closing returns a deposit and costs a fee: 2 * (1,056,640 - 5000) = 2,103,280 lamports.
  expect(balance() - before).toBe(2n * (RENT - 5000n));
  expect(hardAvailability(SOL, address)).toMatch(/^No offline slot is ready/);
  // Closed slots stay closed until the user opens new ones.
  await hurry(topUpSolSlots({ address }));
  expect(balance() - before).toBe(2n * (RENT - 5000n));
});

test('a payment whose nonce another one has used is called dead, and can be made again', async () => {
  await prepare(1);
  const first = await signAndScan('11000000');
  const [entry] = getOutbox();
  stopHardSend(entry?.id ?? '');
  // Giving the payment up doesn't free its slot, because forget() has already passed over the
  // nonce in the stored state. The sync below finds that the network still has this nonce unused,
  // so the second payment takes the same one.
  expect(hardAvailability(SOL, address)).toMatch(/^No offline slot is ready/);
  await hurry(warmForEntry(draftOf('1')));
  const second = await signAndScan('12000000');
  // The order matters: the second payment uses up the nonce, so the first can no longer land and
  // the friend isn't paid twice.
  await carry(second, first);
  expect(received()).toEqual(['12000000']);
  expect(getRelayQueue()).toMatchObject([{ packet: { txid: first.txid }, lastError: OVERTAKEN }]);
});

test('used slots are replaced for users who want slots, but not by more than needed', async () => {
  await prepare(3);
  expect(solReadySlots(address)).toHaveLength(2);
  const [gone] = solReadySlots(address);
  // Closed on the ledger only. The stored state still shows the slot as ready until the next sync.
  ledger().close(gone?.account ?? '');
  const before = ledger().account(address).balance;
  const owner = { address };
  // The first call takes the job store synchronously, so the other two return at once. Only one
  // deposit and one fee are paid.
  await hurry(Promise.all([topUpSolSlots(owner), topUpSolSlots(owner), prepareSolSlots(owner)]));
  expect(solReadySlots(address)).toHaveLength(2);
  expect(before - ledger().account(address).balance).toBe(RENT + 5000n);
});

test("coins for a token's address stay here, and closing the slots makes the other phone's copy void", async () => {
  await prepare(1);
  const { qr } = await hurry(signHardSend({ ...draftOf('11000000'), to: USDC }));
  endings.push(driveOutboxPump(session));
  await waitUntil(() => getOutbox()[0]?.status === 'parked');
  expect(getOutbox()[0]?.lastError).toBe(BELONGS_TO_TOKEN);
  // This succeeds although the payment is still in the outbox: once parked, it no longer reserves
  // its slot.
  await hurry(reclaimSolNonces({ address }));
  const packet = parsePacket(qr);
  if (packet) await carry(packet);
  expect(getRelayQueue()).toMatchObject([{ status: 'parked' }]);
  expect(ledger().payments.filter(({ to, state }) => to === USDC && state === 'landed')).toEqual(
    [],
  );
});

test('nothing is signed for a token, and only payments with a nonce are carried', async () => {
  await prepare(1);
  const token = getSendAssets().find(({ key }) => key === 'solana-usdc') as SendAsset;
  expect(hardAvailability(token, address)).toMatch(/cannot hard-send/);
  await expect(hurry(signHardSend(draftOf('1', token)))).rejects.toThrow('cannot hard-send');
  // An ordinary online payment is signed with a recent blockhash instead of a durable nonce, so
  // its bytes must be refused for carrying.
  await hurry(payNow(draftOf('11000000')));
  const raw = getPayments().flatMap(signaturesOf).at(-1)?.raw ?? '';
  await expect(solanaFamily.readBytes?.(raw)).rejects.toThrow('no payment with a nonce');
});
