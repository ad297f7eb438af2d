// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test } from 'vitest';
import { BalanceHero } from './BalanceHero.tsx';

afterEach(cleanup);

// `textContent` joins the parts without a space, hence "$5USD". The last row sets three flags to
// show that `unavailable` wins.
test.each([
  [{}, '$5USD value of all assets'],
  [{ stale: true }, '$5USD value of all assets · last known (offline)'],
  [{ loading: true }, 'USD value of all assets'],
  [{ unpriced: true, stale: true }, 'UnavailablePrices in USD could not load'],
  [{ unavailable: true, loading: true, stale: true }, 'UnavailableBalances could not load'],
])('with %o, the card reads "%s"', (state, text) => {
  render(
    <BalanceHero {...state} accessibilityLabelText="The total">
      <Text>$5</Text>
    </BalanceHero>,
  );
  expect(screen.getByLabelText('The total').textContent).toBe(`TOTAL BALANCE${text}`);
  // Just the row with `loading` alone expects a spinner. In the last row it is `unavailable` that
  // hides it; `stale` by itself wouldn't.
  expect(screen.queryByRole('progressbar') !== null).toBe(
    'loading' in state && !('stale' in state),
  );
});
