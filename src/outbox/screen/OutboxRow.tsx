import { type ComponentType, memo, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { addressPage } from '../../chains/explorer.ts';
import { shortAddr } from '../../core/format/short-address.ts';
import { en } from '../../core/text.ts';
import { showTime } from '../../i18n/dates.ts';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { CoinIcon } from '../../ui/CoinIcon.tsx';
import { Contained } from '../../ui/components/Contained.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import {
  goesOutByItself,
  isOutdatedCall,
  type OutboxEntry,
  type OutboxStatus,
} from '../engine/entry.ts';
import { findLater } from '../engine/find-hold-up.ts';
import { namePayment } from '../engine/name-payment.ts';
import { discardIntent, getOutbox, retryIntent, stopHardSend } from '../engine/outbox.ts';
import { delayOf } from '../engine/payment.ts';
import { openSignatures, signaturesOf } from '../engine/signatures.ts';
import {
  ABOVE_GAP,
  AFTER_STOPPED,
  describeTrouble,
  factOf,
  OTHER_WAITS,
} from '../engine/trouble-texts.ts';
import { adviseAgainstLoss } from '../families/cautions.ts';
import { paymentLink } from '../families/families.ts';
import { Details } from '../form/Details.tsx';
import { GoesFirst } from '../form/GoesFirst.tsx';
import { HAND_OFFS } from '../hand-off/hand-offs.ts';

type Action = {
  readonly label: string;
  readonly isDestructive?: boolean;
  readonly run: (id: string) => void;
  readonly done?: string;
};

const RETRY: Action = { label: en('Retry'), run: retryIntent };
const CANCEL: Action = {
  label: en('Cancel send'),
  isDestructive: true,
  run: discardIntent,
  done: en('Removed from the queue'),
};
const DISCARD: Action = { ...CANCEL, label: en('Discard') };
const STOP: Action = {
  label: en('Stop trying to send'),
  isDestructive: true,
  run: stopHardSend,
  done: en('This app stopped trying. The signed payment may still be delivered by a courier.'),
};

const ACTIONS: Record<OutboxEntry['kind'], Record<OutboxStatus, readonly Action[]>> = {
  intent: { queued: [CANCEL], sending: [], parked: [RETRY, DISCARD], stuck: [], behind: [] },
  hard: { queued: [STOP], sending: [], parked: [RETRY, STOP], stuck: [], behind: [] },
};

/**
 * The buttons for a payment. Only "Discard" is left if another try is impossible: a hand-off or a contract
 * call has ended, a call is out of date, or the record is damaged.
 */
function actionsOf(entry: OutboxEntry): readonly Action[] {
  const { kind, status, end } = entry;
  const isOver =
    kind === 'hard' ? !!end : entry.isDamaged || (entry.isCall && (!!end || isOutdatedCall(entry)));
  return status === 'parked' && isOver ? [DISCARD] : ACTIONS[kind][status];
}

const STATUS_TEXTS: Readonly<Record<OutboxStatus, string>> = en({
  queued: 'Queued',
  sending: 'Sending',
  parked: 'Needs attention',
  stuck: 'Needs attention',
  behind: 'Waiting',
});

/**
 * Lets the user raise the fee of a stuck payment, cancel a contract call that is out of date, or cancel
 * another app's transaction that holds the payment up.
 */
export type RaiseFee = ComponentType<{ readonly entry: OutboxEntry }>;

type Props = {
  readonly entry: OutboxEntry;
  /** Why the payment isn't in a block yet, in English; absent if nothing is known to hold it up. */
  readonly reason?: string | undefined;
  /** The earlier payment that must be mined first. */
  readonly holdUp?: OutboxEntry | null;
  readonly onShow?: (entry: OutboxEntry) => void;
  readonly RaiseFee?: RaiseFee | undefined;
};

/** A waiting payment, with buttons for what the user can do about it. */
export const OutboxRow = memo((props: Props) => (
  <Contained name="queued payment" of={props.entry}>
    <Row {...props} />
  </Contained>
));

/** Reasons that a payment has while it is still queued. */
const WAITING: readonly string[] = [OTHER_WAITS, ABOVE_GAP, AFTER_STOPPED];

