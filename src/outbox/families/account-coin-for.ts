/*
 * Builds the object through which a single account's coin is quoted, checked, paid and listed. The
 * asset's family selects the rules from a table, and the returned methods keep the address and
 * asset they were built with. Reads go to the family directly, while a payment goes through
 * `payNow`, whose outcome becomes either a hash or a thrown text.
 */
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { payNow } from '../engine/pay-now.ts';
import { UNANSWERED_TEXT, UNDONE_TEXT, UNREACHED } from '../engine/trouble-texts.ts';
import type { AccountCoin } from './account-coin.ts';
import type { AccountFamily } from './account-family.ts';
import { algorandFamily } from './algorand.ts';
import { polkadotFamily } from './polkadot.ts';
import { moneroFamily, type ReceiveOnly, suiFamily } from './receive-only.ts';
import { solanaFamily } from './solana/solana-family.ts';
import { stellarFamily } from './stellar.ts';
import { tezosFamily } from './tezos.ts';
import { tonFamily } from './ton.ts';
import { tronFamily } from './tron.ts';
import { xrpFamily } from './xrp.ts';

/** Null for EVM chains and the Bitcoin family, which have send forms of their own. */
const ACCOUNT_FAMILIES: Readonly<Record<Family, AccountFamily | ReceiveOnly | null>> = {
  evm: null,
  solana: solanaFamily,
  bitcoin: null,
  litecoin: null,
  dogecoin: null,
  bitcoincash: null,
  ripple: xrpFamily,
  tron: tronFamily,
  stellar: stellarFamily,
  algorand: algorandFamily,
  tezos: tezosFamily,
  polkadot: polkadotFamily,
  ton: tonFamily,
  sui: suiFamily,
  monero: moneroFamily,
};

/**
 * One asset in the account at this address. Without `path` its key is at the family's default path. Null if
 * the family has no such accounts. Every call returns a new object.
 */
export function accountCoinFor(
  asset: SendAsset,
  address: string,
  path?: string | undefined,
): AccountCoin | null {
  const family = ACCOUNT_FAMILIES[asset.family];
  if (!family || address === '') return null;
  const { symbol, name, decimals } = asset;
  const { placeholder, isAddress: validateAddress } = family;
  const facts = { symbol, name, decimals, address, placeholder, validateAddress };
  // Only receive-only families have this key, so the check also narrows the type for the code
  // below.
  if ('notOffered' in family) {
    const notOffered = family.notOffered();
    // A function, so that the rejected promise arises only when somebody calls it.
    const refuse = () => Promise.reject(new Error(notOffered));
    return {
      ...facts,
      notOffered,
      quote: refuse,
      checkRecipient: refuse,
      send: refuse,
      // An empty list instead of a rejection, so a screen can still show the account.
      getActivity: async () => [],
    };
  }
  return {
    ...facts,
    mostFee: family.mostFee,
    warnOfUnknown: family.warnOfUnknown,
    quote: (to) => family.quote(address, asset, to),
    checkRecipient: family.checkRecipient,
    getActivity: () => family.getActivity(address, asset),
    async send(amountBase, to) {
      // The amount travels as a decimal string: 1500000n becomes "1500000".
      const outcome = await payNow({
        asset,
        fromAddress: address,
        derivationPath: path,
        to: to.trim(),
        amountBase: String(amountBase),
      });
      if (outcome.kind === 'sent') return outcome.hash;
      if (outcome.kind === 'changed') throw new Error(outcome.reason);
      // Only an unanswered payment may bring its own reason; the other kinds, and one without a
      // reason, get the fixed text from `TROUBLE`.
      const reason = outcome.kind === 'unanswered' ? outcome.reason : undefined;
      throw new Error(reason ?? TROUBLE[outcome.kind]);
    },
  };
}

/**
 * Needs a text for each outcome kind that `send` hasn't handled before the lookup.
 */
const TROUBLE = {
  failed: UNDONE_TEXT,
  unanswered: UNANSWERED_TEXT,
  unreached: UNREACHED,
};
