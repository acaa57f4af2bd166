/*
 * Gathers unpaid milk into one payment cycle per farmer, takes his open dues off it, and follows
 * the cycle from MADE to PAID or CANCELLED. The preview and the making share one calculation;
 * making then writes the cycle's id on its milk and into its dues, and cancelling takes both off
 * again. Those marks, the feed payments and the cycle's status describe one state and have to
 * change together. A paid cycle must first be set back to MADE before it can be cancelled.
 */
import type { CyclePreviewRow, DairyCycle, PaySource } from '#/desks/mandi/dairy/rules/milk'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { fitsOn } from '../bills/fitsOn'
import { checkYearOpen } from '../books/closedYears'
import { keepWhole } from '../expenses/setOff'
import { takeMoney } from '../held/takeMoney'
import { standingOf } from '../mandi/farmerMoney'
import { contacts } from '../parties/parties'
import { allocate } from '../payments/apply'
import { cancelPayment } from '../payments/correct'
import { isCash, paidOutHere, putBack } from '../till/shiftRecords'
import { billOfDue, dues, isAdvance, milk, openDues } from './milk'

interface Cycle extends Omit<DairyCycle, 'id' | 'farmerName' | 'updatedAt'> {
  farmerContactId: string
  /** What of the dues that came off was money that he had been given ahead. */
  advancePaise?: number
  /**
   * The deductions are booked on this day, so its year must be open both to make the cycle and to
   * cancel it.
   */
  madeOn: string
  paidOn: string | null
  source: PaySource | null
  /** Where a bank's statement has told of it. */
  bankAccountId?: string | null
  /** The shift out of whose drawer it was paid. */
  paidFromShiftId?: string | null
  /** What was recovered of feed has paid the feed's bill, or waits for it. */
  paymentIds: string[]
  cancelReason: string | null
}

export const cycles = (shop: Shop): Records<Cycle> => shop.records<Cycle>('dairyCycle', 'Cycle')

interface Recovery {
  dueId: string
  kind: 'FEED' | 'DEDUCT'
  isAdvance: boolean
  paise: number
}

interface Payable extends CyclePreviewRow {
  /**
   * Kept from the adding up, so that makeCycles marks exactly the entries that are in the total.
   */
  milkIds: string[]
  periodFrom: string
  recoveries: Recovery[]
}

/** The oldest dues come off the milk money first, as far as it reaches. */
function recover(all: ReturnType<typeof openDues>, milkPaise: number) {
  // Runs down from due to due, so the result depends on the order of the list, which openDues
  // sorts. Milk of 10000 against feed of 6000 and then a deduction of 7000 takes 6000 and 4000:
  // netPaise is 0 and dueLeftPaise is 13000 - 10000 = 3000.
  let left = milkPaise
  const recoveries = all.flatMap(({ due, leftPaise }): Recovery[] => {
    const paise = Math.min(left, leftPaise)
    left -= paise
    // Dues that the money does not reach are left out, so no recovery of zero is written on them.
    return paise > 0 ? [{ dueId: due.id, kind: due.kind, isAdvance: isAdvance(due), paise }] : []
  })
  const sum = (kind: Recovery['kind']) =>
    recoveries.reduce((total, one) => total + (one.kind === kind ? one.paise : 0), 0)
  const owed = all.reduce((total, { leftPaise }) => total + leftPaise, 0)
  return {
    recoveries,
    feedPaise: sum('FEED'),
    otherPaise: sum('DEDUCT'),
    dueLeftPaise: owed - (milkPaise - left),
    netPaise: left,
  }
}

/** All unpaid milk up to a day, farmer by farmer: what is shown is what is made. */
export function payable(shop: Shop, upto: string): Payable[] {
  // There is no lower limit: milk left over from earlier periods is taken along. Days are compared
  // as text, so they must be written in a form that sorts by date.
  const open = milk(shop.whole)
    .list({ where: { cycleId: null, voidedAt: null } })
    .filter(({ collectedOn }) => collectedOn <= upto)
  const owed = Map.groupBy(openDues(shop.whole), ({ due }) => due.farmerContactId)
  // Goes by the milk, so a farmer who has dues but no open milk gets no row.
  return [...Map.groupBy(open, ({ farmerContactId }) => farmerContactId)]
    .map(([farmerContactId, entries]) => {
      const milkPaise = entries.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
      return {
        farmerContactId,
        farmerName: contacts(shop).find(farmerContactId)?.displayName ?? '',
        litresMl: entries.reduce((sum, { litresMl }) => sum + litresMl, 0),
        milkPaise,
        ...recover(owed.get(farmerContactId) ?? [], milkPaise),
        milkIds: entries.map(({ id }) => id),
        periodFrom: entries.map(({ collectedOn }) => collectedOn).toSorted()[0] ?? upto,
      }
    })
    .toSorted((a, b) => a.farmerName.localeCompare(b.farmerName))
}

