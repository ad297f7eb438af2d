/*
 * Shows what an EIP-712 request asks to sign: its type, domain and chain, the spender if the deal
 * holds an allowance, and the fields. `describeTypedData` supplies the type, domain and fields,
 * while `spellOut` supplies the text for the fold at the bottom. With `isFolded` the fields move
 * into that fold, so they are placed either above it or inside it.
 */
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

/**
 * Applied after runs of white space have shrunk to one space. The quotation marks come on top, so
 * a quoted name takes up to 62 characters.
 */
const LONGEST_NAME = 60;

type Props = {
  readonly req: EvmTypedDataSubject;
  readonly deal: Deal | null;
  readonly isFolded: boolean;
};

export function TypedDataBody({ req, deal, isFolded }: Props) {
  const styles = useStyles(makeStyles);
  // The initializer runs only on mount, so a changed `typedDataJson` alone wouldn't update these
  // values. `SignSheet` gives each new request a new key, which mounts the body again.
  const [{ primaryType, domain, fields }] = useState(() => describeTypedData(req.typedDataJson));
  const type = primaryType === null ? t('Typed data') : quote(primaryType);
  const name = domain.name === null ? t('unknown domain') : quote(domain.name);
  // `Number` makes a hex text such as "0x89" appear in decimal, as 137.
  const chain = t('(chain {id})', {
    id: domain.chainId === null ? '?' : String(Number(domain.chainId)),
  });
  // Only the first allowance is named. Without a deal or an allowance this is undefined, and the
  // line is left out.
  const spender = deal?.allows[0]?.spender;
  const words = { title: t('Show the data to sign'), label: t('Show the data to sign') };
  const hide = { title: t('Hide the data to sign'), label: t('Hide the data to sign') };
  return (
    <>
      {req.tradedBy !== undefined && (
        <Text style={styles.note}>
          {t(
            'Signing grants a one-time spend of the amount above (gas-free). It only becomes active when the paired transaction is sent.',
          )}
        </Text>
      )}
      <Text style={styles.domain}>{`${type} · ${name} ${chain}`}</Text>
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

/**
 * The page chose these words. On one line and in quotation marks they can't pass for the app's own, and
 * without control characters they can't reverse the text after them.
 */
const quote = (words: string): string =>
  `“${toPlainText(words).replace(/\s+/g, ' ').slice(0, LONGEST_NAME)}”`;

const makeStyles = ({ text, muted }: ThemeTokens) =>
  StyleSheet.create({
    domain: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    note: { ...TYPE.secondary, color: text },
  });
