import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { DadrOzevEdize } from '../icons/glyphs.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';

type Props = { readonly url?: string | null; readonly size?: number };

/** A round picture in a golden ring; the brand mark stands in where there is none. */
export function AvatarImage({ url, size = 26 }: Props) {
  const styles = useStyles(makeStyles);
  const [brokenUrl, setBrokenUrl] = useState<string | null>(null);
  const ring = { width: size + 4, height: size + 4, borderRadius: (size + 4) / 2 };
  return (
    <View style={[styles.ring, ring]}>
      {url && url !== brokenUrl ? (
        <Image
          source={{ uri: url }}
          resizeMode="cover"
          onError={() => setBrokenUrl(url)}
          style={{ width: size, height: size, borderRadius: size / 2 }}
        />
      ) : (
        <DadrOzevEdize size={size + 1} />
      )}
    </View>
  );
}

const makeStyles = ({ lineGold }: ThemeTokens) =>
  StyleSheet.create({
    ring: {
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1.5,
      borderColor: lineGold,
      overflow: 'hidden',
    },
  });
