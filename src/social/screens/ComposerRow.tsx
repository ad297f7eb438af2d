/*
 * Draws the row for writing a public note: a photo button, the text field and a send button, with
 * the attached photo above and a counter below. It holds no state of its own. useNoteDraft
 * supplies the text, the photo, the limits and the actions, and this component passes them to the
 * controls. As the draft belongs to `draftKey` and not to this component, it can outlive an
 * unmount, even while a note is being sent.
 */
import type { Ref } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FramedImage } from '../../platform/FramedImage.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { Close, Photo } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { FIXED_TYPE, TYPE } from '../../ui/typography.ts';
import { type SendNote, useNoteDraft } from './use-note-draft.ts';

type Props = {
  /** The draft is stored under this key. */
  readonly draftKey: string;
  readonly placeholder: string;
  /**
   * Replaced by "Uploading..." while a note is being sent.
   */
  readonly sendTitle: string;
  /**
   * Its promise tells whether the note was sent. On false the text stays in the field, so that the
   * user can try again.
   */
  readonly onSend: SendNote;
  /** Refers to the text field. */
  readonly ref?: Ref<TextInput>;
};

/** The text field for public notes. It keeps the text until the note was sent or queued. */
export function ComposerRow({ draftKey, placeholder, sendTitle, onSend, ref }: Props) {
  const styles = useStyles(makeStyles);
  const draft = useNoteDraft(draftKey, onSend);
  // Example: with room for 1000 characters, the counter appears at 901, not yet at 900.
  // `maxLength` below uses the same `room`, so typing stops where the counter is full.
  const isNearlyFull = draft.text.length > draft.room - SHOWN_ROOM;
  // A photo that can't be displayed is dropped from the draft by onError, the same way as with the
  // close button. The send button relies on `canSend` alone, so the rules for empty text and
  // running uploads belong in useNoteDraft.
  return (
    <View style={styles.composer}>
      {draft.photo && (
        <View style={styles.attached}>
          <View style={styles.thumbnail}>
            <FramedImage
              uri={`data:image/jpeg;base64,${draft.photo}`}
              fit="cover"
              onError={draft.dropPhoto}
            />
          </View>
          <Text numberOfLines={1} style={styles.note}>
            {t('Photo attached')}
          </Text>
          <PressableScale
            accessibilityRole="button"
            accessibilityLabel={t('Close')}
            onPress={draft.dropPhoto}
            style={styles.icon}
          >
            <Close size={18} />
          </PressableScale>
        </View>
      )}
      <View style={styles.row}>
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={t('Photo')}
          onPress={draft.pickPhoto}
          style={styles.icon}
        >
          <Photo size={22} />
        </PressableScale>
        <TextField
          ref={ref}
          multiline
          value={draft.text}
          onChange={draft.setText}
          maxLength={draft.room}
          placeholder={placeholder}
          autoCapitalize="sentences"
          autoCorrect
          spellCheck
          style={styles.field}
        />
        <GoldButton
          title={draft.isBusy ? t('Uploading...') : sendTitle}
          disabled={!draft.canSend}
          onPress={draft.send}
          style={FIXED_TYPE}
        />
      </View>
      {isNearlyFull && <Text style={styles.count}>{`${draft.text.length} / ${draft.room}`}</Text>}
    </View>
  );
}

/** The counter appears when fewer characters than this are left. */
const SHOWN_ROOM = 100;

/**
 * The field grows with its text up to maxHeight and scrolls after that; `flex-end` keeps both
 * buttons at its lower edge meanwhile. In the photo box, maxWidth and flexShrink let the label get
 * shorter, so that the close button stays visible.
 */
const makeStyles = ({ panel, line, text, muted, r, space }: ThemeTokens) =>
  StyleSheet.create({
    composer: { gap: space.sm },
    attached: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      alignSelf: 'flex-start',
      maxWidth: '100%',
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
      overflow: 'hidden',
    },
    thumbnail: { width: 44, height: 44 },
    note: { ...TYPE.secondary, flexShrink: 1, color: text },
    row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.sm },
    icon: { width: 44, height: 48, alignItems: 'center', justifyContent: 'center' },
    field: { flex: 1, maxHeight: 132 },
    count: { ...TYPE.caption, color: muted, textAlign: 'right' },
  });
