/*
 * Turns the end of a send flow into a result screen. Ending picks between two of them: a payment
 * sent without a delay gets the plain ResultView, and every other end goes to Trouble, which
 * explains what happened. For the latter it also looks for an earlier payment that holds this one
 * up and passes it on as a ready GoesFirst line. StageChange wraps both and is keyed by the kind
 * of the end, so a change of kind counts as a new stage.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { formatAmount } from '../../core/format/amount.ts';
import { shortAddr } from '../../core/format/short-address.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import { openLink } from '../../platform/links.ts';
import { RESULT_HEADING } from '../../platform/screen-reader.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { ResultView } from '../../ui/components/ResultView.tsx';
import { StageChange } from '../../ui/components/StageChange.tsx';
import { ChevronRight, Close, ExternalLink, Hourglass } from '../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { findByHash, findHoldUp } from '../engine/find-hold-up.ts';
import { Details } from './Details.tsx';
import { GoesFirst } from './GoesFirst.tsx';
import { describeEnd, type SendEnd as End, reasonOf } from './send-flow.ts';
import { sendScreenStyles } from './send-screen-styles.ts';

type Props = {
  readonly end: End;
  /** The payment, of which the amount and the recipient are shown. */
  readonly draft?: OutboxDraft;
  /** Opens the payment's row in the activity list of its coin. */
  readonly onShowPayment?: ((draft: OutboxDraft) => void) | undefined;
  /** The title if the network has accepted the payment. */
  readonly title?: string;
  /**
   * Used only on the screen of a payment that was sent without a delay, like the title. Trouble
   * takes its heading from the end itself.
   */
  readonly hashLabel?: string;
  readonly onDone: () => void;
};

/** The screen with the outcome of a payment. */
export const PaymentEnd = (props: Props) => (
  <StageChange changeKey={props.end.kind}>
    <Ending {...props} />
  </StageChange>
);

function Ending({ end, draft, onShowPayment, title = t('Sent'), hashLabel, onDone }: Props) {
  // A payment without a hash was never sent, so the activity list has no row for it.
  const onPress = 'hash' in end ? onShowPayment : undefined;
  // Without a draft this is undefined and React renders nothing in its place.
  const payment = draft && <PaymentLine draft={draft} onPress={onPress} />;
  // A sent payment with a delay was accepted but isn't through, so it is explained like the open
  // cases instead of being reported as done.
  if (end.kind !== 'sent' || end.delay) {
    // The outbox entry of this very payment, looked up by its hash and handed to findHoldUp beside
    // the draft. An end without a hash has no entry to look up.
    const own = 'hash' in end ? findByHash(end.hash) : undefined;
    const holdUp = draft ? findHoldUp(draft, reasonOf(end), own) : null;
    // The earlier payment opens through onShowPayment directly, not through onPress: it has a row
    // of its own even if the current payment was never sent.
    const first = holdUp && <GoesFirst payment={holdUp} onShow={onShowPayment} />;
    return <Trouble end={end} first={first} payment={payment} onDone={onDone} />;
  }
  // Only a sent payment without a delay gets here. Its hash is shortened, while Trouble prints the
  // full one for copying.
  const { hash, link } = end;
  return (
    <ResultView
      ok
      title={title}
      hash={shortAddr(hash, 10, 10)}
      hashLabel={hashLabel}
      explorerUrl={link}
      onDone={onDone}
    >
      {payment}
    </ResultView>
  );
}

type LineProps = {
  readonly draft: OutboxDraft;
  readonly onPress: ((draft: OutboxDraft) => void) | undefined;
};

/** The amount and the recipient, which a transaction hash doesn't tell. */
function PaymentLine({ draft, onPress }: LineProps) {
  const styles = useStyles(sendScreenStyles);
  // The amount is stored in base units: 5000000 with 6 decimals is shown as 5. The address is
  // shortened to fit the line.
  const { asset, amountBase, to } = draft;
  const text = t('{amount} to {address}', {
    amount: `${groupInt(formatAmount(amountBase, asset.decimals))} ${asset.symbol}`,
    address: shortAddr(to, 8, 8),
  });
  if (!onPress) return <Text style={styles.linkText}>{text}</Text>;
  return (
    <PressableScale accessibilityRole="button" onPress={() => onPress(draft)} style={styles.link}>
      <Text style={styles.linkText}>{text}</Text>
      <ChevronRight size={16} />
    </PressableScale>
  );
}

/** The outcome of a payment that failed, that has to wait, or whose state is unknown. */
function Trouble({
  end,
  first,
  payment,
  onDone,
}: Pick<Props, 'end' | 'onDone'> & { readonly first: ReactNode; readonly payment: ReactNode }) {
  const shared = useStyles(sendScreenStyles);
  const styles = useStyles(makeStyles);
  // The icons take their colour as a prop, so it is read from the theme here and not from a style.
  const { red, amber } = useT();
  // Some kinds of end have no delay property at all, so it has to be tested for before it is read.
  const delay = 'delay' in end ? end.delay : undefined;
  // Open means that the payment may still go through: no answer came, or it is delayed. This shows
  // an amber hourglass, and every other end a red cross on a red disc.
  const isOpen = end.kind === 'unanswered' || delay !== undefined;
  const { texts, details } = first ? describeEnd(end, '') : describeEnd(end);
  // The first text becomes the heading and the others are joined into one paragraph: of three
  // texts, the second and third end up below the title. The default keeps the heading a string if
  // the list is empty.
  const [fact = '', ...reasons] = texts.map((text) => t(text));
  return (
    <ScrollView style={shared.host} contentContainerStyle={styles.content}>
      <View style={[styles.disc, !isOpen && styles.lost]}>
        {isOpen ? <Hourglass size={30} color={amber} /> : <Close size={30} color={red} />}
      </View>
      <Text {...RESULT_HEADING} style={styles.title}>
        {fact}
      </Text>
      {reasons.length > 0 && (
        <Text selectable style={[shared.formErr, styles.centred]}>
          {reasons.join(' ')}
        </Text>
      )}
      {details !== null && <Details text={details} />}
      {first}
      {payment}
      {'hash' in end && (
        <>
          <Text selectable style={shared.sig}>
            {end.hash}
          </Text>
          <LinkToPage url={end.link} />
        </>
      )}
      <View style={styles.done}>
        <GoldButton title={t('Done')} onPress={onDone} />
      </View>
    </ScrollView>
  );
}

/** A link to the block explorer. It is left out if none is configured for the chain. */
function LinkToPage({ url }: { readonly url: string | null }) {
  const styles = useStyles(sendScreenStyles);
  if (!url) return null;
  return (
    <PressableScale accessibilityRole="link" onPress={() => openLink(url)} style={styles.link}>
      <ExternalLink size={16} />
      <Text style={styles.linkText}>{t('View on block explorer')}</Text>
    </PressableScale>
  );
}

/**
 * The content grows to the full height so that a short outcome sits in the middle, while a long
 * one can still scroll. The disc is amber unless `lost` is laid over it.
 */
const makeStyles = ({ text, redBg, amberBg, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    content: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.md,
      padding: space.xl,
    },
    disc: {
      width: 64,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: amberBg,
      borderRadius: pill,
    },
    lost: { backgroundColor: redBg },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    centred: { textAlign: 'center' },
    done: { alignSelf: 'stretch', marginTop: space.lg },
  });
