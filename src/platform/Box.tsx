import type { ReactElement, ReactNode } from 'react';
import {
  unstable_createElement as createElement,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { FLAT } from './flat.ts';

declare module 'react-native' {
  /** Only the browser's toolkit has it: an element with styles, and nothing else. */
  export function unstable_createElement(tag: string, props: object): ReactElement;
}

type Props = { readonly style?: StyleProp<ViewStyle>; readonly children?: ReactNode };

/**
 * A view that only arranges what stands in it. The toolkit's own one listens for touches and for its size, which takes
 * most of the time that a long list needs to come and to go.
 */
export const Box = ({ style, children }: Props): ReactElement =>
  createElement('div', { style: [styles.box$raw, style], children });

/** As the toolkit begins with. A name that ends so yields to all other styles. */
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
