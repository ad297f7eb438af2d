import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';
import { toPlainText } from '../../core/plain-text.ts';
import { toText } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { asksForSignIn } from './pay-action.ts';

/** A payment that the pay account received. Missing values are empty texts. */
export type PayTransactionRow = {
  readonly id: string;
  readonly date: string;
  readonly amount: string;
  readonly crypto: string;
  readonly status: string;
  readonly type: string;
};

export const buildTransactionsBody = (page = 0): string =>
  `function=get-transactions&pagination=${page}`;

/** Reads a list of payments. The service has several forms of it, older and newer ones. */
export function parseTransactions(answer: unknown): readonly PayTransactionRow[] {
  const source = isRecord(answer) ? (answer.response ?? answer) : null;
  if (!isRecord(source)) return [];
  const rows: unknown = source.rows ?? source.transactions ?? source.data;
  return Array.isArray(rows) ? rows.map(readRow).filter(({ id, date }) => id || date) : [];
}

function readRow(saved: unknown): PayTransactionRow {
  const row = fieldsOf(saved);
  return {
    id: readText(row.id ?? row.transaction_id ?? row.order_id),
    date: readText(row.date ?? row.creation_date ?? row.created_at),
    amount: readText(row.amount ?? row.fiat ?? row.value),
    crypto: readText(row.cryptocurrency ?? row.currency ?? row.crypto),
    status: readText(row.status),
    type: readText(row.type ?? row.resource ?? 'payment'),
  };
}

/** Explains to the user why there is no list. The service puts its error text into different fields. */
export function explainRefusal(text: string): string {
  if (asksForSignIn(text)) return t('Login to your pay account first.');
  const answer = parseJson(text);
  if (!isRecord(answer)) return text ? t(text) : t('Pay is unreachable right now.');
  const { response } = answer;
  const error = (isRecord(response) ? response.error : response) ?? answer.error;
  return typeof error === 'string' && error ? error : t('Pay is unreachable right now.');
}

const readText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? toPlainText(toText(value)) : '';
