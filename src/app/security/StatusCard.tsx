import { StyleSheet, Text, View } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { STAND_IN_WARNING } from '../../platform/biometric/biometric.ts';
import { type LockConfig, softPart } from '../../platform/vault-lock.ts';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { gateSubject } from './gate.ts';

/** Shows whether the wallet is locked, and how. */
export function StatusCard({ config }: { readonly config: LockConfig }) {
  const styles = useStyles(makeStyles);
  const { red, green } = useT();
  const name = METHOD_NAMES[config.method];
  // A biometric lock counts as open while isStandIn is set: the dot is red although the title
  // names an active lock, and the subtitle carries the warning. The flag has no effect on the dot
  // for the other methods.
  const isOpenToAll =
    config.method === 'none' || (config.method === 'biometric' && config.isStandIn);
  return (
    <GlassCard style={styles.card}>
      <View style={[styles.dot, { backgroundColor: isOpenToAll ? red : green }]} />
      <View style={styles.texts}>
        <Text style={styles.title}>
          {name ? t('{method} lock active', { method: t(name) }) : t('No lock set')}
        </Text>
        <Text style={styles.subtitle}>{describeLock(config)}</Text>
      </View>
    </GlassCard>
  );
}

/**
 * The null selects the title "No lock set". Because the record covers the whole method type, a new
 * method doesn't compile until it has an entry here.
 */
const METHOD_NAMES: Readonly<Record<LockConfig['method'], string | null>> = en({
  none: null,
  biometric: 'Biometric',
  pin: 'PIN',
  pattern: 'Pattern',
  'pin+biometric': 'PIN + biometric',
  'pattern+biometric': 'Pattern + biometric',
});

function describeLock({ method, vaultVersion, pinLength, isStandIn }: LockConfig): string {
  switch (method) {
    case 'none':
      return t('Anyone with this phone can open the wallet');
    case 'biometric':
      if (isStandIn) return t(STAND_IN_WARNING);
      return vaultVersion === 2
        ? t('Seed key sealed behind your device biometric (hardware-verified)')
        : t('Seal upgrades behind your biometric on next unlock');
    case 'pin':
      // A length of 0 means that it isn't known, and then the sentence leaves out the number.
      return pinLength >= 4
        ? t(
            'Unlocks with your {count}-digit PIN (gates the app; add biometric for a hardware-verified key)',
            { count: pinLength },
          )
        : t('Unlocks with your PIN (gates the app; add biometric for a hardware-verified key)');
    case 'pattern':
      return t(
        'Unlocks with your drawn pattern (gates the app; add biometric for a hardware-verified key)',
      );
    default:
      // Both two-step methods end up here. Only the soft part is named: 'pin+biometric' gives
      // "your PIN, then a biometric confirm", whereas the subject of the whole method would
      // mention the finger twice.
      return t('Both steps required: your {step}, then a biometric confirm', {
        step: gateSubject(softPart(method) ?? 'none'),
      });
  }
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { flexDirection: 'row', gap: space.md, padding: space.lg },
    dot: { width: 10, height: 10, borderRadius: 5, marginTop: 5 },
    texts: { flex: 1, gap: space.xs },
    title: { ...TYPE.title, color: text },
    subtitle: { ...TYPE.secondary, color: muted },
  });
