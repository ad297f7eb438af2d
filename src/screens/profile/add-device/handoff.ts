import { vaultChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { buildPairResponse } from '../../../core/pairing.ts';
import { createStore } from '../../../core/store.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { getAppState } from '../../../platform/app-state.ts';
import { confirmBiometric, type DaduVaultLock, wipedText } from '../../../platform/vault-lock.ts';
import type { DaduWalletCore, SessionToken } from '../../../platform/wallet-core.ts';

export type Pairing =
  | { readonly pairStage: 'none' | 'scan' }
  | {
      readonly pairStage: 'confirm';
      /** The new phone's public key. */
      readonly pairKey: string;
      readonly pairBusy: boolean;
      /** A text in English. */
      readonly pairError: string | null;
    }
  | {
      readonly pairStage: 'show';
      /** The recovery phrase, encrypted for the new phone's key. */
      readonly pairPayload: string;
      readonly pairCode: string;
    };

/** The parts of the phone that the hand-off uses. Without `lock` the hand-off always fails. */
type HandoffParts = {
  readonly core: DaduWalletCore | null;
  readonly lock: DaduVaultLock | null;
  /** Called when too many wrong PINs have erased the wallet. The lock screen then tells the user. */
  readonly onErased: () => void;
};

export type Handoff = ReturnType<typeof createHandoff>;

/** Moves the recovery phrase to another phone of the user, after that phone has shown its key. */
export function createHandoff({ core, lock, onErased }: HandoffParts) {
  const state = createStore<Pairing>({ pairStage: 'none' });
  const endAddDevice = () => state.set({ pairStage: 'none' });

  async function runHandoff(token: SessionToken): Promise<void> {
    const asked = state.get();
    if (asked.pairStage !== 'confirm' || asked.pairBusy || !token) return;
    const busy: Pairing = { ...asked, pairBusy: true, pairError: null };
    const isWanted = () => state.get() === busy;
    state.set(busy);
    let next: Pairing;
    try {
      const isPresent = lock && (await confirmBiometric(lock, t('Add a device')));
      if (!isPresent) throw new Error('not confirmed');
      if (!isWanted()) return;
      next = await sealPhrase(token, asked.pairKey);
    } catch (error) {
      if (wipedText(error)) return onErased();
      const pairError = en('Could not read your recovery phrase. Unlock and try again.');
      next = { ...asked, pairError };
    }
    if (!isWanted()) return;
    state.set(next);
    endOutOfSight();
  }

  /** The unencrypted phrase exists only during this call, and is never stored. */
  async function sealPhrase(token: SessionToken, pairKey: string): Promise<Pairing> {
    const phrase = await lock?.revealMnemonic(token);
    if (!phrase) throw new Error('no phrase');
    const crypto = vaultChatCrypto(() => token, core);
    const { payload, code } = await buildPairResponse(crypto, phrase, pairKey);
    return { pairStage: 'show', pairPayload: payload, pairCode: code };
  }

  /**
   * Closes the panel when the app isn't active, because the system's app switcher must not show the code
   * with the phrase.
   */
  function endOutOfSight(): void {
    if (state.get().pairStage === 'show' && getAppState() !== 'active') endAddDevice();
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    startAddDevice: () => state.set({ pairStage: 'scan' }),
    takeOffer: (pairKey: string) =>
      state.set({ pairStage: 'confirm', pairKey, pairBusy: false, pairError: null }),
    runHandoff,
    endAddDevice,
    endOutOfSight,
  };
}
