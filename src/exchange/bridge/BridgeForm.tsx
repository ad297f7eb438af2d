/*
 * Lays out the bridge form from the source asset down to the review button, and holds no trade
 * data itself. Values come from `form`, and edits return to it through `change`, `choose` or
 * `fillMax`, after which the new values arrive with the next render. The chosen engine decides
 * which controls appear, which destination side is drawn and which explanation stands at the end.
 * The waiting state, the open claims and the start of the review belong to the caller.
 */
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { AmountField } from '../../outbox/form/AmountField.tsx';
import { AssetPickerRow } from '../../outbox/form/AssetPickerRow.tsx';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import { TokenPicker } from '../../token-picker/TokenPicker.tsx';
import { describeAsset } from '../../ui/components/asset-row.ts';
import { ChainPillRow } from '../../ui/components/ChainPillRow.tsx';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SegmentedControl } from '../../ui/components/SegmentedControl.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { chainLabel } from '../../wallet/evm-chains.ts';
import { ExchangePage } from '../ExchangePage.tsx';
import { swapHost } from '../services.ts';
import { describeBalance } from '../sold-amount.ts';
import { Arriving, ArrivingReviv, AssetIcon } from './Arriving.tsx';
import type { Side } from './bridge-order.ts';
import type { Burn } from './claim/burns.ts';
import { OpenClaims } from './claim/OpenClaims.tsx';
import { canBridge, type Engine } from './engines.ts';
import type { useBridgeForm } from './use-bridge-form.ts';

/**
 * Follows the return type of the hook, so the form and its fields can't drift apart unnoticed.
 */
type Form = ReturnType<typeof useBridgeForm>;

type Props = {
  readonly form: Form;
  /** Why there is no review yet, in English. */
  readonly reason: string | undefined;
  /** What the app is waiting for; undefined if it isn't waiting. */
  readonly progress: { readonly note: string | null } | undefined;
  /** True while an approval sheet is open. */
  readonly isAsking: boolean;
  /** Tokens that left another chain and still have to be claimed. */
  readonly burns: readonly Burn[];
  /**
   * Called with the burn that the user picks in the list of open claims at the top.
   */
  readonly onClaim: (burn: Burn) => void;
  /**
   * Can be reached only while the button is enabled: `canReview` is true, nothing is in progress,
   * no approval sheet is open and the device is online.
   */
  readonly onReview: () => void;
};

/**
 * Tab labels for the engines, kept in English and translated by `labelFor`. A new `Engine` needs
 * an entry here to compile.
 */
const ENGINE_NAMES: Readonly<Record<Engine, string>> = en({
  canonical: 'Canonical REVIV',
  oft: 'Omnichain REVIV',
  lifi: 'Any token (cross-chain)',
});
/**
 * Tells whose amount the user types: what leaves the wallet, or what the recipient ends up with.
 */
const SIDE_NAMES: Readonly<Record<Side, string>> = en({
  send: 'You send',
  receive: 'Recipient gets',
});
/**
 * Sets the order of the two tabs. `as const` keeps the literal types, so `onChange` yields a
 * `Side` and not just a string.
 */
const SIDES = ['send', 'receive'] as const;

/**
 * The side changes the meaning of the amount field. With `send` the amount is in the source asset,
 * and the maximum can be filled in once the balance is known. With `receive` it is in the
 * destination token, whose symbol stays empty until there is a token, and no maximum is offered.
 */
