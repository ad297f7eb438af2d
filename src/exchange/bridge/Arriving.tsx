/*
 * Draws the destination side of the bridge form in two variants: one for a token that arrives as
 * itself, and one where the user picks what arrives. Both read their values from the form object
 * and report edits through `form.change`, so the choices live in the form and not here. The only
 * state of its own is whether the token picker is open. While there is no destination token, a
 * note on the loading or failed list takes its place.
 */
import { useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { AddressField } from '../../outbox/form/AddressField.tsx';
import { AssetPickerRow } from '../../outbox/form/AssetPickerRow.tsx';
import { TokenPicker } from '../../token-picker/TokenPicker.tsx';
import { CoinIcon } from '../../ui/CoinIcon.tsx';
import { describeAsset } from '../../ui/components/asset-row.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { chainLabel } from '../../wallet/evm-chains.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { canonicalRouteOf } from './engines.ts';
import type { useBridgeForm } from './use-bridge-form.ts';

/**
 * Taken from the hook's return value, so a change there shows up here as a type error.
 */
type Form = ReturnType<typeof useBridgeForm>;

export const AssetIcon = ({ asset }: { readonly asset: SendAsset }) => (
  <CoinIcon symbol={asset.symbol} assetKey={asset.key} chainId={asset.chainId} size={32} />
);

/** The destination side for REVIV, which arrives as the same token. */
export function ArrivingReviv({ form }: { readonly form: Form }) {
  // `recipient` can be edited only with the engine `oft`; with `canonical` the field isn't drawn.
  const { asset, toChain, engine, recipient } = form;
  const chain = chainLabel(toChain);
  const route = canonicalRouteOf(asset, toChain);
  // The canonical route brings its own arrival time as a label. Both texts are still English at
  // this point, since `t(way)` translates whichever was chosen.
  const way = engine === 'canonical' && route ? route.etaLabel : en('Omnichain (LayerZero)');
  return (
    <>
      <View>
        <FieldLabel>{t('You receive')}</FieldLabel>
        <AssetPickerRow
          icon={<AssetIcon asset={asset} />}
          symbol={asset.symbol}
          chain={`${t('1:1 on {chain}', { chain })} · ${t(way)}`}
        />
      </View>
      {engine === 'oft' && (
        <AddressField
          label={t('Recipient')}
          value={recipient}
          onChange={(next) => form.change({ recipient: next })}
          placeholder={t('Recipient on {chain}', { chain })}
        />
      )}
    </>
  );
}

/** The destination side for LI.FI: any token of the other chain, once its list has loaded. */
export function Arriving({ form }: { readonly form: Form }) {
  const styles = useStyles(makeStyles);
  // Stays here because it matters only to the display. The picker remains mounted and is shown or
  // hidden by this flag.
  const [isPicking, setIsPicking] = useState(false);
  // Without a `token` the row gives way to the note on the list. A `connection` of `there` shows
  // nothing, `none` shows the warning, and another value means that the check is still running. A
  // pick sends only the token's key to the form, as `wanted`; the row shows the token that the
  // form then returns.
  const { token, list, connection } = form;
  return (
    <View>
      <FieldLabel>{t('Destination token')}</FieldLabel>
      {token ? (
        <AssetPickerRow
          icon={<AssetIcon asset={token} />}
          symbol={token.symbol}
          chain={describeAsset(token)}
          onPress={() => setIsPicking(true)}
          accessibilityLabel={t('Choose destination token')}
        />
      ) : (
        <TokenListNote list={list} />
      )}
      {connection !== 'there' && (
        <Text role="status" style={connection === 'none' ? styles.warning : styles.hint}>
          {connection === 'none'
            ? t('No bridge route between these networks right now.')
            : t('Checking route…')}
        </Text>
      )}
      <TokenPicker
        visible={isPicking}
        title={t('Destination token')}
        items={list.tokens ?? []}
        onSelect={(next: SendAsset) => form.change({ wanted: next.key })}
        onClose={() => setIsPicking(false)}
      />
    </View>
  );
}

/**
 * Stands in for the token row. It says that the list is loading until `isFailed` is set, and then
 * offers a retry.
 */
function TokenListNote({ list }: Pick<Form, 'list'>) {
  const styles = useStyles(makeStyles);
  // Subscribed, so that a press on Retry goes by the current connection. Offline, the press only
  // shows a message and doesn't call `list.retry`.
  const online = useSyncExternalStore(subscribeConnectivity, isOnline);
  if (!list.isFailed) return <Text style={styles.hint}>{t('Loading tokens…')}</Text>;
  return (
    <View style={styles.failure}>
      <Text role="alert" style={styles.hint}>
        {t('Could not load tokens.')}
      </Text>
      <TextButton
        title={t('Retry')}
        accessibilityLabel={t('Retry loading tokens')}
        onPress={() =>
          online ? list.retry() : toast(t('This needs an internet connection.'), 'error')
        }
      />
    </View>
  );
}

/**
 * `warning` differs from `hint` only in its colour: amber marks a missing route, while a running
 * check stays muted.
 */
const makeStyles = ({ muted, amber, space }: ThemeTokens) =>
  StyleSheet.create({
    hint: { ...TYPE.secondary, color: muted, marginTop: space.sm },
    warning: { ...TYPE.secondary, color: amber, marginTop: space.sm },
    failure: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  });
