import type { CSSProperties, ReactNode } from 'react';
import { createPortal } from 'react-dom';

/** Lies over the whole app, open modals included, and takes no touches. */
export const TopLayer = ({ children }: { readonly children: ReactNode }) =>
  createPortal(<div style={LAYER}>{children}</div>, document.body);

/** The toolkit's modals stand at 9999. */
const LAYER: CSSProperties = { position: 'fixed', inset: 0, zIndex: 10_000, pointerEvents: 'none' };
