/*
 * Takes one burn on Polygon from the wait for its proof to the outcome of the claim. useExitProof
 * keeps asking with the burn's hashes, and once it answers 'ready', its payload brings up the
 * claim button. claim then passes the payload to claimBurn, along with the `ask` of useApprovals.
 * A result lands in `end`, which replaces the page with ExchangeEnd, while an error stays on the
 * page as text and leaves the button for another try.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { shortAddr } from '../../../core/format/short-address.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { FormErrors } from '../../../outbox/form/FormErrors.tsx';
import { openLink } from '../../../platform/links.ts';
import { RESULT_HEADING } from '../../../platform/screen-reader.ts';
import { settings } from '../../../settings.ts';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useApprovals } from '../../calls/use-approvals.tsx';
import { ExchangeEnd, type TradeEnd } from '../../ExchangeEnd.tsx';
import { ExchangePage } from '../../ExchangePage.tsx';
import { exchangeErrorText } from '../../exchange-error.ts';
import { useBack } from '../../use-back.ts';
import type { Burn } from './burns.ts';
import { claimBurn } from './claim-burn.ts';
import { useExitProof } from './use-exit-proof.ts';

type Props = {
  readonly burn: Burn;
  /** Returns to the previous view without a claim. */
  readonly onBack: () => void;
  /** Called when the user has seen the outcome of the claim. */
  readonly onDone: () => void;
};

/**
 * The keys are the statuses of the probe, plus 'asking' for the time before the first answer, when
 * the probe is null. A new status in PosExitProbe needs a text here. 'unknown' can promise a retry
 * because useExitProof stops only at 'ready'.
 */
const STATES = en({
  ready: 'Ready to claim',
  asking: 'Checking status…',
  'checkpoint-pending': 'Waiting for the checkpoint',
  unknown: 'Status unavailable, retrying',
});

/**
 * Controls both the portal's button and the sentence about it in describeWait, so that the text
 * never points to a button that isn't there.
 */
const hasPortal = settings.polygonPortal !== '';

/**
 * A function and not a constant, so that t runs at each render instead of once when the module
 * loads.
 */
const describeWait = () =>
  hasPortal
    ? t(
        'This page keeps checking while it is open. You can also finish on the Polygon Portal at any time; the claim is permissionless.',
      )
    : t('This page keeps checking while it is open.');

/** Waits for the proof of a burn on Polygon and then claims the tokens on Ethereum. */
export function PosClaimPanel({ burn, onBack, onDone }: Props) {
  const styles = useStyles(makeStyles);
  // `sheet` belongs to `ask` and is rendered beside the page below, so that the request from
  // claimBurn can appear.
  const { ask, sheet } = useApprovals();
  const probe = useExitProof(burn.hashes);
  const [isBusy, setIsBusy] = useState(false);
  const [reason, setReason] = useState<string | null>(null);
  const [end, setEnd] = useState<TradeEnd | null>(null);
  // Null until the proof has arrived. The button is rendered only with a payload, so a claim can't
  // start without one.
  const payload = probe?.status === 'ready' ? probe.payload : null;
  // Once there is an outcome, going back counts as having seen it and ends the claim. Before that
  // it only leaves the panel.
  useBack(() => {
    if (end) onDone();
    else onBack();
    return true;
  });

  // claimBurn gives null if the user rejects the transaction. `end` then stays null, no error is
  // shown, and the page remains with its button enabled again.
  async function claim(proof: string): Promise<void> {
    setIsBusy(true);
    // Removes the error of an earlier attempt, which would otherwise stand on the page during the
    // new one.
    setReason(null);
    try {
      setEnd(await claimBurn(burn, proof, ask));
    } catch (error) {
      toast(t('Claim failed'), 'error');
      // The toast only says that the claim failed. The cause is kept in state, so that it stays
      // readable above the button.
      setReason(exchangeErrorText(error));
    }
    // Reached after success, rejection and failure alike, because the catch block doesn't throw
    // again.
    setIsBusy(false);
  }

  // Has to stay below the hooks: React needs the same hooks in the same order at each render.
  if (end) return <ExchangeEnd title={t('Claim')} end={end} onDone={onDone} />;
  // Only the newest hash is shown, although the proof may belong to an earlier one, since
  // useExitProof asks for all of them.
  const hash = shortAddr(burn.hashes.at(-1) ?? '', 10, 8);
  return (
    <>
      <ExchangePage>
        <Text {...RESULT_HEADING} style={styles.title}>
          {t('Claim REVIV on Ethereum')}
        </Text>
        <Text style={styles.text}>
          {payload
            ? t(
                'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum (landed).',
                { hash },
              )
            : t(
                'Burn {hash} recorded. The exit unlocks when Polygon posts the burn checkpoint to Ethereum, usually within 10-90 minutes.',
                { hash },
              )}
        </Text>
        <GlassCard style={styles.card}>
          <Text role="status" style={styles.state}>
            {t(STATES[probe?.status ?? 'asking'])}
          </Text>
          <Text style={styles.text}>
            {payload
              ? t(
                  'The proof is built. Review and sign the exit transaction on Ethereum to release your REVIV (you pay only gas).',
                )
              : describeWait()}
          </Text>
        </GlassCard>
        <FormErrors errors={reason === null ? [] : [t(reason)]} />
        {payload && (
          <GoldButton
            title={isBusy ? t('Working…') : t('Review claim')}
            disabled={isBusy}
            onPress={() => void claim(payload)}
          />
        )}
        {hasPortal && (
          <TextButton
            title={t('Finish on the Polygon Portal instead')}
            accessibilityLabel={t('Open the Polygon Portal')}
            onPress={() => void openLink(settings.polygonPortal)}
          />
        )}
        <TextButton title={t('Back')} onPress={onBack} />
      </ExchangePage>
      {sheet}
    </>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    text: { ...TYPE.body, color: muted },
    card: { gap: space.sm, padding: space.md },
    state: { ...TYPE.bodyEmphasis, color: text },
  });
