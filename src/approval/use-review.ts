import { useEffect, useState } from 'react';
import { decodeCalldata, decodeEvmTx, TxAction, type TxView } from '../chains/evm/decode-call.ts';
import { rpcCall } from '../chains/evm/rpc.ts';
import { t } from '../i18n/translate.ts';
import { isKnownSpender, KNOWN_TOKENS, type TokenInfo } from '../wallet/known-tokens.ts';
import type { ApprovalRequest, EvmTxSubject } from './approval-request.ts';
import { countMissing } from './deal/add-up.ts';
import { type Deal, lower } from './deal/deal.ts';
import { isKnownContract } from './deal/read-call.ts';
import { readDeal, readTransaction } from './deal/read-deal.ts';
import { describeToken } from './describe-token.ts';
import { findPieces } from './find-pieces.ts';
import { lookupSignature } from './signature-directory.ts';

/** Token details by chain and contract. Null if the token can't be read. */
export type Tokens = ReadonlyMap<string, TokenInfo | null>;

export type Review = {
  /** Null for requests that state their amounts themselves. */
  readonly deal: Deal | null;
  /** The decoded fields of a transaction. */
  readonly view: TxView | null;
  readonly tokens: Tokens;
  readonly isDecoding: boolean;
};

/**
 * Decodes a request: first from its own bytes, then with details from token contracts and directories. Each
 * request needs its own component, because the first state comes from the first request.
 */
export function useReview(req: ApprovalRequest): Review {
  const [state, setState] = useState<Review>(() => {
    const deal = readDeal(req);
    const view = req.kind === 'evm-tx' ? readBytes(req) : null;
    return { deal, view, tokens: listedTokens(deal), isDecoding: deal !== null };
  });

  useEffect(() => {
    let isCurrent = true;
    const decode = async () => {
      // If `explainTx` fails, the view from the request's own bytes stays.
      const deal = readDeal(req);
      const [tokens, known, view, isHidden] = await Promise.all([
        describeTokens(deal),
        deal && req.isUnasked ? findPieces(deal) : deal,
        req.kind === 'evm-tx' ? explainTx(req).catch(() => null) : null,
        isHiddenCall(req, deal),
      ]);
      if (isCurrent) {
        setState((now) => ({
          deal: known && isHidden ? { ...known, isWhole: false } : known,
          tokens,
          view: view ?? now.view,
          isDecoding: false,
        }));
      }
    };
    void decode();
    return () => {
      isCurrent = false;
    };
  }, [req]);
  return state;
}

/**
 * True if a page asks for a plain payment to a contract, or if that can't be found out. The payment runs the
 * contract's code, which the app can't read.
 */
async function isHiddenCall(req: ApprovalRequest, deal: Deal | null): Promise<boolean> {
  const isPlain = req.kind === 'evm-typed' || (req.kind === 'evm-tx' && !req.tx.data?.slice(2));
  const payment = deal?.gives.find(({ token }) => token === null);
  if (!req.isUnasked || !isPlain || !deal?.isWhole || !payment) return false;
  if (isKnownContract(payment.to, deal.chainId)) return false;
  const code = rpcCall(deal.chainId, 'eth_getCode', [payment.to, 'latest']);
  return (await code.catch(() => null)) !== '0x';
}

export const tokenKey = (contract: string, chainId: number): string => `${chainId}:${contract}`;

async function describeTokens(deal: Deal | null): Promise<Tokens> {
  // Public nodes are slow with many requests, and a deal that is too long can't be approved anyway.
  if (!deal || countMissing(deal) > 0) return listedTokens(deal);
  const described = contractsOf(deal).map(async ({ token, on }) => {
    const info = await describeToken(token, on).catch(() => null);
    return [tokenKey(token, on), info] as const;
  });
  return new Map(await Promise.all(described));
}

/** Details from the app's own lists, which need no network. */
const listedTokens = (deal: Deal | null): Tokens =>
  new Map(
    contractsOf(deal).flatMap(({ token, on }) => {
      const info = KNOWN_TOKENS[on]?.[token];
      return info ? [[tokenKey(token, on), info] as const] : [];
    }),
  );

/** Every token of a deal, with its chain. */
function contractsOf(deal: Deal | null) {
  if (!deal) return [];
  const { chainId, gives, gets, allows } = deal;
  const here = [...gives, ...allows].map(({ token }) => ({ token, on: chainId }));
  const there = gets.map(({ token, tokenChainId, chainId: on }) => ({
    token,
    on: tokenChainId ?? on,
  }));
  return [...here, ...there].flatMap(({ token, on }) => (token ? [{ token, on }] : []));
}

const readBytes = ({ tx }: EvmTxSubject): TxView => decodeCalldata(tx.data ?? '', tx.to, tx.value);

async function explainTx(subject: EvmTxSubject): Promise<TxView> {
  const { tx, chainId, trusted = [] } = subject;
  const { action, selector } = readBytes(subject);
  const isRead = readTransaction(subject).isWhole;
  const isUnknown = action === TxAction.UnknownCall && selector !== '' && !isRead;
  const signature = isUnknown ? await lookupSignature(selector) : null;
  const view = await decodeEvmTx(tx, {
    enrich: (address) => describeToken(address, chainId),
    isKnownSpender: (address) =>
      isKnownSpender(address, chainId) || trusted.includes(lower(address)),
    signature,
  });
  if (signature === null) return view;
  const message = t(
    'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.',
  );
  return { ...view, warnings: [...view.warnings, { level: 'info', code: '4byte', message }] };
}
