import { en } from '../../core/text.ts';
import { PaymentRefusal } from '../engine/refusal.ts';

/** Loads a file that reads transactions. Its absence says nothing about the transaction. */
export async function loadCode<File>(load: () => Promise<File>): Promise<File> {
  try {
    return await load();
  } catch (error) {
    throw new PaymentRefusal('later', en('This part of the app needs the network once.'), error);
  }
}
