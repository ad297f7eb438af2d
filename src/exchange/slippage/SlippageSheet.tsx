/*
 * Lets the user pick a slippage from presets or type a percentage, and stores it in basis points.
 * The sheet works on a draft: the stored value is read once on opening, the pills and the field
 * change only local state, and `apply` writes the result back before it closes the sheet. Preset
 * and typed text are kept apart, with `isCustom` deciding which of them counts. Closing without
 * applying therefore leaves the stored value as it was.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { DecimalField } from '../../outbox/form/DecimalField.tsx';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { pillStyles } from '../../ui/components/pill-styles.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import {
  DEFAULT_SLIPPAGE_BPS,
  formatBps,
  getSlippageBps,
  parsePercent,
  setSlippageBps,
} from './slippage.ts';

/**
 * In basis points, hundredths of a percent: 0.1%, 0.5% and 1%.
 */
const PRESETS = [10, 50, 100] as const;

/** A sheet for choosing the slippage. The choice takes effect when the user applies it. */
export function SlippageSheet({ onClose }: { readonly onClose: () => void }) {
  const styles = useStyles(makeStyles);
  // React calls the passed function for the first render only, so `before` stays the value from
  // the opening of the sheet.
  const [before] = useState(getSlippageBps);
  const isPreset = PRESETS.some((preset) => preset === before);
  // For a stored value such as 75, which is no preset, the default is only a filler. It never gets
  // applied unasked, because leaving the custom mode takes a press on a preset, which sets this
  // state as well.
  const [preset, setPreset] = useState(isPreset ? before : DEFAULT_SLIPPAGE_BPS);
  const [isCustom, setIsCustom] = useState(!isPreset);
  // A stored value that is no preset appears in the field, so that the user sees what applies now
  // and can edit it.
  const [custom, setCustom] = useState(isPreset ? '' : formatBps(before));
  // Null means that the typed text is no usable percentage. It disables the Apply button and,
  // unless the field is empty, shows the permitted range.
  const chosen = isCustom ? parsePercent(custom) : preset;

  function apply(): void {
    // The button is already disabled in this case. The check also narrows the type, as only a
    // number may be stored.
    if (chosen === null) return;
    setSlippageBps(chosen);
    onClose();
  }

  return (
    <FittedSheet onClose={onClose}>
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Slippage tolerance')}
        </Text>
        <Text style={styles.hint}>
          {t('Maximum change in rate you will accept between quote and confirmation.')}
        </Text>
        <View style={styles.row}>
          {PRESETS.map((bps) => (
            <Pill
              key={bps}
              title={`${formatBps(bps)}%`}
              label={t('{pct}% slippage', { pct: formatBps(bps) })}
              isChosen={!isCustom && preset === bps}
              onPress={() => {
                // Both states have to change: while `isCustom` is true, no preset is marked and
                // the typed text still counts. That text is kept, so it is there again when the
                // user returns to the custom mode.
                setIsCustom(false);
                setPreset(bps);
              }}
            />
          ))}
          <Pill title={t('Custom')} isChosen={isCustom} onPress={() => setIsCustom(true)} />
        </View>
        {isCustom && (
          <View style={styles.custom}>
            <DecimalField
              value={custom}
              onChange={setCustom}
              placeholder="0.50"
              accessibilityLabel={t('Custom slippage percent')}
              right={<Text style={styles.hint}>%</Text>}
              style={styles.field}
            />
            {custom !== '' && chosen === null && (
              <Text accessibilityRole="alert" style={styles.problem}>
                {t('Enter 0.01 to 10')}
              </Text>
            )}
          </View>
        )}
        <View style={styles.row}>
          <BorderedButton title={t('Cancel')} onPress={onClose} style={styles.action} />
          <BorderedButton
            isPrimary
            title={t('Apply')}
            disabled={chosen === null}
            onPress={apply}
            style={styles.action}
          />
        </View>
      </View>
    </FittedSheet>
  );
}

type PillProps = {
  readonly title: string;
  /**
   * What a screen reader says instead of the title, for titles that are too short to be clear
   * alone, such as "0.5%".
   */
  readonly label?: string;
  readonly isChosen: boolean;
  readonly onPress: () => void;
};

function Pill({ title, label = title, isChosen, onPress }: PillProps) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-pressed={isChosen}
      onPress={onPress}
      style={[styles.pill, isChosen && styles.chosen]}
    >
      <Text style={[styles.label, isChosen && styles.chosenLabel]}>{title}</Text>
    </PressableScale>
  );
}

/**
 * Defined outside the components, so that it is the same function at each render and both
 * components can use it.
 */
const makeStyles = (tokens: ThemeTokens) => {
  const { text, muted, red, space } = tokens;
  const shared = pillStyles(tokens);
  // The shared styles come first, so the entries below win. An entry replaces a shared one of the
  // same name as a whole, which is why `pill` spreads the shared pill again before it adds its
  // layout. The styles of a chosen pill and of its label come from the shared ones unchanged.
  return StyleSheet.create({
    ...shared,
    content: { gap: space.lg, padding: space.gutter, paddingTop: space.sm },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    hint: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    pill: {
      ...shared.pill,
      flexGrow: 1,
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: space.sm,
    },
    custom: { flexDirection: 'row', alignItems: 'center', gap: space.md },
    field: { width: 120 },
    problem: { ...TYPE.secondary, color: red, flex: 1 },
    action: { flex: 1 },
  });
};
