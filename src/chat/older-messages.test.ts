/*
 * Compares the current builders and parsers with fixed JSON texts, in both directions. First the
 * stored texts are read through `contentOf` and `mediaOf`, then the same messages are built from
 * equal inputs and compared as strings. A string comparison also catches a changed order of
 * fields, which comparing parsed objects would miss.
 */
import { expect, test } from 'vitest';
import { buildGroupMessage, buildJoinedNote, buildReaction } from './build-envelope.ts';
import { mediaOf } from './media/media.ts';
import { contentOf } from './read-envelope.ts';
import { testKey, testMessage } from './test-messages.ts';

// Installed older versions send and read exactly these messages. New information must go into additional
// fields.

const [ann, bob] = [testKey(1), testKey(2)];
const head = `"gid":"trip","n":"Boat","ms":["${ann}","${bob}"],"c":"${ann}"`;
/**
 * The `y` value has 43 characters because the parser takes a file key of exactly that length.
 */
const file = `"k":"image","a":"jpeg","f":"${bob}","s":9000,"y":"${'A'.repeat(43)}","w":2560,"h":1440`;
const OLDER = {
  text: `{"dadu":1,"t":"grp",${head},"x":"Who comes along","id":"${bob}"}`,
  joined: `{"dadu":1,"t":"grp",${head},"x":"{\\"dadu\\":1,\\"t\\":\\"joined\\",\\"gid\\":\\"trip\\"}"}`,
  reaction: `{"dadu":1,"t":"react","w":"${bob}","e":"👍","gid":"trip"}`,
  photo: `{"dadu":1,"t":"p2pfile",${file}}`,
};

test('messages from earlier versions are still understood', () => {
  expect(contentOf({ text: OLDER.text })).toEqual({
    text: 'Who comes along',
    envelope: null,
    sharedId: bob,
  });
  expect(contentOf({ text: OLDER.joined }).envelope).toEqual({ dadu: 1, t: 'joined', gid: 'trip' });
  const photo = mediaOf(testMessage(OLDER.photo));
  expect(photo).toMatchObject({ width: 2560, source: { in: 'phone', name: bob } });
  // `expect.anything()` matches all values but null and undefined, so `small` may exist here as
  // long as it is empty.
  expect(photo).not.toHaveProperty('small', expect.anything());
});

test('without its new fields, a message is identical to that of earlier versions', () => {
  const group = { id: 'trip', name: 'Boat', members: [ann, bob], creator: ann, createdAt: 0 };
  const older = (text: string): string => {
    // Takes out the two newer fields; `JSON.stringify` then writes the remaining ones in their
    // parsed order, so the result can equal the stored text.
    const { na, js, ...known } = JSON.parse(text);
    return JSON.stringify(known);
  };
  expect(older(buildGroupMessage({ ...group, namedAt: 5 }, 'Who comes along', bob))).toBe(
    OLDER.text,
  );
  expect(older(buildGroupMessage(group, buildJoinedNote(undefined, 'trip')))).toBe(OLDER.joined);
  expect(buildReaction(bob, '👍', 'trip')).toBe(OLDER.reaction);
});
