import type { AppRecord } from '../core/catalogue/apps.ts';
import type { ClaimTarget } from '../pay/etransfer/claim/use-claim.ts';
import type { EtransferPrefill } from '../pay/etransfer/send/use-send-transfer.ts';
import type { GiftAim } from '../pay/gifts/send-gift.ts';
import type { ActivityItem } from '../wallet/activity/activity-item.ts';
import type { NftItem } from '../wallet/nft/nft-item.ts';
import type { SendAsset } from '../wallet/send-asset.ts';

/** One entry of the screen stack. The type grows with the rows of the table of screens. */
export type Route =
  | { readonly kind: 'security' }
  | { readonly kind: 'queued-sends' }
  | { readonly kind: 'market' }
  /** A web app of the maker. */
  | { readonly kind: 'frame'; readonly app: AppRecord }
  /** A conversation, or all of them. */
  | { readonly kind: 'chat'; readonly with?: string }
  | { readonly kind: 'people' }
  | { readonly kind: 'feed' }
  /** The page of an asset in one wallet: by default at the family's first address. */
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
  /** A transfer as the list has it, on its way to another e-mail address. */
  | {
      readonly kind: 'etransfer-reissue';
      readonly token: string;
      readonly appRef: string;
      readonly email: string;
      readonly amount: string;
      readonly asset: string;
    }
  | ({ readonly kind: 'etransfer-claim' } & ClaimTarget)
  /** A gift, or plainly money; without `peer` (a key) and `gid` (a group's id) it is no chat's. */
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
  | {
      readonly kind: 'send';
      /** The own address to send from, and the path of its key; by default those of the first account. */
      readonly address?: string;
      readonly path?: string;
      readonly initialAsset?: SendAsset;
      /** What the address field starts with. */
      readonly recipient?: string;
    }
  | ({ readonly kind: 'sol-send' } & CoinSend)
  | ({ readonly kind: 'btc-send' } & CoinSend)
  | ({ readonly kind: 'ltc-send' } & CoinSend)
  | ({ readonly kind: 'doge-send' } & CoinSend)
  | ({
      readonly kind: 'utxo-send';
      /** "bitcoin-cash". */
      readonly coinId: string;
    } & CoinSend)
  | {
      readonly kind: 'account-send';
      readonly asset: SendAsset;
      /** As for "send". */
      readonly address?: string;
      readonly path?: string;
      readonly recipient?: string;
    };

/** As for "send". */
export type CoinSend = {
  readonly address?: string;
  readonly path?: string;
  readonly recipient?: string;
};

export type RouteKind = Route['kind'];
export type RouteOf<Kind extends RouteKind> = Extract<Route, { kind: Kind }>;
export type Push = (route: Route) => void;
