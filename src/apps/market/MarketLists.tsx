/*
 * Draws the market's three lists: products, services paid by e-transfer, and merchants. Each list
 * shows at most a fixed number of rows, while its heading counts the whole list. A product or
 * merchant list that is still missing shows a spinner, and an empty one shows a message; the
 * services section has neither state and simply stays away when it is empty. The components load
 * and store nothing themselves. A press goes to the parent through a callback, as a product's link
 * for `onRead` or as a filled-in route for `onPush`, and merchant rows can't be pressed.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Push } from '../../app/route.ts';
import { t } from '../../i18n/translate.ts';
import { EmptyState } from '../../ui/components/EmptyState.tsx';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { MailSend, Search, Storefront } from '../../ui/icons/icons.tsx';
import { useOnline } from '../../ui/need-network.ts';
import { useStyles, useT } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { ServiceItem, TellerEntry } from './lists.ts';
import { showCode } from './ManifestCard.tsx';
import { MarketRow } from './MarketRow.tsx';
import { SectionHead } from './SectionHead.tsx';
import { findListings, type useMarket } from './use-market.ts';

/**
 * These limits apply to the rows drawn, not to the numbers in the headings: 250 matching products
 * give the heading 250 and 100 rows. The remaining products can still be reached by a narrower
 * search, because the search runs before the cut.
 */
const MOST_LISTINGS = 100;
const MOST_SERVICES = 50;
const MOST_MERCHANTS = 100;
/**
 * A merchant with the coins btc, eth, ltc, doge and xrp shows "BTC ETH LTC DOGE".
 */
const MOST_COINS = 4;
/** The start of the dividing line, to the right of a row's icon. */
const INSET = 68;

type ListingsProps = {
  /**
   * The search text belongs to the market's state and not to the list, so `Listings` must get both
   * `search` and `setSearch` from here.
   */
  readonly market: ReturnType<typeof useMarket>;
  readonly onRead: (url: string) => void;
};

/** The merchants' products. Pressing one opens its payment link. */
export function Listings({ market, onRead }: ListingsProps) {
  // All hooks run before the early return for a missing catalog. React needs the same hooks in the
  // same order in each render, so a hook placed below that return would break once the catalog
  // arrives.
  const styles = useStyles(makeStyles);
  const { catalog, search, setSearch } = market;
  const isOnline = useOnline();
  // An empty array is truthy and passes this check, so only a catalog that isn't there yet counts
  // as waiting.
  if (!catalog) return <Waiting label={t('Browse')} />;
  // The heading counts these matches and therefore changes as the user types. The catalog's own
  // length is checked separately below: an empty catalog hides the search field, but a search
  // without matches keeps it, so that the user can change the text.
  const found = findListings(catalog, search);
  return (
    <>
      <SectionHead label={t('Browse')} count={found.length} />
      {catalog.length === 0 ? (
        <EmptyState
          title={t('No listings yet')}
          {...(!isOnline && { hint: t('Check your connection and try again.') })}
        />
      ) : (
        <>
          <TextField
            value={search}
            onChange={setSearch}
            placeholder={t('Search listings')}
            right={<Search size={18} />}
            style={styles.search}
          />
          {found.length === 0 ? (
            <EmptyState title={t('Nothing found')} />
          ) : (
            <GroupedList inset={INSET}>
              {found.slice(0, MOST_LISTINGS).map((item, at) => (
                <MarketRow
                  // biome-ignore lint/suspicious/noArrayIndexKey: two products may have the same id
                  key={`${item.id} ${at}`}
                  icon={<Storefront size={20} />}
                  title={item.title}
                  details={filled(item.merchant, item.domain.replace(/^www\./, ''))}
                  price={item.price && item.currency && `${item.price} ${item.currency}`}
                  onPress={() => onRead(item.url)}
                />
              ))}
            </GroupedList>
          )}
        </>
      )}
    </>
  );
}

type ServicesProps = { readonly services: readonly ServiceItem[]; readonly onPush: Push };

