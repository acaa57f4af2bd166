import { isIsoDate } from '#/billing/calendarDay'
import { rupeesToPaise } from '#/billing/units'

export interface CountedCash {
  day: string
  paise: number
}

/** What this phone remembers of the cash in the drawer at opening. Days are India's, "" is none. */
export interface OpenState {
  countedDay: string
  skippedDay: string
  /** What the server has not got yet, one count for each day. */
  pending: readonly CountedCash[]
}

export const EMPTY_OPEN: OpenState = { countedDay: '', skippedDay: '', pending: [] }

const MOST_PAISE = 2_000_000_000

export const shouldAskOpening = (
  { countedDay, skippedDay }: OpenState,
  today: string,
  allowed: boolean,
): boolean => allowed && today !== countedDay && today !== skippedDay

/** A typed amount; null where it is none, or more than any drawer holds. */
export function openingToPaise(text: string): number | null {
  // A comma may be meant as a point.
  const paise = text.includes(',') ? null : rupeesToPaise(text)
  return paise !== null && paise <= MOST_PAISE ? paise : null
}

/** A day that was counted again has only its last count. */
export const withCount = (state: OpenState, count: CountedCash): OpenState => ({
  ...state,
  pending: [...state.pending.filter(({ day }) => day !== count.day), count],
})

/** The same count: one that was typed meanwhile still has to be sent. */
export const withoutCount = (state: OpenState, { day, paise }: CountedCash): OpenState => ({
  ...state,
  pending: state.pending.filter((count) => count.day !== day || count.paise !== paise),
})

type Fields = Readonly<Record<string, unknown>>

const fieldsOf = (value: unknown): Fields =>
  // An object's fields may be anything.
  typeof value === 'object' && value !== null ? (value as Fields) : {}

const dayOf = (value: unknown): string =>
  typeof value === 'string' && isIsoDate(value) ? value : ''

function countOf(value: unknown): CountedCash[] {
  const { day, paise } = fieldsOf(value)
  const isCount = dayOf(day) !== '' && Number.isSafeInteger(paise) && Number(paise) >= 0
  return isCount ? [{ day: dayOf(day), paise: Number(paise) }] : []
}

/** The kept record; whatever is damaged in it counts as empty. */
export function readOpenState(text: string | null | undefined): OpenState {
  let kept: Fields
  try {
    kept = fieldsOf(JSON.parse(text || 'null'))
  } catch {
    return EMPTY_OPEN
  }
  const { countedDay, skippedDay, pending } = kept
  return {
    countedDay: dayOf(countedDay),
    skippedDay: dayOf(skippedDay),
    // Earlier records held one count by itself.
    pending: (Array.isArray(pending) ? pending : [pending]).flatMap(countOf),
  }
}
