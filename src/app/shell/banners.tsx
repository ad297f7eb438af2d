/*
 * Draws the strips above the header that report waiting payments, a missing network or a failed
 * derivation. The first banner merges the connectivity and outbox stores into one string and
 * passes it through `useAtRest`, so both facts change on screen together and only while the screen
 * is at rest. The error banner has no such delay and follows its `text` directly.
 */
import { useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { t } from '../../i18n/translate.ts';
import { getOutbox, subscribeOutbox } from '../../outbox/engine/outbox.ts';
import { Warning } from '../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import { FONT, type ThemeTokens } from '../../ui/tokens.ts';
import { TYPE, WHOLE_WORDS } from '../../ui/typography.ts';
import { useAtRest } from './use-at-rest.ts';

/** Says that payments are waiting on this phone or that the network is missing. */
export function QueuedSendsBanner({ onOpen }: { readonly onOpen: () => void }) {
  const isConnected = useSyncExternalStore(subscribeConnectivity, isOnline);
  const isWaiting = useSyncExternalStore(subscribeOutbox, getOutbox).length > 0;
  // The banner moves the whole page when it appears or disappears, so it waits until the user doesn't touch
  // the screen.
  const state = useAtRest(`${isConnected ? 'online' : 'offline'}${isWaiting ? ', waiting' : ''}`);
  // Both flags are read back from the delayed string, not from the stores, or the banner could
  // move under a finger after all. For example, `offline, waiting` gives false here and true
  // below. A string also compares by content, whereas a new object in each render would look like
  // a constant change to `useAtRest`.
  const online = state.startsWith('online');
  const hasEntries = state.endsWith('waiting');
  const styles = useStyles(makeStyles);
  const { amber } = useT();
  // The usual case: connected and nothing in the outbox.
  if (online && !hasEntries) return null;

  // Without entries the banner is plain information, so the press is disabled and the button role
  // is left out.
  const text = [styles.text, { color: amber }];
  return (
    <Pressable
      accessibilityRole={hasEntries ? 'button' : undefined}
      accessibilityLabel={t('Queued sends')}
      disabled={!hasEntries}
      onPress={onOpen}
      style={[styles.banner, styles.amber]}
    >
      <Warning size={16} color={amber} />
      {hasEntries ? (
        <>
          <View style={styles.lines}>
            {online ? (
              <Text style={text}>{t('Queued sends waiting here.')}</Text>
            ) : (
              <>
                <Text style={text}>{t('You are offline.')}</Text>
                <Text style={text}>{t('You can still queue sends.')}</Text>
              </>
            )}
          </View>
          <Text style={[text, online ? styles.whole : styles.action]}>
            {t('View queued sends')}
          </Text>
          <Text style={[styles.more, { color: amber }]}>›</Text>
        </>
      ) : (
        <Text style={text}>{t('You are offline. You can still queue sends.')}</Text>
      )}
    </Pressable>
  );
}

export function DeriveErrorBanner({ text }: { readonly text: string }) {
  const styles = useStyles(makeStyles);
  const { red } = useT();
  return (
    <View accessibilityRole="alert" style={[styles.banner, styles.red]}>
      <Warning size={16} color={red} />
      <Text style={[styles.text, { color: red }]}>
        {text} {t('Lock under Profile and unlock again to retry.')}
      </Text>
    </View>
  );
}

/**
 * The shrink factor of `action` is a million times that of `lines`, so when the row is too narrow,
 * the link gives up nearly all of the missing width and the message keeps its own.
 */
const makeStyles = ({ amberBg, redBg, line, space }: ThemeTokens) =>
  StyleSheet.create({
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      paddingVertical: space.sm,
      paddingHorizontal: space.gutter,
      borderBottomWidth: 1,
      borderBottomColor: line,
    },
    amber: { backgroundColor: amberBg },
    red: { backgroundColor: redBg },
    lines: { flexGrow: 1, flexShrink: 1 },
    // On a narrow screen, the link wraps while the phone is offline (`action`), but not while it is online
    // (`whole`).
    whole: { flexShrink: 0 },
    action: { ...WHOLE_WORDS, flexShrink: 1e6 },
    text: { ...TYPE.secondary, flexShrink: 1 },
    more: { fontFamily: FONT.semi, fontSize: 16, lineHeight: 18 },
  });
