/*
 * Decides whether a typed booking can be sent, and if not, which single message to show. The
 * checks run from the top of the form to its end and stop at the first fault, so later ones may
 * rely on earlier ones having passed. Nothing is converted for sending here; the typed strings are
 * only judged, with the help of the rules for times, goods and plans.
 */
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trf } from '#/i18n/tr'
import { isBadPlan, type PlanRow, TIME_ASK, type TimeBoxes } from './fields'
import { type ChargeRow, chargeBad, type GoodsRow, hasBadQuantity, hasBadVendor } from './goods'
import { GRACE_HOURS_MAX } from './rental'
import { timeIn } from './times'

export interface Problem {
  title: string
  text: string
}

/** A booking as it is typed. */
export interface TypedRental {
  customer: PartyPick | null
  out: TimeBoxes
  back: TimeBoxes
  graceHours: string
  goods: readonly GoodsRow[]
  plan: readonly PlanRow[]
  idProofType: string
  idProofLast4: string
  charges: readonly ChargeRow[]
}

/**
 * An empty box counts as 0, while "1.5", "-1" or letters give null. Since 0 is a good answer,
 * callers have to compare with null and not test for truth.
 */
export const graceOf = (typed: string): number | null => {
  const hours = Number(typed.trim() || '0')
  return Number.isInteger(hours) && hours >= 0 && hours <= GRACE_HOURS_MAX ? hours : null
}

const amountAsk = () => tr('Write a rupee amount like 500 or 500.50.')

/** The first thing that stops a booking, in the order of the form. */
export function rentalProblem(typed: TypedRental): Problem | null {
  const { customer, out, back, goods, plan, idProofType, idProofLast4, charges } = typed
  if (!customer) return { title: tr('Choose a customer'), text: tr('Pick who takes the goods.') }
  const [outAt, backAt] = [timeIn(out.day, out.clock), timeIn(back.day, back.clock)]
  if (!outAt || !backAt) return { title: tr('Check the times'), text: tr(TIME_ASK) }
  // Comparing the strings is enough, because timeIn writes both in the same layout with the same
  // +05:30 offset. Equal times are refused too.
  if (backAt <= outAt) {
    return {
      title: tr('Check the times'),
      text: tr('The due-back time must be after it goes out'),
    }
  }
  if (graceOf(typed.graceHours) === null) {
    return { title: tr('Check the grace hours'), text: trf('Write 0 to {0}.', GRACE_HOURS_MAX) }
  }
  if (goods.length === 0) return { title: tr('Nothing goes out yet'), text: tr('Pick an item') }
  if (goods.some(hasBadQuantity)) {
    return { title: tr('Check the items'), text: tr('Type the quantities as numbers') }
  }
  if (goods.some(hasBadVendor)) {
    return {
      title: tr('Check the items'),
      text: tr('Say which vendor charges that cost, or leave the cost out'),
    }
  }
  if (plan.some(isBadPlan)) {
    return {
      title: tr('Check the instalments'),
      text: tr('Each instalment needs a day and an amount'),
    }
  }
  // Without a chosen type this check is skipped. With one, four letters or digits in either case
  // are needed after trimming: " ab12 " passes, "12" does not.
  if (idProofType !== '' && !/^[0-9A-Z]{4}$/i.test(idProofLast4.trim())) {
    return {
      title: tr('Check the ID proof'),
      text: tr('Give the ID proof type and its last 4 characters, or neither'),
    }
  }
  return charges.some(chargeBad) ? { title: tr('Check the amount'), text: amountAsk() } : null
}
