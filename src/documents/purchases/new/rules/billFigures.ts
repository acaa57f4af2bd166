/*
 * Works out the figures of a purchase bill from the typed form and its priced rows, and says why
 * the bill cannot be saved yet. billFigures turns texts into paise and settles freight, reverse
 * charge and totals; a text it cannot read stays null instead of failing. billProblem then takes
 * those figures and words the first thing wrong, so it has to be given figures of the same form
 * and rows.
 */
import {
  purchaseBillEstimate,
  type PurchaseFreight,
  purchaseFreight,
  purchaseRoundOff,
  taxWithin,
} from '#/billing/purchaseLine'
import { taxIdProblem } from '#/billing/taxId'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { cashDiscountBpsOf } from './distributorTerms'
import { GST_SLABS_BPS } from '#/trade/data/templates'
import {
  rcmCategoryProblem,
  scrapRcmCode,
  scrapStartsReverseCharge,
} from '#/documents/purchases/rules/reverseCharge'
import type { BillForm, ReverseCharge } from './billForm'
import { type PricedPurchaseRow, problemText } from './priceRow'
import { hsnOf, type PurchaseRow } from './purchaseRow'

export interface BillRules {
  billDate: string
  knowsTrade: boolean
  isPharmacy: boolean
  /** Goods that are scrap, bought by weight. */
  isScrap: boolean
  gstSlabsBps: readonly number[]
  defaultGstBps: number
  /** The supplier has no GSTIN, and charges no GST. */
  isUntaxed?: boolean
}

export interface BillFigures {
  paidPaise: number | null
  tcsPaise: number | null
  /** Null for a text that is none, 0 for an empty box. */
  cashDiscountBps: number | null
  freightBps: number
  freight: PurchaseFreight | null
  roundOffPaise: number | null
  reverseCharge: ReverseCharge
  taxablePaise: number
  taxPaise: number
  totalPaise: number
}

/**
 * Handed out as it is wherever no reverse charge applies, so callers share this one object and
 * must not change it.
 */
const NO_REVERSE_CHARGE: ReverseCharge = { isOn: false, category: '', priceIncludesGst: false }
const STANDARD_BPS = 1800
const NO_OWN_GST = trk('Choose the GST rate of the goods: you pay that GST yourself.')

/**
 * An empty box is an amount of 0, while null is kept for a text that is no amount. billProblem
 * relies on that difference.
 */
const paiseOf = (text: string): number | null => (text.trim() === '' ? 0 : rupeesToPaise(text))

/** As somebody has set it; until then scrap from a seller without a GSTIN is under reverse charge. */
export function reverseChargeOf(
  form: BillForm,
  rows: readonly PurchaseRow[],
  { isScrap, billDate }: Pick<BillRules, 'isScrap' | 'billDate'>,
): ReverseCharge {
  // A choice made by hand wins even when it is switched off, so the scrap rule cannot turn it on
  // again.
  if (form.reverseCharge) return form.reverseCharge
  if (!isScrap) return NO_REVERSE_CHARGE
  // The first row with a scrap code on that bill date decides for the whole bill. With no such row
  // the code is an empty text.
  const scrap = rows.map(hsnOf).find((code) => scrapRcmCode(code, billDate) !== null) ?? ''
  if (!scrapStartsReverseCharge(form.vendorGstin, scrap, billDate)) return NO_REVERSE_CHARGE
  return { isOn: true, category: scrapRcmCode(scrap, billDate) ?? '', priceIncludesGst: false }
}

