/** The states in which a transfer can't be claimed or paid any more. */
export const OVER_STATUSES: readonly string[] = [
  'delivered',
  'failed',
  'expired',
  'cancelled',
  'declined',
];
