/*
 * Takes a pasted address and a coin id and passes them to onAdd once they have been checked. The
 * two fields and the current problem are local state, and the problem appears as an alert below
 * the button. Pressing the button runs the format check first and then looks for a duplicate, so
 * that only one message is shown for each press.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { familyOfCoin } from '../../../chains/coins.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { addressInRegistry } from '../../../wallet/registry.ts';
import { isAddressOf } from './is-address-of.ts';

type Props = { readonly onAdd: (address: string, coinId: string) => void };

/** A form for watching the balance of any address. */
export function WatchOnlyForm({ onAdd }: Props) {
  const styles = useStyles(makeStyles);
  const [typed, setTyped] = useState('');
  const [coinId, setCoinId] = useState('');
  const [problem, setProblem] = useState('');
  // Derived on each render, so that both the button and the checks work on the trimmed text. An
  // input of spaces alone counts as empty and leaves the button disabled.
  const address = typed.trim();

  /** Refuses an invalid address, because its balance would stay "unavailable" for ever. */
  function add(): void {
    const family = familyOfCoin(coinId);
    // The format can be checked only if the coin id belongs to a known family; otherwise the
    // duplicate check comes first.
    if (family && !isAddressOf(family, address)) {
      setProblem(t(NOT_VALID, { ticker: coinId.trim() }));
    } else if (addressInRegistry(coinId, address))
      setProblem(t('This address is in your list already.'));
    else onAdd(address, coinId);
  }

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
      <GoldButton title={t('Add')} disabled={address === '' || coinId === ''} onPress={add} />
      {problem !== '' && (
        <Text accessibilityRole="alert" style={styles.problem}>
          {problem}
        </Text>
      )}
    </View>
  );
}

/**
 * The placeholder is filled with the coin id as it was typed, without outer spaces.
 */
const NOT_VALID = en('That does not look like a valid {ticker} address.');

const makeStyles = ({ red, space }: ThemeTokens) =>
  StyleSheet.create({
    form: { gap: space.sm },
    // On a narrow screen the coin wraps below the address.
    fields: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    field: { flexGrow: 1, flexBasis: 160 },
    problem: { ...TYPE.secondary, color: red },
  });
