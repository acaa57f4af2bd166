const INTERNATIONAL = /^[1-9]\d{6,14}$/
const INDIAN = /^(?:0|91)?([6-9]\d{9})$/

/** The number as "+" and its digits, however it was typed; only India's may leave out their "+". */
export function toE164(text: string): string | null {
  const typed = text.trim()
  const digits = typed.replace(/\D/g, '')
  if (typed.startsWith('+')) return INTERNATIONAL.test(digits) ? `+${digits}` : null
  const number = INDIAN.exec(digits)?.[1]
  return number ? `+91${number}` : null
}

export const looksLikePhone = (text: string): boolean =>
  !text.includes('@') && toE164(text) !== null
