/*
 * Turns the state of the form's quote into one of four views: nothing, a placeholder, an error or
 * the list of offers. The measured height of the last list is kept here, above the switch, so that
 * the next search can reserve the same room. A press on a row goes to the form as the offer's key,
 * and the form answers with the selected offer on the next render.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { Contained } from '../../ui/components/Contained.tsx';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { ExchangeError } from '../exchange-error.ts';
import { type FiatOffer, offerKey } from './offers.ts';
import { fiatSign } from './places.ts';
import type { FiatForm } from './use-fiat-form.ts';

/**
 * Stands in for errors that aren't an `ExchangeError`, because their messages are technical.
 */
const SILENT = en('Could not reach the quote service.');

/**
 * Reserves space while offers load. Otherwise the list would move under a finger that is about to press the
 * order button, and another offer would be selected.
 */
const FOUR_OFFERS = 260;

type Props = {
  readonly form: FiatForm;
  /** The amount that the user gets by an offer, without its unit. */
  readonly gainOf: (offer: FiatOffer) => string | number;
};

/** The payment methods with their offers, one of them selected, or the reason why there are none. */
export function Offers({ form, gainOf }: Props) {
  const styles = useStyles(makeStyles);
  const { answer, retry } = form.quote;
  // Starts with the estimate of 260 and takes on the real height once a list has been laid out. If
  // a list measured 180, the next search reserves 180.
  const [height, setHeight] = useState(FOUR_OFFERS);
  switch (answer.kind) {
    // There is no quote to speak of, so no room is reserved either.
    case 'none':
      return null;
    case 'pending':
      return (
        <View key="room" style={[styles.room, { minHeight: height }]}>
          <Text role="status" style={styles.note}>
            {t(form.way.texts.searching)}
          </Text>
        </View>
      );
    case 'failed':
      return <QuoteFailure error={answer.error} onRetry={retry} />;
    case 'there':
      // The key differs from that of the placeholder, so React mounts a new view instead of
      // reusing the old one with its minimum height. The layout event then reports the height of
      // the list itself.
      return (
        <View key="offers" onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
          <OfferList form={form} offers={answer.value} gainOf={gainOf} />
        </View>
      );
  }
}

type FailureProps = { readonly error: unknown; readonly onRetry: () => void };

/**
 * Three cases follow from the error. An `ExchangeError` without a cause shows its message and no
 * button. One with a cause shows its message and "Retry". Anything else shows the general text and
 * "Retry".
 */
function QuoteFailure({ error, onRetry }: FailureProps) {
  const styles = useStyles(makeStyles);
  // Also narrows the type, so that `cause` and `message` can be read below without a cast.
  const isRefusal = error instanceof ExchangeError;
  // A provider's refusal is final. Only a failure of the service itself is worth another try.
  const canRetry = !isRefusal || error.cause !== undefined;
  return (
    <View style={styles.failure}>
      <Text role="alert" style={styles.reason}>
        {t(isRefusal ? error.message : SILENT)}
      </Text>
      {canRetry && (
        <View style={styles.action}>
          <TextButton title={t('Retry')} onPress={onRetry} />
        </View>
      )}
    </View>
  );
}

type ListProps = Props & { readonly offers: readonly FiatOffer[] };

/**
 * `offerKey` has to be unique within the list, since it identifies the row for React and the
 * choice for the form. `Contained` wraps the rows one by one, not the list as a whole.
 */
function OfferList({ form, offers, gainOf }: ListProps) {
  const { texts } = form.way;
  return (
    <View>
      <FieldLabel>{t(texts.offers)}</FieldLabel>
      <View accessibilityRole="radiogroup" accessibilityLabel={t(texts.offers)}>
        <GroupedList>
          {offers.map((offer) => (
            <Contained key={offerKey(offer)} name="offer" of={offer}>
              <OfferRow form={form} offer={offer} gain={gainOf(offer)} />
            </Contained>
          ))}
        </GroupedList>
      </View>
    </View>
  );
}

/**
 * The gain may be a number or a text, because it is merely inserted into the translated texts.
 */
type RowProps = Pick<Props, 'form'> & { readonly offer: FiatOffer; readonly gain: string | number };

function OfferRow({ form, offer, gain }: RowProps) {
  const styles = useStyles(makeStyles);
  const { fields, ticker, way } = form;
  const { methodName, fee, optimal } = offer;
  // Compares objects, not keys: the offers shown must be the same objects from which the form
  // takes its selection. If the form has no offer, no row is marked.
  const isChosen = offer === form.offer;
  // One set of values for the spoken label and the visible gain, so the two can't differ.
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
        <Text numberOfLines={3} style={styles.name}>
          {optimal ? `${methodName} · ${t('optimal')}` : methodName}
        </Text>
        <Text style={styles.fee}>{t('fee {amount}', { amount: fiatSign(fields.fiat) + fee })}</Text>
      </View>
      <Text style={styles.gain}>{t(way.texts.gain, variables)}</Text>
    </PressableScale>
  );
}

/**
 * The name claims at least 40% of the row. If the gain doesn't fit beside it, the gain wraps, and
 * its automatic left margin still keeps it at the right edge. The transparent border reserves the
 * width that the chosen row's coloured border needs, so selecting doesn't move anything.
 */
const makeStyles = ({ text, muted, red, goldDim, lineGold, rM, space }: ThemeTokens) =>
  StyleSheet.create({
    room: { justifyContent: 'center' },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    failure: { flexDirection: 'row', alignItems: 'center', gap: space.sm, minHeight: 44 },
    reason: { ...TYPE.secondary, color: red, flex: 1 },
    // Compensates for the button's own padding, so that its text ends at the edge.
    action: { marginRight: -space.md },
    // Long texts and large type wrap to a line of their own.
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      columnGap: space.md,
      minHeight: 56,
      paddingVertical: space.sm,
      paddingHorizontal: space.md,
      borderWidth: 1,
      borderColor: 'transparent',
      borderRadius: rM,
    },
    chosen: { backgroundColor: goldDim, borderColor: lineGold },
    way: { flex: 1, minWidth: '40%' },
    name: { ...TYPE.bodyEmphasis, color: text },
    fee: { ...TYPE.secondary, color: muted },
    gain: {
      ...TYPE.bodyEmphasis,
      fontVariant: ['tabular-nums'],
      color: text,
      maxWidth: '100%',
      marginLeft: 'auto',
      textAlign: 'right',
    },
  });
