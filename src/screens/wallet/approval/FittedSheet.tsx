import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { pokeIdle } from '../../../core/idle-clock.ts';
import { Modal } from '../../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../../platform/safe-area.ts';
import { useKeyboardOverlap } from '../../../ui/keyboard-hooks.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';

type Props = {
  /** Without it only what the sheet holds can close it, and the back button does nothing. */
  readonly onClose?: () => void;
  /** Names the backdrop, a button that closes the sheet. */
  readonly closeLabel?: string;
  readonly children: ReactNode;
};

/** A sheet from the bottom of the screen that is as high as its content, up to most of the screen. */
export function FittedSheet({ onClose, closeLabel, children }: Props) {
  const styles = useStyles(makeStyles);
  const overlap = useKeyboardOverlap();
  const { top, bottom, left, right } = useSafeAreaInsets();
  const inset = {
    paddingBottom: overlap > 0 ? 0 : bottom,
    paddingLeft: left,
    paddingRight: right,
  };
  return (
    <Modal transparent animationType="slide" onRequestClose={onClose}>
      <View
        onStartShouldSetResponderCapture={noteTouch}
        style={[styles.layer, { paddingTop: top, paddingBottom: overlap }]}
      >
        {onClose && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={closeLabel}
            onPress={onClose}
            style={StyleSheet.absoluteFill}
          />
        )}
        <View style={[styles.panel, inset]}>{children}</View>
      </View>
    </Modal>
  );
}

/** The shell doesn't see touches in a modal. Takes none of them away. */
function noteTouch(): boolean {
  pokeIdle();
  return false;
}

const makeStyles = ({ scrim, bg, line, rXL, shadowSheet }: ThemeTokens) =>
  StyleSheet.create({
    layer: { flex: 1, justifyContent: 'flex-end', backgroundColor: scrim },
    panel: {
      maxHeight: '88%',
      backgroundColor: bg,
      borderTopWidth: 1,
      borderColor: line,
      borderTopLeftRadius: rXL,
      borderTopRightRadius: rXL,
      ...shadowSheet,
    },
  });
