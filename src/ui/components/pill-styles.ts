import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

/** The common styles of pills that offer a choice. The selected pill is gold. */
export const pillStyles = ({ panel, line, gold, onGold, text, pill }: ThemeTokens) =>
  ({
    pill: { backgroundColor: panel, borderWidth: 1, borderColor: line, borderRadius: pill },
    chosen: { backgroundColor: gold, borderColor: gold },
    label: { ...TYPE.secondary, color: text },
    chosenLabel: { color: onGold },
  }) as const;
