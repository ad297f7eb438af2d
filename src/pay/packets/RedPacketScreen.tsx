/*
 * Shows the one page that fits the current phase of a gift: the form, the progress, the finished
 * gift or a failure. `useRedPacket` holds the phase and the typed fields, and the pages change
 * them only through the `flow` object, which is handed down. A lucky draw that fails gets a page
 * of its own, because some of its shares may already exist.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { ActionButton } from '../../ui/components/ActionButton.tsx';
import { EmptyCard } from '../../ui/components/EmptyCard.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { StageChange } from '../../ui/components/StageChange.tsx';
import { Close } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { Failure, Waiting } from '../etransfer/progress.tsx';
import { TransferPage } from '../etransfer/TransferPage.tsx';
import { PacketForm } from './PacketForm.tsx';
import { ReadyPacket } from './ReadyPacket.tsx';
import type { PacketAim, PacketMode } from './send-packet.ts';
import { type Packet, type RedPacketFlow, useRedPacket } from './use-red-packet.ts';

/**
 * All of these except `flow` are passed on to `ReadyPacket`, which needs the conversation and the
 * session token.
 */
type Props = PacketAim & {
  readonly mode: PacketMode;
  /** The user's own. */
  readonly address: string;
  readonly sessionToken: SessionToken;
  /** Null when the user is signed in. */
  readonly onSignIn: (() => void) | null;
  readonly onDone: () => void;
};

/** Makes a gift that somebody claims with a link and a code: in a chat, or wherever they are passed on. */
export function RedPacketScreen(props: Props) {
  // Only a packet for a group may become a lucky draw. A transfer stays whole even in a group, and
  // the hook also checks whether the asset can be split.
  const flow = useRedPacket(props.address, props.mode === 'packet' && props.gid !== undefined);
  return (
    <StageChange changeKey={flow.phase.kind}>
      <PhaseView flow={flow} {...props} />
    </StageChange>
  );
}

function PhaseView({ flow, ...props }: Props & { readonly flow: RedPacketFlow }) {
  const { mode, address, onSignIn, onDone } = props;
  const { phase } = flow;
  switch (phase.kind) {
    case 'form':
      return <PacketForm flow={flow} mode={mode} address={address} onSignIn={onSignIn} />;
    case 'creating':
      return (
        <Waiting
          caption={t('Creating your red packet')}
          title={describeProgress(phase.packet)}
          hint={t('Setting up the gift link.')}
        />
      );
    case 'ready':
      return <ReadyPacket {...props} packet={phase.packet} />;
    case 'failed':
      // The packet is null if planning failed, and without a `pid` there is only one transfer.
      // Both cases lead back to the form, where the typed fields are kept. If they aren't changed,
      // the next `create` takes up the same packet again instead of planning a new one.
      return phase.packet?.pid ? (
        <PartialDraw packet={phase.packet} reason={t(phase.text)} flow={flow} onDone={onDone} />
      ) : (
        <Failure
          title={t('Could not create the red packet.')}
          reason={t(phase.text)}
          onRetry={flow.showForm}
        />
      );
  }
}

/**
 * Counts the share in progress, not the finished ones: with 2 of 5 made it says 3 of 5. The number
 * can't exceed the total, since the hook enters this phase only while a share is still to be made.
 */
function describeProgress(packet: Packet | null): string {
  if (!packet?.pid) return t('Just a moment...');
  const { made, shares } = packet;
  return t('Creating share {i} of {n}...', { i: made.length + 1, n: shares.length });
}

type PartialProps = {
  readonly packet: Packet;
  readonly reason: string;
  readonly flow: RedPacketFlow;
  readonly onDone: () => void;
};

/** A lucky draw that was broken off. */
function PartialDraw({ packet, reason, flow, onDone }: PartialProps) {
  const styles = useStyles(makeStyles);
  // Shares are created one at a time and in order, so the one that failed is the first after those
  // in `made`. Retry calls `create` directly: the fields are still the same object, so the hook
  // continues with that share and leaves the finished ones alone. Going through `change` first
  // would replace the object and start a new plan.
  const { made, shares } = packet;
  return (
    <TransferPage>
      <SectionLabel>{t('Something went wrong')}</SectionLabel>
      <EmptyCard
        icon={<Close size={26} />}
        title={t('Share {i} of {n} could not be created.', {
          i: made.length + 1,
          n: shares.length,
        })}
        hint={reason}
      />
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
      <ActionButton title={t('Done')} onPress={onDone} />
    </TransferPage>
  );
}

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.secondary, color: muted, textAlign: 'center' } });
