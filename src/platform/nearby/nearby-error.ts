/**
 * "timeout", "link_lost" and "unconfirmed" mean that a connection failed; the other codes tell why the
 * phone can't connect at all. After "unconfirmed", the other phone may have received the data.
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
