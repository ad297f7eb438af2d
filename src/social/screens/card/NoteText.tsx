import { useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';
import { isKeyMention, mentionTarget } from '../../../core/nostr/mention.ts';
import { subscribeNip05 } from '../../../core/nostr/nip05.ts';
import { toTagName } from '../../../core/nostr/public-event.ts';
import { FLAT } from '../../../platform/flat.ts';
import { openLink } from '../../../platform/links.ts';
import { onPressText } from '../../../platform/press-text.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { NoteToken } from '../../note-tokens.ts';
import type { OpenLayer } from '../feed/layers.ts';
import { useAuthorLabel } from '../people/author-label.ts';
import { ISOLATED, withoutDirectionMarks } from '../people/direction.ts';

type Props = {
  readonly tokens: readonly NoteToken[];
  readonly onOpen: OpenLayer;
  /** If false, a long text is cut, and the note's thread shows the rest. */
  readonly isWhole: boolean;
};

/** A paragraph of a note. Hashtags, mentions and URLs in it can be pressed. */
export function NoteText({ tokens, onOpen, isWhole }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <Text numberOfLines={isWhole ? undefined : MOST_LINES} style={styles.text}>
      {tokens.map(({ kind, value }, at) => {
        const key = `${at}`;
        switch (kind) {
          case 'text':
            return value;
          case 'tag':
            return (
              <Link
                key={key}
                text={value}
                onPress={() => onOpen({ kind: 'tag', tag: toTagName(value.slice(1)) })}
              />
            );
          case 'mention':
            return <Mention key={key} value={value} onOpen={onOpen} />;
          default:
            return <Link key={key} text={value} onPress={() => openLink(value)} />;
        }
      })}
    </Text>
  );
}

const MOST_LINES = 20;

type MentionProps = { readonly value: string; readonly onOpen: OpenLayer };

/** Shows the person's name instead of the public key. */
function Mention({ value, onOpen }: MentionProps) {
  const pub = useSyncExternalStore(subscribeNip05, () => mentionTarget(value));
  const name = useAuthorLabel(pub ?? '');
  if (!pub) return value;
  const text = isKeyMention(value) ? `@${name}` : value;
  return <Link text={text} onPress={() => onOpen({ kind: 'author', pub })} />;
}

type LinkProps = { readonly text: string; readonly onPress: () => void };

/** Shows the URL exactly as it opens, so that a link can't mislead. */
function Link({ text, onPress }: LinkProps) {
  const styles = useStyles(makeStyles);
  return (
    <Text {...onPressText(onPress)} style={[styles.link, ISOLATED]}>
      {withoutDirectionMarks(text)}
    </Text>
  );
}

const makeStyles = ({ text, goldText }: ThemeTokens) =>
  StyleSheet.create({
    text: { ...FLAT, ...TYPE.body, color: text },
    // The padding makes links high enough to be hit. It doesn't move the lines apart.
    link: { ...FLAT, color: goldText, paddingVertical: 3 },
  });