function Row({ entry, reason = '', holdUp, onShow, RaiseFee }: Props) {
  const styles = useStyles(makeStyles);
  const { gold } = useT();
  const { asset, status, kind, queuedAt } = entry;
  const actions = actionsOf(entry);
  const delay = delayOf(status);
  const isWaiting = !!delay || (status !== 'parked' && WAITING.includes(reason));
  // A payment that only waits for an earlier one of this app needs no higher fee.
  const canRaise =
    status === 'stuck' || (status === 'behind' && (!holdUp || isOutdatedCall(entry)));
  return (
    <View style={styles.row}>
      <View style={styles.top}>
        <CoinIcon
          symbol={asset.symbol}
          assetKey={asset.key}
          color={gold}
          size={28}
          chainId={asset.family === 'evm' ? asset.chainId : undefined}
        />
        <View style={styles.main}>
          <View style={styles.head}>
            <Text style={styles.amount}>{namePayment(entry)}</Text>
            <StatusChip status={goesOutByItself(entry) ? 'behind' : status} />
          </View>
          <Text style={styles.detail}>
            {t('To {address}', { address: shortAddr(entry.to, 8, 8) })}
          </Text>
          {queuedAt > 0 && <Text style={styles.detail}>{showTime(queuedAt)}</Text>}
          {kind === 'hard' && (
            <Text style={styles.detail}>{t('Fee frozen at {fee}.', { fee: entry.frozenFee })}</Text>
          )}
        </View>
      </View>
      {status === 'parked' && <Trouble entry={entry} reason={holdUp ? '' : reason} />}
      {isWaiting && !holdUp && <Text style={styles.detail}>{t(reason)}</Text>}
      {holdUp && <GoesFirst payment={holdUp} onShow={onShow} />}
      {kind === 'intent' && <Signature entry={entry} />}
      {kind === 'hard' && (status === 'parked' || delay) && <TransactionLink entry={entry} />}
      {canRaise && RaiseFee && <RaiseFee entry={entry} />}
      {actions.length > 0 && <Actions entry={entry} actions={actions} />}
    </View>
  );
}

type TroubleProps = {
  readonly entry: OutboxEntry;
  /** In English; empty if the row already names the earlier payment that this one waits for. */
  readonly reason: string;
};

/** Tells why the payment isn't in the network. The text begins with whether anything was sent. */
function Trouble({ entry, reason }: TroubleProps) {
  const styles = useStyles(makeStyles);
  const { attempts } = entry;
  const { texts, details } = describeTrouble(factOf(entry), reason);
  const advice = adviseAgainstLoss(entry);
  return (
    <>
      <Text style={goesOutByItself(entry) ? styles.detail : styles.error}>
        {[...texts, ...(advice === null ? [] : [advice])].map((text) => t(text)).join(' ')}
      </Text>
      {attempts > 0 && (
        <Text style={styles.detail}>{t('Tried {count} times', { count: attempts + 1 })}</Text>
      )}
      {details !== null && <Details text={details} />}
    </>
  );
}

export function StatusChip({ status }: { readonly status: OutboxStatus }) {
  const styles = useStyles(makeStyles);
  return <Text style={[styles.chip, styles[status]]}>{t(STATUS_TEXTS[status])}</Text>;
}

/** Tells whether the payment is signed, so that it may still go through, and links to its transaction. */
function Signature({ entry }: { readonly entry: OutboxEntry }) {
  const styles = useStyles(makeStyles);
  return (
    <>
      <TransactionLink entry={entry} />
      {openSignatures(entry).length > 0 && !delayOf(entry.status) && (
        <Text style={styles.note}>
          {t('Signed - it may still go through, even after you discard it here.')}
        </Text>
      )}
      {signaturesOf(entry).length === 0 && entry.status !== 'parked' && (
        <Text style={styles.note}>
          {HAND_OFFS[entry.family]
            ? t(
                'Unsigned - only this phone can deliver it when back online. To hand a payment to another phone, choose Sign and hand off when you send.',
              )
            : t('Unsigned - only this phone can deliver it when back online.')}
        </Text>
      )}
    </>
  );
}

type ActionsProps = { readonly entry: OutboxEntry; readonly actions: readonly Action[] };

