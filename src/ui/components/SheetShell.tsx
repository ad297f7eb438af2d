import { type ReactNode, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { BACKDROP, BACKDROP_RING } from '../backdrop.ts';
import { useKeyboardOverlap } from '../keyboard-hooks.ts';
import { useStyles, useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { SheetDragToClose } from './SheetDragToClose.tsx';

type Props = Omit<SheetProps, 'fitsContent' | 'onClose'> & {
  /** The content is mounted while this holds, and keeps no state beyond. */
  readonly visible: boolean;
  /** The user asks to close the sheet; its owner then sets `visible` to false. */
  readonly onClose: () => void;
};

type SheetProps = {
  /** Without it only what the sheet holds can close it, and the back button does nothing. */
  readonly onClose?: (() => void) | undefined;
  readonly children?: ReactNode;
  /** The height of the content: a share of the free height, or a number. */
  readonly maxHeight?: `${number}%` | number;
  /** Lower than `maxHeight` when the content is. */
  readonly fitsContent?: boolean;
  /** Names the backdrop, a button that closes the sheet. */
  readonly accessibilityLabel?: string | undefined;
};

/** A sheet that comes up from the bottom of the screen and makes room for the keyboard. */
export function SheetShell({ visible, ...rest }: Props) {
  return visible ? <OpenSheet {...rest} /> : null;
}

export function OpenSheet({
  onClose,
  children,
  maxHeight = '88%',
  fitsContent = false,
  accessibilityLabel = t('Close sheet'),
}: SheetProps) {
  const styles = useStyles(makeStyles);
  const { scrim } = useT();
  const panel = useRef<View>(null);
  const [backdropHeight, setBackdropHeight] = useState(0);
  const overlap = useKeyboardOverlap();
  const { bottom, left, right } = useSafeAreaInsets();
  const height = getContentHeight(maxHeight, backdropHeight, overlap);
  const content = {
    ...(fitsContent ? { maxHeight: height } : { height }),
    paddingBottom: overlap > 0 ? 0 : bottom,
    paddingLeft: left,
    paddingRight: right,
  };
  return (
    <Modal animationType="slide" panel={panel} dimColor={scrim} onRequestClose={onClose}>
      <View
        onLayout={(event) => setBackdropHeight(Math.round(event.nativeEvent.layout.height))}
        style={styles.backdrop}
      >
        {onClose && (
          <Pressable
            {...BACKDROP}
            accessibilityRole="button"
            accessibilityLabel={accessibilityLabel}
            onPress={onClose}
            style={StyleSheet.absoluteFill}
          />
        )}
        <SheetDragToClose onClose={onClose}>
          <View
            ref={panel}
            onStartShouldSetResponder={() => true}
            style={[styles.panel, { bottom: overlap }]}
          >
            {onClose && (
              <View style={styles.grip}>
                <View {...BACKDROP_RING} style={styles.grabber} />
              </View>
            )}
            <View style={content}>{children}</View>
          </View>
        </SheetDragToClose>
      </View>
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

const makeStyles = ({ bg, line, lineStrong, rXL, pill, space, shadowSheet }: ThemeTokens) =>
  StyleSheet.create({
    backdrop: { flex: 1 },
    panel: {
      backgroundColor: bg,
      // On black the shadow alone would not set the sheet off.
      borderTopWidth: 1,
      borderColor: line,
      borderTopLeftRadius: rXL,
      borderTopRightRadius: rXL,
      overflow: 'hidden',
      ...shadowSheet,
    },
    // A mouse that began to select text couldn't drag the sheet.
    grip: { alignItems: 'center', paddingVertical: space.sm, userSelect: 'none' },
    grabber: {
      width: 36,
      height: 4,
      backgroundColor: lineStrong,
      borderRadius: pill,
    },
  });
