/*
 * Draws one entry of a conversation as a note, a gift, a photo, a voice message or a text.
 * `describeMessage` supplies the words, while `giftOf` and `mediaOf` decide the form of what isn't
 * a note. What depends on other messages, such as reactions, the quoted message and opened shares,
 * is worked out by the list and comes in as props, so a bubble needs no look at the conversation.
 * It keeps no state of its own.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Box } from '../../../platform/Box.tsx';
import { FLAT } from '../../../platform/flat.ts';
import { onHold } from '../../../platform/hold.ts';
import { Hourglass } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ChatMessage } from '../../chat-state.ts';
import { GiftBubble } from '../../gifts/GiftBubble.tsx';
import { type Gift, giftOf } from '../../gifts/gifts.ts';
import { mediaOf } from '../../media/media.ts';
import { togglePlay } from '../../media/play-voice.ts';
import { describeMessage, type Speakers } from './bubble-texts.ts';
import { DeliveryLine } from './DeliveryLine.tsx';
import { PhotoBubble } from './PhotoBubble.tsx';
import { VoiceSign } from './VoiceSign.tsx';

/**
 * `memo` compares these one by one by identity. A list or function made anew for each render would
 * defeat it, and a `message` changed in place would not be drawn again.
 */
type Props = {
  readonly message: ChatMessage;
  /** Must stay the same object until a name changes, or each bubble is drawn again. */
  readonly speakers: Speakers;
  readonly isInGroup: boolean;
  /** True until a relay has accepted the message. */
  readonly isWaiting: boolean;
  /** The reactions joined by line breaks. `memo` can compare a string, but not a list. */
  readonly reactions: string;
  /** The message that this one answers, if the conversation holds it. */
  readonly quoted: ChatMessage | undefined;
  /** How many shares of the message's gift have been opened. */
  readonly openedCount: number;
  /**
   * Takes the id as an argument, so that one function can serve all bubbles. It is called here for
   * text messages alone: a voice message plays when pressed, and gifts and photos aren't given
   * this function.
   */
  readonly onLongPress: (wrapId: string) => void;
  readonly onOpenPacket: (gift: Gift) => void;
};

/** One message. It is drawn again only when something in it changes. */
export const MessageBubble = memo((props: Props) => {
  const { message, speakers, isInGroup, isWaiting, reactions, quoted, openedCount } = props;
  const { onLongPress, onOpenPacket } = props;
  const { wrapId, mine } = message;
  const { kind, text, time, speaker, quote } = describeMessage(message, speakers, quoted);
  // Hooks must run in the same order on each render, so this one has to stand before the early
  // return for notes.
  const styles = useStyles(makeStyles);
  // A note returns here, so it gets no bubble, reactions or waiting sign and can't be pressed.
  // With the speaker "Ann" it shows "Ann" and then "· text · time"; without a speaker the first
  // dot is left out too.
  if (kind === 'note') {
    return (
      <Box style={styles.noteLine}>
        {speaker !== '' && <Text style={styles.note}>{speaker}</Text>}
        <Text style={styles.note}>
          {speaker !== '' && '· '}
          {text} · {time}
        </Text>
      </Box>
    );
  }
  // An empty name is dropped along with its colon: "Bob" and "Lunch?" give "Bob: Lunch?", but ''
  // and "Lunch?" give just "Lunch?".
  const quotation = quote && [quote.speaker, quote.text].filter(Boolean).join(': ');
  const answered = quote ? `${t('Reply')} (${quotation}). ` : '';
  // Starts with its own comma, so it can be added to the label here and to the time that a gift is
  // given.
  const waiting = isWaiting ? `, ${t('Not sent yet')}` : '';
  // Screen readers read this in place of the texts inside the bubble, so it must hold all of them.
  // Ann's unsent answer "Yes" to Bob's "Lunch?" becomes "Ann: Reply (Bob: Lunch?). Yes, 12:30, Not
  // sent yet".
  const label = `${speaker}: ${answered}${text}, ${time}${waiting}`;
  const media = mediaOf(message);
  // A gift is checked before media, and an image before other media. What is left with media is
  // drawn as a voice message, so a new kind of media would need a branch of its own.
  const gift = giftOf(message);
  // Made once here and handed to whichever bubble is drawn, so that time and hourglass look alike
  // in each form.
  const foot = (
    <Box style={styles.foot}>
      {isWaiting && <Hourglass size={11} color={styles.time.color} />}
      <Text style={styles.time}>{time}</Text>
    </Box>
  );
  // Below the bubble, the delivery state appears just for the user's own files with a source in
  // 'phone'. The check for '' before the chips is needed because splitting an empty string gives
  // one empty chip. Each chip is its own key, so no two may be equal.
  return (
    <Box style={[styles.line, mine && styles.ownLine]}>
      {isInGroup && !mine && (
        <Text numberOfLines={1} style={styles.sender}>
          {speaker}
        </Text>
      )}
      {gift ? (
        <GiftBubble
          gift={gift}
          openedCount={openedCount}
          speaker={speaker}
          time={`${time}${waiting}`}
          foot={foot}
          onPress={() => onOpenPacket(gift)}
        />
      ) : media?.kind === 'image' ? (
        <PhotoBubble photo={media} label={label} foot={foot} />
      ) : (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={label}
          delayLongPress={350}
          {...(media
            ? { onPress: () => togglePlay(wrapId, media) }
            : onHold(() => onLongPress(wrapId)))}
          style={({ pressed }) => [styles.bubble, mine && styles.own, pressed && styles.pressed]}
        >
          {quote && (
            <Box style={styles.quote}>
              {quote.speaker !== '' && (
                <Text numberOfLines={1} style={styles.quoteAuthor}>
                  {quote.speaker}
                </Text>
              )}
              <Text numberOfLines={2} style={styles.quoteText}>
                {quote.text}
              </Text>
            </Box>
          )}
          <Box style={styles.body}>
            {media ? (
              <VoiceSign wrapId={wrapId} durationMs={media.durationMs} />
            ) : (
              <Text style={styles.text}>{text}</Text>
            )}
            {foot}
          </Box>
        </Pressable>
      )}
      {mine && media?.source.in === 'phone' && (
        <DeliveryLine f={media.source.name} isPhoto={media.kind === 'image'} />
      )}
      {reactions !== '' && (
        <Box style={styles.chips}>
          {reactions.split('\n').map((chip) => (
            <Text key={chip} style={styles.chip}>
              {chip}
            </Text>
          ))}
        </Box>
      )}
    </Box>
  );
});

