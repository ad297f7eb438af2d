// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { ChainPillRow } from './ChainPillRow.tsx';

afterEach(cleanup);

test('a pill shows its chain and whether it is selected, and reports the chain’s id', () => {
  const onChange = vi.fn();
  // The ids differ from the positions in the list, so the last check would fail if a pill reported
  // its index.
  const options = [
    { id: 1, label: 'Ethereum' },
    { id: 8453, label: 'Base' },
  ];
  render(<ChainPillRow options={options} value={1} onChange={onChange} />);
  // `pressed` matches `aria-pressed`, so these queries check the selection as well as the label.
  expect(screen.getByRole('button', { name: 'Ethereum chain', pressed: true })).toBeTruthy();
  fireEvent.click(screen.getByRole('button', { name: 'Base chain', pressed: false }));
  expect(onChange).toHaveBeenCalledExactlyOnceWith(8453);
});
