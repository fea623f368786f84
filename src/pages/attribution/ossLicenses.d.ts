/** The packages that the app is made of, by name. Every build writes them: see scripts/licences.cjs. */
export const ossLicenses: Record<string, { name: string; description: string; license: string }>;
