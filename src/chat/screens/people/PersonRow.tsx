/*
 * Draws one row with a picture, two lines of text and an arrow, and reports a press or a long
 * press with the conversation key. The exported component is memoized and wraps the inner `Row`,
 * whose hooks and drawing therefore run inside `Contained`.
 */
import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { onHold } from '../../../platform/hold.ts';
import { makeAssetRowStyles } from '../../../ui/components/asset-row.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { ChevronRight } from '../../../ui/icons/icons.tsx';
import { Identicon } from '../../../ui/identicon/Identicon.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import type { ConversationKey } from '../../chat-state.ts';
import { PersonTexts } from '../PersonTexts.tsx';

type Props = {
  /** The key from which the picture is drawn. */
  readonly pub: string;
  readonly title: string;
  readonly hint: string;
  /**
   * Passed to both callbacks. It is separate from `pub` because the two differ for a group, whose
   * picture is drawn from the bare id.
   */
  readonly conversation: ConversationKey;
  /** Both functions must stay the same between renders, or each row is drawn again. */
  readonly onPress: (key: ConversationKey) => void;
  /**
   * Without it, as for groups, the row gets no hold handler at all.
   */
  readonly onLongPress?: (key: ConversationKey) => void;
};

/** A person or a group that the user can write to. */
export const PersonRow = memo((props: Props) => (
  <Contained name="person" of={`${props.title}\n${props.hint}`}>
    <Row {...props} />
  </Contained>
));

/**
 * The label leaves out a hint that equals the title, so a contact known only by its key isn't read
 * out twice. 'Zoe' with the hint 'adam' is read as 'Zoe, adam', followed by the action.
 */
function Row({ pub, title, hint, conversation, onPress, onLongPress }: Props) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${hint === title ? title : `${title}, ${hint}`}. ${t('Open conversation')}`}
      onPress={() => onPress(conversation)}
      {...(onLongPress && onHold(() => onLongPress(conversation)))}
      style={({ pressed }) => [layout.row, pressed && styles.pressed]}
    >
      <Identicon pub={pub} />
      <PersonTexts title={title} hint={hint} />
      <ChevronRight size={18} />
    </Pressable>
  );
}

const makeStyles = ({ goldDim }: ThemeTokens) =>
  StyleSheet.create({ pressed: { backgroundColor: goldDim } });
