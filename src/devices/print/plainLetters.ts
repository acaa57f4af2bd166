const PLAIN: readonly (readonly [RegExp, string])[] = [
  [/₹/g, 'Rs.'],
  // Dashes and the minus sign, single quotes, double quotes.
  [/[\u2010-\u2015\u2212]/g, '-'],
  [/[\u2018-\u201b]/g, "'"],
  [/[\u201c-\u201f]/g, '"'],
  [/…/g, '...'],
]

/** Signs that a keyboard sets by itself and no printer's own letters hold, in those that they have. */
export const plainLetters = (text: string): string =>
  PLAIN.reduce((plain, [sign, letters]) => plain.replace(sign, letters), text)
