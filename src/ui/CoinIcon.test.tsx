// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { settings } from '../settings.ts';
import { ChainIcon } from './ChainIcon.tsx';
import { CoinIcon } from './CoinIcon.tsx';

/**
 * Read from the settings, like the address in `publicIcon`, so that the expectations hold for
 * whichever host is configured.
 */
const PUBLIC = `${settings.publicIconsUrl}/128/color`;

afterEach(cleanup);

/**
 * In document order, so the logo comes before the chain's badge. Letters have no `img`, so an
 * empty list means that no picture is requested.
 */
const shown = () => [...document.querySelectorAll('img')].map((image) => image.getAttribute('src'));

// Chain 7 has no logo and chain 0 is falsy, so neither gets a badge. "constructor" must miss the
// app's own names, which a `Map` ensures and a plain object wouldn't. In the last row the lone
// surrogate is dropped because `encodeURIComponent` throws on it, and "/" becomes "%2F".
test.each([
  ['ETH', 1, ['/appicons/coins/eth.png']],
  ['usdc', 8453, ['/appicons/coins/usdc.png', '/appicons/coins/base.png']],
  ['MNT', 7, ['/appicons/coins/mantle.png']],
  ['AAPLc', 0, ['/appicons/coins/aaplc.png']],
  ['SOL', undefined, [`${PUBLIC}/sol.png`]],
  ['constructor', undefined, [`${PUBLIC}/constructor.png`]],
  ['../a?"\ud800', undefined, [`${PUBLIC}/..%2Fa%3F%22.png`]],
])('the icon of %s on chain %s shows %j', (symbol, chainId, pictures) => {
  render(<CoinIcon symbol={symbol} chainId={chainId} />);
  expect(shown()).toEqual(pictures);
});

// BTC has a picture of its own, so the prefix "custom-" of the key is what leads to letters here.
// The badge stays, because it depends on the chain alone.
test('a token that the user added gets no logo from its name', () => {
  render(<CoinIcon symbol="BTC" assetKey="custom-8453-0x7e" chainId={8453} />);
  screen.getByText('BTC');
  expect(shown()).toEqual(['/appicons/coins/base.png']);
});

const loseFirstPicture = () => fireEvent.error(document.querySelector('img') as Element);

test('a coin whose own picture fails shows letters, and the public host isn’t asked', () => {
  render(<CoinIcon symbol="AAPLc" chainId={8453} />);
  loseFirstPicture();
  screen.getByText('AAP');
  expect(shown()).toEqual(['/appicons/coins/base.png']);
});

test('letters are shown until the public host’s picture has loaded, and a missing picture is requested once', () => {
  const { rerender } = render(<CoinIcon symbol="SOL" />);
  screen.getByText('SOL');
  fireEvent.load(document.querySelector('img') as Element);
  expect(screen.queryByText('SOL')).toBeNull();

  rerender(<CoinIcon symbol="GONE" />);
  loseFirstPicture();
  // Unmounting discards the component's state but not the module's map of answers. The second
  // render finds the failure there, with the count of reconnects unchanged, and so draws no `img`.
  cleanup();
  render(<CoinIcon symbol="GONE" />);
  screen.getByText('GON');
  expect(shown()).toEqual([]);
});

// The failure belongs to the address of S, so it mustn't carry over when the same instance gets
// BTC.
test('a mounted icon that gets another coin loads the new picture', () => {
  const { rerender } = render(<CoinIcon symbol="S" />);
  loseFirstPicture();
  screen.getByText('S');
  rerender(<CoinIcon symbol="BTC" />);
  expect(shown()).toEqual(['/appicons/coins/btc.png']);
});

test('a chain without a logo takes no space', () => {
  const { container } = render(<ChainIcon chainId={7} />);
  expect(container.childElementCount).toBe(0);
});
