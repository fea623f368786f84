// A phone's screen reader finds its way by itself.
import { type ComponentRef, useRef } from 'react';
import type { Text } from 'react-native';

/** For the title of a page: the user begins there. */
export const usePageTitle = () => useRef<ComponentRef<typeof Text>>(null);

/** For the whole app. `covered` tells that something stands above the pages. */
export const useFocusOfPages = (_covered: boolean): void => {};
