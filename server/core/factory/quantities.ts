/*
 * Turns typed quantities into thousandths and thousandths back into text with three decimals.
 */
import { quantity } from '../../frame/input'
import { signedMillis } from '../stock/stock'

/** A quantity above zero, in thousandths. */
export const someMillis = quantity
  .transform((text) => signedMillis(text) ?? 0)
  .refine((millis) => millis > 0, 'Give the quantity as a number above zero, up to 3 decimals')

/** "12.500" */
export function threeDecimals(millis: number): string {
  // Padding to four digits leaves one before the point: 5 gives 0005, then 0.005.
  const digits = String(Math.abs(millis)).padStart(4, '0')
  return `${millis < 0 ? '-' : ''}${digits.slice(0, -3)}.${digits.slice(-3)}`
}
