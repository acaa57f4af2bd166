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

const wordsOf = (text: string): string =>
  ` ${(text.toLowerCase().match(/[\p{L}\p{M}\p{N}]+/gu) ?? []).join(' ')} `

/** Of two tables that are joined: nobody's allergy may get lost. "Nuts" is more than "peanuts" says. */
export function uniteFlags(
  one: string | null | undefined,
  other: string | null | undefined,
): string {
  const [a, b] = [parseFlag(one), parseFlag(other)]
  const says = (whole: string, part: string) =>
    part === '' || wordsOf(whole).includes(wordsOf(part))
  const allergy = says(a.allergy, b.allergy)
    ? a.allergy
    : says(b.allergy, a.allergy)
      ? b.allergy
      : `${a.allergy} ${b.allergy}`
  return composeFlag(a.jain || b.jain, allergy)
}
