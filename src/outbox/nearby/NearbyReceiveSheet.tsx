/*
 * Walks the user through taking a payment from a nearby phone, with two questions: one before the
 * search and one before an offer is accepted. The hook owns the step and hands over the packet at
 * the end. The parent has to unmount the sheet when onClose is called.
 */
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import type { SignedPacket } from '../hand-off/packet.ts';
import { NearbyQuestion, NearbySheet, Waiting } from './NearbySheet.tsx';
import { openBluetoothSettings } from './nearby-state.ts';
import { useNearbyReceive } from './use-nearby-receive.ts';

type Props = {
  readonly onClose: () => void;
  /** Called after `onClose`. It is also called if the user closed the sheet before the payment arrived. */
  readonly onReceived: (packet: SignedPacket) => void;
};

/**
 * A failed step has no entry, because it brings its own text. Only the offer's title has a {count}
 * to fill in.
 */
const TITLES = {
  consent: en('Take from a nearby phone'),
  scanning: en('Looking for a nearby phone…'),
  offered: en('A nearby Dadu App offers {count} payment(s) for delivery.'),
  receiving: en('Receiving from the nearby phone…'),
};

/** Takes a signed payment from a phone nearby. The sheet is open while it is mounted. */
export function NearbyReceiveSheet({ onClose, onReceived }: Props) {
  const { step, search, receive } = useNearbyReceive((packet) => {
    // The sheet is asked to close before the packet is passed on, so that whatever onReceived
    // shows doesn't have to compete with it.
    onClose();
    onReceived(packet);
  });
  const title = step.kind === 'failed' ? step.text : TITLES[step.kind];
  // The offer exists only in the 'offered' step. The 0 merely satisfies the shared call of `t`, as
  // the other titles listed above ignore it.
  const count = step.kind === 'offered' ? step.offer.count : 0;
  return (
    <NearbySheet title={t(title, { count })} onClose={onClose}>
      {step.kind === 'consent' && (
        <NearbyQuestion
          note={t(
            'Look for a nearby phone handing off a payment? You confirm what to relay before anything is sent.',
          )}
          answer={t('Take from a nearby phone')}
          onAnswer={search}
          onRefuse={onClose}
        />
      )}
      {step.kind === 'offered' && (
        <NearbyQuestion
          answer={t('Accept and receive')}
          onAnswer={() => receive(step.offer)}
          onRefuse={onClose}
        />
      )}
      {(step.kind === 'scanning' || step.kind === 'receiving') && <Waiting />}
      {step.kind === 'failed' && step.isBluetoothOff && (
        <BorderedButton
          title={t('Open Bluetooth settings')}
          onPress={() => void openBluetoothSettings()}
        />
      )}
      {step.kind === 'failed' && <GoldButton title={t('Done')} onPress={onClose} />}
    </NearbySheet>
  );
}
