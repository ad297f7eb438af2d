import { t } from '../i18n/translate.ts';
import { chainLabel } from '../wallet/evm-chains.ts';
import { AmountCard } from './AmountCard.tsx';
import { Banner } from './Banner.tsx';
import type { Deal, Gift, Leave } from './deal/deal.ts';
import {
  describeEnd,
  describeLeave,
  describeSum,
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
  /** What arrives, by the word of the service that brings it. */
  readonly estimate?: string | undefined;
  readonly isDangerous: boolean;
};

/** A page could ask for thousands. */
const MOST_CARDS = 20;

/** What a signature does, before anything else is said of it. */
export function DealCards({ deal, tokens, isCall, estimate, isDangerous }: Props) {
  const { chainId, gives, gets, allows, isWhole } = deal;
  const missingCount = [gives, gets, allows].reduce(
    (sum, { length }) => sum + Math.max(0, length - MOST_CARDS),
    0,
  );
  const units = { chainId, tokens, isCall };
  if (gives.length + gets.length + allows.length === 0) {
    return (
      <Statement
        text={isWhole ? t('Nothing leaves your wallet') : t("The app can't tell what this allows.")}
      />
    );
  }
  return (
    <>
      {gets.length > 0 ? (
        <Trade deal={deal} units={units} estimate={estimate} isDangerous={isDangerous} />
      ) : (
        gives.slice(0, MOST_CARDS).map((gift, at) => (
          <Payment
            // biome-ignore lint/suspicious/noArrayIndexKey: the amounts never change
            key={at}
            gift={gift}
            isBlind={!isWhole}
            units={units}
            isDangerous={isDangerous}
          />
        ))
      )}
      {allows.slice(0, MOST_CARDS).map((leave, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the amounts never change
        <Allowance key={at} leave={leave} units={units} isDangerous={isDangerous} />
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

function Payment({
  gift,
  isBlind,
  units,
  isDangerous,
}: CardProps & { readonly gift: Gift; readonly isBlind: boolean }) {
  return (
    <AmountCard
      label={isBlind ? t('You pay') : null}
      amount={describeSum(gift, units)}
      to={spell(gift.to)}
      token={strangersAmong([gift], units.chainId)[0]}
      isDangerous={isDangerous}
      notes={isBlind ? [t("What comes back can't be checked.")] : []}
    />
  );
}

function Allowance({ leave, units, isDangerous }: CardProps & { readonly leave: Leave }) {
  const end = describeEnd(leave);
  return (
    <AmountCard
      amount={describeLeave(leave, units)}
      to={spell(leave.spender)}
      describeTo={(address) => t('can be taken by {address}', { address })}
      token={strangersAmong([leave], units.chainId)[0]}
      isDangerous={isDangerous}
      notes={end === null ? [] : [end]}
    />
  );
}

type TradeProps = Pick<Props, 'deal' | 'estimate' | 'isDangerous'> & { readonly units: Units };

function Trade({ deal, units, estimate, isDangerous }: TradeProps) {
  const { chainId, own, gives, gets } = deal;
  const received = gets.slice(0, MOST_CARDS).map((gain): Side => {
    const { token, base, to } = gain;
    const isOwn = to === null || own === null || to === own;
    const address = to === null ? '' : spell(to);
    return {
      label: labelOf(isOwn, base !== null, estimate !== undefined),
      amounts:
        base === null
          ? [estimate ?? '']
          : [describeSum({ token, base }, { ...units, chainId: gain.chainId })],
      strangers: base === null ? [] : strangersAmong([gain], gain.chainId),
      ...(gain.chainId !== chainId && {
        note: t('on {chain}', { chain: chainLabel(gain.chainId) }),
      }),
      ...(!isOwn && { address, isStrange: isDangerous }),
    };
  });
  const paid: Side = {
    label: t('You pay'),
    amounts: gives.slice(0, MOST_CARDS).map((gift) => describeSum(gift, units)),
    strangers: strangersAmong(gives, chainId),
  };
  return <TradeCard sides={gives.length > 0 ? [paid, ...received] : received} />;
}

function labelOf(isOwn: boolean, isExact: boolean, isEstimated: boolean): string {
  if (!isExact && !isEstimated) return t("What arrives can't be checked.");
  if (!isOwn) return t('Somebody else receives at least');
  return isExact ? t('You receive at least') : t("You receive, by LI.FI's estimate");
}
