/*
 * Asks for a store review where one is available, and otherwise resolves without doing anything.
 */
import { isAvailableAsync, requestReview as request } from 'expo-store-review';

export async function requestReview(): Promise<void> {
  if (await isAvailableAsync()) await request();
}
