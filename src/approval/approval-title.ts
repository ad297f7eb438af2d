import { TxAction, type TxHeadline, type TxView } from '../chains/evm/decode-call.ts';
import { t } from '../i18n/translate.ts';
import type { ApprovalRequest } from './approval-request.ts';
import type { Deal, Sum } from './deal/deal.ts';
import { coinName } from './describe-deal.ts';
import { type Review, type Tokens, tokenKey } from './use-review.ts';

/** The sheet's title: what the user is asked to approve. */
export function titleOf(req: ApprovalRequest, { view, deal, tokens }: Review): string {
  switch (req.kind) {
    case 'evm-tx':
      return titleOfTx(view, deal, req.chainId, tokens);
    case 'evm-msg':
      return t('Approve signature');
    case 'evm-typed':
      // The page's own label isn't used for a permit, because it could call the permit a harmless message.
      if (deal?.allows.length) return t('Approve token permit');
      return titleOfDeal(deal, tokens) ?? (req.label || t('Approve signature'));
    case 'tx-info':
      return req.title;
    case 'sol-tx':
      return t('Send SOL');
    case 'utxo-tx':
    case 'account-tx':
      return t('Send {symbol}', { symbol: req.symbol });
  }
}

function titleOfTx(
  view: TxView | null,
  deal: Deal | null,
  chainId: number,
  tokens: Tokens,
): string {
  const headline = view?.headline;
  if (deal?.gets.some((gain) => gain.chainId !== deal.chainId)) return t('Bridge');
  if (headline && deal && isHearsay(headline, deal)) return t('Contract call');
  switch (headline?.verb) {
    case 'Send':
      return t('Send {symbol}', { symbol: coinName(chainId) });
    case 'Transfer':
      return t('Send {symbol}', { symbol: headline.symbol ?? t('tokens') });
    case 'Approve':
      return t('Approve {symbol}', { symbol: headline.symbol ?? t('token') });
    case 'Withdraw':
      return t('Withdraw');
    case 'Deposit':
      return t('Deposit');
    case 'Permit':
      return t('Permit');
    case 'Swap':
      return t('Swap tokens');
    case 'Call':
      return titleOfDeal(deal, tokens) ?? t('Contract call');
  }
  // A trade on a known exchange has the same title, whatever the function's name.
  if (deal && deal.gets.length > 0) return t('Swap tokens');
  if (view?.action === TxAction.UnknownCall) return t('Unknown transaction');
  if (view?.action === TxAction.Opaque) return t('Unrecognized transaction');
  return t('Approve transaction');
}

/**
 * Function names can lie: "withdraw" or "claimRewards" may take all tokens that the contract is allowed to
 * take.
 */
function isHearsay({ verb }: TxHeadline, { isWhole, gives, allows }: Deal): boolean {
  if (isWhole || verb === 'Send') return false;
  if (verb === 'Transfer') return gives.length === 0;
  return verb !== 'Approve' || allows.length === 0;
}

/** If the app understands the whole call, its effect makes a better title than the function's name. */
function titleOfDeal(deal: Deal | null, tokens: Tokens): string | null {
  if (!deal?.isWhole) return null;
  const { chainId, gives, gets, allows } = deal;
  const symbolOf = ({ token }: Sum) =>
    token === null ? coinName(chainId) : tokens.get(tokenKey(token, chainId))?.symbol;
  const [paid, allowed] = [gives[0], allows[0]];
  if (gets.length > 0) return t('Swap tokens');
  if (paid) return t('Send {symbol}', { symbol: symbolOf(paid) ?? t('tokens') });
  if (allowed) return t('Approve {symbol}', { symbol: symbolOf(allowed) ?? t('token') });
  return t('Approve transaction');
}
