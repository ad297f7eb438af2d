/*
 * Shows either the app's own form or the web page of the accounts site, depending on the `step` of
 * `useSsoLogin`. The WebView stays mounted but hidden behind the form, because the form is
 * submitted through it. While a logout is due, LogoutPage takes the place of the WebView. In the
 * 'unreachable' step, a message with a retry replaces both the form and the page.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useShownPage } from '../../core/web-views/site-user.ts';
import { t } from '../../i18n/translate.ts';
import { addBackHandler } from '../../platform/back.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { WebView } from '../../platform/web-view/WebView.tsx';
import { settings } from '../../settings.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { useLogoutDue } from '../signed-in.ts';
import { LogoutPage } from './LogoutPage.tsx';
import { SignInForm } from './SignInForm.tsx';
import { SignInPage } from './SignInPage.tsx';
import { useSsoLogin } from './use-sso-login.ts';

type Props = {
  /** Called once, with the picture's key and the e-mail address from the accounts site. */
  readonly onAuthenticated: (avatarKey: string | null, email: string | null) => void;
  /**
   * Offered in each step, 'unreachable' included, because the wallet also works without a login.
   */
  readonly onSkip: () => void;
};

/** Lets the user sign in on the accounts site, or skip it. */
export function SsoLogin({ onAuthenticated, onSkip }: Props) {
  const styles = useStyles(makeStyles);
  const login = useSsoLogin(onAuthenticated);
  // `pageKey` is the React key of both the WebView and LogoutPage, so a new number mounts them
  // afresh.
  const { step, setStep, pageProps, pageKey } = login;
  // This has three states: true mounts LogoutPage and false the WebView. With null neither is
  // mounted, so the sign-in page sends no request before the answer is known.
  const isLogoutDue = useLogoutDue();
  const isPageShown = step === 'page';
  // The app's own form counts as a shown page too, because any user can sign in with it.
  useShownPage();

  // The handler exists only while the web page is shown. The value from `addBackHandler` serves as
  // the effect's cleanup, which runs when the step changes or the screen closes.
  useEffect(() => {
    if (!isPageShown) return;
    return addBackHandler(() => {
      // 'form' has no time limit, unlike 'probing'. The page stays where it is, only hidden, so if
      // it has moved to another host, the next login attempt shows it again.
      setStep('form');
      return true;
    });
  }, [isPageShown, setStep]);

  // This branch unmounts the WebView. `tryAgain` therefore resets the URL, raises the key and goes
  // back to 'probing', which turns into 'form' after 2500 ms.
  if (step === 'unreachable') {
    // Zero-width spaces allow a line break after each dot of the host name.
    const host = hostOf(settings.accountsOrigin).replaceAll('.', '.\u200b');
    return (
      <View style={styles.screen}>
        <SignInPage title={t("Couldn't reach {host}", { host })}>
          <Text style={styles.note}>
            {t(
              'Login is optional. You can use the wallet now and login later from the account menu.',
            )}
          </Text>
          <GoldButton title={t('Try again')} onPress={login.tryAgain} />
          <TextButton title={t('Continue without login')} onPress={onSkip} />
        </SignInPage>
      </View>
    );
  }
  // The web page comes first in the tree, so that the form and the buttons are drawn over it. If
  // LogoutPage reports false, that counts as a failed load: `losePage` keeps the step 'form' and
  // turns any other into 'unreachable'.
  return (
    <View style={styles.screen}>
      {isLogoutDue ? (
        <LogoutPage key={pageKey} onDone={(isDone) => isDone || login.losePage()} />
      ) : (
        isLogoutDue !== null && (
          <WebView
            key={pageKey}
            {...pageProps}
            isHidden={!isPageShown}
            style={StyleSheet.absoluteFill}
          />
        )
      )}
      {isPageShown ? (
        <FloatingButton
          text={t('Cancel')}
          label={t('Cancel web login')}
          side="left"
          onPress={() => setStep('form')}
        />
      ) : (
        <SignInForm login={login} />
      )}
      <FloatingButton text={t('Skip')} label={t('Skip login')} side="right" onPress={onSkip} />
    </View>
  );
}

type ButtonProps = {
  readonly text: string;
  readonly label: string;
  /**
   * Also serves as the name of a style property: 'left' becomes `{ left: 0 }`.
   */
  readonly side: 'left' | 'right';
  readonly onPress: () => void;
};

/** A button over the form or the page. */
function FloatingButton({ text, label, side, onPress }: ButtonProps) {
  const styles = useStyles(makeStyles);
  return (
    <View style={[styles.corner, { [side]: 0 }]}>
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={label}
        hitSlop={8}
        onPress={onPress}
        style={styles.button}
      >
        <Text style={styles.buttonText}>{text}</Text>
      </PressableScale>
    </View>
  );
}

const makeStyles = ({ bg, muted, text, line, pill, shadowCard, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: bg },
    note: { ...TYPE.body, marginBottom: space.xl, color: muted },
    corner: { position: 'absolute', top: 0, padding: space.md },
    button: {
      minHeight: 36,
      justifyContent: 'center',
      paddingHorizontal: space.lg,
      backgroundColor: bg,
      borderWidth: 1,
      borderColor: line,
      borderRadius: pill,
      ...shadowCard,
    },
    buttonText: { ...TYPE.bodyEmphasis, color: text },
  });
