/** "21:00": two digits each, on the 24-hour clock. */
export const isQuietTime = (text: string): boolean => /^([01]\d|2[0-3]):[0-5]\d$/.test(text)
