import { type Field, quantity } from '#/desks/kit/rules/fields'

/** The unit of what has none: cloth is sold in metres, all else in pieces. */
export const DEFAULT_UNIT = 'PCS'

const SIZE = /^\d{1,6}(\.\d{1,3})?$/

/** One to six digits, and up to three decimals. */
export const isMeasure = (text: string): boolean => SIZE.test(text) && Number(text) > 0

/** Metres of a roll or of a cut, or what lies in a bale, above zero. It is sent as it is typed: "12.5". */
export const measure = (
  label: string,
): Field<string, string, 'decimal'> & { readonly isNeeded: false } => {
  const field = quantity(label)
  const read = (raw: string) => {
    const value = field.read(raw)
    return value && !isMeasure(value) ? undefined : value
  }
  return { ...field, read }
}
