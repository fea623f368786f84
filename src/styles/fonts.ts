/** One family for each weight, and never a `fontWeight` beside it: a phone finds the file by the family's name alone. */
export const fonts = {
  regular: 'SourceSansPro-Regular',
  semiBold: 'SourceSansPro-SemiBold',
  bold: 'SourceSansPro-Bold',
  black: 'SourceSansPro-Black',
} as const;
