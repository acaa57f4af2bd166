import { isValueObject } from '#/trade/rules/cleanTradeFields'

/** How many digits of a code the law asks of this business; 0 while nobody knows its turnover. */
export function hsnDigitsOf(business: unknown): number {
  const profile = isValueObject(business) ? business['gstProfile'] : null
  const digits = isValueObject(profile) ? profile['hsnDigits'] : null
  return typeof digits === 'number' ? digits : 0
}
