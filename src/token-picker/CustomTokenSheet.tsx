/*
 * Puts the form for a custom token into a sheet with a title and a scroll area. When a token is
 * added, the caller receives it through `onAdded`, and then the sheet asks to be closed. It has no
 * state of its own, so the caller decides whether it is shown.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { t } from '../i18n/translate.ts';
import { FittedSheet } from '../ui/components/FittedSheet.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { CustomTokenForm } from './CustomTokenForm.tsx';
import type { CustomTokenOptions } from './use-custom-token.ts';

type Props = CustomTokenOptions & { readonly onClose: () => void };

export function CustomTokenSheet({ isInSearch, onAdded, onClose }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <FittedSheet onClose={onClose} closeLabel={t('Close sheet')}>
      <ScrollView
        style={styles.scroller}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <Text accessibilityRole="header" style={styles.title}>
          {t('Custom Token (ERC-20)')}
        </Text>
        <CustomTokenForm
          isInSearch={isInSearch}
          onAdded={(asset) => {
            // The token is handed over before the caller is asked to remove the sheet.
            onAdded(asset);
            onClose();
          }}
        />
      </ScrollView>
    </FittedSheet>
  );
}

/**
 * A scroll view grows to fill its parent by default. With `flexGrow: 0` it is only as tall as its
 * content.
 */
const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    scroller: { flexGrow: 0 },
    content: { gap: space.lg, padding: space.gutter, paddingTop: space.sm },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
  });
