/*
 * Renders the linked state of the user's wallets as one block: a status on top, a row of buttons,
 * and a note below. The count comes from the linkage, with the wallet registry as a fallback. A
 * lost address swaps the green count for a notice and also hides the note, while the buttons stay.
 * The component keeps no state of its own: presses go straight to the callbacks, and new props
 * bring the new picture.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE, WHOLE_WORDS } from '../../ui/typography.ts';
import { getWalletRegistry } from '../../wallet/registry.ts';
import { describeLost } from '../LostWalletNotice.tsx';
import { Notice } from '../Notice.tsx';
import type { PayLinkage } from './pay-linkage.ts';

type Props = {
  readonly linkage: PayLinkage;
  /** The address of a lost wallet that is still paid; null if there is none. */
  readonly lostAddress: string | null;
  /** Null if there is nothing to push. */
  readonly onPush: (() => void) | null;
  readonly onUnpush: () => void;
};

/** Shows how many wallets the pay service has, with buttons to push (publish) or unpush all of them. */
export function LinkedStatus({ linkage, lostAddress, onPush, onUnpush }: Props) {
  const styles = useStyles(makeStyles);
  // Counts the truthy values, not the keys. With three coins of which one holds a falsy value, the
  // result is 2.
  const marked = Object.values(linkage.pushedAddrs).filter(Boolean).length;
  // A count of 0 is falsy, so `||` moves on to the number of wallets in the registry, read at
  // render time. With no marked coin and 4 registered wallets the text says 4. If both are 0, the
  // text below names no number.
  const count = marked || getWalletRegistry().wallets.length;
  // The lost address is compared with null rather than tested for truth, so an empty string would
  // still bring up the notice. The same test decides about the note at the end, so the notice and
  // the note never appear together.
  return (
    <View style={styles.block}>
      {lostAddress !== null ? (
        <Notice text={describeLost(lostAddress)} />
      ) : (
        <View style={styles.status}>
          <Text style={styles.count}>
            {count > 0 ? t('{count} Wallets Live', { count }) : t('Pushed to Pay')}
          </Text>
        </View>
      )}
      <View style={styles.buttons}>
        {onPush && (
          <BorderedButton
            title={t('Re-push')}
            accessibilityLabel={t('Re-push all wallets to Pay')}
            onPress={onPush}
            style={styles.button}
          />
        )}
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={t('Unpush all wallets from Pay')}
          onPress={onUnpush}
          style={[styles.button, styles.unpush]}
        >
          <Text style={styles.unpushTitle}>{t('Unpush all')}</Text>
        </PressableScale>
      </View>
      {lostAddress === null && (
        <Text style={styles.note}>
          {t(
            "Your wallets are live in Pay's settings, under Addresses. The Ethereum address covers every EVM chain.",
          )}
        </Text>
      )}
    </View>
  );
}

/**
 * Both buttons share `button`, whose `flex: 1` divides the row between them, or gives the whole
 * row to the unpush button when there is no push button.
 */
const makeStyles = ({ green, greenBg, red, redBg, muted, r, space }: ThemeTokens) =>
  StyleSheet.create({
    block: { gap: space.md, marginTop: space.md },
    status: { padding: space.md, backgroundColor: greenBg, borderRadius: r },
    count: { ...TYPE.bodyEmphasis, color: green, textAlign: 'center' },
    buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    button: { ...WHOLE_WORDS, flex: 1 },
    unpush: {
      minHeight: 48,
      justifyContent: 'center',
      padding: space.md,
      backgroundColor: redBg,
      borderRadius: r,
    },
    unpushTitle: { ...TYPE.bodyEmphasis, color: red, textAlign: 'center' },
    note: { ...TYPE.caption, color: muted },
  });
