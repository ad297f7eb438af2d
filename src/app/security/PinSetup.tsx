/*
 * Lets the user type a new PIN for one of two stages and hands it to onSubmit. The parent owns the
 * PIN and the stage; this component only holds back a PIN that is too short.
 */
import { t } from '../../i18n/translate.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { PinEntry } from './PinEntry.tsx';
import { Prompt } from './Prompt.tsx';

type Props = {
  readonly pin: string;
  readonly setPin: (pin: string) => void;
  readonly stage: 'first' | 'confirm';
  readonly isBusy: boolean;
  readonly onSubmit: (pin: string) => void;
};

/**
 * The lower limit of the "6-8 digit" prompt; PinEntry enforces the upper one.
 */
const FEWEST_DIGITS = 6;

/** The user enters a new PIN. He chooses its length, so it isn't submitted by itself. */
export function PinSetup({ pin, setPin, stage, isBusy, onSubmit }: Props) {
  const isLongEnough = pin.length >= FEWEST_DIGITS;
  // The length is tested here too, because the Enter key doesn't go through the disabled button.
  // With "12345" Enter does nothing.
  const submit = () => isLongEnough && onSubmit(pin);
  return (
    <>
      <Prompt
        text={stage === 'first' ? t('Enter a 6-8 digit PIN') : t('Confirm your PIN')}
        isBusy={isBusy}
      />
      <PinEntry value={pin} onChange={setPin} onSubmit={submit} disabled={isBusy}>
        <GoldButton title={t('Save')} disabled={isBusy || !isLongEnough} onPress={submit} />
      </PinEntry>
    </>
  );
}
