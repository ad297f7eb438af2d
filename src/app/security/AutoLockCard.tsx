/*
 * Lets the user choose after how many seconds in the background the wallet locks, from presets or
 * as typed minutes. The card owns the typed text and MinutesEditor only shows and reports it, so
 * closing the editor simply means setting that text to null. Presets and typed times both end in
 * choose, which drops a time that is already set.
 */
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { SaveDiskGlyph } from '../../ui/icons/glyphs.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { AUTO_LOCK_PRESETS, customMinutes, keepDigits, parseMinutes } from './auto-lock-time.ts';
import { Chip } from './Chip.tsx';
import { makeCardStyles, SettingsCard } from './SettingsCard.tsx';

type Props = {
  readonly autoLockSec: number;
  readonly isBusy: boolean;
  /** Not called if the chosen time is the current one. */
  readonly onChange: (autoLockSec: number) => void;
};

export function AutoLockCard({ autoLockSec, isBusy, onChange }: Props) {
  const styles = useStyles(makeCardStyles);
  /** The typed minutes. Null while the editor is closed. */
  const [typed, setTyped] = useState<string | null>(null);
  // Null means that there is no custom time to show: the last chip then reads "Custom" and is off.
  // With 7, it reads "Custom 7m" and is on.
  const minutes = customMinutes(autoLockSec);
  // Keeps the promise of onChange: tapping the chip that is already on does nothing.
  const choose = (sec: number) => sec !== autoLockSec && onChange(sec);

  // Closes the editor first, so it also closes if the typed time equals the current one and
  // nothing is saved.
  function save(sec: number): void {
    setTyped(null);
    choose(sec);
  }

  // The editor opens with the current custom minutes, or with an empty text if there are none. An
  // empty text is still an open editor, which is why only null stands for closed.
  return (
    <SettingsCard label={t('AUTO-LOCK AFTER BACKGROUND')}>
      <View style={styles.chips}>
        {AUTO_LOCK_PRESETS.map(({ label, sec }) => (
          <Chip
            key={sec}
            label={t(label)}
            on={sec === autoLockSec}
            disabled={isBusy}
            onPress={() => choose(sec)}
          />
        ))}
        {typed === null ? (
          <Chip
            label={minutes === null ? t('Custom') : t('Custom {minutes}m', { minutes })}
            on={minutes !== null}
            disabled={isBusy}
            onPress={() => setTyped(String(minutes ?? ''))}
          />
        ) : (
          <MinutesEditor text={typed} onChange={setTyped} onSave={save} />
        )}
      </View>
    </SettingsCard>
  );
}

type EditorProps = {
  readonly text: string;
  readonly onChange: (text: string) => void;
  readonly onSave: (autoLockSec: number) => void;
};

/**
 * Holds no state of its own. Each change is reduced to digits before it goes up to the card and
 * comes back as text.
 */
function MinutesEditor({ text, onChange, onSave }: EditorProps) {
  const styles = useStyles(makeStyles);
  const { muted2, goldText } = useT();
  // Parsed anew at each render. Null means the text gives no usable time, which dims and disables
  // the button.
  const sec = parseMinutes(text);
  // The check is needed although the button is disabled, because submitting from the keyboard
  // calls this too.
  const save = () => sec !== null && onSave(sec);
  return (
    <View style={styles.editor}>
      <TextInput
        value={text}
        onChangeText={(next) => onChange(keepDigits(next))}
        onSubmitEditing={save}
        keyboardType="number-pad"
        placeholder={t('mins')}
        placeholderTextColor={muted2}
        accessibilityLabel={t('Custom auto-lock minutes')}
        autoFocus
        style={styles.input}
      />
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={t('Set custom auto-lock')}
        disabled={sec === null}
        onPress={save}
        style={[styles.save, sec === null && styles.disabled]}
      >
        <SaveDiskGlyph size={20} color={goldText} />
      </PressableScale>
    </View>
  );
}

/**
 * The height of 44 equals the minimum height of a Chip, so the row keeps its height when the
 * editor replaces the last chip.
 */
const makeStyles = ({ panel, lineGold, text, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    editor: {
      flexDirection: 'row',
      alignItems: 'center',
      height: 44,
      paddingLeft: space.lg,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    input: {
      ...TYPE.body,
      width: 48,
      height: '100%',
      color: text,
      // The border around the input shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    save: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    disabled: { opacity: 0.35 },
  });
