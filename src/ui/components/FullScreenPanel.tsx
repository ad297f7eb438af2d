import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { useT } from '../theme.tsx';

type Props = { readonly onClose: () => void; readonly children: ReactNode };

/** Slides in over the whole shell; the back button closes it. */
export function FullScreenPanel({ onClose, children }: Props) {
  const { bg: backgroundColor } = useT();
  const { top, right, bottom, left } = useSafeAreaInsets();
  const padding = {
    paddingTop: top,
    paddingRight: right,
    paddingBottom: bottom,
    paddingLeft: left,
  };
  return (
    <Modal animationType="slide" onRequestClose={onClose}>
      <View style={[styles.panel, padding, { backgroundColor }]}>{children}</View>
    </Modal>
  );
}

const styles = StyleSheet.create({ panel: { flex: 1 } });
