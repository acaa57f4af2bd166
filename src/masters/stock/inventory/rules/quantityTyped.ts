/** What a quantity field keeps of a key: digits and points. */
export const quantityTyped = (text: string): string => text.replace(/[^\d.]/g, '')
