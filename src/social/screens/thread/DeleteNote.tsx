/*
 * Shows a delete button that needs two taps: the first arms it and changes its title, the second
 * deletes the note through the social engine. The armed state is local and lasts until the button
 * is unmounted.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { useStyles } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { socialEngine } from '../../engine/social-engine.ts';
import { tellFailure } from '../react.ts';

type Props = { readonly id: string; readonly onDeleted: () => void };

/** Deletes a note after a second tap to confirm. */
export function DeleteNote({ id, onDeleted }: Props) {
  const styles = useStyles(makeStyles);
  const [isArmed, setIsArmed] = useState(false);

  async function deleteNote(): Promise<void> {
    // Runs before the request, so the caller can close its view without waiting for a relay. The
    // rest of the function sets no component state and reports only through toasts, so it can
    // finish after the button is gone.
    onDeleted();
    const result = await socialEngine.publishDelete(id);
    tellFailure(result);
    // If the phone is online, a message follows as soon as a relay has answered.
    if (result === 'offline') toast(t('The note goes once a relay is there to delete it.'), 'ok');
  }

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('Delete note')}
      onPress={() => (isArmed ? void deleteNote() : setIsArmed(true))}
      style={styles.button}
    >
      <Text style={styles.title}>{isArmed ? t('Tap again to delete') : t('Delete note')}</Text>
    </Pressable>
  );
}

const makeStyles = ({ red, space }: ThemeTokens) =>
  StyleSheet.create({
    button: {
      alignSelf: 'flex-start',
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: space.md,
    },
    title: { ...TYPE.bodyEmphasis, color: red },
  });
