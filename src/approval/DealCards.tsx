/*
 * Turns the effects of a signature, already read into a deal, into cards for the approval screen.
 * If something arrives, all payments and arrivals merge into one trade; otherwise each payment has
 * its own card. The trade or payments are sorted together with the allowances by worth and cut to
 * MOST_SUMS, and the fields of each entry decide which component draws it. The components share
 * one units value for writing amounts. A deal that could not be read completely adds a statement
 * that more may be allowed.
 */
import { t } from '../i18n/translate.ts';
import { chainLabel } from '../wallet/evm-chains.ts';
import { exchangeOn } from '../wallet/known-tokens.ts';
import { AmountCard } from './AmountCard.tsx';
import type { ApprovalRequest } from './approval-request.ts';
import { Banner } from './Banner.tsx';
import { countMissing, MOST_SUMS } from './deal/add-up.ts';
import { type Allowance, type Deal, type Incoming, lower, type Outgoing } from './deal/deal.ts';
import {
  describeAllowance,
  describeEnd,
  describeSum,
  isEndless,
  isNobody,
  isRevoked,
  notePiece,
  spell,
  strangersAmong,
  type Units,
} from './describe-deal.ts';
import { Statement } from './Statement.tsx';
import { type Side, TradeCard } from './TradeCard.tsx';
import type { Tokens } from './use-review.ts';
import { warnOfAllowance } from './warn-of.ts';

type Props = {
  readonly req: ApprovalRequest;
  readonly deal: Deal;
  readonly tokens: Tokens;
  /** True if a warning of level "danger" is shown above the cards. */
  readonly isDangerous: boolean;
};

/** Shows the effects of a signature on the wallet, the most valuable first. */
export function DealCards({ req, deal, tokens, isDangerous }: Props) {
  const { gives, gets, allows, isWhole } = deal;
  // Only an EVM transaction has a called address and an estimate to show; for other requests both
  // are left out.
  const call = req.kind === 'evm-tx' ? req : null;
  const units = unitsOf(req, deal, tokens);
  // An empty deal has two meanings. If it was read completely, nothing leaves the wallet; if not,
  // the effects are unknown, and the called address is the only fact to show.
  if (gives.length + gets.length + allows.length === 0) {
    if (isWhole) return <Statement text={t('Nothing leaves your wallet')} />;
    return (
      <>
        <Statement text={t("The app can't tell what this allows.")} />
        {call?.tx.to && <AmountCard amount="" to={spell(call.tx.to)} />}
      </>
    );
  }
  const missingCount = countMissing(deal);
  const cards = listCards(deal);
  return (
    <>
      {missingCount > 0 && (
        <Banner
          level="danger"
          message={t("It moves {count} more tokens than can be shown, so it can't be approved.", {
            count: missingCount,
          })}
        />
      )}
      {cards.map((card, at) =>
        'spender' in card ? (
          <AllowanceCard
            key={keyOf(card)}
            allowance={card}
            isRepeated={cards.some(
              (other, index) => index < at && 'spender' in other && other.spender === card.spender,
            )}
            req={req}
            units={units}
          />
        ) : 'to' in card ? (
          <PaymentCard
            key={keyOf(card)}
            payment={card}
            isBlind={!isWhole}
            units={units}
            isDangerous={isDangerous}
          />
        ) : (
          <Trade
            key="trade"
            deal={deal}
            units={units}
            signer={req.kind === 'evm-typed' ? req.from : undefined}
            estimate={call?.estimate}
            isDangerous={isDangerous}
          />
        ),
      )}
      {!isWhole && <Statement text={t("The app can't tell what else this allows.")} />}
    </>
  );
}

/**
 * Amounts are written for the deal's own chain by default. describeArrival overrides chainId for
 * tokens that belong to another chain.
 */
export const unitsOf = (req: ApprovalRequest, { chainId }: Deal, tokens: Tokens): Units => ({
  chainId,
  tokens,
  isCall: req.kind === 'evm-tx',
});

/** If the user gets something, all payments share one card with it. */
function listCards({ gives, gets, allows }: Deal) {
  // This entry has neither "spender" nor "to", which is how DealCards recognises the trade. It is
  // ranked by the first payment alone, or by 0 if there is none or its worth is unknown.
  const trade = gets.length > 0 && { worth: gives[0]?.worth ?? 0 };
  // An unknown worth counts as 0, so worths of 20, unknown and 50 are shown as 50, 20, unknown.
  // Equal worths are not subtracted, because Infinity minus Infinity is NaN. The cut comes after
  // the sorting, so it drops the entries of least worth.
  return [...(trade ? [trade] : gives), ...allows]
    .sort(({ worth: one = 0 }, { worth: other = 0 }) => (one === other ? 0 : other - one))
    .slice(0, MOST_SUMS);
}

/**
 * One spender can have several allowances for the same token, so isRefund and isMore are part of
 * the key. React needs distinct keys to keep the cards apart.
 */
const keyOf = (card: Outgoing | Allowance): string =>
  [
    ...[card.token, card.piece],
    ...('to' in card ? [card.to] : [card.spender, card.isRefund, card.isMore]),
  ].join(' ');

type PaymentProps = {
  readonly units: Units;
  readonly isDangerous: boolean;
  readonly payment: Outgoing;
  /** True if the call may do more than the app can read. */
  readonly isBlind: boolean;
};

