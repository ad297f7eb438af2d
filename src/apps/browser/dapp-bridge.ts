/*
 * Answers the wallet requests that pages send as text. The returned handler reads a message, runs
 * the request it holds and sends the value or the error back as a script call with the request's
 * id. Reading the account or the chain needs no approval. Switching, signing and sending go
 * through one shared approvals function, and the first two go on only after the user agrees. The
 * current chain is state of the bridge: an approved switch changes it, and later requests use the
 * new one.
 */
import type { ApprovalRequest } from '../../approval/approval-request.ts';
import { bytesToHex, parseHex } from '../../core/bytes.ts';
import { pokeIdle } from '../../core/idle-clock.ts';
import { isRecord } from '../../core/parse.ts';
import { toPlainText } from '../../core/plain-text.ts';
import { t } from '../../i18n/translate.ts';
import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import type { Sender } from '../../platform/web-view/frame.ts';
import { hostOf } from '../../platform/web-view/hosts.ts';
import { toScriptLiteral } from '../../platform/web-view/script-literal.ts';
import { CHAIN_LABEL } from '../../wallet/evm-chains.ts';
import { type Ask, createApprovals } from './approvals.ts';
import { type DappReply, type DappRequest, readPageMessage } from './dapp-request.ts';
import { sendTransaction } from './transaction.ts';

type Options = {
  /**
   * With null the bridge still works, but requests that need the core get an error as their
   * answer.
   */
  readonly walletCore: DaduWalletCore | null;
  readonly sessionToken: SessionToken;
  /** The nonce of the web view whose messages are accepted. */
  readonly nonce: string;
  readonly chainIdHex: string;
  /** Null closes the sheet. */
  readonly showApproval: (request: ApprovalRequest | null) => void;
};

/**
 * Enough for the largest transaction. A sheet with megabytes of text would block the app for half a minute.
 */
const LONGEST_REQUEST = 300_000;
const TOO_LONG = 'The request is too long for anybody to read';

