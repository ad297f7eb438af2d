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
import type { CoinQuote } from './account-payments.ts';

/** The bandwidth points that a token transfer uses, and its cost in sun when no free points are left. */
const TRANSFER_POINTS = 350n;
const TRANSFER_FEE = 350_000n;

/** Token transfers are paid in TRX. With too little TRX the transfer would fail and still burn all of it. */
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
