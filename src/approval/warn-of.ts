/*
 * Works out which warnings an approval sheet shows, from the request and from the review that was
 * decoded out of it. The request's kind selects the checks for the top of the sheet, and repeats
 * are removed at the end. Warnings about an allowance take a separate path, one allowance per
 * call, and the two paths are kept from saying the same thing twice. The functions are synchronous
 * and hold no state, so they can run again whenever the review gains details. Fixed sentences are
 * wrapped in `en` at the top level and pass through `t` when a warning is built.
 */
import {
  SPENDER_WARNINGS,
  type TxWarning,
  warnOfLoss,
  warnOfSpender,
  withoutRepeats,
} from '../chains/evm/decode-call.ts';
import { shortAddr } from '../core/format/short-address.ts';
import { en } from '../core/text.ts';
import { t } from '../i18n/translate.ts';
import { getSendAssets } from '../wallet/assets.ts';
import { chainLabel } from '../wallet/evm-chains.ts';
import { isKnownSpender } from '../wallet/known-tokens.ts';
import type { ApprovalRequest, EvmTxSubject, EvmTypedDataSubject } from './approval-request.ts';
import { type Allowance, type Deal, EVERY_CHAIN, lower } from './deal/deal.ts';
import { isKnownContract } from './deal/read-call.ts';
import { isEndless, isNobody, isPerhapsPiece, spell, type Units } from './describe-deal.ts';
import { readSignIn } from './sign-in.ts';
import type { Review } from './use-review.ts';

/** The warnings at the top of the sheet. Allowances have their own, which are shown beside them. */
export function warnOf(req: ApprovalRequest, review: Review): readonly TxWarning[] {
  // The text of a caution doubles as its code, so different cautions stay distinct and equal ones
  // match.
  const cautions = (req.cautions ?? []).map((message) => warning(message, 'warn', message));
  return withoutRepeats([...warnOfSubject(req, review), ...cautions]);
}

function warnOfSubject(req: ApprovalRequest, { deal, view }: Review): readonly TxWarning[] {
  switch (req.kind) {
    case 'evm-tx': {
      // A deal that was read as a whole already says what the call does, so the warning about an
      // unknown function is dropped. Spender warnings are dropped as soon as one allowance was
      // read, because `warnOfAllowance` gives them beside it. With one allowance in a deal that
      // isn't whole, the unknown function is still reported.
      const isRead = deal?.isWhole === true;
      const known = [
        ...(isRead ? ['unknown-function'] : []),
        ...(isRead || deal?.allows.length ? SPENDER_WARNINGS : []),
      ];
      return [
        ...(view?.warnings ?? []).filter(({ code }) => !known.includes(code)),
        ...(deal ? warnOfGains(deal, req) : []),
        ...(deal && req.isUnasked ? warnOfWorth(deal) : []),
        ...warnOfFee(req),
      ];
    }
    case 'evm-typed':
      // Gains may go to the signer as well as to the deal's owner, so `from` is passed as the
      // recipient. Without a deal there is nothing to compare.
      return deal
        ? [
            ...warnOfNetwork(req, deal),
            ...warnOfPayer(req, deal),
            ...warnOfGains(deal, { recipient: req.from }),
          ]
        : [];
    case 'evm-msg':
      return readSignIn(req)?.isForeign ? [warning('sign-in', 'danger', t(OTHER_SITE))] : [];
    case 'sol-tx':
    case 'utxo-tx':
    case 'account-tx':
      return warnOfLoss(req.to, isToken(req.to) ? req.to : '');
    default:
      return [];
  }
}

/** The warnings above an allowance. An allowance of 0 is harmless, unless the 0 may be an NFT's token ID. */
export function warnOfAllowance(
  allowance: Allowance,
  req: ApprovalRequest,
  units: Units,
): readonly TxWarning[] {
  const { spender, base, isCollection, isRefund } = allowance;
  // This comes before the test for 0, so a refund to another address is reported whatever its
  // amount.
  if (isRefund) return [warning('refund', 'danger', t(REFUND))];
  if (isNobody(spender) || (base === 0n && !isPerhapsPiece(allowance, units))) return [];
  const trusted = req.kind === 'evm-tx' ? (req.trusted ?? []) : [];
  // `spender` is compared as it stands, so it has to be in lower case already. The addresses from
  // the request are lowered here.
  const isOurs = req.kind === 'evm-typed' && req.tradedBy && lower(req.tradedBy) === spender;
  const isKnown =
    isOurs || isKnownSpender(spender, units.chainId) || trusted.map(lower).includes(spender);
  // The code depends on what is allowed, but it is passed on only if the allowance is endless.
  const endless = isCollection ? 'approval-for-all' : 'unlimited-approval';
  return warnOfSpender(!!isKnown, isEndless(allowance, units) ? endless : null);
}

