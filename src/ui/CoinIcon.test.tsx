// @vitest-environment happy-dom
import { cleanup, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { settings } from '../settings.ts';
import { ChainIcon } from './ChainIcon.tsx';
import { CoinIcon } from './CoinIcon.tsx';

const PUBLIC = `${settings.publicIconsUrl}/128/color`;
const requested: string[] = [];
let isOnline = true;

beforeEach(() => {
  requested.length = 0;
  isOnline = true;
  vi.stubGlobal(
    'Image',
    class {
      decode = async () => {};
      onload?: (event: object) => void;
      onerror?: () => void;
      set src(address: string) {
        requested.push(address);
        queueMicrotask(() => (isOnline ? this.onload?.({}) : this.onerror?.()));
      }
    },
  );
});
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
});

const shown = () => [...document.querySelectorAll('img')].map((image) => image.getAttribute('src'));

test.each([
  ['ETH', 1, ['/appicons/coins/eth.png']],
  ['usdc', 8453, ['/appicons/coins/usdc.png', '/appicons/coins/base.png']],
  ['MNT', 7, ['/appicons/coins/mantle.png']],
  ['AAPLc', 0, ['/appicons/coins/aaplc.png']],
  ['SOL', undefined, [`${PUBLIC}/sol.png`]],
  ['constructor', undefined, [`${PUBLIC}/constructor.png`]],
  ['../a?"\ud800', undefined, [`${PUBLIC}/..%2Fa%3F%22.png`]],
])('%s on chain %s', (symbol, chainId, pictures) => {
  render(<CoinIcon symbol={symbol} chainId={chainId} />);
  expect(shown()).toEqual(pictures);
});

test('without its picture a coin shows a monogram, and asks nobody else', async () => {
  isOnline = false;
  render(<CoinIcon symbol="AAPLc" chainId={8453} />);
  await screen.findByText('AAP');
  expect(requested).toEqual(['/appicons/coins/aaplc.png', '/appicons/coins/base.png']);
});

test('a mounted icon that is given another coin tries its picture', async () => {
  isOnline = false;
  const { rerender } = render(<CoinIcon symbol="S" />);
  await screen.findByText('S');
  isOnline = true;
  rerender(<CoinIcon symbol="BTC" />);
  await waitFor(() => expect(shown()).toEqual(['/appicons/coins/btc.png']));
});

test('a chain without a logo takes no space', () => {
  const { container } = render(<ChainIcon chainId={7} />);
  expect(container.childElementCount).toBe(0);
});
