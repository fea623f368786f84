import type { ComponentType } from 'react';

/** The pieces of one family, by the name under which the gallery lists them. */
export type Family = Record<string, ComponentType>;

/** A word that finds no room, and no blank to break at. */
export const long = 'Datenschutzgrundverordnungseinwilligungserklärung';
