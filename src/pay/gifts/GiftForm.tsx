/*
 * Draws the form for a new gift. The typed values, the funds and the readiness all live in the
 * flow that the caller passes in; each edit goes back through its change function, and the view
 * then renders from the updated fields. The Continue button either starts the creation or, while
 * the user is signed out, leads to the sign-in.
 */
import { StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../core/format/short-address.ts';
import { t } from '../../i18n/translate.ts';
import { FieldNote } from '../../outbox/form/FieldNote.tsx';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { SegmentedControl } from '../../ui/components/SegmentedControl.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { FundsNotes } from '../etransfer/FundsNotes.tsx';
import { AssetPills } from '../etransfer/send/AssetPills.tsx';
import { useIsSignedOut } from '../etransfer/sign-in-state.ts';
import { TransferPage } from '../etransfer/TransferPage.tsx';
import { AmountEntry, ExpiryPicker } from '../etransfer/transfer-fields.tsx';
import { SignInNotice } from '../PayNotices.tsx';
import { LUCKY_MAX_SHARES, LUCKY_MIN_SHARES } from './lucky-draw.ts';
import type { GiftMode } from './send-gift.ts';
import type { GiftFlow } from './use-gift.ts';

/**
 * Both ends count, hence the + 1: limits of 2 and 5, for instance, would give '2', '3', '4' and
 * '5'. They are strings because the segments work with strings; the handler turns the chosen one
 * back into a number.
 */
const SHARE_COUNTS = Array.from({ length: LUCKY_MAX_SHARES - LUCKY_MIN_SHARES + 1 }, (_, at) =>
  String(LUCKY_MIN_SHARES + at),
);

/** The longest text that the pay service stores. */
const MOST_GREETING = 191;

type Props = {
  readonly flow: GiftFlow;
  /**
   * Only 'packet' shows the greeting field. The number of shares depends on flow.isDraw instead,
   * so a packet can appear without that choice.
   */
  readonly mode: GiftMode;
  /**
   * Shown in shortened form below the button. The form doesn't pass it to create, so changing it
   * here alone wouldn't change who pays.
   */
  readonly address: string;
  /**
   * Called from the notice at the top and, while signed out, from the Continue button too.
   */
  readonly onSignIn: () => void;
};

export function GiftForm({ flow, mode, address, onSignIn }: Props) {
  const styles = useStyles(makeStyles);
  // change receives just the edited field, such as { amount: '5' }, so it has to keep the others.
  // exceeded is the most that the chosen number of shares can hold, and is empty while the amount
  // fits; it becomes an error next to the amount.
  const { fields, change, exceeded } = flow;
  // Being signed out doesn't enable the button: flow.isReady must hold in both cases, so the user
  // completes the form first and signs in afterwards.
  const isSignedOut = useIsSignedOut();
  // One number feeds the selected segment, the note below it and the error about the limit, so the
  // three can't disagree.
  const n = fields.shareCount;
  // The expiry options leave out the '30d' that ExpiryPicker offers by default. A caller that sets
  // fields.expiry to it would have a value with no matching segment.
  return (
    <TransferPage>
      <SectionLabel>{t('New red packet')}</SectionLabel>
      {isSignedOut && <SignInNotice onSignIn={onSignIn} />}
      <View style={styles.fields}>
        {mode === 'packet' && (
          <View>
            <FieldLabel>{t('Greeting')}</FieldLabel>
            <TextField
              value={fields.greeting}
              onChange={(greeting) => change({ greeting })}
              maxLength={MOST_GREETING}
              autoCapitalize="sentences"
              placeholder={t('Best wishes!')}
              accessibilityLabel={t('Greeting')}
            />
          </View>
        )}
        <AmountEntry value={fields.amount} onChange={(amount) => change({ amount })}>
          <FundsNotes
            funds={flow.funds}
            errors={
              exceeded ? [t('{n} shares hold at most {amount}.', { n, amount: exceeded })] : []
            }
          />
        </AmountEntry>
        <View>
          <FieldLabel>{t('Asset')}</FieldLabel>
          <AssetPills value={fields.asset} onChange={(key) => change({ asset: key })} />
        </View>
        {flow.isDraw && (
          <View>
            <FieldLabel>{t('Shares (lucky draw)')}</FieldLabel>
            <SegmentedControl
              options={SHARE_COUNTS}
              value={String(n)}
              onChange={(count) => change({ shareCount: Number(count) })}
              nameFor={(count) => t('{n} surprise shares', { n: count })}
              accessibilityLabel={t('Shares (lucky draw)')}
            />
            <FieldNote>
              {t(
                'The amount splits into {n} surprise shares. Whoever opens first gets a random one.',
                { n },
              )}
            </FieldNote>
          </View>
        )}
        <ExpiryPicker
          options={['1h', '24h', '7d']}
          value={fields.expiry}
          onChange={(expiry) => change({ expiry })}
        />
      </View>
      <GoldButton
        title={t('Continue')}
        disabled={!flow.isReady}
        // Sending needs a sign-in. The typed values are still there afterwards.
        onPress={isSignedOut ? onSignIn : () => void flow.create()}
      />
      <Text style={styles.note}>
        {`${t('From {address}', { address: shortAddr(address, 6) })} · ${t('Recipients always receive the full amount. Fees apply when a transfer is delivered.')}`}
      </Text>
    </TransferPage>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    fields: { gap: space.lg, marginBottom: space.sm },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
