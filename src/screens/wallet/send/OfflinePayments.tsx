/*
 * Connects the outbox's list screen with RaiseFee and with the two sheets, whose code is loaded
 * only on demand. One state says which sheet is open, so there is at most one.
 */
import { useEffect, useState } from 'react';
import { QueuedSendsScreen } from '../../../outbox/screen/QueuedSendsScreen.tsx';
import { loraSupported } from '../../../platform/meshtastic/meshtastic.ts';
import { lazySheet } from '../../../ui/lazy-screen.ts';
import { RaiseFee } from './RaiseFee.tsx';

const MeshWindowSheet = lazySheet(
  async () => (await import('../../../mesh/MeshWindowSheet.tsx')).MeshWindowSheet,
);
const LoraSheet = lazySheet(
  async () => (await import('../../../mesh/lora/LoraSheet.tsx')).LoraSheet,
);

/** The list of waiting payments. It can raise fees, and opens the sheets for sending over mesh and LoRa. */
export function OfflinePayments() {
  const [open, setOpen] = useState<'mesh' | 'lora' | null>(null);
  const [hasLora, setHasLora] = useState(false);
  // The void matters: React would take a returned promise for a cleanup function. Until the answer
  // is true, onOpenLora stays undefined, so the list gets no LoRa action that might not work.
  useEffect(() => void loraSupported().then(setHasLora), []);
  const close = () => setOpen(null);
  return (
    <>
      <QueuedSendsScreen
        RaiseFee={RaiseFee}
        onOpenMesh={() => setOpen('mesh')}
        onOpenLora={hasLora ? () => setOpen('lora') : undefined}
      />
      {open === 'mesh' && <MeshWindowSheet onClose={close} />}
      {open === 'lora' && <LoraSheet onClose={close} />}
    </>
  );
}
