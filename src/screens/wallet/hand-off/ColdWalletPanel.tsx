/*
 * Collects what can't be looked up for an EVM payment that is signed offline: the highest fee per
 * gas and the number of past transactions. The entry holds the typed texts and the results of
 * their checks. This component chooses the notes, fields and error messages that fit them.
 */
import { t } from '../../../i18n/translate.ts';
import { takeDecimalKey } from '../../../outbox/form/take-decimal-key.ts';
import { nativeSymbol } from '../../../wallet/evm-chains.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { ColdNote, ColdNumber, ColdPanel } from './ColdPanel.tsx';
import type { ColdEntry } from './use-cold-entry.ts';

type Props = { readonly entry: ColdEntry; readonly asset: SendAsset };

/** Asks for the nonce and fee of a wallet that was never online. */
export function ColdWalletPanel({ entry, asset }: Props) {
  const { fee, setFee, usualFee, highestFee, isTooHigh, isFee } = entry;
  // Decides whether the count is asked for at all: a new wallet gets a fixed note with 0, any
  // other gets the field.
  const { isNew, count, setCount, isCount } = entry;
  // Worked out at each render but shown just while isFee is false. A fee over the limit gets a
  // message that names the limit; other bad input gets the general one.
  const feeError = isTooHigh
    ? t('That is far more than this network costs. Enter at most {most}.', { most: highestFee })
    : t('Enter a valid fee.');
  // The fee passes through takeDecimalKey with both the old and the new text, so the field shows
  // what that returns, while the count is stored as typed. Tokens get an extra note because their
  // network fee is paid in the chain's native coin.
  return (
    <ColdPanel>
      <ColdNote>
        {t(
          'This wallet has never been online. You can still sign a payment offline; the phone that broadcasts it checks the balance and fee on the network.',
        )}
      </ColdNote>
      {!asset.native && (
        <ColdNote>
          {t(
            'Token sends also need {symbol} for the network fee. Make sure this wallet has some.',
            { symbol: nativeSymbol(asset.chainId) },
          )}
        </ColdNote>
      )}
      <ColdNumber
        label={t('Max fee per gas (gwei)')}
        inputMode="decimal"
        value={fee}
        onChange={(text) => setFee(takeDecimalKey(fee, text))}
        placeholder={usualFee}
        error={isFee ? null : feeError}
      />
      {isNew ? (
        <ColdNote>{t('Transaction count: 0 (wallet created on this device).')}</ColdNote>
      ) : (
        <>
          <ColdNote>
            {t(
              'This wallet was recovered or added, so its past sends are unknown offline. If it has sent before, enter its transaction count from a block explorer.',
            )}
          </ColdNote>
          <ColdNumber
            label={t('Transaction count')}
            value={count}
            onChange={setCount}
            error={isCount ? null : t('Enter a valid transaction count.')}
          />
        </>
      )}
    </ColdPanel>
  );
}
