/*
 * Puts together the cards of the lock settings, the recovery phrases, the gate and the overlay for
 * a saved lock. useSecurity supplies the stores, and the screen subscribes to them and passes
 * their values down to the cards. Changes to auto-lock and erase-after-10, and both reveals, go
 * through gate.openGate with an action to run after the confirmation. Errors from the cards meet
 * in the settings store and appear in one line that sticks to the top.
 */
import { useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { useScreenSize } from '../../platform/screen-size.ts';
import { vaultLock } from '../../platform/vault-lock.ts';
import { type SessionToken, walletCore } from '../../platform/wallet-core.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { GoldText } from '../../ui/components/GoldText.tsx';
import { useKbPad } from '../../ui/keyboard-hooks.ts';
import { QrCode } from '../../ui/qr/QrCode.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { AppLockCard } from './AppLockCard.tsx';
import { AutoLockCard } from './AutoLockCard.tsx';
import { EraseCard } from './EraseCard.tsx';
import { GateView } from './GateView.tsx';
import { LockSavedOverlay } from './LockSavedOverlay.tsx';
import type { LockDevice } from './lock-settings.ts';
import { PhraseCard } from './PhraseCard.tsx';
import { moneroPhraseTexts, walletPhraseTexts } from './phrase-texts.ts';
import { StatusCard } from './StatusCard.tsx';
import { UpgradePinCard } from './UpgradePinCard.tsx';
import { useSecurity } from './use-security.ts';

type Props = {
  readonly sessionToken: SessionToken;
  readonly onLockNow: () => void;
  /** Null on a phone without a vault lock; the screen is then empty. */
  readonly device?: LockDevice | null;
};

/**
 * Falsy when either native part is absent. The screen then renders nothing, and the inner
 * component can rely on having both.
 */
const PHONE = walletCore && vaultLock && { core: walletCore, lock: vaultLock };

/** Settings of the app's lock, and the recovery phrases. */
export const SecuritySettingsScreen = ({ device = PHONE, ...rest }: Props) =>
  device && <SecuritySettings device={device} {...rest} />;

function SecuritySettings({ sessionToken, onLockNow, device }: Props & { device: LockDevice }) {
  const styles = useStyles(makeStyles);
  // The gate is one object for the whole screen, so a single GateView at the end serves the
  // requests of all cards.
  const { settings, gate, change, phrases } = useSecurity(device, onLockNow);
  const { config, error, note, isBusy } = useSyncExternalStore(settings.subscribe, settings.get);
  // Selects only this field. React compares the selected values, so other changes in this store
  // don't render the whole screen again.
  const saved = useSyncExternalStore(change.subscribe, () => change.get().saved);
  const shown = useSyncExternalStore(phrases.subscribe, phrases.get);
  const { pad, ref, onLayout } = useKbPad();
  // Limits the QR code. A width of 360 leaves 260 for it, while from 380 on it keeps its full 280.
  const { width } = useScreenSize();
  // Config is missing until the settings are loaded, and the cards need it. The hooks above must
  // still run in every render, so new ones belong before this line.
  if (!config) return null;

  // EraseCard decides what the action is, because turning the setting on asks a further question
  // after the gate, while turning it off saves directly.
  const confirmErase = (action: () => void) =>
    gate.openGate(t('Confirm your lock to change erase-after-10'), action);
  // Nothing is saved when the button is pressed; the save is inside the action given to the gate.
  // If the gate is cancelled, the old value stays.
  const changeAutoLock = (autoLockSec: number) =>
    gate.openGate(t('Confirm your lock to change auto-lock'), () => settings.save({ autoLockSec }));
  // Returns a handler, so it can be called while rendering without opening anything. The phrase is
  // requested inside the action, so its words aren't fetched before the lock is confirmed.
  const reveal = (kind: 'wallet' | 'monero', label: string) => () =>
    gate.openGate(label, () => phrases.reveal(kind, sessionToken));
  const showCopyFailed = () => settings.showError(t('Could not copy.'));

  // The sticky index counts the children, so the error has to remain the second one. Its outer
  // View is drawn even without an error; otherwise the next child would move to that index and
  // stick instead. The Monero card appears only if the wallet core has the function for its
  // phrase.
  return (
    <ScrollView
      ref={ref}
      onLayout={onLayout}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      stickyHeaderIndices={ERROR_LINE}
      contentContainerStyle={[styles.content, { paddingBottom: BOTTOM + pad }]}
    >
      <View>
        <GoldText text={t('Security')} style={styles.title} />
        <StatusCard config={config} />
      </View>
      <View>
        {error && (
          <View accessibilityRole="alert" style={styles.error}>
            <Text style={styles.errorText}>{error}</Text>
          </View>
        )}
      </View>
      {note && !error && <Text style={styles.note}>{note}</Text>}
      <AppLockCard
        config={config}
        isBusy={isBusy}
        change={change}
        onEnroll={() => settings.run(() => device.lock.openBiometricEnroll())}
      />
      <AutoLockCard autoLockSec={config.autoLockSec} isBusy={isBusy} onChange={changeAutoLock} />
      <EraseCard
        config={config}
        isBusy={isBusy}
        onConfirm={confirmErase}
        onSave={(wipeAfterFails) => settings.save({ wipeAfterFails })}
      />
      <UpgradePinCard config={config} isBusy={isBusy} onUpgrade={change.upgradePin} />
      <GoldButton title={t('Lock now')} onPress={onLockNow} style={styles.lockNow} />
      <PhraseCard
        texts={walletPhraseTexts()}
        words={shown.wallet}
        onReveal={reveal('wallet', t('Reveal your recovery phrase'))}
        onHide={() => phrases.hide('wallet')}
        onCopyFailed={showCopyFailed}
      />
      {typeof device.core.moneroMnemonic === 'function' && (
        <PhraseCard
          texts={moneroPhraseTexts()}
          words={shown.monero}
          isSelectable
          onReveal={reveal('monero', t('Reveal your Monero recovery phrase'))}
          onHide={() => phrases.hide('monero')}
          onCopyFailed={showCopyFailed}
        >
          <QrCode
            value={shown.monero?.join(' ') ?? ''}
            size={Math.min(280, width - QR_SURROUNDINGS)}
            accessibilityLabel={moneroPhraseTexts().label}
          />
        </PhraseCard>
      )}
      <GateView gate={gate} />
      {saved && <LockSavedOverlay msg={saved} onDone={change.hideSaved} />}
    </ScrollView>
  );
}

/** The error line stays visible while the screen scrolls. */
const ERROR_LINE = [1];
/**
 * The space below the last card; the keyboard's padding is added to it, so a field at the end can
 * scroll above the keyboard.
 */
const BOTTOM = 32;
/** The space on both sides of the QR code: gutter, card and plate. */
const QR_SURROUNDINGS = 100;

/**
 * The error box has an opaque background from the theme, because the cards scroll beneath it while
 * it sticks to the top.
 */
const makeStyles = ({ bg, red, muted, r, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { paddingHorizontal: space.gutter, paddingTop: space.lg },
    title: { ...TYPE.amount, marginBottom: space.md },
    error: {
      marginTop: space.md,
      padding: space.md,
      backgroundColor: bg,
      borderWidth: 1,
      borderColor: red,
      borderRadius: r,
    },
    errorText: { ...TYPE.secondary, color: red },
    note: { ...TYPE.secondary, marginTop: space.md, color: muted },
    lockNow: { marginTop: space.sectionRhythm },
  });
