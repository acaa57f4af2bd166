/*
 * Takes a unit from AVAILABLE to BOOKED to POSSESSED, with cancelling as the way back from BOOKED.
 * The zod schemas check the form of the input. The functions then read the stored unit, refuse
 * what breaks a rule and write last, because each refusal ends the call. A price change, a booking
 * and a cancellation also touch the stages through the schedule module, and followUnit runs once
 * new details or a new completion day are stored.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { DESK_RULES } from '#/billing/ruleOverrides'
import { mayOverrideRule, overrideReasonOk } from '#/billing/ruleRefusal'
import { REALTY_KINDS } from '#/desks/realty/rules/stages'
import { STATES } from '#/masters/parties/rules/states'
import { affordableProblems, isHome } from '#/desks/realty/rules/unitTax'
import { nameOfUnit } from '#/desks/realty/rules/unitWords'
import type { Call } from '../../frame/area'
import { day, paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { refuseDayToCome } from '../documents/dayToCome'
import { contacts } from '../parties/parties'
import { clearSchedule, scheduleInput, spreadAnew, writeSchedule } from './schedule'
import { followUnit } from './stageBills'
import { bearsGst, gstOnBill, issuedBillOf } from './tax'
import { type SavedUnit, stagesOf, type Unit, units } from './units'
import { tellAccountant } from '../settings/rulesSetAside'

const MOST_SQFT_X100 = 100_000_000

export const unitInput = z.object({
  projectName: text(80),
  unitNo: text(20),
  kind: z.enum(REALTY_KINDS),
  agreementPaise: paise.min(1),
  block: words(30).optional(),
  floor: words(10).optional(),
  carpetSqftX100: z.int().min(1).max(MOST_SQFT_X100).nullish(),
  ratePerSqftPaise: paise.min(1).nullish(),
  affordable: z.boolean(),
  metro: z.boolean(),
  amongHomes: z.boolean().optional(),
  siteStateCode: words(2)
    .refine((code) => !code || STATES.some(([known]) => known === code))
    .optional(),
  affordableReason: words(160).optional(),
  reraNo: words(40).optional(),
  notes: words(300).optional(),
})
/**
 * A field left out means no change. Zod drops keys it does not know, so status, buyer and days
 * cannot be set through this.
 */
export const unitChange = unitInput.partial()

type Who = Pick<Call, 'shop' | 'user' | 'log'>

/** What decides whether a flat is sold with less GST than others. */
const DECIDES = [
  'kind',
  'agreementPaise',
  'carpetSqftX100',
  'affordable',
  'metro',
  'affordableReason',
] as const

/** A flat that does not qualify is sold as affordable by whoever answers for it alone, with a reason. */
function checkAffordable({ shop, user, log }: Who, before: Unit | null, after: Unit): void {
  const problems = after.affordable ? affordableProblems(after) : []
  // A unit let through once is not asked about again while these fields stay equal: a change of
  // notes passes for any role, but a carpet area going from 60000 to 65000 is checked anew. A new
  // unit has no earlier state, so it is always checked.
  const isAsBefore = before !== null && DECIDES.every((field) => before[field] === after[field])
  if (problems.length === 0 || isAsBefore) return
  if (!mayOverrideRule(user.role)) {
    refuse(
      403,
      'NOT_AFFORDABLE',
      'This unit does not qualify as affordable housing. Only the owner or an admin can go on, with a reason.',
    )
  }
  // The role alone is not enough: an owner without a proper reason is refused too.
  const { affordableReason: reason } = after
  if (!reason || !overrideReasonOk(reason)) {
    refuse(
      422,
      'REASON_NEEDED',
      'This unit does not qualify as affordable housing. Write why you go on, in at least 10 letters.',
    )
  }
  tellAccountant(shop, DESK_RULES.affordable, { reason, about: nameOfUnit(after) })
  log({
    summary: `sold a unit as affordable housing against the rule: ${reason}`,
    subject: nameOfUnit(after),
  })
}

/** One flat must not be sold twice. */
function checkName(shop: Shop, id: string | null, unit: Unit): void {
  // Null and an empty text count as equal, and so do "A-1" and "a-1"; spaces and hyphens still
  // make a difference.
  const same = (a: string | null, b: string | null) =>
    (a ?? '').toLowerCase() === (b ?? '').toLowerCase()
  const other = units(shop.whole)
    .list()
    .find(
      (one) =>
        one.id !== id &&
        same(one.projectName, unit.projectName) &&
        same(one.block, unit.block) &&
        same(one.unitNo, unit.unitNo),
    )
  if (other) refuse(409, 'UNIT_EXISTS', `${nameOfUnit(other)} is there already.`)
}

/**
 * Runs before checkAffordable, so a unit that is no home is stored as not affordable instead of
 * being refused, and no reason stays behind without its claim.
 */
const withoutLostReason = (unit: Unit): Unit => {
  const affordable = unit.affordable && isHome(unit)
  return { ...unit, affordable, affordableReason: affordable ? unit.affordableReason : null }
}

