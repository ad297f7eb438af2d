import type { CSSProperties, ReactNode } from 'react';
import { createPortal } from 'react-dom';

/** A layer above the whole app, including open modals. It ignores touches. */
export const TopLayer = ({ children }: { readonly children: ReactNode }) =>
  createPortal(<div style={LAYER}>{children}</div>, document.body);

/** React Native Web's modals have the z-index 9999. */
const LAYER: CSSProperties = { position: 'fixed', inset: 0, zIndex: 10_000, pointerEvents: 'none' };
