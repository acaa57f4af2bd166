/** A code as the server takes it, however it was copied. */
export const tidyCode = (text: string): string => text.replace(/\s/g, '').toLowerCase()
