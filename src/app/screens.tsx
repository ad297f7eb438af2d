/*
 * Maps each kind of route, and each tab that has a screen, to a row with a title and a function
 * that draws the screen. The shell passes in a ScreenContext. A row takes from it what its screen
 * needs and turns the screen's callbacks into pushes, pops or returns, so the paths between
 * screens are mostly decided here. titleOf and drawRoute find the row by the route's kind, while
 * isScreen tells whether a kind has a row and its service is there. The tables are built once,
 * when the module loads, so the isThere flags don't follow later changes of the settings.
 */
import type { ReactNode } from 'react';
import { type AppRecord, appByKey } from '../core/catalogue/apps.ts';
import { en } from '../core/text.ts';
import { hasBuy } from '../exchange/fiat/services.ts';
import { canSwapAnything, hasBridge } from '../exchange/services.ts';
import { t } from '../i18n/translate.ts';
import type { OutboxDraft } from '../outbox/engine/entry.ts';
import { isInOutbox } from '../outbox/engine/outbox.ts';
import type { GiftAim, GiftMode } from '../pay/gifts/send-gift.ts';
import type { SessionToken } from '../platform/wallet-core.ts';
import { atActivity } from '../screens/wallet/coin/coin-page.ts';
import { settings } from '../settings.ts';
import { lazyScreen } from '../ui/lazy-screen.ts';
import { type AccountMap, accountForFamily, evmAddress } from '../wallet/accounts.ts';
import type { TabKey } from './navigation.ts';
import type { CoinSend, Push, Route, RouteKind, RouteOf } from './route.ts';
import { logOut, openLogin } from './sign-in/account-session.ts';
import { useAvatarKey, useSignInEmail } from './signed-in.ts';
import { APP_VERSION_LABEL } from './version.ts';

/** The data and functions that the shell passes to its screens. */
export type ScreenContext = {
  readonly sessionToken: SessionToken;
  readonly accounts: AccountMap;
  readonly push: Push;
  /**
   * Given to most screens as their way back. The send rows also call it, through showPayment, to
   * drop the finished form before the payment is shown.
   */
  readonly pop: () => void;
  /**
   * Goes back to the latest screen of this kind in the stack. If there is none, the route replaces the top
   * screen.
   */
  readonly returnTo: Push;
  readonly lock: () => void;
  readonly openAddCoin: () => void;
  /** The user's public Nostr key in hex; null until it is known. */
  readonly ownNostrKey: string | null;
  readonly openProfile: () => void;
  readonly openApp: (app: AppRecord) => void;
  /** False if the deployment doesn't have this app. */
  readonly canOpen: (app: AppRecord) => boolean;
};

/**
 * Kind ties the title and the draw function to the same route type, so a row can read only the
 * fields of its own kind of route.
 */
type ScreenRow<Kind extends RouteKind> = {
  /**
   * A text is translated when it is shown. A function must return a translated text. Null: the screen has no
   * header.
   */
  readonly title: string | null | ((route: RouteOf<Kind>) => string);
  /**
   * Called as a plain function, not rendered as a component. A hook in here would belong to the
   * calling component, and its hooks would change with the route. Rows that need hooks therefore
   * render a component, as Discover and Profile do.
   */
  readonly draw: (route: RouteOf<Kind>, context: ScreenContext) => ReactNode;
  /** False if the deployment lacks the service that the screen needs. Then nothing links to it. */
  readonly isThere?: boolean;
};

/**
 * A tab has no route, so its title is always a plain text and its draw function gets only the
 * context.
 */
type TabRow = { readonly title: string; readonly draw: (context: ScreenContext) => ReactNode };

/**
 * The import has to stay inside the function, because a static import would load the screen's code
 * together with this module. The lazy components are created here, outside of rendering: one
 * created during a render would be a new component type each time, and React would mount the
 * screen again and lose its state.
 */
