import type * as phone from './languages';

export const preferredLanguages: typeof phone.preferredLanguages = () => [...navigator.languages];
