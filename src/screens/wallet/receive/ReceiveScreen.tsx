/*
 * Shows a receive address as a QR code and lets the user add an amount to it. The typed text lives
 * here as the single source: the editor changes it, the QR code encodes it on each render, and the
 * chip shows it once it is a valid request. The coin's entry in COIN_META decides what is
 * possible: without a URI scheme there is no amount editor, and without an explorer page there is
 * no link. Copying and sharing get the bare address, never the amount.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { CoinIcon } from '../../../ui/CoinIcon.tsx';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { GoldText } from '../../../ui/components/GoldText.tsx';
import { useKbPad } from '../../../ui/keyboard-hooks.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { nativeSymbol } from '../../../wallet/evm-chains.ts';
import { AddressActions } from './AddressActions.tsx';
import { AddressCard } from './AddressCard.tsx';
import { AmountRequest } from './AmountRequest.tsx';
import { COIN_META, type CoinMeta } from './coin-meta.ts';
import { ExplorerLink } from './ExplorerLink.tsx';
import { encodeAmount, encodeRequest } from './payment-request.ts';
import { RequestCode } from './RequestCode.tsx';

type Props = {
  /** In the wallet's own notation; empty if there is no address yet. */
  readonly address: string;
  /** A token needs an id of its own, because "ethereum" would request ether. */
  readonly coinId?: string;
  readonly symbol?: string;
  readonly name?: string;
  /** Opens the payments that this phone carries for others. */
  readonly onDeliver?: () => void;
};

/**
 * Stands in for coin ids that COIN_META lacks: no explorer page, and no scheme, so no request.
 */
const PLAIN: CoinMeta = { explorer: () => null };

/** The user's address as a QR code, optionally with a requested amount. */
export function ReceiveScreen({
  address,
  coinId = 'ethereum',
  symbol = 'EVM',
  name,
  onDeliver,
}: Props) {
  const styles = useStyles(makeStyles);
  const { pad, ref, onLayout } = useKbPad();
  const [amount, setAmount] = useState('');
  // Keeps the field open while its text is already valid. Without it, typing "1" would make
  // hasRequest true and take the field away before the user could go on to "1.5".
  const [isEditing, setIsEditing] = useState(false);
  const meta = COIN_META[coinId] ?? PLAIN;
  // The address takes coins of every EVM chain, but a request asks for ether.
  const coin = coinId === 'ethereum' ? nativeSymbol(1) : symbol;
  // Derived from the text on each render, not stored, so it can't disagree with the amount. "1."
  // already counts as a request for ether, "." doesn't.
  const hasRequest = isRequest(amount, meta);
  // Without an address there is nothing to look up, so the explorer isn't asked.
  const page = address ? meta.explorer(address) : null;

  function finishEditing(): void {
    // Text that is no valid amount, such as "much", is thrown away here. A valid amount stays, and
    // the chip then takes the editor's place.
    if (!hasRequest) setAmount('');
    setIsEditing(false);
  }
  function clearRequest(): void {
    setAmount('');
    // The chip can be pressed while the field is still open, so clearing has to close the field
    // too.
    setIsEditing(false);
  }

  return (
    <ScrollView
      ref={ref}
      onLayout={onLayout}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.content, { paddingBottom: pad + BOTTOM }]}
    >
      <View style={styles.heading}>
        <CoinIcon symbol={coin} assetKey={coinId} size={44} />
        <View style={styles.names}>
          <GoldText style={styles.title}>{t('Receive {symbol}', { symbol })}</GoldText>
          <Text style={styles.name}>
            {name || (coinId === 'ethereum' ? t('One address for every EVM chain') : symbol)}
          </Text>
        </View>
      </View>
      <RequestCode
        value={encodeRequest(address, amount, meta)}
        symbol={coin}
        coinId={coinId}
        amount={hasRequest ? amount : null}
        onClear={clearRequest}
      />
      <AddressCard address={address} />
      <AddressActions address={address} />
      {onDeliver && (
        <BorderedButton
          title={t('Deliver a payment for someone')}
          accessibilityLabel={t('Deliver a payment')}
          onPress={onDeliver}
        />
      )}
      {meta.uri && (
        <View style={styles.request}>
          {(isEditing || !hasRequest) && (
            <AmountRequest
              symbol={coin}
              amount={amount}
              onChange={setAmount}
              isEditing={isEditing}
              onEdit={() => setIsEditing(true)}
              onDone={finishEditing}
            />
          )}
        </View>
      )}
      <ExplorerLink symbol={symbol} page={page} />
    </ScrollView>
  );
}

/**
 * Uses the same encoder as the QR code, so the chip and the code agree on which texts are amounts.
 * A coin without a scheme has no requests, whatever the text.
 */
const isRequest = (amount: string, { uri, decimals = 0 }: CoinMeta): boolean =>
  uri !== undefined && encodeAmount(amount, decimals, uri) !== null;

/**
 * Added to the keyboard's padding, so that the last row keeps some space below it even when that
 * padding is 0.
 */
const BOTTOM = 24;

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.lg, padding: space.gutter, paddingTop: space.xl },
    heading: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.md,
    },
    names: { flexShrink: 1 },
    title: { ...TYPE.screenTitle },
    name: { ...TYPE.secondary, color: muted },
    // Keeps its height, so that the link below doesn't move under a finger that presses "Set" twice.
    request: { justifyContent: 'center', minHeight: 48 },
  });
