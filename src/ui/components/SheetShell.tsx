import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { useKeyboardOverlap } from '../keyboard-hooks.ts';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { SheetDragToClose } from './SheetDragToClose.tsx';

type Props = {
  /** The content is mounted while this holds, and keeps no state beyond. */
  readonly visible: boolean;
  /** The user asks to close the sheet; its owner then sets `visible` to false. */
  readonly onClose: () => void;
  readonly children?: ReactNode;
  /** The height of the content: a share of the free height, or a number. */
  readonly maxHeight?: `${number}%` | number;
  /** Names the backdrop, a button that closes the sheet. */
  readonly accessibilityLabel?: string;
};

/** A sheet that comes up from the bottom of the screen and makes room for the keyboard. */
export function SheetShell({ visible, ...rest }: Props) {
  return visible ? <OpenSheet {...rest} /> : null;
}

function OpenSheet({
  onClose,
  children,
  maxHeight = '88%',
  accessibilityLabel = t('Close sheet'),
}: Omit<Props, 'visible'>) {
  const styles = useStyles(makeStyles);
  const [backdropHeight, setBackdropHeight] = useState(0);
  const overlap = useKeyboardOverlap();
  const { bottom, left, right } = useSafeAreaInsets();
  const content = {
    height: getContentHeight(maxHeight, backdropHeight, overlap),
    paddingBottom: overlap > 0 ? 0 : bottom,
    paddingLeft: left,
    paddingRight: right,
  };
  return (
    <Modal transparent animationType="slide" onRequestClose={onClose}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel}
        onPress={onClose}
        onLayout={(event) => setBackdropHeight(Math.round(event.nativeEvent.layout.height))}
        style={styles.backdrop}
      />
      <SheetDragToClose onClose={onClose}>
        <View onStartShouldSetResponder={() => true} style={[styles.panel, { bottom: overlap }]}>
          <View style={styles.grabber} />
          <View style={content}>{children}</View>
        </View>
      </SheetDragToClose>
    </Modal>
  );
}

const SMALLEST_FREE_HEIGHT = 200;

/** Undefined, so as high as the content itself, until the backdrop has been measured. */
export function getContentHeight(
  maxHeight: `${number}%` | number,
  backdropHeight: number,
  overlap: number,
): number | undefined {
  if (typeof maxHeight === 'number') return maxHeight;
  const free =
    overlap > 0 ? Math.max(SMALLEST_FREE_HEIGHT, backdropHeight - overlap) : backdropHeight;
  return free > 0 ? Math.round((free * Number.parseFloat(maxHeight)) / 100) : undefined;
}

const makeStyles = ({ scrim, bg, line, lineStrong, rXL, pill, space, shadowSheet }: ThemeTokens) =>
  StyleSheet.create({
    backdrop: { ...StyleSheet.absoluteFill, backgroundColor: scrim },
    panel: {
      backgroundColor: bg,
      // On black the shadow alone would not set the sheet off.
      borderTopWidth: 1,
      borderColor: line,
      borderTopLeftRadius: rXL,
      borderTopRightRadius: rXL,
      ...shadowSheet,
    },
    grabber: {
      alignSelf: 'center',
      width: 36,
      height: 4,
      marginVertical: space.sm,
      backgroundColor: lineStrong,
      borderRadius: pill,
    },
  });
