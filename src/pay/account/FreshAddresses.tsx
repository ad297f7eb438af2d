/*
 * Lets the user select coins, share their public keys with the pay service, sync the derived
 * addresses or end the sharing. The three buttons all go through start(), which needs an open
 * wallet session and passes the work to the caller's `run`. Results come back through the verified
 * pool, a store outside this component, which also supplies the default selection, the addresses
 * shown and the number of mismatches. A selection made here takes precedence over the pool's until
 * an action brings newer data.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { type SessionToken, walletCore } from '../../platform/wallet-core.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { PayRequest } from './pay-action.ts';
import { doXpubClear, doXpubPush, doXpubSync, type OpenVault } from './share-keys.ts';
import { currentRotationAddress, getVerifiedPool, useVerifiedPool } from './xpub-pool.ts';
import { XPUB_FAMILIES } from './xpub-sharing.ts';

/**
 * `run` supplies the PayRequest that each action needs. `isBusy` disables the three action
 * buttons, but the coins can still be selected.
 */
type Props = {
  readonly sessionToken: SessionToken;
  readonly run: (work: (request: PayRequest) => Promise<void>) => Promise<void>;
  readonly isBusy: boolean;
};

/**
 * Selections are filtered from this list, so they keep its order and hold no coin twice.
 */
const ALL = XPUB_FAMILIES.map(({ id }) => id);

