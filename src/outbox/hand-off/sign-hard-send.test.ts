/*
 * Runs offline signing from the draft to the chain: a test wallet signs, the code is read back as
 * another phone would read it, and simulated EVM chains take the result. Most of the rules under
 * test concern nonces, which have to stay free of gaps and duplicates across waiting, parked,
 * landed and carried payments. Outbox, chain state and clock are shared by the whole module, so
 * the order of steps within a test matters.
 */
import { parseEther, parseGwei, parseTransaction } from 'viem';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import { clearChainState } from '../../chains/state/chain-state.ts';
import { getEvmState, setEvmState, warmEvm } from '../../chains/state/evm-state.ts';
import { createPhone } from '../../platform/vault/test-phone.ts';
import { settings } from '../../settings.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { enqueueHard } from '../engine/enqueue.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import type { OpenContext } from '../engine/exec-result.ts';
import { executeOutboxEntry } from '../engine/execute.ts';
import { followPayments } from '../engine/follow.ts';
import {
  clearOutbox,
  getOutbox,
  hydrateOutbox,
  hydrateTombstones,
  markParked,
} from '../engine/outbox.ts';
import { payNow } from '../engine/pay-now.ts';
import { getPayments } from '../engine/payment-list.ts';
import { openPaySession } from '../engine/session.ts';
import { endPayment } from '../engine/signatures.ts';
import { draftTo, ETH, owner, payElsewhere, paymentsTo, waitUntil } from '../engine/test-app.ts';
import { addRelayPacket, clearRelay } from '../relay/relay-queue.ts';
import { hardAvailability, hardFeePreview, hardStateNote } from './hand-offs.ts';
import { parsePacket } from './packet.ts';
import { decodeRelayUrl } from './relay-link.ts';
import { signHardSend } from './sign-hard-send.ts';

const world = startTestWorld();
const TO = `0x${'d1'.repeat(20)}` as const;
const FROM = owner.address;
/**
 * A state set by hand spares a test the online visit. Its nonce of 7 and quote of 1 gwei are the
 * base of the numbers expected below.
 */
const STATE = { nonce: '7', feeShape: '1559', maxFeePerGas: String(parseGwei('1')) } as const;

let canStore: boolean;
let whileSigning: () => void;
let session: OpenContext;

beforeEach(async () => {
  hydrateOutbox(null);
  hydrateTombstones(null);
  canStore = true;
  whileSigning = () => {};
  const { core } = createPhone().start();
  await core.importMnemonic('test test test test test test test test test test test junk');
  const sessionToken = await core.unlock('Dadu App');
  const walletCore: typeof core = {
    ...core,
    // The hook runs after the nonce has been chosen and before the signature exists, which is the
    // gap in which another payment can take that nonce.
    signEvmTransaction(...args) {
      whileSigning();
      return core.signEvmTransaction(...args);
    },
  };
  // The answer is read from canStore at each call, so a test can still make storing fail after
  // this setup.
  session = { sessionToken, walletCore, saved: async () => canStore };
  openPaySession(session);
});

afterEach(() => {
  clearOutbox();
  clearChainState();
});

/** Signs a payment offline, and returns the packet that another phone scans. */
async function signAndScan(changes: Partial<OutboxDraft> = {}) {
  // The code is either a relay link or, if the link would be too long, the packet's text; both are
  // read here.
  const { qr } = await hurry(signHardSend(draftTo(TO, changes)));
  const packet = parsePacket(decodeRelayUrl(qr) ?? qr);
  if (!packet) throw new Error(`no packet: ${qr}`);
  return { packet, tx: parseTransaction(`0x${packet.raw}`) };
}

const nonceOfNext = async (amountBase = '1') => (await signAndScan({ amountBase })).tx.nonce;

test('the code holds a payment that the network takes, with a frozen fee', async () => {
  const chain = world.services.evm.chain(1);
  expect(hardAvailability(ETH, FROM)).toMatch(/one online visit/);
  await hurry(warmEvm(1, FROM));
  const quoted = BigInt(getEvmState(1, FROM)?.maxFeePerGas ?? 0);
  const preview = hardFeePreview(ETH, FROM, '1000');
  const { packet, tx } = await signAndScan();
  // The fee is twice the quote, and the tip is a quarter of that fee, hence half the quote.
  expect(tx).toMatchObject({ value: 1000n, gas: 21_000n, maxFeePerGas: 2n * quoted });
  expect(tx.maxPriorityFeePerGas).toBe(quoted / 2n);
  expect(packet.meta).toMatchObject({ sym: 'ETH', amt: '0.000000000000001 ETH', to: TO });
  const [entry] = getOutbox();
  expect(entry).toMatchObject({ kind: 'hard', status: 'queued', txid: packet.txid });
  // The preview was made before signing, so this proves that the user was shown the same fee that
  // is now frozen in the entry.
  expect(preview).toBe(`≤ ${entry?.kind === 'hard' && entry.frozenFee}`);
  chain.accept(await decodeTransaction(`0x${packet.raw}`, 1));
  chain.mine();
  expect(chain.transaction(`0x${packet.txid}`)).toMatchObject({ state: 'mined', to: TO });
});

