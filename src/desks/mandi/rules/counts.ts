/*
 * Words a count together with its noun: exactly 1 takes the singular and other numbers the plural,
 * so 0 reads "0 sales".
 */
import { trf } from '#/i18n/tr'

export const saleCount = (count: number): string =>
  count === 1 ? trf('{0} sale', count) : trf('{0} sales', count)

export const pattiCount = (count: number): string =>
  count === 1 ? trf('{0} patti', count) : trf('{0} pattis', count)

export const lotCount = (count: number): string =>
  count === 1 ? trf('{0} lot', count) : trf('{0} lots', count)

export const bagCount = (count: number): string =>
  count === 1 ? trf('{0} bag', count) : trf('{0} bags', count)
