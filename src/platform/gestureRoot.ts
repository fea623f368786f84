/** Stands around the whole app: a phone follows gestures within it only. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
