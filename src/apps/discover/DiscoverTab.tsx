/*
 * Builds the scrolling tab: a preview of the public feed, a market row, a group of money rows and
 * then the whole `AppsMenu`. It receives the same props as the menu and passes them on unchanged,
 * so both parts share one `canOpen` and one sign-in state. Each shortcut is hidden if its app
 * can't be opened, and two of them also depend on a gate. Some features can therefore appear
 * twice, as a shortcut here and as an entry in the menu.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { appByKey, MARKET_TILE, REDPACKET_TILE, SQUARE_TILE } from '../../core/catalogue/apps.ts';
import { useGate } from '../../core/gates.ts';
import { t } from '../../i18n/translate.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { GlyphCircle } from '../../ui/components/GlyphCircle.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { Hourglass, MailSend, RedPacket, Storefront } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { useScrollPlace } from '../../ui/use-scroll-place.ts';
import { AppsMenu, type MenuProps } from './AppsMenu.tsx';
import { MenuRow } from './MenuRow.tsx';
import { SquarePreview } from './SquarePreview.tsx';

/**
 * Looked up once, when the module loads. The result can be undefined, so the row below tests it
 * before use.
 */
const ESENDS = appByKey('virer');

/** The tab with the public feed, the features and the web apps. */
export function DiscoverTab(menu: MenuProps) {
  const styles = useStyles(makeStyles);
  const { onPush, onOpenApp, canOpen, signedIn, onSignIn } = menu;
  // The hook has to stay on the left of `&&`. On the right it would be skipped whenever `canOpen`
  // returns false, and React needs the same hooks in the same order on each render. The next line
  // follows the same rule.
  const hasSquare = useGate('social') && canOpen(SQUARE_TILE);
  const hasPackets = useGate('redpacket') && canOpen(REDPACKET_TILE);
  const { scrolling } = useScrollPlace(DiscoverTab);
  // The two money shortcuts treat a signed-out user differently: eSends asks for the sign-in,
  // while gold packets open at once. The row for queued sends has no condition, so the group
  // "Money" is never empty and its heading can be shown unconditionally.
  return (
    <ScrollView
      {...scrolling}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
    >
      {hasSquare && <SquarePreview onOpen={() => onOpenApp(SQUARE_TILE)} />}
      {canOpen(MARKET_TILE) && (
        <>
          <SectionLabel>{t('Market')}</SectionLabel>
          <GroupedList>
            <MenuRow
              icon={
                <GlyphCircle>
                  <Storefront size={20} />
                </GlyphCircle>
              }
              title={t('Pay anything.')}
              hint={t('Paste or scan links of {host}, or browse merchant listings.', {
                host: hostOf(settings.payOrigin),
              })}
              onPress={() => onOpenApp(MARKET_TILE)}
            />
          </GroupedList>
        </>
      )}
      <SectionLabel>{t('Money')}</SectionLabel>
      <GroupedList inset={68}>
        {ESENDS && canOpen(ESENDS) && (
          <MenuRow
            icon={
              <GlyphCircle>
                <MailSend size={20} />
              </GlyphCircle>
            }
            title={t('eSends')}
            hint={signedIn ? t('Send funds by email') : t('Login to use')}
            onPress={() => (signedIn ? onOpenApp(ESENDS) : onSignIn())}
          />
        )}
        {hasPackets && (
          <MenuRow
            icon={
              <GlyphCircle>
                <RedPacket size={20} />
              </GlyphCircle>
            }
            title={t('Gold packets')}
            hint={t('Gift links anyone can claim')}
            onPress={() => onOpenApp(REDPACKET_TILE)}
          />
        )}
        <MenuRow
          icon={
            <GlyphCircle>
              <Hourglass size={20} />
            </GlyphCircle>
          }
          title={t('Queued sends and relays')}
          hint={t('Offline queue, mesh relay and nearby handoffs.')}
          onPress={() => onPush({ kind: 'queued-sends' })}
        />
      </GroupedList>
      <View style={styles.menu}>
        <AppsMenu {...menu} />
      </View>
    </ScrollView>
  );
}

/**
 * On a screen wider than 560 the column stops growing and is centred; on a narrower one it takes
 * the full width.
 */
const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    content: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: 560,
      paddingHorizontal: space.gutter,
      paddingBottom: 40,
    },
    menu: { marginTop: space.sectionRhythm },
  });
