/*
 * Draws the form that both directions of fiat trading share. The state lives in the `form` object:
 * the parts below read it and report edits through `change` or `pickCoin`, and keep no copy of
 * their own. `form.way` supplies the texts and decides which side the amount belongs to, so buying
 * and selling differ by data instead of by branches. The caller adds what depends on the
 * direction: balance, hint, gain of an offer and whether ordering is possible.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { AddressField } from '../../outbox/form/AddressField.tsx';
import { DecimalField } from '../../outbox/form/DecimalField.tsx';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import { useIsSettled } from '../../outbox/form/use-is-settled.ts';
import { CoinIcon } from '../../ui/CoinIcon.tsx';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { ExchangePage } from '../ExchangePage.tsx';
import { Choice } from './Choice.tsx';
import { Offers } from './Offers.tsx';
import { OpenOrders } from './OpenOrders.tsx';
import type { FiatOffer } from './offers.ts';
import { fiatSign, type Named, USPS_STATES } from './places.ts';
import type { FiatForm as Form } from './use-fiat-form.ts';

type Props = {
  readonly form: Form;
  /** Shown below the amount. */
  readonly balance?: ReactNode;
  /** A hint about the address field. */
  readonly hint?: string | undefined;
  /** The amount that the user gets by an offer, without its unit. */
  readonly gainOf: (offer: FiatOffer) => string | number;
  /**
   * Decided by the caller, because it can have conditions beyond those of the form. A purchase of
   * REVIV, for example, also waits for its deposit address.
   */
  readonly canOrder: boolean;
  readonly onOrder: () => void;
};

/** The form for buying and selling coins. */
export function FiatForm({ form, balance, hint, gainOf, canOrder, onOrder }: Props) {
  const styles = useStyles(makeStyles);
  const { way, fields, ticker, step, missing } = form;
  const { texts } = way;
  // While an order is being created, this changes the button's title. Whether the button can be
  // pressed depends on `canOrder` alone.
  const isBusy = step.kind === 'ordering';
  // Present if the form is back in editing with a reason, such as after an order that didn't
  // succeed. In the other steps this is false, and no error is shown.
  const reason = step.kind === 'edit' && step.reason;
  const isSettled = useIsSettled(fields.amount);
  // An empty field is no error, and neither is a half-typed amount: "abc" is reported once the
  // field has settled. `isAmount` is checked on each render, so a corrected amount clears the
  // message without waiting.
  const isWrong = fields.amount.trim() !== '' && !form.isAmount && isSettled;
  const sides = [<FiatChoice key="fiat" form={form} />, <CoinChoice key="coin" form={form} />];
  // The amount field stands beside the side that the user types. If that is fiat, the currency is
  // in the upper row and the coin in the lower one, otherwise the reverse. `toReversed` returns a
  // new array and leaves `sides` as it is.
  const [given, taken] = way.typed === 'fiat' ? sides : sides.toReversed();
  // The ticker is passed under two names, so that a text can use either placeholder. An empty
  // amount appears as 0 in the button's title, but the field itself stays empty.
  const order = {
    crypto: ticker,
    coin: ticker,
    fiat: fiatSign(fields.fiat),
    amount: fields.amount || '0',
  };
  return (
    <ExchangePage>
      <OpenOrders way={way} />
      {missing && (
        <Text role="status" style={styles.missing}>
          {t(texts.missing, { asset: `${missing.symbol} · ${missing.chainLabel}` })}
        </Text>
      )}
      <View>
        <FieldLabel>{t(texts.given)}</FieldLabel>
        <View style={styles.row}>
          {given}
          <DecimalField
            mono
            value={fields.amount}
            onChange={(amount) => form.change({ amount })}
            placeholder={way.firstAmount}
            accessibilityLabel={t(texts.amount)}
            style={styles.amount}
          />
        </View>
        {balance}
        <FormErrors errors={isWrong ? [t('Enter a valid amount.')] : []} />
      </View>
      <View>
        <FieldLabel>{t(texts.taken)}</FieldLabel>
        <View style={styles.row}>{taken}</View>
      </View>
      <Region form={form} />
      <Address form={form} hint={hint} />
      <Offers form={form} gainOf={gainOf} />
      <FormErrors errors={reason ? [t(reason)] : []} />
      <GoldButton
        title={isBusy ? t('Creating order…') : t(texts.order, order)}
        disabled={!canOrder}
        onPress={onOrder}
      />
      <Text style={styles.note}>{t(texts.note, { host: way.host })}</Text>
    </ExchangePage>
  );
}

/**
 * The same name serves as the note and in the spoken label, because the visible value is just the
 * currency's code.
 */
function FiatChoice({ form }: Pick<Props, 'form'>) {
  const { way, fields, fiats, change } = form;
  const name = nameOf(fiats, fields.fiat);
  return (
    <Choice
      value={fields.fiat}
      note={name}
      accessibilityLabel={t(way.texts.pickFiat, { currency: name })}
      title={t(way.texts.fiats)}
      items={toItems(fiats)}
      onPick={(fiat) => change({ fiat })}
    />
  );
}

