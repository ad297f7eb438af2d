/** "timeout" and "link_lost" are this layer's own; the others tell why the phone can't. */
export type NearbyCode =
  | 'no_bluetooth'
  | 'bluetooth_off'
  | 'not_supported'
  | 'no_permission'
  | 'busy'
  | 'link_lost'
  | 'timeout';

export class NearbyError extends Error {
  override readonly name = 'NearbyError';
  readonly code: NearbyCode;

  constructor(code: NearbyCode) {
    super(`nearby: ${code}`);
    this.code = code;
  }
}
