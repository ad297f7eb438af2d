/*
 * Draws the modal that asks for the current PIN or pattern, using the state of the gate it is
 * given. The component keeps no state itself: the request, the typed digits, the error, the end of
 * a wait and the busy flag come from the gate's store, and input goes back through setPin,
 * gateSubmit and close. The kind of the request selects the number keys or the dot grid, and both
 * finish by passing one string to gateSubmit. Without a request nothing is drawn, so a parent can
 * keep this mounted all the time.
 */
import { useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { useScreenSize } from '../../platform/screen-size.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { EntryWait } from '../lock-inputs/EntryWait.tsx';
import { PatternGrid } from '../lock-inputs/PatternGrid.tsx';
import { patternText } from '../lock-inputs/pattern.ts';
import type { Gate } from './gate.ts';
import { PinEntry } from './PinEntry.tsx';
import { Prompt } from './Prompt.tsx';
import { makeCardStyles } from './SettingsCard.tsx';

/** Covers the screen while the gate asks for a PIN or a pattern. */
export function GateView({ gate }: { readonly gate: Gate }) {
  const styles = useStyles(makeStyles);
  const cardStyles = useStyles(makeCardStyles);
  // React calls subscribe and get as plain functions, so both must work without their object as
  // "this". The result of get has to stay the same object until something changes, or React would
  // render again and again.
  const { request, pin, error, waitEndsAtMs, isTesting } = useSyncExternalStore(
    gate.subscribe,
    gate.get,
  );
  const { top, right, bottom, left } = useSafeAreaInsets();
  const { width, height } = useScreenSize();
  // A window of 800 x 360 counts as wide and puts the heading beside the entry; a square one keeps
  // them stacked.
  const isWide = width > height;
  // The hooks above have to run in every render, so a new hook must be added before this return.
  if (!request) return null;
  // Shared by the Confirm button and the Enter key of PinEntry. The result is dropped, because
  // what comes of the attempt is read from the store.
  const submitPin = () => void gate.gateSubmit(pin);
  const padding = {
    paddingTop: top,
    paddingRight: right,
    paddingBottom: bottom,
    paddingLeft: left,
  };
  // The system's back action closes the gate just as Cancel does. EntryWait has the end time as
  // its key, so a new wait mounts a fresh countdown instead of reusing the old one's state.
  return (
    <Modal animationType="fade" onRequestClose={gate.close}>
      <View style={[styles.screen, padding]}>
        <ScrollView contentContainerStyle={[styles.content, isWide && styles.besides]}>
          <View style={[styles.head, isWide && STAYING]}>
            <View style={styles.top}>
              <Text accessibilityRole="header" style={styles.title}>
                {request.label}
              </Text>
              <TextButton title={t('Cancel')} onPress={gate.close} />
            </View>
            <Text accessibilityRole="alert" style={styles.error}>
              {error}
            </Text>
            {waitEndsAtMs !== null && (
              <EntryWait key={waitEndsAtMs} endsAtMs={waitEndsAtMs} style={styles.error} />
            )}
          </View>
          {request.kind === 'pin' ? (
            <View style={[styles.entry, isWide && styles.column]}>
              <Prompt text={t('Enter your PIN')} isBusy={isTesting} />
              <PinEntry
                value={pin}
                onChange={gate.setPin}
                onSubmit={submitPin}
                target={request.pinLength}
                disabled={isTesting}
              >
                <GoldButton
                  title={t('Confirm')}
                  disabled={isTesting || pin === ''}
                  onPress={submitPin}
                />
              </PinEntry>
            </View>
          ) : (
            <View style={[styles.entry, isWide && styles.column]}>
              <Prompt text={t('Draw your pattern')} isBusy={isTesting} />
              <View style={cardStyles.pattern}>
                <PatternGrid
                  size={240}
                  disabled={isTesting}
                  onComplete={(dots) => void gate.gateSubmit(patternText(dots))}
                />
              </View>
            </View>
          )}
        </ScrollView>
      </View>
    </Modal>
  );
}

/** In landscape, the error stays visible beside the keys while they scroll. */
const STAYING: object = { position: 'sticky', top: 0, flex: 1, alignSelf: 'flex-start' };

/**
 * In a wide window "besides" is applied after "content" and turns the column into a row, while the
 * padding of "content" remains. STAYING and "column" both have flex 1 there, so the two halves
 * share the width equally. In a narrow window "head" grows instead, which pushes the entry to the
 * bottom of a tall screen.
 */
const makeStyles = ({ bg, text, red, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: bg },
    content: { flexGrow: 1, gap: space.md, padding: space.gutter },
    besides: { flexDirection: 'row', gap: space.xl },
    head: { flexGrow: 1, gap: space.md },
    column: { flex: 1 },
    top: { flexDirection: 'row', alignItems: 'flex-start', gap: space.md },
    title: { ...TYPE.screenTitle, flex: 1, paddingVertical: 11, color: text },
    error: { ...TYPE.body, color: red },
    entry: { gap: space.lg, paddingBottom: space.lg },
  });
