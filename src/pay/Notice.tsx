/*
 * Draws an amber alert with a text and, if the caller wants them, an action button and a close
 * button. It keeps no state, so it stays until the caller stops rendering it; onClose only reports
 * the press.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { PressableScale } from '../ui/components/PressableScale.tsx';
import { TextButton } from '../ui/components/TextButton.tsx';
import { Close } from '../ui/icons/icons.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

/**
 * The action button needs both `action` and `onPress`. A caller can pass the label with an
 * undefined handler, as PayNotices does, to show the text alone.
 */
type Props = {
  readonly text: string;
  readonly action?: string;
  readonly onPress?: (() => void) | undefined;
  /** For notices that don't disappear by themselves. */
  readonly onClose?: () => void;
};

/** Something that the user has to know or to do, with a button that leads there. */
export function Notice({ text, action, onPress, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // The buttons bring their own height and space at the right edge. Text alone gets the wider
  // padding of `bare`, which comes later in the style array and so overrides `notice`.
  const hasButton = !!onPress || !!onClose;
  return (
    <View accessibilityRole="alert" style={[styles.notice, !hasButton && styles.bare]}>
      <Text style={styles.text}>{text}</Text>
      {action && onPress && <TextButton title={action} onPress={onPress} />}
      {onClose && (
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={t('Close')}
          onPress={onClose}
          style={styles.close}
        >
          <Close size={18} />
        </PressableScale>
      )}
    </View>
  );
}

/**
 * The close button is 44 by 44 around an icon of 18, which leaves a finger enough room.
 */
const makeStyles = ({ amber, amberBg, r, space }: ThemeTokens) =>
  StyleSheet.create({
    notice: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingVertical: space.xs,
      paddingLeft: space.md,
      backgroundColor: amberBg,
      borderRadius: r,
    },
    bare: { paddingVertical: space.md, paddingRight: space.md },
    text: { ...TYPE.secondary, flex: 1, color: amber },
    close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  });
