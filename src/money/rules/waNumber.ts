/** The number with its country code and no plus sign, or null when the digits make none. */
export function waNumber(phone: string | null | undefined): string | null {
  const typed = (phone ?? '').replace(/\D/g, '')
  const digits = typed.length === 11 && typed.startsWith('0') ? typed.slice(1) : typed
  if (digits.length === 10) return `91${digits}`
  return digits.length >= 11 && digits.length <= 15 ? digits : null
}
