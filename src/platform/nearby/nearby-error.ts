/**
 * "timeout", "link_lost" and "unconfirmed" tell how a link failed, the others why the phone can't. After "unconfirmed",
 * the other phone may have what was sent.
 */
export type NearbyCode =
  | 'no_bluetooth'
  | 'bluetooth_off'
  | 'not_supported'
  | 'no_permission'
  | 'busy'
  | 'link_lost'
  | 'unconfirmed'
  | 'timeout';

export class NearbyError extends Error {
  override readonly name = 'NearbyError';
  readonly code: NearbyCode;

  constructor(code: NearbyCode) {
    super(`nearby: ${code}`);
    this.code = code;
  }
}
