/*
 * Draws the send form for EVM chains around a PaymentForm that the caller owns. Typed text,
 * scanned codes and the coin picker all end in a change to that form, either directly or by way of
 * takeEvmCode, and the fields are drawn again from its state. For a cold wallet the entry of
 * useColdEntry is put in front of the review: it has to be ready before the button works, and is
 * stored before the review starts. The picker, the scanner and the invoice sheet are drawn beside
 * the fields, not inside them.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { useScannedInvoice } from '../../../lightning/use-scanned-invoice.tsx';
import { AssetPickerRow } from '../../../outbox/form/AssetPickerRow.tsx';
import { FieldNote } from '../../../outbox/form/FieldNote.tsx';
import { FromLine } from '../../../outbox/form/FromLine.tsx';
import { PaymentAmount } from '../../../outbox/form/PaymentAmount.tsx';
import { PaymentFields } from '../../../outbox/form/PaymentFields.tsx';
import { RecipientField } from '../../../outbox/form/RecipientField.tsx';
import type { PaymentForm } from '../../../outbox/form/use-payment-form.ts';
import { TokenPicker } from '../../../token-picker/TokenPicker.tsx';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { describeAsset } from '../../../ui/components/asset-row.ts';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { parseScannedEvm } from '../../../ui/qr/parse-scanned.ts';
import { ScanQR } from '../../../ui/qr/ScanQR.tsx';
import { isChainShutDown } from '../../../wallet/evm-chains.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { ChainStateNote } from '../hand-off/ChainStateNote.tsx';
import { ColdWalletPanel } from '../hand-off/ColdWalletPanel.tsx';
import { useColdEntry } from '../hand-off/use-cold-entry.ts';
import { HeldUpNote } from './HeldUpNote.tsx';
import { takeEvmCode } from './take-evm-code.ts';

type Props = {
  readonly form: PaymentForm;
  readonly address: string;
  /** True if the form was opened without a chosen coin. The user may want one that isn't on an EVM chain. */
  readonly isForAnyCoin: boolean;
};

export function EvmSendForm({ form, address, isForAnyCoin }: Props) {
  // A single state for both overlays, so the picker and the scanner can't be open at the same
  // time. Null means that neither is.
  const [open, setOpen] = useState<'picker' | 'scanner' | null>(null);
  const close = () => setOpen(null);
  // The sheet is drawn at the end of the form, apart from the scanner, so it can be shown after
  // the scanner has closed.
  const { onLightning, invoiceSheet } = useScannedInvoice();
  const cold = useColdEntry(form, address);

  // Takes the place of form.review in the object given to PaymentFields. The order matters: what
  // the cold entry stores has to be there when the review begins. The button is enabled only if
  // form.canReview holds and the cold entry is either ready or not needed, so a press can't store
  // an unfinished one.
  async function review(): Promise<void> {
    if (cold.isNeeded) cold.store();
    await form.review();
  }

  /** A pasted payment link fills in the form as a scanned one does. */
  function takeText(text: string): void {
    // Runs on every change of the address field. Text that isn't a complete code, such as a
    // half-typed address or a name, gives no result here and goes into the form as it is, so
    // typing isn't disturbed.
    const code = parseScannedEvm(text);
    if (code) takeEvmCode(form, code.address, code.amountBaseWei, code.chainId);
    else form.change({ to: text });
  }

  // Read from the form on each render, because a code can change the coin as well as the address:
  // the icon, the symbol and the chain's label then follow.
  const { key, symbol, chainLabel, chainId } = form.asset;
  return (
    <>
      <PaymentFields
        form={{ ...form, review, canReview: form.canReview && (cold.isReady || !cold.isNeeded) }}
        reviewTitle={t('Review send')}
        warning={
          <>
            <HeldUpNote asset={form.asset} address={address} />
            <ChainStateNote asset={form.asset} address={address} />
          </>
        }
        note={t('You will review the decoded transaction before it is signed and broadcast.')}
      >
        <FromLine address={`${chainLabel} · ${shortAddr(address, 8, 6)}`} />
        <RecipientField
          form={form}
          label={t('To address')}
          placeholder={t('0x…, name.eth or FIO name@domain')}
          addressError={t('Enter a valid 0x address.')}
          onChange={takeText}
          onScan={() => setOpen('scanner')}
          scanLabel={t('Scan recipient QR code')}
        />
        <View>
          <FieldLabel>{t('Asset')}</FieldLabel>
          <AssetPickerRow
            icon={<CoinIcon symbol={symbol} assetKey={key} chainId={chainId} size={32} />}
            symbol={symbol}
            chain={describeAsset(form.asset)}
            accessibilityLabel={t('Select asset, current {symbol}', { symbol })}
            onPress={() => setOpen('picker')}
          />
          {isForAnyCoin && (
            <FieldNote>
              {t('EVM chains only. Send other coins, such as BTC, from their own page.')}
            </FieldNote>
          )}
        </View>
        <PaymentAmount form={form} placeholder="0.0" />
        {cold.isNeeded && <ColdWalletPanel entry={cold} asset={form.asset} />}
      </PaymentFields>
      <TokenPicker
        visible={open === 'picker'}
        chosen={key}
        filter={isEvm}
        onSelect={(asset) => form.change({ asset })}
        onClose={close}
      />
      {open === 'scanner' && (
        <ScanQR
          onScan={(...code) => {
            // The scanner's arguments are passed on in the order in which takeEvmCode expects them
            // after the form: address, amount, chain id. A change to either signature has to keep
            // them aligned.
            takeEvmCode(form, ...code);
            close();
          }}
          onLightning={(...code) => {
            // Closes the scanner before the invoice is handed over, so that the two don't cover
            // each other.
            close();
            onLightning(...code);
          }}
          onClose={close}
        />
      )}
      {invoiceSheet}
    </>
  );
}

/**
 * Limits only what the picker offers. A coin that is already in the form isn't checked against it,
 * so a chain that has shut down can still be the current one; ChainStateNote is drawn for the
 * current coin in any case.
 */
const isEvm = ({ family, chainId }: SendAsset) => family === 'evm' && !isChainShutDown(chainId);
