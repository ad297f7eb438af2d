/*
 * Shows the decoded values of an EVM call together with its raw data. The values appear in one
 * place only: above the raw details, or inside them if isFolded is set.
 */
import { StyleSheet, Text } from 'react-native';
import { TxAction, type TxView } from '../chains/evm/decode-call.ts';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { Details } from './Details.tsx';
import { RawDetails } from './RawDetails.tsx';

type Props = { readonly view: TxView; readonly isFolded: boolean };

export function CallDetails({ view, isFolded }: Props) {
  const values = <Values view={view} />;
  return (
    <>
      {!isFolded && values}
      <RawDetails raw={view.raw}>{isFolded && values}</RawDetails>
    </>
  );
}

/** The function's name and its arguments. */
function Values({ view }: Pick<Props, 'view'>) {
  const styles = useStyles(makeStyles);
  // An unknown call is identified by its selector. A known call shows its signature, or just the
  // arguments if the signature is empty.
  const { args, action, selector, signature } = view;
  return (
    <>
      <Details fields={args} />
      {action === TxAction.UnknownCall ? (
        <Text style={styles.method}>{t('Selector {selector}', { selector })}</Text>
      ) : (
        !!signature && <Text style={styles.method}>{signature}</Text>
      )}
    </>
  );
}

const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ method: { ...TYPE.monoBody, color: muted } });
