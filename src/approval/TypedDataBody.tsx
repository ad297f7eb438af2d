import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { shortAddr } from '../core/format/short-address.ts';
import { toPlainText } from '../core/plain-text.ts';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { chainLabel } from '../wallet/evm-chains.ts';
import type { TokenInfo } from '../wallet/known-tokens.ts';
import { AmountCard } from './AmountCard.tsx';
import type { EvmTypedDataSubject } from './approval-request.ts';
import { Banner } from './Banner.tsx';
import { describeToken, isListedToken } from './describe-token.ts';
import { RawText } from './RawText.tsx';
import { formatPermitAmount, readTypedData, type TokenPermit } from './typed-data.ts';

/** A page could ask for thousands. */
const MOST_PERMITS = 20;
const LONGEST_NAME = 60;

export function TypedDataBody({ req }: { readonly req: EvmTypedDataSubject }) {
  const styles = useStyles(makeStyles);
  const [data] = useState(() => readTypedData(req.typedDataJson));
  const { primaryType, domainName, domainChainId, permits } = data;
  // A page's own words: they must neither push the amount out of sight nor turn around what follows.
  const type = toPlainText(primaryType ?? t('Typed data'));
  const name = toPlainText(domainName ?? t('unknown domain'));
  // The signature counts where its domain says, whatever network the page is on.
  const signedChainId = domainChainId === null ? req.chainId : Number(domainChainId);
  const chain = t('(chain {id})', { id: domainChainId === null ? '?' : String(signedChainId) });
  const isElsewhere = req.chainId !== undefined && signedChainId !== req.chainId;
  const missingCount = permits.length - MOST_PERMITS;
  return (
    <>
      <Text style={styles.domain}>
        {`${type.slice(0, LONGEST_NAME)} · ${name.slice(0, LONGEST_NAME)} ${chain}`}
      </Text>
      {isElsewhere && (
        <Banner
          level="warn"
          message={t('This signature counts on another network: {chain}.', {
            chain: chainLabel(Number(signedChainId)),
          })}
        />
      )}
      {permits.slice(0, MOST_PERMITS).map((permit, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the permits never change
        <Permit key={at} permit={permit} chainId={req.chainId && signedChainId} />
      ))}
      {missingCount > 0 && (
        <Banner
          level="danger"
          message={t('It permits {count} more amounts, which are not shown.', {
            count: missingCount,
          })}
        />
      )}
      {permits.some(({ isUnlimited }) => isUnlimited) ? (
        <Banner
          level="danger"
          message={t('The spender can take all of this token from your wallet, now and later.')}
        />
      ) : (
        <Text style={styles.note}>
          {t(
            'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.',
          )}
        </Text>
      )}
      <RawText text={req.typedDataJson} />
    </>
  );
}

type PermitProps = { readonly permit: TokenPermit; readonly chainId: number | undefined };

function Permit({ permit, chainId }: PermitProps) {
  const { amount, isUnlimited, token: contract, spender } = permit;
  const token = useToken(contract, chainId);
  const sum = isUnlimited ? t('UNLIMITED') : formatPermitAmount(amount, token?.decimals);
  const isListed = !contract || (chainId !== undefined && isListedToken(contract, chainId));
  return (
    <AmountCard
      amount={`${sum} ${token?.symbol ?? (contract ? shortAddr(contract) : t('tokens'))}`}
      token={isListed ? null : contract}
      to={spender}
      describeTo={(address) => t('permits {address}', { address })}
      isDangerous={isUnlimited}
    />
  );
}

function useToken(contract: string | null, chainId: number | undefined) {
  const [token, setToken] = useState<TokenInfo | null>(null);
  useEffect(() => {
    if (!contract || chainId === undefined) return;
    let isCurrent = true;
    void describeToken(contract, chainId).then((found) => {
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