test('each payment has a nonce of its own, and a parked payment frees its nonce', async () => {
  setEvmState(1, FROM, STATE);
  // The awaits in the list run one after the other, so the second payment already sees nonce 7 as
  // taken.
  expect([await nonceOfNext('1'), await nonceOfNext('2')]).toEqual([7, 8]);
  const [, second] = getOutbox();
  // Parking the payment with nonce 8 gives that nonce back, while 7 stays taken by the first one.
  markParked(second?.id ?? '', 'no');
  expect(await nonceOfNext('3')).toBe(8);
  const [first] = getOutbox();
  if (first?.kind === 'hard') endPayment(first.id, 'landed', first.txid);
  // The end of a payment that landed moves the cached state past its nonce, from 7 to 8, without a
  // read from the network.
  expect(getEvmState(1, FROM)?.nonce).toBe('8');
});

test('a fourth hand-off names the three that have to go out first', async () => {
  setEvmState(1, FROM, STATE);
  // Each amount is a whole number of ETH, a digit followed by 18 zeros, so that the message can
  // tell the payments apart.
  for (const amountBase of ['1', '2', '3']) {
    await nonceOfNext(`${amountBase}000000000000000000`);
  }
  expect(hardAvailability(ETH, FROM)).toContain(': 1 ETH, 2 ETH, 3 ETH.');
  await expect(nonceOfNext('4')).rejects.toThrow('1 ETH, 2 ETH, 3 ETH');
  const [first] = getOutbox();
  // A parked payment no longer counts toward the limit, so there is room for another one.
  markParked(first?.id ?? '', 'no');
  expect(hardAvailability(ETH, FROM)).toBeNull();
});

test('a wrongly typed nonce blocks nothing once the right one is typed', async () => {
  setEvmState(1, FROM, { ...STATE, nonce: '900' });
  expect(await nonceOfNext('1')).toBe(900);
  setEvmState(1, FROM, STATE);
  // The search for a free nonce starts at the typed 7. The waiting payment with 900 is no
  // obstacle, as only the nonces from the start upward matter.
  expect(await nonceOfNext('2')).toBe(7);
  const [, second] = getOutbox();
  if (second?.kind === 'hard') endPayment(second.id, 'landed', second.txid);
  vi.setSystemTime(Date.now() + 5 * 60_000);
  // The form stores the typed nonce again, although a payment has used it by now.
  setEvmState(1, FROM, STATE);
  // The stored state says 7 again, but the landed payment's nonce is still remembered as used five
  // minutes later, so 8 is next.
  expect(await nonceOfNext('3')).toBe(8);
});

test("a nonce that another payment takes while the wallet core signs isn't used twice", async () => {
  setEvmState(1, FROM, STATE);
  // Only the first signature is disturbed. It was made for nonce 7, which the other payment now
  // holds, so the payment has to be signed a second time, with 8.
  whileSigning = vi.fn().mockImplementationOnce(() => {
    const other = { raw: 'ab'.repeat(20), txid: 'a'.repeat(64), frozenFee: '1', nonce: '7' };
    enqueueHard(draftTo(TO), other);
  });
  expect(await nonceOfNext()).toBe(8);
});

test("a payment that the phone can't store isn't handed over", async () => {
  setEvmState(1, FROM, STATE);
  canStore = false;
  await expect(hurry(signHardSend(draftTo(TO)))).rejects.toThrow('could not be stored');
  // The failed payment must leave no entry behind, or it would hold a nonce although nobody ever
  // got its code.
  expect(getPayments()).toEqual([]);
});

// The quote is 1 gwei in each case, so the fee is 2 gwei unless the chain's lowest tip is higher,
// as the 25 gwei of chain 137 are.
test.each([
  ['a token', 1, false, 120_000n, parseGwei('2')],
  ['a coin of a chain that counts data as gas', 42161, true, 1_000_000n, parseGwei('2')],
  ['a coin of a chain whose accounts are contracts', 324, true, 1_000_000n, parseGwei('2')],
  ['a coin of a chain with a lowest tip', 137, true, 21_000n, parseGwei('25')],
])('a hand-off has enough gas and fee for %s', async (_, chainId, native, gas, maxFeePerGas) => {
  const contract = `0x${'c0'.repeat(20)}`;
  const asset = { ...ETH, chainId, native, ...(!native && { contract }) };
  setEvmState(chainId, FROM, STATE);
  const { packet, tx } = await signAndScan({ asset });
  expect(tx).toMatchObject({ chainId, gas, maxFeePerGas });
  const chain = world.services.evm.chain(chainId);
  chain.setBalance(FROM, parseEther('1'));
  chain.accept(await decodeTransaction(`0x${packet.raw}`, chainId));
  chain.drop(`0x${packet.txid}`);
  // A token payment is a call of the token's contract, so the transaction goes there and the
  // recipient is only in its data.
  expect(tx.to).toBe(native ? TO : contract);
});

