/*
 * Presents one signed payment on a scrolling page: as a QR code, for a phone nearby and, if it is
 * a link, by SMS. All three start from the same string, handOff.qr, and its form decides the
 * wording and the buttons. Signing is already over at this point, and Done hands control back to
 * the parent.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { decodeRelayUrl, looksLikeRelayUrl } from '../../../outbox/hand-off/relay-link.ts';
import type { HandOff } from '../../../outbox/hand-off/sign-hard-send.ts';
import { SendNearby } from '../../../outbox/nearby/SendNearby.tsx';
import { writeSms } from '../../../platform/links.ts';
import { RESULT_HEADING } from '../../../platform/screen-reader.ts';
import { useScreenSize } from '../../../platform/screen-size.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { QrCode } from '../../../ui/qr/QrCode.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { Validity } from './Validity.tsx';

type Props = { readonly handOff: HandOff; readonly onDone: () => void };

/** Offers a signed payment in every form in which another phone can take it. */
export function PacketHandoff({ handOff, onDone }: Props) {
  const styles = useStyles(makeStyles);
  // If expiresAt is missing or 0, no validity line is drawn. The double negation below matters,
  // because a bare 0 would be rendered as text outside a Text element, which React Native doesn't
  // allow.
  const { qr, txid, fee, expiresAt } = handOff;
  // Decides the explanation under the code and whether SMS is offered. The nearby transfer takes
  // the envelope decoded from the link instead, or the string itself if decoding gives null or
  // undefined.
  const isLink = looksLikeRelayUrl(qr);
  // The hook useCodeSize is called inside this JSX, so the QR code must not become conditional, or
  // the order of hooks would change between renders.
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Text {...RESULT_HEADING} style={styles.title}>
        {t('Signed for handoff')}
      </Text>
      <Text style={styles.note}>
        {`${t('Fee frozen at {fee}.', { fee })} ${t('This phone will also send it when back online.')}`}
      </Text>
      <QrCode
        lean
        value={qr}
        size={useCodeSize()}
        accessibilityLabel={t('Signed transaction QR')}
      />
      <Text style={styles.note}>
        {isLink
          ? t('Any phone can scan this. It opens a page that delivers the payment - no app needed.')
          : t('Whoever scans this can read the payment, but can only deliver it.')}
      </Text>
      {!!expiresAt && <Validity expiresAt={expiresAt} />}
      <Text selectable style={styles.id}>
        {t('Transaction {id}', { id: shortAddr(txid, 10, 10) })}
      </Text>
      <View style={styles.actions}>
        <SendNearby envelope={decodeRelayUrl(qr) ?? qr} />
        {isLink && <BorderedButton title={t('Send by SMS')} onPress={() => writeSms(qr)} />}
        <GoldButton title={t('Done')} onPress={onDone} />
      </View>
    </ScrollView>
  );
}

/** The white border around the QR code. */
const PLATE_PADDING = 12;
/**
 * Caps the side of the code on large screens, in the same units as the screen size.
 */
const LARGEST_CODE = 480;

/** As large as the screen allows, because this QR code is dense. */
function useCodeSize(): number {
  const { width, height } = useScreenSize();
  // The smallest of the three wins, so that the code and its border fit both ways, in landscape
  // too. A screen of 390 by 844 gives 390 - 24 = 366; one of 800 by 1280 would give 776 and is
  // held at 480.
  return Math.min(width - 2 * PLATE_PADDING, height - 2 * PLATE_PADDING, LARGEST_CODE);
}

/**
 * The content has no side padding, since the code's size reckons with the full screen width.
 * Title, notes and actions bring their own gutter instead.
 */
const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { flexGrow: 1, alignItems: 'center', gap: space.md, paddingVertical: space.lg },
    title: {
      ...TYPE.screenTitle,
      color: text,
      textAlign: 'center',
      paddingHorizontal: space.gutter,
    },
    note: {
      ...TYPE.secondary,
      color: muted,
      textAlign: 'center',
      paddingHorizontal: space.gutter,
    },
    id: { ...TYPE.monoBody, color: muted, textAlign: 'center' },
    actions: { alignSelf: 'stretch', gap: space.md, paddingHorizontal: space.gutter },
  });
