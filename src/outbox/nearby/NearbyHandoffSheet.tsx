/*
 * Walks the user through handing over one signed payment, from the consent question to the result.
 * The hook owns the current step, and this component only picks the title and the controls for it.
 * Nothing here hides the sheet: refusing and "Done" both call onClose, and the parent must unmount
 * it.
 */
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { NearbyQuestion, NearbySheet, Waiting } from './NearbySheet.tsx';
import { useNearbyHandoff } from './use-nearby-handoff.ts';

type Props = {
  /** The signed payment as text. */
  readonly envelope: string;
  readonly onClose: () => void;
};

/**
 * A failed step has no entry, because it brings its own text. Any other new kind of step needs a
 * title here.
 */
const TITLES = {
  consent: en('Hand this payment to a nearby phone?'),
  waiting: en('Waiting for a nearby phone…'),
  sending: en('Sending to the nearby phone…'),
  delivered: en('Delivered. The other phone decides whether to relay it.'),
};

/** Hands a signed payment to a phone nearby. The sheet is open while it is mounted. */
export function NearbyHandoffSheet({ envelope, onClose }: Props) {
  const { step, send } = useNearbyHandoff(envelope);
  const title = step.kind === 'failed' ? step.text : TITLES[step.kind];
  return (
    <NearbySheet title={t(title)} onClose={onClose}>
      {step.kind === 'consent' && (
        <NearbyQuestion
          note={t(
            'The other phone sees only the payment bytes, never anything about you. Both phones stay in this screen for up to 60 seconds.',
          )}
          answer={t('Send to a nearby phone')}
          onAnswer={send}
          onRefuse={onClose}
        />
      )}
      {(step.kind === 'waiting' || step.kind === 'sending') && <Waiting />}
      {(step.kind === 'delivered' || step.kind === 'failed') && (
        <GoldButton title={t('Done')} onPress={onClose} />
      )}
    </NearbySheet>
  );
}
