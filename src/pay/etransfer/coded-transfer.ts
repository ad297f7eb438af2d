import { mintClaimCode, mintClaimToken } from '../../core/claims.ts';
import { trngBytes } from '../../core/nostr/chat-signer.ts';
import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { settings } from '../../settings.ts';
import {
  type EtransferRow,
  parseEtransferCreate,
  parseEtransferList,
  parseEtransferReissue,
} from './answers.ts';
import { askService, ServiceError } from './ask-service.ts';
import { type EtransferIntent, saveIntent } from './etransfer-store.ts';
import {
  buildEtransferCreate,
  buildEtransferList,
  buildEtransferReissue,
  type EtransferOrder,
} from './requests.ts';
import { checkUnpaid, dropPayment } from './transfer-payment.ts';

/** What leads to a transfer, and what opens it: they reach the recipient by two ways. */
export type Claim = {
  readonly token: string;
  /** Without its dash. */
  readonly code: string;
};

export type CodedTransfer = Claim & {
  /** The claim page. */
  readonly url: string;
};

type Order = Omit<EtransferOrder, 'mode' | 'destination' | 'token' | 'coded'> & {
  readonly mode: 'intent' | 'code';
};

export const mintClaim = async (): Promise<Claim> => ({
  token: await mintClaimToken(trngBytes),
  code: await mintClaimCode(trngBytes),
});

export const claimUrl = (token: string): string => `${settings.payOrigin}/transfer/${token}`;

/**
 * Has the pay service record a transfer that is claimed with a code, and keeps the code: nothing is paid
 * before the claim. Rejects with a text for the user. A retry with the same claim makes no second transfer.
 */
export async function makeCodedTransfer(
  order: Order,
  claim: Claim,
  signal?: AbortSignal,
): Promise<CodedTransfer> {
  const body = buildEtransferCreate({ ...order, token: claim.token, coded: '1' });
  const { ref, url } = await askService(body, parseEtransferCreate, signal).catch(async (error) => {
    const row = await findMade(error, claim, signal);
    return { ref: row.app_ref, url: '' };
  });
  const { email = '', amount, asset } = order;
  return keep(claim, { ref, asset, amount: amount.trim(), recipient: email.trim() }, url);
}

/** Sends a transfer on to another e-mail address. The link and the code that led to it open nothing any more. */
export async function reissueTransfer(
  transfer: Pick<EtransferIntent, 'token' | 'ref' | 'asset' | 'amount'>,
  email: string,
  claim: Claim,
  signal?: AbortSignal,
): Promise<CodedTransfer> {
  await checkUnpaid(transfer.ref);
  const body = buildEtransferReissue(transfer.token, email, claim.token);
  const { url } = await askService(body, parseEtransferReissue, signal).catch(async (error) => {
    await findMade(error, claim, signal);
    return { url: '' };
  });
  dropPayment(transfer.ref);
  return keep(claim, { ...transfer, recipient: email.trim() }, url);
}

function keep(
  claim: Claim,
  record: Pick<EtransferIntent, 'ref' | 'asset' | 'amount' | 'recipient'>,
  url: string,
): CodedTransfer {
  saveIntent({ ...record, ...claim, createdAt: Date.now() });
  return { ...claim, url: url || claimUrl(claim.token) };
}

/** What a request without an answer has made all the same; else throws its error again. */
async function findMade(
  error: unknown,
  { token }: Claim,
  signal: AbortSignal | undefined,
): Promise<EtransferRow> {
  if (!(error instanceof ServiceError) || error.code !== 'unanswered') throw error;
  const { text } = await askPay(buildEtransferList(), { signal });
  const row = parseEtransferList(parseJson(text)).find(({ claim_token }) => claim_token === token);
  if (!row) throw error;
  return row;
}
