import { groupInt } from '../i18n/currency.ts';
import { t } from '../i18n/translate.ts';
import { AmountCard } from './AmountCard.tsx';
import type { ApprovalRequest } from './approval-request.ts';
import { DealCards } from './DealCards.tsx';
import { Statement } from './Statement.tsx';
import { readSignIn } from './sign-in.ts';
import { TradeCard } from './TradeCard.tsx';
import type { Review } from './use-review.ts';

type Props = {
  readonly req: ApprovalRequest;
  readonly review: Review;
  /** Some warning is a grave one. */
  readonly isDangerous: boolean;
};

/** What leaves the wallet, to whom, and what comes for it: the first thing to read before a signature. */
export function FirstLines({ req, review, isDangerous }: Props) {
  const { deal, tokens } = review;
  if (deal) return <DealCards req={req} deal={deal} tokens={tokens} isDangerous={isDangerous} />;
  switch (req.kind) {
    case 'sol-tx':
      return (
        <AmountCard
          amount={`${groupInt(req.amountSol)} SOL`}
          to={req.to}
          isDangerous={isDangerous}
        />
      );
    case 'utxo-tx':
    case 'account-tx':
      return (
        <AmountCard
          amount={`${groupInt(req.amount)} ${req.symbol}`}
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
      // A text can be an order, or the key to somebody's account.
      return <Statement text={t("The app can't tell what this allows.")} />;
    }
    default:
      return <Statement text={t("The app can't tell what this allows.")} />;
  }
}
