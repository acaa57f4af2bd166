/*
 * Holds a lorry receipt as the strings of a form and works out its money from them. A draft comes
 * from a receipt or from spoken words, and the second way builds on the first by laying the words
 * over an empty receipt. Amounts are rupee text in a draft and paise in a receipt, so they are
 * converted on the way in and read back for the sums. The totals join freight, charges and
 * advance, and there are none until the freight is known.
 */
import type { PartyPick } from '#/documents/parts/partyPick'
import { paiseToRupeeText } from '#/documents/rules/savedLine'
import { amountOf } from '#/billing/amountOf'
import { rateFreightPaise } from './freight'
import {
  type BillTo,
  type BookingPayMode,
  CHARGE_KEYS,
  type ChargeKey,
  type GstPaidBy,
  type LorryReceipt,
  type LorryReceiptBody,
  type PaymentBasis,
  type RateBasis,
  type RiskBy,
} from './lorryReceipt'
import { lrTotals } from './lrMoney'

/** What a receipt that somebody has spoken of begins with. */
export interface LrStart {
  consignor?: { id: string; name: string } | null
  /** As it was said: the party is still to be picked. */
  consigneeSaid?: string
  fromPlace?: string
  toPlace?: string
  vehicleNo?: string
  goods?: string
  packages?: string
  weightKg?: string
  /** In rupees. */
  freight?: string
  basis?: PaymentBasis
}

/**
 * Fields that are text under the same name in a receipt and in a draft, so they can be copied by
 * key. The number of packages is left out because a receipt holds it as a number.
 */
const TEXTS = [
  'fromPlace',
  'toPlace',
  'vehicleNo',
  'driverName',
  'driverPhone',
  'goodsDescription',
  'packageUnit',
  'terms',
  'weightKg',
  'ewayBillNo',
  'insurancePolicyNo',
  'goodsHsn',
  'consignorInvoiceNo',
  'fromPin',
  'toPin',
  'otherChargeNote',
  'notes',
] as const
export type LrText = (typeof TEXTS)[number] | 'packages' | LrAmount

/**
 * Pairs the name of each typed amount with the receipt field it is filled from. The satisfies
 * clause stops a field that LorryReceiptBody does not have from compiling, while as const keeps
 * the keys exact for LrAmount.
 */
const AMOUNTS = {
  declaredValue: 'declaredValuePaise',
  consignorInvoiceValue: 'consignorInvoiceValuePaise',
  rate: 'ratePaise',
  minFreight: 'minFreightPaise',
  freight: 'freightPaise',
  advance: 'advancePaise',
} as const satisfies Record<string, keyof LorryReceiptBody>
export type LrAmount = keyof typeof AMOUNTS

/** The form as it is typed: amounts in rupees, and "" for a choice that is not made. */
export interface LrDraft extends Record<LrText, string> {
  lrDate: string
  consignor: PartyPick | null
  consignee: PartyPick | null
  consignorInvoiceDate: string
  /**
   * Has a text for each charge, "" where there is none, so it can be read by key without a test.
   */
  charges: Readonly<Record<ChargeKey, string>>
  rateBasis: RateBasis | ''
  paymentBasis: PaymentBasis
  paidAtBookingMode: BookingPayMode | ''
  billTo: BillTo
  /** Until somebody chooses, it follows how the shop charges GST. */
  gstPaidBy: GstPaidBy | ''
  riskBy: RiskBy | ''
  bookingBranchId: string
  deliveryBranchId: string
}

/**
 * Tests for undefined alone, so that a stored 0 is still written out as an amount.
 */
const rupees = (paise: number | undefined): string =>
  paise === undefined ? '' : paiseToRupeeText(paise)

/**
 * The cast holds because each key of the list gets a text; a key missing from the list would be
 * missing from the table too.
 */
const tableOf = <Key extends string>(keys: readonly Key[], text: (key: Key) => string) =>
  Object.fromEntries(keys.map((key) => [key, text(key)])) as Record<Key, string>

/**
 * A name without an id gives no party, since a receipt refers to its parties by id.
 */
const partyOf = (serverId: string | undefined, name: string): PartyPick | null =>
  serverId ? { serverId, name } : null

