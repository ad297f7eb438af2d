/*
 * Draws the icon of one app from its key, name and size. `AppIcon` looks for a built-in glyph
 * first, then for a picture under `settings.appIconsOrigin`, and falls back to a letter if that
 * origin is empty or the picture has failed. `IconImage` reports a failure through `fail`, which
 * leads to the letter on the next render.
 */
import type { ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconImage } from '../../platform/IconImage.tsx';
import { settings } from '../../settings.ts';
import type { IconProps } from '../../ui/icons/Icon.tsx';
import { ChatBubble, MailSend, RedPacket, SquareGlyph, Storefront } from '../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { useLoadFailure } from '../../ui/use-load-failure.ts';

type Props = {
  readonly appKey: string;
  readonly name: string;
  readonly size?: number;
};

/** The icons of features that are screens of this app, not web pages. */
const GLYPHS: Readonly<Record<string, ComponentType<IconProps>>> = {
  chat: ChatBubble,
  feed: SquareGlyph,
  market: Storefront,
  redpacket: RedPacket,
  virer: MailSend,
};

/**
 * The icon of a web app. If it can't be loaded, the first letter of the app's name is shown until the next
 * reconnect.
 */
export function AppIcon({ appKey, name, size = 40 }: Props) {
  const styles = useStyles(makeStyles);
  const { onGold } = useT();
  const [hasFailed, fail] = useLoadFailure(appKey);
  // A plain lookup would also find inherited members: the key `constructor` would give a function
  // that React would then try to render.
  const Glyph = Object.hasOwn(GLYPHS, appKey) ? GLYPHS[appKey] : null;
  const square = { width: size, height: size };
  if (Glyph) {
    return (
      <View style={[styles.glyph, square]}>
        <Glyph size={Math.round(0.58 * size)} color={onGold} />
      </View>
    );
  }
  if (settings.appIconsOrigin === '' || hasFailed) {
    // The spread splits by code points, so a name that begins with an emoji isn't cut inside a
    // surrogate pair. An empty name leaves the circle blank.
    return (
      <View style={[styles.glyph, square, { borderRadius: size / 2 }]}>
        <Text style={[styles.letter, { fontSize: 0.42 * size }]}>{[...name][0]}</Text>
      </View>
    );
  }
  // Encoding keeps a key with a slash or a question mark within one path segment.
  const uri = `${settings.appIconsOrigin}/appicons/${encodeURIComponent(appKey)}.png`;
  return (
    <View style={[styles.picture, square]}>
      <IconImage uri={uri} size={size} onError={fail} />
    </View>
  );
}

const ROUNDED = { borderRadius: 12, overflow: 'hidden' } as const;

const makeStyles = ({ gold, onGold, font }: ThemeTokens) =>
  StyleSheet.create({
    picture: ROUNDED,
    glyph: { ...ROUNDED, alignItems: 'center', justifyContent: 'center', backgroundColor: gold },
    letter: { fontFamily: font.bold, color: onGold },
  });
