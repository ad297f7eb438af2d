/*
 * Shows one sent transfer with its state, facts and claim code, and decides which actions the user
 * may take. The buttons pass two filters, first the table of states and then `isOffered`, which
 * knows what the state alone can't tell. A press runs the action at once, unless it would end a
 * transfer that may already have been paid; then the doubt is kept in state and a question comes
 * first. Either way the action leaves through `onAct` or `onReissue`, and the row itself changes
 * only when the parent passes a new one.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatCode } from '../../../core/claims.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { FullAddress } from '../../../ui/components/FullAddress.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { type EtransferAsset, findEtransferAsset } from '../../../wallet/etransfer-assets.ts';
import type { EtransferRow } from '../answers.ts';
import { describeAmount } from '../describe-amount.ts';
import { isOwnDirect } from '../etransfer-store.ts';
import { Question } from '../Question.tsx';
import { DISCARDED_TEXT, stageOf } from '../release/payment-stage.ts';
import type { EtransferAction } from '../requests.ts';
import { useTopUp } from '../use-top-up.ts';

type Props = {
  readonly row: EtransferRow;
  /** The claim code, if this phone knows it. */
  readonly code: string | undefined;
  /** The transfer was claimed, but this phone can't check the claim. */
  readonly isUnknown: boolean;
  readonly isActing: boolean;
  readonly onAct: (action: EtransferAction) => void;
  readonly onReissue: () => void;
};

/**
 * The keys are the service's states, typed as plain strings because the service may send one that
 * isn't listed here. Such a state is shown as it came.
 */
const STATUSES: Readonly<Record<string, string>> = en({
  open: 'Awaiting claim',
  awaiting_release: 'Awaiting release',
  releasing: 'Sending',
  delivered: 'Delivered',
  insufficient: 'Needs top-up',
  code_mismatch: 'Wrong code',
  failed: 'Failed',
  expired: 'Expired',
  cancelled: 'Cancelled',
  declined: 'Declined',
  locked: 'Locked',
});

/**
 * 'reissue' is no request to the pay service but a step in the app, so it is added here and goes
 * to `onReissue`.
 */
type RowAction = EtransferAction | 'reissue';

/** The buttons of a transfer, with the states in which they are shown. */
const ACTIONS: readonly (readonly [
  title: string,
  action: RowAction,
  statuses: readonly string[],
])[] = [
  [
    en('Cancel'),
    'etransfer-cancel',
    ['open', 'awaiting_release', 'insufficient', 'code_mismatch', 'locked'],
  ],
  [en('Send to another email'), 'reissue', ['open', 'insufficient', 'code_mismatch', 'locked']],
  [en('Unlock'), 'etransfer-unlock', ['locked']],
  [en('Resend email'), 'etransfer-resend-email', ['open', 'code_mismatch']],
];

/**
 * The states in which the claim code is shown. A wrong code leaves the transfer claimable, so the
 * user may need to pass the code on again.
 */
const CLAIMABLE = ['open', 'code_mismatch'];
/** The states in which the expiry date is shown. It doesn't matter in any other. */
const EXPIRING = [...CLAIMABLE, 'locked'];

/** Actions that stop the payment to the recipient. A payment that was already made can't be taken back. */
const ENDINGS: readonly RowAction[] = ['etransfer-cancel', 'reissue'];

