/*
 * Shows the custom token form in a sheet that closes itself once a token has been added. The form
 * does the work; the sheet adds the title, the scrolling and the order of the two callbacks.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { FittedSheet } from './approval/FittedSheet.tsx';
import { CustomTokenForm } from './token-picker/CustomTokenForm.tsx';

type Props = {
  readonly onClose: () => void;
  /**
   * Optional, and called before onClose with the asset that the form has produced.
   */
  readonly onAdded?: (asset: SendAsset) => void;
};

export function CustomTokenSheet({ onClose, onAdded }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <FittedSheet onClose={onClose} closeLabel={t('Close sheet')}>
      <View style={styles.grabber} />
      <ScrollView
        style={styles.scroller}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <Text accessibilityRole="header" style={styles.title}>
          {t('Custom Token (ERC-20)')}
        </Text>
        <CustomTokenForm
          onAdded={(asset) => {
            // The caller hears of the asset while the sheet is still open, since onClose may
            // unmount it.
            onAdded?.(asset);
            onClose();
          }}
        />
      </ScrollView>
    </FittedSheet>
  );
}

/**
 * Without growth the scroller is only as high as the form, and a form that is too long still
 * scrolls.
 */
const makeStyles = ({ text, lineStrong, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    grabber: {
      alignSelf: 'center',
      width: 36,
      height: 4,
      marginVertical: space.sm,
      backgroundColor: lineStrong,
      borderRadius: pill,
    },
    scroller: { flexGrow: 0 },
    content: { gap: space.lg, padding: space.gutter, paddingTop: space.sm },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
  });
