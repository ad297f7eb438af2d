/*
 * Runs envelopes from the builders through the parser and the reading functions, so that both
 * sides stay in agreement. A table compares the exact JSON and the preview of each text. The other
 * tests build small threads with `testMessage` and check how reactions find their message, and how
 * packets, transfers and claims are found inside a group wrapper.
 */
import { expect, test } from 'vitest';
import { settings } from '../settings.ts';
import {
  buildClaimedNote,
  buildGroupMessage,
  buildJoinedNote,
  buildReaction,
  buildRedPacketEnvelope,
  buildRedPacketV2Envelope,
  buildReplyEnvelope,
  buildTransferEnvelope,
} from './build-envelope.ts';
import { parseEnvelope } from './parse-envelope.ts';
import {
  claimedTokenOf,
  contentOf,
  previewOf,
  reactionTallyOf,
  reactionTargetOf,
  redPacketOf,
  transferOf,
  v2Tokens,
} from './read-envelope.ts';
import { testKey, testMessage } from './test-messages.ts';

const [ann, bob, cyd] = [testKey(1), testKey(2), testKey(3)];
const group = { id: 'g1', name: 'Friends', members: [ann, bob], creator: ann, createdAt: 5 };
const url = `${settings.payOrigin}/transfer/st_1`;
const packet = { url, code: 'ABCD2345', assetKey: 'eth' };
const pid = '0123456789abcdef';
/**
 * The last 40 digits of a test key after `st_` give the 43 characters required of a share's token.
 */
const ks = [1, 2].map((n) => [`st_${testKey(n).slice(-40)}`, 'ABCD2345'] as const);
/**
 * The optional labels are missing, so the previews "Joined the group" and "Transfer" in the table
 * are the built-in English defaults.
 */
const labels = { packet: 'Packet', claimed: 'Claimed' };

// The columns are the built text, its expected JSON and its preview. An empty JSON column skips
// that comparison, as for the reaction inside a group message, whose nested quotes would be hard
// to read. Empty group ids are left out of the JSON, as the first reaction shows.
test.each<[string, string, string]>([
  [
    buildReplyEnvelope('hi', { s: ann, x: 'ho', a: 7 }),
    `{"dadu":1,"t":"msg","q":{"s":"${ann}","x":"ho","a":7},"x":"hi"}`,
    'hi',
  ],
  [buildReaction(ann, '👍', ''), `{"dadu":1,"t":"react","w":"${ann}","e":"👍"}`, '👍'],
  [
    buildGroupMessage(group, 'hi', cyd),
    `{"dadu":1,"t":"grp","gid":"g1","n":"Friends","ms":["${ann}","${bob}"],"c":"${ann}","x":"hi","id":"${cyd}","na":0,"js":[]}`,
    'hi',
  ],
  [buildGroupMessage(group, buildReaction(ann, '👍', 'g1')), '', '👍'],
  [buildJoinedNote(), '{"dadu":1,"t":"joined"}', 'Joined the group'],
  [
    buildRedPacketEnvelope({ ...packet, greeting: '', gid: 'g1' }),
    `{"dadu":1,"t":"redpacket","url":"${url}","c":"ABCD2345","a":"eth","g":"","gid":"g1"}`,
    'Packet',
  ],
  [
    buildRedPacketV2Envelope({ pid, ks, assetKey: 'eth', greeting: 'luck' }),
    `{"dadu":1,"t":"redpacket","pid":"${pid}","n":2,"ks":${JSON.stringify(ks)},"a":"eth","g":"luck"}`,
    'Packet',
  ],
  [
    buildTransferEnvelope({ ...packet, memo: 'rent' }),
    `{"dadu":1,"t":"transfer","url":"${url}","c":"ABCD2345","a":"eth","g":"rent"}`,
    'Transfer',
  ],
  [
    buildClaimedNote('st_1', 'g1', pid),
    `{"dadu":1,"t":"claimed","tk":"st_1","pid":"${pid}","gid":"g1"}`,
    'Claimed',
  ],
  ['{"dadu":1,"t":"rtc-hello"}', '', ''],
])('%s has the right JSON and preview', (text, expected, preview) => {
  if (expected) expect(text).toBe(expected);
  // A builder whose output breaks a parser limit would have its messages shown as raw JSON, so
  // each text must parse as well.
  expect(parseEnvelope(text)).not.toBeNull();
  expect(previewOf(text, labels)).toBe(preview);
});

test('plain text has no preview of its own', () => {
  // Null tells the caller to show the text itself, unlike the empty preview of `rtc-hello`.
  expect(previewOf('hello', labels)).toBeNull();
});

test('a group reaction finds its message, although each member has another wrap of it', () => {
  const text = buildGroupMessage(group, 'lunch?', cyd);
  // Both messages carry the same text and thus the same shared id, `cyd`, but stand for the copies
  // of two members.
  const atAnn = testMessage(text, { mine: true, sender: ann });
  const atBob = testMessage(text, { sender: ann });
  // The target is taken from Bob's copy although the thread below holds Ann's. The reactions can
  // therefore meet their message only through the shared id.
  const react = (emoji: string) =>
    buildGroupMessage(group, buildReaction(reactionTargetOf(atBob), emoji, 'g1'));
  // The order matters twice. Bob's second emoji must replace his first, and the message with the
  // copied id must come after the real one, because the first message with an id keeps it.
  const thread = [
    atAnn,
    testMessage(react('👍'), { sender: bob }),
    testMessage(react('😂'), { sender: bob }),
    testMessage(react('🙏'), { mine: true, sender: ann }),
    // Cyd copies the id of another message, so that reactions to that one would appear under his own.
    testMessage(buildGroupMessage(group, 'You owe me', cyd), { sender: cyd }),
  ];
  // Ann's reaction is filed under "self" although it also has a sender, since `mine` is checked
  // first.
  const reactions = new Map([
    [bob, '😂'],
    ['self', '🙏'],
  ]);
  expect(reactionTallyOf(thread)).toEqual(new Map([[atAnn.wrapId, reactions]]));
});

test('in a chat between two people, a reaction refers to the wrap’s id', () => {
  // Plain text has no shared id, so `reactionTargetOf` falls back to the `wrapId`.
  const message = testMessage('hi');
  const reaction = testMessage(buildReaction(reactionTargetOf(message), '👍'));
  const tally = reactionTallyOf([message, reaction]);
  expect(tally).toEqual(new Map([[message.wrapId, new Map([['other', '👍']])]]));
});

test('red packets, transfers and claims are also found inside group messages', () => {
  const inGroup = (text: string) => testMessage(buildGroupMessage(group, text));
  const draw = inGroup(buildRedPacketV2Envelope({ pid, ks, assetKey: 'eth', greeting: '' }));
  const found = redPacketOf(draw);
  // The check of `pid` narrows the type to a lucky draw, which `v2Tokens` requires. If no packet
  // were found, the left side would be undefined and the test would fail.
  expect(found?.pid && v2Tokens(found)).toEqual(ks.map(([token]) => token));
  expect(transferOf(inGroup(buildTransferEnvelope(packet)))).toMatchObject({ url });
  expect(transferOf(draw)).toBeNull();

  const claims = ['st_1', 'st_2'].map((token) => inGroup(buildClaimedNote(token, '', pid)));
  expect(claims.map(claimedTokenOf)).toEqual(['st_1', 'st_2']);
  // `toBe` compares identity, so this proves that the second call returns the cached object and
  // doesn't parse again.
  expect(contentOf(draw)).toBe(contentOf(draw));
});
