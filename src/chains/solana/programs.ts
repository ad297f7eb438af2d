export const SYSTEM_PROGRAM = '11111111111111111111111111111111';
export const TOKEN_PROGRAM = 'TokenkegQfeZyiNwAJbNbGKPFXCWuBvf9Ss623VQ5DA';
/** Token-2022, the newer token program. Its tokens can have extensions, such as a transfer fee. */
export const TOKEN22_PROGRAM = 'TokenzQdBNbLqP5VEhdkAS6EPFLC1PHnBqCXEpPxuEb';
/** Creates the account in which an owner holds a token. */
export const ATA_PROGRAM = 'ATokenGPvbdGVxr1b2hvZbsiqW5xWH25efTNsLJA8knL';

export const isTokenProgram = (program: string | undefined): program is string =>
  program === TOKEN_PROGRAM || program === TOKEN22_PROGRAM;
