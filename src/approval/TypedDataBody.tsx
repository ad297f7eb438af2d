import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { shortAddr } from '../core/format/short-address.ts';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import type { TokenInfo } from '../wallet/known-tokens.ts';
import { resolveToken } from '../wallet/resolve-token.ts';
import { AmountCard } from './AmountCard.tsx';
import type { EvmTypedDataSubject } from './approval-request.ts';
import { RawText } from './RawText.tsx';
import { formatPermitAmount, readTypedData } from './typed-data.ts';

export function TypedDataBody({ req }: { readonly req: EvmTypedDataSubject }) {
  const styles = useStyles(makeStyles);
  const [data] = useState(() => readTypedData(req.typedDataJson));
  const { primaryType, domainName, domainChainId, permit } = data;
  const token = useToken(permit?.token, req.chainId);
  const name = domainName ?? t('unknown domain');
  const chain = t('(chain {id})', { id: domainChainId ?? '?' });
  return (
    <>
      <Text style={styles.domain}>{`${primaryType ?? t('Typed data')} · ${name} ${chain}`}</Text>
      {permit && (
        <AmountCard
          amount={`${formatPermitAmount(permit.amount, token?.decimals)} ${
            token?.symbol ?? (permit.token ? shortAddr(permit.token) : t('tokens'))
          }`}
          to={permit.spender}
          describeTo={(address) => t('permits {address}', { address })}
        />
      )}
      <Text style={styles.note}>
        {t(
          'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.',
        )}
      </Text>
      <RawText text={req.typedDataJson} />
    </>
  );
}

function useToken(contract: string | null | undefined, chainId: number | undefined) {
  const [token, setToken] = useState<TokenInfo | null>(null);
  useEffect(() => {
    if (!contract || chainId === undefined) return;
    let isCurrent = true;
    void resolveToken(contract, chainId).then((found) => {
      if (isCurrent) setToken(found);
    });
    return () => {
      isCurrent = false;
    };
  }, [contract, chainId]);
  return token;
}

const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    domain: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    note: { ...TYPE.secondary, color: text },
  });
