/*
 * Shows where to send a coin: the wallet's address as a QR code and as text, with controls for
 * copying it, requesting an amount and moving to another wallet. The amount and the size of the
 * code belong to the page's state, so they are read from `page` and altered through `change`. An
 * amount enters the code only if the coin has a payment URI and encodeAmount accepts the amount.
 * The chip, the hint and the code's spoken label depend on that same check, so they agree with
 * what the code contains.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { COINS } from '../../../chains/coins.ts';
import { addressPage } from '../../../chains/explorer.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { DecimalField } from '../../../outbox/form/DecimalField.tsx';
import { writeClipboard } from '../../../platform/clipboard.ts';
import { useScreenSize } from '../../../platform/screen-size.ts';
import { FullAddress } from '../../../ui/components/FullAddress.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { TouchRoom } from '../../../ui/components/TouchRoom.tsx';
import { ChevronLeft, ChevronRight } from '../../../ui/icons/icons.tsx';
import { QrCode } from '../../../ui/qr/QrCode.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { AddressActions } from '../receive/AddressActions.tsx';
import { ExplorerLink } from '../receive/ExplorerLink.tsx';
import { encodeAmount, encodeRequest } from '../receive/payment-request.ts';
import { RequestChip } from '../receive/RequestChip.tsx';
import type { CoinPage } from './coin-page.ts';
import { LabelRow } from './LabelRow.tsx';
import type { CoinWallet } from './use-coin-wallet.ts';

type Props = {
  readonly asset: SendAsset;
  readonly wallet: CoinWallet;
  readonly page: CoinPage;
  readonly change: (part: Partial<CoinPage>) => void;
  /** Absent if there is no other wallet. */
  readonly onPrev?: (() => void) | undefined;
  /**
   * Its presence also makes useCodeSize reserve room for the buttons on both sides, so it should
   * be given together with onPrev.
   */
  readonly onNext?: (() => void) | undefined;
};

/** The wallet's address as a QR code, optionally with a requested amount. */
export function ReceivePanel({ asset, wallet, page, change, onPrev, onNext }: Props) {
  const styles = useStyles(makeStyles);
  // A chainId of 0 goes to the explorer link as 1, while encodeRequest gets it unchanged.
  const { symbol, family, chainId, decimals } = asset;
  const { address, entry, isOwnDefault, path } = wallet;
  // Either sign, being the own default or having a path, is enough to count the address as the
  // user's own. Only if both are missing does the warning below appear.
  const isWatched = !isOwnDefault && path === undefined;
  // The amount is kept as the text that was typed, and an empty text means that nothing is
  // requested.
  const { amount, isCodeLarge } = page;
  // Payment requests can't name a token: the payer's app would read the amount as native coins.
  const uri = (asset.native && COINS[family].uri) || undefined;
  // While the typed text can't be encoded, this is false: the code is made without an amount, and
  // the hint stands where the chip would be. The text itself stays in the field.
  const hasRequest = uri !== undefined && encodeAmount(amount, decimals, uri) !== null;
  const code = encodeRequest(address, hasRequest ? amount : '', { uri, decimals }, chainId);
  // Copies the whole address, although the spoken label has only the shortened one. The toast
  // waits for the clipboard to succeed. The empty second handler keeps a failure from becoming an
  // unhandled rejection, and the user then sees no confirmation.
  const copy = () =>
    writeClipboard(address).then(
      () => toast(t('Address copied'), 'ok'),
      () => {},
    );

  // The call of useCodeSize in this JSX is a hook, so no early return may be put above this line
  // and no condition around the QR code.
  return (
    <View style={styles.panel}>
      <View style={styles.codeRow}>
        <SwitchButton label={t('Previous wallet')} Icon={ChevronLeft} onPress={onPrev} />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isCodeLarge ? t('Shrink QR code') : t('Enlarge QR code')}
          onPress={() => change({ isCodeLarge: !isCodeLarge })}
          style={styles.code}
        >
          <QrCode
            lean
            value={code}
            size={useCodeSize(isCodeLarge, onNext !== undefined)}
            accessibilityLabel={
              hasRequest
                ? t('QR code of your {symbol} receive address including requested amount', {
                    symbol,
                  })
                : t('QR code of your {symbol} receive address', { symbol })
            }
          />
        </Pressable>
        <SwitchButton label={t('Next wallet')} Icon={ChevronRight} onPress={onNext} />
      </View>
      <View style={styles.foot}>
        {hasRequest ? (
          <RequestChip symbol={symbol} amount={amount} onClear={() => change({ amount: '' })} />
        ) : (
          <Text style={styles.hint}>{isCodeLarge ? t('Tap to shrink') : t('Tap to enlarge')}</Text>
        )}
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('Receive address {address}. Tap to copy.', {
          address: shortAddr(address),
        })}
        onPress={copy}
      >
        <TouchRoom x={0} y={4} />
        <FullAddress address={address} />
      </Pressable>
      {isWatched && (
        <Text style={styles.warning}>
          {t("You only watch this address. Money sent here can't be spent from this app.")}
        </Text>
      )}
      <AddressActions address={address} copyTitle={t('Copy')} />
      {entry && <LabelRow entry={entry} />}
      {uri && (
        <DecimalField
          value={amount}
          onChange={(next) => change({ amount: next })}
          placeholder={t('Request an amount ({symbol})', { symbol })}
          accessibilityLabel={t('Requested {symbol} amount', { symbol })}
        />
      )}
      <ExplorerLink
        symbol={symbol}
        page={isBait(asset) ? null : addressPage(family, address, chainId || 1)}
      />
    </View>
  );
}

