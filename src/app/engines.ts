import type { SessionToken } from '../platform/wallet-core.ts';
import { walletCore } from '../platform/wallet-core.ts';
import type { AccountMap } from '../wallet/accounts.ts';
import { getPersistence } from './stores.ts';

/** What an engine gets of a wallet that was opened. */
export type OpenWallet = {
  readonly sessionToken: SessionToken;
  readonly accounts: AccountMap;
};

/** Ends what was started; nothing of it may go on afterwards. */
export type End = () => void;

/** Its code is loaded when it starts. */
export type Engine =
  | { readonly name: string; readonly runs: 'always'; readonly start: () => Promise<End> }
  | {
      readonly name: string;
      readonly runs: 'while open';
      readonly start: (wallet: OpenWallet) => Promise<End>;
    };

/** Everything that runs in the background: always, or while the wallet is open. */
export const ENGINES: readonly Engine[] = [
  {
    name: 'send outbox',
    runs: 'while open',
    async start({ sessionToken }) {
      const { driveOutboxPump } = await import('../outbox/drive-pump.ts');
      const saved = () => getPersistence().saved('dadu-send-outbox');
      return driveOutboxPump({ sessionToken, walletCore, saved });
    },
  },
];
