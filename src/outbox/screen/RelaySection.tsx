/*
 * Lists the payments in the relay queue and offers the ways to take on another one. A scanned QR
 * code and a packet from TakeNearby end in the same state, `offered`, which opens RelaySheet. This
 * component never writes to the queue itself: the sheet does, and the subscription to the queue
 * then redraws the list. The mesh and LoRa buttons only call the functions they were given.
 */
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { ScanQR } from '../../ui/qr/ScanQR.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import { looksLikeHandOff, readHandOff } from '../hand-off/read-code.ts';
import { NearbyButton } from '../nearby/NearbyButton.tsx';
import { requestMeshPerms } from '../nearby/nearby-state.ts';
import { TakeNearby } from '../nearby/TakeNearby.tsx';
import { getRelayQueue, subscribeRelay } from '../relay/relay-queue.ts';
import { RelayRow } from './RelayRow.tsx';
import { RelaySheet } from './RelaySheet.tsx';

/**
 * Functions that open the screens in which phones exchange relayed payments. A function is absent if its
 * radio isn't available.
 */
export type MeshDoors = {
  readonly onOpenMesh?: (() => void) | undefined;
  readonly onOpenLora?: (() => void) | undefined;
};

/** The payments that this phone relays for other people, and the buttons to accept more. */
export function RelaySection({ onOpenMesh, onOpenLora }: MeshDoors) {
  const styles = useStyles(makeStyles);
  // React compares the snapshots by identity, so getRelayQueue has to return the same array until
  // the queue changes. A new array on each call would make this component render without end.
  const entries = useSyncExternalStore(subscribeRelay, getRelayQueue);
  const [isScanning, setIsScanning] = useState(false);
  // There is room for one packet. If another arrives while the sheet is open, it takes the place
  // of the first.
  const [offered, setOffered] = useState<SignedPacket | null>(null);

  // The scanner's `match` only lets through text that looks like a hand-off. Reading it in full
  // can still fail, and the user then gets the error toast instead of a sheet.
  function takeCode(text: string): void {
    // The scanner closes whether or not the code can be read, so after a failure the user has to
    // open it again.
    setIsScanning(false);
    const packet = readHandOff(text);
    if (packet) setOffered(packet);
    else toast(t('That QR is not a Dadu App payment packet.'), 'error');
  }

  // RelaySheet may call onClose late, after a broadcast has finished. Its onClose therefore clears
  // `offered` only if that is still the same packet: if B arrived while A was being sent, A's
  // close finds B and leaves it open.
  return (
    <>
      <SectionLabel>{t('Relaying for others')}</SectionLabel>
      {entries.length === 0 ? (
        <Text style={styles.note}>
          {t('Signed payments you relay for someone else appear here.')}
        </Text>
      ) : (
        <GroupedList>
          {entries.map((entry) => (
            <RelayRow key={entry.id} entry={entry} />
          ))}
        </GroupedList>
      )}
      <View style={styles.actions}>
        <BorderedButton title={t('Relay a handoff')} onPress={() => setIsScanning(true)} />
        <TakeNearby onReceived={setOffered} />
        {onOpenMesh && (
          <NearbyButton
            title={t('Open mesh mode')}
            allowTitle={t('Open mesh mode')}
            requestPerms={requestMeshPerms}
            onOpen={onOpenMesh}
          />
        )}
        {onOpenLora && (
          <BorderedButton title={t('LoRa via a Meshtastic node')} onPress={onOpenLora} />
        )}
      </View>
      {isScanning && (
        <ScanQR
          hint={t('Point at the QR code of a signed payment')}
          match={(text) => looksLikeHandOff(text) && text}
          onScan={takeCode}
          onClose={() => setIsScanning(false)}
        />
      )}
      {offered && (
        <RelaySheet
          packet={offered}
          onClose={() => setOffered((now) => (now === offered ? null : now))}
        />
      )}
    </>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.secondary, color: muted },
    actions: { gap: space.md, marginTop: space.xl },
  });
