/*
 * Loads the step-up URL in a WebView inside a modal and reports the outcome through the `end`
 * callback of the request. The modal is mounted at once but stays transparent at first, so a
 * redirect that needs no input can finish unseen. Navigations go through `follow`, which waits for
 * a page on the accounts origin and after it one on the pay origin before it reports success.
 * Cancelling, leaving and a failed load each end the step with a result of their own.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isPaySsoHost } from '../../core/web-views/hosts.ts';
import { useShownPage } from '../../core/web-views/site-user.ts';
import { useWebViewSlot } from '../../core/web-views/slots.ts';
import { t } from '../../i18n/translate.ts';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { WebView, type WebViewHandle } from '../../platform/web-view/WebView.tsx';
import { settings } from '../../settings.ts';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { useIsLate } from '../../ui/use-is-late.ts';
import type { StepUp } from './pay-action.ts';
import { isOnSite } from './step-up.ts';

/** If the accounts site needs no input, it redirects back within this time, and the page is never shown. */
const UNSEEN_MS = 1600;

/**
 * The page on which the accounts site asks for a second factor. When it redirects to the pay service, the
 * request continues.
 */
export function StepUpPage({
  stepUp: { url: startUrl, isSecond, end },
}: {
  readonly stepUp: StepUp;
}) {
  const styles = useStyles(makeStyles);
  const { top, bottom } = useSafeAreaInsets();
  const isReady = useWebViewSlot(true);
  const isLate = useIsLate(UNSEEN_MS);
  // With `isSecond` set, the page is visible from the first render; otherwise it appears once 1600
  // ms have passed. Redirects that take 900 ms in all therefore end without the user seeing the
  // page.
  const isShown = isSecond || isLate;
  useShownPage(isShown);
  const page = useRef<WebViewHandle>(null);
  const [isOpen, setIsOpen] = useState(false);
  // A ref and not state, because `follow` must read the newest value even between renders, and
  // nothing that is drawn depends on it.
  const hasAnswered = useRef(false);

  // The order of the pages decides. For start URL, accounts page, pay page, the first is skipped,
  // the second sets `hasAnswered` and the third ends with 'confirmed'. A pay page that comes
  // before an accounts page has no effect.
  function follow(url: string): void {
    setIsOpen(true);
    // The load of the start URL itself must not count as an answer, whichever site it is on. It
    // just removes the spinner.
    if (url === startUrl) return;
    if (isOnSite(url, settings.accountsOrigin)) hasAnswered.current = true;
    else if (hasAnswered.current && isOnSite(url, settings.payOrigin)) end('confirmed');
  }

  return (
    <Modal transparent animationType="none" onRequestClose={() => end('left')}>
      <View
        style={[
          styles.panel,
          { paddingTop: top, paddingBottom: bottom },
          !isShown && styles.unseen,
        ]}
      >
        <View style={styles.bar}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('Confirm with 2FA')}
          </Text>
          <TextButton
            title={t('Cancel')}
            accessibilityLabel={t('Cancel two-factor confirmation')}
            onPress={() => end('cancelled')}
          />
        </View>
        {isReady && (
          <WebView
            ref={page}
            startUrl={startUrl}
            accessibilityLabel={t('Confirm with 2FA')}
            shouldLoad={isPaySsoHost}
            onNavigation={follow}
            onLoadFailure={() => end('unreachable')}
            onDeadPage={() => page.current?.reload()}
          />
        )}
        {!isOpen && (
          <View style={styles.waiting}>
            <Spinner size="large" />
          </View>
        )}
      </View>
    </Modal>
  );
}

/**
 * `unseen` works by opacity, so the WebView stays mounted and goes on loading while hidden.
 * `waiting` covers the whole panel, including the Cancel button, and so has to let touches
 * through.
 */
const makeStyles = ({ bg, text, line, space }: ThemeTokens) =>
  StyleSheet.create({
    panel: { flex: 1, backgroundColor: bg },
    unseen: { opacity: 0 },
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: space.gutter,
      paddingRight: space.sm,
      paddingVertical: space.sm,
      borderBottomWidth: 1,
      borderColor: line,
    },
    waiting: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      pointerEvents: 'none',
    },
    title: { ...TYPE.screenTitle, flex: 1, color: text },
  });
