/** Paper in points. */
export const PAGES = {
  A4: { width: 595, height: 842 },
  A5: { width: 420, height: 595 },
  slip: { width: 227, height: 400 },
  small: { width: 244, height: 153 },
} as const
