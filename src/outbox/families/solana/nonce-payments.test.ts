/*
 * Takes a payment with a durable nonce through its whole life in the test world. The sender opens
 * a nonce account, signs two rival payments over the same nonce, sends one of them late and
 * finally withdraws the deposit. The builders return unsigned messages, which `sign` turns into
 * complete transactions and `send` delivers, with a second for them to land. The order matters:
 * the transfers need the nonce that is read after the account was opened, and the withdrawal
 * closes that account.
 */
import { ed25519 } from '@noble/curves/ed25519.js';
import { base58 } from '@scure/base';
import { beforeAll, expect, test } from 'vitest';
import {
  getLatestBlockhash,
  getNonceAccounts,
  getSolRent,
  SOL_NONCE_SPACE,
  sendSolTransaction,
} from '../../../chains/solana/client.ts';
import { assembleSignedTx } from '../../../chains/solana/message.ts';
import {
  buildSolNonceTransferMessage,
  buildSolProvisionNonceMessage,
  buildSolWithdrawNonceMessage,
  solCreateWithSeed,
} from '../../../chains/solana/nonce.ts';
import { SYSTEM_PROGRAM } from '../../../chains/solana/programs.ts';
import { bytesToHex } from '../../../core/bytes.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import { solanaFamily } from './solana-family.ts';

const KEY = new Uint8Array(32).fill(7);
const from = base58.encode(ed25519.getPublicKey(KEY));
const to = '4Nd1mBQtrMJVYVfKf2PJy9NZUZdTAsp7D4xWLs4gDB4T';
const seed = 'dadu-n0';
/**
 * The address follows from the sender's address and the seed, so the account has no key of its own
 * and the sender's signature is enough to create it.
 */
const nonceAccount = solCreateWithSeed(from, seed, SYSTEM_PROGRAM);
const world = startTestWorld();
/** Loading the chain's library takes a while. */
beforeAll(() => world.services.solana.load(), 60_000);

/**
 * The signature goes in as upper-case hex with a `0X` prefix, so this spelling has to work too.
 */
const sign = (message: Uint8Array) =>
  assembleSignedTx(message, `0X${bytesToHex(ed25519.sign(message, KEY)).toUpperCase()}`);

async function send(signed: Uint8Array): Promise<void> {
  await hurry(sendSolTransaction(signed));
  await passTime(1000);
}

/** Looks a transaction up by its bytes alone, as another phone would. */
const look = (signed: Uint8Array) =>
  hurry(
    solanaFamily.look(
      { txid: bytesToHex(signed.subarray(1, 65)), raw: bytesToHex(signed), slots: [] },
      0,
    ),
  );

const readNonce = async () => (await hurry(getNonceAccounts([nonceAccount, to])))[0];

test('a payment with a nonce outlives blockhashes, lands once, and the deposit comes back', async () => {
  const { solana } = world.services;
  const { blockhash: recentBlockhash } = await hurry(getLatestBlockhash());
  const lamports = await hurry(getSolRent(SOL_NONCE_SPACE));
  const owner = { from, nonceAccount };
  await send(sign(buildSolProvisionNonceMessage({ ...owner, seed, lamports, recentBlockhash })));
  const nonce = await readNonce();
  expect(nonce).toMatchObject({ authority: from, lamports });

  const durableNonce = nonce?.durableNonce ?? '';
  const transfer = { ...owner, to, lamports: 1_000_000_000n, durableNonce };
  const payment = sign(buildSolNonceTransferMessage(transfer));
  // It shares the nonce with the first payment, so at most one of the two can land.
  const other = sign(buildSolNonceTransferMessage({ ...transfer, lamports: 1n }));
  await passTime(100_000);
  // `look` passes no `own`, so the family judges by the nonce in the bytes. While that is unused,
  // both can still land.
  expect([await look(payment), await look(other)]).toEqual(['missing', 'missing']);
  const before = solana.account(to).balance;
  await send(payment);
  expect(solana.account(to).balance - before).toBe(transfer.lamports);
  // Landing moves the nonce on, which is what makes the rival payment dead.
  expect((await readNonce())?.durableNonce).not.toBe(durableNonce);
  expect([await look(payment), await look(other)]).toEqual(['landed', 'dead']);
  await expect(send(other)).rejects.toThrow('Blockhash not found');

  const latest = await hurry(getLatestBlockhash());
  const withdrawal = { ...owner, lamports, recentBlockhash: latest.blockhash };
  await send(sign(buildSolWithdrawNonceMessage(withdrawal)));
  // Withdrawing the full deposit closes the account, and `to` is an ordinary address, so neither
  // is a nonce account.
  expect(await hurry(getNonceAccounts([nonceAccount, to]))).toEqual([null, null]);
});