const SecuritySettingsScreen = lazyScreen(
  async () => (await import('./security/SecuritySettingsScreen.tsx')).SecuritySettingsScreen,
);
const OfflinePayments = lazyScreen(
  async () => (await import('../screens/wallet/send/OfflinePayments.tsx')).OfflinePayments,
);
const ReceiveScreen = lazyScreen(
  async () => (await import('../screens/wallet/receive/ReceiveScreen.tsx')).ReceiveScreen,
);
const CoinDetailScreen = lazyScreen(
  async () => (await import('../screens/wallet/coin/CoinDetailScreen.tsx')).CoinDetailScreen,
);
const AppBrowser = lazyScreen(
  async () => (await import('../apps/browser/AppBrowser.tsx')).AppBrowser,
);
const ActivityTab = lazyScreen(
  async () => (await import('../screens/wallet/activity/ActivityTab.tsx')).ActivityTab,
);
const ActivityDetailScreen = lazyScreen(
  async () =>
    (await import('../screens/wallet/activity/ActivityDetailScreen.tsx')).ActivityDetailScreen,
);
const NftGalleryScreen = lazyScreen(
  async () => (await import('../screens/wallet/nft/NftGalleryScreen.tsx')).NftGalleryScreen,
);
const NftDetailScreen = lazyScreen(
  async () => (await import('../screens/wallet/nft/NftDetailScreen.tsx')).NftDetailScreen,
);
const SendScreen = lazyScreen(
  async () => (await import('../screens/wallet/send/SendScreen.tsx')).SendScreen,
);
const WalletTab = lazyScreen(
  async () => (await import('../screens/wallet/WalletTab.tsx')).WalletTab,
);
const AccountSendScreen = lazyScreen(
  async () =>
    (await import('../screens/wallet/send/account/AccountSendScreen.tsx')).AccountSendScreen,
);
const SolSendScreen = lazyScreen(
  async () => (await import('../screens/wallet/send/solana/SolSendScreen.tsx')).SolSendScreen,
);
const UtxoSendRoute = lazyScreen(
  async () => (await import('../screens/wallet/send/utxo/UtxoSendRoute.tsx')).UtxoSendRoute,
);
const ExchangeScreen = lazyScreen(
  async () => (await import('../exchange/ExchangeScreen.tsx')).ExchangeScreen,
);
const ChatScreen = lazyScreen(
  async () => (await import('../chat/screens/ChatScreen.tsx')).ChatScreen,
);
const PeopleScreen = lazyScreen(
  async () => (await import('../chat/screens/people/PeopleScreen.tsx')).PeopleScreen,
);
const EtransferListScreen = lazyScreen(
  async () => (await import('../pay/etransfer/list/EtransferListScreen.tsx')).EtransferListScreen,
);
const EtransferSendScreen = lazyScreen(
  async () => (await import('../pay/etransfer/send/EtransferSendScreen.tsx')).EtransferSendScreen,
);
const EtransferReissueScreen = lazyScreen(
  async () =>
    (await import('../pay/etransfer/reissue/EtransferReissueScreen.tsx')).EtransferReissueScreen,
);
const EtransferClaimScreen = lazyScreen(
  async () =>
    (await import('../pay/etransfer/claim/EtransferClaimScreen.tsx')).EtransferClaimScreen,
);
const PayTransactionsScreen = lazyScreen(
  async () => (await import('../pay/account/PayTransactionsScreen.tsx')).PayTransactionsScreen,
);
const MarketScreen = lazyScreen(
  async () => (await import('../apps/market/MarketScreen.tsx')).MarketScreen,
);
const DiscoverTab = lazyScreen(
  async () => (await import('../apps/discover/DiscoverTab.tsx')).DiscoverTab,
);
const FeedScreen = lazyScreen(
  async () => (await import('../social/screens/feed/FeedScreen.tsx')).FeedScreen,
);
const RedPacketScreen = lazyScreen(
  async () => (await import('../pay/gifts/RedPacketScreen.tsx')).RedPacketScreen,
);
const ProfileTab = lazyScreen(
  async () => (await import('../screens/profile/ProfileTab.tsx')).ProfileTab,
);

/**
 * Has to stand above SCREENS, which reads it while the table is being built. Below it, this
 * constant would not be initialized yet and loading the module would throw.
 */
const hasPay = settings.payOrigin !== '';

