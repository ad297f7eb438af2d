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
import type { CoinQuote } from '../account-payments.ts';

/** The facts that the sender's next transaction needs. */
type SolSender = CoinQuote & {
  readonly latest: SolBlockhashInfo;
  readonly token?: {
    readonly mint: string;
    readonly tokenProgram: string;
    readonly createDestinationAta: boolean;
    readonly scale: SolScale;
  };
};

/** The fee of a transaction with one signature, in lamports. */
export const SOL_FEE = 5000n;
/** A balance this small isn't worth a payment. */
const DUST = 3n * SOL_FEE;
/** The size of a token account, without the extensions of some tokens. */
const TOKEN_SPACE = 165;

export async function readSender(address: string): Promise<SolSender> {
  await compareSolNodes();
  const [[account], latest] = await Promise.all([getSolAccounts([address]), getLatestBlockhash()]);
  const balance = account?.lamports ?? 0n;
  return { feeBase: SOL_FEE, maxBase: balance > DUST ? balance - SOL_FEE : 0n, latest };
}

/** Token payments cost SOL, and so does opening a token account for a recipient who has none. */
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
  // All accounts of a token have the same size.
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

/** After a payment the account must be empty, or hold the minimum balance (rent exemption). */
export function canPay(balance: bigint, costs: bigint, rent: bigint): boolean {
  const rest = balance - costs;
  return rest === 0n || rest >= rent;
}
