import { refuse } from '../frame/refusal'
import type { Saved } from '../frame/records'
import type { Shop } from '../frame/shop'
import { bills } from './bills/bills'
import { payments } from './payments'

interface Shift {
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
}

export const shifts = (shop: Shop) => shop.records<Shift>('counterShift', 'Shift')

const nowText = (shop: Shop): string => new Date(shop.madeAt()).toISOString()

/** The open shift of the till that asks, if it is one: what it takes goes into that drawer. */
export const shiftHere = (shop: Shop): Saved<Shift> | null =>
  shop.device ? shifts(shop).first({ status: 'OPEN', device: shop.device }) : null

/** Whoever asks a second time, since the first answer was lost, gets the shift that is open. */
export function openShift(
  shop: Shop,
  { stationName, openingFloatPaise = 0 }: { stationName: string; openingFloatPaise?: number },
) {
  const shift =
    shiftHere(shop) ??
    shifts(shop).add({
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
  return sentShift(shop, shift)
}

/** A counter's shift goes by its name: one that is renamed keeps its shift, and its floor phone's baskets. */
export function renameStation(shop: Shop, device: string, stationName: string): void {
  const open = shifts(shop).first({ status: 'OPEN', device })
  if (open) shifts(shop).change(open.id, { stationName })
}

const takenIn = (shop: Shop, shiftId: string) =>
  payments(shop)
    .list({ where: { counterSessionId: shiftId } })
    .filter(({ status }) => status !== 'CANCELLED')

const cashOf = (shop: Shop, shiftId: string): number =>
  takenIn(shop, shiftId)
    .filter(({ source }) => source === 'CASH')
    .reduce((sum, { amountPaise }) => sum + amountPaise, 0)

/** What was given back of the shift's own payments before it closed; later ones left its count alone. */
const refundedIn = (shop: Shop, { id, closedAt }: Saved<Shift>, mode?: string): number =>
  takenIn(shop, id)
    .flatMap(({ source, refunds }) => refunds.map((refund) => ({ source, ...refund })))
    .filter(({ source, isKept }) => !isKept && (!mode || source === mode))
    .filter(({ createdAt }) => !closedAt || createdAt <= closedAt)
    .reduce((sum, { amountPaise }) => sum + amountPaise, 0)

export const sentShift = (shop: Shop, shift: Saved<Shift>) => ({
  ...shift,
  expectedCashPaise:
    shift.openingFloatPaise + cashOf(shop, shift.id) - refundedIn(shop, shift, 'CASH'),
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
    notes,
  })
  return sentShift(shop, closed)
}

/** The bills that the counter made in the shift; one that was made offline counts by its own time. */
function billsOf(shop: Shop, { device, openedAt, closedAt }: Shift) {
  const ids = shop.rows<{ id: string }>(
    // What was sent for a bill is not touched again once it is issued: it tells who made it.
    `SELECT id FROM records WHERE business_id = :business AND kind = 'invoiceInput' AND device IS :device
       AND json_extract(data, '$.invoiceDate') BETWEEN :openedAt AND :end`,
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
    cash: { openingFloatPaise: shift.openingFloatPaise, cashTakenPaise: cashOf(shop, id) },
  }
}

export function openOne(shop: Shop, id: string): Saved<Shift> {
  const shift = shifts(shop).get(id)
  return shift.status === 'OPEN'
    ? shift
    : refuse(409, 'SHIFT_CLOSED', 'That shift is closed. Send it again once the counter has one.')
}
