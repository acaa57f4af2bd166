/*
 * Decides whether a fee plan may be saved and whether it runs for a fixed term. The checks run in
 * order and the first one that fails gives the message, so a plan with several mistakes shows them
 * one at a time; null means it can be saved.
 */
import { trk } from '#/i18n/tr'
import { isDay } from '#/sell/bill/rules/instalments'
import type { FeePlanBody } from './enrolment'

const PACK_DAYS_MAX = 3660
const SESSIONS_MAX = 1000

const SESSIONS_WORDS = trk(
  'Sessions go with a pack (give it days) or a one-time fee, as a whole number.',
)

/**
 * Fractions and NaN fail here as well, since neither is a whole number.
 */
const isWithin = (value: number, most: number): boolean =>
  Number.isInteger(value) && value >= 1 && value <= most

type Days = Pick<FeePlanBody, 'section' | 'cycle' | 'termFrom' | 'termTill'>

/** Everybody on it ends on one day, whenever they came. */
export const isTermPlan = ({ section, cycle, termFrom, termTill }: Days): boolean =>
  section === 'coaching' && cycle === 'ONE_TIME' && isDay(termFrom) && isDay(termTill)

/** What keeps a fee plan from being saved. */
export function planProblem(plan: Omit<FeePlanBody, 'name' | 'pricePaise'>): string | null {
  const { cycle, durationDays, sessions, termFrom, termTill } = plan
  if (durationDays !== null && !isWithin(durationDays, PACK_DAYS_MAX)) {
    return trk('A pack has 1 to 3660 days. Leave the days empty for a plan that is no pack.')
  }
  if (sessions !== null) {
    // Eight sessions on a monthly plan need days; on a one-time fee they may stand alone.
    const goes = durationDays !== null || cycle === 'ONE_TIME'
    if (!goes || !isWithin(sessions, SESSIONS_MAX)) return SESSIONS_WORDS
  }
  if (Boolean(termFrom) !== Boolean(termTill)) {
    return trk('Choose both days of the term, or none of them.')
  }
  // Days written year first compare rightly as text, and a term of one day passes.
  if (termFrom && termTill && termTill < termFrom) return trk('The term ends before it starts.')
  if ((plan.joiningServiceItemId === null) !== (plan.joiningFeePaise === null)) {
    return trk('A joining fee needs both: the service that it is billed on, and its amount.')
  }
  return null
}
