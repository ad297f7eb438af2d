import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';

type Props = { readonly onAdd: (address: string, coinId: string) => void };

/** Takes an address of somebody's, to watch its balance. */
export function WatchOnlyForm({ onAdd }: Props) {
  const styles = useStyles(makeStyles);
  const [typed, setTyped] = useState('');
  const [coinId, setCoinId] = useState('');
  const address = typed.trim();
  return (
    <View style={styles.form}>
      <View style={styles.fields}>
        <TextField
          value={typed}
          onChange={setTyped}
          placeholder={t('Paste an address')}
          style={styles.field}
        />
        <TextField
          value={coinId}
          onChange={setCoinId}
          placeholder={t('coin (e.g. bitcoin)')}
          style={styles.field}
        />
      </View>
      <GoldButton
        title={t('Add')}
        disabled={address === '' || coinId === ''}
        onPress={() => onAdd(address, coinId)}
      />
    </View>
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    form: { gap: space.sm },
    // On a narrow screen the coin goes below the address.
    fields: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    field: { flexGrow: 1, flexBasis: 160 },
  });
