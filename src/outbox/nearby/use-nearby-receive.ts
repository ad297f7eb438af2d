/*
 * Leads a component through taking one payment. `search` asks for the permissions and scans;
 * `receive` runs separately, once the user has accepted the offer it found.
 */
import { useState } from 'react';
import { en } from '../../core/text.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import { errKey, PERMISSION_TEXT } from './err-key.ts';
import { receiveFromOffer, scanForOffer } from './hand-over.ts';
import { requestRelayPerms } from './nearby-state.ts';
import type { NearbyOffer } from './relay-session.ts';

type Step =
  | { readonly kind: 'consent' | 'scanning' | 'receiving' }
  | { readonly kind: 'offered'; readonly offer: NearbyOffer }
  | { readonly kind: 'failed'; readonly text: string; readonly isBluetoothOff?: boolean };

const BLUETOOTH_CODES = ['no_bluetooth', 'bluetooth_off'];

export function useNearbyReceive(onReceived: (packet: SignedPacket) => void) {
  const [step, setStep] = useState<Step>({ kind: 'consent' });

  async function search(): Promise<void> {
    if (!(await requestRelayPerms().catch(() => false))) {
      setStep({ kind: 'failed', text: PERMISSION_TEXT });
      return;
    }
    setStep({ kind: 'scanning' });
    // A scan that fails counts as one that found nobody, and both show the same text.
    const offer = await scanForOffer().catch(() => null);
    if (offer) setStep({ kind: 'offered', offer });
    else setStep({ kind: 'failed', text: en('No nearby Dadu App was found.') });
  }

  async function receive(offer: NearbyOffer): Promise<void> {
    setStep({ kind: 'receiving' });
    const result = await receiveFromOffer(offer);
    // The step stays at 'receiving' after a success, so whoever passed onReceived must move the
    // screen on.
    if (result.ok) onReceived(result.packet);
    else {
      // Set for the two codes that errKey explains with the Bluetooth text, so the component can
      // tell them from other failures.
      const isBluetoothOff = BLUETOOTH_CODES.includes(result.code);
      setStep({ kind: 'failed', text: errKey(result.code), isBluetoothOff });
    }
  }
  return { step, search, receive };
}