export function BridgeForm(props: Props) {
  // `reason` arrives in English and is translated here, whereas `progress.note` is shown as it is.
  // A `progress` whose note is null still changes the button to "Working…" and disables it, but
  // adds no line of text.
  const { form, reason, progress, isAsking, burns, onClaim, onReview } = props;
  const styles = useStyles(makeStyles);
  // Opens the picker for the source asset, which lists only what passes `canBridge`. The picker
  // for the destination token has a flag of its own in `Arriving`.
  const [isPicking, setIsPicking] = useState(false);
  // Subscribed, so that the button and the explanation change as soon as the connection is lost or
  // returns.
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  // The engine tabs appear only if `options` has more than one entry and an engine is set; with a
  // single way there is nothing to choose. The switch between the two sides is drawn only for
  // `lifi`.
  const { asset, engine, side, toChain, options } = form;
  return (
    <ExchangePage>
      <OpenClaims burns={burns} onClaim={onClaim} />
      <View>
        <FieldLabel>{t('Source asset')}</FieldLabel>
        <AssetPickerRow
          icon={<AssetIcon asset={asset} />}
          symbol={asset.symbol}
          chain={describeAsset(asset)}
          onPress={() => setIsPicking(true)}
          accessibilityLabel={t('Choose source asset, currently {symbol}', {
            symbol: asset.symbol,
          })}
        />
      </View>
      <AmountField
        value={form.amount}
        onChange={(amount) => form.change({ amount })}
        symbol={side === 'send' ? asset.symbol : (form.token?.symbol ?? '')}
        placeholder="0.0"
        balance={form.balance}
        onMax={side === 'send' ? () => void form.fillMax() : undefined}
        canFillMax={form.balance !== null}
        note={describeBalance(form)}
      />
      {engine === 'lifi' && (
        <SegmentedControl
          options={SIDES}
          value={side}
          onChange={(next) => form.change({ side: next })}
          labelFor={(each) => t(SIDE_NAMES[each])}
          accessibilityLabel={t('Amount side')}
        />
      )}
      <View>
        <FieldLabel>{t('Destination chain')}</FieldLabel>
        <ChainPillRow
          options={form.chains.map((id) => ({ id, label: chainLabel(id) }))}
          value={toChain}
          onChange={(next) => form.change({ toChain: next })}
          labelFor={(chain) => t('Destination chain {chain}', { chain })}
        />
      </View>
      {options.length > 1 && engine && (
        <SegmentedControl
          options={options}
          value={engine}
          onChange={form.choose}
          labelFor={(each) => t(ENGINE_NAMES[each])}
          accessibilityLabel={t('Bridge engine')}
        />
      )}
      {engine === 'lifi' ? <Arriving form={form} /> : <ArrivingReviv form={form} />}
      <FormErrors errors={reason ? [t(reason)] : []} />
      {!!progress?.note && (
        <Text role="status" style={styles.note}>
          {progress.note}
        </Text>
      )}
      <GoldButton
        title={progress ? t('Working…') : t('Review bridge')}
        disabled={!form.canReview || !!progress || isAsking || !online}
        onPress={onReview}
      />
      <Text style={styles.note}>{describeEngine(engine, online)}</Text>
      <TokenPicker
        visible={isPicking}
        title={t('Source asset')}
        filter={canBridge}
        onSelect={(next) => form.change({ asset: next })}
        onClose={() => setIsPicking(false)}
      />
    </ExchangePage>
  );
}

/**
 * Explains the chosen way below the button. The switch has no default, so the return type `string`
 * makes a new `Engine` without a case a type error in strict mode.
 */
function describeEngine(engine: Engine | null, online: boolean): string {
  switch (engine) {
    case 'canonical':
      return t(
        'Canonical REVIV bridge: trustless lock-and-mint / burn via the official Base and Polygon bridges. 1:1, no bridge fee.',
      );
    case 'oft':
      // This engine's delivery fee is a live value, so offline the text gives the reason why a
      // send has to wait.
      return online
        ? t(
            'Omnichain REVIV moves 1:1 across chains via LayerZero. You pay the delivery fee plus gas.',
          )
        : t('Omnichain sends need a connection for the live delivery fee.');
    case 'lifi':
      // The host is filled in from the services' settings, so the text names the one in use.
      return t('Routes via {host}. Cross-chain settlement takes a few minutes.', {
        host: swapHost,
      });
    // Null means that no engine serves this pair of asset and destination chain.
    case null:
      return t('No bridge route between these networks right now.');
  }
}

/**
 * Shared by the progress line and the explanation of the engine, which therefore look alike.
 */
const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({ note: { ...TYPE.secondary, color: muted, textAlign: 'center' } });
