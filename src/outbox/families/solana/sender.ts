import {
  compareSolNodes,
  getLatestBlockhash,
  getSolAccounts,
  getSolRent,
  type SolBlockhashInfo,
} from '../../../chains/solana/client.ts';
import { associatedTokenAddress } from '../../../chains/solana/pda.ts';
import { confirmSolScale, type SolScale, toShown } from '../../../chains/solana/scale.ts';
import { resolveTokenProgram } from '../../../chains/solana/token-programs.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import type { CoinQuote } from '../account-coin.ts';

/** What the next transaction has to know. */
export type SolSender = CoinQuote & {
  readonly latest: SolBlockhashInfo;
  readonly token?: {
    readonly mint: string;
    readonly tokenProgram: string;
    readonly createDestinationAta: boolean;
    readonly scale: SolScale;
  };
};

/** In lamports, for a transaction with one signature. */
export const SOL_FEE = 5000n;
/** A balance that isn't worth a payment. */
const DUST = 3n * SOL_FEE;
/** The size of a token's account, without what some tokens add. */
const TOKEN_SPACE = 165;

export async function readSender(address: string): Promise<SolSender> {
  await compareSolNodes();
  const [[account], latest] = await Promise.all([getSolAccounts([address]), getLatestBlockhash()]);
  const balance = account?.lamports ?? 0n;
  return { feeBase: SOL_FEE, maxBase: balance > DUST ? balance - SOL_FEE : 0n, latest };
}

/** A token is paid for in SOL, and so is the account of a recipient who has none for it yet. */
export async function readTokenSender(
  address: string,
  { contract: mint = '', symbol }: SendAsset,
  to = address,
): Promise<SolSender> {
  await compareSolNodes();
  const tokenProgram = await resolveTokenProgram(mint);
  const places = [address, to.trim()].map((owner) =>
    associatedTokenAddress(owner, mint, tokenProgram),
  );
  const [accounts, latest, rent, scale] = await Promise.all([
    getSolAccounts([address, ...places]),
    getLatestBlockhash(),
    getSolRent(0),
    confirmSolScale(mint),
  ]);
  if (scale === null) throw new Error('a token without a scale');
  const [payer, source, destination] = accounts;
  if (destination && destination.tokenHolder !== to.trim()) {
    const reason = t('The {symbol} account of this address belongs to somebody else.', { symbol });
    throw new PaymentRefusal('invalid', reason);
  }
  const createDestinationAta = !destination;
  // Accounts of one token have one size.
  const opening = createDestinationAta ? await getSolRent(source?.space || TOKEN_SPACE) : 0n;
  const feeBase = SOL_FEE + opening;
  if (!canPay(payer?.lamports ?? 0n, feeBase, rent)) {
    throw new PaymentRefusal('funds', en('Insufficient funds for the network fee.'));
  }
  const fee = formatAmount(feeBase, 9);
  return {
    feeBase,
    feeNote: createDestinationAta
      ? t('{fee} SOL, as the recipient has no {symbol} account yet', { fee, symbol })
      : `${fee} SOL`,
    maxBase: toShown(source?.tokenAmount ?? 0n, scale),
    latest,
    token: { mint, tokenProgram, createDestinationAta, scale },
  };
}

export const askForRest = (least: bigint): string =>
  t('Send everything, or leave at least {least} SOL.', { least: formatAmount(least, 9) });

/** What is left must be nothing, or be worth an account. */
export function canPay(balance: bigint, costs: bigint, rent: bigint): boolean {
  const rest = balance - costs;
  return rest === 0n || rest >= rent;
}