/** A stored receipt, or one that was sent, laid out for the form. */
export function draftOfReceipt(
  lr: Partial<LorryReceipt>,
  names: { consignor: string; consignee: string },
  today: string,
): LrDraft {
  // Days may come with a time behind them and are cut to ten characters:
  // "2026-12-05T00:00:00+05:30" becomes "2026-12-05". For names || is used and not ??, so an empty
  // name on the receipt also gives way to the one handed in.
  return {
    ...tableOf(TEXTS, (key) => lr[key] ?? ''),
    ...tableOf(Object.keys(AMOUNTS) as LrAmount[], (key) => rupees(lr[AMOUNTS[key]])),
    charges: tableOf(CHARGE_KEYS, (key) => rupees(lr[key])),
    lrDate: lr.lrDate?.slice(0, 10) ?? today,
    consignor: partyOf(lr.consignorContactId, lr.consignorName || names.consignor),
    consignee: partyOf(lr.consigneeContactId, lr.consigneeName || names.consignee),
    packages: String(lr.packages ?? ''),
    consignorInvoiceDate: lr.consignorInvoiceDate?.slice(0, 10) ?? '',
    rateBasis: lr.rateBasis ?? '',
    paymentBasis: lr.paymentBasis ?? 'TO_BE_BILLED',
    paidAtBookingMode: lr.paidAtBookingMode ?? '',
    billTo: lr.billTo ?? 'CONSIGNOR',
    gstPaidBy: lr.gstPaidBy ?? '',
    riskBy: lr.riskBy ?? '',
    bookingBranchId: lr.bookingBranchId ?? '',
    deliveryBranchId: lr.deliveryBranchId ?? '',
  }
}

/**
 * The consignee stays null even when one was spoken of, because consigneeSaid is only a name and
 * has no id.
 */
export function newDraft(start: LrStart, today: string): LrDraft {
  const { consignor, goods, packages, freight, basis } = start
  // The empty receipt must be spread first, or its empty texts would wipe out what was said. The
  // basis is added only when there is one; otherwise TO_BE_BILLED from the empty receipt stays.
  return {
    ...draftOfReceipt({}, { consignor: '', consignee: '' }, today),
    consignor: consignor ? { serverId: consignor.id, name: consignor.name } : null,
    fromPlace: start.fromPlace ?? '',
    toPlace: start.toPlace ?? '',
    vehicleNo: start.vehicleNo ?? '',
    goodsDescription: goods ?? '',
    packages: packages ?? '',
    weightKg: start.weightKg ?? '',
    freight: freight ?? '',
    ...(basis && { paymentBasis: basis }),
  }
}

/**
 * "40" gives 40 and "0" gives 0, while "", "2.5" and "-3" give null. Outer spaces do no harm, as
 * Number skips them too.
 */
export const wholeNumberOf = (text: string): number | null =>
  /^\d+$/.test(text.trim()) ? Number(text) : null

/** What the form can tell of the freight while it is typed. */
export function freightOf(draft: LrDraft): { paise: number | null; problem: string | null } {
  const { rateBasis: basis, weightKg } = draft
  // Without a basis the freight is the lump sum that was typed, and rate, weight and least freight
  // play no part.
  if (!basis) return { paise: amountOf(draft.freight), problem: null }
  const ratePaise = amountOf(draft.rate)
  // A rate that is empty, unreadable or 0 gives neither a sum nor a problem, and totalsOf then
  // answers null.
  if (!ratePaise) return { paise: null, problem: null }
  const packages = wholeNumberOf(draft.packages)
  const minFreightPaise = amountOf(draft.minFreight)
  // The defaults turn a missing part into null, so callers need to test for null alone.
  const { paise = null, problem = null } = rateFreightPaise({
    basis,
    ratePaise,
    weightKg,
    packages,
    minFreightPaise,
  })
  return { paise, problem }
}

/** Those that read as more than nothing. */
export const chargesOf = ({ charges }: LrDraft): Partial<Record<ChargeKey, number>> =>
  Object.fromEntries(
    CHARGE_KEYS.flatMap((key) => {
      // Empty, unreadable and 0 all drop out: with 500 rupees for loading and nothing else, the
      // result is loadingPaise 50000 alone.
      const paise = amountOf(charges[key])
      return paise ? [[key, paise] as const] : []
    }),
  )

/** Nothing that is paid in full has an advance, whatever was typed before. */
export const advanceOf = ({ paymentBasis, advance }: LrDraft): number | null =>
  paymentBasis === 'PAID' ? null : amountOf(advance) || null

export function totalsOf(draft: LrDraft): ReturnType<typeof lrTotals> | null {
  const { paise } = freightOf(draft)
  // Compared with null and not by truth, so that a freight of 0 still has totals.
  if (paise === null) return null
  return lrTotals({ ...chargesOf(draft), freightPaise: paise, advancePaise: advanceOf(draft) })
}
