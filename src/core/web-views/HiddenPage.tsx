/*
 * Pins the web view to a hidden, absolutely positioned point of 1 by 1, because `isHidden` and
 * `style` follow the spread props and override them.
 */
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import {
  WebView,
  type WebViewHandle,
  type WebViewProps,
} from '../../platform/web-view/WebView.tsx';

type Props = Omit<WebViewProps, 'isHidden' | 'style' | 'ref'> & {
  readonly ref?: Ref<WebViewHandle>;
};

/** An invisible web page that takes no space. */
export const HiddenPage = (props: Props) => <WebView {...props} isHidden style={styles.point} />;

const styles = StyleSheet.create({ point: { position: 'absolute', width: 1, height: 1 } });
