import { en } from '../../core/text.ts';
import { PaymentRefusal } from '../engine/refusal.ts';

/** Loads a module that reads transactions. A failure is "later", because the transaction may be valid. */
export async function loadCode<File>(load: () => Promise<File>): Promise<File> {
  try {
    return await load();
  } catch (error) {
    throw new PaymentRefusal('later', en('This part of the app needs the internet once.'), error);
  }
}
