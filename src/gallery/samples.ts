/*
 * Sample data: an address, and coin rows that are variations of one Ether asset.
 */
import type { CoinRowAsset } from '../ui/components/CoinRow.tsx';

export const ADDRESS = '0x71C7656EC7ab88b098defB751B7401B5f6d8976F';

/**
 * The base that the other samples spread and override. The balance counts the smallest unit and is
 * a text, since it can exceed what a number holds exactly: 1523400000000000000 with 18 decimals is
 * 1.5234 ETH.
 */
const ETHER: CoinRowAsset = {
  symbol: 'ETH',
  name: 'Ether',
  chainLabel: 'Ethereum',
  family: 'evm',
  chainId: 1,
  decimals: 18,
  balance: '1523400000000000000',
  stale: false,
};

/** One asset for each state of a row, and one with a text that barely fits. */
export const ASSETS: readonly CoinRowAsset[] = [
  ETHER,
  { ...ETHER, symbol: 'USDC', name: 'USD Coin', chainLabel: 'Base', chainId: 8453, decimals: 6 },
  {
    ...ETHER,
    symbol: 'BTC',
    name: 'Bitcoin',
    chainLabel: 'Bitcoin',
    family: 'utxo',
    chainId: 0,
    decimals: 8,
    balance: '12345678',
    stale: true,
  },
  { ...ETHER, symbol: 'SOL', name: 'Solana', chainLabel: 'Solana', family: 'sol', balance: '0' },
  { ...ETHER, symbol: 'XMR', name: 'Monero', chainLabel: 'Monero', family: 'xmr', balance: null },
  {
    ...ETHER,
    symbol: 'WSTETH',
    name: 'Wrapped liquid staked Ether 2.0',
    chainLabel: 'Arbitrum One',
    chainId: 42161,
    balance: '1234567123456789012345678',
    stale: true,
  },
];
