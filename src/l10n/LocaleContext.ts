import { createContext } from 'react';

/** Another value for each change of the phone's language or clock: a view that reads it renders again, and all that it draws with it. */
export const LocaleContext = createContext('');
