/*
 * Shows the wallet tab with up to 200 token rows and stores balances as they arrive. The function
 * open registers the tokens, replaces the registry, renders the tab and connects storage, in this
 * order. The benchmark can then scroll while balances load, and polls hasAllBalances to learn when
 * they are there.
 */
import { createRoot } from 'react-dom/client';
import { keepStores } from '../../src/app/persistence.ts';
import { writeEntry } from '../../src/core/keychain.ts';
import { WalletTab } from '../../src/screens/wallet/WalletTab.tsx';
import { ThemeProvider } from '../../src/ui/theme.tsx';
import { getSendAssets } from '../../src/wallet/assets.ts';
import { getBalanceState } from '../../src/wallet/balances.ts';
import { addCustomToken, customTokenKey } from '../../src/wallet/custom-tokens.ts';
import { hydrateLastGood, lastGoodToJson, subscribeLastGood } from '../../src/wallet/last-good.ts';
import { replaceRegistry } from '../../src/wallet/registry.ts';

/**
 * The benchmark waits for exactly this number of rows before it scrolls, so the two numbers must
 * agree.
 */
const ROWS = 200;

const accounts = { ethereum: `0x${'ab'.repeat(20)}` };
const ignore = () => {};

/** Shows the wallet tab with many tokens, each in its own row. */
function open(): void {
  const tokens = getSendAssets()
    .filter(({ family, native }) => family === 'evm' && !native)
    .slice(0, ROWS);
  // Each token is added under the chain and contract from which its key is made. That key serves
  // as both wallet id and coin id, so the wallet can be matched to its token.
  const wallets = tokens.map(({ chainId, contract = '', symbol, name, decimals }) => {
    addCustomToken({ chainId, contract, symbol, name, decimals });
    const coinId = customTokenKey(chainId, contract);
    return { id: coinId, coinId, chainId, label: null, address: '', createdAt: 0 };
  });
  // Set before rendering, so the tab starts with the full list.
  replaceRegistry({ wallets, migrated: true, chains: [1], legacyTokens: false });
  createRoot(document.getElementById('root') as HTMLElement).render(
    <ThemeProvider>
      <WalletTab
        accounts={accounts}
        onOpenCoin={ignore}
        onAddCoin={ignore}
        onReceive={ignore}
        onOpenApp={ignore}
        canOpenApp={() => true}
        onOpenActivity={ignore}
        onPushNft={ignore}
      />
    </ThemeProvider>,
  );
  // Stores each balance when it arrives, as the app does.
  const entry = {
    service: 'dadu-last-balances',
    load: hydrateLastGood,
    toText: lastGoodToJson,
    subscribe: subscribeLastGood,
  };
  keepStores([entry], { write: writeEntry });
}

Object.assign(window, {
  open,
  hasAllBalances: () => getBalanceState().fetchedAt !== null,
});
