import { useState } from 'react';
import { t } from '../../i18n/translate.ts';
import { Question } from '../security/Question.tsx';
import { TickBox } from '../TickBox.tsx';

type Props = { readonly onCancel: () => void; readonly onReset: () => void };

/**
 * Asks whether the user has his phrase at hand. The app can't tell a refused finger from changed
 * fingerprints, so it may offer the reset too early.
 */
export function ResetQuestion({ onCancel, onReset }: Props) {
  const [isWrittenDown, setIsWrittenDown] = useState(false);
  return (
    <Question
      title={t('Erase the wallet on this device?')}
      text={t(
        'This device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only do this if you have your phrase written down.',
      )}
      confirm={t('Erase wallet')}
      isReady={isWrittenDown}
      onCancel={onCancel}
      onConfirm={onReset}
    >
      <TickBox
        label={t('I have written down my recovery phrase')}
        isOn={isWrittenDown}
        onChange={setIsWrittenDown}
      />
    </Question>
  );
}
