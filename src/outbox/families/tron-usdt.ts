import {
  getTrc20TransferEnergy,
  getTrxAccount,
  getTrxEnergyPrice,
  getTrxResources,
  trc20BalanceOf,
} from '../../chains/tron/client.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import type { CoinQuote } from './account-coin.ts';

/** The size of a transfer's transaction, in points, and what it costs without them, in sun. */
const TRANSFER_POINTS = 350n;
const TRANSFER_FEE = 350_000n;

/** A token's transfer is paid in TRX: with too little of it, all of it would burn and nothing arrive. */
export async function readTokenSender(
  address: string,
  contract: string,
  to = address,
): Promise<CoinQuote> {
  const [maxBase, energy, price, { balance }, own] = await Promise.all([
    trc20BalanceOf(address, contract),
    getTrc20TransferEnergy(address, contract, to.trim()),
    getTrxEnergyPrice(),
    getTrxAccount(address),
    getTrxResources(address),
  ]);
  const burnt = energy > own.energy ? (energy - own.energy) * price : 0n;
  const feeBase = burnt + (own.bandwidth < TRANSFER_POINTS ? TRANSFER_FEE : 0n);
  if (balance < feeBase) {
    throw new PaymentRefusal('funds', en('Insufficient funds for the network fee.'));
  }
  const amount = (Number(feeBase) / 1e6).toFixed(2);
  return { feeBase, maxBase, feeNote: t('up to {amount} TRX energy burn', { amount }) };
}
