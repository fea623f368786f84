import { createContext, useContext } from 'react';
import { useTheme } from '../../styles/theme';

/** The colour of the page around, where it isn't the usual one. */
export const PageColor = createContext<string | undefined>(undefined);

/** For what must cover the content behind it, such as a bar over a list. */
export function usePageColor(): string {
  const { colors } = useTheme();
  return useContext(PageColor) ?? colors.cloud_bunker;
}
