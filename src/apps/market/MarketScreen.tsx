/*
 * Lets the user open a payment link by typing, scanning or choosing a product, and shows the
 * result above the lists. All three ways end in the market's `read`, and the card is drawn from
 * `market.manifest`, so the screen itself never holds the terms of a payment. Once `market.isPaid`
 * is true, the paid card replaces the one with the terms. The market's state and the scroll
 * position are both looked up by the route object, which must therefore stay the same object while
 * the screen is open.
 */
import { useCallback, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, Text, View } from 'react-native';
import type { Push } from '../../app/route.ts';
import { inCapitals } from '../../i18n/capitals.ts';
import { t } from '../../i18n/translate.ts';
import { RefreshScrollView } from '../../platform/RefreshScrollView.tsx';
import { Contained } from '../../ui/components/Contained.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { QrFrame } from '../../ui/icons/icons.tsx';
import { useKbPad } from '../../ui/keyboard-hooks.ts';
import { ScanQR } from '../../ui/qr/ScanQR.tsx';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { useScrollPlace } from '../../ui/use-scroll-place.ts';
import { ManifestCard } from './ManifestCard.tsx';
import { Listings, Merchants, Services } from './MarketLists.tsx';
import { PaidCard } from './PaidCard.tsx';
import { findCheckoutLink, payHost } from './payment-link.ts';
import { useMarket } from './use-market.ts';

type Props = {
  /** The market keeps its state with this route. */
  readonly route: object;
  readonly onPush: Push;
};

/** Pays links of the pay service, and lists products, services and merchants. */
export function MarketScreen({ route, onPush }: Props) {
  const styles = useStyles(makeStyles);
  const { gold, bg } = useT();
  const market = useMarket(route);
  // The ref is taken out of the other scrolling props because this screen needs the scroll view as
  // well, and an element takes only one ref.
  const { ref: keepPlace, ...scrolling } = useScrollPlace(route).scrolling;
  const scroller = useRef<ScrollView>(null);
  // React calls a ref function with null and then with the view again whenever the function
  // changes. Without `useCallback`, that would happen in each render, and `keepPlace` would be
  // told each time that the view had gone.
  const holdScroller = useCallback(
    (view: ScrollView | null) => {
      // Null when the view is removed, which is why the scroll below uses `?.`.
      scroller.current = view;
      keepPlace(view);
    },
    [keepPlace],
  );
  // The padding is added to the content's bottom space of 32, so a `pad` of 300 gives 332. The
  // hook's ref and layout handler belong on the outer view, not on the scroll view.
  const { pad, ref, onLayout } = useKbPad();
  return (
    <View ref={ref} onLayout={onLayout} style={styles.screen}>
      <RefreshScrollView
        {...scrolling}
        ref={holdScroller}
        refreshing={market.isRefreshing}
        refreshingLabel={t('Loading')}
        onRefresh={market.refresh}
        tintColor={gold}
        discColor={bg}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: 32 + pad }]}
      >
        <Text style={styles.eyebrow}>{inCapitals(t('Market'))}</Text>
        <Text accessibilityRole="header" aria-level={2} style={styles.title}>
          {t('Pay anything.')}
        </Text>
        <Text style={styles.hint}>
          {t(
            'Paste or scan any checkout, invoice or payment link of {host}, or browse the merchant listings below.',
            { host: payHost },
          )}
        </Text>
        <LinkCard market={market} />
        {market.manifest && (
          <Contained name="payment link" of={market.manifest}>
            {market.isPaid ? (
              <PaidCard manifest={market.manifest} title={market.product} />
            ) : (
              <ManifestCard manifest={market.manifest} title={market.product} onPush={onPush} />
            )}
          </Contained>
        )}
        <Listings
          market={market}
          onRead={(url) => {
            // The card with the amount appears at the top.
            scroller.current?.scrollTo({ y: 0 });
            // The result isn't awaited. It reaches the screen through `market.manifest` in a later
            // render, after the scroll has started.
            void market.read(url);
          }}
        />
        <Services services={market.services} onPush={onPush} />
        <Merchants directory={market.directory} />
      </RefreshScrollView>
    </View>
  );
}

/**
 * The text of the link is part of the market's state, so the field, the scanner and the button
 * work on one value. Only whether the scanner is open is kept here.
 */
function LinkCard({ market }: { readonly market: ReturnType<typeof useMarket> }) {
  const styles = useStyles(makeStyles);
  const { link, setLink, read, isReading } = market;
  const [isScanning, setIsScanning] = useState(false);

  // Receives a text that `findCheckoutLink` has found in the QR code, closes the scanner and reads
  // the link at once, without a press of the button.
  function take(scanned: string): void {
    setIsScanning(false);
    setLink(scanned);
    // Reads the argument and not `link`, because `link` is a constant of the current render and
    // still holds the text from before the scan.
    void read(scanned);
  }

  return (
    <HeroCard style={styles.card}>
      <View style={styles.row}>
        <TextField
          mono
          value={link}
          onChange={setLink}
          placeholder={`${payHost}/checkout/…`}
          onSubmitEditing={() => void read(link)}
          style={styles.field}
        />
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={t('Scan a payment QR')}
          onPress={() => setIsScanning(true)}
          style={styles.scan}
        >
          <QrFrame size={22} />
        </PressableScale>
      </View>
      <GoldButton
        title={isReading ? t('Reading…') : t('Read the link')}
        disabled={isReading || link.trim() === ''}
        onPress={() => void read(link)}
      />
      {isScanning && (
        <ScanQR
          hint={t('Point at a payment QR code')}
          match={findCheckoutLink}
          onScan={take}
          onClose={() => setIsScanning(false)}
        />
      )}
    </HeroCard>
  );
}

/**
 * The content fills a narrow screen but stops at 560 and stays centred: on a screen 800 wide, 120
 * remain free on each side.
 */
const makeStyles = ({ text, muted, lineStrong, panel, r, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1 },
    content: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: 560,
      padding: space.gutter,
    },
    eyebrow: { ...TYPE.microCaps, color: muted, marginBottom: space.xs },
    title: { ...TYPE.amount, color: text },
    hint: { ...TYPE.secondary, color: muted, marginTop: space.xs },
    card: { gap: space.md, marginTop: space.lg, padding: space.lg },
    row: { flexDirection: 'row', gap: space.sm },
    field: { flex: 1 },
    scan: {
      width: 48,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: lineStrong,
      borderRadius: r,
    },
  });