/** One row for each kind of route. A screen's code is loaded when it is first shown. */
export const SCREENS: { readonly [Kind in RouteKind]: ScreenRow<Kind> } = {
  security: {
    title: en('Security'),
    draw: (_, { sessionToken, lock }) => (
      <SecuritySettingsScreen sessionToken={sessionToken} onLockNow={lock} />
    ),
  },
  receive: {
    title: en('Receive'),
    // An address in the route wins. The wallet tab pushes this route with nothing but its kind,
    // and then the EVM address of the open wallet is shown.
    draw: ({ address, coinId, symbol, name }, { accounts, push }) => (
      <ReceiveScreen
        address={address ?? evmAddress(accounts)}
        coinId={coinId}
        symbol={symbol}
        name={name}
        onDeliver={() => push({ kind: 'queued-sends' })}
      />
    ),
  },
  'coin-detail': {
    // An empty label falls back to the symbol too, which ?? would not do: with label '' and symbol
    // 'ETH' the title is 'ETH'. The result is shown as it is, without translation.
    title: ({ label, asset }) => label || asset.symbol,
    // Uses rowOf without a pop, unlike the send screens: the coin page is no finished form, so it
    // stays in the stack and the user can go back to it.
    draw: (route, { accounts, push, pop }) => (
      <CoinDetailScreen
        route={route}
        accounts={accounts}
        onBack={pop}
        onOpenEntry={(row) => push({ kind: 'activity-detail', row })}
        onShowPayment={(payment) => push(rowOf(payment))}
      />
    ),
  },
  activity: {
    title: en('Activity'),
    draw: (route, { accounts, push }) => (
      <ActivityTab
        route={route}
        address={evmAddress(accounts)}
        onOpenDetail={(row) => push({ kind: 'activity-detail', row })}
      />
    ),
  },
  'activity-detail': {
    title: en('Transaction'),
    draw: ({ row }) => <ActivityDetailScreen row={row} />,
  },
  'nft-gallery': {
    title: en('NFTs'),
    draw: (route, { accounts, push }) => (
      <NftGalleryScreen
        route={route}
        address={evmAddress(accounts)}
        onOpen={(item) => push({ kind: 'nft-detail', item })}
      />
    ),
  },
  'nft-detail': {
    title: en('NFT'),
    draw: ({ item }, { pop }) => <NftDetailScreen item={item} onBack={pop} />,
  },
  send: {
    title: en('Send'),
    // The address and the path belong together: a route that names its own address can also bring
    // the derivation path for it. Without an address, the EVM address of the wallet is used.
    draw: ({ address, path, initialAsset, recipient, amount }, { accounts, pop, push }) => (
      <SendScreen
        address={address ?? evmAddress(accounts)}
        onBack={pop}
        onShowPayment={showPayment(pop, push)}
        initialAsset={initialAsset}
        recipient={recipient}
        amount={amount}
        pathOverride={path}
      />
    ),
  },
  'account-send': {
    title: en('Send'),
    // The kind is taken out so that the spread doesn't hand it to the screen as a prop. The asset
    // is taken out because its family selects the account when the route has no address; an asset
    // of the family 'solana', for example, gets the wallet's Solana account.
    draw: ({ kind: _, asset, address, ...route }, { accounts, pop, push }) => (
      <AccountSendScreen
        {...route}
        asset={asset}
        address={address ?? accountForFamily(accounts, asset.family)}
        onBack={pop}
        onShowPayment={showPayment(pop, push)}
      />
    ),
  },
  swap: {
    title: en('Swap'),
    isThere: canSwapAnything,
    // Swap, buy and bridge share one ExchangeScreen and differ in the mode it starts in. This
    // route calls its asset initialSell, the bridge route initialAsset; both arrive as the same
    // prop.
    draw: ({ initialSell }, { accounts, pop }) => (
      <ExchangeScreen
        accounts={accounts}
        onBack={pop}
        initialMode="swap"
        initialAsset={initialSell}
      />
    ),
  },
  buy: {
    title: en('Buy'),
    isThere: hasBuy,
    draw: (_, { accounts, pop }) => (
      <ExchangeScreen accounts={accounts} onBack={pop} initialMode="buy" />
    ),
  },
  bridge: {
    title: en('Bridge'),
    isThere: hasBridge,
    draw: ({ initialAsset }, { accounts, pop }) => (
      <ExchangeScreen
        accounts={accounts}
        onBack={pop}
        initialMode="bridge"
        initialAsset={initialAsset}
      />
    ),
  },
  'sol-send': {
    title: en('Send'),
    // Works like 'account-send', but the family is fixed, so the route needs no asset to find the
    // account.
    draw: ({ kind: _, address, ...route }, { accounts, pop, push }) => (
      <SolSendScreen
        {...route}
        address={address ?? accountForFamily(accounts, 'solana')}
        onBack={pop}
        onShowPayment={showPayment(pop, push)}
      />
    ),
  },
  'btc-send': sendRow('bitcoin'),
  'ltc-send': sendRow('litecoin'),
  'doge-send': sendRow('dogecoin'),
  'utxo-send': {
    title: en('Send'),
    // Here the route itself brings everything but the accounts and callbacks. The rows made by
    // sendRow use the same component with a coin id that is fixed for each row.
    draw: ({ kind: _, ...route }, { accounts, pop, push }) => (
      <UtxoSendRoute
        {...route}
        accounts={accounts}
        onBack={pop}
        onShowPayment={showPayment(pop, push)}
      />
    ),
  },
  chat: {
    title: en('Chat'),
    // `with` is a reserved word in JavaScript and can't be a variable name, so the field gets
    // another name here.
    draw: ({ with: initialWith }, { sessionToken, push }) => (
      <ChatScreen
        sessionToken={sessionToken}
        initialWith={initialWith}
        onPush={push}
        onOpenSquare={squareFrom(push)}
      />
    ),
  },
  people: { title: en('People'), draw: (_, { push }) => <People push={push} /> },
  feed: {
    title: en('Square'),
    isThere: settings.socialRelays.length > 0,
    draw: (route, { push }) => (
      <FeedScreen route={route} onOpenChat={(pub) => push({ kind: 'chat', with: pub })} />
    ),
  },
  'etransfer-list': {
    title: en('eTransfers'),
    isThere: hasPay,
    // A row of the list has snake_case names, which are mapped to the names of the route:
    // claim_token becomes token, app_ref becomes appRef and recipient_email becomes email. Of the
    // remaining fields, only amount and asset go along.
    draw: (_, { accounts, push }) => (
      <EtransferListScreen
        onSignIn={openLogin}
        address={evmAddress(accounts)}
        onSend={() => push({ kind: 'etransfer-send' })}
        onReissue={({ claim_token: token, app_ref: appRef, recipient_email: email, ...row }) =>
          push({
            kind: 'etransfer-reissue',
            ...{ token, appRef, email, amount: row.amount, asset: row.asset },
          })
        }
      />
    ),
  },
  'etransfer-send': {
    title: en('New eTransfer'),
    isThere: hasPay,
    // Ends with returnTo instead of pop, so the user lands on the list even if the form was opened
    // from somewhere else. The finished form doesn't stay on top of the stack in either case.
    draw: ({ prefill }, context) => (
      <EtransferSendScreen
        onSignIn={openLogin}
        address={evmAddress(context.accounts)}
        prefill={prefill}
        onDone={() => context.returnTo({ kind: 'etransfer-list' })}
      />
    ),
  },
  'etransfer-reissue': {
    title: en('Reissue'),
    isThere: hasPay,
    // Everything but the kind goes to the screen as props, so the names that 'etransfer-list'
    // pushes must match the props of this screen.
    draw: ({ kind: _, ...transfer }, context) => (
      <EtransferReissueScreen
        {...transfer}
        onSignIn={openLogin}
        onDone={() => context.returnTo({ kind: 'etransfer-list' })}
      />
    ),
  },
  'etransfer-claim': {
    title: en('Claim your funds'),
    isThere: hasPay,
    // The key makes React mount a new screen for another token. Without it, the state of one claim
    // would carry over to the next if the route were replaced. React doesn't pass the key on, so
    // the token also reaches the screen through the spread.
    draw: ({ kind: _, ...target }, { accounts, sessionToken, pop }) => (
      <EtransferClaimScreen
        key={target.token}
        {...target}
        address={evmAddress(accounts)}
        sessionToken={sessionToken}
        onBack={pop}
      />
    ),
  },
  'redpacket-create': {
    title: en('Red packet'),
    isThere: hasPay,
    // The route itself serves as the aim, of which NewGift reads only peer and gid.
    // 'transfer-create' differs just in the mode.
    draw: (route, context) => <NewGift {...context} aim={route} mode="packet" />,
  },
  'transfer-create': {
    title: en('Send a transfer'),
    isThere: hasPay,
    draw: (route, context) => <NewGift {...context} aim={route} mode="transfer" />,
  },
  'pay-transactions': {
    title: en('Payments'),
    isThere: settings.payOrigin !== '',
    draw: (_, { openApp, canOpen }) => {
      // Hides the global console inside this function, so nothing can be logged here under that
      // name.
      const console = appByKey('pay-transactions-web');
      // The null check has to come first, because canOpen expects an app. It also lets TypeScript
      // accept the app in openApp below. If the app is unknown or the deployment lacks it, the
      // screen gets undefined instead of a callback.
      const isOpenable = console !== null && canOpen(console);
      return (
        <PayTransactionsScreen
          onSignIn={openLogin}
          onOpenWeb={isOpenable ? () => openApp(console) : undefined}
        />
      );
    },
  },
  'queued-sends': { title: en('Waiting payments'), draw: () => <OfflinePayments /> },
  market: {
    title: en('Market'),
    isThere: hasPay,
    draw: (route, { push }) => <MarketScreen route={route} onPush={push} />,
  },
  frame: {
    title: null,
    // The title is null, so there is no header, and the browser gets onBack to offer the way out
    // itself.
    draw: ({ app }, { sessionToken, accounts, pop }) => (
      <AppBrowser
        app={app}
        address={evmAddress(accounts)}
        sessionToken={sessionToken}
        reloadKey={0}
        onBack={pop}
      />
    ),
  },
};

