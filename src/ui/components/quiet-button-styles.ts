import type { ThemeTokens } from '../tokens.ts';
import { TYPE } from '../typography.ts';

/** A less prominent button with a gold border, on a line of its own. */
export const quietButtonStyles = ({ lineGold, goldText, pill, space }: ThemeTokens) =>
  ({
    button: {
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: space.xl,
      paddingVertical: space.sm,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    buttonTitle: { ...TYPE.bodyEmphasis, color: goldText, textAlign: 'center' },
  }) as const;
