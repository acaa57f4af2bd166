import { textOf } from '#/billing/textOf'
import { JEWEL_BREAKUP, RATE_LOCK } from './jewelLine'

type Fields = Readonly<Record<string, unknown>> | null | undefined

const BREAKUP: readonly string[] = [...JEWEL_BREAKUP, RATE_LOCK]

const pick = <Value>(
  fields: Readonly<Record<string, Value>> | null | undefined,
  isWanted: (key: string) => boolean,
): Record<string, Value> =>
  Object.fromEntries(Object.entries(fields ?? {}).filter(([key]) => isWanted(key)))

/** The price of such a line came about by weight: nobody typed one. */
export const isWeighed = (fields: Fields): boolean => typeof fields?.['ratePaise'] === 'number'

/** How the price of a line came about. */
export const breakupOf = <Value>(fields: Readonly<Record<string, Value>> | null | undefined) =>
  pick(fields, (key) => BREAKUP.includes(key))

export const withoutBreakup = <Value>(fields: Readonly<Record<string, Value>> | null | undefined) =>
  pick(fields, (key) => !BREAKUP.includes(key))

/** Whether the parts of its price come to this one. */
export function isPriceByWeight(fields: Fields, pricePaise: number | null): boolean {
  const part = (key: (typeof JEWEL_BREAKUP)[number]) => Number(fields?.[key] ?? 0)
  const sum =
    part('metalPaise') +
    part('wastagePaise') +
    part('makingPaise') -
    part('makingDiscPaise') +
    part('stonePaise')
  return isWeighed(fields) && sum === pricePaise
}

const DECIDE_PRICE = [
  'metal',
  'purity',
  'netWt',
  'makingMode',
  'making',
  'wastage',
  'makingDisc',
  'stoneValue',
]

const textIn = (fields: Fields, key: string): string => textOf(fields?.[key])

/** Whether all that decides its price is what it was. */
export const isSameOrnament = (a: Fields, b: Fields): boolean =>
  DECIDE_PRICE.every((key) => textIn(a, key) === textIn(b, key))
