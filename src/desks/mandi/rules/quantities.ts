import { grouped, millisToQtyString } from '#/billing/units'

/** A lot's weights are decimal text in the produce's unit, reckoned in whole thousandths of it. */
export const MANDI_QTY_MAX_MILLI = 99_999_999_999

const QUANTITY = /^(\d{1,8})(?:\.(\d{1,3}))?$/
const DECIMAL = /^(\d+)(?:\.(\d+))?$/
const INTERNATIONAL = /^\d{1,3}(,\d{3})+(\.\d*)?$/
const INDIAN = /^\d{1,2}(,\d{2})*,\d{3}(\.\d*)?$/

/** Thousandths, or null for what is no quantity. */
export function qtyMilli(text: string): number | null {
  const [, whole, decimals = ''] = QUANTITY.exec(text) ?? []
  return whole === undefined ? null : Number(whole) * 1000 + Number(decimals.padEnd(3, '0'))
}

/** The shortest decimal text: "12.5". */
export const milliText = (milli: number): string =>
  `${milli < 0 ? '-' : ''}${millisToQtyString(Math.abs(milli))}`

/** Without the commas between thousands. Others stay, so that the next check refuses them. */
export function plainNumber(typed: string): string {
  const text = typed.trim()
  return INTERNATIONAL.test(text) || INDIAN.test(text) ? text.replaceAll(',', '') : text
}

/** What is wrong with how a quantity is typed; `word` names it in the sentence. */
export function qtyTextProblem(typed: unknown, word: string): string | null {
  const text = typeof typed === 'string' ? plainNumber(typed) : ''
  if (text === '') return `Type the ${word}`
  if (text.startsWith('-')) return `The ${word} must be more than 0`
  if (!/^\d+(\.\d*)?$/.test(text)) return notANumber(word)
  if (/\.\d{4}/.test(text)) return 'Use up to 3 places after the point'
  return /^\d{1,8}(\.|$)/.test(text)
    ? null
    : `The ${word} can have at most 8 digits before the point`
}

export const notANumber = (word: string): string => `Type the ${word} as a number, like 12.5`

/** For the screen: "1,00,000" or "12.500", always with none or three decimals. */
export function qtyShown(text: string | null | undefined): string {
  const [, whole, decimals = ''] = DECIMAL.exec(text?.trim() ?? '') ?? []
  if (whole === undefined) return text ?? ''
  const places = decimals.replace(/0+$/, '')
  return grouped(plainWhole(whole), 'en-IN') + (places && `.${places.padEnd(3, '0').slice(0, 3)}`)
}

/** The plain form of a decimal text, by which two are compared: "012.50" is "12.5". */
export function canon(typed: string): string {
  const text = typed.trim()
  const [, whole, decimals = ''] = DECIMAL.exec(text) ?? []
  if (whole === undefined) return text
  const places = decimals.replace(/0+$/, '')
  return plainWhole(whole) + (places && `.${places}`)
}

/** Kilograms as quintals: only the point moves. */
export function qtlFromKg(text: string): string {
  const [, whole, decimals = ''] = DECIMAL.exec(text.trim()) ?? []
  if (whole === undefined) return text
  const digits = plainWhole(whole).padStart(3, '0')
  return canon(`${digits.slice(0, -2)}.${digits.slice(-2)}${decimals}`)
}

const plainWhole = (digits: string): string => digits.replace(/^0+(?=\d)/, '')
