import { b64decodeBytes } from '../../core/bytes.ts';
import { bytesBits, type Cell, cell, hashCell, parseBoc, uintBits } from './cell.ts';

/** A transfer by the wallet contract. Times are in seconds. */
type TonTransfer = {
  /** The account hash of the sender. */
  readonly from: Uint8Array;
  readonly to: Uint8Array;
  readonly valueNano: bigint;
  /** True if the money is returned when no contract accepts it. */
  readonly bounce: boolean;
  readonly seqno: bigint;
  /** The contract refuses the message after this time. */
  readonly timeoutSec: number;
};

/** The public code of the wallet contract, version 4. */
const CODE =
  'te6ccgECFAEAAtQAART/APSkE/S88sgLAQIBIAIDAgFIBAUE+PKDCNcYINMf0x/THwL4I7vyZO1E0NMf0x/T//QE0VFDuvKhUVG68qIF+QFUEGT5EPKj+AAkpMjLH1JAyx9SMMv/UhD0AMntVPgPAdMHIcAAn2xRkyDXSpbTB9QC+wDoMOAhwAHjACHAAuMAAcADkTDjDQOkyMsfEssfy/8QERITAubQAdDTAyFxsJJfBOAi10nBIJJfBOAC0x8hghBwbHVnvSKCEGRzdHK9sJJfBeAD+kAwIPpEAcjKB8v/ydDtRNCBAUDXIfQEMFyBAQj0Cm+hMbOSXwfgBdM/yCWCEHBsdWe6kjgw4w0DghBkc3RyupJfBuMNBgcCASAICQB4AfoA9AQw+CdvIjBQCqEhvvLgUIIQcGx1Z4MesXCAGFAEywUmzxZY+gIZ9ADLaRfLH1Jgyz8gyYBA+wAGAIpQBIEBCPRZMO1E0IEBQNcgyAHPFvQAye1UAXKwjiOCEGRzdHKDHrFwgBhQBcsFUAPPFiP6AhPLassfyz/JgED7AJJfA+ICASAKCwBZvSQrb2omhAgKBrkPoCGEcNQICEekk30pkQzmkD6f+YN4EoAbeBAUiYcVnzGEAgFYDA0AEbjJftRNDXCx+AA9sp37UTQgQFA1yH0BDACyMoHy//J0AGBAQj0Cm+hMYAIBIA4PABmtznaiaEAga5Drhf/AABmvHfaiaEAQa5DrhY/AAG7SB/oA1NQi+QAFyMoHFcv/ydB3dIAYyMsFywIizxZQBfoCFMtrEszMyXP7AMhAFIEBCPRR8qcCAHCBAQjXGPoA0z/IVCBHgQEI9FHyp4IQbm90ZXB0gBjIywXLAlAGzxZQBPoCFMtqEssfyz/Jc/sAAgBsgQEI1xj6ANM/MFIkgQEI9Fnyp4IQZHN0cnB0gBjIywXLAlAFzxZQA/oCE8tqyx8Syz/Jc/sAAAr0AMntVA==';
const WALLET_ID = 698_983_191;
/** The send mode: the fee is paid in addition to the amount, and errors while sending are ignored. */
const MODE = 3;

const NO_ADDRESS = '00';
const addressBits = (accountHash: Uint8Array) => `100${uintBits(0, 8)}${bytesBits(accountHash)}`;

/** The initial state of a wallet: its contract, sequence number 0, its public key, and no plugins. */
const stateInit = (publicKey: Uint8Array): Cell => {
  const data = cell(`${uintBits(0, 32)}${uintBits(WALLET_ID, 32)}${bytesBits(publicKey)}0`);
  return cell('00110', parseBoc(b64decodeBytes(CODE)), data);
};

/** The account hash for a public key. */
export const tonStateInitHash = (publicKey: Uint8Array): Uint8Array =>
  hashCell(stateInit(publicKey));

/** The body of the message. The wallet core signs its hash. */
export const buildTonSigningMessage = (transfer: TonTransfer): Cell =>
  cell(
    [
      uintBits(WALLET_ID, 32),
      uintBits(transfer.timeoutSec, 32),
      uintBits(transfer.seqno, 32),
      uintBits(0, 8),
      uintBits(MODE, 8),
    ].join(''),
    buildPayment(transfer),
  );

export const buildTonBody = ({ bits, refs }: Cell, signature: Uint8Array): Cell =>
  cell(bytesBits(signature) + bits, ...refs);

/**
 * The external message with the signed body. The first message of an account also contains the wallet
 * contract.
 */
export const buildTonExternal = (from: Uint8Array, body: Cell, newOwner?: Uint8Array): Cell => {
  const head = `10${NO_ADDRESS}${addressBits(from)}${uintBits(0, 4)}`;
  return newOwner ? cell(`${head}111`, stateInit(newOwner), body) : cell(`${head}01`, body);
};

/** The normalized hash of the message (TEP-467), which leaves out the contract. */
export const tonMessageHash = (from: Uint8Array, body: Cell): Uint8Array =>
  hashCell(buildTonExternal(from, body));

/**
 * Like `tonMessageHash`, if only the hash of the body is known. Works only for bodies that this app has
 * built.
 */
export const tonMessageHashOf = (from: Uint8Array, bodyHash: Uint8Array): Uint8Array =>
  tonMessageHash(from, { ...cell(''), known: { hash: bodyHash, depth: 1 } });

function buildPayment({ to, valueNano, bounce }: TonTransfer): Cell {
  const size = Math.ceil(valueNano.toString(16).length / 2);
  return cell(
    [
      // An internal message, without instant hypercube routing, not bounced.
      `01${bounce ? 1 : 0}0`,
      NO_ADDRESS,
      addressBits(to),
      uintBits(size, 4) + uintBits(valueNano, 8 * size),
      // No other currencies. Fees and times are 0, because the chain sets them.
      uintBits(0, 1 + 4 + 4 + 64 + 32),
      // Neither a contract nor a comment.
      '00',
    ].join(''),
  );
}
