import type { ComponentType } from 'react';

/** The pieces of one family, by the name under which the gallery lists them. */
export type Family = Record<string, ComponentType>;
