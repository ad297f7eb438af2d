/*
 * Lets the user enter a new address for a transfer, then has it reissued with a claim minted on
 * the phone. The screen moves from the form to waiting, and from there to the new code or an
 * error, which leads back to the form. The typed address and the last claim live in the screen,
 * not in the form, so they outlast a failed try.
 */
import { useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../../core/connectivity.ts';
import { t } from '../../../i18n/translate.ts';
import { errorText } from '../../../outbox/engine/exec-result.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { StageChange } from '../../../ui/components/StageChange.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { ClaimCode } from '../ClaimCode.tsx';
import { type Claim, type CodedTransfer, mintClaim, reissueTransfer } from '../coded-transfer.ts';
import { describeAmount } from '../describe-amount.ts';
import { isEmail } from '../is-email.ts';
import { Creating, Failure } from '../progress.tsx';
import { TransferPage } from '../TransferPage.tsx';
import { EmailEntry } from '../transfer-fields.tsx';
import { useLifetime } from '../use-lifetime.ts';

type Props = {
  /** The transfer's values from the list. */
  readonly token: string;
  readonly appRef: string;
  /**
   * The present recipient's address. It prefills the form, and the new address must differ from
   * it.
   */
  readonly email: string;
  readonly amount: string;
  readonly asset: string;
  readonly onSignIn: () => void;
  /** Returns to the list. */
  readonly onDone: () => void;
};

type Phase =
  | { readonly kind: 'form' }
  | { readonly kind: 'creating'; readonly isSilent: boolean }
  | { readonly kind: 'created'; readonly transfer: CodedTransfer }
  /** The error is an English text. */
  | { readonly kind: 'error'; readonly error: string };

/** Gives a transfer that hasn't been paid to another e-mail address. */
export function EtransferReissueScreen(props: Props) {
  const { token, appRef, email, amount, asset, onSignIn, onDone } = props;
  const signal = useLifetime();
  const [phase, setPhase] = useState<Phase>({ kind: 'form' });
  // Starts as the old address, so Continue stays disabled until the user changes it.
  const [nextEmail, setNextEmail] = useState(email);
  /**
   * A retry for the same address must use the same claim, because the first try may have been carried out.
   */
  const lastClaim = useRef<{ readonly email: string; readonly claim: Claim } | null>(null);

  async function reissue(): Promise<void> {
    // `reissueTransfer` calls this again with true through `onSilence`. The phase stays
    // 'creating', and just the text changes.
    const wait = (isSilent: boolean) => setPhase({ kind: 'creating', isSilent });
    wait(false);
    try {
      const before = { token, ref: appRef, asset, amount };
      const isSame = lastClaim.current?.email === nextEmail;
      const claim = (isSame && lastClaim.current?.claim) || (await mintClaim());
      // Stored before the request: if `reissueTransfer` throws after the service has acted, the
      // retry still finds this claim.
      lastClaim.current = { email: nextEmail, claim };
      const transfer = await reissueTransfer(before, nextEmail, claim, {
        signal,
        onSilence: () => wait(true),
      });
      setPhase({ kind: 'created', transfer });
    } catch (error) {
      // Stays in English because `Failure` needs the untranslated reason to decide between Retry
      // and Sign in. It is translated when drawn.
      setPhase({ kind: 'error', error: errorText(error) });
    }
  }

  const what = describeAmount(amount, asset);
  // A gift in a chat has no e-mail address.
  const summary = email ? t('{amount} · to {email}', { amount: what, email }) : what;

  function draw() {
    switch (phase.kind) {
      case 'form':
        return (
          <Form
            summary={summary}
            email={email}
            value={nextEmail}
            onChange={setNextEmail}
            onContinue={() => void reissue()}
          />
        );
      case 'creating':
        return (
          <Creating
            caption={t('Reissuing...')}
            title={t('Just a moment...')}
            hint={t('Setting up the transfer and emailing your recipient.')}
            isSilent={phase.isSilent}
          />
        );
      case 'created':
        return <ClaimCode transfer={phase.transfer} onDone={onDone} />;
      // The title already contains the translated error, so `Failure` leaves out its hint. Its
      // sign-in button calls `onRetry` before `onSignIn`, so this screen is back at the form when
      // the sign-in opens.
      case 'error':
        return (
          <Failure
            title={t('Could not reissue: {error}', { error: t(phase.error) })}
            reason={phase.error}
            onRetry={() => setPhase({ kind: 'form' })}
            onSignIn={onSignIn}
          />
        );
    }
  }
  // The key is the kind alone, so going from waiting to silent waiting isn't a change of stage.
  return <StageChange changeKey={phase.kind}>{draw()}</StageChange>;
}

type FormProps = {
  readonly summary: string;
  /**
   * The address that the transfer has now, while `value` is what the user has typed.
   */
  readonly email: string;
  readonly value: string;
  readonly onChange: (email: string) => void;
  readonly onContinue: () => void;
};

function Form({ summary, email, value, onChange, onContinue }: FormProps) {
  const styles = useStyles(makeStyles);
  // Subscribed rather than read once, so the button follows the connection while the form is open.
  const isConnected = useSyncExternalStore(subscribeConnectivity, isOnline);
  const isNew = value.trim().toLowerCase() !== email.trim().toLowerCase();
  const isReady = isEmail(value) && isNew && isConnected;
  return (
    <TransferPage>
      <SectionLabel>{t('Send this vIrer to another email')}</SectionLabel>
      <GroupedList>
        <Text style={styles.summary}>{summary}</Text>
      </GroupedList>
      <EmailEntry label={t('New recipient email')} value={value} onChange={onChange} />
      <GoldButton title={t('Continue')} disabled={!isReady} onPress={onContinue} />
      <Text style={styles.note}>
        {t('The old link and code stop working. Share the new code with the new recipient.')}
      </Text>
    </TransferPage>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    summary: { ...TYPE.body, padding: space.lg, color: text },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
