/*
 * Suggests a longer PIN to a user whose lock includes one of four digits, and renders nothing for
 * anyone else.
 */
import { Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { type LockConfig, softPart } from '../../platform/vault-lock.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { makeCardStyles, SettingsCard } from './SettingsCard.tsx';

type Props = {
  readonly config: LockConfig;
  readonly isBusy: boolean;
  readonly onUpgrade: () => void;
};

/** Shown only for a PIN of four digits, which earlier releases allowed. */
export function UpgradePinCard({ config, isBusy, onUpgrade }: Props) {
  // Must stay above the early return, because React needs the same hooks to run in each render.
  const styles = useStyles(makeCardStyles);
  const { method, pinSet, pinLength } = config;
  // A stored PIN isn't enough, since it may not be in use: 'pin+biometric' with four digits shows
  // the card, 'pattern' with the same PIN stored doesn't.
  if (!pinSet || pinLength !== 4 || softPart(method) !== 'pin') return null;
  return (
    <SettingsCard label={t('UPGRADE YOUR PIN')}>
      <Text style={styles.note}>
        {t('Your PIN is 4 digits. Six-digit PINs are much harder to guess.')}
      </Text>
      <GoldButton title={t('Upgrade PIN')} disabled={isBusy} onPress={onUpgrade} />
    </SettingsCard>
  );
}
