/*
 * Keeps the transfers in memory and enforces the rules by which they change. Callers get the
 * records themselves, not copies, and some write to them directly, as the claim door does when it
 * stores a destination. A transfer normally goes from "open" through "awaiting_release" and
 * "releasing" to "delivered". No timer runs: expiry and the result of a payment are noticed when a
 * record is read through `find` or `ofSender`, or when a payment is taken. Bad input is refused by
 * throwing, before anything is stored.
 */
import { randomBytes } from 'node:crypto';
import { formatUnits, isAddress, parseUnits } from 'viem';
import { ETRANSFER_ASSETS, type EtransferAsset } from '../../../src/wallet/etransfer-assets.ts';
import type { Evm } from '../../evm/evm.ts';
import { Refusal } from '../../host.ts';

/**
 * Only "open" and "code_mismatch" can be claimed or expire. Only "releasing" depends on the chain.
 */
export type Status =
  | 'open'
  | 'awaiting_release'
  | 'releasing'
  | 'delivered'
  | 'insufficient'
  | 'code_mismatch'
  | 'expired'
  | 'cancelled'
  | 'locked';

export type Transfer = {
  readonly ref: string;
  /** The sender's e-mail address. `recipient` holds one too; it is empty if the transfer has only a link. */
  readonly sender: string;
  readonly senderAddress: string;
  readonly asset: EtransferAsset & { readonly key: string };
  /**
   * In the asset's smallest unit and above zero: 20 of an asset with 6 decimals is 20000000n.
   */
  readonly amountBase: bigint;
  readonly mode: string;
  readonly isCoded: boolean;
  /**
   * Empty means that the transfer has no security code.
   */
  readonly passphrase: string;
  readonly memo: string;
  /**
   * Replaced when the transfer is reissued, so `ref` is the lasting identifier.
   */
  token: string;
  recipient: string;
  expiresAt: number;
  status: Status;
  destination: string;
  mac: string;
  /**
   * Empty as long as no payment is accepted, and emptied again if the chain drops the payment.
   */
  hash: string;
  paidAt: number;
  wrongTries: number;
};

const HOUR_MS = 60 * 60_000;
const EXPIRIES: Readonly<Record<string, number>> = {
  '1h': HOUR_MS,
  '24h': 24 * HOUR_MS,
  '7d': 7 * 24 * HOUR_MS,
  '30d': 30 * 24 * HOUR_MS,
};
const MOST_MEMO = 191;
const MOST_TRIES = 5;
/**
 * Dollars per whole unit. `usdOf` counts a symbol that isn't listed as 1 dollar, so 0.5 ETH is
 * 1500 and 20 USDC is 20.
 */
const PRICES: Readonly<Record<string, number>> = { ETH: 3000, cbBTC: 90_000, REVIV: 0.02 };

/** Refuses a request with a text for the user. */
export function refuse(error: string): never {
  throw new Refusal(200, { ok: false, error });
}

