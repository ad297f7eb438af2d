/*
 * Two settings cards for the transfer page, built on one shared `Switch`. The first reads the
 * release policy and writes it back directly, so it needs no props. The second gets its data and
 * its setter from the parent through `receiving`, and also compares the saved wallet with the
 * user's own addresses to warn about one that he no longer has. Neither card keeps state of its
 * own: a press changes the source, and the new value comes back through the hook or the props.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { OnOffChip } from '../../../ui/components/OnOffChip.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useOwnAddresses } from '../../account/lost-wallet.ts';
import { LostWalletNotice } from '../../LostWalletNotice.tsx';
import { releasePolicy, useReleasePolicy } from '../release/release-policy.ts';
import type { useReceiving } from './use-receiving.ts';

/** Switches the automatic payment of claims on or off. */
export function AutoReleaseCard() {
  const styles = useStyles(makeStyles);
  // The whole policy is kept, not just the two fields shown, because a press passes it all back
  // with only `autoRelease` inverted. Passing that field alone would drop the daily cap and the
  // rest.
  const policy = useReleasePolicy();
  const { autoRelease, dailyCapUsd } = policy;
  return (
    <GlassCard style={styles.card}>
      <Text style={styles.title}>{t('Auto-release')}</Text>
      <Switch
        isOn={autoRelease}
        label={t('Toggle auto-release')}
        text={
          autoRelease
            ? t('ON - coded transfers sign automatically')
            : t('OFF - every release needs a tap')
        }
        onPress={() => releasePolicy.set({ ...policy, autoRelease: !autoRelease })}
      />
      <Text style={styles.note}>
        {/* biome-ignore lint/suspicious/noTemplateCurlyInString: a dollar sign before the amount */}
        {t('Daily cap: ${cap}. Codeless transfers and anything over the cap always need a tap.', {
          cap: dailyCapUsd,
        })}
      </Text>
    </GlassCard>
  );
}

type ReceivingProps = {
  /**
   * Derived from the hook, so the card follows its shape. The import is for types only and loads
   * nothing at run time.
   */
  readonly receiving: ReturnType<typeof useReceiving>;
  readonly onSignIn: () => void;
};

/** Lets the user choose whether senders may pay his saved wallet. */
export function ReceivingCard({ receiving, onSignIn }: ReceivingProps) {
  const styles = useStyles(makeStyles);
  // `prefs` has three forms: null while there is no answer, the string 'failed', or the settings.
  // For null the card shows its title alone, so that no switch claims a state that isn't known
  // yet.
  const { prefs, isSaving, setVisible } = receiving;
  // The service's flag is a number, so anything but 1 counts as off, including settings that
  // aren't there.
  const isVisible = prefs !== 'failed' && prefs?.visible === 1;
  // Hex addresses may be written with or without checksum capitals. Both sides are put in lower
  // case, so that '0xAB…' and '0xab…' count as the same wallet.
  const own = useOwnAddresses().map((address) => address.toLowerCase());
  // False or undefined without a saved wallet, hence the `!!saved` checks. Only the first wallet
  // in the list is considered.
  const saved = prefs !== 'failed' && prefs?.wallets[0]?.address;
  // An empty `own` list proves nothing about the saved wallet, so it gives no warning. With own
  // addresses A and B, a saved C is reported as lost and a saved B is not.
  const isLost = !!saved && own.length > 0 && !own.includes(saved.toLowerCase());
  return (
    <GlassCard style={styles.card}>
      <Text style={styles.title}>{t('Receiving')}</Text>
      {prefs === 'failed' && (
        <Text style={styles.note}>{t('Could not load your receiving settings.')}</Text>
      )}
      {prefs !== null && prefs !== 'failed' && (
        <>
          <Switch
            isOn={isVisible}
            label={t('Can senders see my saved wallet?')}
            text={
              isVisible
                ? t('ON - senders can send straight to my saved wallet')
                : t('OFF - senders always use a claim link')
            }
            disabled={isSaving}
            onPress={() => void setVisible(!isVisible)}
          />
          {isLost && (
            <LostWalletNotice
              address={saved}
              onSignIn={onSignIn}
              onDone={() => void receiving.load()}
            />
          )}
          {!!saved && (
            <Text selectable style={styles.address}>
              {saved}
            </Text>
          )}
          <Text style={styles.note}>
            {t(
              'Senders see your saved Dadr Ovadodi wallet when they send to your email. Your keys never leave this app.',
            )}
          </Text>
        </>
      )}
    </GlassCard>
  );
}

type SwitchProps = {
  readonly isOn: boolean;
  readonly label: string;
  readonly text: string;
  readonly disabled?: boolean;
  readonly onPress: () => void;
};

/**
 * Screen readers get the question from `label` and the state from `aria-checked`. The chip would
 * only repeat that state, so it is hidden from them.
 */
function Switch({ isOn, label, text, disabled = false, onPress }: SwitchProps) {
  const styles = useStyles(makeStyles);
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={isOn}
      disabled={disabled}
      onPress={onPress}
      style={[styles.switch, disabled && DISABLED]}
    >
      <Text style={styles.text}>{text}</Text>
      <View aria-hidden>
        <OnOffChip on={isOn} />
      </View>
    </Pressable>
  );
}

/**
 * Kept out of `makeStyles` because it doesn't depend on the theme.
 */
const DISABLED = { opacity: 0.5 };

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: space.sm, padding: space.lg },
    title: { ...TYPE.title, color: text },
    switch: { flexDirection: 'row', alignItems: 'center', gap: space.md, minHeight: 44 },
    text: { ...TYPE.body, flex: 1, color: text },
    note: { ...TYPE.secondary, color: muted },
    address: { ...TYPE.monoBody, color: muted },
  });
