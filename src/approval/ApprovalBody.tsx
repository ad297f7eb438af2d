import { StyleSheet, Text } from 'react-native';
import { t } from '../i18n/translate.ts';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import type { ApprovalRequest } from './approval-request.ts';
import { CallDetails } from './CallDetails.tsx';
import { Folded } from './Folded.tsx';
import { RawText } from './RawText.tsx';
import { TypedDataBody } from './TypedDataBody.tsx';
import type { Review } from './use-review.ts';

type Props = {
  readonly req: ApprovalRequest;
  readonly review: Review;
  /** True if the first lines already explain everything. The decoded values are then folded away. */
  readonly isClear: boolean;
};

/** The details of the transaction or message to be signed. */
export function ApprovalBody({ req, review, isClear }: Props) {
  const { view, deal } = review;
  switch (req.kind) {
    case 'evm-tx':
      return view && <CallDetails view={view} isFolded={isClear} />;
    case 'evm-typed':
      return <TypedDataBody req={req} deal={deal} isFolded={isClear} />;
    case 'evm-msg':
      return <RawText text={req.message} />;
    case 'tx-info':
      return (
        <>
          <Lines lines={req.lines} />
          {req.raw !== '' && (req.trade ? <FoldedRaw raw={req.raw} /> : <RawText text={req.raw} />)}
        </>
      );
    case 'sol-tx':
      return (
        <Lines
          lines={[
            ...(req.fee ? [t('Network fee: {fee}', { fee: req.fee })] : []),
            t('Solana System Program transfer · native SOL'),
          ]}
        />
      );
    case 'utxo-tx':
    case 'account-tx':
      return <Lines lines={[describeMethod(req)]} />;
  }
}

/** The raw transaction, folded away because the lines above were checked against it. */
function FoldedRaw({ raw }: { readonly raw: string }) {
  const [show, hide] = [t('Show raw transaction details'), t('Hide raw transaction details')];
  return (
    <Folded text={raw} show={{ title: show, label: show }} hide={{ title: hide, label: hide }} />
  );
}

function Lines({ lines }: { readonly lines: readonly string[] }) {
  const styles = useStyles(makeStyles);
  return lines.map((line, at) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change
    <Text key={at} style={styles.line}>
      {line}
    </Text>
  ));
}

function describeMethod(req: Extract<ApprovalRequest, { kind: 'utxo-tx' | 'account-tx' }>): string {
  const { symbol } = req;
  if (req.kind === 'account-tx') {
    const method = req.note ?? t('network transfer');
    return `${method} · ${t('fee {fee}', { fee: req.fee })}`;
  }
  // The fee can also be a note such as "Estimated at send time", which takes no symbol.
  const fee = /^\d/.test(req.fee) ? `${req.fee} ${symbol}` : req.fee;
  return `${t('{symbol} transfer', { symbol })} · ${t('fee {fee}', { fee })}`;
}

const makeStyles = ({ text }: ThemeTokens) =>
  StyleSheet.create({ line: { ...TYPE.body, color: text } });
