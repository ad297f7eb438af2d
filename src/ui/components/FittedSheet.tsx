import type { ReactNode } from 'react';
import { OpenSheet } from './SheetShell.tsx';

type Props = {
  /** Without it only what the sheet holds can close it, and the back button does nothing. */
  readonly onClose?: () => void;
  /** Names the backdrop, a button that closes the sheet. */
  readonly closeLabel?: string;
  readonly children: ReactNode;
};

/** A sheet that is as high as its content, up to most of the screen. */
export const FittedSheet = ({ closeLabel, ...sheet }: Props) => (
  <OpenSheet fitsContent accessibilityLabel={closeLabel} {...sheet} />
);
