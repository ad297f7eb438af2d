import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { sendOnEnter } from '../../../platform/enter-key.ts';
import { KEEP_FOCUS } from '../../../platform/keep-focus.ts';
import { isButtonFocused } from '../../../platform/keyboard.ts';
import type { VoiceClip } from '../../../platform/media/voice.ts';
import { useScreenSize } from '../../../platform/screen-size.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { Close, Mic, Photo, RedPacket } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { FIXED_TYPE, TYPE } from '../../../ui/typography.ts';
import type { ConversationKey } from '../../chat-state.ts';
import { changeDraft, useDraft } from '../../drafts.ts';
import type { Quote } from '../../envelope.ts';
import { voiceLimitMs } from '../send-media.ts';
import { nameOf, type Speakers } from './bubble-texts.ts';
import { RecordingBar } from './RecordingBar.tsx';
import { useRecorder } from './use-recorder.ts';

type Props = {
  readonly conversation: ConversationKey;
  readonly speakers: Speakers;
  /** Absent if the user can't send money in this conversation. */
  readonly onGive?: (() => void) | undefined;
  /** This promise and the next two settle when the message was signed or refused. */
  readonly onSend: () => Promise<void>;
  readonly onPhoto: () => Promise<void>;
  readonly onVoice: (clip: VoiceClip) => Promise<void>;
};

/**
 * The text field and buttons for a new message. The field keeps the focus while sending, so that the
 * keyboard stays open.
 */
export function Composer({ conversation, speakers, onGive, onSend, onPhoto, onVoice }: Props) {
  const styles = useStyles(makeStyles);
  const { text, reply } = useDraft(conversation);
  const [isBusy, setIsBusy] = useState(false);
  const field = useRef<TextInput>(null);
  const fieldRoom = useScreenSize().height - AROUND_FIELD;
  /**
   * The width of the button "Send". While a message is sent, the shorter "…" keeps this width, so that the
   * text field doesn't change its size.
   */
  const sendWidth = useRef(0);
  const firstReply = useRef(reply);

  // A user who has just chosen a message to answer wants to type. One who returns to a draft may only want
  // to read.
  useEffect(() => {
    if (reply && reply !== firstReply.current) field.current?.focus();
  }, [reply]);

  async function whileBusy(send: Promise<void>): Promise<void> {
    setIsBusy(true);
    await send;
    setIsBusy(false);
  }
  const recorder = useRecorder(
    () => voiceLimitMs(conversation),
    (clip) => whileBusy(onVoice(clip)),
  );
  const isBlank = text.trim() === '';

  return (
    <View style={styles.composer}>
      {reply && (
        <View style={styles.strip}>
          <View style={styles.quote}>
            <Contained name="quote" of={reply}>
              <Quoted quote={reply} speakers={speakers} />
            </Contained>
          </View>
          <PressableScale
            accessibilityRole="button"
            accessibilityLabel={t('Cancel')}
            hitSlop={8}
            onPress={() => changeDraft(conversation, { reply: null })}
            style={styles.close}
          >
            <Close size={18} />
          </PressableScale>
        </View>
      )}
      {recorder.speaking === null ? (
        <View style={styles.row}>
          <View style={styles.icons}>
            {onGive && (
              <PressableScale
                accessibilityRole="button"
                accessibilityLabel={t('Gold packet')}
                onPress={onGive}
                style={styles.icon}
              >
                <RedPacket />
              </PressableScale>
            )}
            <PressableScale
              accessibilityRole="button"
              accessibilityLabel={t('Send a photo')}
              disabled={isBusy}
              onPress={() => whileBusy(onPhoto())}
              style={styles.icon}
            >
              <Photo />
            </PressableScale>
            {isBlank && (
              <PressableScale
                accessibilityRole="button"
                accessibilityLabel={t('Record a voice message')}
                disabled={isBusy}
                onPress={recorder.start}
                style={styles.icon}
              >
                <Mic />
              </PressableScale>
            )}
          </View>
          <TextField
            ref={field}
            multiline
            value={text}
            onChange={(next) => changeDraft(conversation, { text: next })}
            placeholder={t('Message')}
            autoCapitalize="sentences"
            autoCorrect
            spellCheck
            {...sendOnEnter(() => {
              if (!isBusy && !isBlank) void whileBusy(onSend());
            })}
            style={[styles.field, { maxHeight: Math.max(48, Math.min(132, fieldRoom)) }]}
          />
          <View
            {...KEEP_FOCUS}
            onLayout={({ nativeEvent: { layout } }) => {
              if (!isBusy) sendWidth.current = layout.width;
            }}
            style={isBusy && { minWidth: sendWidth.current }}
          >
            <GoldButton
              title={isBusy ? '…' : t('Send')}
              disabled={isBusy || isBlank}
              style={styles.send}
              onPress={() => {
                // The button is disabled while sending, and a disabled button loses the focus.
                if (isButtonFocused()) field.current?.focus();
                void whileBusy(onSend());
              }}
            />
          </View>
        </View>
      ) : (
        <RecordingBar
          speaking={recorder.speaking}
          onSend={() => recorder.finish(true)}
          onCancel={() => recorder.finish(false)}
        />
      )}
    </View>
  );
}

/**
 * The height of all that surrounds the text field: the header, the quoted message and the margins. Without
 * this limit a long text would push the button behind the keyboard in a low window.
 */
const AROUND_FIELD = 110;

type QuotedProps = { readonly quote: Quote; readonly speakers: Speakers };

function Quoted({ quote, speakers }: QuotedProps) {
  const styles = useStyles(makeStyles);
  return (
    <>
      <Text numberOfLines={1} style={styles.author}>
        {nameOf(quote.s, speakers)}
      </Text>
      <Text numberOfLines={1} style={styles.quoted}>
        {quote.x}
      </Text>
    </>
  );
}

const makeStyles = ({ bg, muted, goldText, gold, line, space }: ThemeTokens) =>
  StyleSheet.create({
    composer: {
      gap: space.sm,
      padding: space.sm,
      backgroundColor: bg,
      borderTopWidth: 1,
      borderTopColor: line,
    },
    strip: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
    quote: {
      flex: 1,
      minWidth: 0,
      paddingLeft: space.sm,
      borderLeftWidth: 3,
      borderLeftColor: gold,
    },
    author: { ...TYPE.caption, color: goldText },
    quoted: { ...TYPE.secondary, color: muted },
    close: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
    row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.sm },
    icons: { flexDirection: 'row' },
    icon: { width: 36, height: 48, alignItems: 'center', justifyContent: 'center' },
    field: { flex: 1 },
    // A narrow button leaves more room for the text field in a small window or in large type.
    send: { ...FIXED_TYPE, paddingHorizontal: space.md },
  });
