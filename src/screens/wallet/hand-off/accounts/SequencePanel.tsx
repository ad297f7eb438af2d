/*
 * Draws the note and the number field for a sequence that the user types in; the entry holds the
 * text and its check.
 */
import { t } from '../../../../i18n/translate.ts';
import { ColdNote, ColdNumber, ColdPanel } from '../ColdPanel.tsx';
import type { SequenceEntry } from './use-sequence-entry.ts';

/** Asks for the account's sequence number, which an offline wallet can't know. */
export function SequencePanel({ entry }: { readonly entry: SequenceEntry }) {
  const { note, text, setText, isValid } = entry;
  // A blank field shows no error even if isValid is false, so that no complaint appears before
  // typing.
  return (
    <ColdPanel>
      <ColdNote>{t(note)}</ColdNote>
      <ColdNumber
        label={t('Account sequence')}
        value={text}
        onChange={setText}
        error={isValid || text.trim() === '' ? null : t('Enter a valid sequence number.')}
      />
    </ColdPanel>
  );
}
