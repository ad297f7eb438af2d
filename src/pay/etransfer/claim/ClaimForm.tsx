/*
 * Draws the two forms of a claim: first the security code, if the sender has set one, then the
 * details with the destination address. Neither form keeps state of its own. What the user types,
 * the error and the busy flag live in the shared `claiming` object, and the buttons call its
 * `unlock` or `submit`. The caller decides which form is shown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isValidEvmAddress } from '../../../core/evm-address.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { FormErrors } from '../../../outbox/form/FormErrors.tsx';
import { EmptyCard } from '../../../ui/components/EmptyCard.tsx';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { copyText } from '../../../ui/copy-text.ts';
import { RedPacket } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { Notice } from '../../Notice.tsx';
import { TransferPage } from '../TransferPage.tsx';
import type { ClaimAnswer } from './claim-door.ts';
import type { Claiming } from './use-claim.ts';

/** Asks for the sender's security code. Without it no details are shown. */
export function CodeForm({ claiming }: { readonly claiming: Claiming }) {
  // `error` is an English text that is translated only when it is drawn. While `isBusy` is true
  // the button is disabled, so a second press can't start another `unlock`.
  const { passphrase, setPassphrase, error, isBusy, unlock } = claiming;
  return (
    <TransferPage>
      <SectionLabel>{t('You have received funds')}</SectionLabel>
      <View>
        <FieldLabel>{t('Security code')}</FieldLabel>
        <TextField
          mono
          value={passphrase}
          onChange={setPassphrase}
          placeholder="••••"
          accessibilityLabel={t('Security code')}
        />
        <FormErrors errors={error ? [t(error)] : []} />
      </View>
      <GoldButton
        title={isBusy ? t('Opening...') : t('Open transfer')}
        disabled={isBusy}
        onPress={() => void unlock()}
      />
    </TransferPage>
  );
}

type Props = {
  readonly claiming: Claiming;
  /**
   * Goes back unchanged to `submit`. Its `needs_code` decides whether the field for the claim code
   * appears.
   */
  readonly answer: ClaimAnswer;
  /**
   * If it is empty, or already is the destination, the button that fills it in is hidden.
   */
  readonly address: string;
  /** The transfer came in a chat. */
  readonly isGift: boolean;
  /** The user has sent this transfer himself. */
  readonly isSender: boolean;
};

/**
 * Shows what was sent and collects what a claim needs. A missing claim code doesn't disable the
 * button here; an invalid address does.
 */
export function ClaimForm({ claiming, answer, address, isGift, isSender }: Props) {
  const styles = useStyles(makeStyles);
  // The address field is multiline, so line breaks are removed before `setDestination` stores the
  // text. An address pasted in two lines thus becomes one again. Spaces are kept.
  const { code, setCode, destination, setDestination, error, isBusy, submit } = claiming;
  // `expiry` is cut to its first ten characters, the day as the service wrote it. It isn't
  // converted to the phone's time zone.
  const { amount, symbol, sender, expiry, memo } = answer;
  const isAddress = isValidEvmAddress(destination);
  // An address has 42 characters: "0x" and 40 hex digits. A shorter text counts as still being
  // typed, so at 41 characters the button is merely disabled, and at 42 with a wrong character the
  // message appears. While it shows, it takes the place of `error`, because there is room for one
  // of them.
  const isMistyped = destination.trim().length >= 42 && !isAddress;
  return (
    <TransferPage>
      <SectionLabel>{isSender ? t('Transfer') : t('You have received funds')}</SectionLabel>
      {isSender && <Notice text={t('You sent this yourself. If you claim it, nobody else can.')} />}
      <EmptyCard
        icon={isGift ? <RedPacket size={26} /> : undefined}
        title={`${amount} ${symbol}`}
        hint={t('From {sender}. Available until {date}.', { sender, date: toDay(expiry) })}
      />
      {!!memo && (
        <Text selectable style={styles.memo}>
          {memo}
        </Text>
      )}
      {answer.needs_code && (
        <View>
          <FieldLabel>{t('Claim code (from the sender)')}</FieldLabel>
          <TextField
            mono
            autoCapitalize="characters"
            value={code}
            onChange={setCode}
            placeholder="XXXX-XXXX"
            accessibilityLabel={t('Claim code (from the sender)')}
          />
        </View>
      )}
      <View>
        <FieldLabel>{t('Your wallet address')}</FieldLabel>
        <TextField
          mono
          multiline
          value={destination}
          onChange={(text) => setDestination(text.replace(/[\r\n]/g, ''))}
          placeholder="0x..."
          accessibilityLabel={t('Your wallet address')}
        />
        <View style={styles.actions}>
          {!!address && destination !== address && (
            <TextButton
              title={t('Use this wallet ({address})', { address: shortAddr(address, 6) })}
              accessibilityLabel={t('Use this wallet')}
              onPress={() => setDestination(address)}
            />
          )}
          <TextButton
            title={t('Copy')}
            disabled={destination === ''}
            onPress={() => void copyText(destination)}
          />
        </View>
        <FormErrors
          errors={isMistyped ? [t('Enter a valid 0x address.')] : error ? [t(error)] : []}
        />
      </View>
      <GoldButton
        title={isBusy ? t('Claiming...') : t('Claim funds')}
        disabled={isBusy || !isAddress}
        onPress={() => void submit(answer)}
      />
      <Text style={styles.note}>
        {t('You receive the full amount. The sender pays the fee and the network cost.')}
      </Text>
    </TransferPage>
  );
}

/** With non-breaking hyphens, so that the date isn't split between two lines. */
const toDay = (time: string): string => time.slice(0, 10).replaceAll('-', '\u2011');

/**
 * `actions` may wrap, since the button with the shortened address and the copy button can be too
 * wide for one row. Its negative margin lets the row reach `space.md` beyond the field on both
 * sides.
 */
const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    memo: { ...TYPE.body, color: text, textAlign: 'center' },
    actions: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -space.md },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
