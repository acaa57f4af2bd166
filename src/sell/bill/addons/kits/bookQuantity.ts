/** Up to six digits and three decimals, and more than none. */
export const isBookQuantity = (text: string): boolean =>
  /^\d{1,6}(\.\d{1,3})?$/.test(text.trim()) && Number(text) > 0
