/** What one address holds, in base units; both are what is left, not what ever came in. */
export type Funds = { readonly confirmed: number; readonly unconfirmed: number };

export type FundsBook = ReturnType<typeof createFundsBook>;

/** The addresses of one coin. A new one holds play money until a test says otherwise. */
export function createFundsBook(playAmount: number) {
  const book = new Map<string, Funds>();
  let firstFunds: Funds = { confirmed: playAmount, unconfirmed: 0 };
  return {
    fundsOf(address: string): Funds {
      const funds = book.get(address) ?? firstFunds;
      book.set(address, funds);
      return funds;
    },
    setFunds(address: string, confirmed: number, unconfirmed = 0): void {
      book.set(address, { confirmed, unconfirmed });
    },
    /** What addresses hold that nobody asked about yet. */
    setPlayAmount(amount: number): void {
      firstFunds = { confirmed: amount, unconfirmed: 0 };
    },
  };
}
