/*
 * Turns the sections of the catalogue into a list of rows and, below it, a grid of tiles for each
 * section. `AppsMenu` subscribes to the drawer and the gates, drops what `canOpen` refuses, and
 * then goes through the entries of a section twice: once for features and the offline row, once
 * for web apps. Opening, signing in and navigating are left to the callbacks in `MenuProps`.
 * Feature rows check their own gate as well, so an entry that passes the filter can still draw
 * nothing.
 */
import { Fragment, type ReactNode, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Push } from '../../app/route.ts';
import type { AppRecord } from '../../core/catalogue/apps.ts';
import { getMenuSections, type MenuSection, subscribeDrawer } from '../../core/catalogue/menu.ts';
import { subscribeGates, useGate } from '../../core/gates.ts';
import { t } from '../../i18n/translate.ts';
import { settings } from '../../settings.ts';
import { GlassCard } from '../../ui/components/GlassCard.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { Hourglass, Plus } from '../../ui/icons/icons.tsx';
import { useOnline } from '../../ui/need-network.ts';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { Badge } from '../Badge.tsx';
import { AppIcon } from './AppIcon.tsx';
import { AppTile } from './AppTile.tsx';
import { MenuRow } from './MenuRow.tsx';

export type MenuProps = {
  readonly onPush: Push;
  readonly onOpenApp: (app: AppRecord) => void;
  /** Tells whether `onOpenApp` can open this app. */
  readonly canOpen: (app: AppRecord) => boolean;
  /** True if the user is signed in to the accounts site. */
  readonly signedIn: boolean;
  readonly onSignIn: () => void;
  readonly onManageFeatures: () => void;
};

type Entry = MenuSection['entries'][number];
/**
 * Narrows the union by its `type` tag, so that `FeatureRow` can read `gate` without a check.
 */
type FeatureEntry = Extract<Entry, { type: 'feature' }>;

/**
 * These sections don't show their name: the features need no heading, and the wallet's apps have
 * `AppsCaption`.
 */
const WITHOUT_CAPTION: readonly string[] = ['Features', 'Wallet'];

/** The menu of all features and web apps that this deployment has. */
export function AppsMenu({ canOpen, ...props }: MenuProps) {
  const styles = useStyles(makeStyles);
  // React compares snapshots by identity, so `getMenuSections` has to return the same array until
  // something has changed. A new array on each call would make React render again and again.
  const sections = useSyncExternalStore(subscribeMenu, getMenuSections);
  const online = useOnline();
  const { onPush, onOpenApp, signedIn, onSignIn } = props;
  // Offline entries have no app to ask `canOpen` about, so they stay. The section "Features" stays
  // even when it is empty, because the row for managing features hangs on it; other sections
  // vanish along with their caption.
  const shown = sections
    .map(({ section, entries }) => ({
      section,
      entries: entries.filter((entry) => entry.type === 'offline' || canOpen(entry.app)),
    }))
    .filter(({ section, entries }) => section === 'Features' || entries.length > 0);
  // Taken from the filtered list, so the caption "Apps" isn't shown above a wallet section whose
  // apps can't be opened.
  const hasWallet = shown.some(({ section }) => section === 'Wallet');

  return shown.map(({ section, entries }) => (
    <Fragment key={section}>
      {!WITHOUT_CAPTION.includes(section) && <SectionLabel>{t(section)}</SectionLabel>}
      {entries.map((entry) => {
        // The fixed key suffices for one offline entry in a section; a second one would clash with
        // it.
        if (entry.type === 'offline') return <OfflineRow key="offline" onPush={onPush} />;
        // Web apps are shown in the grid below the list.
        if (entry.type === 'app') return null;
        // `props` no longer contains `canOpen`, which was taken out above; the filter has already
        // applied it.
        return <FeatureRow key={entry.app.key} entry={entry} {...props} />;
      })}
      {section === 'Features' && <ManageFeatures onPress={props.onManageFeatures} />}
      {section === 'Features' && hasWallet && <AppsCaption />}
      <View style={styles.grid}>
        {entries.map(
          (entry) =>
            entry.type === 'app' && (
              <AppTile
                key={entry.app.key}
                app={entry.app}
                online={online}
                blocked={entry.needsSignIn === true && !signedIn}
                onOpenApp={onOpenApp}
                onSignIn={onSignIn}
              />
            ),
        )}
      </View>
    </Fragment>
  ));
}

type FeatureProps = Pick<MenuProps, 'signedIn' | 'onOpenApp' | 'onSignIn'> & {
  readonly entry: FeatureEntry;
};

/**
 * Draws one feature as a card, or nothing while its gate is closed. As in `AppTile`, a feature
 * that needs a sign-in shows "Login to use" and sends the press to `onSignIn`. There is no check
 * of the network here, so a feature also opens offline.
 */
function FeatureRow({ entry, signedIn, onOpenApp, onSignIn }: FeatureProps) {
  const { app, gate, needsSignIn } = entry;
  if (!useGate(gate)) return null;
  // A missing `needsSignIn` counts as no sign-in needed.
  const isBlocked = needsSignIn === true && !signedIn;
  const blurb = isBlocked ? t('Login to use') : t(app.blurb);
  return (
    <Card>
      <MenuRow
        icon={<AppIcon appKey={app.key} name={app.name} />}
        title={app.name}
        hint={blurb}
        accessibilityLabel={t('Open {name}: {blurb}', { name: app.name, blurb })}
        onPress={() => (isBlocked ? onSignIn() : onOpenApp(app))}
      />
    </Card>
  );
}

const OfflineRow = ({ onPush }: Pick<MenuProps, 'onPush'>) => (
  <Card>
    <MenuRow
      icon={
        <Badge>
          <Hourglass size={20} />
        </Badge>
      }
      title={t('Queued sends and relays')}
      hint={t('Offline queue, mesh relay and nearby handoffs.')}
      onPress={() => onPush({ kind: 'queued-sends' })}
    />
  </Card>
);

const ManageFeatures = ({ onPress }: { readonly onPress: () => void }) => (
  <Card>
    <MenuRow
      icon={
        <Badge>
          <Plus size={20} />
        </Badge>
      }
      title={t('Add or manage features')}
      hint={t('Turn features on or off in Profile > Advanced.')}
      onPress={onPress}
    />
  </Card>
);

/**
 * Stands in for the name of the section "Wallet", which `WITHOUT_CAPTION` suppresses. The sentence
 * about staying signed in is left out if no accounts site is configured.
 */
function AppsCaption() {
  const styles = useStyles(makeStyles);
  return (
    <>
      <SectionLabel>{t('Apps')}</SectionLabel>
      {settings.accountsOrigin !== '' && (
        <Text style={styles.hint}>
          {t('Every Reviv app. Wallet dapps auto-connect; SSO apps stay signed in.')}
        </Text>
      )}
    </>
  );
}

function Card({ children }: { readonly children: ReactNode }) {
  const styles = useStyles(makeStyles);
  return <GlassCard style={styles.card}>{children}</GlassCard>;
}

/**
 * Joins two sources into the one subscription that `useSyncExternalStore` expects; the returned
 * function ends both. It is declared outside the component because React subscribes anew whenever
 * it receives a different function.
 */
function subscribeMenu(listener: () => void): () => void {
  const subscriptions = [subscribeDrawer(listener), subscribeGates(listener)];
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { marginBottom: space.md },
    grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
    hint: { ...TYPE.secondary, color: muted, marginBottom: space.md },
  });
