import { StyleSheet, Text, View } from 'react-native';
import { ChevronRight } from '../icons/icons.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { ListRow } from './ListRow.tsx';
import { OnOffChip } from './OnOffChip.tsx';

type Props = {
  readonly title: string;
  readonly caption?: string;
  readonly isOn: boolean;
  /** While the setting is on, a press opens another screen instead of turning it off. */
  readonly leadsOn?: boolean;
  readonly onPress: () => void;
};

/** A row in the lists of the Profile tab that turns a setting on or off. */
export function SwitchRow({ title, caption, isOn, leadsOn = false, onPress }: Props) {
  const styles = useStyles(makeStyles);
  const isLink = leadsOn && isOn;
  return (
    <ListRow accessibilityLabel={title} isOn={isLink ? undefined : isOn} onPress={onPress}>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {caption && <Text style={styles.caption}>{caption}</Text>}
      </View>
      <OnOffChip on={isOn} />
      {isLink && <ChevronRight size={18} />}
    </ListRow>
  );
}

const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    texts: { flex: 1, gap: 2 },
    title: { ...TYPE.body, color: text },
    caption: { ...TYPE.caption, color: muted },
  });
