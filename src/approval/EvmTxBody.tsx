/*
 * Lays out a decoded EVM call for approval: the amount first, then the warnings, the arguments
 * and, last, the function's signature or selector. EvmTxBody gets the amount from describeAmount,
 * which turns the headline into one string or null, and passes the arguments to Args. Args and Arg
 * call each other, so lists and records nest as deep as the data does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TxAction, type TxArg, type TxHeadline, type TxView } from '../chains/evm/decode-call.ts';
import { formatAmount } from '../core/format/amount.ts';
import { formatEth } from '../core/format/balance.ts';
import { shortAddr } from '../core/format/short-address.ts';
import { t } from '../i18n/translate.ts';
import { SectionLabel } from '../ui/components/SectionLabel.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { nativeSymbol } from '../wallet/evm-chains.ts';
import { AmountCard } from './AmountCard.tsx';
import { Banner } from './Banner.tsx';
import { isListedToken } from './describe-token.ts';

type Props = { readonly view: TxView; readonly chainId: number };

export function EvmTxBody({ view, chainId }: Props) {
  const styles = useStyles(makeStyles);
  const { headline, warnings, args, action, selector, signature } = view;
  // Null without a headline or for a verb that describeAmount doesn't cover. Then the card is left
  // out, but warnings and arguments still appear.
  const amount = headline ? describeAmount(headline, chainId) : null;
  const token = headline?.token;
  return (
    <>
      {amount !== null && (
        <AmountCard
          amount={amount}
          to={headline?.recipient}
          token={token && !isListedToken(token, chainId) ? token : null}
          isDangerous={warnings.some(({ level }) => level === 'danger')}
        />
      )}
      {warnings.map((warning) => (
        <Banner key={`${warning.code} ${warning.level}`} {...warning} />
      ))}
      {args.length > 0 && (
        <View>
          <SectionLabel>{t('Details')}</SectionLabel>
          <Args args={args} />
        </View>
      )}
      {action === TxAction.UnknownCall ? (
        <Text style={styles.method}>{t('Selector {selector}', { selector })}</Text>
      ) : (
        !!signature && <Text style={styles.method}>{signature}</Text>
      )}
    </>
  );
}

/** Null where the call has no amount to speak of. */
function describeAmount(headline: TxHeadline, chainId: number): string | null {
  const { verb, amountRaw, decimals, symbol = '', isUnlimited } = headline;
  // Compared with null because 0 is a valid number of decimals. With 2 decimals, a raw 1234
  // becomes 12.34.
  const isExact = amountRaw !== undefined && decimals !== null;
  const exact = isExact ? formatAmount(amountRaw, decimals) : null;
  switch (verb) {
    // The chain's own coin: symbol and decimals of the headline play no part, and a missing amount
    // counts as 0.
    case 'Send':
      return `${formatEth(amountRaw ?? '0')} ${nativeSymbol(chainId)}`;
    // The unlimited case comes first, so the huge number behind it isn't printed.
    case 'Approve':
      return `${isUnlimited ? t('UNLIMITED') : (exact ?? amountRaw ?? '?')} ${symbol}`.trim();
    case 'Transfer':
    case 'Withdraw':
    case 'Deposit':
      // Without an amount the token's symbol stands alone. With unknown decimals, 1234 is shown as
      // "1234 (raw)", so that nobody takes it for whole tokens.
      if (amountRaw === undefined) return symbol;
      return `${exact ?? `${amountRaw} ${t('(raw)')}`} ${symbol}`.trim();
    default:
      return null;
  }
}

/** The values of a call by name; those of a list or a record stand one step further in. */
const Args = ({ args }: { readonly args: readonly TxArg[] }) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: the values never change
  args.map((arg, at) => <Arg key={at} arg={arg} />);

/** More than two lines hold: a value can be as long as the whole call. */
const MOST_CHARACTERS = 300;

function Arg({ arg }: { readonly arg: TxArg }) {
  const styles = useStyles(makeStyles);
  const { name, type, isAddress, children } = arg;
  // A list or record shows its name and type, and its children in place of its own value. An empty
  // one has no children and falls through to the plain row.
  if (children.length > 0) {
    return (
      <View>
        <Text style={styles.name}>{`${name} ${type}`.trim()}</Text>
        <View style={styles.children}>
          <Args args={children} />
        </View>
      </View>
    );
  }
  const isShortened = isAddress && arg.value.startsWith('0x');
  const value = isShortened ? shortAddr(arg.value) : arg.value.slice(0, MOST_CHARACTERS);
  // Measured after shortening: an address like 0x5290…169EE7 has 13 characters and stays beside
  // its name, while a value of 25 moves below it.
  const isLong = value.length > 24;
  return (
    <View style={isLong ? styles.longArg : styles.arg}>
      <Text style={styles.name}>{name}</Text>
      <Text numberOfLines={2} style={isLong ? styles.longValue : styles.value}>
        {value}
      </Text>
    </View>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    arg: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      gap: space.md,
      paddingVertical: space.xs,
    },
    longArg: { paddingVertical: space.xs },
    children: { paddingLeft: 12 },
    name: { ...TYPE.secondary, color: muted, flexShrink: 1 },
    value: { ...TYPE.monoBody, color: text, textAlign: 'right' },
    // The largest number of a contract fits into two lines of a small phone.
    longValue: { ...TYPE.caption, fontFamily: TYPE.monoBody.fontFamily, color: text },
    method: { ...TYPE.monoBody, color: muted },
  });
