import { sumOf } from '#/billing/sumOf'
import { mayUseCounter } from '#/settings/team/rules/mayUseCounter'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { expenses } from '../expenses/entries'
import { leftInDrawers } from '../expenses/payers'
import { businessOf } from '../business/business'
import { moveBaskets } from './floorBaskets'
import { isHandedBack } from '../payments/isHandedBack'
import { type Payment, payments } from '../payments/payments'
import { isCash, putBack, type Shift, shiftHere, shifts } from './shiftRecords'

const nowText = (shop: Shop): string => new Date(shop.madeAt()).toISOString()

/** Whoever asks a second time, since the first answer was lost, gets the shift that is open. */
export function openShift(
  shop: Shop,
  { stationName, openingFloatPaise = 0 }: { stationName: string; openingFloatPaise?: number },
) {
  const { industryType } = businessOf(shop)
  if (!mayUseCounter({ myBoxes: shop.can('pos.read') ? ['pos.read'] : [] }, industryType)) {
    refuse(
      403,
      'NO_COUNTER',
      'You may not use the counter screen. The owner can allow it in Orvanta › Team.',
    )
  }
  const open = shiftHere(shop)
  if (open) return sentShift(shop, open)
  const shift = shifts(shop).add({
    status: 'OPEN',
    stationName,
    device: shop.device,
    openedAt: nowText(shop),
    openingFloatPaise,
    closedAt: null,
    closingCashPaise: null,
    cashVariancePaise: null,
    notes: null,
  })
  moveBaskets(shop, shift)
  return sentShift(shop, shift)
}

/** A counter's shift goes by its name: one that is renamed keeps its shift, and its floor phone's baskets. */
export function renameStation(shop: Shop, device: string, stationName: string): void {
  const open = shifts(shop).first({ status: 'OPEN', device })
  if (open) shifts(shop).change(open.id, { stationName })
}

/** What the payer kept back for the tax office never came into the drawer. */
const takenIn = (shop: Shop, shiftId: string) =>
  payments(shop)
    .list({ where: { counterSessionId: shiftId } })
    .filter(({ status }) => status !== 'CANCELLED')
    .map((payment) => ({
      ...payment,
      amountPaise: payment.amountPaise - (payment.tdsPaise ?? 0),
    }))

const cashOf = (shop: Shop, shiftId: string): number =>
  takenIn(shop, shiftId)
    .filter(({ source }) => source === 'CASH')
    .reduce((sum, { amountPaise }) => sum + amountPaise, 0)

/** Cash of elsewhere can reach the drawer after some of it was given back out of that: it counts once. */
function paidBackBy(shop: Shop, { id, paidBackOf = [] }: Saved<Shift>): Saved<Payment>[] {
  const taken = takenIn(shop, id)
  const ids = new Set(taken.map((payment) => payment.id))
  const others = paidBackOf.filter((other) => !ids.has(other))
  return [...taken, ...others.map((other) => payments(shop).get(other))]
}

/**
 * What customers got out of the shift's drawer, also for the bill of an earlier one. Where no till gave it,
 * it went out of the drawer that the payment is in, unless that had been counted.
 */
const refundedIn = (shop: Shop, shift: Saved<Shift>, mode?: string): number =>
  paidBackBy(shop, shift)
    .flatMap(({ source, counterSessionId, refunds }) =>
      refunds.map((refund) => ({ source, counterSessionId, ...refund })),
    )
    .filter(({ counterSessionId }) => counterSessionId === shift.id)
    .filter((refund) => isHandedBack(refund) && (!mode || refund.source === mode))
    .filter(({ createdAt }) => !shift.closedAt || createdAt <= shift.closedAt)
    .reduce((sum, { amountPaise }) => sum + amountPaise, 0)

/** Tills ask for their drawer all day. */
export const DRAWER_INDEX = `
  CREATE INDEX IF NOT EXISTS expenses_by_drawer ON records (business_id, json_extract(data, '$.drawerShiftId'))
    WHERE kind = 'expense';
`

/** What people got out of the shift's drawer. A payment that was voided before the drawer was counted never left it. */
function paidOutOf(shop: Shop, { id, closedAt, paidOutPaise = 0 }: Saved<Shift>): number {
  const left = expenses(shop)
    .list({ where: { drawerShiftId: id } })
    .filter((paid) => isCash(shop, paid))
    .filter(({ voidedAt }) => !voidedAt || (closedAt !== null && voidedAt > closedAt))
  const held = left.length > 0 ? leftInDrawers(shop) : new Map<string, number>()
  return (
    paidOutPaise +
    sumOf(
      left,
      ({ id: paid, totalPaise, tdsPaise }) => totalPaise - tdsPaise - (held.get(paid) ?? 0),
    )
  )
}

