import { createHash } from 'node:crypto'
import { indiaDay } from '#/billing/indiaDay'
import { type IrpWindow, irpWindow } from '#/billing/irpWindow'
import { refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { businessOf } from '../business/business'
import { gstProfileOf } from '../business/gstProfile'
import { fiscalYearOf } from '../documents/numbers'
import { isOnTheRoad } from './ewayBills'
import { isLive, modeOf } from './gspLogin'

const HOURS_TO_CANCEL = 24
const HOUR = 3_600_000

interface Irn {
  irn: string
  mode: 'live' | 'sample'
  ackDate: string
  cancelledAt: string | null
  cancelReason: string | null
}

/** By the bill that it belongs to: the portal takes each number once. */
const irns = (shop: Shop): Records<Irn> => shop.records<Irn>('irn', 'IRN')

export const buyerGstin = ({ buyerSnapshot }: Bill): string | null => {
  const { gstin } = buyerSnapshot
  return typeof gstin === 'string' && gstin !== '' ? gstin : null
}

/** Tried as a sample, a bill can still be reported once the login works. */
function irnOf(shop: Shop, billId: string): Saved<Irn> | null {
  const found = irns(shop).find(billId)
  return found?.mode === 'sample' && isLive(shop) ? null : found
}

/** The real IRN of a bill, while it counts. */
export function reportOf(shop: Shop, billId: string): Saved<Irn> | null {
  const found = irns(shop).find(billId)
  return found?.mode === 'live' && !found.cancelledAt ? found : null
}

/** Why a bill needs none; null when it does. */
function notNeeded(shop: Shop, bill: Bill): string | null {
  const { eInvoiceMandatory } = gstProfileOf(businessOf(shop))
  if (!buyerGstin(bill) && !bill.supplyType) return 'NO_BUYER_GSTIN'
  // The portal takes invoices for what is taxed, also when the buyer pays the tax.
  if (bill.totalTaxPaise === 0 && !bill.supplyType && !bill.reverseCharge) return 'NO_GST'
  if (eInvoiceMandatory === null) return 'TURNOVER_UNKNOWN'
  return eInvoiceMandatory ? null : 'BELOW_THRESHOLD'
}

const windowOf = (shop: Shop, { invoiceDate }: Bill): IrpWindow =>
  irpWindow(indiaDay(invoiceDate), indiaDay(shop.db.now()), businessOf(shop).aatoCrore)

const cancellableUntil = ({ mode, ackDate }: Irn, now: number): string => {
  // Nobody outside knows of a sample, so it may go at any time.
  const from = mode === 'sample' ? now : Date.parse(ackDate)
  return new Date(from + HOURS_TO_CANCEL * HOUR).toISOString()
}

export function irnFields(shop: Shop, bill: Saved<Bill>) {
  const found = irnOf(shop, bill.id)
  const reason = found ? null : notNeeded(shop, bill)
  const now = shop.db.now()
  const status = found
    ? found.cancelledAt
      ? 'cancelled'
      : 'generated'
    : reason
      ? 'not_applicable'
      : 'pending'
  return {
    irnStatus: status,
    irnReason: reason,
    irn: found?.irn ?? null,
    irnMode: found?.mode ?? null,
    irnCancelReason: found?.cancelReason ?? null,
    ackDate: found?.ackDate ?? null,
    cancellableUntil: found ? cancellableUntil(found, now) : null,
    irpWindow: status === 'pending' ? windowOf(shop, bill) : null,
  }
}

type IrnFields = ReturnType<typeof irnFields>

/** As the law makes it: of the seller, the year, the kind and the number. */
function irnText(shop: Shop, { invoiceNumber, invoiceDate }: Bill): string {
  const { gstin } = businessOf(shop)
  return createHash('sha256')
    .update(`${gstin}${fiscalYearOf(invoiceDate)}INV${invoiceNumber}`)
    .digest('hex')
}

export function report(shop: Shop, billId: string): IrnFields {
  const bill = bills(shop).get(billId)
  if (bill.status !== 'ISSUED') refuse(409, 'NOT_ISSUED', 'Only an issued bill can be reported.')
  if (irnOf(shop, billId)) refuse(409, 'HAS_IRN', 'This bill was reported already.')
  if (notNeeded(shop, bill)) refuse(422, 'NO_IRN_NEEDED', 'This bill does not need an IRN.')
  if (windowOf(shop, bill).state === 'late') {
    refuse(422, 'IRP_LATE', 'The portal takes a bill only for 30 days from its date.')
  }
  const irn: Irn = {
    irn: irnText(shop, bill),
    mode: modeOf(shop),
    ackDate: shop.db.stamp(),
    cancelledAt: null,
    cancelReason: null,
  }
  // What was only tried makes room for the real one.
  if (irns(shop).find(billId)) irns(shop).replace(billId, irn)
  else irns(shop).add(irn, billId)
  return irnFields(shop, bill)
}

export function cancelReport(shop: Shop, billId: string, cancelReason: string): IrnFields {
  const found = irnOf(shop, billId) ?? refuse(404, 'NOT_FOUND', 'IRN not found')
  if (found.cancelledAt) return irnFields(shop, bills(shop).get(billId))
  if (found.mode === 'live' && !isLive(shop)) {
    refuse(
      409,
      'NOT_CONNECTED',
      'This IRN is at the portal. Connect your login to cancel it there.',
    )
  }
  if (Date.parse(cancellableUntil(found, shop.db.now())) <= shop.db.now()) {
    refuse(409, 'TOO_LATE', 'An IRN can be cancelled only for 24 hours.')
  }
  if (isOnTheRoad(shop, billId)) {
    refuse(409, 'HAS_EWAY_BILL', 'Cancel the e-way bill of this bill first.')
  }
  irns(shop).change(billId, { cancelledAt: shop.db.stamp(), cancelReason })
  return irnFields(shop, bills(shop).get(billId))
}

/** Why a reported bill stays as it is; null when it may change. */
export function reportedWords(shop: Shop, billId: string): string | null {
  const found = irnOf(shop, billId)
  if (!found) return null
  if (!found.cancelledAt) return 'This bill is reported to the government. Cancel its IRN first.'
  // Changed, it could never be reported.
  return found.mode === 'live'
    ? 'The IRN of this bill was cancelled, and the portal takes no number twice. Cancel this bill and make a new one.'
    : null
}

/** Whether a bill has an IRN that counts, be it a sample. */
export const isReported = (shop: Shop, billId: string): boolean =>
  irnOf(shop, billId)?.cancelledAt === null

/** A bill goes with its sample, and only after its real IRN. */
export function withdrawReport(shop: Shop, billId: string): void {
  const found = irns(shop).find(billId)
  if (!found || found.cancelledAt) return
  if (found.mode === 'live') {
    refuse(409, 'BILL_REPORTED', 'This bill is reported to the government. Cancel its IRN first.')
  }
  irns(shop).remove(billId)
}
