import { StyleSheet, Text, View } from 'react-native';
import type { TxArg } from '../chains/evm/decode-call.ts';
import { shortAddr } from '../core/format/short-address.ts';
import { t } from '../i18n/translate.ts';
import { SectionLabel } from '../ui/components/SectionLabel.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';

type Props = { readonly fields: readonly TxArg[] };

/** The signed data, field by field. */
export const Details = ({ fields }: Props) =>
  fields.length > 0 && (
    <View>
      <SectionLabel>{t('Details')}</SectionLabel>
      <Fields fields={fields} />
    </View>
  );

/** Names with their values. The fields of a list or record are indented. */
const Fields = ({ fields }: Props) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: the values never change
  fields.map((field, at) => <Field key={at} field={field} />);

/** Fills more than two lines. A value can be as long as the whole call. */
const MOST_CHARACTERS = 300;

function Field({ field }: { readonly field: TxArg }) {
  const styles = useStyles(makeStyles);
  const { name, type, isAddress, children } = field;
  if (children.length > 0) {
    return (
      <View>
        <Text style={styles.name}>{`${name} ${type}`.trim()}</Text>
        <View style={styles.children}>
          <Fields fields={children} />
        </View>
      </View>
    );
  }
  const isShortened = isAddress && field.value.startsWith('0x');
  // A text can be a contract in words, whose last line matters as much as its first: it is never cut.
  const isWords = type === 'string';
  const shown = isWords ? field.value : field.value.slice(0, MOST_CHARACTERS);
  const value = isShortened ? shortAddr(field.value) : shown;
  const isLong = value.length > 24;
  return (
    <View style={isLong ? styles.longField : styles.field}>
      <Text style={styles.name}>{name}</Text>
      <Text
        numberOfLines={isWords ? undefined : 2}
        style={isLong ? styles.longValue : styles.value}
      >
        {value}
      </Text>
    </View>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    field: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      gap: space.md,
      paddingVertical: space.xs,
    },
    longField: { paddingVertical: space.xs },
    children: { paddingLeft: 12 },
    name: { ...TYPE.secondary, color: muted, flexShrink: 1 },
    value: { ...TYPE.monoBody, color: text, textAlign: 'right' },
    // Small enough that a uint256 fits into two lines of a small phone.
    longValue: { ...TYPE.caption, fontFamily: TYPE.monoBody.fontFamily, color: text },
  });