test('the user reads why a payment can only wait, and how old the known account state is', () => {
  setEvmState(1, FROM, { ...STATE, feeShape: 'legacy' });
  expect(hardAvailability(ETH, FROM)).toBe('This chain does not support hard sends yet.');
  expect(hardFeePreview(ETH, FROM, '1')).toBeNull();
  const token = { ...ETH, chainId: 10, native: false, contract: settings.makerToken[10] ?? '' };
  // With this state a plain coin on chain 10 could be signed, so the refusal comes from the token
  // alone.
  setEvmState(10, FROM, STATE);
  expect(hardAvailability(token, FROM)).toMatch(/^Omnichain sends/);
  expect(hardAvailability({ ...ETH, family: 'tron' }, FROM)).toMatch(/^Tron sets a short expiry/);
  expect(hardStateNote(ETH, FROM)?.text).toMatch(/^Chain state as of less than a minute ago\./);
});

test('the next online payment lands, too: the hand-off is sent before it', async () => {
  const chain = world.services.evm.chain(1);
  await hurry(warmEvm(1, FROM));
  const { packet } = await signAndScan();
  // The hand-off holds the lower nonce. If it weren't delivered first, the online payment would
  // wait above a gap and not be mined.
  expect(await hurry(payNow(draftTo(TO, { amountBase: '5' })))).toMatchObject({ kind: 'sent' });
  chain.mine();
  expect(chain.transaction(`0x${packet.txid}`)?.state).toBe('mined');
  expect(paymentsTo(chain, TO).at(-1)).toMatchObject({ state: 'mined', value: 5n });
});

test("a payment signed by the user's other phone and carried by this one lands beside the own payments", async () => {
  const chain = world.services.evm.chain(1);
  await hurry(warmEvm(1, FROM));
  const { packet, tx } = await signAndScan({ amountBase: '11' });
  // Without its outbox the phone no longer knows this payment as its own. It then gets it back as
  // a packet to carry, and the nonce in that packet has to count as taken all the same.
  clearOutbox();
  addRelayPacket(packet);
  expect(await nonceOfNext('12')).toBe((tx.nonce ?? 0) + 1);
  expect(await hurry(payNow(draftTo(TO, { amountBase: '13' })))).toMatchObject({ kind: 'sent' });
  chain.mine();
  const landed = paymentsTo(chain, TO).filter(({ state }) => state === 'mined');
  // The three nonces follow each other, so the payments are mined in the order 11, 12, 13.
  expect(landed.slice(-3).map(({ value }) => Number(value))).toEqual([11, 12, 13]);
  clearRelay();
});

test('no payment takes a nonce above a hand-off that the network refuses', async () => {
  await hurry(warmEvm(1, FROM));
  // The amount is far beyond the wallet's balance, so the network refuses the hand-off and its
  // nonce stays open.
  await signAndScan({ amountBase: String(parseEther('1000000000')) });
  await expect(hurry(payNow(draftTo(TO)))).rejects.toThrow('waits for an earlier one');
  // The one payment left is the hand-off; the refused online payment has left no entry.
  expect(getPayments()).toHaveLength(1);
});

test('a payment that another phone delivered long ago is never called undeliverable', async () => {
  const chain = world.services.evm.chain(1);
  // Runs the first entry of the outbox again, if there is one, with changes that aren't stored.
  const tryAgain = async (changes: { expiresAt?: number } = {}) => {
    const [entry] = getOutbox();
    return entry && hurry(executeOutboxEntry({ ...entry, ...changes } as typeof entry, session));
  };
  await hurry(warmEvm(1, FROM));
  const { packet } = await signAndScan();
  chain.accept(await decodeTransaction(`0x${packet.raw}`, 1));
  chain.mine();
  // An expiry of 1 ms after 1970 is long past, yet the payment is reported as sent, because the
  // chain knows its transaction.
  expect(await tryAgain({ expiresAt: 1 })).toEqual({ ok: true, txid: packet.txid });

  clearOutbox();
  await hurry(warmEvm(1, FROM));
  await signAndScan();
  // Nodes that have forgotten a transaction report its nonce as used by another one.
  await payElsewhere(chain);
  chain.mine();
  // A used nonce alone isn't proof that the payment failed, so the first answer leaves the outcome
  // open. After two minutes the slot counts as used by another payment, and hours later the text
  // says only that the network no longer knows.
  expect(await tryAgain()).toMatchObject({ kind: 'unreached' });
  await passTime(120_000);
  expect(await tryAgain()).toMatchObject({ error: expect.stringMatching(/used its slot/) });
  vi.setSystemTime(Date.now() + 5 * 60 * 60_000);
  expect(await tryAgain()).toMatchObject({ error: expect.stringMatching(/no longer knows/) });

  // The entry is parked with an unrelated error, and following the payments has to replace that
  // text with the finding about the transaction.
  markParked(getOutbox()[0]?.id ?? '', 'Tried 5 times: busy');
  const stop = followPayments();
  await waitUntil(() => /no longer knows/.test(getOutbox()[0]?.lastError ?? ''));
  // Following goes on until it is stopped, and would otherwise run into later tests.
  stop();
});
