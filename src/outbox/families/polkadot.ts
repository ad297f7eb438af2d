import { notNegative } from '../../chains/answers.ts';
import { LedgerError } from '../../chains/ledger-error.ts';
import { dotAccountId, dotAddress, isValidDotAddress } from '../../chains/polkadot/address.ts';
import {
  DOT_EXISTENTIAL_DEPOSIT,
  findDotTransfer,
  getDotAccount,
  getDotConstants,
  getDotFeePlanck,
  getDotHeight,
  getDotNextNonce,
  POLKADOT_NODES,
  spendablePlanck,
  submitDotExtrinsic,
} from '../../chains/polkadot/client.ts';
import {
  type DotConstants,
  dotSignedExtrinsic,
  dotSigningPayload,
  readExtrinsic,
} from '../../chains/polkadot/codec.ts';
import { dotStates } from '../../chains/state/accounts/dot-state.ts';
import { b64encode, bytesToHex, hexToBytes, normHex } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import { pause } from '../../core/pace.ts';
import { en } from '../../core/text.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { leavingOf } from '../engine/leaving-of.ts';
import type { Signed } from '../engine/payment.ts';
import { getPayments } from '../engine/payment-list.ts';
import { openSignatures } from '../engine/signatures.ts';
import {
  checkFirstPayment,
  createAccountPayments,
  type PaymentToSign,
} from './account-payments.ts';
import { hasSigned } from './has-signed.ts';

/** Fees are quoted for the longest amount, so that a payment of any size leaves enough for its fee. */
const LONGEST_AMOUNT = 2n ** 64n - 1n;

const RETIRED = en(
  'Polkadot was upgraded after this payment was signed, so it can no longer be delivered.',
);

/** A reorg may replace this many blocks, so a transfer may land in a lower block than the newest one now. */
const REORG_BLOCKS = 3;

/**
 * `own` holds the chain's runtime version and, after a space, the height at which the search for the transfer
 * begins. Older versions of the app stored only the runtime version. A transfer never expires, but a chain
 * upgrade makes it invalid.
 */
export const polkadotFamily = createAccountPayments({
  family: 'polkadot',
  nodes: POLKADOT_NODES,
  placeholder: en('Polkadot address (1...)'),
  isAddress: isValidDotAddress,
  read: readSender,
  checkRecipient,
  nextNonce: ({ nonce }) => nonce,
  isOneByOne: true,
  isFresh: ({ own = '' }, { specVersion }) => own.split(' ')[0] === String(specVersion),

  sign: async (payment) => ({
    ...(await signDotTransfer(payment)),
    own: `${payment.state.specVersion} ${payment.state.height - REORG_BLOCKS}`,
  }),

  async send(signed, hosts) {
    try {
      await submitDotExtrinsic(signed.raw, hosts);
    } catch (error) {
      // The signature covers the chain's version, so after an upgrade nodes call it bad.
      const isRetired = error instanceof LedgerError && /bad signature/i.test(error.message);
      throw isRetired ? new LedgerError(error.code, RETIRED) : error;
    }
  },

  isAboveGap,

  judge({ code, message }) {
    if (code === '1013') return 'taken';
    if (code === '1014' || /outdated|stale/i.test(message)) return 'used';
    return REFUSED.includes(code) ? 'refused' : 'unanswered';
  },

  find: async (signed, from) => findDotTransfer(signed.txid, placeOf(signed, from)),

  async isOver(signed, from) {
    const { sender, nonce } = placeOf(signed, from);
    return (await getDotAccount(sender)).nonce > nonce;
  },

  async readBytes(raw) {
    const bytes = hexToBytes(raw);
    const { transfer, signature } = readExtrinsic(bytes);
    const from = dotAddress(transfer.signer);
    // The signature covers the chain's version, which isn't in the bytes. It is known only for accounts
    // that pay from this phone.
    const { facts } = dotStates.get(from) ?? {};
    const payload = facts && dotSigningPayload({ ...transfer, ...facts });
    const isOwn = payload && (await hasSigned(transfer.signer, payload, signature));
    const txid = bytesToHex(blake2b(bytes));
    return { raw, txid, slots: [String(transfer.nonce)], ...(isOwn && { from }) };
  },

  spell: (txid) => `0x${txid}`,
  getActivity: async () => [],
});

