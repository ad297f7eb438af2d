import { shortAddr } from '../core/format/short-address.ts';
import { t } from '../i18n/translate.ts';
import { ActionNotice } from './ActionNotice.tsx';
import { publishInPlace } from './account/publish-wallets.ts';

type Props = {
  readonly address: string;
  readonly onSignIn: () => void;
  readonly onDone?: () => void;
};

/** Shown while the pay service sends the user's money to a wallet that he may have lost. */
export const LostWalletNotice = ({ address, onSignIn, onDone }: Props) => (
  <ActionNotice
    reason={describeLost(address)}
    title={t('Re-push')}
    work={async (request) => {
      await publishInPlace(request);
      onDone?.();
    }}
    onSignIn={onSignIn}
  />
);

export const describeLost = (address: string): string =>
  t("Pay still sends money to a wallet that isn't in this app: {address}", {
    address: shortAddr(address),
  });
