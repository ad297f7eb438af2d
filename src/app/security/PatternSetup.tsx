/*
 * Shows the prompt and the dot grid for one stage of setting a pattern. The parent owns the stage,
 * compares nothing here, and receives the dots of each finished drawing through onComplete.
 */
import { View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../../ui/theme.tsx';
import { PatternGrid } from '../lock-inputs/PatternGrid.tsx';
import { Prompt } from './Prompt.tsx';
import { makeCardStyles } from './SettingsCard.tsx';

type Props = {
  readonly stage: 'first' | 'confirm';
  readonly isBusy: boolean;
  /**
   * Passed to the grid as its clearSignal, which lets the parent clear a drawing without a ref to
   * the grid.
   */
  readonly clearCount: number;
  readonly onStart: () => void;
  readonly onComplete: (dots: readonly number[]) => void;
};

/** The user draws a new pattern, twice. */
export function PatternSetup({ stage, isBusy, clearCount, onStart, onComplete }: Props) {
  const styles = useStyles(makeCardStyles);
  /** Called before the grid handles the touch. */
  const noteStart = () => {
    onStart();
    // False leaves the touch to the grid. With true this view would become the responder itself
    // and no pattern could be drawn.
    return false;
  };
  return (
    <>
      <Prompt
        text={stage === 'first' ? t('Draw a pattern (4+ dots)') : t('Draw it again to confirm')}
        isBusy={isBusy}
      />
      <View style={styles.pattern} onStartShouldSetResponderCapture={noteStart}>
        <PatternGrid
          size={240}
          disabled={isBusy}
          clearSignal={clearCount}
          onComplete={onComplete}
        />
      </View>
    </>
  );
}
