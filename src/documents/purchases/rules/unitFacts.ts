/** What a piece carries besides its serial number. */
export interface SerialFacts {
  engineNo?: string
  colour?: string
  keyNo?: string
  imei2?: string
}

const FACTS = ['engineNo', 'colour', 'keyNo', 'imei2'] as const

/** The further numbers of the pieces that have any, in the order of their serial numbers. */
export const unitFactsFor = (
  serials: readonly string[],
  facts: Readonly<Record<string, SerialFacts | undefined>>,
): (SerialFacts & { serialNo: string })[] =>
  serials.flatMap((serialNo) => {
    const typed = Object.hasOwn(facts, serialNo) ? facts[serialNo] : undefined
    const given = FACTS.flatMap((fact) => {
      const text = typed?.[fact]?.trim().toUpperCase()
      return text ? [[fact, text] as const] : []
    })
    return given.length > 0 ? [{ serialNo, ...Object.fromEntries(given) }] : []
  })