/** Lets the pay service derive a new receiving address for every payment, from the user's public keys. */
export function FreshAddresses({ sessionToken, run, isBusy }: Props) {
  const styles = useStyles(makeStyles);
  const verified = useVerifiedPool();
  // The coins that the service has verified addresses for. Empty as long as there is no verified
  // data.
  const pooled = ALL.filter((id) => verified && Object.hasOwn(verified.pool, id));
  /** The coins that the user has selected; null while he hasn't changed the service's selection. */
  const [picked, setPicked] = useState<readonly string[] | null>(null);
  // If the pool holds one coin, only that one is checked at first; with an empty pool or none, all
  // are. An empty `picked` isn't null, so a user who unchecks every coin doesn't get them all
  // back.
  const selected = picked ?? (pooled.length > 0 ? pooled : ALL);

  // Starts from what is checked on screen, even if that is still the default. With A and C of A, B
  // and C checked, a press on B gives A, B, C, and a press on A gives just C.
  const toggle = (coin: string) =>
    setPicked(ALL.filter((id) => (id === coin ? !selected.includes(id) : selected.includes(id))));

  // Null without a session token or without a wallet core. The card then asks the user to unlock
  // the wallet, and the action buttons are disabled.
  const vault = sessionToken && walletCore ? { sessionToken, core: walletCore } : null;
  const isOff = isBusy || !vault;

  /** Keeps the selection after an action. Only new data from the service replaces it. */
  function start(work: (request: PayRequest, vault: OpenVault) => Promise<void>): void {
    if (!vault) return;
    // Turns the default into a fixed selection. Otherwise, with `picked` still null, a change of
    // the pool during the work would move the check marks under the user's eyes.
    setPicked(selected);
    void run(async (request) => {
      // Read from the store and not from `verified`: this function keeps the value of the render
      // in which the button was pressed, so it would never see the change.
      const before = getVerifiedPool()?.syncedAt;
      await work(request, vault);
      const { pool = {}, syncedAt } = getVerifiedPool() ?? {};
      // If syncedAt goes from 100 to 200 and the pool has a coin, the check marks follow the pool
      // again. If it is still 100, nothing new came and the selection stays. It also stays when
      // the pool is now empty, as the default would then check every coin. If the work throws,
      // this line isn't reached and the selection is kept as well.
      if (syncedAt !== before && Object.keys(pool).length > 0) setPicked(null);
    });
  }
  // Zero also while there is no verified data, so the alert below stays hidden.
  const mismatchCount = verified?.mismatches.length ?? 0;
  return (
    <GlassCard style={styles.card}>
      <Text accessibilityRole="header" aria-level={2} style={styles.title}>
        {t('Fresh address for every payment')}
      </Text>
      <Text style={styles.text}>
        {t(
          'Share your public key so Pay generates new receiving addresses for your payments. It can never move funds, and every address is verified on this device.',
        )}
        {!vault && ` ${t('Unlock your wallet to share public keys.')}`}
      </Text>
      <Text style={styles.warning}>
        {t(
          "Money that arrives at a fresh address doesn't show in this app's balance and can't be sent from here. Another wallet with your recovery phrase can.",
        )}
      </Text>
      <View style={styles.row}>
        {XPUB_FAMILIES.map(({ id, symbol }) => {
          const isOn = selected.includes(id);
          return (
            <Pressable
              key={id}
              accessibilityRole="checkbox"
              accessibilityState={{ checked: isOn }}
              accessibilityLabel={t('{symbol} derived receiving', { symbol })}
              onPress={() => toggle(id)}
              style={[styles.chip, isOn && styles.chosen]}
            >
              <Text style={[styles.symbol, isOn && styles.chosenSymbol]}>{symbol}</Text>
            </Pressable>
          );
        })}
      </View>
      <GoldButton
        title={t('Share Public Keys')}
        disabled={isOff}
        onPress={() => start((request, open) => doXpubPush(request, open, selected))}
      />
      <View style={styles.row}>
        <BorderedButton
          title={t('Sync')}
          accessibilityLabel={t('Sync addresses')}
          disabled={isOff}
          onPress={() => start(doXpubSync)}
          style={styles.half}
        />
        <BorderedButton
          title={t('Turn Off')}
          accessibilityLabel={t('Turn off derived receiving')}
          disabled={isOff}
          onPress={() => start((request) => doXpubClear(request, selected))}
          style={[styles.half, styles.off]}
        />
      </View>
      {XPUB_FAMILIES.map(({ id, symbol }) => {
        // Goes through all coins, not just the checked ones: an address remains visible when the
        // user unchecks its coin. A coin without a current address gets no line.
        const current = currentRotationAddress(verified, id);
        return (
          current && (
            <Text key={id} selectable style={styles.address}>
              {`${symbol} · ${t('address #{index}', { index: current.index })} · ${current.address}`}
            </Text>
          )
        );
      })}
      {mismatchCount > 0 && (
        <Text accessibilityRole="alert" style={styles.mismatch}>
          {t('Hidden {count} addresses that did not verify on this device.', {
            count: mismatchCount,
          })}
        </Text>
      )}
    </GlassCard>
  );
}

/**
 * `chosen` and `chosenSymbol` are applied after `chip` and `symbol`, so their colours replace the
 * plain ones of a coin that isn't selected.
 */
const makeStyles = (tokens: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: tokens.space.md, marginTop: tokens.space.xl, padding: tokens.space.lg },
    title: { ...TYPE.title, color: tokens.text },
    text: { ...TYPE.secondary, color: tokens.muted },
    warning: {
      ...TYPE.secondary,
      padding: tokens.space.md,
      color: tokens.amber,
      backgroundColor: tokens.amberBg,
      borderRadius: tokens.rS,
    },
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: tokens.space.sm },
    chip: {
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: tokens.space.lg,
      borderWidth: 1,
      borderColor: tokens.line,
      borderRadius: tokens.pill,
    },
    chosen: { backgroundColor: tokens.panel, borderColor: tokens.gold },
    symbol: { ...TYPE.bodyEmphasis, color: tokens.muted },
    chosenSymbol: { color: tokens.goldText },
    half: { flex: 1 },
    off: { backgroundColor: tokens.redBg, borderColor: tokens.red },
    address: { ...TYPE.caption, fontFamily: tokens.font.mono, color: tokens.text },
    mismatch: { ...TYPE.secondary, color: tokens.red },
  });
