/*
 * Lets the user choose a handle and claims it for his account. The step runs from 'edit' to
 * 'claiming', which mounts `AccountsHandleClaim`; its result arrives in `end`, which either
 * reports the new handle to the caller or moves to 'failed'. Typing or pressing the button again
 * leaves the failed state.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { NIP05_DOMAIN, reloadNip05 } from '../../../core/nostr/nip05.ts';
import { AccountsHandleClaim } from '../../../core/web-views/accounts-calls.tsx';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { setHandle } from '../../social-store.ts';
import { canClaim, claimErrorText, cleanHandle } from './handles.ts';

type Props = {
  /** Called with the handle and its domain. */
  readonly onClaimed: (handle: string) => void;
  readonly onSkip: () => void;
};

/**
 * Only a failed step carries a code, so an error text can't remain once the step changes.
 */
type Step =
  { readonly kind: 'edit' | 'claiming' } | { readonly kind: 'failed'; readonly code: string };

/** Registers a handle for the user's account. */
export function ClaimStep({ onClaimed, onSkip }: Props) {
  const styles = useStyles(makeStyles);
  const [name, setName] = useState('');
  const [step, setStep] = useState<Step>({ kind: 'edit' });
  const isClaiming = step.kind === 'claiming';

  // The text is cleaned before it is stored, so the field shows the name that would be claimed.
  // Going back to 'edit' also removes the error of the last attempt.
  function edit(text: string): void {
    setName(cleanHandle(text));
    setStep({ kind: 'edit' });
  }

  function end(isClaimed: boolean, code: string | null): void {
    if (!isClaimed) {
      // A missing code becomes an empty one, which `claimErrorText` still has to turn into a
      // message.
      setStep({ kind: 'failed', code: code ?? '' });
      return;
    }
    // The field is locked during the claim, so `name` is still the one that was sent. The store
    // gets the bare name, such as 'alice', while the toast and the caller get it with the domain.
    const handle = `${name}@${NIP05_DOMAIN}`;
    // The step stays 'claiming' after a success, which keeps the button disabled until the caller
    // moves on.
    setHandle(name);
    // Reloads the directory, so that the new handle works at once.
    void reloadNip05();
    toast(t('Handle claimed: {handle}', { handle }), 'ok');
    onClaimed(handle);
  }

  return (
    <>
      <TextField
        value={name}
        onChange={edit}
        placeholder="alice"
        accessibilityLabel={t('Handle')}
        maxLength={16}
        editable={!isClaiming}
      />
      {step.kind === 'failed' && (
        <Text accessibilityRole="alert" style={styles.error}>
          {t(claimErrorText(step.code))}
        </Text>
      )}
      <GoldButton
        title={isClaiming ? t('Claiming...') : t('Claim handle')}
        disabled={isClaiming || !canClaim(name)}
        onPress={() => setStep({ kind: 'claiming' })}
      />
      <TextButton title={t('Skip for now')} accessibilityLabel={t('Skip')} onPress={onSkip} />
      {isClaiming && <AccountsHandleClaim handle={name} onResult={end} />}
    </>
  );
}

const makeStyles = ({ red }: ThemeTokens) =>
  StyleSheet.create({ error: { ...TYPE.secondary, color: red } });
