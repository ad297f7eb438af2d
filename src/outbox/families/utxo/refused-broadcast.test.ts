/*
 * Checks how refusals by nodes become answers of the outbox, and how the mark behind `isTooCheap`
 * is set and cleared. HTTP is replaced, so `/tx` requests get scripted replies and others fail.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../../platform/http.ts';
import { isTooCheap } from './offer.ts';
import { utxoPayments } from './utxo-payments.ts';

const refuse = (reason: string) => async () => new Response(reason, { status: 400 });
const vanish = () => Promise.reject(new TypeError('Failed to fetch'));

test.each([
  [
    'one node has no room, and another may have the payment',
    'mempool min fee not met',
    vanish,
    'unanswered',
  ],
  ['no node has room', 'mempool min fee not met', refuse('mempool full'), 'refused'],
  ['the payment breaks a rule of all nodes', 'dust', vanish, 'refused'],
])('a refused broadcast: %s (%s)', async (_, reason, first, kind) => {
  const answers = [first];
  replaceHttpClient((url) => {
    if (!url.endsWith('/tx')) return vanish();
    // The first `/tx` request gets `first`, later ones get `reason`. A full mempool says nothing
    // about the silent node, but `dust` does.
    return (answers.shift() ?? refuse(reason))();
  });
  const signed = { txid: 'a'.repeat(64), raw: 'ab', slots: [] };
  expect(await utxoPayments('bitcoin').broadcast(signed, 0)).toEqual({ kind, reason });
});

test('once nodes take a refused payment after all, its change can be spent', async () => {
  // With `own` set, `offerUtxo` broadcasts at once, without the fee check for payments signed
  // offline.
  const signed = { txid: 'b'.repeat(64), raw: 'ab', own: '{}', slots: [] };
  const offer = (answer: () => Promise<Response>) => {
    replaceHttpClient((url) => (url.endsWith('/tx') ? answer() : vanish()));
    return utxoPayments('bitcoin').broadcast(signed, 0);
  };
  await offer(refuse('min relay fee not met'));
  expect(isTooCheap(signed.txid)).toBe(true);
  await offer(async () => new Response(signed.txid));
  expect(isTooCheap(signed.txid)).toBe(false);
});
