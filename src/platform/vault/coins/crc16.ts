/** CRC-16/XMODEM, high byte first. */
export function crc16(bytes: Uint8Array): Uint8Array {
  let crc = 0;
  for (const byte of bytes) {
    crc ^= byte << 8;
    for (let bit = 0; bit < 8; bit++) crc = crc & 0x8000 ? (crc << 1) ^ 0x1021 : crc << 1;
  }
  // `Uint8Array.of` keeps 8 bits of each value, which drops the bits shifted beyond 16.
  return Uint8Array.of(crc >> 8, crc);
}
