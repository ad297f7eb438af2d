/*
 * Shows a group's invite code in a sheet, for another person to scan, read or paste. The group is
 * encoded once per render, and that one string feeds the QR code, the selectable text and the copy
 * button, so all three hand out the same invite. The sheet keeps no state of its own; the caller
 * decides when it is shown and takes it away through onClose.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { FieldLabel } from '../../../ui/components/FieldLabel.tsx';
import { FittedSheet } from '../../../ui/components/FittedSheet.tsx';
import { copyText } from '../../../ui/copy-text.ts';
import { QrCode } from '../../../ui/qr/QrCode.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ChatGroup } from '../../chat-state.ts';
import { encodeGroupCode } from '../../group-code.ts';

type Props = { readonly group: ChatGroup; readonly onClose: () => void };

export function InviteSheet({ group, onClose }: Props) {
  const styles = useStyles(makeStyles);
  // Computed anew from the group on each render, so a group prop with other contents is shown with
  // its own code, without an effect or a stored copy.
  const code = encodeGroupCode(group);
  return (
    <FittedSheet name={t('Invite code')} onClose={onClose} closeLabel={t('Cancel')}>
      <View style={styles.content}>
        <FieldLabel>{t('Invite code')}</FieldLabel>
        <QrCode value={code} size={250} accessibilityLabel={t('Invite code')} />
        <Text selectable numberOfLines={3} style={styles.code}>
          {code}
        </Text>
        <BorderedButton title={t('Copy')} onPress={() => void copyText(code)} style={styles.copy} />
      </View>
    </FittedSheet>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { alignItems: 'center', gap: space.md, padding: space.lg },
    code: { ...TYPE.monoBody, color: muted, wordBreak: 'break-all' } as object,
    copy: { alignSelf: 'stretch' },
  });
