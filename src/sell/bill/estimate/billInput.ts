import type { BillOptions } from '#/billing/billOptions'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { percentToBps } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import { pointPaiseAt } from '#/desks/retail/rules/offers'
import { stateName } from '#/masters/parties/rules/states'
import type { Invoice } from '#/store/records/Invoice'
import type { LocalBillInput } from '#/store/writes/localBill'
import type { Address } from '#/store/writes/values'
import { type BillDraft, isReverseCharged, type ShipToForm } from '../draft/BillDraft'
import { shipToFormOf } from '../draft/shipTo'
import { sameValues } from '#/billing/sameValues'
import { billCharges } from './billCharges'
import { billTimeOf } from './billModes'
import { paidOffBy } from '../rules/instalments'
import type { BillShop } from './BillShop'
import { withOldGold } from './oldGold'

const DAY_MS = 86_400_000

/** An address without its line, city or state cannot go on a bill. */
export const shipComplete = ({ line1, city, stateCode }: ShipToForm): boolean =>
  line1.trim() !== '' && city.trim() !== '' && stateCode !== ''

function shipToOf(form: ShipToForm | null, bill: Invoice | null): Address | null {
  if (!form || !shipComplete(form)) return null
  const stored = bill?.shipTo
  // Whatever the form does not show stays on a bill whose address nobody changed.
  if (isValueObject(stored) && JSON.stringify(shipToFormOf(stored)) === JSON.stringify(form)) {
    return Object.fromEntries(
      Object.entries(stored).flatMap(([part, text]) =>
        typeof text === 'string' ? [[part, text]] : [],
      ),
    )
  }
  return {
    name: form.name,
    line1: form.line1,
    line2: form.line2,
    city: form.city,
    state: stateName(form.stateCode),
    stateCode: form.stateCode,
    pincode: /^\d{6}$/.test(form.pincode) ? form.pincode : '',
  }
}

/** What was agreed with the customer, as long as nobody says otherwise on a new bill. */
export function agreedDaysOf(
  { bill, customer, dueDay, dueDays, options }: BillDraft,
  now: number,
): number | null {
  if (dueDay || dueDays !== null || bill) return null
  return paidOffBy(options.tradeFields, indiaDay(now)) ? null : (customer?.paymentTermsDays ?? null)
}

/** The day that is picked, the harvest or the last instalment, or the one that was agreed; empty for none. */
export function dueDayOf(draft: BillDraft, now: number): string {
  const { bill, dueDay, dueDays, options } = draft
  if (dueDay || dueDays !== null || bill) return dueDay
  const agreed = agreedDaysOf(draft, now)
  return (
    (agreed ? addDays(indiaDay(now), agreed) : paidOffBy(options.tradeFields, indiaDay(now))) ?? ''
  )
}

function dueDateOf(draft: BillDraft, now: number): number | null {
  const { bill, dueDays } = draft
  const day = dueDayOf(draft, now)
  const stored = bill?.dueDate
  if (stored != null && day === indiaDay(stored)) return stored
  if (day) return startOfDay(day)
  // Said by nobody, the customer's terms would count again.
  if (dueDays === 0) return draft.customer?.paymentTermsDays ? startOfDay(indiaDay(now)) : null
  return dueDays === null ? null : now + dueDays * DAY_MS
}

const filled = <V>(record: Readonly<Record<string, V>>, keep: (value: V) => boolean) => {
  const kept = Object.entries(record).filter(([, value]) => keep(value))
  return kept.length > 0 ? Object.fromEntries(kept) : undefined
}

const isTyped = (text: string): boolean => text.trim() !== ''

const typedOffers = ({ billPct, billOff, coupon, points }: BillDraft): Partial<BillOptions> => ({
  billDiscountBps: percentToBps(billPct) || undefined,
  billDiscountPaise: rupeesToPaise(billOff) || undefined,
  couponCode: coupon.trim() || undefined,
  loyaltyPointsRedeem: Number(points) || undefined,
})

/** Whether the bill was opened again and nothing changed that coupon and points are reckoned on. */
function hasStoredOffers(draft: BillDraft): boolean {
  const { bill, rows, options } = draft
  const { billDiscountBps, billDiscountPaise, couponCode, loyaltyPointsRedeem } = options
  const stored = { billDiscountBps, billDiscountPaise, couponCode, loyaltyPointsRedeem }
  return (
    bill !== null &&
    options.offersPaise !== undefined &&
    rows.every((row) => row.stored !== null) &&
    sameValues(typedOffers(draft), stored)
  )
}

/** What coupon and points take off. */
function offersOf(draft: BillDraft, shop: BillShop): Partial<BillOptions> {
  const { options, coupon, points } = draft
  const typed = typedOffers(draft)
  if (hasStoredOffers(draft)) return { ...typed, offersPaise: options.offersPaise }
  const isRefused = coupon !== '' && shop.coupon?.valid === false
  const couponPaise = coupon === '' || isRefused ? 0 : (shop.coupon?.discountPaise ?? 0)
  const loyalty = shop.offers?.loyalty
  const pointPaise = loyalty ? pointPaiseAt(loyalty, billTimeOf(draft, shop)) : 0
  const pointsPaise = (Number(points) || 0) * pointPaise
  return {
    ...typed,
    // The server would refuse the whole bill, long after the customer has left.
    ...(isRefused && { couponCode: undefined }),
    offersPaise: couponPaise + pointsPaise || undefined,
  }
}

/** The order of the fields stays that of the stored text, so that an unchanged bill is the same text. */
export const billOptions = (draft: BillDraft, shop: BillShop): BillOptions => ({
  ...draft.options,
  ...(draft.options.tradeFields && { tradeFields: withOldGold(draft, shop.rateBoard) }),
  ...offersOf(draft, shop),
  // A changed bill leaves from where it left.
  godownId: draft.bill ? draft.options.godownId : shop.godown.godownId,
  lineDescriptions: filled(draft.descriptions, isTyped),
  lineBatches: filled(draft.batches, () => true),
})

/** The bill without its lines, as it is priced and as it is saved. */
export function billInput(draft: BillDraft, shop: BillShop): LocalBillInput {
  const { bill, customer } = draft
  const time = billTimeOf(draft, shop)
  return {
    // A new bill of today has the moment at which it is saved.
    ...((bill || time !== shop.now) && { invoiceDate: time }),
    ...(bill && {
      placeOfSupply: bill.customerId === customer?.id ? bill.placeOfSupply : undefined,
    }),
    dueDate: dueDateOf(draft, time),
    notes: draft.notes,
    terms: draft.terms,
    reverseCharge: isReverseCharged(draft),
    shipTo: shipToOf(draft.shipTo, bill),
    options: billOptions(draft, shop),
    charges: billCharges(draft.charges),
  }
}
