import { Share } from 'react-native';

/** Hands a text, such as an address, to the share sheet. */
export const shareText = async (text: string): Promise<void> => void (await Share.share({ message: text }));
