import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SignSheet } from '../../../approval/SignSheet.tsx';
import { formatAmount } from '../../../core/format/amount.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { TokenPicker } from '../../../token-picker/TokenPicker.tsx';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { useKbPad } from '../../../ui/keyboard-hooks.ts';
import { ScanQR } from '../../../ui/qr/ScanQR.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { AddressField } from './AddressField.tsx';
import { AmountInput } from './AmountInput.tsx';
import { AssetPickerRow } from './AssetPickerRow.tsx';
import { FieldNote } from './FieldNote.tsx';
import { FormErrors } from './FormErrors.tsx';
import { FromLine } from './FromLine.tsx';
import { sendScreenStyles } from './send-screen-styles.ts';
import type { useEvmSend } from './use-evm-send.ts';
import { useIsSettled } from './use-is-settled.ts';
import type { Recipient } from './use-recipient.ts';
import type { SenderBalance } from './use-sender-balance.ts';

type Props = { readonly send: ReturnType<typeof useEvmSend>; readonly address: string };

export function EvmSendForm({ send, address }: Props) {
  const shared = useStyles(sendScreenStyles);
  const styles = useStyles(makeStyles);
  const { pad, ref, onLayout } = useKbPad();
  const [open, setOpen] = useState<'picker' | 'scanner' | null>(null);
  const { to, amount, asset, step, recipient, sender, change } = send;
  const { symbol, name, chainLabel, chainId } = asset;
  const isSending = step.kind === 'sending';
  return (
    <ScrollView
      ref={ref}
      onLayout={onLayout}
      keyboardShouldPersistTaps="handled"
      style={shared.host}
      contentContainerStyle={[styles.content, { paddingBottom: pad + BOTTOM }]}
    >
      <View pointerEvents={isSending ? 'none' : 'auto'} style={[styles.fields, isSending && BUSY]}>
        <FromLine address={`${chainLabel} · ${shortAddr(address, 8, 6)}`} />
        <View>
          <AddressField
            label={t('To address')}
            value={to}
            onChange={(text) => change({ to: text })}
            placeholder={t('0x…, name.eth or FIO name@domain')}
            onScan={() => setOpen('scanner')}
            scanLabel={t('Scan recipient QR code')}
          />
          <RecipientLine recipient={recipient} isSettled={useIsSettled(to)} />
        </View>
        <View>
          <FieldLabel>{t('Asset')}</FieldLabel>
          <AssetPickerRow
            icon={<CoinIcon symbol={symbol} chainId={chainId} size={32} />}
            symbol={symbol}
            chain={name === chainLabel ? name : `${name} · ${chainLabel}`}
            accessibilityLabel={t('Select asset, current {symbol}', { symbol })}
            onPress={() => setOpen('picker')}
          />
        </View>
        <View>
          <FieldLabel>{t('Amount')}</FieldLabel>
          <AmountInput
            value={amount}
            onChange={(text) => change({ amount: text })}
            placeholder="0.0"
            accessibilityLabel={t('Amount to send')}
            onMax={() => void send.fillMax()}
            canFillMax={send.canFillMax}
          />
          <FieldNote>{describeBalance(sender, asset)}</FieldNote>
          <FormErrors errors={useAmountErrors(send)} />
          {send.isAboveLastKnown && (
            <Text style={styles.warning}>
              {t(
                'More than the last known balance. The wallet may have received more since - the payment is checked when it is broadcast.',
              )}
            </Text>
          )}
        </View>
      </View>
      <View style={styles.end}>
        <GoldButton
          title={t(TITLES[step.kind] ?? 'Review send')}
          disabled={!send.canReview}
          onPress={() => void send.review()}
        />
        <Text style={styles.note}>
          {t('You will review the decoded transaction before it is signed and broadcast.')}
        </Text>
      </View>
      <TokenPicker
        visible={open === 'picker'}
        filter={isEvm}
        onSelect={(next) => change({ asset: next })}
        onClose={() => setOpen(null)}
      />
      {open === 'scanner' && (
        <ScanQR
          onScan={(scanned, amountWei, scannedChain) => {
            send.takeScan(scanned, amountWei, scannedChain);
            setOpen(null);
          }}
          onClose={() => setOpen(null)}
        />
      )}
      {step.kind === 'approval' && <SignSheet req={step.request} />}
    </ScrollView>
  );
}

const TITLES: Readonly<Record<string, string>> = {
  building: 'Checking fees…',
  sending: 'Sending…',
};

const isEvm = ({ family }: SendAsset) => family === 'evm';

type LineProps = { readonly recipient: Recipient; readonly isSettled: boolean };

/** Whom a typed name stands for, or what is wrong with the text. */
function RecipientLine({ recipient, isSettled }: LineProps) {
  if (recipient.kind === 'name') {
    const { name, address } = recipient;
    if (address === undefined) return <FieldNote>{t('Resolving {name}…', { name })}</FieldNote>;
    if (address === null) return <FormErrors errors={[t('Could not resolve that name.')]} />;
    const meaning = `${name} → ${shortAddr(address, 10, 8)}`;
    return <FieldNote>{meaning}</FieldNote>;
  }
  const isWrong = recipient.kind === 'no-address' && isSettled;
  return <FormErrors errors={isWrong ? [t('Enter a valid 0x address.')] : []} />;
}

function describeBalance(sender: SenderBalance, { symbol }: SendAsset): string {
  const { balance, decimals, isLastKnown, isLoading } = sender;
  if (decimals === null || (balance === null && isLoading)) return t('Loading…');
  if (balance === null) return t('Balance: unavailable');
  const variables = { balance: formatAmount(balance, decimals), symbol };
  return isLastKnown
    ? t('Balance: {balance} {symbol} (last known)', variables)
    : t('Balance: {balance} {symbol}', variables);
}

function useAmountErrors({ step, amount, isAmount, isCovered }: Props['send']): readonly string[] {
  const isSettled = useIsSettled(amount);
  const errors = [
    step.kind === 'refused' && step.reason,
    amount.trim() !== '' && !isAmount && isSettled && 'Enter a valid amount.',
    !isCovered && 'Amount exceeds balance.',
  ];
  return [...new Set(errors)].filter((error) => error !== false).map((error) => t(error));
}

const BOTTOM = 24;
const BUSY = { opacity: 0.5 };

const makeStyles = ({ muted, amber, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.xl, padding: space.gutter },
    fields: { gap: space.lg },
    warning: { ...TYPE.secondary, color: amber, marginTop: space.xs },
    end: { gap: space.md },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
