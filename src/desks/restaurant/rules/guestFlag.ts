export const GUEST_FLAG_MAX = 80

export interface GuestNeeds {
  jain: boolean
  allergy: string
}

/** What the kitchen reads on every ticket: "JAIN, ALLERGY: peanuts". */
export function composeFlag(jain: boolean, allergy: string): string {
  const clean = allergy
    .replace(/[,\n\r]+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
  const parts = [jain && 'JAIN', clean && `ALLERGY: ${clean}`].filter(Boolean)
  return parts.join(', ').slice(0, GUEST_FLAG_MAX).trim()
}

export function parseFlag(flag: string | null | undefined): GuestNeeds {
  const text = flag?.trim() ?? ''
  const jain = /^JAIN(,|$)/i.test(text)
  const allergy = (jain ? text.replace(/^JAIN,?\s*/i, '') : text).replace(/^ALLERGY:\s*/i, '')
  return { jain, allergy: allergy.trim() }
}

/** What a guest's own record says of what he eats. */
export const flagFromGuest = (
  fields: Readonly<Record<string, unknown>> | null | undefined,
): string => {
  const { foodPref, allergy } = fields ?? {}
  return composeFlag(foodPref === 'jain', typeof allergy === 'string' ? allergy : '')
}

/** Of two tables that are joined: nobody's allergy may get lost. */
export function uniteFlags(
  one: string | null | undefined,
  other: string | null | undefined,
): string {
  const [a, b] = [parseFlag(one), parseFlag(other)]
  const has = (whole: string, part: string) => whole.toLowerCase().includes(part.toLowerCase())
  const allergy = has(a.allergy, b.allergy)
    ? a.allergy
    : has(b.allergy, a.allergy)
      ? b.allergy
      : `${a.allergy} ${b.allergy}`
  return composeFlag(a.jain || b.jain, allergy)
}
