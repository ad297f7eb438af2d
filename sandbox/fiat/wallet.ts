/*
 * Hands out deposit addresses and pays out coins on the simulated Bitcoin and Solana chains. All
 * keys come from one random seed, so each new wallet has other addresses. A payment first credits
 * the sender, then builds, signs and submits a real transaction, so the chain handles it like any
 * other.
 */
import { randomBytes } from 'node:crypto';
import { ed25519 } from '@noble/curves/ed25519.js';
import { assembleSignedTx, buildSolTransferMessage } from '../../src/chains/solana/message.ts';
import { bytesToHex } from '../../src/core/bytes.ts';
import { DEFAULT_PATHS } from '../../src/platform/default-paths.ts';
import { deriveAddress } from '../../src/platform/vault/coins/coins.ts';
import { createKeyring } from '../../src/platform/vault/coins/keyring.ts';
import { UTXO_COINS } from '../../src/platform/vault/coins/utxo-coins.ts';
import { signUtxoTransaction } from '../../src/platform/vault/coins/utxo-transaction.ts';
import type { CoinType } from '../../src/platform/wallet-core.ts';
import type { Coin } from '../bitcoin/coin.ts';
import type { Exchange } from '../server.ts';
import type { SolanaChain } from '../solana/chain.ts';

const FEE_SATS = 1000;
const FEE_LAMPORTS = 10_000n;

/**
 * The providers' wallet. It creates an address for each sale, and gets the coins for each payment out of
 * nothing.
 */
export function createWallet() {
  const keys = createKeyring(randomBytes(64));
  let opened = 0;

  return {
    newAddress(coin: CoinType): string {
      opened += 1;
      // Replaces only the last number of the path and keeps a closing apostrophe: on the first
      // call, a final `0'` becomes `1'`. The coins share the counter, so no number comes twice.
      const path = DEFAULT_PATHS[coin].replace(/\d+(?='?$)/, String(opened));
      return deriveAddress(keys, coin, path).address;
    },

    sendBitcoin(chain: Coin, to: string, sats: number, exchange: Exchange): void {
      const from = deriveAddress(keys, 'BITCOIN', '').address;
      // Must precede `unspent`, which supplies the inputs. A payment of 50,000 sats needs 51,000
      // with the fee.
      chain.setFunds(from, sats + FEE_SATS);
      const inputs = chain.unspent(from).map(({ txid, vout, value }) => ({ txid, vout, value }));
      const request = {
        utxosJson: JSON.stringify(inputs),
        outputsJson: JSON.stringify([{ address: to, value: sats }]),
        fee: FEE_SATS,
        from,
      };
      const { rawHex } = keys.withSecp256k1(DEFAULT_PATHS.BITCOIN, (pair) =>
        signUtxoTransaction(UTXO_COINS.bitcoin, request, pair),
      );
      chain.take(rawHex, exchange, ({ message }) => ({ error: message }));
    },

    async sendSol(
      chain: SolanaChain,
      to: string,
      lamports: bigint,
      exchange: Exchange,
    ): Promise<void> {
      const from = deriveAddress(keys, 'SOLANA', '').address;
      // Adds to the balance instead of setting it: 5,000 lamports raise it by 15,000, fee
      // included.
      chain.setBalance(from, chain.account(from).balance + lamports + FEE_LAMPORTS);
      // The blockhash is part of the signed message, so it must be fetched before signing.
      const { blockhash: recentBlockhash } = chain.latestBlockhash();
      const message = buildSolTransferMessage({ from, to, lamports, recentBlockhash });
      const signature = keys.withEd25519(DEFAULT_PATHS.SOLANA, ({ privateKey }) =>
        bytesToHex(ed25519.sign(message, privateKey)),
      );
      const result = await chain.submit(assembleSignedTx(message, signature), exchange);
      // Turns a refused transaction into a rejected promise, so callers must await the payment to
      // notice it.
      if ('error' in result) throw new Error(result.error);
    },
  };
}
