export const digitsOf = (text: string | null | undefined): string => (text ?? '').replace(/\D/g, '')

/** The digits that a typed text looks for; empty where it is no phone number, or part of one. */
export const phoneSought = (typed: string): string =>
  /\p{L}/u.test(typed) ? '' : digitsOf(typed).slice(-10)

/** Whether the typed text is a phone number, or part of one, that somebody has: however either is written. */
export function hasPhone(phone: string | null | undefined, typed: string): boolean {
  const sought = phoneSought(typed)
  return sought !== '' && digitsOf(phone).includes(sought)
}