/** A transfer and the buttons for it. */
export function TransferRow({ row, code, isUnknown, isActing, onAct, onReissue }: Props) {
  const styles = useStyles(makeStyles);
  const { amount, asset, status, recipient_email, expiry, destination, release_hash } = row;
  // The action that waits for an answer, together with the warning to show. Null means that no
  // question is open.
  const [asked, setAsked] = useState<{ readonly action: RowAction; readonly doubt: string } | null>(
    null,
  );
  // For example, an 'insufficient' transfer gets Cancel and 'Send to another email' from the
  // table. If this phone doesn't know its code and it isn't an own direct transfer, `isOffered`
  // removes the second, and only Cancel is left.
  const actions = ACTIONS.filter(
    ([, action, statuses]) => statuses.includes(status) && isOffered(action, row, code),
  );
  // The question's confirm button calls this and not `press`, which would find the same doubt and
  // ask again.
  const act = (action: RowAction) => (action === 'reissue' ? onReissue() : onAct(action));

  function press(action: RowAction): void {
    // The doubt is looked up at the moment of the press, not while drawing, and only for actions
    // that end the transfer. Unlocking or resending an e-mail can't cause a second payment, so
    // these run at once.
    const doubt = ENDINGS.includes(action) ? findDoubt(row, code) : null;
    if (doubt) setAsked({ action, doubt });
    else act(action);
  }

  // An empty e-mail address and an unsuitable state both give a falsy entry, which the filter
  // drops so that no stray separator is drawn. The first ten characters of '2030-01-02 03:04:05'
  // are the date '2030-01-02'.
  const facts = [
    recipient_email,
    EXPIRING.includes(status) && t('Expires {date}', { date: expiry.slice(0, 10) }),
  ].filter(Boolean);
  // Undefined for an asset that the app doesn't know. The top-up reason is then left out, because
  // it can't be worked out without the asset.
  const info = findEtransferAsset(asset);
  // `hasOwn` keeps a state named like an inherited property, such as 'constructor', from finding
  // something that isn't a label.
  const label = Object.hasOwn(STATUSES, status) ? (STATUSES[status] ?? '') : status;
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{`${describeAmount(amount, asset)} · ${t(label)}`}</Text>
      {facts.length > 0 && <Text style={styles.fact}>{facts.join(' · ')}</Text>}
      {code && CLAIMABLE.includes(status) && (
        <Text selectable style={styles.code}>
          {t('Claim code: {code}', { code: formatCode(code) })}
        </Text>
      )}
      {[destination, release_hash].filter(Boolean).map((text) => (
        <FullAddress key={text} address={text} style={styles.hash} />
      ))}
      {status === 'insufficient' && info && <TopUpReason asset={info} amount={amount} />}
      {isUnknown && (
        <Text style={styles.fact}>
          {t('Only the phone that made this transfer can release it.')}
        </Text>
      )}
      {actions.length > 0 && (
        <View style={styles.actions}>
          {actions.map(([title, action]) => (
            <TextButton
              key={action}
              title={t(title)}
              disabled={isActing}
              onPress={() => press(action)}
            />
          ))}
        </View>
      )}
      {asked && (
        <Question
          text={t(asked.doubt)}
          action={asked.action === 'reissue' ? t('Send to another email') : t('Cancel transfer')}
          onConfirm={() => act(asked.action)}
          onClose={() => setAsked(null)}
        />
      )}
    </View>
  );
}

type TopUpProps = { readonly asset: EtransferAsset; readonly amount: string };

/**
 * A component of its own because `useTopUp` is a hook and may not be called conditionally. This
 * way it runs only for rows that need a top-up. An empty reason draws nothing.
 */
function TopUpReason({ asset, amount }: TopUpProps) {
  const styles = useStyles(makeStyles);
  const reason = useTopUp(asset, amount);
  return reason !== '' && <Text style={styles.fact}>{reason}</Text>;
}

/** Whether another phone may have paid a claimed transfer, and the pay service doesn't know it yet. */
const isPaidElsewhere = ({ status, app_ref }: EtransferRow, code: string | undefined): boolean =>
  ['awaiting_release', 'insufficient'].includes(status) &&
  code === undefined &&
  !isOwnDirect(app_ref);

function isOffered(action: RowAction, row: EtransferRow, code: string | undefined): boolean {
  // Sending to another address would risk paying twice, so it isn't offered at all when another
  // phone may have paid. Cancelling stays possible, but `findDoubt` makes it ask first.
  if (action === 'reissue') return !isPaidElsewhere(row, code);
  // A gift in a chat has no e-mail address.
  return action !== 'etransfer-resend-email' || row.recipient_email !== '';
}

/** A warning in English if the transfer may have been paid without the pay service's knowledge. */
function findDoubt(row: EtransferRow, code: string | undefined): string | null {
  // This comes first because it concerns a payment that this phone has no knowledge of, whereas
  // the stage below is looked up by the transfer's own reference. The text stays in English here
  // and is translated when the question is drawn.
  if (isPaidElsewhere(row, code)) {
    return en('Another phone of yours may have paid this transfer. Cancel it only if none has.');
  }
  return stageOf(row.app_ref) === 'written-off' ? DISCARDED_TEXT : null;
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { gap: space.xs, padding: space.lg },
    title: { ...TYPE.bodyEmphasis, color: text },
    fact: { ...TYPE.secondary, color: muted },
    code: { ...TYPE.secondary, color: text },
    hash: { alignSelf: 'flex-start', textAlign: 'left' },
    actions: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -12, marginBottom: -8 },
  });
