/** A typed whole number from 1 to 999,999; null for anything else. */
export function fromQuantity(text: string, digits = 6): number | null {
  const typed = text.trim()
  return /^\d+$/.test(typed) && typed.length <= digits ? Number(typed) || null : null
}