/** The app's side of the wallet that pages can use. Returns a handler for the pages' messages. */
export function createDappBridge({ walletCore, sessionToken, nonce, ...options }: Options) {
  const inTurn = createApprovals(options.showApproval);
  /** The current chain in hex, written as the page wrote it. */
  let { chainIdHex } = options;

  // Checked on use rather than at creation, so that the error reaches the page as a reply.
  const core = (): DaduWalletCore => {
    if (!walletCore) throw new Error('This device has no wallet core');
    return walletCore;
  };
  const getAddress = async () => (await core().deriveAddress(sessionToken, 'evm', 0)).address;

  // Being async, it turns every throw into a rejection, which `hear` sends to the page as an
  // error.
  async function answer({ method, params }: DappRequest, sender: Sender): Promise<unknown> {
    switch (method) {
      case 'eth_requestAccounts':
      case 'eth_accounts':
        return [await getAddress()];
      case 'eth_chainId':
        return chainIdHex;
      case 'wallet_switchEthereumChain':
        return inTurn(sender, (ask) => switchChain(params[0], ask, sender));
      case 'eth_sendTransaction':
        // The address and the chain are read when this callback runs, not when the request
        // arrives, so a switch approved before then counts.
        return inTurn(sender, async (ask) =>
          sendTransaction(params[0], {
            sessionToken,
            from: await getAddress(),
            chainId: chainNumber(chainIdHex),
            host: hostOf(sender.url),
            ask,
          }),
        );
      case 'personal_sign':
        return inTurn(sender, (ask) => signMessage(params[0], ask));
      case 'eth_signTypedData_v4':
      case 'eth_signTypedData_v3':
        // Here the typed data is the second parameter, after the address. In `personal_sign` the
        // message comes first.
        return inTurn(sender, (ask) => signTypedData(params[1], ask));
      default:
        // An unknown method must be answered too, or the page's promise would stay open until its
        // timeout.
        throw new Error(`Unsupported in-app method: ${method}`);
    }
  }

  async function switchChain(target: unknown, ask: Ask, sender: Sender): Promise<null> {
    const wanted = isRecord(target) ? target.chainId : undefined;
    if (!wanted) throw new Error('missing chainId');
    // Thirteen hex digits are 52 bits, so the parsed number is always exact. The prefix is
    // optional: `0x89` and `89` both mean 137.
    if (typeof wanted !== 'string' || !/^(0x)?[\da-f]{1,13}$/i.test(wanted)) {
      throw new Error('invalid chainId');
    }
    if (wanted === chainIdHex) return null;
    const isApproved = await ask({
      kind: 'tx-info',
      title: t('Switch network'),
      lines: chainSwitchLines(chainIdHex, wanted),
      raw: `wallet_switchEthereumChain ${chainIdHex} -> ${wanted}`,
    });
    if (!isApproved) throw new Error('User rejected network switch');
    // Reached only after approval. A rejected switch leaves the chain as it was.
    chainIdHex = wanted;
    const literal = toScriptLiteral(wanted);
    // The property is set before the event is emitted, so that a listener reading
    // `ethereum.chainId` finds the new value.
    sender.runScript(`window.ethereum.chainId = ${literal}`);
    sender.runScript(`window.__daduEmit('chainChanged', ${literal})`);
    return null;
  }

  async function signMessage(input: unknown, ask: Ask): Promise<string> {
    if (input === undefined || input === null) throw new Error('missing message');
    // The sheet's text and the signature both come from this one string.
    const message = String(input);
    const from = await getAddress();
    await expectSignature(ask({ kind: 'evm-msg', message: showMessage(message), from }));
    return core().personalSign(sessionToken, 0, message);
  }

  async function signTypedData(input: unknown, ask: Ask): Promise<string> {
    // `JSON.stringify` returns undefined for a missing parameter, which the next check catches.
    const typedDataJson = typeof input === 'string' ? input : JSON.stringify(input);
    if (!typedDataJson) throw new Error('missing typed data');
    const chainId = chainNumber(chainIdHex);
    const label = t('Approve message');
    const from = await getAddress();
    // Throws unless the user agrees, so the signing below can't run without approval. The chain is
    // for the sheet alone and isn't passed on to the signing.
    await expectSignature(ask({ kind: 'evm-typed', typedDataJson, from, chainId, label }));
    return core().signTypedDataV4(sessionToken, 0, typedDataJson);
  }

  return async function hear(text: string, sender: Sender): Promise<void> {
    const message = readPageMessage(text, sender.url, nonce);
    if (message === 'poke') pokeIdle();
    if (message === null || message === 'poke') return;
    // Measured after parsing, because the refusal needs the request's id. A text of exactly
    // 300,000 characters still passes.
    const isReadable = text.length <= LONGEST_REQUEST;
    const result = isReadable ? answer(message, sender) : Promise.reject(new Error(TOO_LONG));
    // Both outcomes become a value, so a failed request is answered like any other. The page tells
    // them apart by the `error` key.
    const reply = await result.then(
      (result): DappReply => ({ result }),
      (error: unknown): DappReply => ({
        error: error instanceof Error ? error.message : String(error),
      }),
    );
    // The page chooses the id, and results can hold any text, so both are turned into literals
    // before they enter a script. A missing id becomes null.
    const [id, literal] = [message.id, reply].map((value) => toScriptLiteral(value ?? null));
    sender.runScript(`window.__daduResolve(${id}, ${literal})`);
  };
}

async function expectSignature(decision: Promise<boolean>): Promise<void> {
  if (!(await decision)) throw new Error('User rejected signature');
}

/** The name of the chain with this hex id. */
function chainName(chainIdHex: string): string {
  const chainId = chainNumber(chainIdHex);
  // A chain without a label is shown by its decimal number: `0x89` would give `#137`.
  return CHAIN_LABEL[chainId] ?? `#${chainId}`;
}

const chainSwitchLines = (from: string, to: string): readonly string[] => [
  t('From: {chain}', { chain: chainName(from) }),
  t('To: {chain}', { chain: chainName(to) }),
  t('The site asks the wallet to change its active network.'),
];

const chainNumber = (chainIdHex: string): number => Number.parseInt(chainIdHex, 16);

/**
 * Pages pass the text to be signed as hex. The user sees it decoded. Bytes that aren't text, and text with
 * invisible characters, are shown as hex.
 */
function showMessage(message: string): string {
  // For example, `0x4869` gives the bytes 48 and 69, shown as "Hi". Anything else is encoded as
  // UTF-8 below.
  const hex = /^0x[\da-f]+$/i.test(message) ? message.slice(2) : '';
  const bytes = (hex && parseHex(hex)) || new TextEncoder().encode(message);
  try {
    // `fatal` makes invalid bytes throw instead of turning into replacement characters.
    // `ignoreBOM` keeps a leading byte order mark in the text, so the comparison below can notice
    // it.
    const text = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(bytes);
    if (toPlainText(text) === text) return text;
  } catch {
    // The bytes aren't valid text.
  }
  return `0x${bytesToHex(bytes)}`;
}
