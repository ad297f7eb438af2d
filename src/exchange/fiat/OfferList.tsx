/*
 * Shows offers as a group of radio buttons. The list holds no selection of its own: pressing a row
 * stores the offer's key in the form, and the form's resulting `offer` decides which row is
 * marked. Texts come from the form's way, so the same rows describe paying and being paid.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { type FiatOffer, offerKey } from './offers.ts';
import { fiatSign } from './places.ts';
import type { FiatForm } from './use-fiat-form.ts';

type Props = {
  readonly form: FiatForm;
  /**
   * Has to contain the very objects from which `form.offer` is chosen, because a row compares by
   * identity.
   */
  readonly offers: readonly FiatOffer[];
  /** What an offer gives, without its unit. */
  readonly gainOf: (offer: FiatOffer) => string;
};

/** The ways to pay or to be paid, one of them chosen. */
export function OfferList({ form, offers, gainOf }: Props) {
  const { texts } = form.way;
  return (
    <View>
      <FieldLabel>{t(texts.offers)}</FieldLabel>
      <View accessibilityRole="radiogroup" accessibilityLabel={t(texts.offers)}>
        <GroupedList>
          {offers.map((offer) => (
            <OfferRow key={offerKey(offer)} form={form} offer={offer} gain={gainOf(offer)} />
          ))}
        </GroupedList>
      </View>
    </View>
  );
}

/**
 * The gain is worked out by the list, so a row doesn't need to know how an offer is converted.
 */
type RowProps = Pick<Props, 'form'> & { readonly offer: FiatOffer; readonly gain: string };

function OfferRow({ form, offer, gain }: RowProps) {
  const styles = useStyles(makeStyles);
  const { fields, ticker, way } = form;
  const { methodName, fee, optimal } = offer;
  // An equal copy of the offer would not count as chosen. The key is used for storing the choice,
  // not for this comparison.
  const isChosen = offer === form.offer;
  // Shared by the spoken label and the visible gain, so that both name the same amount.
  const variables = { method: methodName, amount: gain, crypto: ticker };
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityLabel={t(way.texts.offer, variables)}
      accessibilityState={{ checked: isChosen }}
      onPress={() => form.change({ offerKey: offerKey(offer) })}
      style={[styles.row, isChosen && styles.chosen]}
    >
      <View style={styles.way}>
        <Text style={styles.name}>{optimal ? `${methodName} · ${t('optimal')}` : methodName}</Text>
        <Text style={styles.fee}>{t('fee {amount}', { amount: fiatSign(fields.fiat) + fee })}</Text>
      </View>
      <Text style={styles.gain}>{t(way.texts.gain, variables)}</Text>
    </PressableScale>
  );
}

/**
 * An unchosen row has a transparent border of the same width, so choosing it doesn't shift the
 * content. `minWidth: 0` lets a long method name shrink and wrap instead of pushing the gain out,
 * which is held to 55% of the row.
 */
const makeStyles = ({ text, muted, goldDim, lineGold, rM, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 56,
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
      borderWidth: 1,
      borderColor: 'transparent',
      borderRadius: rM,
    },
    chosen: { backgroundColor: goldDim, borderColor: lineGold },
    way: { flex: 1, minWidth: 0 },
    name: { ...TYPE.bodyEmphasis, color: text },
    fee: { ...TYPE.secondary, color: muted },
    gain: {
      ...TYPE.bodyEmphasis,
      fontVariant: ['tabular-nums'],
      color: text,
      maxWidth: '55%',
      textAlign: 'right',
    },
  });
