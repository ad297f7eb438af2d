import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { TxView } from '../chains/evm/decode-call.ts';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { RawText } from './RawText.tsx';

/** The transaction as it is, folded away at first. */
export function RawDetails({ raw }: Pick<TxView, 'raw'>) {
  const styles = useStyles(makeStyles);
  const [isOpen, setIsOpen] = useState(false);
  const { to = '(none)', value, data } = raw;
  const byteCount = Math.floor((data.length - 2) / 2);
  const text = `to:   ${to}\nvalue: ${value} wei\ndata (${byteCount} bytes):\n${data}`;
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={
          isOpen ? t('Hide raw transaction details') : t('Show raw transaction details')
        }
        accessibilityState={{ expanded: isOpen }}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.toggle}
      >
        <Text style={styles.toggleText}>
          {isOpen ? t('Hide raw calldata') : t('Show raw calldata')}
        </Text>
      </Pressable>
      {isOpen && <RawText text={text} />}
    </View>
  );
}

const makeStyles = ({ goldText }: ThemeTokens) =>
  StyleSheet.create({
    toggle: { alignSelf: 'center', minHeight: 44, justifyContent: 'center' },
    toggleText: { ...TYPE.secondary, color: goldText },
  });
