import { type Ref, useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { GoldLink } from '../onboarding/GoldLink.tsx';
import { SignInPage } from './SignInPage.tsx';
import type { useSsoLogin } from './use-sso-login.ts';

type Props = { readonly login: ReturnType<typeof useSsoLogin> };

export function SignInForm({ login }: Props) {
  const styles = useStyles(makeStyles);
  const passwordField = useRef<TextInput>(null);
  const [isPasswordShown, setIsPasswordShown] = useState(false);
  const isBusy = login.step === 'busy';
  return (
    <SignInPage title={t('Login to your Dadr Ovadodi')}>
      <FieldLabel>{t('EMAIL')}</FieldLabel>
      <Field
        value={login.email}
        onChangeText={login.setEmail}
        placeholder="you@example.com"
        accessibilityLabel={t('Dadr Ovadodi email')}
        keyboardType="email-address"
        autoComplete="username"
        readOnly={isBusy}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <FieldLabel>{t('PASSWORD')}</FieldLabel>
      <Field
        ref={passwordField}
        value={login.password}
        onChangeText={login.setPassword}
        placeholder={t('Password')}
        accessibilityLabel={t('Dadr Ovadodi password')}
        secureTextEntry={!isPasswordShown}
        autoComplete="current-password"
        readOnly={isBusy}
        returnKeyType="go"
        onSubmitEditing={login.login}
      >
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={isPasswordShown ? t('Hide password') : t('Show password')}
          hitSlop={12}
          onPress={() => setIsPasswordShown(!isPasswordShown)}
        >
          <Text style={styles.toggle}>{isPasswordShown ? t('Hide') : t('Show')}</Text>
        </PressableScale>
      </Field>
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
      <GoldLink
        text={t('Use passkey or web login')}
        accessibilityLabel={t('Use passkey or web login instead')}
        onPress={() => login.setStep('page')}
      />
    </SignInPage>
  );
}

type FieldProps = TextInputProps & { readonly ref?: Ref<TextInput> };

/** A line of text that nothing corrects; children stand at its end. */
function Field({ children, ...input }: FieldProps) {
  const styles = useStyles(makeStyles);
  const { muted2 } = useT();
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={[styles.field, isFocused && styles.focused]}>
      <TextInput
        {...input}
        placeholderTextColor={muted2}
        autoCapitalize="none"
        autoCorrect={false}
        spellCheck={false}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        style={styles.input}
      />
      {children}
    </View>
  );
}

const makeStyles = (tokens: ThemeTokens) => {
  const { panel, lineStrong, lineGold, text, muted, goldText, red, r, space } = tokens;
  return StyleSheet.create({
    field: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      minHeight: 52,
      marginBottom: space.lg,
      paddingHorizontal: space.lg,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
    focused: { borderColor: lineGold },
    input: {
      ...TYPE.body,
      flex: 1,
      minWidth: 0,
      alignSelf: 'stretch',
      fontSize: 16,
      color: text,
      // The frame shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
    toggle: { ...TYPE.bodyEmphasis, color: goldText },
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
};
