/*
 * Draws a centred link that opens the block explorer's page for the receive address. The caller
 * works out the page's URL, and a press hands exactly that URL to openLink.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { openLink } from '../../../platform/links.ts';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { ExternalLinkGlyph } from '../../../ui/icons/glyphs.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly symbol: string;
  /** The explorer's page for the address; null if there is none. */
  readonly page: string | null;
};

export function ExplorerLink({ symbol, page }: Props) {
  const styles = useStyles(makeStyles);
  // An empty string is dropped just like null, so a link that can be pressed has a page to open.
  // The hook stays above this return, because React needs the same hooks in the same order on each
  // render.
  if (!page) return null;
  return (
    <PressableScale
      accessibilityRole="link"
      accessibilityLabel={t('View receive address for {symbol} on the block explorer', { symbol })}
      onPress={() => openLink(page)}
      style={styles.link}
    >
      <Text style={styles.text}>{t('View on explorer')}</Text>
      <ExternalLinkGlyph />
    </PressableScale>
  );
}

const makeStyles = ({ goldText, space }: ThemeTokens) =>
  StyleSheet.create({
    link: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      gap: space.sm,
      minHeight: 44,
    },
    text: { ...TYPE.secondary, color: goldText, flexShrink: 1 },
  });