export function billFigures(
  form: BillForm,
  rows: readonly PricedPurchaseRow[],
  rules: BillRules,
): BillFigures {
  const slabs = rules.gstSlabsBps.length > 0 ? rules.gstSlabsBps : GST_SLABS_BPS
  // 1800 is 18 per cent. A trade with the slabs 0, 500 and 1800 starts its freight at 1800; one
  // with only 0 and 500 starts at its default rate.
  const usualBps = slabs.includes(STANDARD_BPS) ? STANDARD_BPS : rules.defaultGstBps
  // A rate chosen by hand comes first, and a chosen 0 is kept, as ?? passes over null alone. Then
  // comes 0 for an untaxed supplier, then the usual rate.
  const freightBps = form.freightBps ?? (rules.isUntaxed ? 0 : usualBps)
  // Without a known trade the freight counts as empty, as does the round-off, so a text left in
  // either can neither change the total nor hold up the bill.
  const freight = purchaseFreight(rules.knowsTrade ? form.freight : '', freightBps)
  const roundOffPaise = purchaseRoundOff(rules.knowsTrade ? form.roundOff : '')
  const tcsPaise = paiseOf(form.tcs)
  const typed = rows.map(({ row }) => row)
  const reverseCharge = reverseChargeOf(form, typed, rules)
  let taxablePaise = freight?.freightPaise ?? 0
  let taxPaise = freight?.gstPaise ?? 0
  // The sums start from the freight, and a row without amounts adds nothing. Where the price
  // already holds the GST under reverse charge, taxWithin splits the row's amount, so its tax is
  // not counted on top. That split serves only these two sums; the total below is given the rows'
  // amounts as they were priced.
  for (const { amounts, gstBps } of rows) {
    if (!amounts) continue
    const own =
      reverseCharge.isOn && reverseCharge.priceIncludesGst
        ? taxWithin(amounts.taxablePaise, gstBps ?? 0)
        : amounts
    taxablePaise += own.taxablePaise
    taxPaise += own.taxPaise
  }
  // The cash discount is read only for a pharmacy with something typed. Otherwise it is 0 and not
  // null, since null would make billProblem refuse the bill.
  const cashCounts = rules.knowsTrade && rules.isPharmacy && form.cashDiscount.trim() !== ''
  return {
    paidPaise: paiseOf(form.paidNow),
    tcsPaise,
    cashDiscountBps: cashCounts ? cashDiscountBpsOf(form.cashDiscount) : 0,
    freightBps,
    freight,
    roundOffPaise,
    reverseCharge,
    taxablePaise,
    taxPaise,
    totalPaise: purchaseBillEstimate({
      lines: rows.map(({ amounts }) => amounts),
      rcm: reverseCharge.isOn,
      freight: freight ?? { freightPaise: 0, gstPaise: 0 },
      tcsPaise: tcsPaise ?? 0,
      roundOffPaise: roundOffPaise ?? 0,
    }),
  }
}

/** Why the bill cannot be saved yet; null when it can. */
export function billProblem(
  form: BillForm,
  rows: readonly PricedPurchaseRow[],
  figures: BillFigures,
  billDate: string,
): string | null {
  // The order decides what the user reads, as only the first problem is returned: supplier, rows,
  // amounts, then reverse charge.
  if (form.vendorName.trim() === '') return tr('Type who sent the goods.')
  const gstinProblem = taxIdProblem(form.vendorGstin.trim().toUpperCase())
  if (gstinProblem) return tr(gstinProblem)
  if (rows.length === 0) return tr('Add what was bought.')
  for (const [at, { problem }] of rows.entries()) {
    // Rows count from 0 here but from 1 on the screen, so the problem of the first row reads "Row
    // 1".
    if (problem) return trf('Row {0}: {1}', at + 1, problemText(problem))
  }
  const { paidPaise, totalPaise, reverseCharge } = figures
  // These nulls are looked for before the total is used, because billFigures counted an unreadable
  // freight, TCS or round-off as 0 in it.
  if (!figures.freight) return tr('The freight is not an amount in rupees.')
  if (figures.tcsPaise === null) return tr('The TCS is not an amount in rupees.')
  if (figures.roundOffPaise === null) return tr('The round-off is less than one rupee.')
  if (figures.cashDiscountBps === null) return tr('The cash discount is at most 20 per cent.')
  if (paidPaise === null) return tr('What you paid now is not an amount in rupees.')
  // Paying exactly the total is allowed; one paisa more is refused.
  if (paidPaise > totalPaise) {
    return trf('You cannot pay more than the bill, which is {0}.', formatPaise(totalPaise))
  }
  if (!reverseCharge.isOn) return null
  const problem = rcmCategoryProblem(reverseCharge.category, billDate)
  // No paper tells that tax: a row without a rate would leave it out of the return unseen.
  return problem ?? (figures.taxPaise === 0 ? tr(NO_OWN_GST) : null)
}
