import { useReducer } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getConnectivityState } from '../core/connectivity.ts';
import { FLAT } from '../platform/flat.ts';
import { IconImage } from '../platform/IconImage.tsx';
import { settings } from '../settings.ts';
import { ChainIcon } from './ChainIcon.tsx';
import { findOwnIcon } from './coin-icon-names.ts';
import { useT } from './theme.tsx';
import { FONT } from './tokens.ts';
import { FIXED_TYPE } from './typography.ts';
import { useLoadFailure } from './use-load-failure.ts';

type LogoProps = {
  readonly symbol: string;
  /** The background of the letters that replace a missing logo. Without it, the theme's gold. */
  readonly color?: string | undefined;
  readonly size: number;
};

type Props = Omit<LogoProps, 'size'> & {
  readonly size?: number;
  /**
   * The asset's key, or the id of its wallet coin. A token that the user added gets letters instead of a
   * logo.
   */
  readonly assetKey?: string | undefined;
  /** Every EVM chain except Ethereum is shown as a badge on the logo. */
  readonly chainId?: number | undefined;
};

const ETHEREUM = 1;
const RING = 1.5;

/** The logo of a coin or token. */
export function CoinIcon({ symbol, color, size = 36, assetKey = '', chainId }: Props) {
  const { panelSolid } = useT();
  // Any contract can call itself "BTC". The app puts unverified names in quotes and shows no logo for them.
  const isOwnWord = assetKey.startsWith('custom-') || symbol.startsWith('“');
  const Picture = isOwnWord ? Monogram : Logo;
  const logo = <Picture symbol={symbol} color={color} size={size} />;
  if (!chainId || chainId === ETHEREUM || !findOwnIcon(String(chainId))) return logo;

  const diameter = Math.round(0.55 * size);
  return (
    <View style={{ width: size, height: size }}>
      {logo}
      <View
        style={[
          styles.badge,
          {
            width: diameter,
            height: diameter,
            right: -Math.round(0.2 * size),
            bottom: -Math.round(0.13 * size),
            borderColor: panelSolid,
            backgroundColor: panelSolid,
          },
        ]}
      >
        <ChainIcon chainId={chainId} size={diameter - 2 * RING} />
      </View>
    </View>
  );
}

function Logo(props: LogoProps) {
  const uri = findOwnIcon(props.symbol);
  const [hasFailed, fail] = useLoadFailure(uri ?? '');
  if (!uri) return <PublicLogo {...props} />;
  if (hasFailed) return <Monogram {...props} />;
  return <IconImage uri={uri} size={props.size} onError={fail} />;
}

/**
 * The public host's answer for each picture, so that it isn't asked twice. A number means that the picture
 * is missing: it is the count of reconnects at that time. After the next reconnect the picture is requested
 * again.
 */
const publicIcons = new Map<string, 'there' | number>();

/** Shows letters until the picture has loaded, or for good if there is none. */
function PublicLogo(props: LogoProps) {
  const uri = publicIcon(props.symbol);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const known = publicIcons.get(uri);
  const { reconnects } = getConnectivityState();
  if (known === reconnects) return <Monogram {...props} />;

  const { size } = props;
  const note = (answer: 'there' | number) => {
    publicIcons.set(uri, answer);
    redraw();
  };
  return (
    <View style={{ width: size, height: size }}>
      {known !== 'there' && <Monogram {...props} />}
      <View style={[styles.picture, known !== 'there' && styles.coming]}>
        <IconImage
          uri={uri}
          size={size}
          onLoad={() => known !== 'there' && note('there')}
          onError={() => note(reconnects)}
        />
      </View>
    </View>
  );
}

/** The first letters of a symbol on a disc, for coins without a logo. */
export function Monogram({ symbol, color, size }: LogoProps) {
  const { gold, onGold } = useT();
  const fill = color ?? gold;
  const ink = fill === gold ? onGold : '#ffffff';
  return (
    <View aria-hidden style={[styles.disc, { width: size, height: size, backgroundColor: fill }]}>
      <Text style={[styles.monogram, { color: ink, fontSize: 0.32 * size }]}>
        {[...symbol.replace(/[“”]/g, '')].slice(0, 3).join('')}
      </Text>
    </View>
  );
}

/** A token can have any text as its symbol, so the symbol is encoded to stay one part of the path. */
function publicIcon(symbol: string): string {
  const wellFormed = symbol.toLowerCase().replace(/\p{Surrogate}/gu, '');
  return `${settings.publicIconsUrl}/128/color/${encodeURIComponent(wellFormed)}.png`;
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
    borderWidth: RING,
    overflow: 'hidden',
  },
  picture: { position: 'absolute', top: 0, left: 0 },
  coming: { opacity: 0 },
  disc: { ...FLAT, alignItems: 'center', justifyContent: 'center', borderRadius: 999 },
  monogram: { ...FLAT, ...FIXED_TYPE, fontFamily: FONT.extra },
});