/** The transfer is invalid or banned, or the node has no room for it. */
const REFUSED = ['1010', '1012', '1016'];

/** Signs without the network. It needs only the chain's constants and the account's next nonce. */
export async function signDotTransfer(payment: PaymentToSign<DotConstants>) {
  const { draft, amount, state, nonce, publicKey, path, walletCore, sessionToken } = payment;
  const transfer = {
    signer: hexToBytes(publicKey),
    destination: dotAccountId(draft.to),
    amountPlanck: amount,
    nonce,
  };
  const payload = b64encode(dotSigningPayload({ ...state, ...transfer }));
  const signature = await walletCore.signEd25519CoinAt(sessionToken, 'POLKADOT', path, payload);
  const extrinsic = dotSignedExtrinsic(transfer, hexToBytes(normHex(signature)));
  return { txid: bytesToHex(blake2b(extrinsic)), raw: bytesToHex(extrinsic) };
}

async function readSender(address: string) {
  const [account, nonce, rules, feeBase, height] = await Promise.all([
    getDotAccount(address),
    getDotNextNonce(address),
    getDotConstants(),
    getDotFeePlanck(LONGEST_AMOUNT, address),
    getDotHeight(),
  ]);
  const waiting = waitingFrom(address, account.nonce, nonce);
  const maxBase = notNegative(spendablePlanck(account) - waiting - feeBase);
  return { ...rules, feeBase, maxBase, nonce, height };
}

/**
 * The amounts and fees of the sender's payments that wait for a block. The chain's balance still has them, so
 * nodes accept another payment for which too little is left. It would fail and still cost its fee.
 */
function waitingFrom(address: string, mined: bigint, next: bigint): bigint {
  const isWaiting = ({ slots: [nonce] }: Signed) =>
    nonce !== undefined && BigInt(nonce) >= mined && BigInt(nonce) < next;
  return getPayments()
    .filter(({ family, fromAddress }) => family === 'polkadot' && fromAddress === address)
    .filter((payment) => openSignatures(payment).some(isWaiting))
    .flatMap((payment) => leavingOf(payment)?.takes ?? [])
    .reduce((sum, { amountBase, feeBase }) => sum + BigInt(amountBase) + BigInt(feeBase), 0n);
}

async function checkRecipient(draft: OutboxDraft): Promise<void> {
  const { freePlanck } = await getDotAccount(draft.to);
  if (freePlanck === 0n) checkFirstPayment(draft, DOT_EXISTENTIAL_DEPOSIT);
}

/** Several lookups, because some nodes of a host lack the newest blocks for a moment. */
const GAP_LOOKS_AFTER_MS = [0, 1500, 3000, 3000];

/** Whether the transfer waits above a nonce gap. Nodes accept such transfers without an error. */
async function isAboveGap(signed: Signed): Promise<boolean> {
  const { sender, nonce } = placeOf(signed);
  for (const afterMs of GAP_LOOKS_AFTER_MS) {
    await pause(afterMs);
    const next = await getDotNextNonce(sender).catch(() => nonce);
    if (next >= nonce) return false;
  }
  return true;
}

/** The sender and the nonce of a transfer, and where the search for it begins. */
function placeOf({ raw, slots: [nonce], own = '' }: Signed, from?: string) {
  const [, height] = own.split(' ');
  const signedAt = height === undefined ? undefined : Number(height);
  if (from && nonce) return { sender: from, nonce: BigInt(nonce), signedAt };
  const { transfer } = readExtrinsic(hexToBytes(raw));
  return { sender: dotAddress(transfer.signer), nonce: transfer.nonce, signedAt };
}
