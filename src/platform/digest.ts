import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';

/** Names a secret without telling it. */
export const digest = (secret: string): Promise<string> => digestStringAsync(CryptoDigestAlgorithm.SHA256, secret);
