import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Contained } from '../../ui/components/Contained.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ChevronRight } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { Badge } from '../Badge.tsx';

type Props = {
  readonly icon: ReactNode;
  readonly isOnline?: boolean;
  readonly title: string;
  /** What is known of these, with points between them. */
  readonly details: readonly string[];
  readonly right?: ReactNode;
  readonly onPress?: () => void;
};

/** One row of the market's lists. */
export const MarketRow = (props: Props) => (
  <Contained name="market" of={[props.title, ...props.details].join()}>
    <Row {...props} />
  </Contained>
);

function Row({ icon, isOnline = false, title, details, right, onPress }: Props) {
  const styles = useStyles(makeStyles);
  const content = (
    <>
      <Badge isOnline={isOnline}>{icon}</Badge>
      <View style={styles.main}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.detail}>
          {details.join(' · ')}
        </Text>
      </View>
      {right}
    </>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <PressableScale
      dim
      accessibilityRole="button"
      accessibilityLabel={t('Read the payment link')}
      onPress={onPress}
      style={styles.row}
    >
      {content}
      <ChevronRight size={18} />
    </PressableScale>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      minHeight: 60,
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      paddingVertical: space.sm,
      paddingHorizontal: space.lg,
    },
    main: { flex: 1, gap: 2 },
    title: { ...TYPE.bodyEmphasis, color: text },
    detail: { ...TYPE.secondary, color: muted },
  });
