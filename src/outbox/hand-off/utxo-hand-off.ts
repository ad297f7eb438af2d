/*
 * Builds the hand-off operations for one UTXO coin family, all working from the chain state held
 * for that family and address. Fee preview, maximum and signing share one path: take the usable
 * outputs, drop those that signed payments already use up, and calculate with a raised fee rate.
 * The previewed fee therefore follows the same rules as the signed transaction, as long as state
 * and signatures stay the same in between. Without a state nothing can be selected, so
 * blockedReason asks for an online visit first.
 */
import {
  getUtxoState,
  invalidateUtxo,
  MOST_OFFLINE_INPUTS,
  readUtxoState,
  type UtxoChainState,
} from '../../chains/state/utxo-state.ts';
import { warmUtxo } from '../../chains/state/warm-utxo.ts';
import type { Utxo } from '../../chains/utxo/answers.ts';
import { mostFrom, selectUtxos, type UtxoSelection } from '../../chains/utxo/select-utxos.ts';
import { BITCOIN_COINS, type UtxoFamily } from '../../chains/utxo/utxo-coin-for.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { en } from '../../core/text.ts';
import { outpointKey } from '../engine/entry.ts';
import { usedUpBy } from '../engine/signatures.ts';
import { findSigner } from '../families/find-signer.ts';
import { checkAmount } from '../families/utxo/utxo-payments.ts';
import type { HandOffFamily } from './hand-off-family.ts';

/** A hand-off pays this many times today's fee, because fees may rise until it is delivered. */
const FEE_FACTOR = 3;
const TOO_MANY_INPUTS = en('Too many inputs for one hard packet. Consolidate the wallet first.');

export function utxoHandOff(family: UtxoFamily): HandOffFamily {
  const coin = BITCOIN_COINS[family];

  /**
   * The outputs that can be spent. Where the signature doesn't include their values, an explorer's word isn't
   * enough. The values that the user has typed are checked at the broadcast.
   */
  const findUsable = ({ utxos, isTyped }: UtxoChainState) =>
    coin.findValue && !isTyped ? utxos.filter(({ isProven }) => isProven) : utxos;

  // The rate is raised to the coin's minimum before it is multiplied: a feeRate of 0.5 with a
  // minimum of 1 gives 3, and a feeRate of 2 gives 6.
  function findFunds(state: UtxoChainState, from: string, utxos = findUsable(state)) {
    const { feeRate } = state;
    // Read afresh on each call, because every payment signed since may have used up more outputs.
    // Without this filter two hand-offs could spend the same output, and only one of them could
    // land.
    const used = usedUpBy(`${family}:${from}`);
    return {
      free: utxos.filter((utxo) => !used.has(outpointKey(utxo))),
      rate: FEE_FACTOR * Math.max(feeRate, coin.leastFeeRate),
    };
  }

  /** Null if the known outputs don't cover the payment. */
  function select(
    state: UtxoChainState,
    from: string,
    amountBase: string,
    utxos?: readonly Utxo[],
  ): UtxoSelection | null {
    // The amount must be a whole number of base units, since BigInt throws on text like "1.5".
    // When `utxos` is undefined, findFunds falls back to the usable outputs.
    const { free, rate } = findFunds(state, from, utxos);
    return selectUtxos(free, BigInt(amountBase), rate, coin.estimateVbytes);
  }

  /** The reason if the wallet holds enough, but in too many parts. */
  function findRefusal(from: string, amountBase: string): string | null {
    // Passing `state.utxos` goes round the isProven filter, so this asks what the whole wallet
    // could pay. It doesn't count inputs itself, so the answer only means something once the
    // normal selection has turned out unusable.
    const state = getUtxoState(family, from);
    return state && select(state, from, amountBase, state.utxos) ? TOO_MANY_INPUTS : null;
  }

  return {
    warm: (_, from) => warmUtxo(family, from),
    readState: (_, from) => readUtxoState(family, from),
    forget: (_, from) => invalidateUtxo(family, from),

    blockedReason(_, from) {
      const state = getUtxoState(family, from);
      // An empty wallet counts as ready, so that it isn't sent online for nothing. A wallet with
      // outputs of which none is usable is blocked.
      const isReady = state && (state.utxos.length === 0 || findUsable(state).length > 0);
      return isReady ? null : en('Hard send needs one online visit to this wallet first.');
    },

    previewFee({ decimals, symbol }, from, amountBase) {
      const state = getUtxoState(family, from);
      const selection = state && select(state, from, amountBase);
      // Exactly MOST_OFFLINE_INPUTS inputs still pass, here and in sign. The two limits must
      // agree, or a fee would be shown for a payment that sign refuses.
      if (selection && selection.utxos.length > MOST_OFFLINE_INPUTS) return null;
      return selection && `${formatAmount(String(selection.feeBase), decimals)} ${symbol}`;
    },

    refusal: findRefusal,

    most(_, from) {
      const state = getUtxoState(family, from);
      if (!state) return null;
      const { free, rate } = findFunds(state, from);
      return mostFrom(free, rate, coin.estimateVbytes);
    },

    async sign(draft, session) {
      const { asset, fromAddress, to, amountBase } = draft;
      checkAmount(amountBase);
      const { walletCore, sessionToken, path } = await findSigner(family, draft, session);
      // Read after the wait for the signer, so that the selection rests on the state and the used
      // outputs of this moment.
      const state = getUtxoState(family, fromAddress);
      const selection = state && select(state, fromAddress, amountBase);
      if (!selection || selection.utxos.length > MOST_OFFLINE_INPUTS) {
        throw new Error(
          findRefusal(fromAddress, amountBase) ?? en('Not enough confirmed funds for a hard send.'),
        );
      }
      const { utxos, feeBase } = selection;
      const { rawHex, txid, feeSat } = await coin.buildAndSign(
        walletCore,
        sessionToken,
        JSON.stringify(utxos),
        JSON.stringify([{ address: to, value: Number(amountBase) }]),
        feeBase,
        fromAddress,
        path,
      );
      // The fee is the one that the build reports, not the selection's figure. In `inputs`, txid
      // names the transaction that created the spent output, not the new one.
      return {
        raw: rawHex,
        txid,
        frozenFee: `${formatAmount(String(feeSat), asset.decimals)} ${asset.symbol}`,
        feeBase: String(feeSat),
        inputs: utxos.map(({ txid, vout }) => ({ txid, vout })),
      };
    },
  };
}
