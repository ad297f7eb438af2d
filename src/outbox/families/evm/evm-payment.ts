import { buildErc20TransferCalldata, toHexValue } from '../../../chains/evm/abi.ts';
import { estimateGas, isReverted } from '../../../chains/evm/estimate-gas.ts';
import {
  type EvmFeeQuote,
  type EvmTxRequest,
  estimateFee,
  feeUnitOf,
} from '../../../chains/evm/rpc.ts';
import { isValidEvmAddress } from '../../../core/evm-address.ts';
import { en } from '../../../core/text.ts';
import type { OutboxDraft } from '../../engine/entry.ts';
import { wordsOf } from '../../engine/exec-result.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import { saysTooLittle } from '../../engine/trouble-texts.ts';

/** Sender, recipient, amount and data of a payment. Nonce, gas and fee are still missing. */
type EvmPayment = Pick<EvmTxRequest, 'from' | 'to' | 'value' | 'data'>;
export type EvmPrice = Pick<EvmTxRequest, 'gas'> & EvmFeeQuote;

/** Throws if the recipient's address is invalid: a token's contract would accept any 20 bytes. */
export function buildEvmPayment({
  asset,
  fromAddress: from,
  to,
  amountBase,
}: Omit<OutboxDraft, 'derivationPath'>): EvmPayment {
  if (!isValidEvmAddress(to)) {
    throw new PaymentRefusal('invalid', en('Invalid address. Check it for mistakes.'));
  }
  if (asset.native) return { from, to, value: toHexValue(amountBase), data: '0x' };
  if (!asset.contract) {
    throw new PaymentRefusal('invalid', en('Cannot sign: the token has no contract.'));
  }
  const data = buildErc20TransferCalldata(to, amountBase);
  return { from, to: asset.contract, value: '0x0', data };
}

/** The payment's gas limit and fee as of now. */
export async function priceEvmPayment(chainId: number, payment: EvmPayment): Promise<EvmPrice> {
  const [gas, fee] = await Promise.all([readGas(chainId, payment), estimateFee(chainId)]);
  return { gas, ...fee };
}

const REFUSED_BY_CONTRACT = en(
  "Nothing was sent: this address belongs to a contract that doesn't take this coin.",
);

const TOO_LITTLE_WITH_FEE = en('Insufficient funds for the amount + fee.');

/**
 * The payment's gas limit. Throws if a contract would refuse the coins: the payment would fail on the chain
 * and still cost the fee.
 */
export async function readGas(chainId: number, payment: EvmPayment): Promise<string> {
  try {
    return await estimateGas(chainId, payment);
  } catch (error) {
    if (payment.data !== '0x') throw error;
    if (isReverted(error)) throw new PaymentRefusal('refused', REFUSED_BY_CONTRACT, error);
    if (!saysTooLittle(wordsOf(error))) throw error;
    throw new PaymentRefusal('funds', TOO_LITTLE_WITH_FEE, error);
  }
}

/** Stands for the reviewed price of a payment that the app makes without asking the user. */
export const UNASKED = 'unasked';

/** No transaction takes less gas on any chain. */
const LEAST_GAS = 21_000n;
const MOST_TIMES = 3n;
export const TAKES_MORE_GAS = en(
  'Nothing was sent: this payment takes much more gas than usual, so it needs your approval.',
);

/**
 * Throws if a payment takes more than three times the gas of a payment to the user himself. A recipient's
 * contract can use any amount of gas, and the user pays for it.
 */
export async function checkUsualGas(draft: OutboxDraft, gas: string): Promise<void> {
  const isUsual = (usual: bigint) => BigInt(gas) <= MOST_TIMES * usual;
  if (isUsual(LEAST_GAS)) return;
  const plain = buildEvmPayment({ ...draft, to: draft.fromAddress });
  if (isUsual(BigInt(await estimateGas(draft.asset.chainId, plain)))) return;
  throw new PaymentRefusal('changed', TAKES_MORE_GAS);
}

/** The highest possible fee of the payment, in wei. */
export const feeOf = (price: EvmPrice): bigint => BigInt(price.gas) * feeUnitOf(price);

/**
 * Throws if the account's coins don't cover the payment. The nodes' own error texts wouldn't help the user.
 */
export const checkEvmFunds = (
  { asset, amountBase }: Pick<OutboxDraft, 'asset' | 'amountBase'>,
  price: EvmPrice,
  coins: string | null,
): void => checkCoins(asset.native ? BigInt(amountBase) : 0n, price, coins);

/** Throws if the account's coins don't cover this value and the fee. */
export function checkCoins(value: bigint, price: EvmPrice, coins: string | null): void {
  if (coins === null || BigInt(coins) >= value + feeOf(price)) return;
  throw new PaymentRefusal(
    'funds',
    value > 0n ? TOO_LITTLE_WITH_FEE : en('Insufficient funds for the network fee.'),
  );
}
