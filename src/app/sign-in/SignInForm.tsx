/*
 * Renders the app's own email and password fields, while their values and the steps of the sign-in
 * live in the `login` object that the parent passes in. Typing goes to its setters. The keyboard's
 * go key and the button both call its `login` function, which either sets `isIncomplete` or starts
 * the sign-in. In the 'busy' step the fields are read-only and a spinner takes the button's place,
 * but the user can still change to the web page.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { SignInPage } from './SignInPage.tsx';
import type { useSsoLogin } from './use-sso-login.ts';

/**
 * This must be the object that also drives the hidden page. A second call of `useSsoLogin` would
 * have its own email, password and step, and no page to submit them.
 */
type Props = { readonly login: ReturnType<typeof useSsoLogin> };

export function SignInForm({ login }: Props) {
  const styles = useStyles(makeStyles);
  // Lets the next key of the email field move the focus to the password. There,
  // `submitBehavior="submit"` keeps the field from losing the focus by itself first.
  const passwordField = useRef<TextInput>(null);
  // Kept here and not in `login`: the form is unmounted while the web page is shown, so the
  // password is hidden again when the user comes back, although its text is kept.
  const [isPasswordShown, setIsPasswordShown] = useState(false);
  // Only 'busy' locks the form. While the hidden page is still 'probing', the user can already
  // type and submit.
  const isBusy = login.step === 'busy';
  return (
    <SignInPage title={t('Login to your Dadr Ovadodi')}>
      <FieldLabel>{t('EMAIL')}</FieldLabel>
      <TextField
        value={login.email}
        onChange={login.setEmail}
        placeholder="you@example.com"
        accessibilityLabel={t('Dadr Ovadodi email')}
        keyboardType="email-address"
        autoComplete="username"
        readOnly={isBusy}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
        style={styles.field}
      />
      <FieldLabel>{t('PASSWORD')}</FieldLabel>
      <TextField
        ref={passwordField}
        value={login.password}
        onChange={login.setPassword}
        placeholder={t('Password')}
        accessibilityLabel={t('Dadr Ovadodi password')}
        secureTextEntry={!isPasswordShown}
        autoComplete="current-password"
        readOnly={isBusy}
        returnKeyType="go"
        onSubmitEditing={login.login}
        right={
          <TextButton
            title={isPasswordShown ? t('Hide') : t('Show')}
            accessibilityLabel={isPasswordShown ? t('Hide password') : t('Show password')}
            onPress={() => setIsPasswordShown(!isPasswordShown)}
          />
        }
        style={styles.field}
      />
      {login.isIncomplete && (
        <Text accessibilityRole="alert" style={styles.error}>
          {t('Enter your email and password.')}
        </Text>
      )}
      {isBusy ? (
        <View accessibilityRole="alert" style={styles.busy}>
          <Spinner />
          <Text style={styles.busyText}>{t('Logging in...')}</Text>
        </View>
      ) : (
        <GoldButton title={t('Login')} onPress={login.login} />
      )}
      <TextButton
        title={t('Use passkey or web login')}
        accessibilityLabel={t('Use passkey or web login instead')}
        onPress={login.showPage}
      />
    </SignInPage>
  );
}

const makeStyles = ({ muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    field: { marginBottom: space.lg },
    error: { ...TYPE.secondary, marginBottom: space.md, color: red },
    busy: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.md,
    },
    busyText: { ...TYPE.bodyEmphasis, color: muted },
  });
