/** "bluetooth_off", "not_supported", "no_permission", "busy", "timeout" or "link_lost". */
export class NodeError extends Error {
  override readonly name = 'NodeError';
  readonly code: string;

  constructor(code: string) {
    super(`meshtastic: ${code}`);
    this.code = code;
  }
}
