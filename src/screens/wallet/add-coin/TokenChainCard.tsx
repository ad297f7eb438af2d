/*
 * Asks in a sheet on which chains a token should be added. The selection lives here as a list of
 * chain ids until the user confirms, and then goes to onAdd as a whole. Closing the sheet or
 * pressing Cancel discards it. Chains that already have the token can't be selected, neither at
 * the start nor by a press.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { FittedSheet } from '../../../ui/components/FittedSheet.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { type CoinChoice, hasToken } from './coin-choices.ts';

type Props = {
  readonly choice: CoinChoice & { readonly kind: 'token' };
  /** The chain ids are in the order in which the user selected them. */
  readonly onAdd: (chainIds: readonly number[]) => void;
  /**
   * Called by the sheet and by Cancel, but not after onAdd: the caller closes the sheet once it
   * has taken the selection.
   */
  readonly onClose: () => void;
};

/**
 * Lets the user select the chains on which a token is added. Chains where it already has a row are disabled,
 * and the token's main chain is preselected.
 */
export function TokenChainCard({ choice, onAdd, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // The coin's id is renamed, because id stands for a chain in the code below.
  const { id: coinId, symbol, chains, token } = choice;
  const isListed = (chainId: number) => hasToken(coinId, chainId);
  // Computed once, when the sheet is mounted. With main chain 1 and chains 1 and 56, the selection
  // starts as [1]; if the token is already on chain 1, it starts empty and the user must choose.
  const [chosen, setChosen] = useState<readonly number[]>(() =>
    chains.map(({ id }) => id).filter((id) => id === token.chainId && !isListed(id)),
  );
  const count = chosen.length;
  // A newly selected chain goes to the end, which keeps the order that onAdd promises. From [1],
  // pressing 56 gives [1, 56]; pressing 1 twice then gives [56] and [56, 1]. Each press builds a
  // new array, since React ignores a state that is the same object.
  const toggle = (id: number) =>
    setChosen(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);

  return (
    <FittedSheet onClose={onClose} closeLabel={t('Close sheet')}>
      <View style={styles.card}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('{symbol} on which chains?', { symbol })}
        </Text>
        <View style={styles.pills}>
          {chains.map(({ id, label }) => {
            // Drives the colours and the pressed state for screen readers. A listed chain looks
            // dimmed and not selected, although the token is already there.
            const isChosen = chosen.includes(id);
            return (
              <Pressable
                key={id}
                accessibilityRole="button"
                aria-pressed={isChosen}
                disabled={isListed(id)}
                onPress={() => toggle(id)}
                style={[styles.pill, isChosen && styles.chosen, isListed(id) && styles.listed]}
              >
                <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
              </Pressable>
            );
          })}
        </View>
        <GoldButton
          title={count === 1 ? t('Add 1 chain') : t('Add {count} chains', { count })}
          disabled={count === 0}
          onPress={() => onAdd(chosen)}
        />
        <PressableScale accessibilityRole="button" onPress={onClose} style={styles.cancel}>
          <Text style={styles.cancelTitle}>{t('Cancel')}</Text>
        </PressableScale>
      </View>
    </FittedSheet>
  );
}

/**
 * In a pill's style array the chosen colours come after the basic ones and replace them. Both have
 * the same border width, so a pill doesn't change its size when it is selected.
 */
const makeStyles = (tokens: ThemeTokens) =>
  StyleSheet.create({
    card: { gap: tokens.space.lg, padding: tokens.space.xl, paddingBottom: tokens.space.md },
    title: { ...TYPE.screenTitle, color: tokens.text, textAlign: 'center' },
    pills: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      gap: tokens.space.sm,
    },
    pill: {
      minHeight: 40,
      justifyContent: 'center',
      paddingHorizontal: tokens.space.lg,
      backgroundColor: tokens.panel,
      borderWidth: 1,
      borderColor: tokens.lineStrong,
      borderRadius: tokens.pill,
    },
    listed: { opacity: 0.45 },
    chosen: { backgroundColor: tokens.gold, borderColor: tokens.gold },
    label: { ...TYPE.bodyEmphasis, color: tokens.text },
    chosenLabel: { color: tokens.onGold },
    cancel: { minHeight: 44, justifyContent: 'center' },
    cancelTitle: { ...TYPE.bodyEmphasis, color: tokens.muted, textAlign: 'center' },
  });
