import { MONERO_COMPANION_PAGE } from '../../chains/monero/companion.ts';
import { t } from '../../i18n/translate.ts';
import type { PhraseTexts } from './PhraseCard.tsx';

/** Texts without `t` are English in every language. */
export const walletPhraseTexts = (): PhraseTexts => ({
  label: 'RECOVERY PHRASE',
  note: 'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).',
  reveal: t('Reveal recovery phrase'),
  warning:
    'Never share these words. Anyone holding them controls your funds. Write them down offline.',
  copy: t('Copy'),
  copied: t('Copied'),
  hide: t('Hide'),
});

const COMPANION_ADDRESS = MONERO_COMPANION_PAGE && ` (${MONERO_COMPANION_PAGE})`;

export const MONERO_PHRASE_TEXTS: PhraseTexts = {
  label: 'MONERO RECOVERY PHRASE',
  note: 'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).',
  reveal: 'Reveal Monero phrase (25 words)',
  warning: `This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app${COMPANION_ADDRESS} or write them down offline.`,
  copy: 'Copy',
  copied: 'Copied',
  hide: 'Hide',
};
