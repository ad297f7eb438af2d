/*
 * Draws a sheet with what can be done with one message: react, reply or copy its text. It keeps no
 * state and never sees the message itself, but reports each choice to its parent through a
 * callback. Who can't answer is left with copying alone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { FittedSheet } from '../../../ui/components/FittedSheet.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { FIXED_TYPE } from '../../../ui/typography.ts';
import { REACTION_EMOJI } from '../../envelope.ts';

type Props = {
  /** False if the user isn't a member of the group. He can then only read. */
  readonly canAnswer: boolean;
  readonly onReact: (emoji: string) => void;
  readonly onReply: () => void;
  readonly onCopy: () => void;
  /**
   * Runs before each action as well as when the sheet is cancelled, so it can't tell which of the
   * two happened.
   */
  readonly onClose: () => void;
};

/** The actions for one message. */
export function MessageActions({ canAnswer, onReact, onReply, onCopy, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // Returns a handler instead of acting at once, so its result can be given to `onPress` while
  // drawing. The sheet is closed first, and the callbacks get no message id: the parent's handlers
  // must still know the message after `onClose` has run.
  const closeAnd = (act: () => void) => () => {
    onClose();
    act();
  };
  return (
    <FittedSheet name={t('Message')} onClose={onClose} closeLabel={t('Cancel')}>
      <View style={styles.content}>
        {canAnswer && (
          <>
            <FieldLabel>{t('React')}</FieldLabel>
            <View style={styles.emoji}>
              {REACTION_EMOJI.map((emoji) => (
                <PressableScale
                  key={emoji}
                  accessibilityRole="button"
                  accessibilityLabel={emoji}
                  onPress={closeAnd(() => onReact(emoji))}
                  style={styles.button}
                >
                  <Text style={styles.glyph}>{emoji}</Text>
                </PressableScale>
              ))}
            </View>
            <BorderedButton title={t('Reply')} onPress={closeAnd(onReply)} />
          </>
        )}
        <BorderedButton title={t('Copy text')} onPress={closeAnd(onCopy)} />
      </View>
    </FittedSheet>
  );
}

/**
 * The row of emoji doesn't wrap and each button is 44 wide, so eight of them would need 352 plus
 * the padding on both sides.
 */
const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.sm, padding: space.lg },
    emoji: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: space.sm },
    button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    glyph: { ...FIXED_TYPE, fontSize: 28, lineHeight: 36, color: text },
  });
