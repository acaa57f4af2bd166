import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { hsnOk, pinOk } from '#/desks/transport/rules/eway'
import { LR_MAX_PAISE, milliKg, rateFreightPaise } from '#/desks/transport/rules/freight'
import {
  CHARGE_KEYS,
  type ChargeKey,
  type LrStatus,
  type LrStep,
  type MoreWhy,
  RATE_BASES,
} from '#/desks/transport/rules/lorryReceipt'
import { lrMoneyProblem, lrTotals, takenAtBookingPaise } from '#/desks/transport/rules/lrMoney'
import { IN_BILL_WORDS } from '#/desks/transport/rules/lrSteps'
import { branchSeries } from '#/desks/transport/rules/branchCode'
import { normVehicleNo } from '#/settings/business/documents/rules/categories'
import { anyDay, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { noteVersion } from '../changes/history'
import { fiscalYearOf, giveNumber, NUMBERED } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { putBack, shiftAt } from '../till/shiftRecords'
import { lrBranches } from './branches'
import { billedPaise } from './freightContents'

const amount = paise.max(LR_MAX_PAISE).optional()
export const ewayNumber = z.string().regex(/^\d{12}$/, 'An e-way bill number is 12 digits.')

const charges = Object.fromEntries(CHARGE_KEYS.map((key) => [key, amount])) as Record<
  ChargeKey,
  typeof amount
>

export const receiptInput = z.object({
  lrDate: anyDay,
  consignorContactId: z.string(),
  consigneeContactId: z.string(),
  fromPlace: text(80),
  toPlace: text(80),
  vehicleNo: text(20).toUpperCase().optional(),
  driverName: text(60).optional(),
  driverPhone: text(16).optional(),
  goodsDescription: text(300),
  packages: z.int().min(0).max(9_999_999).optional(),
  packageUnit: text(20).optional(),
  terms: text(1000).optional(),
  weightKg: text(13)
    .refine((typed) => milliKg(typed) !== null, 'Write the weight in kg, like 2000 or 2000.5.')
    .optional(),
  declaredValuePaise: paise.optional(),
  ewayBillNo: ewayNumber.optional(),
  consignorInvoiceNo: text(40).optional(),
  consignorInvoiceDate: anyDay.optional(),
  consignorInvoiceValuePaise: paise.optional(),
  goodsHsn: text(8).refine(hsnOk, 'An HSN is 4 to 8 digits').optional(),
  fromPin: text(6).refine(pinOk, 'A pin code is 6 digits').optional(),
  toPin: text(6).refine(pinOk, 'A pin code is 6 digits').optional(),
  freightPaise: paise.max(LR_MAX_PAISE),
  rateBasis: z.enum(RATE_BASES).optional(),
  ratePaise: paise.min(1).optional(),
  minFreightPaise: amount,
  ...charges,
  otherChargeNote: text(60).optional(),
  paymentBasis: z.enum(['PAID', 'TO_PAY', 'TO_BE_BILLED']),
  paidAtBookingMode: z.enum(['CASH', 'UPI', 'BANK']).optional(),
  advancePaise: amount,
  billTo: z.enum(['CONSIGNOR', 'CONSIGNEE']),
  gstPaidBy: z.enum(['CONSIGNOR', 'CONSIGNEE', 'TRANSPORTER']),
  insurancePolicyNo: text(40).optional(),
  riskBy: z.enum(['OWNER', 'CARRIER']).optional(),
  bookingBranchId: text(100).optional(),
  deliveryBranchId: text(100).optional(),
  notes: text(1000).optional(),
})

export type ReceiptInput = z.output<typeof receiptInput>

export const receiptChange = receiptInput.extend({
  moreWhy: z.enum(['MORE_CAME', 'TYPED_WRONG'] satisfies MoreWhy[]).optional(),
})

export interface Receipt extends ReceiptInput {
  number: string
  status: LrStatus
  /** Freight and charges, before GST. */
  totalPaise: number
  /** What its bill comes to, with the GST that it carries. Receipts of before do not tell. */
  billedPaise?: number
  /** The vehicle's number without blanks, by which its goods are found. */
  truck: string | null
  steps: LrStep[]
  deliveredAt: string | null
  hasPod: boolean
  /** The last freight bill that it was on. While that is not cancelled, the receipt is billed. */
  invoiceId: string | null
  /** What was paid at booking, once it is recorded. */
  paymentIds: string[]
  /** The shift in which the goods were booked, or first paid in cash: null at no till. Receipts of before do not tell. */
  bookedInShiftId?: string | null
}

export const lorryReceipts = (shop: Shop): Records<Receipt> =>
  shop.records<Receipt>('consignmentNote', 'Lorry receipt')

/** Each of them is asked for without reading all receipts. */
const FOUND_BY = ['invoiceId', 'ewayBillNo'] as const

export const RECEIPT_INDEX = ['lrDate', 'consignorContactId', 'consigneeContactId', ...FOUND_BY]
  .map(
    (name) => `CREATE INDEX IF NOT EXISTS lorry_receipts_by_${name}
      ON records (business_id, json_extract(data, '$.${name}')) WHERE kind = 'consignmentNote';`,
  )
  .join('\n')

/** Whoever wrote them. */
export const receiptsWith = (
  { whole }: Shop,
  name: (typeof FOUND_BY)[number],
  value: string,
): Saved<Receipt>[] => lorryReceipts(whole).list({ where: { [name]: value } })

/** The freight bill that it is on, if that is not cancelled. */
export function liveBillOf(shop: Shop, { invoiceId }: Pick<Receipt, 'invoiceId'>): string | null {
  const bill = invoiceId ? bills(shop.whole).find(invoiceId) : null
  return bill && bill.status !== 'CANCELLED' ? bill.id : null
}

/** What depends on more than one field; the freight by a rate is worked out here. */
function checked(shop: Shop, sent: ReceiptInput): ReceiptInput {
  for (const id of [sent.consignorContactId, sent.consigneeContactId]) contacts(shop).get(id)
  const { rateBasis: basis, ratePaise, weightKg, packages, minFreightPaise } = sent
  const rated = basis && rateFreightPaise({ basis, ratePaise, weightKg, packages, minFreightPaise })
  if (rated?.problem) refuse(422, 'LR_FREIGHT', rated.problem)
  const receipt = { ...sent, freightPaise: rated?.paise ?? sent.freightPaise }
  const problem = lrMoneyProblem(receipt)
  if (problem) refuse(422, 'LR_MONEY', problem)
  if (sent.paymentBasis === 'PAID' && !sent.paidAtBookingMode) {
    refuse(422, 'LR_PAID_HOW', 'Say how the freight was paid at booking.')
  }
  if (sent.consignorInvoiceDate && sent.consignorInvoiceDate > sent.lrDate) {
    refuse(422, 'LR_INVOICE_LATER', 'The invoice cannot be dated after the LR')
  }
  return receipt
}

/** Notes lie in the drawer from the booking on, though their receipt is made with the bill. */
export const cashAtBooking = (lr: Receipt): number =>
  lr.paidAtBookingMode === 'CASH' ? takenAtBookingPaise(lr) : 0

const workedOut = (shop: Shop, receipt: ReceiptInput & { id: string; number: string }) => ({
  totalPaise: lrTotals(receipt).totalPaise,
  billedPaise: billedPaise(shop, receipt),
  truck: receipt.vehicleNo ? normVehicleNo(receipt.vehicleNo) : null,
})

export function writeReceipt(shop: Shop, sent: ReceiptInput): Saved<Receipt> {
  const receipt = checked(shop, sent)
  const { bookingBranchId, deliveryBranchId, lrDate } = receipt
  const branch = bookingBranchId ? lrBranches(shop).get(bookingBranchId) : null
  if (deliveryBranchId) lrBranches(shop).get(deliveryBranchId)
  const id = randomUUID()
  const bookedInShiftId = shiftAt(shop, new Date(shop.madeAt()).toISOString())
  const number = giveNumber(
    shop,
    { documentType: 'consignment-note', id, date: lrDate },
    branchSeries(NUMBERED['consignment-note'], branch?.code),
  )
  const written = lorryReceipts(shop).add(
    {
      ...receipt,
      ...workedOut(shop, { ...receipt, id, number }),
      number,
      status: 'BOOKED',
      steps: [],
      deliveredAt: null,
      hasPod: false,
      invoiceId: null,
      paymentIds: [],
      bookedInShiftId,
    },
    id,
  )
  putBack(shop, bookedInShiftId, cashAtBooking(written))
  noteVersion({ shop }, 'consignment_note', 'original', written)
  return written
}

/** What stands on the freight bill, or decides who gets it. */
const BILLED = [
  'consignorContactId',
  'consigneeContactId',
  'billTo',
  'gstPaidBy',
  'freightPaise',
  'paymentBasis',
  'paidAtBookingMode',
  'advancePaise',
  ...CHARGE_KEYS,
] as readonly (keyof ReceiptInput)[]

/** Whether its bill would say something else: only then was another sum taken, or from another party. */
export const isBilledOtherwise = (before: ReceiptInput, after: ReceiptInput): boolean =>
  BILLED.some((key) => (after[key] ?? 0) !== (before[key] ?? 0))

/** The whole receipt is sent again: what is left out is emptied. */
export function changeReceipt(shop: Shop, id: string, sent: ReceiptInput): Saved<Receipt> {
  const before = lorryReceipts(shop).get(id)
  const { status, steps, deliveredAt, hasPod, invoiceId, paymentIds, number } = before
  const { bookedInShiftId } = before
  if (status === 'CANCELLED') refuse(409, 'LR_CANCELLED', 'This lorry receipt is cancelled')
  const receipt = checked(shop, sent)
  if (before.bookingBranchId && receipt.bookingBranchId !== before.bookingBranchId) {
    refuse(
      409,
      'LR_BRANCH_FIXED',
      'The booking branch is part of the LR number and cannot be changed.',
    )
  }
  if (fiscalYearOf(receipt.lrDate) !== fiscalYearOf(before.lrDate)) {
    refuse(
      409,
      'LR_YEAR_FIXED',
      'The number of this lorry receipt belongs to another financial year. Cancel it and write a new one.',
    )
  }
  if (steps.some(({ at }) => at.slice(0, 10) < receipt.lrDate)) {
    refuse(422, 'LR_LATER', 'The LR cannot be dated after the goods have left.')
  }
  const bill = invoiceId ? bills(shop.whole).find(invoiceId) : null
  // A draft follows its receipts.
  const isFixed = bill && bill.status !== 'DRAFT' && bill.status !== 'CANCELLED'
  if (isFixed && isBilledOtherwise(before, receipt)) refuse(409, 'LR_BILLED', IN_BILL_WORDS)
  if (receipt.deliveryBranchId) lrBranches(shop).get(receipt.deliveryBranchId)
  return lorryReceipts(shop).replace(id, {
    ...receipt,
    ...workedOut(shop, { ...receipt, id, number }),
    number,
    status,
    steps,
    deliveredAt,
    hasPod,
    invoiceId,
    paymentIds,
    ...(bookedInShiftId !== undefined && { bookedInShiftId }),
  })
}

/** Linked after the receipt was written, or taken off again: null. */
export function linkEway(shop: Shop, id: string, ewayBillNo: string | null): Saved<Receipt> {
  const { ewayBillNo: _before, ...receipt } = lorryReceipts(shop).get(id)
  return lorryReceipts(shop).replace(id, { ...receipt, ...(ewayBillNo && { ewayBillNo }) })
}