export function createUnit(
  shop: Shop,
  who: Who,
  { carpetSqftX100, ratePerSqftPaise, ...sent }: z.output<typeof unitInput>,
): SavedUnit {
  // The order matters: what was sent replaces the nulls above it, while status, buyer and days
  // come after it and always start empty.
  const unit = withoutLostReason({
    block: null,
    floor: null,
    siteStateCode: null,
    affordableReason: null,
    reraNo: null,
    notes: null,
    ...sent,
    carpetSqftX100: carpetSqftX100 ?? null,
    ratePerSqftPaise: ratePerSqftPaise ?? null,
    status: 'AVAILABLE',
    buyerContactId: null,
    bookedOn: null,
    completionOn: null,
    possessionOn: null,
  })
  checkName(shop, null, unit)
  checkAffordable(who, null, unit)
  return units(shop).add(unit)
}

export function changeUnit(
  shop: Shop,
  who: Who,
  id: string,
  changes: z.output<typeof unitChange>,
): SavedUnit {
  const before = units(shop).get(id)
  // An undefined value would wipe the stored one when spread, so it is dropped. Null is kept,
  // which is how a carpet area is cleared.
  const given = Object.fromEntries(Object.entries(changes).filter(([, v]) => v !== undefined))
  const after = withoutLostReason({ ...before, ...given })
  checkName(shop, id, after)
  checkAffordable(who, before, after)
  const saved = units(shop).replace(id, after)
  if (saved.agreementPaise !== before.agreementPaise) spreadAnew(shop, saved)
  // Gets only the id, so it has to come after the unit and its newly spread stages are stored.
  followUnit(shop, id)
  return saved
}

export const bookingInput = z.object({
  buyerContactId: text(100),
  bookedOn: day,
  stages: scheduleInput,
})

export function bookUnit(
  shop: Shop,
  id: string,
  { buyerContactId, bookedOn, stages }: z.output<typeof bookingInput>,
): void {
  const unit = units(shop).get(id)
  if (unit.status !== 'AVAILABLE') {
    refuse(409, 'UNIT_BOOKED', `${nameOfUnit(unit)} is booked already.`)
  }
  // The result is not used: the call is there to check the buyer before anything is written.
  contacts(shop).get(buyerContactId)
  units(shop).change(id, { status: 'BOOKED', buyerContactId, bookedOn })
  writeSchedule(shop, unit, stages)
}

/**
 * The gate for whatever needs a running booking; its refusal tells a unit not yet booked from one
 * already handed over.
 */
function bookedUnit(shop: Shop, id: string): SavedUnit {
  const unit = units(shop).get(id)
  if (unit.status === 'BOOKED') return unit
  const sentence =
    unit.status === 'AVAILABLE' ? 'This unit is not booked.' : 'This unit is handed over already.'
  return refuse(409, 'NOT_BOOKED', sentence)
}

export function changeSchedule(
  shop: Shop,
  id: string,
  schedule: z.output<typeof scheduleInput>,
): void {
  writeSchedule(shop, bookedUnit(shop, id), schedule)
}

export function cancelBooking(shop: Shop, id: string): void {
  bookedUnit(shop, id)
  clearSchedule(shop, id)
  // The completion day is not reset, so it still holds for the next buyer.
  units(shop).change(id, { status: 'AVAILABLE', buyerContactId: null, bookedOn: null })
}

/** Null takes a day back that was written down by mistake: until there is a certificate, GST is due. */
export function completeUnit(shop: Shop, id: string, on: string | null): void {
  const unit = bookedUnit(shop, id)
  if (on) refuseDayToCome(shop, on)
  // All stages are looked at before the day is stored. With an untaxed bill of the 10th, the 15th
  // is refused and the 10th itself passes; null is refused whatever the bill's day. Plots are
  // exempt, and drafts do not count.
  for (const stage of stagesOf(shop, id)) {
    const bill = issuedBillOf(shop, stage)
    // Who was not registered had no GST to bill.
    const isUntaxed = bill !== null && bearsGst(bill) && gstOnBill(bill).treatment === 'OUTSIDE'
    if (unit.kind !== 'PLOT' && isUntaxed && (!on || indiaDay(bill.invoiceDate) < on)) {
      refuse(
        409,
        'BILLED_WITHOUT_GST',
        `Bill ${bill.invoiceNumber} has no GST, as of a complete building. Cancel it before you move the day past it.`,
      )
    }
  }
  units(shop).change(id, { completionOn: on })
  followUnit(shop, id)
}

export function handOver(shop: Shop, id: string, on: string): void {
  const { bookedOn } = bookedUnit(shop, id)
  refuseDayToCome(shop, on)
  if (bookedOn && on < bookedOn) {
    refuse(422, 'BEFORE_BOOKING', 'The unit was booked after that day.')
  }
  // Stricter than isBilled: a stage whose bill is still a draft counts as open. The first one in
  // order of number is named, and a unit without stages passes.
  const open = stagesOf(shop, id).find(
    (stage) => !stage.billedBefore && issuedBillOf(shop, stage) === null,
  )
  if (open) {
    refuse(409, 'STAGE_OPEN', `"${open.label}" is not billed yet. Issue its bill first.`)
  }
  // After this bookedUnit refuses the unit, so its schedule, booking and completion day can no
  // longer be changed here.
  units(shop).change(id, { status: 'POSSESSED', possessionOn: on })
}
