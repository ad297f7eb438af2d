/*
 * Takes payments signed offline through simulated ledgers of four chains, from the signature to
 * the landing. Each test starts with a loaded ledger, a new wallet and an open session. Most then
 * read the account once with warmForEntry, sign a packet, and let a pump or an online payment move
 * things on. The amounts within a test differ, so the received list tells which payments landed
 * and in which order. Stop functions of pumps are collected, because a pump left running would
 * reach into the next test.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { Ledger } from '../../../../sandbox/ledgers/ledger.ts';
import type { Services } from '../../../../sandbox/services.ts';
import { COINS } from '../../../chains/coins.ts';
import { xlmStates } from '../../../chains/state/accounts/xlm-state.ts';
import { xrpStates } from '../../../chains/state/accounts/xrp-state.ts';
import {
  chainStateToJson,
  clearChainState,
  hydrateChainState,
} from '../../../chains/state/chain-state.ts';
import { createPhone } from '../../../platform/vault/test-phone.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import { seedFreshRegistry } from '../../../wallet/registry.ts';
import type { Family, SendAsset } from '../../../wallet/send-asset.ts';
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
  stopHardSend,
} from '../../engine/outbox.ts';
import { payNow } from '../../engine/pay-now.ts';
import { openPaySession } from '../../engine/session.ts';
import { waitUntil } from '../../engine/test-app.ts';
import { paymentsOf } from '../../families/families.ts';
import { driveRelayPump } from '../../relay/pump-relay.ts';
import { addRelayPacket, clearRelay, getRelayQueue } from '../../relay/relay-queue.ts';
import { hardAvailability, hardFeePreview, warmForEntry } from '../hand-offs.ts';
import { parsePacket } from '../packet.ts';
import { decodeRelayUrl } from '../relay-link.ts';
import { signHardSend } from '../sign-hard-send.ts';

/**
 * All chains share the tests below, while `states` and `limit` switch on those that fit only some
 * chains.
 */
type Case = {
  readonly family: Family;
  readonly ledger: (services: Services) => Ledger;
  readonly friend: string;
  readonly fee: string;
  /** Set for chains whose next nonce the user can type in. */
  readonly states?: Pick<typeof xrpStates, 'type'>;
  /** How long a payment stays valid, if it expires, and the text that the user reads afterwards. */
  readonly limit?: { readonly ms: number; readonly text: string };
};

const MINUTE_MS = 60_000;
const DAY_MS = 24 * 60 * MINUTE_MS;

/**
 * The fees are the texts that the hand-offs produce: for Polkadot, 250_000_000 at ten decimals is
 * 0.025 DOT.
 */
const CASES: readonly Case[] = [
  {
    family: 'ripple',
    ledger: ({ xrp }) => xrp,
    friend: 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe',
    fee: '0.00003 XRP',
    states: xrpStates,
    // After that time servers no longer know whether another phone has delivered the payment.
    limit: { ms: 30 * DAY_MS, text: 'no longer knows this payment' },
  },
  {
    family: 'stellar',
    ledger: ({ stellar }) => stellar,
    friend: 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ',
    fee: '0.00001 XLM',
    states: xlmStates,
  },
  {
    family: 'tezos',
    ledger: ({ tezos }) => tezos,
    friend: 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb',
    // The first payment also reveals the account's key.
    fee: '0.0012 XTZ',
    limit: { ms: 8 * MINUTE_MS, text: 'window has closed' },
  },
  {
    family: 'polkadot',
    ledger: ({ polkadot }) => polkadot,
    friend: '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5',
    fee: '0.025 DOT',
  },
];

/** The first test of a chain also loads the chain's library. */
const LOADING_LIMIT_MS = 60_000;

const world = startTestWorld();

