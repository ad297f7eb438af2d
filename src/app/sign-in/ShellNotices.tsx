/*
 * Reads two independent states, the address of a stranger in the account session and the flag for
 * transfers that wait for approval, and renders one notice for each that is set. Closing a notice
 * resets the state behind it and not a local flag. A tap on the transfers notice only calls
 * `onOpenTransfers`, so its flag stays set here until the user closes the notice.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { setApprovalDue, useIsApprovalDue } from '../../pay/etransfer/release/approval-due.ts';
import { Notice } from '../../pay/Notice.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { forgetStranger, openLogin, useAccountSession } from './account-session.ts';

type Props = { readonly onOpenTransfers: () => void };

/** Notices that are shown on every screen. Each one stays until the user taps or closes it. */
export function ShellNotices({ onOpenTransfers }: Props) {
  const styles = useStyles(makeStyles);
  const { stranger } = useAccountSession();
  const isApprovalDue = useIsApprovalDue();
  // Without this return, an empty View would still take up its vertical padding. The hooks must
  // stay above it, because React needs the same hooks in each render.
  if (stranger === null && !isApprovalDue) return null;
  return (
    <View style={[styles.notices, FIRST]}>
      {stranger !== null && (
        <Notice
          text={t('You were signed out, because {email} had signed in on one of the web pages.', {
            email: stranger,
          })}
          action={t('Sign in')}
          onPress={() => {
            // `openLogin` changes only the overlay, so without this call the notice would still be
            // there if the user left the sign-in page without signing in.
            forgetStranger();
            openLogin();
          }}
          onClose={forgetStranger}
        />
      )}
      {isApprovalDue && (
        <Notice
          text={t('Some transfers need your approval to release.')}
          action={t('eSends')}
          onPress={onOpenTransfers}
          onClose={() => setApprovalDue(false)}
        />
      )}
    </View>
  );
}

/** Puts the notices above the shell's header, although they come later in the tree. */
const FIRST: object = { order: -1 };

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    notices: { gap: space.sm, paddingVertical: space.sm, paddingHorizontal: space.gutter },
  });