/** Feed that comes off the milk money pays its own bill, if that is his; else it waits on his khata. */
function payFeed(shop: Shop, farmerContactId: string, number: string, part: Recovery): string {
  // The whole part is taken in as money, but only what the bill can still take is set against it.
  // Of 3000 recovered for an issued bill with room for 2000, 2000 is allocated and 1000 stays
  // unallocated on the payment. Without an issued bill nothing is allocated.
  const bill = billOfDue(shop, dues(shop.whole).get(part.dueId))
  const { id } = takeMoney(shop, {
    contactId: farmerContactId,
    amountPaise: part.paise,
    source: 'OTHER',
    reference: number,
  })
  const amountPaise = Math.min(part.paise, bill?.status === 'ISSUED' ? fitsOn(bill) : 0)
  if (bill && amountPaise > 0) allocate(shop, id, [{ invoiceId: bill.id, amountPaise }])
  return id
}

// Registered when this module loads. Once a cycle is cancelled, its payments are no longer refused
// here.
keepWhole((shop, paymentId) => {
  const cycle = cycles(shop.whole)
    .list()
    .find(({ status, paymentIds }) => status !== 'CANCELLED' && paymentIds.includes(paymentId))
  if (cycle) {
    refuse(
      409,
      'OFF_MILK_MONEY',
      `This came off the milk money of ${cycle.number}. Cancel that payment cycle instead.`,
    )
  }
})

/** What of a farmer's advances comes off his milk. Nobody is asked for more than he was given. */
function advanceIn(shop: Shop, farmerId: string, recoveries: readonly Recovery[]): number {
  // If 800 of advances was recovered but his standing shows only 500 left, 500 is kept as
  // advancePaise, and the books post the other 300 as otherIncome.
  const paise = sumOf(recoveries, (one) => (one.isAdvance ? one.paise : 0))
  return paise > 0 ? Math.min(paise, standingOf(shop, farmerId).advances.leftPaise) : 0
}

/**
 * The from day selects nothing; it only labels the period. Asked from the 11th with milk open
 * since the 8th, the cycle's period begins on the 8th.
 */
export function makeCycles(shop: Shop, from: string, to: string): Saved<Cycle>[] {
  const rows = payable(shop, to)
  if (rows.length === 0) refuse(409, 'NO_MILK', 'No milk is waiting to be paid up to that day.')
  const madeOn = indiaDay(shop.madeAt())
  checkYearOpen(shop, madeOn)
  // Farmers are handled one after another because each number comes from the count: after 41
  // cycles, the first gets MC-0042, and it must be stored before the next can get MC-0043.
  return rows.map(({ milkIds, recoveries, periodFrom, ...row }) => {
    // None is ever removed.
    const number = `MC-${String(cycles(shop.whole).count() + 1).padStart(4, '0')}`
    const { farmerContactId, litresMl, milkPaise, feedPaise, otherPaise, netPaise } = row
    // The feed payments are made while this record is being put together, before the cycle has an
    // id, which is why they carry its number as their reference.
    const cycle = cycles(shop).add({
      farmerContactId,
      litresMl,
      milkPaise,
      feedPaise,
      otherPaise,
      advancePaise: advanceIn(shop, farmerContactId, recoveries),
      netPaise,
      number,
      madeOn,
      status: 'MADE',
      periodFrom: periodFrom < from ? periodFrom : from,
      periodTo: to,
      paidOn: null,
      source: null,
      paymentIds: recoveries
        .filter(({ kind }) => kind === 'FEED')
        .map((part) => payFeed(shop, farmerContactId, number, part)),
      cancelReason: null,
    })
    // From here on this milk is missing from payable and from waitingMilk, so it cannot be paid in
    // a second cycle.
    for (const id of milkIds) milk(shop).change(id, { cycleId: cycle.id })
    for (const { dueId, paise } of recoveries) {
      // Adds to the list instead of replacing it, as earlier cycles may have recovered part of the
      // same due.
      const { recovered } = dues(shop).get(dueId)
      dues(shop).change(dueId, { recovered: [...recovered, { cycleId: cycle.id, paise }] })
    }
    return cycle
  })
}

