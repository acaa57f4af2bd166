/*
 * Turns the typed form into the body that is sent, with texts trimmed and amounts in paise.
 * Freight, advance and charges are read by the same functions that the draft's own totals use, so
 * both follow one reading. Optional fields go through given and vanish when empty, while required
 * ones are written in any case and fall back to "" or 0.
 */
import { amountOf } from '#/billing/amountOf'
import { isRateBasis } from './freight'
import type { GstPaidBy, LorryReceiptBody } from './lorryReceipt'
import { advanceOf, chargesOf, freightOf, type LrDraft, wholeNumberOf } from './lrDraft'

/** Without what is empty: the server takes a field that is missing as not given. */
function given<Fields extends object>(fields: Fields) {
  // Only "" and null are dropped, so a 0 that was typed is still sent.
  return Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== '' && value !== null),
  ) as { [Key in keyof Fields]?: Exclude<Fields[Key], '' | null> }
}

/** What is sent for a form that nothing is wrong with. */
export function lrBody(draft: LrDraft, gstPaidBy: GstPaidBy): LorryReceiptBody {
  const text = (typed: string): string => typed.trim()
  const { rateBasis, paymentBasis, paidAtBookingMode } = draft
  // Null unless digits alone were typed, and then the unit goes too: "bags" without a number sends
  // neither field.
  const packages = wholeNumberOf(draft.packages)
  // This is null or an amount other than 0, so the truth test on it below asks just whether there
  // is an advance. A TO_PAY receipt with 500000 paise in advance sends its payment mode; without
  // an advance it does not.
  const advancePaise = advanceOf(draft)
  // Holds only charges that read as more than nothing, which is why the note on the other charge
  // is sent only along with its amount.
  const charges = chargesOf(draft)
  return {
    lrDate: draft.lrDate,
    consignorContactId: draft.consignor?.serverId ?? '',
    consigneeContactId: draft.consignee?.serverId ?? '',
    fromPlace: text(draft.fromPlace),
    toPlace: text(draft.toPlace),
    ...given({
      vehicleNo: text(draft.vehicleNo).toUpperCase(),
      driverName: text(draft.driverName),
      driverPhone: text(draft.driverPhone),
    }),
    goodsDescription: text(draft.goodsDescription),
    ...given({
      packages,
      packageUnit: packages === null ? '' : text(draft.packageUnit),
      terms: text(draft.terms),
      weightKg: text(draft.weightKg),
      declaredValuePaise: amountOf(draft.declaredValue),
      ewayBillNo: text(draft.ewayBillNo),
      consignorInvoiceNo: text(draft.consignorInvoiceNo),
      consignorInvoiceDate: draft.consignorInvoiceDate,
      consignorInvoiceValuePaise: amountOf(draft.consignorInvoiceValue),
      goodsHsn: text(draft.goodsHsn),
      fromPin: text(draft.fromPin),
      toPin: text(draft.toPin),
    }),
    freightPaise: freightOf(draft).paise ?? 0,
    paymentBasis,
    ...given({
      paidAtBookingMode: paymentBasis === 'PAID' || advancePaise ? paidAtBookingMode : '',
    }),
    billTo: draft.billTo,
    gstPaidBy,
    ...(isRateBasis(rateBasis) &&
      given({
        rateBasis,
        ratePaise: amountOf(draft.rate),
        minFreightPaise: amountOf(draft.minFreight) || null,
      })),
    ...charges,
    ...given({
      otherChargeNote: charges.otherChargePaise ? text(draft.otherChargeNote) : '',
      advancePaise,
      insurancePolicyNo: text(draft.insurancePolicyNo),
      riskBy: draft.riskBy,
      bookingBranchId: draft.bookingBranchId,
      deliveryBranchId: draft.deliveryBranchId,
      notes: text(draft.notes),
    }),
  }
}
