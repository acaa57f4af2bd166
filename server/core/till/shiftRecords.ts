import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { moneyAccounts } from '../banking/accounts'

export interface Shift {
  status: 'OPEN' | 'CLOSED'
  stationName: string
  /** The install that opened it. */
  device: string | null
  openedAt: string
  openingFloatPaise: number
  closedAt: string | null
  closingCashPaise: number | null
  cashVariancePaise: number | null
  notes: string | null
  /** Payments of other shifts of which something was given back out of this one's drawer. */
  paidBackOf?: string[]
  /** Cash that left this one's drawer and was no payment before: for old gold, or as a loan against a pledge. */
  paidOutPaise?: number
  /** What the cash that should have been there was reckoned from when it was counted; none on older ones. */
  reckonedFrom?: { cashTakenPaise: number; paidOutPaise: number }
}

export const shifts = (shop: Shop) => shop.records<Shift>('counterShift', 'Shift')

/** The open shift of the till that asks. */
export const shiftHere = (shop: Shop): Saved<Shift> | null =>
  shop.device ? shifts(shop).first({ status: 'OPEN', device: shop.device }) : null

/**
 * Nobody counts the drawer of a till that the owner has removed. Left open, its shift would take the baskets of other
 * tills' floor phones, and no till would ever show them.
 */
export function endShiftOf(shop: Shop, device: string): void {
  const left = shifts(shop).first({ status: 'OPEN', device })
  const closedAt = new Date(shop.madeAt()).toISOString()
  if (left) shifts(shop).change(left.id, { status: 'CLOSED', closedAt })
}

/** So late may the answer come from which a phone reads how far its clock is off. */
const SLACK_MS = 120_000

/** When a till did what it dates so: by its own clock, unless that is surely off. */
export function doneAt(shop: Shop, says: string): number {
  const [own, recorded] = [Date.parse(says), shop.recordedAt()]
  return recorded === null || Math.abs(recorded - own) <= SLACK_MS ? own : recorded
}

/** The open shift of the till that asks, for what it did then: an earlier one has been counted without it. */
function shiftSince(shop: Shop, at: number): Saved<Shift> | null {
  const shift = shiftHere(shop)
  return shift && Date.parse(shift.openedAt) <= at ? shift : null
}

/** The shift in which the till that asks took money at that time, for an advance or on an older bill. */
export const shiftAt = (shop: Shop, at: string): string | null =>
  shiftSince(shop, Date.parse(at))?.id ?? null

/**
 * The shift of a payment that turns out to have come on another day: what came before a drawer was opened is not in it.
 * One that has been counted stays as it was.
 */
export function shiftOnDay(shop: Shop, shiftId: string | null, day: string): string | null {
  const shift = shifts(shop).find(shiftId ?? '')
  if (shift) return shift.status === 'CLOSED' || indiaDay(shift.openedAt) <= day ? shiftId : null
  return shiftOfDay(shop, day)?.id ?? null
}

/** Notes that money of a payment leaves the drawer of the till that asks. Gives its shift. */
export function paidBackHere(
  shop: Shop,
  payment: { id: string; counterSessionId: string | null },
): { counterSessionId?: string } {
  const shift = shiftHere(shop)
  if (!shift) return {}
  const { id, paidBackOf = [] } = shift
  if (payment.counterSessionId !== id && !paidBackOf.includes(payment.id)) {
    shifts(shop).change(id, { paidBackOf: [...paidBackOf, payment.id] })
  }
  return { counterSessionId: id }
}

/** The open shift of the till that asks, for cash of a day: a drawer that was opened later never had it. */
function shiftOfDay(shop: Shop, day: string): Saved<Shift> | null {
  const shift = shiftSince(shop, shop.madeAt())
  return shift && indiaDay(shift.openedAt) <= day ? shift : null
}

/**
 * For money that came on an earlier day: nobody says at what hour, so any drawer that was open then may have it. Null
 * for today's.
 */
export function cameEarlier(shop: Shop, day: string) {
  if (day === indiaDay(shop.madeAt())) return null
  const counterSessionId = shiftOfDay(shop, day)?.id ?? null
  return { receivedAt: `${day}T12:00:00+05:30`, counterSessionId }
}

/**
 * Notes that cash which no payment had brought leaves the drawer of the till that asks, or below zero comes in. Gives
 * its shift, by which `putBack` finds it.
 * @param day on which it left
 */
export function paidOutHere(
  shop: Shop,
  paise: number,
  day = indiaDay(shop.madeAt()),
): string | null {
  const shift = shiftOfDay(shop, day)
  if (!shift) return null
  payOutOf(shop, shift, paise)
  return shift.id
}

interface Money {
  mode: string
  /** The account that it was said to have left. */
  bankAccountId?: string | null | undefined
}

interface Moved extends Money {
  day: string
}

/** As the books have it: money that somebody took from a bank account by its name left no drawer. */
export const isCash = (shop: Shop, { mode, bankAccountId }: Money): boolean =>
  bankAccountId ? moneyAccounts(shop.whole).find(bankAccountId)?.type === 'CASH' : mode === 'CASH'

/** For a record of cash that somebody gets, as wages or for his produce: out of whose drawer it was. */
export function fromDrawerHere(shop: Shop, moved: Moved): { drawerShiftId?: string } {
  const shift = isCash(shop, moved) ? shiftOfDay(shop, moved.day) : null
  return shift ? { drawerShiftId: shift.id } : {}
}

/** The shift, unless its drawer has been counted. */
export function uncounted(shop: Shop, shiftId: string | null | undefined): Saved<Shift> | null {
  const shift = shiftId ? shifts(shop).find(shiftId) : null
  return shift?.status === 'OPEN' ? shift : null
}

/** What was paid out never was: the cash is in that drawer again, unless it has been counted since. */
export function putBack(shop: Shop, shiftId: string | null | undefined, paise: number): void {
  const shift = uncounted(shop, shiftId)
  if (shift) payOutOf(shop, shift, -paise)
}

const payOutOf = (shop: Shop, { id, paidOutPaise = 0 }: Saved<Shift>, paise: number) =>
  shifts(shop).change(id, { paidOutPaise: paidOutPaise + paise })
