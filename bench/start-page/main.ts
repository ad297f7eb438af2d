/*
 * Serves two purposes, chosen by the address. With `?fill` it only offers `fill`, which writes a
 * wallet and a chat to storage; otherwise it starts the app. The imports are dynamic so that a
 * measured start doesn't load the modules for filling through this entry.
 */
import type { DaduWalletCore } from '../../src/platform/wallet-core.ts';

/** Stores a wallet and a chat on this phone. */
async function fill(conversations: number, messages: number): Promise<void> {
  const [{ getPersistence }, { replaceChat, emptyChatState }, { walletCore }] = await Promise.all([
    import('../../src/app/stores.ts'),
    import('../../src/chat/chat-store.ts'),
    import('../../src/platform/wallet-core.ts'),
  ]);
  const core = walletCore as DaduWalletCore;
  await core.importMnemonic('abandon '.repeat(11).concat('about'));
  const owner = await core.nostrDerivePubkey(await core.unlock('Dadu App'));
  // The stored value must have been read before the chat is replaced, or a late read could still
  // follow the new state.
  await getPersistence().whenRead('dadu-nostr-cache');
  const idOf = (number: number) => number.toString(16).padStart(64, '0');
  const listOf = (key: number) =>
    Array.from({ length: messages }, (_, at) => ({
      wrapId: idOf(key * messages + at),
      mine: at % 2 === 0,
      text: `message ${at} of an ordinary length, as friends write it`,
      at: 1_700_000_000 + at,
    }));
  const keys = Array.from({ length: conversations }, (_, at) => at + 1);
  const convs = Object.fromEntries(keys.map((key) => [idOf(key), listOf(key)]));
  replaceChat({ ...emptyChatState(owner), convs });
  // The caller leaves the page once `fill` resolves, so the write has to be finished by then.
  await getPersistence().saved('dadu-nostr-cache');
}

if (location.search === '?fill') Object.assign(window, { fill });
else void import('../../src/main.tsx');
