import type { ReactNode } from 'react';
import { OpenSheet } from './SheetShell.tsx';

type Props = {
  /** Names the sheet for screen readers if it has no title. */
  readonly name?: string;
  /** Without it, neither the backdrop nor the back button closes the sheet. Only its own buttons can. */
  readonly onClose?: () => void;
  /** The label of the backdrop, which is a button that closes the sheet. */
  readonly closeLabel?: string;
  readonly children: ReactNode;
};

/** A sheet that is as high as its content, up to most of the screen's height. */
export const FittedSheet = ({ closeLabel, ...sheet }: Props) => (
  <OpenSheet fitsContent accessibilityLabel={closeLabel} {...sheet} />
);
