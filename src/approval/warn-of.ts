import {
  type TxWarning,
  warnOfLoss,
  warnOfSpender,
  withoutRepeats,
} from '../chains/evm/decode-call.ts';
import { en } from '../core/text.ts';
import { t } from '../i18n/translate.ts';
import { getSendAssets } from '../wallet/assets.ts';
import { chainLabel } from '../wallet/evm-chains.ts';
import { isKnownSpender } from '../wallet/known-tokens.ts';
import type { ApprovalRequest, EvmTxSubject, EvmTypedDataSubject } from './approval-request.ts';
import { type Deal, lower } from './deal/deal.ts';
import { isEndless, isPerhapsPiece } from './describe-deal.ts';
import type { Review, Tokens } from './use-review.ts';

/** What may cost the user money, or surprise him. */
export function warnOf(req: ApprovalRequest, review: Review): readonly TxWarning[] {
  const cautions = (req.cautions ?? []).map((message) => warning(message, 'warn', message));
  return withoutRepeats([...warnOfSubject(req, review), ...cautions]);
}

function warnOfSubject(req: ApprovalRequest, { deal, view, tokens }: Review): readonly TxWarning[] {
  switch (req.kind) {
    case 'evm-tx': {
      const warnings = view?.warnings ?? [];
      const isRead = deal?.isWhole === true;
      return [
        ...warnings.filter(({ code }) => !(isRead && code === 'unknown-function')),
        ...(deal ? [...warnOfGains(deal, req), ...warnOfPieces(deal, tokens)] : []),
        ...warnOfFee(req),
      ];
    }
    case 'evm-typed':
      return deal ? [...warnOfSignature(req, deal), ...warnOfGains(deal, {})] : [];
    case 'sol-tx':
    case 'utxo-tx':
    case 'account-tx':
      return warnOfLoss(req.to, isToken(req.to) ? req.to : '');
    default:
      return [];
  }
}

/** Sent to its own contract, a token is gone. */
const isToken = (address: string): boolean =>
  getSendAssets().some(({ contract, chainId }) => chainId === 0 && contract === address);

const warnOfGains = (
  deal: Deal,
  { recipient = deal.own ?? '' }: Pick<EvmTxSubject, 'recipient'>,
): readonly TxWarning[] => {
  const { own, gets, allows } = deal;
  const isElsewhere = gets.some(
    ({ to }) => to !== null && own !== null && ![own, lower(recipient)].includes(to),
  );
  return [
    ...(isElsewhere ? [warning('elsewhere', 'danger', t(ELSEWHERE))] : []),
    ...(allows.some(({ isRefund }) => isRefund) ? [warning('refund', 'danger', t(REFUND))] : []),
    ...doubtsAbout(deal).map((text) => warning(text, 'warn', text)),
  ];
};

/** What the app can't find out about who gets what a bridge brings: translated sentences. */
export const doubtsAbout = ({ own, gets }: Deal): readonly string[] =>
  gets.flatMap(({ to, chainId, isPromise }) => {
    if (to === null) return [t(PASSED_ON, { chain: chainLabel(chainId) })];
    return isPromise && to === own ? [t(PROMISED)] : [];
  });

/** To allow nothing is harmless, unless it is the piece with the number 0. */
const warnOfPieces = ({ allows, chainId }: Deal, tokens: Tokens): readonly TxWarning[] =>
  allows
    .filter(({ base }) => base === 0n)
    .filter((allowance) => isPerhapsPiece(allowance, { chainId, tokens, isCall: true }))
    .filter(({ spender }) => BigInt(spender) !== 0n)
    .flatMap(({ spender }) => warnOfSpender(isKnownSpender(spender, chainId), false));

const ELSEWHERE = en('What comes for it goes to another address than yours.');
const PASSED_ON = en('On {chain} a contract passes on what arrives. The app cannot check to whom.');

const PROMISED = en("LI.FI says that it arrives at your address. The app can't check that.");
const REFUND = en('If it does not arrive, the money goes to another address than yours.');

const warnOfFee = ({ feeAlarm }: EvmTxSubject): readonly TxWarning[] =>
  feeAlarm
    ? [warning(`fee-${feeAlarm}`, feeAlarm === 'high' ? 'danger' : 'warn', t(FEES[feeAlarm]))]
    : [];

const FEES = en({
  high: 'This network fee is more than three times what the network asks.',
  low: 'This network fee is less than half of what the network asks. The payment may wait for long, and hold up all later ones.',
});

function warnOfSignature(
  { tradedBy, chainId }: EvmTypedDataSubject,
  deal: Deal,
): readonly TxWarning[] {
  const warnings = deal.allows
    .filter(({ base }) => base > 0n)
    .flatMap((allowance) => {
      const { spender } = allowance;
      const isOurs = tradedBy !== undefined && lower(tradedBy) === spender;
      const isKnown = isOurs || isKnownSpender(spender, deal.chainId);
      return warnOfSpender(isKnown, isEndless(allowance));
    });
  if (chainId === undefined || chainId === deal.chainId) return warnings;
  const chain = chainLabel(deal.chainId);
  const text = t('This signature counts on another network: {chain}.', { chain });
  return [warning('network', 'warn', text), ...warnings];
}

const warning = (code: string, level: TxWarning['level'], message: string): TxWarning => ({
  code,
  level,
  message,
});