const makeStyles = (tokens: ThemeTokens) => {
  const { text, muted, goldText, gold, line, lineGold, panel2, panel3, goldDim, pill, space } =
    tokens;
  // `own` and `pressed` are laid over `bubble` in this order, and the later one wins: a pressed
  // bubble of the user's own turns from `goldDim` to `panel3`. `own` also has to set the left
  // corner back to 16 when it moves the small corner of 4 to the right.
  return StyleSheet.create({
    line: { alignItems: 'flex-start', marginTop: space.sm },
    ownLine: { alignItems: 'flex-end' },
    sender: { ...TYPE.caption, maxWidth: '80%', color: goldText, marginLeft: space.md },
    bubble: {
      ...FLAT,
      maxWidth: '80%',
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
      backgroundColor: panel2,
      borderWidth: 1,
      borderColor: line,
      borderRadius: 16,
      borderBottomLeftRadius: 4,
      // A text can stack any number of combining marks on one letter. They must not cover other messages.
      overflow: 'hidden',
      userSelect: 'none',
    },
    own: {
      backgroundColor: goldDim,
      borderColor: lineGold,
      borderBottomLeftRadius: 16,
      borderBottomRightRadius: 4,
    },
    pressed: { backgroundColor: panel3 },
    quote: {
      marginBottom: space.xs,
      paddingLeft: space.sm,
      borderLeftWidth: 3,
      borderLeftColor: gold,
    },
    quoteAuthor: { ...FLAT, ...TYPE.caption, color: goldText },
    quoteText: { ...FLAT, ...TYPE.secondary, color: muted },
    // The time stands beside a short text, and below a long one.
    body: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
    text: { ...FLAT, ...TYPE.body, flexGrow: 1, flexShrink: 1, color: text },
    foot: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-end',
      gap: 3,
      marginLeft: space.sm,
    },
    time: { ...FLAT, ...TYPE.caption, color: muted },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.xs, marginTop: 3 },
    chip: {
      ...TYPE.secondary,
      color: text,
      paddingHorizontal: space.sm,
      paddingVertical: 1,
      backgroundColor: panel2,
      borderWidth: 1,
      borderColor: line,
      borderRadius: pill,
    },
    // The name is an element of its own, so that right-to-left characters in it can't reorder the other
    // words.
    noteLine: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      gap: space.xs,
      marginTop: space.md,
    },
    note: { ...TYPE.caption, color: muted },
  });
};
