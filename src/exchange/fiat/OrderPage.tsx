import { type ReactNode, useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { RESULT_HEADING } from '../../platform/screen-reader.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { ExchangePage } from '../ExchangePage.tsx';

type Props = {
  readonly title: string;
  readonly text: string;
  /** The provider's page, where the user finishes the order. */
  readonly url: string;
  readonly openTitle: string;
  readonly onDone: () => void;
  readonly children?: ReactNode;
};

/** Shown after an order was placed. It opens the provider's page, and the user can return to it. */
export function OrderPage({ title, text, url, openTitle, onDone, children }: Props) {
  const styles = useStyles(makeStyles);
  // A browser may block the new window if the order took too long. The user then presses the button.
  useEffect(() => void openLink(url), [url]);
  return (
    <ExchangePage>
      <View style={styles.texts}>
        <Text {...RESULT_HEADING} style={styles.title}>
          {title}
        </Text>
        <Text role="status" style={styles.text}>
          {text}
        </Text>
      </View>
      {children}
      <GoldButton title={openTitle} onPress={() => openLink(url)} />
      <BorderedButton title={t('Done')} onPress={onDone} />
    </ExchangePage>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    texts: { gap: space.sm },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    text: { ...TYPE.body, color: muted, textAlign: 'center' },
  });
