/*
 * Leads the user from the form through the creation to the finished gift or a failure. The flow
 * from useGift holds the phase and the typed values, and PhaseView picks the view for the phase.
 * The views call back into the flow to create, retry or return to the form, so none of them
 * switches to another directly. A failed lucky draw gets its own view, because some of its shares
 * may exist already.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { EmptyCard } from '../../ui/components/EmptyCard.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { StageChange } from '../../ui/components/StageChange.tsx';
import { Close } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { LoginAgain } from '../account/LoginAgain.tsx';
import { asksForSignIn } from '../account/pay-action.ts';
import { Creating, Failure } from '../etransfer/progress.tsx';
import { TransferPage } from '../etransfer/TransferPage.tsx';
import { GiftForm } from './GiftForm.tsx';
import { ReadyGift } from './ReadyGift.tsx';
import type { GiftAim, GiftMode } from './send-gift.ts';
import { type Gift, type GiftFlow, useGift } from './use-gift.ts';

type Props = GiftAim & {
  /**
   * Together with gid it decides whether the gift is a draw.
   */
  readonly mode: GiftMode;
  /** The user's own address. */
  readonly address: string;
  /**
   * Needed only once the gift is ready, to send it into a chat.
   */
  readonly sessionToken: SessionToken;
  readonly onSignIn: () => void;
  readonly onDone: () => void;
};

/** Creates a gift that is claimed with a link and a code, in a chat or anywhere else. */
export function RedPacketScreen(props: Props) {
  // The flow is kept here, above the changing views, so the typed values and the shares made so
  // far survive a change of phase. The second argument asks for a lucky draw: true for a packet in
  // a group, false for a packet to a single peer and for a transfer even in a group.
  const flow = useGift(props.address, props.mode === 'packet' && props.gid !== undefined);
  // The key is the kind of the phase alone, so progress from one share to the next within
  // 'creating' doesn't count as a change of stage.
  return (
    <StageChange changeKey={flow.phase.kind}>
      <PhaseView flow={flow} {...props} />
    </StageChange>
  );
}

/**
 * Takes the flow out and keeps the rest together, so that ReadyGift and PartialDraw receive the
 * screen's props, the chat included, by spreading.
 */
function PhaseView({ flow, ...props }: Props & { readonly flow: GiftFlow }) {
  const { mode, address, onSignIn } = props;
  const { phase } = flow;
  switch (phase.kind) {
    case 'form':
      return <GiftForm flow={flow} mode={mode} address={address} onSignIn={onSignIn} />;
    case 'creating':
      return (
        <Creating
          caption={t('Creating your red packet')}
          title={describeProgress(phase.gift)}
          hint={t('Setting up the gift link.')}
          isSilent={phase.isSilent}
        />
      );
    case 'ready':
      return <ReadyGift {...props} gift={phase.gift} />;
    case 'failed':
      // The gift may be null if the creation failed early. Without a pid, a retry goes back to the
      // form; with one, it calls create again from the failure view, so the user doesn't pass
      // through the form.
      return phase.gift?.pid ? (
        <PartialDraw {...props} gift={phase.gift} reason={phase.text} flow={flow} />
      ) : (
        <Failure
          title={t('Could not create the red packet.')}
          reason={phase.text}
          onRetry={flow.showForm}
          onSignIn={onSignIn}
        />
      );
  }
}

function describeProgress(gift: Gift | null): string {
  // Covers both a gift that doesn't exist yet and a single one, for which counting shares would
  // say nothing.
  if (!gift?.pid) return t('Just a moment...');
  const { made, shares } = gift;
  // made holds the finished shares, so the one in progress is the next: with 3 of 10 made, it
  // reads "Creating share 4 of 10...".
  return t('Creating share {i} of {n}...', { i: made.length + 1, n: shares.length });
}

type PartialProps = Pick<Props, 'onSignIn' | 'onDone'> & {
  readonly gift: Gift;
  /** In English. */
  readonly reason: string;
  readonly flow: GiftFlow;
};

/** Shown when a share of a lucky draw couldn't be created. */
function PartialDraw({ gift, reason, flow, onSignIn, onDone }: PartialProps) {
  const styles = useStyles(makeStyles);
  // The share that failed is the one after those made: with 2 made of 5, the title names share 3.
  // With none made, the note about created shares is left out.
  const { made, shares } = gift;
  // asksForSignIn gets the reason in English and only the hint is translated. Passing it the
  // translated text could break the match in other languages.
  return (
    <TransferPage>
      <SectionLabel>{t('Something went wrong')}</SectionLabel>
      <EmptyCard
        icon={<Close size={26} />}
        title={t('Share {i} of {n} could not be created.', {
          i: made.length + 1,
          n: shares.length,
        })}
        hint={t(reason)}
      />
      {asksForSignIn(reason) && <LoginAgain onPress={onSignIn} />}
      {made.length > 0 && (
        <Text style={styles.note}>
          {t('The {done} created shares are safe in your vIrer list.', { done: made.length })}
        </Text>
      )}
      <GoldButton
        title={t('Retry')}
        disabled={!flow.isConnected}
        onPress={() => void flow.create()}
      />
      <BorderedButton title={t('Done')} onPress={onDone} />
    </TransferPage>
  );
}

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.secondary, color: muted, textAlign: 'center' } });
