/*
 * Draws a pressable pill with a short visible title and a separate, required label for screen
 * readers, since a title such as "MAX" says little by itself. Its looks come from the styles that
 * the send screen's parts share.
 */
import { Text } from 'react-native';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { sendScreenStyles } from './send-screen-styles.ts';

type Props = {
  readonly title: string;
  readonly accessibilityLabel: string;
  readonly onPress: () => void;
  readonly disabled?: boolean;
};

/** A small button beside a field that fills it in. */
export function FieldPill({ title, accessibilityLabel, onPress, disabled = false }: Props) {
  const styles = useStyles(sendScreenStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={[styles.maxBtn, disabled && DISABLED]}
    >
      <Text style={styles.max}>{title}</Text>
    </PressableScale>
  );
}

/**
 * Laid over the normal style only while the pill is disabled. Otherwise the style list holds
 * false, which React Native skips.
 */
const DISABLED = { opacity: 0.45 };
