import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { QrCode } from '../../ui/qr/QrCode.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { REVIV_CHANNEL_NAME, revivManualPskB64, revivShareUrl } from './channel.ts';
import { SheetNote } from './SheetNote.tsx';

/**
 * Shows the app's channel for a node that lacks it, as text to type in and as a QR code for Meshtastic's
 * own app.
 */
export function ChannelToAdd() {
  const styles = useStyles(makeStyles);
  return (
    <>
      <SheetNote>
        {t(
          'Recommended for nodes that already have a mesh: in the Meshtastic app, add a channel with this name and key.',
        )}
      </SheetNote>
      <View style={styles.channel}>
        <Text selectable style={styles.text}>
          {REVIV_CHANNEL_NAME}
        </Text>
        <Text selectable style={styles.text}>
          {revivManualPskB64()}
        </Text>
      </View>
      <SheetNote>
        {t(
          'For a fresh node, scan this QR in the Meshtastic app instead. Warning: importing replaces the node’s whole channel list, including its primary.',
        )}
      </SheetNote>
      <QrCode value={revivShareUrl()} accessibilityLabel={t('Reviv channel QR')} />
    </>
  );
}

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    channel: { gap: space.xs },
    text: {
      ...TYPE.monoBody,
      color: text,
      textAlign: 'center',
      // The user may type the key in, so "==" must look like two characters, not like a ligature.
      fontVariant: ['no-contextual'],
    },
  });
