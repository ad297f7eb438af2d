// @vitest-environment happy-dom
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Pressable, Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { ignoreStrayTaps, Modal } from './Modal.tsx';

afterEach(cleanup);

/**
 * Neither mock is reset between the steps, so the counts below add up: "once" at the end also
 * proves that the earlier taps did nothing.
 */
const pay = vi.fn();
const remove = vi.fn();

const Screen = ({ isOpen }: { readonly isOpen: boolean }) => (
  <>
    <Pressable onPress={pay}>
      <Text>Pay</Text>
    </Pressable>
    <Modal visible={isOpen}>
      <Pressable onPress={remove}>
        <Text>Remove</Text>
      </Pressable>
    </Modal>
  </>
);

/**
 * `detail` is the browser's click count: 1 for a single tap, 2 for the second tap of a double tap.
 */
function tap(text: string, detail: number): void {
  fireEvent.pointerDown(screen.getByText(text));
  fireEvent.click(screen.getByText(text), { detail });
}

test('a modal ignores a press that began before it opened, and a double tap doesn’t press the content below', () => {
  const { rerender } = render(<Screen isOpen={false} />);
  // This press comes before the modal starts watching, so the click that follows has no new press
  // and is swallowed.
  fireEvent.pointerDown(screen.getByText('Pay'));
  rerender(<Screen isOpen />);
  fireEvent.click(screen.getByText('Remove'), { detail: 1 });
  expect(remove).not.toHaveBeenCalled();
  tap('Remove', 1);
  expect(remove).toHaveBeenCalledOnce();

  rerender(<Screen isOpen={false} />);
  // Closing the modal starts a new watch. This tap does have its own pointerdown, but its count of
  // 2 marks it as the rest of a double tap.
  tap('Pay', 2);
  expect(pay).not.toHaveBeenCalled();
  tap('Pay', 1);
  expect(pay).toHaveBeenCalledOnce();
});

const Dialog = ({ title, label }: { readonly title: string; readonly label?: string }) => (
  <Modal accessibilityLabel={label}>
    <Text key={title} accessibilityRole="header">
      {title}
    </Text>
  </Modal>
);

test('screen readers call a dialog by its title, also after that has changed, or by its label', async () => {
  const { rerender } = render(<Dialog title="Send" />);
  screen.getByRole('dialog', { name: 'Send' });
  rerender(<Dialog title="Sent" />);
  await screen.findByRole('dialog', { name: 'Sent' });
  cleanup();
  render(<Dialog title="Activity" label="Search" />);
  screen.getByRole('dialog', { name: 'Search' });
});

test('the memory of a closed screen can be freed before the next press', async () => {
  setFlagsFromString('--expose-gc');
  // The flag is set after Node has started, so `gc` exists only in contexts created from now on.
  const collectGarbage = runInNewContext('gc');
  // The element is created inside a function, so that no variable of the test keeps it alive.
  const watchNewScreen = () => {
    const changed = document.createElement('textarea');
    ignoreStrayTaps(changed);
    return new WeakRef(changed);
  };
  const gone = watchNewScreen();
  // A new WeakRef holds its target strongly until the current job ends, so collecting before this
  // wait would free nothing.
  await new Promise((resolve) => setTimeout(resolve));
  collectGarbage();
  expect(gone.deref()).toBeUndefined();
});
