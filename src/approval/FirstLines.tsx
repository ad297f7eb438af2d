import { t } from '../i18n/translate.ts';
import { AmountCard } from './AmountCard.tsx';
import type { ApprovalRequest } from './approval-request.ts';
import { DealCards } from './DealCards.tsx';
import { groupDigits } from './group-digits.ts';
import { Statement } from './Statement.tsx';
import { readSignIn } from './sign-in.ts';
import { TradeCard } from './TradeCard.tsx';
import type { Review } from './use-review.ts';

type Props = {
  readonly req: ApprovalRequest;
  readonly review: Review;
  /** True if there is a warning of level "danger". */
  readonly isDangerous: boolean;
};

/** The top of the approval sheet: what leaves the wallet, who gets it, and what the user gets in return. */
export function FirstLines({ req, review, isDangerous }: Props) {
  const { deal, tokens } = review;
  if (deal) return <DealCards req={req} deal={deal} tokens={tokens} isDangerous={isDangerous} />;
  switch (req.kind) {
    case 'sol-tx':
      return (
        <AmountCard
          amount={`${groupDigits(req.amountSol)} SOL`}
          to={req.to}
          isDangerous={isDangerous}
        />
      );
    case 'utxo-tx':
    case 'account-tx':
      return (
        <AmountCard
          amount={`${groupDigits(req.amount)} ${req.symbol}`}
          to={req.to}
          isDangerous={isDangerous}
        />
      );
    case 'tx-info': {
      if (!req.trade) return <Statement text={t('Nothing leaves your wallet')} />;
      const { pays, receives } = req.trade;
      const sides = [
        { label: t('You pay'), amounts: [pays] },
        { label: t('You receive at least'), amounts: [receives] },
      ];
      return <TradeCard sides={sides} />;
    }
    case 'evm-msg': {
      const signIn = readSignIn(req);
      if (signIn) return <Statement text={t('Sign in to {host}', { host: signIn.host })} />;
      // Any text could be an order, or a login to one of the user's accounts.
      return <Statement text={t("The app can't tell what this allows.")} />;
    }
    default:
      return <Statement text={t("The app can't tell what this allows.")} />;
  }
}
