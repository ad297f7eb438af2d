/*
 * Describes the two coins that can be received but not sent: how their addresses are checked, and
 * what users are told instead. The texts are marked with `en` here and translated only when
 * `notOffered` is called.
 */
import { isValidMoneroAddress } from '../../chains/monero/address.ts';
import { MONERO_COMPANION_PAGE } from '../../chains/monero/companion.ts';
import { isValidSuiAddress } from '../../chains/sui/client.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { CoinFacts } from './account-payments.ts';

/** A coin that the app can show and receive, but not send. */
export type ReceiveOnly = CoinFacts & {
  /** What users can do instead, translated. */
  readonly notOffered: () => string;
};

export const SUI_PHASE2_MESSAGE = en(
  'Sui sending ships in an upcoming build - receive and balances are live now. Your SUI is safe at this address.',
);
export const XMR_COMPANION_MESSAGE = en(
  'Sending and balances live in the Dadu App XMR companion app. Reveal your Monero phrase under Profile > Security and scan it there.',
);

export const suiFamily: ReceiveOnly = {
  placeholder: en('Sui address (0x...)'),
  isAddress: isValidSuiAddress,
  notOffered: () => t(SUI_PHASE2_MESSAGE),
};

export const moneroFamily: ReceiveOnly = {
  placeholder: en('Monero address (95 chars)'),
  isAddress: isValidMoneroAddress,
  notOffered() {
    const page = MONERO_COMPANION_PAGE;
    // Without a page the second item is empty, and `join` leaves a space at the end, which `trim`
    // removes.
    return [t(XMR_COMPANION_MESSAGE), page && t('Download: {page}', { page })].join(' ').trim();
  },
};
