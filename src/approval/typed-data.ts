import type { TxArg } from '../chains/evm/decode-call.ts';
import { isRecord } from '../core/parse.ts';
import { t } from '../i18n/translate.ts';
import { nameOf, openSignedData, type SignedData, textOf } from './deal/signed-data.ts';

/** Lists the signed fields of typed data (EIP-712) for the approval sheet. */
export function describeTypedData(json: string) {
  const data = openSignedData(json);
  return { primaryType: data.primaryType, domain: data.domain, fields: listFields(data) };
}

const MOST_FIELDS = 300;
const MOST_DEPTH = 20;

/** The signed fields in their order. The fields of records and lists are children. */
function listFields({ message, types }: SignedData): readonly TxArg[] {
  let shownCount = 0;
  let missingCount = 0;

  function listStruct(type: string, value: unknown, depth: number): TxArg[] {
    const fields = Object.hasOwn(types, type) ? types[type] : null;
    if (!Array.isArray(fields) || !isRecord(value)) return [];
    return fields
      .filter(isRecord)
      .map((field) => ({ name: nameOf(field.name), type: nameOf(field.type) }))
      .flatMap((field) => describe(field.name, value[field.name], field.type, depth));
  }

  function describe(name: string, value: unknown, type: string, depth: number): TxArg[] {
    if (shownCount === MOST_FIELDS || depth > MOST_DEPTH) {
      missingCount++;
      return [];
    }
    shownCount++;
    const itemType = /^(.+)\[\d*\]$/.exec(type)?.[1];
    const children =
      itemType !== undefined && Array.isArray(value)
        ? value.flatMap((item, at) => describe(`#${at + 1}`, item, itemType, depth + 1))
        : listStruct(type, value, depth);
    const isLeaf = itemType === undefined && !Object.hasOwn(types, type);
    const words = isLeaf ? spellLine(textOf(value) ?? JSON.stringify(value) ?? '') : '';
    // Without quotation marks the page's words could pass for the app's own.
    const text = type === 'string' && isLeaf ? `“${words}”` : words;
    return [{ name: spellLine(name), type, value: text, isAddress: type === 'address', children }];
  }

  const fields = listStruct(message.type ?? '', message.value, 0);
  if (missingCount === 0) return fields;
  const missing = t('{count} more', { count: String(missingCount) });
  return [...fields, { name: '…', type: '', value: missing, isAddress: false, children: [] }];
}

/** Like `spellOut`, for texts that stand on one line. */
const spellLine = (text: string): string => spellOut(text).replaceAll('\n', '\\n');

/**
 * Shows invisible characters as escapes, because some of them can make 0001 look like 1000. Line breaks
 * stay.
 */
export const spellOut = (text: string): string =>
  text.replace(/[^\P{C}\n]|[\u2028\u2029]/gu, (sign) => {
    const code = sign.codePointAt(0) ?? 0;
    return `\\u${code > 0xffff ? `{${code.toString(16)}}` : code.toString(16).padStart(4, '0')}`;
  });
