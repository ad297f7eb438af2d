/*
 * Leads a new user through up to three steps inside one modal card: claim a handle, publish a
 * profile, follow people. Which step is visible isn't stored but derived on each render from the
 * handle and the profile flag, so the steps only report results through callbacks. A user whose
 * handle is already known skips the first step. Skipping the claim and finishing the last step
 * both run the same closing function.
 */
import { useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { NIP05_DOMAIN, nip05For, subscribeNip05 } from '../../../core/nostr/nip05.ts';
import { t } from '../../../i18n/translate.ts';
import { Modal } from '../../../platform/Modal.tsx';
import { useKeyboardOverlap } from '../../../ui/keyboard-hooks.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { socialEngine } from '../../engine/social-engine.ts';
import { useSocial } from '../../social-store.ts';
import { ClaimStep } from './ClaimStep.tsx';
import { FollowStep } from './FollowStep.tsx';
import { ProfileStep } from './ProfileStep.tsx';

type Props = { readonly onDone: () => void };

/** Helps a new user to get a handle, a profile and people to follow. Only its own buttons close it. */
export function Wizard({ onDone }: Props) {
  const styles = useStyles(makeStyles);
  const paddingBottom = useKeyboardOverlap();
  const owner = useSocial((state) => state.owner) ?? '';
  // A user who already has a handle starts with it.
  const known = useSyncExternalStore(subscribeNip05, () => nip05For(owner));
  // The handle reported by the claim step. It takes precedence over the known one, so the profile
  // step appears at once, without waiting for the handle lookup to learn of the claim.
  const [claimed, setClaimed] = useState<string | null>(null);
  // Tested before the handle when the step is chosen, so a later change of the handle can't lead
  // back to the profile step. ProfileStep sets it before its publishing has finished.
  const [hasProfile, setHasProfile] = useState(false);
  const handle = claimed ?? known;

  // Tells the engine first that the wizard is complete, then lets the parent close it. A user who
  // skips the claim also ends here, without the profile and follow steps.
  function end(): void {
    socialEngine.wizardComplete();
    onDone();
  }

  return (
    <Modal animationType="fade">
      <View style={[styles.scrim, { paddingBottom }]}>
        <View style={styles.card}>
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
            <View>
              <Text accessibilityRole="header" style={styles.title}>
                {t('Claim your name')}
              </Text>
              <Text style={styles.subtitle}>
                {t('Your handle is your identity on the square: handle@{domain}', {
                  domain: NIP05_DOMAIN,
                })}
              </Text>
            </View>
            {hasProfile ? (
              <FollowStep onDone={end} />
            ) : handle ? (
              <ProfileStep handle={handle} onDone={() => setHasProfile(true)} />
            ) : (
              <ClaimStep onClaimed={setClaimed} onSkip={end} />
            )}
          </ScrollView>
        </View>
      </View>
    </Modal>
  );
}

/**
 * The keyboard overlap replaces the bottom padding of the scrim, which shrinks the space for the
 * card. The card's maximum height keeps it inside that space, and longer content scrolls.
 */
const makeStyles = ({ scrim, bg, text, muted, line, rL, space, shadowOverlay }: ThemeTokens) =>
  StyleSheet.create({
    scrim: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      padding: space.lg,
      backgroundColor: scrim,
    },
    card: {
      width: '100%',
      maxWidth: 400,
      maxHeight: '100%',
      backgroundColor: bg,
      borderWidth: 1,
      borderColor: line,
      borderRadius: rL,
      overflow: 'hidden',
      ...shadowOverlay,
    },
    content: { gap: space.md, padding: space.lg },
    title: { ...TYPE.screenTitle, color: text },
    subtitle: { ...TYPE.secondary, color: muted, marginTop: space.xs },
  });
