/*
 * Leads the user through a LoRa window in steps: a search for nodes, pairing with one, then a
 * timed exchange of data. The component starts the search and the pairing separately, while a
 * successful pairing goes straight on to the exchange and closes the window afterwards. The window
 * may close during a wait, so isClosed is checked after the permission request and after pairing.
 */
import { useEffect } from 'react';
import { en } from '../../core/text.ts';
import { errKey } from '../../outbox/nearby/err-key.ts';
import { type NodeScanEntry, requestNodePerms } from '../../platform/meshtastic/meshtastic.ts';
import { chatBeaconString, planChatForLora } from '../chat-carry.ts';
import { absorbIncoming, loraPlanOutgoing } from '../exchange.ts';
import { useWindowStep } from '../use-window-step.ts';
import { WINDOW_MS } from '../window-time.ts';
import { type LoraCounts, NO_COUNTS, runLoraWindow } from './lora-window.ts';
import { endNodeSession, type PairedNode, pairWithNode, scanForNodes } from './pairing.ts';

/**
 * With 'provisioning' the node lacks the app's channel; with 'mismatch' it has one of that name
 * but with another key.
 */
type Step =
  | { readonly kind: 'scanning' | 'provisioning' | 'mismatch' }
  | {
      readonly kind: 'found';
      readonly nodes: readonly NodeScanEntry[];
      readonly isPairing: boolean;
    }
  | { readonly kind: 'running'; readonly counts: LoraCounts };

const SCAN_MS = 8000;
const REFUSED = en('LoRa pairing needs the Nearby devices permission.');

/**
 * The state of a LoRa window: the time in which this phone exchanges data by LoRa radio, from the search
 * for a node to the end. It closes when the component unmounts.
 */
export function useLoraWindow() {
  const { step, leftMs, isClosed, show, finish, close } = useWindowStep<Step>(endNodeSession);

  async function search(): Promise<void> {
    // A request that fails counts as a refusal.
    const isGranted = await requestNodePerms().catch(() => false);
    if (isClosed.current) return;
    if (!isGranted) return finish(REFUSED);
    show({ kind: 'scanning' });
    // A failed scan gives an empty list of nodes, not a failure.
    const nodes = await scanForNodes(SCAN_MS).catch(() => []);
    show({ kind: 'found', nodes, isPairing: false });
  }

  async function pair(nodes: readonly NodeScanEntry[], id: string): Promise<void> {
    show({ kind: 'found', nodes, isPairing: true });
    // The nonce lies between 1 and 0xfffffffe, because 0 would be refused when the request is
    // encoded.
    const pairing = await pairWithNode(id, 1 + Math.floor(Math.random() * 0xfffffffe));
    // Ending the session makes a pending pairing fail with link_lost, which must not be shown as a
    // failure after the window was closed.
    if (isClosed.current) return;
    if (pairing.status === 'ok') await run(pairing);
    else if (pairing.status === 'error') finish(errKey(pairing.code));
    else show({ kind: pairing.status === 'absent' ? 'provisioning' : 'mismatch' });
  }

  async function run(node: PairedNode): Promise<void> {
    show({ kind: 'running', counts: NO_COUNTS });
    const endsAt = performance.now() + WINDOW_MS;
    await runLoraWindow({
      ...node,
      plan: loraPlanOutgoing,
      chatPlan: planChatForLora,
      chatBeacon: chatBeaconString,
      intake: absorbIncoming,
      // Once the window is closed, the exchange is told that no time is left, whatever endsAt
      // says.
      leftMs: () => (isClosed.current ? 0 : endsAt - performance.now()),
      onCounts: (counts) => show({ kind: 'running', counts }),
    });
    close();
  }

  // When the time is over, the window may still be waiting for the node.
  useEffect(() => {
    if (leftMs === 0) close();
  });
  return { step, leftMs, search, pair, close };
}