/** The payment's buttons. Before the user gives a payment up, he reads which later ones depend on it. */
function Actions({ entry, actions }: ActionsProps) {
  const styles = useStyles(makeStyles);
  const [asked, setAsked] = useState<Action | null>(null);
  const later = asked && actions.includes(asked) ? findLater(entry) : [];

  function press(action: Action): void {
    // The row may be out of date: once the outbox has begun to send the payment, it can't be cancelled.
    if (!getOutbox().includes(entry)) return;
    const isAnswered = action === asked && later.length > 0;
    if (action.isDestructive && !isAnswered && findLater(entry).length > 0) setAsked(action);
    else perform(action, entry);
  }
  return (
    <>
      {later.length > 0 && (
        <Text accessibilityRole="alert" style={styles.error}>
          {t(
            'Later payments from this wallet wait for this one: {payments}. If you stop it, make any other payment from this wallet: then they go through, too.',
            { payments: later.map(namePayment).join(', ') },
          )}
        </Text>
      )}
      <View style={styles.actions}>
        {actions
          .filter((action) => later.length === 0 || action === asked)
          .map((action) => (
            <RowButton
              key={action.label}
              title={t(action.label)}
              isDestructive={action.isDestructive}
              onPress={() => press(action)}
            />
          ))}
        {later.length > 0 && <RowButton title={t('Keep it')} onPress={() => setAsked(null)} />}
      </View>
    </>
  );
}

function perform({ run, done }: Action, entry: OutboxEntry): void {
  run(entry.id);
  const mayGoThrough = entry.kind === 'intent' && openSignatures(entry).length > 0;
  if (run === discardIntent && mayGoThrough) {
    toast(t('Removed from the queue. The signed payment may still go through.'));
  } else if (done) toast(t(done));
}

type RowButtonProps = {
  readonly title: string;
  readonly isDestructive?: boolean | undefined;
  readonly onPress: () => void;
};

export function RowButton({ title, isDestructive = false, onPress }: RowButtonProps) {
  const styles = useStyles(makeStyles);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        isDestructive && styles.destructive,
        pressed && styles.pressed,
      ]}
    >
      <Text style={[styles.buttonText, isDestructive && styles.destructiveText]}>{title}</Text>
    </Pressable>
  );
}

/**
 * A link to the block explorer, which the texts of failed payments refer to. It shows the transaction, or
 * the account if the record is damaged.
 */
function TransactionLink({ entry }: { readonly entry: OutboxEntry }) {
  const styles = useStyles(makeStyles);
  const { asset, fromAddress } = entry;
  const isDamaged = entry.kind === 'intent' && entry.isDamaged;
  const account = isDamaged ? addressPage(asset.family, fromAddress, asset.chainId) : null;
  const url = paymentLink(entry) ?? account;
  if (!url) return null;
  return (
    <Pressable accessibilityRole="link" onPress={() => openLink(url)} style={styles.link}>
      <Text style={styles.buttonText}>{t('View on block explorer')}</Text>
    </Pressable>
  );
}

const makeStyles = (tokens: ThemeTokens) => {
  const { text, muted, red, gold, goldText, line, lineGold, goldDim, pill, space } = tokens;
  return StyleSheet.create({
    row: { padding: space.lg, gap: space.sm },
    top: { flexDirection: 'row', gap: space.md },
    main: { flex: 1, gap: 2 },
    head: { flexDirection: 'row', gap: space.sm },
    amount: { ...TYPE.bodyEmphasis, flex: 1, color: text },
    detail: { ...TYPE.secondary, color: muted },
    chip: {
      ...TYPE.caption,
      alignSelf: 'flex-start',
      paddingHorizontal: space.sm,
      paddingVertical: 3,
      borderWidth: 1,
      borderRadius: pill,
    },
    queued: { color: muted, borderColor: line },
    sending: { color: goldText, borderColor: gold },
    parked: { color: red, borderColor: red },
    stuck: { color: red, borderColor: red },
    behind: { color: muted, borderColor: line },
    error: { ...TYPE.secondary, color: red },
    note: { ...TYPE.caption, color: muted },
    actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm, marginTop: space.xs },
    button: {
      maxWidth: '100%',
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: space.lg,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    pressed: { backgroundColor: goldDim },
    buttonText: { ...TYPE.bodyEmphasis, color: goldText },
    destructive: { borderColor: red },
    destructiveText: { color: red },
    // The link is high enough for a finger, without moving the texts around it.
    link: {
      minHeight: 44,
      justifyContent: 'center',
      alignSelf: 'flex-start',
      marginVertical: -space.sm,
    },
  });
};