/** The transfer records, used by the sender's requests and the recipient's page. */
export function createTransfers(evm: Evm) {
  const transfers: Transfer[] = [];

  /** Updates a transfer's status from the clock and the chain. */
  function look(transfer: Transfer): Transfer {
    const isOpen = ['open', 'code_mismatch'].includes(transfer.status);
    // A claimed transfer doesn't expire, however long its release takes.
    if (isOpen && Date.now() > transfer.expiresAt) transfer.status = 'expired';
    if (transfer.status !== 'releasing') return transfer;
    const state = evm.chain(transfer.asset.chainId).transaction(transfer.hash)?.state;
    if (state === 'mined') transfer.status = 'delivered';
    else if (state !== 'pending') Object.assign(transfer, { status: 'awaiting_release', hash: '' });
    return transfer;
  }

  const find = (token: string | null): Transfer | undefined => {
    const found = transfers.find((transfer) => transfer.token === token);
    return found && look(found);
  };

  return {
    find,
    ofSender: (email: string): readonly Transfer[] =>
      transfers.filter(({ sender }) => sender === email).map(look),

    /** A repeated request with the same token returns the existing transfer (idempotent). */
    create(fields: URLSearchParams, sender: string): Transfer {
      const read = (name: string) => fields.get(name) ?? '';
      const mode = read('mode');
      const isDirect = mode === 'direct';
      const token = isDirect ? newToken() : read('token');
      const known = find(token);
      // Returned before the other fields are checked, so differing values in a repeated request
      // are ignored.
      if (known?.sender === sender) return known;
      if (known) refuse('This transfer belongs to somebody else.');

      const key = read('asset');
      const asset = ETRANSFER_ASSETS[key];
      const lifeMs = EXPIRIES[read('expiry')];
      if (!['direct', 'intent', 'code'].includes(mode)) refuse('Unknown kind of transfer.');
      // The same form as `newToken` makes: 20 random bytes as 40 lowercase digits.
      if (!/^st_[0-9a-f]{40}$/.test(token)) refuse('The transfer has no valid token.');
      if (!asset) refuse('This asset cannot be sent.');
      if (!lifeMs) refuse('Choose when the transfer expires.');
      if (mode !== 'code') checkEmail(read('email'));
      if (read('memo').length > MOST_MEMO) refuse('The memo is too long.');
      if (isDirect && !isAddress(read('destination'))) refuse('The address is not valid.');
      if (!isAddress(read('sender_address'))) refuse('The transfer has no sender.');
      if (!isDirect && read('coded') !== '1') refuse('The transfer needs a claim code.');

      // A direct transfer already names its destination, so it skips the claim and starts in
      // "awaiting_release". `toBase` can still refuse the amount here, which is before the record
      // is added.
      const transfer: Transfer = {
        ref: `vr-${randomBytes(6).toString('hex')}`,
        sender,
        senderAddress: read('sender_address').toLowerCase(),
        asset: { ...asset, key },
        amountBase: toBase(read('amount'), asset.decimals),
        mode,
        isCoded: !isDirect,
        passphrase: read('passphrase'),
        memo: read('memo'),
        token,
        recipient: read('email'),
        expiresAt: Date.now() + lifeMs,
        status: isDirect ? 'awaiting_release' : 'open',
        destination: read('destination'),
        mac: '',
        hash: '',
        paidAt: 0,
        wrongTries: 0,
      };
      transfers.push(transfer);
      return transfer;
    },

    /** Gives the transfer a new link. The old link stops working. */
    reissue(transfer: Transfer, email: string, token: string): void {
      // "insufficient" is a claimed status, so reissuing such a transfer drops the claim. The
      // expiry and the security code stay the same.
      if (!['open', 'insufficient', 'code_mismatch', 'locked'].includes(transfer.status)) {
        refuse('This transfer can no longer be sent to another address.');
      }
      checkEmail(email);
      if (!/^st_[0-9a-f]{40}$/.test(token)) refuse('The transfer has no valid token.');
      Object.assign(transfer, { token, recipient: email, wrongTries: 0 });
      Object.assign(transfer, { status: 'open', destination: '', mac: '' });
    },

    /** Counts a wrong code. After five the transfer is locked. */
    countWrongTry(transfer: Transfer): void {
      transfer.wrongTries += 1;
      if (transfer.wrongTries >= MOST_TRIES) transfer.status = 'locked';
    },

    /** Accepts a payment only if the chain knows it and it pays exactly this transfer. */
    takePayment(transfer: Transfer, hash: string): void {
      // A repeated report of the same payment changes nothing.
      if (transfer.hash === hash) return;
      // One transaction may settle only one transfer. Without the second check, two transfers of
      // equal amount to one address could share a payment.
      if (!isPaidBy(transfer, hash) || transfers.some((other) => other.hash === hash)) {
        refuse('The chain does not show this payment.');
      }
      Object.assign(transfer, { hash, status: 'releasing', paidAt: Date.now() });
      // If the transaction is already mined, the transfer becomes "delivered" at once.
      look(transfer);
    },
  };

  function isPaidBy({ asset, amountBase, destination }: Transfer, hash: string): boolean {
    const chain = evm.chain(asset.chainId);
    const payment = chain.transaction(hash);
    if (!payment || !['pending', 'mined'].includes(payment.state)) return false;
    const recipient = destination.toLowerCase();
    if (asset.native) return payment.to === recipient && payment.value === amountBase;
    // The call data of an ERC-20 `transfer`: the selector, then the address and the amount, each
    // padded to 64 digits. An amount of 20000000n is 1312d00 after 57 zeros. The whole string must
    // match, so another amount or extra data doesn't count as payment.
    const call = `0xa9059cbb${recipient.slice(2).padStart(64, '0')}${amountBase.toString(16).padStart(64, '0')}`;
    return payment.to === asset.contract && payment.data === call;
  }
}

export type Transfers = ReturnType<typeof createTransfers>;

export const amountOf = ({ asset, amountBase }: Transfer): string =>
  formatUnits(amountBase, asset.decimals);

/** The amount's value in US dollars. */
export const usdOf = (transfer: Transfer): number =>
  Number(amountOf(transfer)) * (PRICES[transfer.asset.symbol] ?? 1);

export const newToken = (): string => `st_${randomBytes(20).toString('hex')}`;

function toBase(amount: string, decimals: number): bigint {
  const [, fraction = ''] = amount.split('.');
  // The number of decimals is checked here because `parseUnits` would round the surplus ones. ".5"
  // is an amount, but "5.", "-1" and "1e3" are not.
  const isAmount = /^\d+(\.\d+)?$|^\.\d+$/.test(amount) && fraction.length <= decimals;
  const base = isAmount ? parseUnits(amount, decimals) : 0n;
  // Malformed input became 0n above, so it is refused together with a real zero.
  return base > 0n ? base : refuse('Enter a valid amount.');
}

function checkEmail(email: string): void {
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) refuse('Enter a valid email address.');
}
