import type { AppRecord } from '../core/catalogue/apps.ts';
import type { ClaimTarget } from '../pay/etransfer/claim/use-claim.ts';
import type { EtransferPrefill } from '../pay/etransfer/send/use-send-transfer.ts';
import type { GiftAim } from '../pay/gifts/send-gift.ts';
import type { ActivityItem } from '../wallet/activity/activity-item.ts';
import type { NftItem } from '../wallet/nft/nft-item.ts';
import type { SendAsset } from '../wallet/send-asset.ts';

/** One entry of the screen stack. `SCREENS` has a row for each kind. */
export type Route =
  | { readonly kind: 'security' }
  | { readonly kind: 'queued-sends' }
  | { readonly kind: 'market' }
  /** One of the maker's web apps. */
  | { readonly kind: 'frame'; readonly app: AppRecord }
  /** A conversation; without `with`, the list of all conversations. */
  | { readonly kind: 'chat'; readonly with?: string }
  | { readonly kind: 'people' }
  | { readonly kind: 'feed' }
  /** The page of an asset in one wallet. By default it is the wallet at the family's first address. */
  | {
      readonly kind: 'coin-detail';
      readonly asset: SendAsset;
      readonly address?: string | undefined;
      readonly label?: string | null;
      readonly path?: string | undefined;
    }
  | { readonly kind: 'swap'; readonly initialSell?: SendAsset }
  | { readonly kind: 'buy' }
  | { readonly kind: 'bridge'; readonly initialAsset?: SendAsset }
  | { readonly kind: 'etransfer-list' }
  | { readonly kind: 'etransfer-send'; readonly prefill?: EtransferPrefill }
  /** Sends an existing transfer to another e-mail address. The fields come from the list of transfers. */
  | {
      readonly kind: 'etransfer-reissue';
      readonly token: string;
      readonly appRef: string;
      readonly email: string;
      readonly amount: string;
      readonly asset: string;
    }
  | ({ readonly kind: 'etransfer-claim' } & ClaimTarget)
  /**
   * Creates a gift or a plain transfer. With `peer` (a key) or `gid` (a group's id) it is sent to that
   * chat.
   */
  | ({ readonly kind: 'redpacket-create' } & GiftAim)
  | ({ readonly kind: 'transfer-create' } & GiftAim)
  | { readonly kind: 'pay-transactions' }
  | { readonly kind: 'activity' }
  | { readonly kind: 'activity-detail'; readonly row: ActivityItem }
  | { readonly kind: 'nft-gallery' }
  | { readonly kind: 'nft-detail'; readonly item: NftItem }
  | {
      readonly kind: 'receive';
      readonly address?: string;
      readonly coinId?: string;
      readonly symbol?: string;
      readonly name?: string;
    }
  | ({
      readonly kind: 'send';
      /**
       * The sender's address and the derivation path of its key. By default they are those of the first
       * account.
       */
      readonly address?: string;
      readonly path?: string;
      readonly initialAsset?: SendAsset;
    } & PaymentPrefill)
  | ({ readonly kind: 'sol-send' } & CoinSend)
  | ({ readonly kind: 'btc-send' } & CoinSend)
  | ({ readonly kind: 'ltc-send' } & CoinSend)
  | ({ readonly kind: 'doge-send' } & CoinSend)
  | ({
      readonly kind: 'utxo-send';
      /** The coin's id, such as "bitcoin-cash". */
      readonly coinId: string;
    } & CoinSend)
  | ({
      readonly kind: 'account-send';
      readonly asset: SendAsset;
      /** The sender's address and path, as in the kind "send". */
      readonly address?: string;
      readonly path?: string;
    } & PaymentPrefill);

/** The recipient and amount that are filled in at the start. */
export type PaymentPrefill = {
  readonly recipient?: string;
  /** In whole units, as plain digits. */
  readonly amount?: string;
};

/** The sender's address and path, as in the kind "send". */
export type CoinSend = PaymentPrefill & { readonly address?: string; readonly path?: string };

export type RouteKind = Route['kind'];
export type RouteOf<Kind extends RouteKind> = Extract<Route, { kind: Kind }>;
export type Push = (route: Route) => void;
