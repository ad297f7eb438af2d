import { type ReactNode, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { getScreenSize } from '../../platform/screen-size.ts';
import { BACKDROP, BACKDROP_RING } from '../backdrop.ts';
import { useKeyboardOverlap } from '../keyboard-hooks.ts';
import { useStyles, useT } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { SheetDragToClose } from './SheetDragToClose.tsx';

type Props = Omit<SheetProps, 'fitsContent' | 'onClose'> & {
  /** The content is mounted only while this is true, so it keeps no state after closing. */
  readonly visible: boolean;
  /** Called when the user wants to close the sheet. The parent then sets `visible` to false. */
  readonly onClose: () => void;
};

type SheetProps = {
  /** Names the sheet for screen readers if it has no title. */
  readonly name?: string | undefined;
  /** Without it, neither the backdrop nor the back button closes the sheet. Only its own buttons can. */
  readonly onClose?: (() => void) | undefined;
  readonly children?: ReactNode;
  /** The height of the content: a percentage of the free height, or pixels. */
  readonly maxHeight?: `${number}%` | number;
  /** Makes the sheet lower than `maxHeight` if its content is lower. */
  readonly fitsContent?: boolean;
  /** The label of the backdrop, which is a button that closes the sheet. */
  readonly accessibilityLabel?: string | undefined;
};

/** A sheet that slides up from the bottom of the screen and stays above the keyboard. */
export function SheetShell({ visible, ...rest }: Props) {
  return visible ? <OpenSheet {...rest} /> : null;
}

export function OpenSheet({
  name,
  onClose,
  children,
  maxHeight = '88%',
  fitsContent = false,
  accessibilityLabel = t('Close sheet'),
}: SheetProps) {
  const styles = useStyles(makeStyles);
  const { scrim } = useT();
  const panel = useRef<View>(null);
  // Until the backdrop is measured, the screen's height limits the sheet.
  const [backdropHeight, setBackdropHeight] = useState(() => getScreenSize().height);
  const overlap = useKeyboardOverlap();
  const { bottom, left, right } = useSafeAreaInsets();
  const height = getContentHeight(maxHeight, backdropHeight, overlap);
  const content = {
    ...(fitsContent ? { ...SCROLLING, maxHeight: height } : { height }),
    paddingBottom: overlap > 0 ? 0 : bottom,
    paddingLeft: left,
    paddingRight: right,
  };
  return (
    <Modal
      accessibilityLabel={name}
      animationType="slide"
      panel={panel}
      dimColor={scrim}
      onRequestClose={onClose}
    >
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

/** In landscape, in large type or above a keyboard, the content may be higher than the sheet. */
const SCROLLING: object = { overflowX: 'hidden', overflowY: 'auto' };

const SMALLEST_FREE_HEIGHT = 200;

/** Undefined if the free height is unknown. The sheet is then as high as its content. */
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
      // On a black background, the shadow alone would not make the sheet's edge visible.
      borderTopWidth: 1,
      borderColor: line,
      borderTopLeftRadius: rXL,
      borderTopRightRadius: rXL,
      overflow: 'hidden',
      ...shadowSheet,
    },
    // Otherwise a mouse would select text instead of dragging the sheet.
    grip: { alignItems: 'center', paddingVertical: space.sm, userSelect: 'none' },
    grabber: {
      width: 36,
      height: 4,
      backgroundColor: lineStrong,
      borderRadius: pill,
    },
  });
