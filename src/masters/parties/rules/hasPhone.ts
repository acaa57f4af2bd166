const digitsOf = (text: string): string => text.replace(/\D/g, '')

/** Whether the typed text is a phone number, or part of one, that somebody has: however either is written. */
export function hasPhone(phone: string | null | undefined, typed: string): boolean {
  const sought = /\p{L}/u.test(typed) ? '' : digitsOf(typed).slice(-10)
  return sought !== '' && digitsOf(phone ?? '').includes(sought)
}
