import { t } from '../i18n/translate.ts';
import { chainLabel } from '../wallet/evm-chains.ts';
import { AmountCard } from './AmountCard.tsx';
import { Banner } from './Banner.tsx';
import type { Allowance, Deal, Incoming, Outgoing } from './deal/deal.ts';
import {
  describeAllowance,
  describeEnd,
  describeSum,
  isEndless,
  notePiece,
  spell,
  strangersAmong,
  type Units,
} from './describe-deal.ts';
import { Statement } from './Statement.tsx';
import { type Side, TradeCard } from './TradeCard.tsx';
import type { Tokens } from './use-review.ts';

type Props = {
  readonly deal: Deal;
  readonly tokens: Tokens;
  readonly isCall: boolean;
  /** The contract that is called. */
  readonly called: string | undefined;
  /** What arrives, by the word of the service that brings it. */
  readonly estimate?: string | undefined;
  readonly isDangerous: boolean;
};

/** A page could ask for thousands. */
const MOST_CARDS = 20;

/** What a signature does, before anything else is said of it. */
export function DealCards({ deal, tokens, isCall, called, estimate, isDangerous }: Props) {
  const { chainId, gives, gets, allows, isWhole } = deal;
  const missingCount = [gives, gets, allows].reduce(
    (sum, { length }) => sum + Math.max(0, length - MOST_CARDS),
    0,
  );
  const units = { chainId, tokens, isCall };
  if (gives.length + gets.length + allows.length === 0) {
    if (isWhole) return <Statement text={t('Nothing leaves your wallet')} />;
    return (
      <>
        <Statement text={t("The app can't tell what this allows.")} />
        {called && <AmountCard amount="" to={spell(called)} />}
      </>
    );
  }
  return (
    <>
      {gets.length > 0 ? (
        <Trade deal={deal} units={units} estimate={estimate} isDangerous={isDangerous} />
      ) : (
        gives.slice(0, MOST_CARDS).map((payment, at) => (
          <PaymentCard
            // biome-ignore lint/suspicious/noArrayIndexKey: the amounts never change
            key={at}
            payment={payment}
            isBlind={!isWhole}
            units={units}
            isDangerous={isDangerous}
          />
        ))
      )}
      {allows.slice(0, MOST_CARDS).map((allowance, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the amounts never change
        <AllowanceCard key={at} allowance={allowance} units={units} isDangerous={isDangerous} />
      ))}
      {missingCount > 0 && (
        <Banner
          level="danger"
          message={t('It permits {count} more amounts, which are not shown.', {
            count: missingCount,
          })}
        />
      )}
      {!isWhole && (gets.length > 0 || allows.length > 0) && (
        <Statement text={t("The app can't tell what else this allows.")} />
      )}
    </>
  );
}

type CardProps = { readonly units: Units; readonly isDangerous: boolean };

type PaymentProps = CardProps & {
  readonly payment: Outgoing;
  /** More may happen than the app can read. */
  readonly isBlind: boolean;
};

function PaymentCard({ payment, isBlind, units, isDangerous }: PaymentProps) {
  return (
    <AmountCard
      label={isBlind ? t('You pay') : null}
      amount={describeSum(payment, units)}
      to={spell(payment.to)}
      token={strangersAmong([payment], units.chainId)[0]}
      isDangerous={isDangerous}
      notes={[
        ...notePiece(payment, units),
        ...(isBlind ? [t("What comes back can't be checked.")] : []),
      ]}
    />
  );
}

type AllowanceProps = CardProps & { readonly allowance: Allowance };

function AllowanceCard({ allowance, units, isDangerous }: AllowanceProps) {
  const end = describeEnd(allowance);
  return (
    <AmountCard
      amount={describeAllowance(allowance, units)}
      to={spell(allowance.spender)}
      describeTo={(address) => t('can be taken by {address}', { address })}
      token={strangersAmong([allowance], units.chainId)[0]}
      isDangerous={isDangerous}
      notes={[
        ...(isEndless(allowance) ? [] : notePiece(allowance, units)),
        ...(end === null ? [] : [end]),
      ]}
    />
  );
}

type TradeProps = Pick<Props, 'deal' | 'estimate' | 'isDangerous'> & { readonly units: Units };

function Trade(trade: TradeProps) {
  const { deal, units } = trade;
  const { chainId, gives, gets } = deal;
  const paid: Side = {
    label: t('You pay'),
    amounts: gives.slice(0, MOST_CARDS).map((payment) => describeSum(payment, units)),
    strangers: strangersAmong(gives, chainId),
  };
  const received = gets.slice(0, MOST_CARDS).map((arrival) => describeArrival(arrival, trade));
  return <TradeCard sides={gives.length > 0 ? [paid, ...received] : received} />;
}

function describeArrival(
  { token, base, to, chainId, tokenChainId = chainId }: Incoming,
  { deal, units, estimate, isDangerous }: TradeProps,
): Side {
  const isOwn = to === null || deal.own === null || to === deal.own;
  const isExact = base !== null;
  return {
    label: labelOf(isOwn, isExact, estimate !== undefined),
    amounts: [
      isExact
        ? describeSum({ token, base }, { ...units, chainId: tokenChainId })
        : (estimate ?? ''),
    ],
    strangers: isExact ? strangersAmong([{ token }], tokenChainId) : [],
    note: chainId === deal.chainId ? undefined : t('on {chain}', { chain: chainLabel(chainId) }),
    address: isOwn ? undefined : spell(to),
    isStrange: !isOwn && isDangerous,
  };
}

function labelOf(isOwn: boolean, isExact: boolean, isEstimated: boolean): string {
  if (!isExact && !isEstimated) return t("What arrives can't be checked.");
  if (!isOwn) return t('Somebody else receives at least');
  return isExact ? t('You receive at least') : t("You receive, by LI.FI's estimate");
}
