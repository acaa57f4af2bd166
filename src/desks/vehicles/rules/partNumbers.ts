import { bareNumber } from '#/billing/bareNumber'

type Part = Readonly<Record<string, unknown>> | null | undefined

const SHORTEST = 3
const MOST_OTHERS = 20

/** Printed, typed and scanned numbers differ in case, spaces, hyphens and leading zeros. */
export const normNo = (text: string | null | undefined): string =>
  bareNumber(text).replace(/^0+/, '')

const isNumber = (value: unknown): value is string =>
  typeof value === 'string' && value.trim() !== ''

/** Every number of a part; the first is the one that lists show. */
export function numbersOf(part: Part): string[] {
  const others = part?.['otherNos']
  return [part?.['partNo'], part?.['oemNo'], ...(Array.isArray(others) ? others : [])].filter(
    isNumber,
  )
}

/** What a search asks for among the numbers that `normNo` gives; null when it is too short for one. */
export function soughtNo(query: string): string | null {
  const sought = normNo(query)
  return sought.length >= SHORTEST ? sought : null
}

export function partNoExact(query: string, part: Part): boolean {
  const sought = soughtNo(query)
  return sought !== null && numbersOf(part).some((number) => normNo(number) === sought)
}

/** What was typed finds a part by any piece of its numbers. */
export function partNoHit(query: string, part: Part): boolean {
  const sought = soughtNo(query)
  return sought !== null && numbersOf(part).some((number) => normNo(number).includes(sought))
}

/** "Other numbers" as typed, between commas. */
export const splitNos = (text: string): string[] =>
  [...new Set(text.split(',').map((number) => number.trim()))].filter(Boolean).slice(0, MOST_OTHERS)
