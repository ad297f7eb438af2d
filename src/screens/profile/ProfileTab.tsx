import { ScrollView, StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = { readonly onLock: () => void; readonly onSecurity: () => void };

export function ProfileTab({ onLock, onSecurity }: Props) {
  const styles = useStyles(makeStyles);
  const rows = [
    { title: t('Lock wallet'), onPress: onLock },
    { title: t('Security'), onPress: onSecurity },
  ];
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <GroupedList>
        {rows.map(({ title, onPress }) => (
          <PressableScale
            key={title}
            accessibilityRole="button"
            accessibilityLabel={title}
            onPress={onPress}
            style={styles.row}
          >
            <Text style={styles.title}>{title}</Text>
          </PressableScale>
        ))}
      </GroupedList>
    </ScrollView>
  );
}

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { padding: space.gutter },
    row: { minHeight: 52, justifyContent: 'center', paddingHorizontal: space.lg },
    title: { ...TYPE.body, color: text },
  });