/** An unknown token gets no explorer link: the explorer's page shows texts written by the token's maker. */
const isBait = ({ key }: SendAsset): boolean => key.startsWith('det-');

type SwitchProps = {
  readonly label: string;
  readonly Icon: typeof ChevronLeft;
  /**
   * Undefined if there is no wallet to move to, which removes the button instead of disabling it.
   */
  readonly onPress: (() => void) | undefined;
};

/**
 * Both arrows beside the code are made by this component, which differ only in icon, label and
 * handler.
 */
function SwitchButton({ label, Icon, onPress }: SwitchProps) {
  const styles = useStyles(makeStyles);
  const { goldText } = useT();
  // Comes after the hooks, which have to run whether or not there is a handler. Without the
  // buttons, the row centers the code alone.
  if (!onPress) return null;
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={styles.switch}
    >
      <Icon size={24} color={goldText} />
    </PressableScale>
  );
}

/** The size of the QR code, limited by the screen's width. */
function useCodeSize(isLarge: boolean, hasButtons: boolean): number {
  const { width } = useScreenSize();
  // Counts what stands beside the code on both sides: 2 × (16 + 12) = 56 without buttons, and 2 ×
  // (16 + 12 + 44) = 144 with them.
  const beside = 2 * (GUTTER + PLATE_INSET + (hasButtons ? SWITCH_WIDTH : 0));
  // On a screen 390 wide with buttons, 390 - 144 = 246 remain, so the large code shrinks from 260
  // to 246 while the small one keeps its 168.
  return Math.min(isLarge ? 260 : 168, width - beside);
}

const GUTTER = 16;
const PLATE_INSET = 12;
/**
 * Used for the button's style as well as for the calculation above, so that the reserved room and
 * the real width stay equal.
 */
const SWITCH_WIDTH = 44;

/**
 * The arrows' minimum height of 88 makes them much easier to hit than the icon of 24 alone would
 * be.
 */
const makeStyles = ({ muted, amber, r, space }: ThemeTokens) =>
  StyleSheet.create({
    panel: { gap: space.md },
    code: { borderRadius: r },
    codeRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
    switch: {
      width: SWITCH_WIDTH,
      minHeight: 88,
      alignItems: 'center',
      justifyContent: 'center',
    },
    // As high as the chip with the amount, so that the field doesn't move while the user types.
    foot: { minHeight: 36, justifyContent: 'center' },
    hint: { ...TYPE.caption, color: muted, textAlign: 'center' },
    warning: { ...TYPE.secondary, color: amber, textAlign: 'center' },
  });
