/** The forms, popups and pages of the sample account through which contacts subscribe. Things with these ids count their subscribers there. */
export const sources = {
  webform: ['W1', 'W2', 'W3', 'W4', 'W5'],
  popups: ['P1', 'P2', 'P3', 'P4'],
  lps: ['N1', 'N2', 'N3', 'N4', 'N5'],
  landing_page: ['O1', 'O2', 'O3'],
} as const;

type SourceKind = keyof typeof sources;

export interface Source {
  kind: SourceKind;
  id: string;
}
