import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { RawText } from './RawText.tsx';

/** The button's title, and its label for screen readers. */
type Words = { readonly title: string; readonly label: string };

type Props = {
  readonly text: string;
  readonly show: Words;
  readonly hide: Words;
  /** An explanation of the same data, if it isn't shown elsewhere. */
  readonly children?: ReactNode;
};

/** The raw signed data, folded away at first. */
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