interface Paid {
  source: PaySource
  /** Today, if left out. */
  paidOn?: string
  bankAccountId?: string | null
}

export function payCycle(
  shop: Shop,
  id: string,
  { source, paidOn = indiaDay(shop.madeAt()), bankAccountId = null }: Paid,
): Saved<Cycle> {
  const cycle = cycles(shop).get(id)
  // Paying twice gives back the cycle as it stands, with its first source and day, and takes
  // nothing more out of the drawer.
  if (cycle.status === 'PAID') return cycle
  if (cycle.status === 'CANCELLED') {
    refuse(409, 'CYCLE_CANCELLED', `${cycle.number} is cancelled.`)
  }
  checkYearOpen(shop, paidOn)
  const isPaidInCash = isCash(shop, { mode: source, bankAccountId })
  // The shift is remembered so that unpayCycle can put the cash back where it came from; other
  // ways of paying leave it null.
  const paidFromShiftId = isPaidInCash ? paidOutHere(shop, cycle.netPaise, paidOn) : null
  return cycles(shop).change(id, { status: 'PAID', source, paidOn, bankAccountId, paidFromShiftId })
}

/** The farmer did not get it, or got it in another way: it is to be paid again. */
export function unpayCycle(shop: Shop, id: string): Saved<Cycle> {
  const cycle = cycles(shop).get(id)
  if (cycle.status !== 'PAID') return cycle
  // The payment is booked on paidOn, so it is that day's year which must still be open, not the
  // year in which the cycle was made.
  checkYearOpen(shop, cycle.paidOn ?? cycle.madeOn)
  putBack(shop, cycle.paidFromShiftId, cycle.netPaise)
  // Without a paidOn the books no longer show a payment voucher, while the deductions stay booked.
  return cycles(shop).change(id, {
    status: 'MADE',
    source: null,
    paidOn: null,
    bankAccountId: null,
    paidFromShiftId: null,
  })
}

/** Its milk and its dues are free again. */
export function cancelCycle(shop: Shop, id: string, cancelReason: string): Saved<Cycle> {
  const cycle = cycles(shop).get(id)
  if (cycle.status === 'CANCELLED') return cycle
  if (cycle.status === 'PAID') refuse(409, 'CYCLE_PAID', `${cycle.number} is paid already.`)
  checkYearOpen(shop, cycle.madeOn)
  for (const paymentId of cycle.paymentIds) {
    cancelPayment(shop, paymentId, cancelReason, { isMoney: false })
  }
  for (const entry of milk(shop.whole).list({ where: { cycleId: id } })) {
    milk(shop).change(entry.id, { cycleId: null })
  }
  // Voided dues need no look: voidDue sets voidedAt only where nothing has been recovered, and a
  // voided due is not recovered from later.
  for (const due of dues(shop.whole).list({ where: { voidedAt: null } })) {
    const recovered = due.recovered.filter(({ cycleId }) => cycleId !== id)
    // The list is shorter only if this cycle took something from the due, so the others are not
    // written again.
    if (recovered.length < due.recovered.length) dues(shop).change(due.id, { recovered })
  }
  return cycles(shop).change(id, { status: 'CANCELLED', cancelReason })
}

/**
 * Leaves out what is kept for the books and the till, and puts the farmer's name, or an empty one
 * if he is not found, in place of his contact id.
 */
export function sentCycle(shop: Shop, cycle: Saved<Cycle>): DairyCycle {
  const { farmerContactId, paymentIds: _payments, bankAccountId: _place, ...others } = cycle
  const { paidFromShiftId: _shift, advancePaise: _advance, ...sent } = others
  return { ...sent, farmerName: contacts(shop).find(farmerContactId)?.displayName ?? '' }
}
