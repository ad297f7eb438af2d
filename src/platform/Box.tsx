import type { ReactElement, ReactNode } from 'react';
import {
  unstable_createElement as createElement,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { FLAT } from './flat.ts';

declare module 'react-native' {
  /** Exists only in React Native Web: creates an element with styles and nothing else. */
  export function unstable_createElement(tag: string, props: object): ReactElement;
}

type Props = { readonly style?: StyleProp<ViewStyle>; readonly children?: ReactNode };

/**
 * A lightweight view for layout only. React Native's own view also handles touches and measures itself,
 * which takes most of the time that a long list needs to render.
 */
export const Box = ({ style, children }: Props): ReactElement =>
  createElement('div', { style: [styles.box$raw, style], children });

/**
 * React Native Web's default style of a view. In its style sheets, names that end in "$raw" have the lowest
 * priority.
 */
const styles = StyleSheet.create({
  box$raw: {
    ...FLAT,
    alignContent: 'flex-start',
    alignItems: 'stretch',
    border: '0 solid black',
    boxSizing: 'border-box',
    display: 'flex',
    flexBasis: 'auto',
    flexDirection: 'column',
    flexShrink: 0,
    margin: 0,
    minHeight: 0,
    minWidth: 0,
    padding: 0,
  } as ViewStyle,
});
