/*
 * Lets the user choose an amount and a comment and send them to the target through useZap. Without
 * a wallet connection the sheet shows a prompt that opens the wallet instead, and the form takes
 * its place once conn is set. The form draws what useZap returns and adds one condition of its
 * own: an address must be present and no longer being requested. The sheet's onClose is also
 * handed down as the hook's onSent callback.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { TitleBar } from '../../ui/components/TitleBar.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { useNwc } from '../nwc/nwc-store.ts';
import { UnansweredNote } from '../UnansweredNote.tsx';
import { useZap, type ZapTarget } from './use-zap.ts';

type Props = {
  /**
   * An empty lud16 means that no address is known.
   */
  readonly target: ZapTarget;
  /** True while the recipient's current address is being requested. The shown one may still change. */
  readonly isAsking: boolean;
  /** Opens the Lightning wallet above this sheet. */
  readonly onOpenWallet: () => void;
  readonly onClose: () => void;
};

/** Sends a Lightning tip for a note or to a person. */
export function ZapSheet({ target, isAsking, onOpenWallet, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // Only a wallet connection opens the form; a connected node is not looked at here.
  const { conn } = useNwc();
  // With "handled", a button responds to the first tap while the keyboard is open. By default that
  // tap would only close the keyboard.
  return (
    <FittedSheet onClose={onClose}>
      <TitleBar title={t('Zap {name}', { name: target.name })} onClose={onClose} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {conn ? (
          <ZapForm target={target} isAsking={isAsking} onSent={onClose} />
        ) : (
          <>
            <Text style={styles.hint}>
              {t(
                'Connect a Lightning wallet to zap (it stays your money - the app only pays invoices you approve).',
              )}
            </Text>
            <GoldButton title={t('Connect wallet')} onPress={onOpenWallet} />
          </>
        )}
      </ScrollView>
    </FittedSheet>
  );
}

/**
 * Strings, because they are compared with the text of the amount field. Typing "21" therefore
 * highlights the first preset, while "021" highlights none.
 */
const PRESETS = ['21', '100', '1000'];

type FormProps = Pick<Props, 'target' | 'isAsking'> & { readonly onSent: () => void };

/**
 * Mounted only while a wallet is connected. If useZap reports a former zap, the form shows a note
 * about it, the main button offers to check it again, and a second button calls sendAnew.
 */
function ZapForm({ target, isAsking, onSent }: FormProps) {
  const styles = useStyles(makeStyles);
  const zap = useZap(target, onSent);
  // An address that is already displayed doesn't count while isAsking is true, since it may still
  // be replaced; both send buttons wait for it. The hint line has three cases: it shows the
  // address if there is one, nothing if it is empty but still being requested, and the error only
  // once the request is over.
  const hasAddress = !isAsking && target.lud16 !== '';
  return (
    <>
      <Text numberOfLines={1} style={styles.hint}>
        {target.lud16 || (!isAsking && t('That lightning address cannot receive zaps.'))}
      </Text>
      <View style={styles.amounts}>
        {PRESETS.map((preset) => (
          <PressableScale
            key={preset}
            accessibilityRole="button"
            accessibilityLabel={`${preset} sats`}
            aria-pressed={zap.sats === preset}
            onPress={() => zap.setSats(preset)}
            style={[styles.preset, zap.sats === preset && styles.chosen]}
          >
            <Text style={[styles.number, zap.sats === preset && styles.chosenNumber]}>
              {preset}
            </Text>
          </PressableScale>
        ))}
        <TextField
          value={zap.sats}
          onChange={zap.setSats}
          keyboardType="number-pad"
          accessibilityLabel={t('Amount in sats')}
          right={<Text style={styles.unit}>{t('sats')}</Text>}
          style={styles.amount}
        />
      </View>
      <TextField
        value={zap.comment}
        onChange={zap.setComment}
        maxLength={180}
        placeholder={t('Say something (optional)')}
      />
      {zap.former && <UnansweredNote invoice={zap.former} />}
      <GoldButton
        title={titleOf(zap)}
        disabled={!zap.canSend || !hasAddress}
        onPress={() => void zap.send()}
      />
      {zap.former && (
        <TextButton
          title={t('Zap again')}
          disabled={!hasAddress}
          onPress={() => void zap.sendAnew()}
        />
      )}
    </>
  );
}

/**
 * The order decides when several states hold at once: with a former zap and isSending both set,
 * the title is "Sending...". "Check again" appears only when nothing is running.
 */
function titleOf({ isSending, isSettling, former }: ReturnType<typeof useZap>): string {
  if (isSending) return t('Sending...');
  if (isSettling) return t('Checking your earlier zap...');
  return former ? t('Check again') : t('Zap');
}

/**
 * chosen and chosenNumber are listed after the base styles, so their colours replace those of
 * preset and number. If the three presets and the field fit on one row, spare width is shared
 * 1:1:1:3, which gives the field half of it; otherwise the row wraps.
 */
const makeStyles = ({ text, muted, goldText, line, lineGold, goldDim, r, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.md, padding: space.gutter, paddingTop: space.xs },
    hint: { ...TYPE.body, color: muted },
    amounts: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    preset: {
      flexGrow: 1,
      minWidth: 52,
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
    },
    chosen: { borderColor: lineGold, backgroundColor: goldDim },
    number: { ...TYPE.bodyEmphasis, color: text },
    chosenNumber: { color: goldText },
    amount: { flexGrow: 3, flexBasis: 120 },
    unit: { ...TYPE.secondary, color: muted },
  });
