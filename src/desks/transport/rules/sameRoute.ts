/**
 * Tells whether a route begins and ends at one place, ignoring case and extra spaces: ' Navi
 * Mumbai' and 'navi mumbai' match, but two blanks do not.
 */
const plain = (place: string): string => place.trim().toLowerCase().replace(/\s+/g, ' ')

export const sameRoute = (from: string, to: string): boolean =>
  plain(from) !== '' && plain(from) === plain(to)
