/*
 * Shows one picture in a modal whose whole area is a single close button. Both the modal's own
 * request to close and a press call onClose, so the parent decides when the picture goes away. A
 * loading error is only passed on and doesn't close the view.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FramedImage } from '../../platform/FramedImage.tsx';
import { Modal } from '../../platform/Modal.tsx';

type Props = { readonly uri: string; readonly onError: () => void; readonly onClose: () => void };

/** A full-screen picture. A tap anywhere closes it. */
export const WholePicture = ({ uri, onError, onClose }: Props) => (
  <Modal accessibilityLabel={t('Photo')} animationType="fade" onRequestClose={onClose}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('Close')}
      onPress={onClose}
      style={styles.viewer}
    >
      <View style={styles.picture}>
        <FramedImage uri={uri} fit="contain" onError={onError} />
      </View>
    </Pressable>
  </Modal>
);

/**
 * Both styles need flex 1: the button fills the modal and the picture's box fills the button, so
 * the space around a contained picture also reacts to a tap.
 */
const styles = StyleSheet.create({
  viewer: { flex: 1, backgroundColor: 'rgba(6,6,8,0.92)' },
  picture: { flex: 1 },
});
