/*
 * Builds the style sheet for the payment forms from the theme tokens it is given. Colours, spacing
 * and the pill radius come from those tokens, while the fonts come from `TYPE`, so another theme
 * needs another call. Wherever a `TYPE` preset is spread, it stands first in its entry, so the
 * colour, alignment and width after it take precedence.
 */
import { StyleSheet } from 'react-native';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

/** The styles that all payment forms share. */
export const sendScreenStyles = (tokens: ThemeTokens) => {
  const { lineGold, text, muted, gold, goldText, red, pill, space } = tokens;
  // Each call creates a new sheet, so the result is worth keeping while the tokens stay the same.
  return StyleSheet.create({
    host: { flex: 1 },
    /** The balance at the top, with its symbol below. */
    hero: { alignItems: 'center', gap: space.sm, paddingVertical: space.lg },
    balance: { ...TYPE.amount, color: goldText, textAlign: 'center' },
    symbol: { ...TYPE.monoBody, color: muted, textAlign: 'center' },

    label: { ...TYPE.microCaps, color: muted },
    amountRow: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
    maxBtn: {
      minWidth: 56,
      minHeight: 32,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: space.md,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    max: { ...TYPE.microCaps, color: goldText },
    formErrs: { marginTop: space.xs },
    formErr: { ...TYPE.secondary, color: red, maxWidth: '100%' },

    /** The outcome of a payment. */
    success: { ...TYPE.amount, color: gold, textAlign: 'center' },
    muted: { ...TYPE.microCaps, color: muted, textAlign: 'center' },
    sig: { ...TYPE.monoBody, color: text, textAlign: 'center', maxWidth: '100%' },
    link: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.sm,
      minHeight: 44,
    },
    linkText: { ...TYPE.bodyEmphasis, color: goldText, flexShrink: 1 },
  });
};
