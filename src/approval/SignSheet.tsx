import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { TxWarning } from '../chains/evm/decode-call.ts';
import { t } from '../i18n/translate.ts';
import { useScreenSize } from '../platform/screen-size.ts';
import { BorderedButton } from '../ui/components/BorderedButton.tsx';
import { Contained } from '../ui/components/Contained.tsx';
import { FittedSheet } from '../ui/components/FittedSheet.tsx';
import { useStyles } from '../ui/theme.tsx';
import { toast } from '../ui/toast.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { chainLabel } from '../wallet/evm-chains.ts';
import { ApprovalBody } from './ApprovalBody.tsx';
import type { ApprovalMode, ApprovalRequest, HardOffer } from './approval-request.ts';
import { titleOf } from './approval-title.ts';
import { Banner } from './Banner.tsx';
import { unitsOf } from './DealCards.tsx';
import { countMissing } from './deal/add-up.ts';
import { EVERY_CHAIN } from './deal/deal.ts';
import { describeFee } from './describe-deal.ts';
import { FirstLines } from './FirstLines.tsx';
import { useReading } from './use-reading.ts';
import { type Review, useReview } from './use-review.ts';
import { doubtsAbout, warnOf, warnOfAllowance } from './warn-of.ts';

type Props = { readonly req: ApprovalRequest };

/**
 * The approval sheet, shown before every signature. The caller shows it as long as there is a request; the
 * sheet never closes by itself. Only its buttons decide, except that a request which can't be rendered is
 * refused. The sheet itself signs, sends and stores nothing.
 */
export function SignSheet({ req }: Props) {
  // A new key for each request resets all state of the sheet.
  const [shown, setShown] = useState({ req, place: 0 });
  if (shown.req !== req) setShown({ req, place: shown.place + 1 });
  return (
    <FittedSheet>
      <Approval key={shown.place} req={req} isFollowUp={shown.place > 0} />
    </FittedSheet>
  );
}

type ApprovalProps = Props & {
  /** True if this request replaced another one on the open sheet. */
  readonly isFollowUp: boolean;
};

/** If rendering fails, the buttons disappear too: the user can't approve a request that he can't see. */
function Approval({ req, isFollowUp }: ApprovalProps) {
  const styles = useStyles(makeStyles);
  const decision = useDecision(req, isFollowUp || req.isUnasked === true);
  const text = t("This request can't be shown, so it was refused.");
  // The caller closes the sheet at once, so the reason is shown as a toast.
  const refuse = () => decision.decide(false, 'soft') && toast(text, 'error');
  return (
    <Contained
      name="approval"
      onFail={refuse}
      fallback={
        <Text accessibilityRole="alert" style={styles.failure}>
          {text}
        </Text>
      }
    >
      <ApprovalContent req={req} decision={decision} />
    </Contained>
  );
}

type ContentProps = Props & { readonly decision: ReturnType<typeof useDecision> };

function ApprovalContent({ req, decision }: ContentProps) {
  const styles = useStyles(makeStyles);
  const { width, height } = useScreenSize();
  const review = useReview(req);
  const { isDecoding } = review;
  const warnings = warnOf(req, review);
  const { canDecide, decide, hearTap } = decision;
  const isClear = isClearDeal(req, review, warnings);
  const hasFold = review.deal !== null || (req.kind === 'tx-info' && req.trade !== undefined);
  const reading = useReading({
    isSettled: !isDecoding,
    isRestClear: isClear || (SIMPLE.includes(req.kind) && warnings.length === 0),
    slack: hasFold ? FOLD_HEIGHT : 0,
  });
  const isWhole = review.deal === null || countMissing(review.deal) === 0;
  const canApprove = canDecide && !isDecoding && reading.hasFinished && isWhole;
  const isFlat = width > height;
  const [isCrowded, setIsCrowded] = useState(false);
  // In landscape and in large type, another text in the footer would cover the recipient.
  const handOff = req.hard && <Text style={styles.aside}>{describeHandOff(req.hard)}</Text>;
  return (
    <>
      <ScrollView
        {...reading.props}
        // The keyboard focus starts at the request, not at a button.
        tabIndex={0}
        bounces={false}
        style={styles.scroller}
        contentContainerStyle={styles.content}
      >
        <Text accessibilityRole="header" style={styles.title}>
          {titleOf(req, review)}
        </Text>
        {warnings.map((warning) => (
          <Banner key={`${warning.code} ${warning.level}`} {...warning} />
        ))}
        <FirstLines
          req={req}
          review={review}
          isDangerous={warnings.some(({ level }) => level === 'danger')}
        />
        {isCrowded && !isFlat && handOff}
        <View onLayout={reading.hearRest} style={styles.rest}>
          <Circumstances req={req} deal={review.deal} />
          <ApprovalBody req={req} review={review} isClear={isClear} />
          {isFlat && handOff}
        </View>
      </ScrollView>
      <View
        onTouchStart={hearTap}
        onPointerDown={reading.hearTouch}
        onLayout={({ nativeEvent }) =>
          nativeEvent.layout.height > HIGHEST_FOOTER * height && setIsCrowded(true)
        }
        style={[styles.footer, isFlat && styles.flatFooter]}
      >
        <View style={styles.row}>
          <BorderedButton
            title={t('Reject')}
            style={styles.half}
            disabled={!canDecide}
            onPress={() => decide(false, 'soft')}
          />
          {reading.isReading && !isDecoding ? (
            <BorderedButton
              isPrimary
              style={styles.half}
              title={t('Read on')}
              onPress={reading.readOn}
            />
          ) : (
            <BorderedButton
              isPrimary
              style={styles.half}
              title={isDecoding ? t('Decoding…') : req.deferred ? t('Queue send') : t('Approve')}
              accessibilityLabel={t('Approve')}
              disabled={!canApprove}
              onPress={() => reading.isTapLate() || decide(true, 'soft')}
            />
          )}
        </View>
        {!isFlat && !isCrowded && handOff}
        {req.hard && (
          <BorderedButton
            title={t('Sign and hand off')}
            disabled={!canApprove}
            onPress={() => decide(true, 'hard')}
          />
        )}
      </View>
    </>
  );
}

