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
  /** Rows of a list. */
  readonly children: ReactNode;
  /** What the user should know besides. */
  readonly notes: readonly (string | false)[];
  /** Beneath the notes. */
  readonly action?: ReactNode;
  readonly call: EvmCall;
  /** False while what shows isn't what would be signed. */
  readonly canConfirm?: boolean;
  readonly onConfirm: () => void;
  /** To the form. */
  readonly onBack: () => void;
  /** On the button while the transfer is under way. */
  readonly busyTitle?: string;
};

/** What will be sent, and the way to sign it. */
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
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  const { isConfirming = false, note, reason } = step;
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
