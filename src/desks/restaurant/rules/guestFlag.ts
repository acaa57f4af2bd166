/** What is typed for one table. Of joined tables it is longer: no allergy is cut off. */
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
  return parts.join(', ')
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

/** Stands between the allergies of joined tables; commas are the flag's own. */
const AND = ' + '

/**
 * Of two tables that are joined: nobody's allergy may get lost. Only the very same one is told once, since
 * whoever may not have milk eats more than "coconut milk" says.
 */
export function uniteFlags(
  one: string | null | undefined,
  other: string | null | undefined,
): string {
  const [a, b] = [parseFlag(one), parseFlag(other)]
  const all = new Map<string, string>()
  for (const allergy of [a, b].flatMap((needs) => needs.allergy.split(AND))) {
    const same = allergy.trim().toLowerCase()
    if (same && !all.has(same)) all.set(same, allergy)
  }
  return composeFlag(a.jain || b.jain, [...all.values()].join(AND))
}
