import { createSavedStore } from '../../core/saved-store.ts';

/** Whether the user has closed the notice that the browser may delete the wallet. */
export const isKeepWalletRead = createSavedStore(false, (saved) => saved === true);