/**
 * The "You pay" label appears only if the call can't be read completely, along with a note that
 * the return can't be checked. One payment is passed to strangersAmong, so its first result is
 * enough, and undefined leaves the contract out.
 */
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
        ...(isBlind ? [t("The app can't check what you get for it.")] : []),
      ]}
    />
  );
}

type AllowanceProps = Pick<Props, 'req'> & {
  readonly allowance: Allowance;
  /** True if a card above already shows this spender. */
  readonly isRepeated: boolean;
  readonly units: Units;
};

function AllowanceCard({ allowance, isRepeated, req, units }: AllowanceProps) {
  const { spender, isFee } = allowance;
  // The amount turns red by this full list, not by the filtered one. A repeated "unknown-spender"
  // warning of level "danger" is therefore not shown twice but still colours its card.
  const warnings = warnOfAllowance(allowance, req, units);
  const end = describeEnd(allowance);
  return (
    <>
      {warnings
        .filter(({ code }) => !isRepeated || code !== 'unknown-spender')
        .map((warning) => (
          <Banner key={warning.code} {...warning} />
        ))}
      <AmountCard
        amount={describeAllowance(allowance, units)}
        to={spell(spender)}
        describeTo={(address) =>
          describeTaker(allowance, units, nameSpender(allowance, units) ?? address)
        }
        token={strangersAmong([allowance], units.chainId)[0]}
        isDangerous={warnings.some(({ level }) => level === 'danger')}
        notes={[
          ...(spender === '' ? [t('Anybody can take this')] : []),
          ...(isFee ? [t('as a fee, which has no limit')] : []),
          ...(isEndless(allowance, units) ? [] : notePiece(allowance, units)),
          ...(end === null ? [] : [end]),
        ]}
      />
    </>
  );
}

/** The name of a well-known exchange service, because few users recognise its address. */
function nameSpender({ spender }: Allowance, { chainId }: Units): string | null {
  // On a chain without an entry both names are undefined and match no spender, so the card shows
  // the short address instead.
  const { lifi, zerox } = exchangeOn(chainId) ?? {};
  if (spender === lifi) return 'LI.FI';
  return spender === zerox ? '0x' : null;
}

/**
 * The address can also be a name from nameSpender. A refund is tested first, so its text wins even
 * if the allowance is also revoked.
 */
function describeTaker(allowance: Allowance, units: Units, address: string): string {
  if (allowance.isRefund) return t('If it does not arrive, {address} gets it', { address });
  return isRevoked(allowance, units) || isNobody(allowance.spender)
    ? t('{address} can no longer take this', { address })
    : t('{address} can take this', { address });
}

type TradeProps = Pick<Props, 'deal' | 'isDangerous'> & {
  readonly units: Units;
  /** The user's own address, if his smart-contract wallet pays. */
  readonly signer: string | undefined;
  /** The amount that arrives, according to the service that delivers it. */
  readonly estimate: string | undefined;
};

function Trade(trade: TradeProps) {
  const { deal, units } = trade;
  const { chainId, gives, gets } = deal;
  // All payments share this one side, while each arrival gets its own. The strangers are collected
  // from every payment, including those beyond MOST_SUMS.
  const paid: Side = {
    label: t('You pay'),
    amounts: gives.slice(0, MOST_SUMS).map((payment) => describeSum(payment, units)),
    strangers: strangersAmong(gives, chainId),
  };
  const received = gets.slice(0, MOST_SUMS).map((arrival) => describeArrival(arrival, trade));
  // Without a payment the paid side is left out, so the card doesn't show an empty "You pay".
  return <TradeCard sides={gives.length > 0 ? [paid, ...received] : received} />;
}

function describeArrival(
  { token, base, to, chainId, tokenChainId = chainId, needsClaim = false }: Incoming,
  { deal, units, signer = '', estimate, isDangerous }: TradeProps,
): Side {
  // An arrival counts as the user's own if it names no recipient, if the own address isn't known,
  // or if it goes to that address or to the signer. So a smart-contract wallet can pay while its
  // owner receives, without a note about somebody else.
  const isOwn = to === null || deal.own === null || [deal.own, lower(signer)].includes(to);
  // A base of null means that the request itself fixes no amount. The estimate then takes its
  // place, or an empty text if there is none.
  const isExact = base !== null;
  return {
    label: labelOf(isOwn, isExact, estimate !== undefined),
    amounts: [
      isExact
        ? describeSum({ token, base }, { ...units, chainId: tokenChainId })
        : (estimate ?? ''),
    ],
    strangers: isExact ? strangersAmong([{ token }], tokenChainId) : [],
    note: chainId === deal.chainId ? undefined : describePlace(chainLabel(chainId), needsClaim),
    address: isOwn ? undefined : spell(to),
    isStrange: !isOwn && isDangerous,
  };
}

const describePlace = (chain: string, needsClaim: boolean): string =>
  needsClaim
    ? t('It arrives on {chain} after a claim', { chain })
    : t('It arrives on {chain}', { chain });

function labelOf(isOwn: boolean, isExact: boolean, isEstimated: boolean): string {
  // Tested before the recipient, so an unknown amount gets this label even if it goes to somebody
  // else. describeArrival still passes on that address.
  if (!isExact && !isEstimated) return t("What arrives can't be checked.");
  if (!isOwn) return t('Somebody else receives at least');
  return isExact ? t('You receive at least') : t("You receive, by LI.FI's estimate");
}
