/*
 * Follows gifts from their message to the count of opened shares and to the claim screen's route.
 * The messages are made with the app's own envelope builders, so the tests also cover reading them
 * back. One lucky draw with three shares and one packet for a single person serve all tests.
 */
import { expect, test } from 'vitest';
import { settings } from '../../settings.ts';
import {
  buildClaimedNote,
  buildGroupMessage,
  buildRedPacketEnvelope,
  buildRedPacketV2Envelope,
  buildTransferEnvelope,
} from '../build-envelope.ts';
import { testKey, testMessage } from '../test-messages.ts';
import { claimedTokensOf, claimRouteOf, giftOf, openedCountOf } from './gifts.ts';

const [me, ann] = [testKey(1), testKey(2)];
/**
 * Each token repeats one character 40 times, so the three differ and none equals the junk tokens
 * below.
 */
const tokens = ['a', 'b', 'c'].map((digit) => `st_${digit.repeat(40)}`);
const [first = '', second = ''] = tokens;
const ks = tokens.map((token) => [token, 'ABCD2345'] as const);
const pid = '0123456789abcdef';
const url = `${settings.payOrigin}/transfer/${first}`;

const group = { id: 'g1', name: 'G', members: [me, ann], creator: me, createdAt: 0 };
/**
 * Wraps the envelope as group messages are sent, so that reading it has to unwrap it first.
 */
const inGroup = (text: string, mine = false) =>
  testMessage(buildGroupMessage(group, text), { mine });
const draw = inGroup(buildRedPacketV2Envelope({ pid, ks, assetKey: 'usdc_base', greeting: '' }));
const single = { url, code: 'ABCD2345', assetKey: 'usdc_base', greeting: 'Hi' };
const gift = testMessage(buildRedPacketEnvelope(single));

test('a share counts as opened once, and only if it belongs to the packet', () => {
  const claim = (token: string) => inGroup(buildClaimedNote(token, 'g1', pid));
  const countIn = (...claims: string[]) =>
    openedCountOf(draw, claimedTokensOf([draw, ...claims.map(claim)]));
  expect(countIn()).toBe(0);
  // Five notes count as two shares: the repeated token merges in the set, and the junk tokens
  // match no share.
  expect(countIn(first, second, first, 'st_junk1', 'st_junk2')).toBe(2);
  // Only the token decides: the note names the draw's `pid`, yet it counts for the single packet.
  expect(openedCountOf(gift, claimedTokensOf([claim(first)]))).toBe(1);
  expect(openedCountOf(claim(first), claimedTokensOf([claim(first)]))).toBe(0);
});

// `toMatchObject` ignores further fields, so a row lists only what matters for its case. Nobody
// has claimed from the draw here, so its route carries all shares.
test.each([
  [gift, ann, { token: first, code: 'ABCD2345', via: { peerPub: ann } }],
  [testMessage(buildTransferEnvelope(single)), 'g:g1', { token: first, via: { gid: 'g1' } }],
  [draw, 'g:g1', { token: first, draw: { pid, shares: ks }, via: { gid: 'g1' } }],
])('a press on %o in %s opens the claim screen with %o', (message, conversation, route) => {
  const found = giftOf(message);
  expect(found && claimRouteOf(found, conversation, [message])).toMatchObject(route);
});

test('a user who has claimed a share of a lucky draw returns to it', () => {
  const found = giftOf(draw);
  // Somebody else claimed the first share and the user the second, so only the second may decide
  // the route. `toEqual` also makes sure that the route no longer offers the draw.
  const claims = [
    inGroup(buildClaimedNote(first, 'g1', pid)),
    inGroup(buildClaimedNote(second, 'g1', pid), true),
  ];
  const route = found && claimRouteOf(found, 'g:g1', [draw, ...claims]);
  expect(route).toEqual({
    ...{ kind: 'etransfer-claim', token: second, code: 'ABCD2345', via: { gid: 'g1' } },
  });
});
