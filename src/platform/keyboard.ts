import { Keyboard } from 'react-native';

/** Tells when the system's keyboard has come or gone. */
export function onKeyboard(handler: (isUp: boolean) => void): () => void {
  const listeners = [Keyboard.addListener('keyboardDidShow', () => handler(true)), Keyboard.addListener('keyboardDidHide', () => handler(false))];
  return () => listeners.forEach((listener) => listener.remove());
}