describe.each(CASES)('$family', ({ family, ledger: ledgerOf, friend, fee, states, limit }) => {
  const asset = nativeAssetForFamily(family) as SendAsset;
  // A function, so that world.services is read when a test runs and not when the tests are
  // declared.
  const ledger = () => ledgerOf(world.services);
  let session: OpenContext;
  let from = '';
  let endings: (() => void)[] = [];

  beforeEach(async () => {
    await ledger().load();
    hydrateOutbox(null);
    hydrateTombstones(null);
    const { core } = createPhone().start();
    await core.importMnemonic(await core.generateMnemonic(256));
    const sessionToken = await core.unlock('Dadu App');
    const { coinType, id } = COINS[family];
    from = (await core.deriveAddressWithPath(sessionToken, coinType, '')).address;
    seedFreshRegistry({ [id]: from });
    session = { sessionToken, walletCore: core, saved: async () => true };
    endings = [openPaySession(session)];
  }, LOADING_LIMIT_MS);

  afterEach(() => {
    // Session and pumps end before the stores are cleared, so that no pump works on a store while
    // it is emptied.
    for (const end of endings) end();
    clearOutbox();
    clearRelay();
    clearChainState();
  });

  const draftOf = (amountBase: string): OutboxDraft => ({
    ...{ asset, fromAddress: from, to: friend, amountBase },
  });

  /** Signs a payment offline, and returns the packet that another phone scans. */
  async function signAndScan(amountBase: string) {
    const { qr } = await hurry(signHardSend(draftOf(amountBase)));
    // The code may hold a relay link or the bare packet. If it doesn't decode as a link, the text
    // itself is parsed.
    const packet = parsePacket(decodeRelayUrl(qr) ?? qr);
    if (!packet) throw new Error(`no packet: ${qr}`);
    return packet;
  }

  /** This wallet's payments that the friend has received, in order. */
  const received = () =>
    ledger()
      .payments.filter((payment) => payment.from === from && payment.state === 'landed')
      .map(({ amount }) => String(amount));

  test('a payment signed offline and delivered by another phone lands once', async () => {
    expect(hardAvailability(asset, from)).toMatch(/one online visit/);
    await hurry(warmForEntry(draftOf('1')));
    // This is like a restart of the app: what is known of the account has to survive as JSON, or
    // nothing could be signed offline afterwards.
    const saved = chainStateToJson();
    clearChainState();
    hydrateChainState(saved);
    expect(hardFeePreview(asset, from, '1')).toBe(fee);
    // The second signature waits for the first, so the payment of 11000000 gets the lower nonce.
    const packets = [await signAndScan('11000000'), await signAndScan('12000000')];

    // The other phone gets the payments in the wrong order, the second one under the first one's id.
    endings.push(driveRelayPump());
    // Neither the order of arrival nor the packet's id can be relied on. The nonces decide, so
    // 11000000 still lands before 12000000.
    for (const packet of packets.toReversed()) {
      addRelayPacket({ ...packet, txid: packets[0]?.txid ?? '' });
    }
    await waitUntil(() => getRelayQueue().length === 0);
    await passTime(3000);
    expect(received()).toEqual(['11000000', '12000000']);

    // The payer's phone finds that both payments have landed. It signs the next one without reading the
    // account again.
    endings.push(driveOutboxPump(session));
    await waitUntil(() => getOutbox().length === 0);
    await passTime(3 * MINUTE_MS);
    // No warmForEntry comes before this. The nonce has to follow from the known state, which must
    // have moved past both landed payments.
    await signAndScan('13000000');
    await waitUntil(() => getOutbox().length === 0);
    await passTime(3000);
    expect(received()).toEqual(['11000000', '12000000', '13000000']);
  });

  test('the next online payment lands, too', async () => {
    await hurry(warmForEntry(draftOf('1')));
    // The online payment must not reuse the nonce signed here. The test starts no pump, yet both
    // payments have to land in order.
    await signAndScan('11000000');
    expect(await hurry(payNow(draftOf('12000000')))).toMatchObject({ kind: 'sent' });
    await passTime(3000);
    expect(received()).toEqual(['11000000', '12000000']);
  });

  test('a payment that waits for a stopped one says so, and lands after the next payment', async () => {
    await hurry(warmForEntry(draftOf('1')));
    await signAndScan('11000000');
    await signAndScan('12000000');
    // This leaves a gap: the second payment has the nonce after the stopped one, and can't land
    // until another payment fills the gap.
    stopHardSend(getOutbox()[0]?.id ?? '');
    endings.push(driveOutboxPump(session));
    await waitUntil(() => getOutbox()[0]?.lastError !== undefined);
    expect(getOutbox()[0]?.lastError).toMatch(/waits for an earlier one .* goes through, too/);
    // However long the user takes, it doesn't count as failed.
    await passTime(6 * 60_000);
    // This payment fills the gap, which lets 12000000 land after it. The stopped 11000000 never
    // arrives.
    expect(await hurry(payNow(draftOf('13000000')))).toMatchObject({ kind: 'sent' });
    await waitUntil(() => getOutbox().length === 0);
    await passTime(3000);
    // Sorted, because only the set of landed payments is checked here, not their order.
    expect(received().toSorted()).toEqual(['12000000', '13000000']);
  });

  // An operation on Tezos seldom contains its sender's key.
  if (family !== 'tezos') {
    test('the sender of a handed-over payment counts as known only if his signature is valid', async () => {
      await hurry(warmForEntry(draftOf('1')));
      const { raw } = await signAndScan('11000000');
      const read = paymentsOf(family)?.readBytes;
      expect(await read?.(raw)).toMatchObject({ from });
      // Changes two characters near the end to 41, or to 42 if they are 41 already. The text
      // surely differs, but keeps its length.
      const forged = `${raw.slice(0, -6)}${raw.slice(-6, -4) === '41' ? '42' : '41'}${raw.slice(-4)}`;
      expect(await read?.(forged)).not.toHaveProperty('from');
    });
  }

  if (limit) {
    test("a payment that wasn't delivered in time is given up, and can be made again", async () => {
      await hurry(warmForEntry(draftOf('1')));
      const packet = await signAndScan('11000000');
      // Only the clock jumps, to a minute past the limit: for Tezos 8 + 1 minutes.
      vi.setSystemTime(Date.now() + limit.ms + MINUTE_MS);
      endings.push(driveOutboxPump(session));
      // On a busy machine the first lookups may time out.
      await waitUntil(() => getOutbox()[0]?.lastError?.includes(limit.text) === true);
      expect(getOutbox()[0]?.status).toBe('parked');
      expect(await hurry(payNow(draftOf('12000000')))).toMatchObject({ kind: 'sent' });
      // The old packet now turns up late at the other phone. It has to be parked there, or the
      // friend would be paid twice.
      endings.push(driveRelayPump());
      addRelayPacket(packet);
      await waitUntil(() => getRelayQueue()[0]?.status === 'parked');
      await passTime(3000);
      expect(received()).toEqual(['12000000']);
    });
  }

  if (states) {
    test('a wallet that was never online pays with the nonce that the user typed', async () => {
      // A typed nonce of 0 is refused. The 7 is taken, and the next signature uses it.
      expect([states.type(from, '0'), states.type(from, '7')]).toEqual([false, true]);
      await signAndScan('10000000');
      // The user corrects the nonce. The payment with the wrong nonce must not block the next one.
      expect(states.type(from, String(ledger().account(from).next))).toBe(true);
      // Signed with the corrected nonce, the one that the ledger expects, so this payment lands
      // and the earlier one doesn't.
      await signAndScan('11000000');
      endings.push(driveOutboxPump(session));
      await waitUntil(() => received().length > 0);
      await passTime(3000);
      expect(received()).toEqual(['11000000']);
      await hurry(warmForEntry(draftOf('1')));
      // Once the account has been read from the chain, a typed nonce is no longer taken.
      expect(states.type(from, '7')).toBe(false);
    });
  }

  if (family === 'tezos') {
    test('nothing is signed with an old block, but earlier signatures are sent while the chain takes them', async () => {
      await hurry(warmForEntry(draftOf('1')));
      await signAndScan('11000000');
      const now = Date.now();
      // Seven minutes before the block was read: the phone's clock was set back.
      for (const minutes of [-7, 7]) {
        vi.setSystemTime(now + minutes * MINUTE_MS);
        // Tezos signing is blocked when less than a minute of the block's lifetime is left. A
        // clock that was set back must not make the block look fresh.
        expect(hardAvailability(asset, from)).toMatch(/too old/);
      }
      // The clock still stands seven minutes ahead. Signing stops earlier than sending, so the
      // payment signed before can land.
      endings.push(driveOutboxPump(session));
      await waitUntil(() => received().length > 0);
      expect(getOutbox()).toEqual([]);
    });
  }

  if (family === 'polkadot') {
    test("a payment that another phone delivered isn't called outdated when nodes have forgotten it", async () => {
      const { polkadot } = world.services;
      await hurry(warmForEntry(draftOf('1')));
      const packet = await signAndScan('11000000');
      const stop = driveRelayPump();
      addRelayPacket(packet);
      await waitUntil(() => getRelayQueue().length === 0);
      stop();
      await passTime(20 * MINUTE_MS);
      polkadot.statesKept = 256;
      // The payer's phone starts looking only now, when nodes no longer keep the older states. It
      // can't tell whether the payment landed, so it has to ask for a check instead of inviting a
      // second payment.
      endings.push(driveOutboxPump(session));
      await waitUntil(() => getOutbox()[0]?.lastError !== undefined);
      expect(getOutbox()[0]?.lastError).toMatch(/check it before you send again/);
      // With the states available again the landed payment is found, and its entry leaves the
      // outbox.
      polkadot.statesKept = Number.POSITIVE_INFINITY;
      await waitUntil(() => getOutbox().length === 0);
    });

    test('a chain upgrade makes signed payments invalid, and the user reads so', async () => {
      const { polkadot } = world.services;
      await hurry(warmForEntry(draftOf('1')));
      await signAndScan('11000000');
      // A Polkadot signature covers the spec version, so a payment signed under the old version is
      // no longer valid.
      polkadot.version = { ...polkadot.version, specVersion: polkadot.version.specVersion + 1 };
      endings.push(driveOutboxPump(session));
      await passTime(5 * MINUTE_MS);
      expect(getOutbox()[0]?.lastError).toMatch(/upgraded after this payment was signed/);
      expect(await hurry(payNow(draftOf('12000000')))).toMatchObject({ kind: 'sent' });
      await passTime(3000);
      expect(received()).toEqual(['12000000']);
    });
  }
});
