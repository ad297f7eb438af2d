// @vitest-environment happy-dom
import { render } from '@testing-library/react';
import { useEffect, useLayoutEffect } from 'react';
import { expect, test } from 'vitest';
import { askPay, openPayRequests, PayRequests } from './ask-pay.tsx';

const texts: string[] = [];

/** Sends one request when it is mounted and one when it is unmounted, like a screen. */
function Screen() {
  useEffect(() => {
    const ask = (name: string) =>
      void askPay('function=x').then(({ text }) => texts.push(`${name}: ${text}`));
    ask('first');
    return () => ask('last');
  }, []);
  return null;
}

function Shell({ isDrawn }: { readonly isDrawn: boolean }) {
  // A layout effect runs before the passive effect in `Screen`, so requests are accepted when
  // `Screen` asks. On unmount its cleanup also runs first: it ends "first", and "last" then meets
  // the lock and fails at once.
  useLayoutEffect(openPayRequests, []);
  return (
    <>
      <Screen />
      {isDrawn && <PayRequests isAllowed />}
    </>
  );
}

// The module keeps its lock between the runs, so the second run starts locked by the first one's
// unmount and shows that opening lifts it.
test.each(['the first', 'a later'])(
  '%s unlock: an early request waits until the pages are drawn, and a lock ends it',
  async () => {
    texts.length = 0;
    const { rerender, unmount } = render(<Shell isDrawn={false} />);
    await new Promise((resolve) => setTimeout(resolve, 10));
    rerender(<Shell isDrawn />);
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect(texts).toEqual([]);
    unmount();
    await new Promise((resolve) => setTimeout(resolve));
    expect(texts).toEqual(['first: The request was ended.', 'last: The request was ended.']);
  },
);
