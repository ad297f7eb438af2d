/*
 * Shows a full-screen scanner that gets the text of a code from the camera or, if the camera can't
 * be used, from the user. Both sources hand their text to the same function, which passes it to
 * `takeScannedText` together with the scanner's own props. The result tells the source whether the
 * text was accepted. The state of the camera decides which of three views is shown, while the
 * close button lies above them all. The wording depends on whether the caller gave its own hint.
 */
import { StyleSheet, Text, View } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { CameraPreview } from '../../platform/camera/CameraPreview.tsx';
import { useCamera } from '../../platform/camera/use-camera.ts';
import { Modal } from '../../platform/Modal.tsx';
import type { DeviceErrorCode } from '../../platform/media/devices.ts';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { PressableScale } from '../components/PressableScale.tsx';
import { Close, QrFrame } from '../icons/icons.tsx';
import { DarkTheme, useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';
import { CodeByHand } from './CodeByHand.tsx';
import { type Scan, takeScannedText } from './scanned-text.ts';

/**
 * The scan callbacks are part of the props, so the props as a whole can be passed on as a `Scan`.
 */
type Props<Match> = Scan<Match> & {
  /** A translated hint about the code to scan. Without it, the hint asks for an address. */
  readonly hint?: string;
  /**
   * Called by the close button and by the system's request to close, such as the back button. The
   * scanner stays until the parent stops rendering it.
   */
  readonly onClose: () => void;
};

/**
 * A full-screen QR scanner. It reports every code that it reads, and never closes itself. The parent closes
 * it, usually in `onScan`.
 */
export const ScanQR = <Match,>(props: Props<Match>) => (
  <DarkTheme>
    <Scanner {...props} />
  </DarkTheme>
);

/**
 * This is a component of its own because its hooks must run below `DarkTheme`. In `ScanQR` itself,
 * `useStyles` would still get the tokens of the surrounding theme.
 */
function Scanner<Match>(props: Props<Match>) {
  const { hint, onClose } = props;
  // A hint from the caller is translated already, so only the default goes through `t`. The text
  // is both the label of the modal and the line below the frame.
  const aim = hint ?? t('Point at an address QR code');
  const styles = useStyles(makeStyles);
  const camera = useCamera();
  const insets = useSafeAreaInsets();
  // Returns false for a text that the caller doesn't expect, so that the source can go on asking
  // for another one.
  const takeText = (text: string) => takeScannedText(text, props);
  // The close button stands outside the three camera states, so the user can leave even while the
  // permission is being requested. The frame and the hint let touches pass through to what is
  // below them.
  return (
    <Modal accessibilityLabel={aim} animationType="slide" onRequestClose={onClose}>
      <View style={styles.screen}>
        {camera.kind === 'checking' && (
          <View style={styles.centred}>
            <Text style={styles.title}>{t('Requesting camera…')}</Text>
          </View>
        )}
        {camera.kind === 'denied' && (
          <CodeByHand
            title={t(PROBLEMS[camera.reason])}
            hint={t(camera.reason === 'refused' ? (hint ? GRANT : GRANT_FOR_ADDRESS) : BY_HAND)}
            onText={takeText}
          />
        )}
        {camera.kind === 'granted' && (
          <>
            <CameraPreview
              stream={camera.stream}
              onRead={takeText}
              accessibilityLabel={
                hint
                  ? t('Camera, scanning for a QR code')
                  : t('Camera, scanning for an address QR code')
              }
            />
            <View pointerEvents="none" style={styles.band}>
              <QrFrame size={136} />
            </View>
            <View pointerEvents="none" style={[styles.foot, { bottom: insets.bottom + 40 }]}>
              <Text style={styles.hint}>{aim}</Text>
            </View>
          </>
        )}
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={t('Close QR scanner')}
          hitSlop={10}
          onPress={onClose}
          style={[styles.close, { top: insets.top + 14, right: insets.right + 14 }]}
        >
          <Close size={18} color="#ffffff" />
        </PressableScale>
      </View>
    </Modal>
  );
}

/**
 * The type demands a text for each error code, so a new code can't be forgotten here. The texts
 * are translated while rendering, not here, so they can follow a change of the language.
 */
const PROBLEMS: Readonly<Record<DeviceErrorCode, string>> = en({
  refused: 'Camera permission needed',
  missing: 'No camera was found.',
  busy: 'Another app is using the camera.',
});
/**
 * Shown after a refusal if the caller gave a hint, since its code may be something other than an
 * address.
 */
const GRANT = en('Grant camera access in Settings to scan the code.');
const GRANT_FOR_ADDRESS = en('Grant camera access in Settings to scan an address QR.');
/**
 * Shown if the camera is missing or busy, where a change in Settings wouldn't help.
 */
const BY_HAND = en('Paste the text of the code, or choose a picture of it.');

/**
 * Defined at file level because `useStyles` caches sheets by the identity of the factory. Offsets
 * that depend on the safe area are added while rendering.
 */
const makeStyles = ({ scrim, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: '#000000' },
    centred: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: space.xl },
    title: { ...TYPE.title, color: '#ffffff', textAlign: 'center' },
    band: {
      position: 'absolute',
      top: '32%',
      left: '12%',
      right: '12%',
      height: 220,
      alignItems: 'center',
      justifyContent: 'center',
    },
    foot: { position: 'absolute', left: space.xl, right: space.xl, alignItems: 'center' },
    hint: {
      ...TYPE.bodyEmphasis,
      color: '#ffffff',
      textAlign: 'center',
      // The shadow keeps the white text readable on a white camera picture.
      textShadowColor: 'rgba(0,0,0,0.7)',
      textShadowRadius: 8,
      textShadowOffset: { width: 0, height: 0 },
    },
    close: {
      position: 'absolute',
      width: 38,
      height: 38,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: scrim,
      borderRadius: 19,
    },
  });
