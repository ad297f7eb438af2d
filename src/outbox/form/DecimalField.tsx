import type { ComponentProps } from 'react';
import { TextField } from '../../ui/components/TextField.tsx';
import { takeDecimalKey } from './take-decimal-key.ts';

/** A text field for a decimal number. */
export const DecimalField = ({ value, onChange, ...field }: ComponentProps<typeof TextField>) => (
  <TextField
    {...field}
    value={value}
    onChange={(text) => onChange(takeDecimalKey(value, text))}
    inputMode="decimal"
  />
);
