import type { Shop } from '../../frame/shop'
import { fieldOf } from '../reports/trade/billFacts'
import { type Enrolled, enrolments } from './enrolments'
import { isDayPass, plans } from './plans'

const whose = (one: Enrolled): string =>
  [one.contactId, one.section, fieldOf(one, 'studentName'), fieldOf(one, 'accountNo')]
    .join()
    .toLowerCase()

/**
 * Tells whether a pack was followed by another one. Of two that ran beside each other, as a trainer's beside the gym's,
 * nobody knows which of them a new one follows: both go on being asked about.
 */
export function followedPacks({ whole }: Shop): (pack: Enrolled) => boolean {
  const passes = new Set(
    plans(whole)
      .list()
      .flatMap((plan) => (isDayPass(plan) ? plan.id : [])),
  )
  const packs = enrolments(whole)
    .list()
    .filter(({ status, feePlanId }) => status !== 'CANCELLED' && !passes.has(feePlanId))
  const byMember = Map.groupBy(packs, whose)
  return (pack) => {
    const { id, startOn, validTill } = pack
    const others = byMember.get(whose(pack))?.filter((one) => one.id !== id) ?? []
    const isAfter = (one: Enrolled) => validTill !== null && one.startOn >= validTill
    const isBefore = (one: Enrolled) => one.validTill !== null && one.validTill <= startOn
    return others.some(isAfter) && others.every((one) => isAfter(one) || isBefore(one))
  }
}