/** The tabs that have a screen, in the order of the tab bar. */
export const TABS: { readonly [Tab in TabKey]?: TabRow } = {
  wallet: {
    title: en('Wallet'),
    // The fields of the chosen coin become fields of the route. The other pushes carry only a
    // kind, and their rows fill in the address from the accounts.
    draw: ({ accounts, push, openAddCoin, openApp, canOpen }) => (
      <WalletTab
        onSignIn={openLogin}
        accounts={accounts}
        onAddCoin={openAddCoin}
        onOpenApp={openApp}
        canOpenApp={canOpen}
        onOpenCoin={(coin) => push({ kind: 'coin-detail', ...coin })}
        onReceive={() => push({ kind: 'receive' })}
        onOpenActivity={() => push({ kind: 'activity' })}
        onPushNft={() => push({ kind: 'nft-gallery' })}
      />
    ),
  },
  discover: { title: en('Discover'), draw: (context) => <Discover {...context} /> },
  chat: {
    title: en('Chat'),
    // The same screen as the chat route, but without a partner to start with, since a tab has no
    // route that could name one.
    draw: ({ sessionToken, push }) => (
      <ChatScreen sessionToken={sessionToken} onPush={push} onOpenSquare={squareFrom(push)} />
    ),
  },
  people: { title: en('People'), draw: ({ push }) => <People push={push} /> },
  profile: { title: en('Profile'), draw: (context) => <Profile {...context} /> },
};

