import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { RawText } from './RawText.tsx';

/** What the button says, and what a screen reader says of it, while the text is folded away or open. */
type Words = { readonly title: string; readonly label: string };

type Props = {
  readonly text: string;
  readonly show: Words;
  readonly hide: Words;
  /** The same explained, where that isn't in view already. */
  readonly children?: ReactNode;
};

/** What is signed as it is, folded away at first. */
export function Folded({ text, show, hide, children }: Props) {
  const styles = useStyles(makeStyles);
  const [isOpen, setIsOpen] = useState(false);
  const { title, label } = isOpen ? hide : show;
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        accessibilityState={{ expanded: isOpen }}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.toggle}
      >
        <Text style={styles.toggleText}>{title}</Text>
      </Pressable>
      {isOpen && children}
      {isOpen && <RawText text={text} />}
    </View>
  );
}

const makeStyles = ({ goldText }: ThemeTokens) =>
  StyleSheet.create({
    toggle: { alignSelf: 'center', minHeight: 44, justifyContent: 'center' },
    toggleText: { ...TYPE.secondary, color: goldText },
  });
