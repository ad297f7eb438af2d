import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { shortAddr } from '../core/format/short-address.ts';
import { toPlainText } from '../core/plain-text.ts';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import type { EvmTypedDataSubject } from './approval-request.ts';
import { Details } from './Details.tsx';
import type { Deal } from './deal/deal.ts';
import { spell } from './describe-deal.ts';
import { Folded } from './Folded.tsx';
import { describeTypedData, spellOut } from './typed-data.ts';

const LONGEST_NAME = 60;

type Props = {
  readonly req: EvmTypedDataSubject;
  readonly deal: Deal | null;
  readonly isFolded: boolean;
};

export function TypedDataBody({ req, deal, isFolded }: Props) {
  const styles = useStyles(makeStyles);
  const [{ primaryType, domain, fields }] = useState(() => describeTypedData(req.typedDataJson));
  // The page chose these names. Without control characters they can't reverse the text after them.
  const type = toPlainText(primaryType ?? t('Typed data'));
  const name = toPlainText(domain.name ?? t('unknown domain'));
  const chain = t('(chain {id})', {
    id: domain.chainId === null ? '?' : String(Number(domain.chainId)),
  });
  const spender = deal?.allows[0]?.spender;
  const words = { title: t('Show signed data'), label: t('Show signed data') };
  const hide = { title: t('Hide signed data'), label: t('Hide signed data') };
  return (
    <>
      {req.tradedBy !== undefined && (
        <Text style={styles.note}>
          {t(
            'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.',
          )}
        </Text>
      )}
      <Text style={styles.domain}>
        {`${type.slice(0, LONGEST_NAME)} · ${name.slice(0, LONGEST_NAME)} ${chain}`}
      </Text>
      {!!spender && (
        <Text style={styles.domain}>
          {t('permits {address}', { address: shortAddr(spell(toPlainText(spender))) })}
        </Text>
      )}
      {!isFolded && <Details fields={fields} />}
      <Folded text={spellOut(req.typedDataJson)} show={words} hide={hide}>
        {isFolded && <Details fields={fields} />}
      </Folded>
    </>
  );
}

const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    domain: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    note: { ...TYPE.secondary, color: text },
  });
