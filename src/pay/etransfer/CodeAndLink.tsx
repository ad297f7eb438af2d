import { type ReactNode, useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatCode } from '../../core/claims.ts';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { copyText } from '../../ui/copy-text.ts';
import { shareOrCopy } from '../../ui/share-or-copy.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { CodedTransfer } from './coded-transfer.ts';
import { wakeNow } from './release/wake.ts';

/**
 * While the code is shown, the app checks this often for the claim: the recipient may sit next to the
 * sender and wait for the money.
 */
const LOOK_EVERY_MS = 10_000;

type Props = {
  readonly transfer: CodedTransfer;
  /** Builds the text for "Share code". */
  readonly message: (claim: { readonly code: string; readonly url: string }) => string;
  /** A further button, shown beside the button for the link. */
  readonly children?: ReactNode;
};

/** The code and the link that claim a transfer, with buttons to pass them on. */
export function CodeAndLink({ transfer, message, children }: Props) {
  const styles = useStyles(makeStyles);
  const { url } = transfer;
  const code = formatCode(transfer.code);
  useEffect(() => {
    const timer = setInterval(wakeNow, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <>
      <Text selectable style={styles.code}>
        {code}
      </Text>
      <View style={styles.row}>
        <BorderedButton
          title={t('Copy code')}
          style={styles.half}
          onPress={() => void copyText(transfer.code, t('Code copied'))}
        />
        <BorderedButton
          title={t('Share code')}
          style={styles.half}
          onPress={() => void shareOrCopy(message({ code, url }))}
        />
      </View>
      <View style={styles.row}>
        {children}
        <BorderedButton
          title={t('Copy claim link')}
          style={styles.half}
          onPress={() => void copyText(url, t('Link copied'))}
        />
      </View>
    </>
  );
}

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    code: {
      ...TYPE.amount,
      fontFamily: TYPE.monoBalance.fontFamily,
      paddingVertical: space.md,
      color: text,
      textAlign: 'center',
    },
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md },
    half: { flex: 1 },
  });
