import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { pressBack } from '../../../platform/back.ts';
import { titledAs } from '../../../platform/screen-reader.ts';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { ChevronLeft } from '../../../ui/icons/icons.tsx';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { PersonTexts } from '../PersonTexts.tsx';

type Props = {
  readonly pub: string;
  readonly title: string;
  readonly hint: string;
  /** Tells screen readers what a press on the name does. */
  readonly actionLabel: string;
  readonly onPress: () => void;
  /** Whether the panel below the header is open; absent if a press opens no panel. */
  readonly isOpen?: boolean | undefined;
  /** Absent if the phone's own back button leads to the previous screen. */
  readonly onBack?: (() => void) | undefined;
};

/** The name and picture of the person or group, with the back button. */
export function ThreadHeader(props: Props) {
  const { pub, title, hint, actionLabel, onPress, isOpen, onBack } = props;
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.bar}>
      <Text accessibilityRole="header" {...titledAs(t('Chat'))} style={styles.unseen}>
        {title}
      </Text>
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={onBack ? t('Back to conversations') : t('Go back')}
        hitSlop={8}
        onPress={onBack ?? (() => void pressBack())}
        style={styles.back}
      >
        <ChevronLeft size={24} />
      </PressableScale>
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={`${title}, ${hint}. ${actionLabel}`}
        aria-expanded={isOpen}
        onPress={onPress}
        style={styles.person}
      >
        <Identicon pub={pub} />
        <PersonTexts title={title} hint={hint} />
      </PressableScale>
    </View>
  );
}

const makeStyles = ({ line, space }: ThemeTokens) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: space.sm,
      borderBottomWidth: 1,
      borderBottomColor: line,
    },
    // Screen readers announce whose conversation was opened. They don't find a heading within a button.
    unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0 },
    back: { width: 36, height: 44, alignItems: 'center', justifyContent: 'center' },
    person: {
      flex: 1,
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      paddingHorizontal: space.xs,
    },
  });
