/*
 * Explains the contract call of a transaction and, on request, shows its raw input. The input is
 * decoded asynchronously after the first render; until then, or if decoding fails, just the button
 * for the raw data is there. A decoded call becomes a heading, a list of arguments and warnings.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { RawText } from '../../../approval/RawText.tsx';
import { decodeEvmTx, type TxArg, type TxView } from '../../../chains/evm/decode-call.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { NativeItem } from '../../../wallet/activity/activity-item.ts';
import { resolveToken } from '../../../wallet/resolve-token.ts';
import { Fact, Facts } from './Facts.tsx';

/** The contract call of a transaction, explained and as raw data. */
export function ItemCall({ item }: { readonly item: NativeItem }) {
  const view = useTxView(item);
  // Starts hidden, since the input can be very long; its text is mounted just while it is shown.
  const [isRaw, setIsRaw] = useState(false);
  return (
    <>
      {view && <ExplainedCall view={view} />}
      <TextButton
        title={isRaw ? t('Hide raw calldata') : t('Show raw calldata')}
        onPress={() => setIsRaw(!isRaw)}
      />
      {isRaw && <RawText text={item.input} />}
    </>
  );
}

function ExplainedCall({ view }: { readonly view: TxView }) {
  const styles = useStyles(makeStyles);
  const { signature, methodName, args, warnings } = view;
  // The full signature is preferred to the bare name. The heading still tests methodName, so
  // without a name it stays general even if there is a signature.
  const method = signature ?? methodName;
  return (
    <View>
      <Text accessibilityRole="header" aria-level={2} style={styles.heading}>
        {methodName ? t('Contract call: {method}', { method }) : t('Contract call')}
      </Text>
      {args.length > 0 && (
        <Facts>
          {args.map((arg) => (
            <Fact isCode key={arg.name} label={arg.name} value={describeValue(arg)} />
          ))}
        </Facts>
      )}
      {warnings.map(({ code, level, message }) => (
        <Text key={code} style={[styles.warning, level === 'danger' && styles.danger]}>
          {message}
        </Text>
      ))}
    </View>
  );
}

/** How many characters of a long value are shown at each end. A value can be as long as the whole call. */
const MOST_CHARACTERS = 50;

/**
 * Turns an argument into one line of text. An address stays complete, with its short form added,
 * so that the user can compare all of it.
 */
function describeValue({ value, isAddress, children }: TxArg): string {
  if (isAddress && value.startsWith('0x')) return `${value} (${shortAddr(value)})`;
  // Nested arguments are described first and then joined: children “1” and “2” become “1, 2”.
  // Their texts may already be shortened, and the joined text is shortened again, which bounds the
  // line however many children there are.
  const whole = children.length > 0 ? children.map(describeValue).join(', ') : value;
  return shortAddr(whole, MOST_CHARACTERS);
}

/** Null until the call has been decoded, and if that isn't possible. */
function useTxView({ to, value, input, chainId }: NativeItem): TxView | null {
  const [view, setView] = useState<TxView | null>(null);
  useEffect(() => {
    // Decoding can end after the component is gone or shows another transaction. The cleanup
    // clears this flag, so that a late result is dropped and can't replace a newer one.
    let isWanted = true;
    // Bound to the transaction's chain, because the same address can be a different contract on
    // another chain.
    const enrich = (address: string) => resolveToken(address, chainId);
    // The empty rejection handler makes a failed decode harmless: the view isn't set, and the raw
    // data remains available.
    decodeEvmTx({ to, value, data: input }, { enrich }).then(
      (next) => isWanted && setView(next),
      () => {},
    );
    return () => {
      isWanted = false;
    };
  }, [to, value, input, chainId]);
  return view;
}

const makeStyles = ({ text, muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    heading: {
      ...TYPE.title,
      color: text,
      marginTop: space.sectionRhythm,
      marginBottom: space.sm,
    },
    warning: { ...TYPE.secondary, color: muted, marginTop: space.sm },
    danger: { color: red },
  });
