/*
 * Shows the sender's address under the label "From", as plain text that can be selected but not
 * edited.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/** The sender's address. */
export function FromLine({ address }: { readonly address: string }) {
  const styles = useStyles(makeStyles);
  return (
    <View>
      <FieldLabel>{t('From')}</FieldLabel>
      <Text selectable numberOfLines={1} style={styles.address}>
        {address}
      </Text>
    </View>
  );
}

/**
 * The address stays on one line, so one that is too long for the screen is cut off at the end
 * instead of moving the fields below.
 */
const makeStyles = ({ text }: ThemeTokens) =>
  StyleSheet.create({ address: { ...TYPE.monoBody, color: text } });
