type Part = Readonly<Record<string, unknown>> | null | undefined

const SHORTEST = 3

/** Printed, typed and scanned numbers differ in case, spaces, hyphens and leading zeros. */
export const normNo = (text: string | null | undefined): string =>
  (text ?? '')
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '')
    .replace(/^0+/, '')

const isNumber = (value: unknown): value is string =>
  typeof value === 'string' && value.trim() !== ''

/** Every number of a part; the first is the one that lists show. */
export function numbersOf(part: Part): string[] {
  const others = part?.['otherNos']
  return [part?.['partNo'], part?.['oemNo'], ...(Array.isArray(others) ? others : [])].filter(
    isNumber,
  )
}

const hits = (query: string, part: Part, match: (number: string, sought: string) => boolean) => {
  const sought = normNo(query)
  return (
    sought.length >= SHORTEST && numbersOf(part).some((number) => match(normNo(number), sought))
  )
}

export const partNoHit = (query: string, part: Part): boolean =>
  hits(query, part, (number, sought) => number.includes(sought))

export const partNoExact = (query: string, part: Part): boolean =>
  hits(query, part, (number, sought) => number === sought)
