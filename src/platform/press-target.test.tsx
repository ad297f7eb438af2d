// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Pressable, Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import './press-target.ts';

afterEach(cleanup);

/**
 * `begin` ignores a pointer that isn't primary, and `redirect` takes a click with the detail 0 for
 * a keyboard's.
 */
const FINGER = { detail: 1, isPrimary: true, clientX: 50, clientY: 50 };

// The third column is the height at which the finger ends. From 50 to 120 it moves 70 pixels, more
// than the 10 allowed, so the click stays where it landed. "Chats" isn't pressable, so nothing is
// redirected there either.
test.each([
  ['the list has moved', ['stranger', 'friend'], 50, ['friend']],
  ['the row is gone', ['stranger'], 50, []],
  ['the finger has left the row', ['friend', 'stranger'], 120, ['stranger']],
  ['the finger came down beside the rows', ['friend', 'stranger'], 50, ['stranger'], 'Chats'],
])(
  'a press counts for the row on which it began: %s',
  (_, later, endsAt, pressed, beginsOn = 'friend') => {
    const open = vi.fn();
    const list = (names: readonly string[]) => (
      <>
        <Text>Chats</Text>
        {names.map((name) => (
          <Pressable key={name} accessibilityRole="button" onPress={() => open(name)}>
            <Text>{name}</Text>
          </Pressable>
        ))}
      </>
    );
    // The keys let React move the friend's element instead of making a new one, so the remembered
    // element stays valid.
    const { rerender } = render(list(['friend', 'stranger']));
    fireEvent.pointerDown(screen.getByText(beginsOn), FINGER);
    rerender(list(later));
    // Like a browser, this sends the click to whatever lies under the finger at the end.
    fireEvent.click(screen.getByText('stranger'), { ...FINGER, clientY: endsAt });
    expect(open.mock.calls.flat()).toEqual(pressed);
  },
);