type NewGiftProps = ScreenContext & { readonly aim: GiftAim; readonly mode: GiftMode };

/**
 * Serves both gift routes. It ends with a plain pop, so the user returns to the screen that opened
 * it, for example a chat.
 */
const NewGift = ({ aim: { peer, gid }, mode, accounts, sessionToken, pop }: NewGiftProps) => (
  <RedPacketScreen
    mode={mode}
    peer={peer}
    gid={gid}
    address={evmAddress(accounts)}
    sessionToken={sessionToken}
    onSignIn={openLogin}
    onDone={pop}
  />
);

/**
 * Gives undefined if the deployment has no social relays, so that the chat gets no link to a
 * screen that isn't there. It reads SCREENS and must therefore run only after the table is built,
 * which holds inside a draw function.
 */
const squareFrom = (push: Push) =>
  isScreen({ kind: 'feed' }) ? () => push({ kind: 'feed' }) : undefined;

/**
 * A component of its own because useSignInEmail is a hook. Any address counts as signed in; only
 * null doesn't.
 */
function Discover({ push, openApp, canOpen, openProfile }: ScreenContext) {
  return (
    <DiscoverTab
      onPush={push}
      onOpenApp={openApp}
      canOpen={canOpen}
      signedIn={useSignInEmail() !== null}
      onSignIn={openLogin}
      onManageFeatures={openProfile}
    />
  );
}

/**
 * Shared by the people route and the people tab. Choosing a person pushes a chat with that key.
 */
const People = ({ push }: Pick<ScreenContext, 'push'>) => (
  <PeopleScreen onOpenChat={(key) => push({ kind: 'chat', with: key })} />
);

/**
 * A component for the same reason as Discover: it calls hooks for the email and the avatar.
 */
