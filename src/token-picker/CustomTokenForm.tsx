/*
 * Draws the chain pills, the address field, the outcome of the check and a single button, while
 * `useCustomToken` supplies the values and the actions. The button first checks the contract and,
 * once a token is found, adds it. Editing the address after a success takes the found token away,
 * so it has to be checked again.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { ChainPillRow } from '../ui/components/ChainPillRow.tsx';
import { GoldButton } from '../ui/components/GoldButton.tsx';
import { TextField } from '../ui/components/TextField.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { TOKEN_CHAINS } from '../wallet/check-token.ts';
import { chainLabel } from '../wallet/evm-chains.ts';
import { type CustomTokenOptions, useCustomToken } from './use-custom-token.ts';

/**
 * A form for adding an ERC-20 token by its contract address. The chain has to confirm that the contract is
 * a token.
 */
export function CustomTokenForm(options: CustomTokenOptions) {
  const styles = useStyles(makeStyles);
  const { chainId, setChainId, contract, setContract, step, check, add } = useCustomToken(options);
  const isChecking = step.kind === 'checking';
  // Both the label and the action of the button depend on this value, so "Add" can't appear before
  // a token is found.
  const token = step.kind === 'found' ? step.token : null;
  // The found line names the currently selected chain, not one stored with the token, so a result
  // must not outlive a change of chain. The `!!` keeps an empty problem from being drawn as a bare
  // string, which React Native allows only inside `Text`. An address of nothing but spaces leaves
  // the button disabled.
  return (
    <View style={styles.form}>
      <ChainPillRow options={TOKEN_CHAINS} value={chainId} onChange={setChainId} />
      <TextField
        mono
        multiline
        value={contract}
        onChange={setContract}
        placeholder={t('0x contract address')}
        accessibilityLabel={t('Custom token contract address')}
      />
      {token && (
        <Text role="status" style={styles.found}>
          {`${token.symbol} · ${t('{count} decimals', { count: token.decimals })} · ${chainLabel(chainId)}`}
        </Text>
      )}
      {step.kind === 'edit' && !!step.problem && (
        <Text accessibilityRole="alert" style={styles.problem}>
          {step.problem}
        </Text>
      )}
      <GoldButton
        title={isChecking ? '…' : token ? t('Add') : t('Check')}
        disabled={isChecking || contract.trim() === ''}
        onPress={token ? add : check}
      />
    </View>
  );
}

const makeStyles = ({ text, red, space }: ThemeTokens) =>
  StyleSheet.create({
    form: { gap: space.md },
    found: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center' },
    problem: { ...TYPE.secondary, color: red, textAlign: 'center' },
  });
