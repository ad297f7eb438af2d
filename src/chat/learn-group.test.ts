/*
 * Checks how a phone builds up a group from messages, with Bob as the user and Ann as the creator.
 * Messages pass through the builder and the parser, then through `readTold` into `learnGroup`, and
 * the resulting group goes into later calls. The first test shuffles the messages and expects one
 * outcome; the second fixes the order and follows the dates of joining.
 */
import { expect, test } from 'vitest';
import { mulberry32 } from '../core/mulberry32.ts';
import { buildGroupMessage } from './build-envelope.ts';
import type { ChatGroup } from './chat-state.ts';
import type { GroupMessage } from './envelope.ts';
import { learnGroup, readTold } from './learn-group.ts';
import { parseEnvelope } from './parse-envelope.ts';
import { testKey } from './test-messages.ts';

const [ann, bob, ...guests] = Array.from({ length: 20 }, (_, at) => testKey(at + 1)) as [
  string,
  string,
  ...string[],
];

type Message = {
  readonly sender: string;
  readonly members: readonly string[];
  readonly sentAt: number;
  readonly name?: string;
  readonly namedAt?: number;
};

const few = guests.slice(0, 5);
/**
 * These 16 people fill a group. Of `few`, only `guests[4]` is among them, so the other four must
 * yield to Ann's list even if they joined first.
 */
const full = [ann, bob, ...guests.slice(4, 18)];

// In the first case the latest message brings back "First" with its date 9, yet "Second" wins with
// 45: the name's date counts, not the message's.
test.each<[string, readonly Message[], readonly string[]]>([
  [
    'while there is room',
    [
      { sender: ann, members: [ann, bob], sentAt: 10, name: 'First', namedAt: 9 },
      ...few.map((sender, at) => ({ sender, members: [ann, sender], sentAt: 20 + at })),
      ...few.map((sender, at) => ({ sender, members: [ann, bob, ...few], sentAt: 40 + at })),
      { sender: ann, members: [ann, bob, ...few], sentAt: 50, name: 'Second', namedAt: 45 },
      { sender: ann, members: [ann, bob], sentAt: 60, name: 'First', namedAt: 9 },
    ],
    [ann, bob, ...few],
  ],
  [
    'when too many people have joined',
    [
      { sender: ann, members: [ann, bob], sentAt: 10, name: 'First', namedAt: 9 },
      ...guests.map((sender, at) => ({ sender, members: [ann, sender], sentAt: 20 + at })),
      { sender: ann, members: [ann, bob, ...guests.slice(0, 14)], sentAt: 50 },
      { sender: ann, members: full, sentAt: 60, name: 'Second', namedAt: 55 },
    ],
    full,
  ],
  [
    'when the user was refused at first',
    [
      { sender: bob, members: [ann, bob], sentAt: 10 },
      { sender: ann, members: [ann], sentAt: 20 },
      { sender: ann, members: full, sentAt: 30, name: 'Second', namedAt: 5 },
      ...few.map((sender, at) => ({ sender, members: [ann, sender], sentAt: 40 + at })),
    ],
    full,
  ],
])('messages lead to the same group in any order (%s)', (_, life, members) => {
  // The fixed seed gives the same 200 orders on each run, so a failure repeats.
  const random = mulberry32(1);
  for (let round = 0; round < 200; round += 1) {
    const left = [...life];
    let group: ChatGroup | undefined;
    while (left.length > 0) {
      const [next] = left.splice(Math.floor(random() * left.length), 1);
      if (next) group = learnGroup('g', group, toldBy(next), bob);
    }
    expect(group?.members.toSorted()).toEqual(members.toSorted());
    expect(group?.name).toBe('Second');
  }
});

test('nobody can claim an early date of joining to get old messages', () => {
  const [cyd, dan, eve] = few as [string, string, string];
  const start: ChatGroup = { id: 'g', name: 'G', members: [ann, bob], creator: ann, createdAt: 0 };
  const write = (
    old: ChatGroup | undefined,
    sender: string,
    joinedAt: Record<string, number>,
    creator = ann,
  ) => {
    const members = [...new Set([ann, bob, ...Object.keys(joinedAt)])];
    const message = parseEnvelope(
      buildGroupMessage({ ...start, members, joinedAt, creator }, 'hi'),
    );
    // `now` is declared further down, which works because `write` is first called after that line.
    const told = { sender, sentAt: now - 9000, unheardSince: now - 500 };
    return learnGroup('g', old, readTold(message as GroupMessage, told), bob);
  };
  const now = Math.floor(Date.now() / 1000);
  // The phone was last connected 500 seconds ago, and didn't know Cyd then.
  const withCyd = write(start, cyd, { [cyd]: now - 9000 });
  // Cyd adds himself, so his date can't lie before `unheardSince`: the later of now - 9000 and now
  // - 500 is taken.
  expect(withCyd?.joinedAt).toEqual({ [cyd]: now - 500 });
  const withDan = write(withCyd, cyd, { [cyd]: now - 500, [dan]: now - 9000 });
  expect(withDan?.joinedAt).toMatchObject({ [dan]: now - 500 });
  // Ann has no date of joining, which counts as 0 and sets no limit, so Dan moves back from 500 to
  // 700. Cyd isn't on her list and keeps his date.
  const withAll = write(withDan, ann, { [dan]: now - 700, [eve]: now - 800 });
  expect(withAll?.joinedAt).toEqual({ [cyd]: now - 500, [dan]: now - 700, [eve]: now - 800 });
  // A second guest can't help the first one: not with an early date, not without any, and not by claiming
  // that he is the creator.
  for (const [date, creator] of [
    [now - 9000, ann],
    [0, ann],
    [now - 9000, eve],
  ] as const) {
    // Eve's own date is raised to now - 500 first, and that limits what she can say about Cyd. A 0
    // means an unknown date, and the creator she names isn't used for a known group.
    const withEve = write(withCyd, eve, { [cyd]: date, [eve]: now - 9000 }, creator);
    expect(withEve?.joinedAt).toEqual({ [cyd]: now - 500, [eve]: now - 500 });
  }
});

function toldBy({ sender, members, sentAt, name = 'Old', namedAt }: Message) {
  const group = { id: 'g', name, members, creator: ann, ...(namedAt && { namedAt }) };
  const message = parseEnvelope(buildGroupMessage(group, 'hi')) as GroupMessage;
  // No lower limit is needed here, since the first test doesn't compare dates of joining.
  return readTold(message, { sender, sentAt, unheardSince: 0 });
}
