import { rupeesToPaise } from './units'

const INDIAN = /^\d{1,3}(,\d{2})*,\d{3}$/
const THOUSANDS = /^\d{1,3}(,\d{3})+$/

/** A typed amount without the commas that group its digits; any other comma stays. */
export function plainAmount(text: string): string {
  const typed = text.trim()
  const [whole = ''] = typed.split('.')
  return INDIAN.test(whole) || THOUSANDS.test(whole)
    ? whole.replaceAll(',', '') + typed.slice(whole.length)
    : typed
}

/** Typed rupees in paise: null for nothing, and for what is no amount. */
export function amountOf(text: string): number | null {
  const plain = plainAmount(text)
  // "12,50" is twelve and a half to whoever types it so, and would be read as 1250.
  return plain.includes(',') ? null : rupeesToPaise(plain)
}