/** Services that are paid by e-transfer. Pressing one fills in the e-transfer form. */
export function Services({ services, onPush }: ServicesProps) {
  const styles = useStyles(makeStyles);
  // There is no spinner or message for this list; the heading and the note about payment disappear
  // with the rows.
  if (services.length === 0) return null;
  return (
    <>
      <SectionHead label={t('Services')} count={services.length} />
      <GroupedList inset={INSET}>
        {services.slice(0, MOST_SERVICES).map(({ id, contact, price, currency, ...item }, at) => (
          <MarketRow
            // biome-ignore lint/suspicious/noArrayIndexKey: two services may have the same id
            key={`${id} ${at}`}
            icon={<MailSend size={20} />}
            title={item.title}
            details={filled(item.provider, `${price} ${showCode(currency)}`)}
            onPress={() => {
              // `parseServices` has already dropped entries whose price isn't plain digits or
              // whose currency isn't an e-transfer asset. The price stays text, so "5.00" reaches
              // the form as "5.00" and isn't rounded on the way.
              const prefill = {
                email: contact,
                amount: price,
                assetKey: currency,
                memo: item.title,
              };
              // The press only hands these values to the form's route.
              onPush({ kind: 'etransfer-send', prefill });
            }}
          />
        ))}
      </GroupedList>
      <Text style={styles.note}>
        {t('Services are paid by vIrer. You release the payment after the provider delivers.')}
      </Text>
    </>
  );
}

/** Merchants that accept cryptocurrencies. */
export function Merchants({ directory }: { readonly directory: readonly TellerEntry[] | null }) {
  const styles = useStyles(makeStyles);
  const { green } = useT();
  // Null means that the directory is still loading. `fetchDirectory` answers a failed request with
  // an empty array, so a failure ends in the message below and not in an endless spinner.
  if (!directory) return <Waiting label={t('Merchants')} />;
  return (
    <>
      <SectionHead label={t('Merchants')} count={directory.length} />
      {directory.length === 0 ? (
        <EmptyState
          title={t('No merchants found')}
          hint={t('The directory could not load. Check your connection.')}
        />
      ) : (
        <GroupedList inset={INSET}>
          {directory.slice(0, MOST_MERCHANTS).map(({ handle, name, online, ...place }, at) => (
            <MarketRow
              // biome-ignore lint/suspicious/noArrayIndexKey: two merchants may have the same handle
              key={`${handle} ${at}`}
              icon={<Storefront size={20} color={online ? green : undefined} />}
              isOnline={online}
              title={name}
              details={filled(
                filled(place.city, place.country).join(', '),
                place.coins.slice(0, MOST_COINS).join(' ').toUpperCase(),
              )}
              right={
                online && (
                  <View style={styles.online}>
                    <View style={styles.dot} />
                    <Text style={styles.onlineText}>{t('online')}</Text>
                  </View>
                )
              }
            />
          ))}
        </GroupedList>
      )}
    </>
  );
}

/**
 * The heading gets no count here, because a 0 would claim that the list is empty before it has
 * loaded.
 */
function Waiting({ label }: { readonly label: string }) {
  const styles = useStyles(makeStyles);
  return (
    <>
      <SectionHead label={label} />
      <View style={styles.waiting}>
        <Spinner />
      </View>
    </>
  );
}

/**
 * Keeps separators from appearing around missing facts: an empty city with the country "Canada"
 * joins to "Canada" and not to ", Canada". If both are empty, the join gives an empty text, which
 * the outer call then removes from the row's details.
 */
const filled = (...texts: readonly string[]): readonly string[] =>
  texts.filter((text) => text !== '');

const makeStyles = ({ muted, green, greenBg, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    waiting: { alignItems: 'center', padding: space.xl },
    search: { marginBottom: space.sm },
    note: { ...TYPE.caption, color: muted, marginTop: space.sm },
    online: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 5,
      paddingVertical: 3,
      paddingHorizontal: space.sm,
      backgroundColor: greenBg,
      borderRadius: pill,
    },
    dot: { width: 6, height: 6, backgroundColor: green, borderRadius: 3 },
    onlineText: { ...TYPE.caption, color: green },
  });
