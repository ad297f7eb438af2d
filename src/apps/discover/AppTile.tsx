/*
 * Shows one web app as a card with icon, name and blurb, and decides what a press does. Two flags
 * from the parent steer it, and `blocked` outranks `online` both in the text and in `press`. The
 * tile keeps no state of its own: a press goes to one of the parent's callbacks or to the offline
 * message.
 */
import { StyleSheet, Text } from 'react-native';
import type { AppRecord } from '../../core/catalogue/apps.ts';
import { t } from '../../i18n/translate.ts';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { DIMMED, tellOffline } from '../../ui/need-network.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { AppIcon } from './AppIcon.tsx';

type Props = {
  readonly app: AppRecord;
  readonly online: boolean;
  /**
   * True if the user must sign in first. The tile can still be pressed, because the sign-in also works
   * without a network.
   */
  readonly blocked: boolean;
  readonly onOpenApp: (app: AppRecord) => void;
  readonly onSignIn: () => void;
};

export function AppTile({ app, online, blocked, onOpenApp, onSignIn }: Props) {
  const styles = useStyles(makeStyles);
  const { key, name } = app;
  const blurb = blocked ? t('Login to use') : app.blurb && t(app.blurb);

  // `blocked` has to be tested first, or an offline user who isn't signed in would get the offline
  // message instead of the sign-in.
  function press(): void {
    if (blocked) onSignIn();
    else if (online) onOpenApp(app);
    else tellOffline();
  }

  // Dimmed and disabled differ on purpose: a blocked tile is dimmed, but isn't announced as
  // disabled, since a press still leads to the sign-in.
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={t('Open {name}: {blurb}', { name, blurb })}
      accessibilityState={{ disabled: !online && !blocked }}
      onPress={press}
      style={styles.tile}
    >
      <GlassCard style={[styles.card, (blocked || !online) && DIMMED]}>
        <AppIcon appKey={key} name={name} size={46} />
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={4} style={styles.blurb}>
          {blurb}
        </Text>
      </GlassCard>
    </PressableScale>
  );
}

/**
 * Two tiles of 48% fill a row of the grid in `AppsMenu`, whose `space-between` puts the remaining
 * 4% between them.
 */
const makeStyles = ({ text, muted, rM, space }: ThemeTokens) =>
  StyleSheet.create({
    tile: { width: '48%', marginBottom: space.md, borderRadius: rM },
    card: {
      // Tiles in the same row have the same height.
      flexGrow: 1,
      alignItems: 'center',
      gap: 2,
      paddingVertical: space.lg,
      paddingHorizontal: space.sm,
    },
    name: { ...TYPE.bodyEmphasis, marginTop: space.sm, color: text, textAlign: 'center' },
    blurb: { ...TYPE.caption, color: muted, textAlign: 'center' },
  });
