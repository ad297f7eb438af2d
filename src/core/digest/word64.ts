/**
 * A 64-bit word is two of 32 bits here, because the engines have no quick integers of 64. This is
 * what a sum of two low halves carries over to the high ones; either addend serves.
 */
export const carry = (sum: number, addend: number) => +(sum >>> 0 < addend >>> 0);
