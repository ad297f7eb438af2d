/*
 * Lays out the review that the bridge engines share: rows, notes, an optional action, the raw
 * call, errors, and the buttons. It decides nothing about the transfer itself. The caller supplies
 * the rows and the call, and the flow's step supplies the progress and the reason of a failed
 * attempt. Both buttons only report back through callbacks.
 */
import { type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { t } from '../../i18n/translate.ts';
import type { EvmCall } from '../../outbox/families/evm/evm-call.ts';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { ExchangePage } from '../ExchangePage.tsx';
import { RawCall } from '../swap/RawCall.tsx';
import type { BridgeStep } from './bridge-way.ts';

type Props = {
  readonly step: Extract<BridgeStep, { kind: 'review' }>;
  /** The rows of the review. */
  readonly children: ReactNode;
  /** Further information for the user. */
  readonly notes: readonly (string | false)[];
  /** Shown below the notes. */
  readonly action?: ReactNode;
  /**
   * Only displayed here. `onConfirm` takes no arguments, so this object isn't what the page hands
   * over for signing.
   */
  readonly call: EvmCall;
  /** False while the displayed quote differs from the one that would be signed. */
  readonly canConfirm?: boolean;
  readonly onConfirm: () => void;
  /** Returns to the form. */
  readonly onBack: () => void;
  /** The button's title while the transfer is being sent. */
  readonly busyTitle?: string;
};

/** Shows a transfer before it is signed. */
export function ReviewPage({
  step,
  children,
  notes,
  action,
  call,
  canConfirm = true,
  onConfirm,
  onBack,
  busyTitle = t('Working…'),
}: Props) {
  const styles = useStyles(makeStyles);
  // Subscribed rather than read once, so that the button is disabled or enabled as soon as the
  // connection changes.
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  // While `isConfirming` is set, the main button is disabled and "Back" disappears, so the page
  // offers no way to confirm twice or to leave halfway.
  const { isConfirming = false, note, reason } = step;
  // A note of false is dropped, which lets callers write a condition in front of a text. The texts
  // are also the React keys, so two equal notes on a page would clash.
  return (
    <ExchangePage>
      <GroupedList>{children}</GroupedList>
      {notes
        .filter((text) => text !== false)
        .map((text) => (
          <Text key={text} style={styles.note}>
            {text}
          </Text>
        ))}
      {action}
      <RawCall call={call} />
      <FormErrors errors={reason ? [t(reason)] : []} />
      {!!note && (
        <Text role="status" style={styles.note}>
          {note}
        </Text>
      )}
      <GoldButton
        title={isConfirming ? busyTitle : t('Confirm and sign')}
        disabled={isConfirming || !online || !canConfirm}
        onPress={onConfirm}
      />
      {!isConfirming && <TextButton title={t('Back')} onPress={onBack} />}
    </ExchangePage>
  );
}

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.secondary, color: muted, textAlign: 'center' } });