/** True for a token's own contract. Tokens sent there are lost. */
const isToken = (address: string): boolean =>
  getSendAssets().some(({ contract, chainId }) => chainId === 0 && contract === address);

function warnOfGains(
  deal: Deal,
  { recipient = deal.own ?? '' }: Pick<EvmTxSubject, 'recipient'>,
): readonly TxWarning[] {
  const { own, gets } = deal;
  // A null `to` means that the recipient isn't known, which `doubtsAbout` reports instead. If the
  // owner is null there is nothing to compare with. Otherwise a gain may go to the owner or to the
  // recipient of the request, and one gain to a third address is enough for the warning.
  const isElsewhere = gets.some(
    ({ to }) => to !== null && own !== null && ![own, lower(recipient)].includes(to),
  );
  return [
    ...(isElsewhere ? [warning('elsewhere', 'danger', t(ELSEWHERE))] : []),
    ...doubtsAbout(deal).map((text) => warning(text, 'warn', text)),
  ];
}

/**
 * Warns if a page sells an unknown token, because anybody can name a token "USDC". In the app's own
 * exchange the user picks the token himself, so there is no such warning.
 */
const warnOfWorth = ({ gets }: Deal): readonly TxWarning[] =>
  gets.some(
    ({ token, chainId, tokenChainId = chainId }) =>
      token !== null && !isKnownContract(token, tokenChainId),
  )
    ? [warning('worth', 'warn', t(WORTHLESS))]
    : [];

/** Translated sentences about a bridge's recipient that the app can't check. */
export const doubtsAbout = ({ own, gets }: Deal): readonly string[] =>
  gets.flatMap(({ to, chainId, isPromise }) => {
    // A promise gets its sentence only if it names the user's own address. Gains to other
    // addresses are compared in `warnOfGains`.
    if (to === null) return [t(PASSED_ON, { chain: chainLabel(chainId) })];
    return isPromise && to === own ? [t(PROMISED)] : [];
  });

const WORTHLESS = en('The app does not know the token that you receive. It may be worth nothing.');
const ELSEWHERE = en('What you get for it goes to another address than yours.');
const PASSED_ON = en('On {chain} a contract passes on what arrives. The app cannot check to whom.');

const PROMISED = en("LI.FI says that it arrives at your address. The app can't check that.");
const REFUND = en('If it does not arrive, the money goes to another address than yours.');

const OTHER_SITE = en(
  'Another page asks for this. Whoever has the signature can use your account there.',
);

/**
 * The alarm is also the key into `FEES` and the end of the code: "high" gives `fee-high` as a
 * danger, "low" gives `fee-low` as a mere warning. A new alarm needs its own sentence there.
 */
const warnOfFee = ({ feeAlarm }: EvmTxSubject): readonly TxWarning[] =>
  feeAlarm
    ? [warning(`fee-${feeAlarm}`, feeAlarm === 'high' ? 'danger' : 'warn', t(FEES[feeAlarm]))]
    : [];

const FEES = en({
  high: 'This network fee is more than three times what the network asks.',
  low: 'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.',
});

/** Warns if the signature is for the money of another address, such as a smart-contract wallet. */
function warnOfPayer({ from }: EvmTypedDataSubject, { own, ...deal }: Deal): readonly TxWarning[] {
  // A signature that neither gives nor allows anything is not about money. If the signer or the
  // owner is unknown, they can't be compared, and no warning is given.
  const hasSums = deal.gives.length + deal.allows.length > 0;
  if (!hasSums || from === undefined || own === null || own === lower(from)) return [];
  const address = shortAddr(spell(own));
  return [
    warning('payer', 'warn', t('This is about money of another address: {address}', { address })),
  ];
}

function warnOfNetwork({ chainId }: EvmTypedDataSubject, deal: Deal): readonly TxWarning[] {
  // This case has to come first. `EVERY_CHAIN` would otherwise count as a different chain below
  // and be shown as the name of one network.
  if (deal.chainId === EVERY_CHAIN) {
    const hasSums = deal.gives.length + deal.allows.length > 0;
    return hasSums ? [warning('network', 'warn', t(EVERYWHERE))] : [];
  }
  // A request without a chain can't contradict the deal. Unlike the case above, a different chain
  // is reported even if the deal has no sums.
  if (chainId === undefined || chainId === deal.chainId) return [];
  const chain = chainLabel(deal.chainId);
  const text = t('This signature counts on another network: {chain}.', { chain });
  return [warning('network', 'warn', text)];
}

const EVERYWHERE = en('This signature counts on every network.');

const warning = (code: string, level: TxWarning['level'], message: string): TxWarning => ({
  code,
  level,
  message,
});
