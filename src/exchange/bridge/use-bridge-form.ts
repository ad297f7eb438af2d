import { useState } from 'react';
import { en } from '../../core/text.ts';
import { type AccountMap, evmAddress } from '../../wallet/accounts.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';
import { checkSpendable, readAmount, useSoldAsset } from '../sold-amount.ts';
import type { BridgeOrder, Side } from './bridge-order.ts';
import {
  canonicalRouteOf,
  destChains,
  type Engine,
  effectiveEngine,
  engineOptions,
  isOftRecipient,
} from './engines.ts';
import { cutToShared } from './oft-fee.ts';
import { useChainTokens } from './use-chain-tokens.ts';
import { useConnection } from './use-connection.ts';

const NO_AMOUNT = en('Enter an amount.');
const NO_TOKEN = en('Pick a destination token.');
const SAME_ASSET = en('Source and destination are the same.');
const NO_RECIPIENT = en('Enter a valid recipient address.');
const NO_ROUTE = en('No bridge route');

type Options = {
  readonly start: SendAsset;
  readonly accounts: AccountMap;
  /** Called when the user changes the form. */
  readonly onChange: () => void;
};

type Fields = {
  readonly asset: SendAsset;
  readonly toChain: number;
  readonly chosen: Engine;
  readonly side: Side;
  readonly amount: string;
  /** The asset and amount that "MAX" has filled in. */
  readonly most: string;
  readonly recipient: string;
  /** The key of the token that the user wants to receive. */
  readonly wanted: string | null;
};

/** The state of the bridge form. The engine in use is derived from the other fields. */
export function useBridgeForm({ start, accounts, onChange }: Options) {
  const address = evmAddress(accounts);
  const [fields, setFields] = useState<Fields>(() => ({
    asset: start,
    toChain: destChains('canonical', start).find((id) => id !== start.chainId) ?? 0,
    chosen: 'canonical',
    side: 'send',
    amount: '',
    most: '',
    recipient: address,
    wanted: null,
  }));
  const { toChain, chosen, amount, recipient, side } = fields;
  const { asset, balance, isLoading, findMost } = useSoldAsset(fields.asset, accounts);
  const engine = effectiveEngine(chosen, asset, toChain);
  const list = useChainTokens(toChain);
  const listed = list.tokens?.find(({ key }) => key === fields.wanted) ?? firstOf(list.tokens);
  const connection = useConnection(asset.chainId, toChain, engine === 'lifi');

  function change(next: Partial<Fields>): void {
    setFields((now) => withPossibleSide({ ...now, ...next }));
    onChange();
  }

  function choose(next: Engine): void {
    const chains = destChains(next, asset);
    const isThere = chains.includes(toChain);
    change({ chosen: next, ...(!isThere && { toChain: chains[0] ?? toChain }) });
  }

  /** Checks the form and returns the transfer. Throws a text for the user. */
  async function prepare(): Promise<BridgeOrder> {
    const sold = { ...fields.asset, decimals: await verifiedDecimals(fields.asset) };
    const shared = { asset: sold, address, toChain };
    if (engine === 'lifi') {
      const token = await checkToken(sold, listed);
      const amountBase =
        side === 'send' ? await readSpendable(sold) : readAmount(amount, token.decimals, NO_AMOUNT);
      const isMost = side === 'send' && fields.most === `${sold.key} ${amount}`;
      return { ...shared, engine, amountBase, side, token, isMost };
    }
    if (engine === 'oft') {
      if (!isOftRecipient(recipient, toChain)) throw new ExchangeError(NO_RECIPIENT);
      const amountBase = cutToShared(await readSpendable(sold), sold.decimals);
      if (amountBase === '0') throw new ExchangeError(NO_AMOUNT);
      return { ...shared, engine, amountBase, recipient: recipient.trim().toLowerCase() };
    }
    const amountBase = await readSpendable(sold);
    const route = canonicalRouteOf(sold, toChain);
    if (!route) throw new ExchangeError(NO_ROUTE);
    return { ...shared, engine: 'canonical', amountBase, route };
  }

  /** The typed amount in base units. Throws if the balance is too low. */
  async function readSpendable(sold: SendAsset): Promise<string> {
    const amountBase = readAmount(amount, sold.decimals, NO_AMOUNT);
    await checkSpendable(sold, amountBase, accounts);
    return amountBase;
  }

  async function fillMax(): Promise<void> {
    const most = await findMost();
    if (most !== null) change({ amount: most, most: `${asset.key} ${most}` });
  }

  return {
    ...{ balance, isLoading },
    ...{ asset, toChain, amount, recipient, side, engine, list, connection },
    /** The token that arrives by LI.FI; undefined until the list has loaded. */
    token: listed,
    options: engineOptions(asset, toChain),
    chains: destChains(engine, asset),
    canReview:
      engine !== null &&
      amount.trim() !== '' &&
      (engine !== 'lifi' || (listed !== undefined && connection !== 'none')),
    change,
    choose,
    fillMax,
    prepare,
  };
}

/**
 * Switches to the amount to send when the engine isn't LI.FI, because only LI.FI accepts an amount to
 * receive.
 */
function withPossibleSide(fields: Fields): Fields {
  const { chosen, asset, toChain } = fields;
  const isLifi = effectiveEngine(chosen, asset, toChain) === 'lifi';
  return isLifi ? fields : { ...fields, side: 'send' };
}

/** Prefers ether, then the chain's native coin. */
const firstOf = (tokens: readonly SendAsset[] | null): SendAsset | undefined =>
  tokens?.find(({ symbol, native }) => native || symbol === 'ETH') ?? tokens?.[0];

async function checkToken(asset: SendAsset, token: SendAsset | undefined): Promise<SendAsset> {
  if (!token) throw new ExchangeError(NO_TOKEN);
  const isSame =
    token.chainId === asset.chainId && (token.contract ?? '') === (asset.contract ?? '');
  if (isSame) throw new ExchangeError(SAME_ASSET);
  return { ...token, decimals: await verifiedDecimals(token) };
}
