import { StyleSheet, Text, View } from 'react-native';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = { readonly text: string; readonly isBusy: boolean };

/** Asks for an entry. Testing or storing one takes a second; meanwhile this shows that the app is busy. */
export function Prompt({ text, isBusy }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.line}>
      {isBusy ? <Spinner /> : <Text style={styles.text}>{text}</Text>}
    </View>
  );
}

const makeStyles = ({ text }: ThemeTokens) =>
  StyleSheet.create({
    line: { minHeight: 20, alignItems: 'center' },
    text: { ...TYPE.title, color: text, textAlign: 'center' },
  });
