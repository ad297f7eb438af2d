/*
 * Keeps the chosen exchange mode as state and lets that mode's entry in `EXCHANGE_MODES` draw the
 * form below the tabs. The remaining props go to the entry unchanged.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { SegmentedControl } from '../ui/components/SegmentedControl.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { EXCHANGE_MODES, type ExchangeMode, type ModeProps } from './modes.tsx';

type Props = ModeProps & { readonly initialMode?: ExchangeMode };

/**
 * `Object.keys` returns plain strings, hence the cast. The order of the table's keys is the order
 * of the tabs.
 */
const MODES = Object.keys(EXCHANGE_MODES) as readonly ExchangeMode[];
/**
 * Worked out once, when the module loads. With a single mode left, the screen shows no tabs.
 */
const OFFERED = MODES.filter((mode) => EXCHANGE_MODES[mode].isThere);

/**
 * Tabs for swap, bridge, buy and sell, as far as the deployment offers them. Switching tabs starts a new
 * form.
 */
export function ExchangeScreen({ initialMode = 'swap', ...props }: Props) {
  const styles = useStyles(makeStyles);
  // `initialMode` counts only for the first render; a later change of the prop doesn't switch the
  // tab.
  const [mode, setMode] = useState(initialMode);
  return (
    <View style={styles.screen}>
      {OFFERED.length > 1 && (
        <View style={styles.modes}>
          <SegmentedControl
            options={OFFERED}
            value={mode}
            onChange={setMode}
            labelFor={(each) => t(EXCHANGE_MODES[each].title)}
            accessibilityLabel={t('Exchange mode')}
          />
        </View>
      )}
      {EXCHANGE_MODES[mode].draw(props)}
    </View>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1 },
    modes: { paddingHorizontal: space.gutter, paddingTop: space.md },
  });
