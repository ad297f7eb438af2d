// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { GoldButton } from './GoldButton.tsx';

afterEach(cleanup);

// Both cases find the button by its name, so a disabled button must stay visible to screen
// readers.
test.each([true, false])('disabled: %s', (disabled) => {
  const onPress = vi.fn();
  render(<GoldButton title="Send" onPress={onPress} disabled={disabled} />);
  const button = screen.getByRole('button', { name: 'Send' });
  fireEvent.click(button);
  expect(onPress).toHaveBeenCalledTimes(disabled ? 0 : 1);
  // An enabled button has no `aria-disabled` attribute at all, rather than "false".
  expect(button.getAttribute('aria-disabled')).toBe(disabled ? 'true' : null);
});