/**
 * `coin` can be undefined while `ticker` is set, for instance if the list has no such coin. The
 * ticker then stands in for the icon's symbol, and the note is left out. A choice goes through
 * `pickCoin` instead of `change`, with the ticker as its key.
 */
function CoinChoice({ form }: Pick<Props, 'form'>) {
  const { way, coin, coins, ticker, pickCoin } = form;
  return (
    <Choice
      value={ticker}
      note={coin?.label}
      icon={<CoinIcon symbol={coin?.symbol ?? ticker} chainId={coin?.chainId} size={28} />}
      accessibilityLabel={t(way.texts.pickCoin, { crypto: ticker, coin: ticker })}
      title={t(way.texts.coins)}
      items={coins.map((each) => ({
        key: each.ticker,
        symbol: each.ticker,
        name: each.label,
        family: each.family,
        chainId: each.chainId,
      }))}
      onPick={pickCoin}
    />
  );
}

/**
 * The second choice appears for the country code "US" alone. Both lists hand back the code of the
 * chosen row, and that code is what the fields store, not the visible name.
 */
function Region({ form }: Pick<Props, 'form'>) {
  const styles = useStyles(makeStyles);
  const { fields, countries, change } = form;
  const country = nameOf(countries, fields.country);
  const state = nameOf(USPS_STATES, fields.state);
  return (
    <View>
      <FieldLabel>{t('Region')}</FieldLabel>
      <View style={styles.row}>
        <Choice
          value={country}
          accessibilityLabel={t('Country, currently {country}', { country })}
          title={t('Country')}
          items={toItems(countries)}
          onPick={(next) => change({ country: next })}
        />
        {fields.country === 'US' && (
          <Choice
            value={state}
            accessibilityLabel={t('US state, currently {state}', { state })}
            title={t('US state')}
            items={toItems(USPS_STATES)}
            onPick={(next) => change({ state: next })}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The status area stays in place even if the check has nothing to report, so the button beside it
 * doesn't move when a result appears. The hint is independent of the check and can be shown
 * together with an error.
 */
function Address({ form, hint }: Pick<Props, 'form' | 'hint'>) {
  const styles = useStyles(makeStyles);
  const { way, fields, ticker, check } = form;
  const label = t(way.texts.address, { crypto: ticker });
  return (
    <View>
      <AddressField
        label={label}
        accessibilityLabel={label}
        value={fields.address}
        onChange={(address) => form.change({ address })}
        placeholder={t('Your {crypto} address', { crypto: ticker })}
      />
      <View style={styles.check}>
        <View role="status" style={styles.state}>
          {check.kind === 'bad' && <Text style={styles.bad}>{t(check.reason)}</Text>}
          {check.kind === 'good' && <Text style={styles.good}>{t(way.texts.goodAddress)}</Text>}
          {check.kind === 'checking' && (
            <Text style={styles.hint}>{t('Checking the address…')}</Text>
          )}
        </View>
        <View style={styles.action}>
          <TextButton
            title={t('Use my wallet')}
            accessibilityLabel={t("Use this wallet's own address")}
            onPress={form.fillOwnAddress}
          />
        </View>
      </View>
      {hint !== undefined && <Text style={styles.hint}>{hint}</Text>}
    </View>
  );
}

/**
 * The code serves as key and as symbol, so the picker's `onPick` returns exactly what `nameOf`
 * looks up later.
 */
const toItems = (rows: readonly Named[]) =>
  rows.map(([code, name]) => ({ key: code, symbol: code, name }));

/**
 * Falls back to the code itself if the row is missing, for example while a list is still empty.
 * The choice then shows "US" instead of a blank.
 */
const nameOf = (rows: readonly Named[], wanted: string): string =>
  rows.find(([code]) => code === wanted)?.[1] ?? wanted;

/**
 * Both choices and the amount have `flex: 1`, so they share a row evenly. The smaller gap and the
 * minimum height of `check` belong to the line below the address.
 */
const makeStyles = ({ muted, amber, red, green, space }: ThemeTokens) =>
  StyleSheet.create({
    missing: { ...TYPE.secondary, color: amber },
    row: { flexDirection: 'row', alignItems: 'center', gap: space.md },
    amount: { flex: 1, minHeight: 56 },
    // In large type the button wraps to a line of its own.
    check: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      columnGap: space.sm,
      minHeight: 44,
    },
    state: { flex: 1, minWidth: 120 },
    // Compensates for the button's own padding, so that its text ends at the edge.
    action: { marginLeft: 'auto', marginRight: -space.md },
    good: { ...TYPE.secondary, color: green },
    bad: { ...TYPE.secondary, color: red },
    hint: { ...TYPE.secondary, color: muted },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
