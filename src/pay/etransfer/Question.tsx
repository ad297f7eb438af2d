/*
 * Shows a sheet with a question and two ways out: the action, or going back. "Back" is the primary
 * button, so the emphasis lies on the choice that changes nothing. The component keeps no state of
 * its own; the parent shows it and must remove it in `onClose`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly text: string;
  /** The title of the button that confirms. */
  readonly action: string;
  readonly onConfirm: () => void;
  readonly onClose: () => void;
};

/** Asks for a confirmation before an action on a transfer that could cost the user money. */
export function Question({ text, action, onConfirm, onClose }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <FittedSheet name={text} onClose={onClose} closeLabel={t('Back')}>
      <View style={styles.content}>
        <Text style={styles.text}>{text}</Text>
        <BorderedButton
          title={action}
          onPress={() => {
            // Closing comes first, so that whatever `onConfirm` opens or sets in the parent isn't
            // undone by a later `onClose`.
            onClose();
            onConfirm();
          }}
        />
        <BorderedButton isPrimary title={t('Back')} onPress={onClose} />
      </View>
    </FittedSheet>
  );
}

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.md, padding: space.lg },
    text: { ...TYPE.body, color: text },
  });
