/**
 * Takes 1 to 20 letters, digits or hyphens, ignoring spaces around them.
 */
export const isChequeNumber = (text: string): boolean => /^[A-Z0-9-]{1,20}$/i.test(text.trim())
