/*
 * Lays out a row with a title that takes the free width and a close button of fixed size at its
 * end. A string becomes a single line with the role of a header, while another element is shown as
 * it is and has to bring its own role and style. Closing is left to the parent: a press only calls
 * onClose.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Close } from '../icons/icons.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { PressableScale } from './PressableScale.tsx';

/**
 * An empty string still counts as a text, so it gives an empty header.
 */
type Props = {
  /** A text, or an element that replaces it. */
  readonly title: ReactNode;
  readonly onClose: () => void;
};

/** The title and the close button of a view that covers the screen. */
export function TitleBar({ title, onClose }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.bar}>
      <View style={styles.content}>
        {typeof title === 'string' ? (
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        ) : (
          title
        )}
      </View>
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={t('Close')}
        onPress={onClose}
        style={styles.close}
      >
        <Close size={22} />
      </PressableScale>
    </View>
  );
}

/**
 * With minWidth 0, the content can become narrower than its text, so a long title is cut off and
 * the close button keeps its 52 units. The bar has no padding on the right, because the centred
 * icon of 22 already leaves 15 units there.
 */
const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.gutter },
    content: { flex: 1, minWidth: 0 },
    title: { ...TYPE.screenTitle, color: text },
    close: { width: 52, height: 48, alignItems: 'center', justifyContent: 'center' },
  });
