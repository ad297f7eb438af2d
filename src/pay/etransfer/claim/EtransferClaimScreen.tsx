/*
 * Shows a transfer to its recipient, with one view for each phase of the claim. `useClaim` owns
 * the phase and the typed values, and the views below draw them and call back into it. An open
 * transfer is a card, which may first ask for the security code. Once claimed it waits for the
 * sender's phone, and it ends as delivered or, if it can't be claimed, as dead.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../../core/format/short-address.ts';
import { msSince } from '../../../core/ms-since.ts';
import { t } from '../../../i18n/translate.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyCard } from '../../../ui/components/EmptyCard.tsx';
import { FullAddress } from '../../../ui/components/FullAddress.tsx';
import { ResultView } from '../../../ui/components/ResultView.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { StageChange } from '../../../ui/components/StageChange.tsx';
import { copyText } from '../../../ui/copy-text.ts';
import { Hourglass } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useIsLate } from '../../../ui/use-is-late.ts';
import { claimUrl } from '../coded-transfer.ts';
import { getEtransferStore } from '../etransfer-store.ts';
import { Waiting } from '../progress.tsx';
import { TransferPage } from '../TransferPage.tsx';
import { ClaimForm, CodeForm } from './ClaimForm.tsx';
import type { ClaimAnswer } from './claim-door.ts';
import { type Claiming, type ClaimTarget, useClaim } from './use-claim.ts';

/**
 * The `ClaimTarget` part brings `token`, `via` and `draw`. The whole object is handed to
 * `useClaim`.
 */
type Props = ClaimTarget & {
  /** The user's own address, offered as the destination. */
  readonly address: string;
  readonly sessionToken: SessionToken;
  /**
   * Called from the result views of a delivered or dead transfer. The other phases don't use it.
   */
  readonly onBack: () => void;
};

/** Claims money that was sent by a link or in a chat. */
export function EtransferClaimScreen(props: Props) {
  // Called above `StageChange`, so that the claim's state doesn't depend on the views that are
  // swapped below it.
  const claiming = useClaim(props, props.address, props.sessionToken);
  const { phase } = claiming;
  // The code form and the claim form both belong to the kind `card`. Without a key of its own for
  // the locked one, going from one to the other wouldn't count as a change of stage.
  const isLocked = phase.kind === 'card' && phase.answer.need_passphrase;
  return (
    <StageChange changeKey={isLocked ? 'locked' : phase.kind}>
      <Contained name="transfer to claim" of={phase}>
        <PhaseView claiming={claiming} {...props} />
      </Contained>
    </StageChange>
  );
}

function PhaseView({
  claiming,
  token,
  via,
  draw,
  address,
  onBack,
}: Props & { readonly claiming: Claiming }) {
  const styles = useStyles(makeStyles);
  const { phase } = claiming;
  // There is no default case, so a new kind of phase needs its own case here or it has no view.
  switch (phase.kind) {
    case 'loading':
      return (
        <Waiting
          caption={t('Claim your funds')}
          title={t('Opening your transfer...')}
          hint={claimUrl(token)}
        />
      );
    // The text is one of the fixed English ones or the error that the service sent.
    case 'dead':
      return <ResultView ok={false} title={t(phase.text)} onDone={onBack} />;
    // The result's `hash` line names the destination here, while the hash of the payment is shown
    // in full below it, with a button to copy it. `trim` removes the space that is left if the
    // symbol is empty.
    case 'delivered': {
      const { amount, symbol, destination, release_hash } = phase.answer;
      return (
        <View style={styles.page}>
          <View style={styles.caption}>
            <SectionLabel>{t('Funds delivered')}</SectionLabel>
          </View>
          <ResultView
            ok
            title={`${amount} ${symbol}`.trim()}
            hash={t('Sent to {address}', { address: shortAddr(destination, 6) })}
            onDone={onBack}
          >
            <FullAddress address={release_hash} />
            <BorderedButton title={t('Copy')} onPress={() => void copyText(release_hash)} />
          </ResultView>
        </View>
      );
    }
    // The time comes from the claims stored on this phone. If the token is stored more than once,
    // the last entry counts.
    case 'waiting':
      return <Completing answer={phase.answer} claimedAt={claimedAtOf(claiming.token)} />;
    case 'card':
      // `need_passphrase` is checked first, because the details are missing from the answer until
      // the security code was accepted.
      return phase.answer.need_passphrase ? (
        <CodeForm claiming={claiming} />
      ) : (
        <ClaimForm
          claiming={claiming}
          answer={phase.answer}
          address={address}
          isGift={!!via}
          // The sender of a lucky draw may take a share.
          isSender={!draw && getEtransferStore().intents.some((intent) => intent.token === token)}
        />
      );
  }
}

/** If the sender's app is open, it pays within this time. */
const USUAL_MS = 60_000;

type CompletingProps = {
  /**
   * Its status is "releasing", "awaiting_release" or "insufficient", the three that `phaseOf`
   * counts as waiting.
   */
  readonly answer: ClaimAnswer;
  /** In ms; undefined if another phone has claimed the transfer. */
  readonly claimedAt: number | undefined;
};

/** Shown after the claim, while the sender's phone has to pay. */
function Completing({ answer: { status, release_hash }, claimedAt }: CompletingProps) {
  const styles = useStyles(makeStyles);
  // Computed once, when the view appears, so that later renders don't shift the limit. If the
  // claim was made 45 seconds ago, 15,000 ms are left. After 90 seconds it is -30,000, which the
  // next line raises to 0. Without a known time the full minute starts now.
  const [leftMs] = useState(() => USUAL_MS - (claimedAt ? msSince(claimedAt) : 0));
  // Only "awaiting_release" can be late. In "releasing" the usual text stays, however long it
  // takes.
  const isLate = useIsLate(Math.max(0, leftMs)) && status === 'awaiting_release';
  // Shown as delayed at once, without regard to the time, and its hint goes before the one for
  // lateness.
  const isDelayed = status === 'insufficient';
  return (
    <TransferPage>
      <SectionLabel>{t('Completing your transfer')}</SectionLabel>
      <EmptyCard
        icon={<Hourglass size={26} />}
        title={
          isDelayed || isLate
            ? t('Transfer delayed')
            : t("The sender's device is completing this transfer.")
        }
        hint={
          isDelayed
            ? t(
                'The sender has been notified to top up their wallet. This will complete as soon as they do.',
              )
            : isLate
              ? t('The sender has to open the app to complete this transfer.')
              : t(
                  'This usually takes under a minute. You can close the app; the transfer completes on its own.',
                )
        }
      />
      {!!release_hash && (
        <Text selectable style={styles.hash}>
          {release_hash}
        </Text>
      )}
    </TransferPage>
  );
}

/** The time at which this phone has claimed a transfer. */
const claimedAtOf = (token: string): number | undefined =>
  getEtransferStore().claims.findLast((claim) => claim.token === token)?.claimedAt;

/**
 * The delivered view isn't inside a `TransferPage`, so `page` and `caption` supply the height and
 * the side gutter themselves.
 */
const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    page: { flex: 1 },
    caption: { paddingHorizontal: space.gutter },
    hash: { ...TYPE.monoBody, color: muted, textAlign: 'center' },
  });
