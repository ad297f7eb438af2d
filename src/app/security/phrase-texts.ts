/*
 * Builds the texts for two recovery phrase cards, one for the wallet's 12 words and one for the 25
 * words of its Monero account. Both are functions, so the texts are looked up through t at each
 * call and not once at import.
 */
import { MONERO_COMPANION_PAGE } from '../../chains/monero/companion.ts';
import { t } from '../../i18n/translate.ts';
import type { PhraseTexts } from './PhraseCard.tsx';

export const walletPhraseTexts = (): PhraseTexts => ({
  label: t('RECOVERY PHRASE'),
  note: t(
    'Your 12 words are the only way to recover this wallet (for example if you change the biometric enrollment on this device).',
  ),
  reveal: t('Reveal recovery phrase'),
  warning: t(
    'Never share these words. Anyone holding them controls your funds. Write them down offline.',
  ),
  copy: t('Copy'),
  copied: t('Copied'),
  hide: t('Hide'),
});

/**
 * A page that is set comes with its own leading space and brackets, so the warning can put
 * {address} directly after "app". Without a page, no empty brackets appear.
 */
const COMPANION_ADDRESS = MONERO_COMPANION_PAGE && ` (${MONERO_COMPANION_PAGE})`;

export const moneroPhraseTexts = (): PhraseTexts => ({
  label: t('MONERO RECOVERY PHRASE'),
  note: t(
    'Your wallet holds a Monero account with its own 25-word phrase. Reveal it to move XMR into the open-source Dadu App XMR companion app (balances + sending live there).',
  ),
  reveal: t('Reveal Monero phrase (25 words)'),
  warning: t(
    'This is NOT your 12-word phrase above. These 25 words control ONLY your Monero (XMR). Anyone holding them controls the XMR. Scan the QR into the Dadu App XMR companion app{address} or write them down offline.',
    { address: COMPANION_ADDRESS },
  ),
  copy: t('Copy'),
  copied: t('Copied'),
  hide: t('Hide'),
});
