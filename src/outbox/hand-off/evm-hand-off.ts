/*
 * Signs EVM payments without a network, from the account state that an earlier online visit has
 * cached. The preview, the maximum and the signature all take gas and fee from the same pricing
 * function, so the user signs the fee that was shown as long as the cached state stays the same.
 * Only signing picks a nonce, and it needs a cached state, whereas the maximum can also be worked
 * out without one.
 */
import { toHexValue } from '../../chains/evm/abi.ts';
import { transactionHash } from '../../chains/evm/broadcast.ts';
import { countsDataAsGas } from '../../chains/evm/data-fee.ts';
import { isOmnichainToken } from '../../chains/evm/omnichain.ts';
import type { EvmTxRequest } from '../../chains/evm/rpc.ts';
import {
  type EvmChainState,
  getEvmState,
  readEvmState,
  warmEvm,
} from '../../chains/state/evm-state.ts';
import { larger } from '../../core/bigint.ts';
import { normHex } from '../../core/bytes.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { en } from '../../core/text.ts';
import { settings } from '../../settings.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { evmSignerKey } from '../engine/entry.ts';
import { firstFree, usedUpBy } from '../engine/signatures.ts';
import { buildEvmPayment } from '../families/evm/evm-payment.ts';
import { findSigner } from '../families/find-signer.ts';
import { coldFeeGwei, parseGwei } from './cold-fee.ts';
import type { HandOffFamily } from './hand-off-family.ts';

const COIN_GAS = 21_000n;
const TOKEN_GAS = 120_000n;
/** The gas limit on chains that also charge a transaction's data as gas. Unused gas isn't charged. */
const DATA_GAS = 1_000_000n;

export const evmHandOff: HandOffFamily = {
  warm: ({ chainId }, from) => warmEvm(chainId, from),
  readState: ({ chainId }, from) => readEvmState(chainId, from),

  blockedReason(asset, from) {
    if (isOmnichainToken(asset)) {
      return en('Omnichain sends need a connection for the live delivery fee.');
    }
    // A legacy fee shape is refused because the signed request has the two fee fields of EIP-1559.
    const state = getEvmState(asset.chainId, from);
    if (!state) return en('Hard send needs one online visit to this wallet first.');
    return state.feeShape === '1559' ? null : en('This chain does not support hard sends yet.');
  },

  previewFee(asset, from) {
    const state = getEvmState(asset.chainId, from);
    return state && `≤ ${describeFee(asset, priceOf(asset, state))}`;
  },

  most(asset, from, balance) {
    // A token's fee is paid in the chain's coin, so the whole token balance can be sent.
    if (!asset.native) return balance;
    const { chainId } = asset;
    const state = getEvmState(chainId, from);
    // Without a state, the chain's cold fee takes the place of a quote and is doubled like one: 30
    // gwei on chain 1 become 60. The result can be negative for a small balance;
    // mostWithoutNetwork raises it to 0.
    const price = priceOf(asset, state ?? { maxFeePerGas: parseGwei(coldFeeGwei(chainId)) });
    // The data fee may double as well until the payment is delivered.
    return balance - price.gas * price.fee - 2n * BigInt(state?.dataFeeWei ?? 0);
  },

  async sign(draft, session) {
    const { asset, fromAddress } = draft;
    const { chainId } = asset;
    const state = getEvmState(chainId, fromAddress);
    if (!state) throw new Error(en('Hard send needs one online visit to this wallet first.'));
    const { walletCore, sessionToken, path } = await findSigner('evm', draft, session);
    const price = priceOf(asset, state);
    // The cached nonce doesn't count payments that are signed but not yet delivered. If it is 7
    // and a waiting hand-off has taken 7, this payment gets 8.
    const nonce = firstFree(BigInt(state.nonce), usedUpBy(evmSignerKey(chainId, fromAddress)));
    const tx: EvmTxRequest = {
      ...buildEvmPayment(draft),
      nonce: toHexValue(nonce),
      gas: toHexValue(price.gas),
      maxFeePerGas: toHexValue(price.fee),
      maxPriorityFeePerGas: toHexValue(price.tip),
      chainId,
    };
    const raw = normHex(
      await walletCore.signEvmTransaction(sessionToken, 0, JSON.stringify(tx), chainId, path),
    );
    return {
      raw,
      txid: normHex(transactionHash(raw)),
      frozenFee: describeFee(asset, price),
      feeBase: String(price.gas * price.fee),
      nonce: String(nonce),
    };
  },
};

type Price = { readonly gas: bigint; readonly fee: bigint; readonly tip: bigint };

/** The gas and fee of a hand-off. The fee is high enough for days with higher fees. */
function priceOf(
  { chainId, native }: SendAsset,
  { maxFeePerGas }: Pick<EvmChainState, 'maxFeePerGas'>,
): Price {
  const plainGas = native ? COIN_GAS : TOKEN_GAS;
  const gas = countsDataAsGas(chainId) ? DATA_GAS : plainGas;
  const lowestTip = settings.lowestTipWei[chainId] ?? 0n;
  // A quote of 1 gwei gives a fee of 2 gwei and a tip of 0.5. Where the lowest tip is 25 gwei,
  // both become 25: the fee has to rise too, as a tip above the max fee makes a transaction
  // invalid.
  const fee = larger(2n * BigInt(maxFeePerGas), lowestTip);
  return { gas, fee, tip: larger(fee / 4n, lowestTip) };
}

const describeFee = ({ chainId }: SendAsset, { gas, fee }: Price): string =>
  `${formatAmount(gas * fee, 18)} ${nativeSymbol(chainId)}`;
