import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Modal } from '../../platform/Modal.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';

type Props = {
  /** Names the panel for screen readers if it has no title. */
  readonly name?: string;
  readonly fadesIn?: boolean;
  /** For the hardware back button. */
  readonly onClose: () => void;
  /** The panel itself, for animations. */
  readonly ref?: Ref<View>;
  readonly children: ReactNode;
};

/** A panel in the middle of the screen, over everything else. */
export function CenteredPanel({ name, fadesIn = false, onClose, ref, children }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <Modal
      transparent
      accessibilityLabel={name}
      animationType={fadesIn ? 'fade' : 'none'}
      onRequestClose={onClose}
    >
      <View style={styles.scrim}>
        <View ref={ref} style={styles.panel}>
          {children}
        </View>
      </View>
    </Modal>
  );
}

const makeStyles = ({ scrim, bg, line, rL, space, shadowOverlay }: ThemeTokens) =>
  StyleSheet.create({
    scrim: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      padding: space.xl,
      backgroundColor: scrim,
    },
    panel: {
      maxWidth: 400,
      maxHeight: '100%',
      gap: space.md,
      padding: space.xl,
      backgroundColor: bg,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rL,
      ...shadowOverlay,
    },
  });