/** The height of the last button, which unfolds the raw bytes. The user needn't scroll to it. */
const FOLD_HEIGHT = 60;

/** The footer's greatest height, as a share of the screen's height. */
const HIGHEST_FOOTER = 0.4;

/** Payments that consist of an amount and a recipient only. */
const SIMPLE: readonly ApprovalRequest['kind'][] = ['sol-tx', 'utxo-tx', 'account-tx'];

/** True if the first lines explain the request completely. */
function isClearDeal(
  req: ApprovalRequest,
  { deal, tokens }: Review,
  warnings: readonly TxWarning[],
): boolean {
  if (!deal?.isWhole) return false;
  const units = unitsOf(req, deal, tokens);
  // Doubts about a bridge's recipient don't count here, because the decoded values wouldn't resolve them
  // either.
  const doubts = doubtsAbout(deal);
  return (
    warnings.every(({ message }) => doubts.includes(message)) &&
    deal.allows.every((each) => warnOfAllowance(each, req, units).length === 0)
  );
}

/**
 * The buttons of a new request ignore taps for this long, because they may be meant for the previous
 * content.
 */
const TAP_REST_MS = 600;

function useDecision({ onDecide }: ApprovalRequest, isSurprise: boolean) {
  const [canDecide, setCanDecide] = useState(!isSurprise);
  const [earlyTaps, setEarlyTaps] = useState(0);
  const isDecided = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each early tap restarts the wait
  useEffect(() => {
    if (!isSurprise) return;
    const timer = setTimeout(() => setCanDecide(!isDecided.current), TAP_REST_MS);
    return () => clearTimeout(timer);
  }, [isSurprise, earlyTaps]);

  /** Returns false if the request was already decided. */
  function decide(approved: boolean, mode: ApprovalMode): boolean {
    if (isDecided.current) return false;
    isDecided.current = true;
    setCanDecide(false);
    onDecide(approved, mode);
    return true;
  }
  const hearTap = () => {
    if (!canDecide) setEarlyTaps(earlyTaps + 1);
  };
  return { canDecide, decide, hearTap };
}

type CircumstancesProps = Props & Pick<Review, 'deal'>;

/** The requesting site, the network, the network fee, and when the transaction will be sent. */
function Circumstances({ req, deal }: CircumstancesProps) {
  const styles = useStyles(makeStyles);
  // A signature can be valid on another network than the page's current one.
  const chainId = deal?.chainId ?? ('chainId' in req ? req.chainId : undefined);
  const chain = chainId !== undefined && chainId !== EVERY_CHAIN && chainLabel(chainId);
  const fee = (req.kind === 'evm-tx' && req.feeNote) || (deal && describeFee(deal));
  return (
    <>
      {!!req.origin && (
        <Text style={styles.fact}>{t('Requested by {origin}', { origin: req.origin })}</Text>
      )}
      {!!chain && <Text style={styles.fact}>{t('Network: {chain}', { chain })}</Text>}
      {!!fee && <Text style={styles.fact}>{t('Est. network fee: {fee} (max)', { fee })}</Text>}
      {req.kind === 'evm-tx' && !!req.feeSource && (
        <Text style={styles.aside}>{req.feeSource}</Text>
      )}
      {req.deferred && (
        <Text style={styles.note}>
          {t('Will send when you are back online. The network fee is set at send time.')}
        </Text>
      )}
      {req.deferred && !req.hard && (
        <Text style={styles.note}>
          {req.hardBlockedReason
            ? t(req.hardBlockedReason)
            : t(
                'Hand-off is not offered for this send: it needs fee data cached from a recent online visit. This send waits unsigned until you are back online.',
              )}
        </Text>
      )}
    </>
  );
}

const describeHandOff = ({ fee, expiresNote }: HardOffer): string =>
  [
    t('Sign and hand off signs now with the fee frozen at {fee}.', { fee }),
    expiresNote || t('It does not expire.'),
    t('Whoever you hand it to can read the payment, but can only deliver it.'),
  ].join(' ');

const makeStyles = ({ text, muted, goldDim, line, r, space }: ThemeTokens) =>
  StyleSheet.create({
    scroller: { flexGrow: 0, outlineStyle: 'solid', outlineWidth: 0 },
    content: { gap: space.sm, padding: space.lg, paddingTop: space.xl },
    rest: { gap: space.sm },
    title: { ...TYPE.title, color: muted, textAlign: 'center' },
    failure: { ...TYPE.body, color: text, textAlign: 'center', padding: space.xl },
    fact: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    aside: { ...TYPE.caption, color: muted, textAlign: 'center' },
    note: {
      ...TYPE.secondary,
      color: text,
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
      backgroundColor: goldDim,
      borderRadius: r,
    },
    footer: {
      gap: space.sm,
      padding: space.lg,
      borderTopWidth: 1,
      borderTopColor: line,
    },
    flatFooter: { flexDirection: 'row', justifyContent: 'center', gap: space.md },
    row: { flexGrow: 1, flexDirection: 'row', flexWrap: 'wrap', gap: space.md },
    half: { flex: 1 },
  });
