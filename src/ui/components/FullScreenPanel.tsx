import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { useKeyboardOverlap } from '../keyboard-hooks.ts';
import { useT } from '../theme.tsx';
import { TitleBar } from './TitleBar.tsx';

type Props = {
  /** Without a title, the children draw their own title bar. */
  readonly title?: string;
  readonly onClose: () => void;
  readonly children: ReactNode;
};

/** A panel that slides in over the whole app. It ends above the keyboard, and the back button closes it. */
export function FullScreenPanel({ title, onClose, children }: Props) {
  const { bg: backgroundColor } = useT();
  const { top, right, bottom, left } = useSafeAreaInsets();
  const overlap = useKeyboardOverlap();
  const padding = {
    paddingTop: top,
    paddingRight: right,
    paddingBottom: overlap || bottom,
    paddingLeft: left,
  };
  return (
    <Modal animationType="slide" onRequestClose={onClose}>
      <View style={[styles.panel, padding, { backgroundColor }]}>
        {title !== undefined && <TitleBar title={title} onClose={onClose} />}
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ panel: { flex: 1 } });
