/*
 * Formats a transaction's recipient, value and data as plain text and hands it to Folded, with any
 * children as the explanation.
 */
import type { ReactNode } from 'react';
import type { TxView } from '../chains/evm/decode-call.ts';
import { t } from '../i18n/translate.ts';
import { Folded } from './Folded.tsx';

type Props = Pick<TxView, 'raw'> & { readonly children?: ReactNode };

/** The transaction's raw fields. */
export function RawDetails({ raw, children }: Props) {
  const { to = '(none)', value, data } = raw;
  // Two hex digits make a byte, after the "0x": 10 characters are 4 bytes, and "0x" alone is 0.
  const byteCount = Math.floor((data.length - 2) / 2);
  return (
    <Folded
      text={`to:   ${to}\nvalue: ${value} wei\ndata (${byteCount} bytes):\n${data}`}
      show={{ title: t('Show raw calldata'), label: t('Show raw transaction details') }}
      hide={{ title: t('Hide raw calldata'), label: t('Hide raw transaction details') }}
    >
      {children}
    </Folded>
  );
}