function Profile(context: ScreenContext) {
  const { sessionToken, accounts, ownNostrKey, lock, push, openApp, canOpen } = context;
  // Passed on only if the list is there. Otherwise the profile gets null, so nothing leads to a
  // screen without its service.
  const openEtransfers = () => push({ kind: 'etransfer-list' });
  return (
    <ProfileTab
      sessionToken={sessionToken}
      ssoEmail={useSignInEmail()}
      avatarKey={useAvatarKey()}
      versionLabel={APP_VERSION_LABEL}
      onLock={lock}
      accounts={accounts}
      npubOwner={ownNostrKey}
      address={evmAddress(accounts)}
      onQueuedSends={() => push({ kind: 'queued-sends' })}
      onSecurity={() => push({ kind: 'security' })}
      onPayTransactions={() => push({ kind: 'pay-transactions' })}
      onEtransfers={isScreen({ kind: 'etransfer-list' }) ? openEtransfers : null}
      onOpenApp={openApp}
      canOpen={canOpen}
      onSignIn={openLogin}
      onSsoLogout={logOut}
    />
  );
}

/**
 * The own-key check comes first: for an unknown kind the lookup gives undefined, and reading
 * isThere from it would throw. It also turns down inherited names such as 'toString'. A row
 * without isThere counts as there; only an explicit false hides it. The check covers the kind
 * alone, not the other fields of the route.
 */
export const isScreen = (route: { readonly kind: string }): route is Route =>
  Object.hasOwn(SCREENS, route.kind) && SCREENS[route.kind as RouteKind].isThere !== false;

export const titleOf = (route: Route): string | null => titleOfKind(route.kind, route);

/**
 * The type parameter ties the row to its route. With a plain Route, TypeScript couldn't tell that
 * the title function found by the kind accepts this very route. A function's result is returned as
 * it is, a text is translated now, and null stays null for a screen without a header.
 */
function titleOfKind<Kind extends RouteKind>(kind: Kind, route: RouteOf<Kind>): string | null {
  const { title } = SCREENS[kind];
  return typeof title === 'function' ? title(route) : title && t(title);
}

export const drawRoute = (route: Route, context: ScreenContext): ReactNode =>
  drawKind(route.kind, route, context);

/**
 * Uses the same type parameter as titleOfKind to match the row with its route. It doesn't look at
 * isThere; that is the job of isScreen.
 */
function drawKind<Kind extends RouteKind>(
  kind: Kind,
  route: RouteOf<Kind>,
  context: ScreenContext,
): ReactNode {
  return SCREENS[kind].draw(route, context);
}

/** The send screen of a coin that has its own kind of route. */
function sendRow(coinId: string) {
  // Runs while SCREENS is being built, further up. That works because a function declaration is
  // hoisted; an arrow function in a constant at this place would not be initialized yet.
  // showPayment may be such a constant, because it is only reached when a row is drawn.
  return {
    title: en('Send'),
    // The address goes on without a fallback, together with all the accounts.
    draw: (
      { address, path, recipient, amount }: CoinSend,
      { accounts, pop, push }: ScreenContext,
    ) => (
      <UtxoSendRoute
        coinId={coinId}
        address={address}
        path={path}
        recipient={recipient}
        amount={amount}
        accounts={accounts}
        onBack={pop}
        onShowPayment={showPayment(pop, push)}
      />
    ),
  };
}

/**
 * Leads from the result of a payment to its row on the coin's page, or to the pending payment that has to
 * be sent first.
 */
const showPayment = (pop: () => void, push: Push) => (payment: OutboxDraft) => {
  // The order matters. The pop removes the finished send screen, then the payment goes on top of
  // the screen that had opened it. The other way round, the pop would remove the payment and leave
  // the form.
  pop();
  push(rowOf(payment));
};

/**
 * Looks into the outbox at the moment of the tap, not when the screen is drawn. The same payment
 * can thus lead to the waiting payments at first, and to the coin's page once it has left the
 * outbox.
 */
function rowOf(payment: OutboxDraft): Route {
  if (isInOutbox(payment)) return { kind: 'queued-sends' };
  // A payment and a route use different names: fromAddress becomes address and derivationPath
  // becomes path.
  const { asset, fromAddress: address, derivationPath: path } = payment;
  return atActivity({ kind: 'coin-detail', asset, address, path });
}
