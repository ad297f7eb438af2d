// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { SegmentedControl } from './SegmentedControl.tsx';

// Without this, the second case would find two tab lists named "Theme mode".
afterEach(cleanup);

// The value "sepia" is not among the options, so no tab may be marked as selected.
test.each([
  { value: 'dark', selected: ['Dark mode'] },
  { value: 'sepia', selected: [] },
])('$value selects $selected', ({ value, selected }) => {
  const onChange = vi.fn();
  render(
    <SegmentedControl
      accessibilityLabel="Theme mode"
      options={['light', 'dark']}
      value={value}
      onChange={onChange}
      labelFor={(option) => `${option === 'dark' ? 'Dark' : 'Light'} mode`}
    />,
  );
  const control = within(screen.getByRole('tablist', { name: 'Theme mode' }));
  const marked = control.queryAllByRole('tab', { selected: true });
  expect(marked.map((tab) => tab.textContent)).toEqual(selected);
  // In the first case "dark" is already selected, so this also checks that pressing the selected
  // option calls `onChange`.
  fireEvent.click(control.getByRole('tab', { name: 'Dark mode' }));
  expect(onChange).toHaveBeenCalledExactlyOnceWith('dark');
});