const cashMoved = (shop: Shop, shift: Saved<Shift>) => ({
  cashTakenPaise: cashOf(shop, shift.id),
  paidOutPaise: paidOutOf(shop, shift),
})

/** What the drawer holds, or should have held when it was counted: no later correction changes that. */
function expectedCash(shop: Shop, shift: Saved<Shift>): number {
  const { closingCashPaise, cashVariancePaise, openingFloatPaise } = shift
  return closingCashPaise !== null && cashVariancePaise !== null
    ? closingCashPaise - cashVariancePaise
    : openingFloatPaise +
        cashOf(shop, shift.id) -
        refundedIn(shop, shift, 'CASH') -
        paidOutOf(shop, shift)
}

/**
 * For what only changes what cash was for. It has left, or reached, some drawer before, and nobody brings it to the one
 * that is open now: each holds what it did.
 */
export function withDrawersKept<Result>(shop: Shop, book: () => Result): Result {
  const held = shifts(shop)
    .list({ where: { status: 'OPEN' } })
    .map((shift) => ({ id: shift.id, paise: expectedCash(shop, shift) }))
  const result = book()
  for (const { id, paise } of held) {
    const movedPaise = expectedCash(shop, shifts(shop).get(id)) - paise
    if (movedPaise !== 0) putBack(shop, id, -movedPaise)
  }
  return result
}

export const sentShift = (shop: Shop, shift: Saved<Shift>) => ({
  ...shift,
  expectedCashPaise: expectedCash(shop, shift),
})

export function closeShift(
  shop: Shop,
  id: string,
  { closingCashPaise, notes = null }: { closingCashPaise: number; notes?: string | null },
) {
  const shift = shifts(shop).get(id)
  if (shift.status === 'CLOSED') return sentShift(shop, shift)
  const { expectedCashPaise } = sentShift(shop, shift)
  const closed = shifts(shop).change(id, {
    status: 'CLOSED',
    closedAt: nowText(shop),
    closingCashPaise,
    cashVariancePaise: closingCashPaise - expectedCashPaise,
    reckonedFrom: cashMoved(shop, shift),
    notes,
  })
  return sentShift(shop, closed)
}

/** The bills that the counter made in the shift; one that was made offline counts by when that was. */
function billsOf(shop: Shop, { device, openedAt, closedAt }: Shift) {
  const ids = shop.rows<{ id: string }>(
    // Of an older bill, whoever wrote last what was sent for it.
    `SELECT id FROM records input CROSS JOIN records bill USING (business_id, id)
     WHERE business_id = :business AND input.kind = 'invoiceInput' AND bill.kind = 'invoice'
       AND ifnull(json_extract(bill.data, '$.writtenAt'), json_extract(input.data, '$.invoiceDate'))
         BETWEEN :openedAt AND :end
       AND ifnull(json_extract(bill.data, '$.madeOn'), input.device) IS :device`,
    { device, openedAt, end: closedAt ?? nowText(shop) },
  )
  return ids.map(({ id }) => bills(shop).get(id)).filter(({ status }) => status !== 'DRAFT')
}

export function shiftReport(shop: Shop, id: string) {
  const shift = shifts(shop).get(id)
  const made = billsOf(shop, shift)
  const standing = made.filter(({ status }) => status === 'ISSUED')
  const tenders = new Map<string, { mode: string; count: number; amountPaise: number }>()
  for (const { source: mode, amountPaise } of takenIn(shop, id)) {
    const sofar = tenders.get(mode) ?? { mode, count: 0, amountPaise: 0 }
    tenders.set(mode, {
      mode,
      count: sofar.count + 1,
      amountPaise: sofar.amountPaise + amountPaise,
    })
  }
  return {
    sales: {
      issuedTotalPaise: standing.reduce((sum, { totalPaise }) => sum + totalPaise, 0),
      issuedCount: made.length,
      cancelledCount: made.length - standing.length,
    },
    tenders: [...tenders.values()],
    refundedPaise: refundedIn(shop, shift),
    cash: {
      openingFloatPaise: shift.openingFloatPaise,
      // A payment that is corrected later would no longer explain what was counted.
      ...(shift.reckonedFrom ?? cashMoved(shop, shift)),
    },
  }
}

export function openOne(shop: Shop, id: string): Saved<Shift> {
  const shift = shifts(shop).get(id)
  return shift.status === 'OPEN'
    ? shift
    : refuse(409, 'SHIFT_CLOSED', 'That shift is closed. Send it again once the counter has one.')
}
