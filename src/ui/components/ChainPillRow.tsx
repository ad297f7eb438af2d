/*
 * Draws one pill per chain in a sideways scroll view and passes the id of a pressed pill to the
 * caller. The selection belongs to the caller and comes back through `value`. The row itself only
 * remembers whether pills are hidden beyond each edge. Scroll events update that, and it decides
 * which of the two chevrons lie over the ends of the row.
 */
import { type ReactNode, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { t } from '../../i18n/translate.ts';
import { ChainIcon } from '../ChainIcon.tsx';
import { ChevronLeft, ChevronRight } from '../icons/icons.tsx';
import { useStyles } from '../theme.tsx';
import type { ThemeTokens } from '../tokens.ts';
import { pillStyles } from './pill-styles.ts';
import { TouchRoom } from './TouchRoom.tsx';

export type ChainOption = {
  /** An EVM chain id. */
  readonly id: number;
  readonly label: string;
};

type Props = {
  /**
   * The ids must be unique, because they are the React keys and decide which pill is marked as
   * chosen.
   */
  readonly options: readonly ChainOption[];
  /**
   * The id of the chosen chain. If no option has it, no pill is marked.
   */
  readonly value: number;
  /**
   * Called on each press, even if the pill is already chosen.
   */
  readonly onChange: (id: number) => void;
  /** Turns a chain's label into the label for screen readers. */
  readonly labelFor?: (label: string) => string;
};

/** A row of chains that scrolls sideways. The user chooses one. */
export function ChainPillRow({
  options,
  value,
  onChange,
  labelFor = (chain) => t('{chain} chain', { chain }),
}: Props) {
  const styles = useStyles(makeStyles);
  // The row starts at its left edge, so nothing is hidden there. The right side is assumed to
  // continue until the first scroll event brings real sizes.
  const [hidden, setHidden] = useState({ left: false, right: true });

  // Example: with 500 px of pills in a 300 px view, offset 0 leaves 200 px on the right, so only
  // the right hint shows. At offset 198 just 2 px are left, which is within the tolerance, so only
  // the left hint shows.
  function followScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const left = contentOffset.x > HIDDEN_FROM_PX;
    const right = contentSize.width - layoutMeasurement.width - contentOffset.x > HIDDEN_FROM_PX;
    // Scroll events keep coming while the row moves. Returning the same object when nothing
    // changed lets React skip the redraw.
    setHidden((now) => (now.left === left && now.right === right ? now : { left, right }));
  }

  return (
    <View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onScroll={followScroll}
        scrollEventThrottle={64}
        style={styles.scroller}
        contentContainerStyle={styles.pills}
      >
        {options.map(({ id, label }) => (
          <Pressable
            key={id}
            accessibilityRole="button"
            accessibilityLabel={labelFor(label)}
            aria-pressed={id === value}
            onPress={() => onChange(id)}
            style={[styles.pill, id === value && styles.chosen]}
          >
            <TouchRoom x={0} y={TOUCH_ROOM} />
            <ChainIcon chainId={id} size={14} />
            <Text style={[styles.label, id === value && styles.chosenLabel]}>{label}</Text>
          </Pressable>
        ))}
      </ScrollView>
      {hidden.left && (
        <ScrollHint side={styles.left}>
          <ChevronLeft size={18} />
        </ScrollHint>
      )}
      {hidden.right && (
        <ScrollHint side={styles.right}>
          <ChevronRight size={18} />
        </ScrollHint>
      )}
    </View>
  );
}

type HintProps = { readonly side: object; readonly children: ReactNode };

/**
 * The hint lies on top of the pills, so it must let touches through to them. Screen readers skip
 * it because it is only decoration.
 */
function ScrollHint({ side, children }: HintProps) {
  const styles = useStyles(makeStyles);
  return (
    <View aria-hidden pointerEvents="none" style={[styles.hint, side]}>
      <View style={styles.badge}>
        <View style={styles.badgeFill}>{children}</View>
      </View>
    </View>
  );
}

/**
 * An edge counts as reached within this distance, so a rounded or slightly short offset doesn't
 * leave a hint standing.
 */
const HIDDEN_FROM_PX = 4;
/** Extends the touch area above and below the pills. The scroll view would cut it off otherwise. */
const TOUCH_ROOM = 4;

const makeStyles = (tokens: ThemeTokens) => {
  const { bg, panelSolid, line, pill, space } = tokens;
  const shared = pillStyles(tokens);
  // `shared` comes first so that the `pill` below replaces its `pill` and extends it. The negative
  // margin of `scroller` cancels the padding of `pills`: the row takes no extra height, yet the
  // touch area fits inside the scroll view. A 36 px pill with 4 px on both sides gives 44 px to
  // touch.
  return StyleSheet.create({
    ...shared,
    scroller: { marginVertical: -TOUCH_ROOM },
    pills: { gap: space.sm, paddingVertical: TOUCH_ROOM },
    pill: {
      ...shared.pill,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 6,
      minHeight: 36,
      paddingHorizontal: space.md,
    },
    hint: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
    left: { left: 0 },
    right: { right: 0 },
    // The fill is translucent. Without this background, the pills below would shine through.
    badge: { backgroundColor: bg, borderRadius: pill },
    badgeFill: {
      width: 26,
      height: 26,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: panelSolid,
      borderWidth: 1,
      borderColor: line,
      borderRadius: pill,
    },
  });
};
