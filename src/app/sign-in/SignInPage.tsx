/*
 * Puts the icon and the title together as the head of a FormPage, and passes the content on as its
 * children. The sign-in form and the message about an unreachable site both use it, so they look
 * alike.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text } from 'react-native';
import iconDark from '../../assets/images/dadu-icon-dark.png';
import iconLight from '../../assets/images/dadu-icon-light.png';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { BALANCED, TYPE } from '../../ui/typography.ts';
import { FormPage } from '../FormPage.tsx';

type Props = { readonly title: string; readonly children: ReactNode };

/** A page with the app's icon, a title and the content. */
export function SignInPage({ title, children }: Props) {
  const styles = useStyles(makeStyles);
  // Only 'dark' selects the dark icon; any other scheme gets the light one.
  const { scheme } = useTheme();
  const head = (
    <>
      <Image
        source={{ uri: scheme === 'dark' ? iconDark : iconLight }}
        accessibilityRole="image"
        accessibilityLabel="Dadu App"
        style={styles.icon}
      />
      <Text accessibilityRole="header" style={[styles.title, BALANCED]}>
        {title}
      </Text>
    </>
  );
  return (
    <FormPage head={head} isCentred>
      {children}
    </FormPage>
  );
}

/**
 * The title's size and line height come after the spread of `TYPE.amount`, so they replace its
 * values.
 */
const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    icon: { width: 56, height: 56 },
    title: {
      ...TYPE.amount,
      fontSize: 28,
      lineHeight: 34,
      marginTop: space.lg,
      marginBottom: space.xl,
      color: text,
    },
  });
