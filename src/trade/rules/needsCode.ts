/** What a kitchen buys is on none of its bills, and for half of it no code is found. */
export const needsCode = (
  trade: string | null | undefined,
  { notForSale }: { notForSale?: unknown },
): boolean => !(trade === 'restaurant' && notForSale === true)
