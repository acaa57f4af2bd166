/*
 * Turns a priced draft into the values that the local database stores for a bill. The draft first
 * goes through withLineIds, because the options saved with the bill name its lines by id.
 * headerValues then gives the bill's own columns, and createRows writes the lines under those same
 * ids, followed by the charges. Both need the draft that withLineIds returned: other ids would
 * leave the options pointing at lines that do not exist.
 */
import { encodeOptions } from '#/billing/optionFields'
import type { BillOptions } from '#/billing/billOptions'
import { randomUuid } from '#/platform/random'
import { invoiceLines } from '../database'
import { lineCode, lineName, linePricePaise, type LocalBillInput } from './localBill'
import type { PricedDraft, PricedLine } from './priceDraft'
import { addressText, tradeFieldsText, trimmedOrNull } from './values'

/**
 * Stored as the code of a charge that brings none of its own.
 */
const UNCODED_CHARGE_SAC = '999799'

/** The lines with the ids that they are stored under: the bill's options point at them. */
export interface RowedDraft extends PricedDraft {
  /**
   * Runs parallel to `computed`: the id at place i belongs to the line at place i, so neither may
   * be sorted or filtered alone.
   */
  lineIds: string[]
  options: BillOptions
}

export function withLineIds(draft: PricedDraft, options: BillOptions | undefined): RowedDraft {
  const lineIds = draft.computed.map(() => randomUuid())
  // Pairs of line id and service id, for the lines that sell a service; an item gives no pair.
  const services = draft.computed.flatMap(({ service }, i) =>
    service && lineIds[i] ? [[lineIds[i], service.id] as const] : [],
  )
  // These two are worked out anew from the draft. What the caller passed, perhaps from an earlier
  // state of the bill, is dropped, since its line ids are no longer in use.
  const { lineServices: _services, usualTcs: _tcs, ...rest } = options ?? {}
  const { rateBps: tcsRateBps, section: tcsSection } = draft.tcs
  // The rate came from the draft and not from the caller's options. A rate given there, even 0,
  // counts as chosen, and then no `usualTcs` is stored.
  const isUsual = tcsRateBps > 0 && rest.tcsRateBps === undefined
  return {
    ...draft,
    lineIds,
    options: {
      ...rest,
      ...(services.length > 0 && { lineServices: Object.fromEntries(services) }),
      ...(isUsual && { usualTcs: { tcsRateBps, tcsSection } }),
    },
  }
}

/**
 * The sums are copied from `billSum` and never added up here again. Customer, date and number are
 * not among these values. A bill starts as an estimate.
 */
export const headerValues = (input: LocalBillInput, { billSum, options }: RowedDraft) => ({
  due_date: input.dueDate ?? null,
  place_of_supply: input.placeOfSupply || null,
  notes: trimmedOrNull(input.notes),
  terms: trimmedOrNull(input.terms),
  reverse_charge: input.reverseCharge ?? false,
  ship_to: addressText(input.shipTo ?? null),
  subtotal_paise: billSum.taxablePaise,
  tax_paise: billSum.taxPaise,
  cess_paise: billSum.cessPaise,
  round_off_paise: billSum.roundOffPaise,
  tcs_paise: billSum.tcsPaise,
  total_paise: billSum.totalPaise,
  bill_options: encodeOptions(options),
  is_estimate: true,
})

const lineValues = (line: PricedLine) => {
  const { product, service, amounts, saleUnit, freeQty } = line
  // Zero or empty discounts are stored as null, and so is a free quantity without a digit from 1
  // to 9: '0.000' gives null, '0.5' stays. `unit_factor` is kept only where the line has its own
  // sale unit. The line total includes `landPaise`, which is not part of `line_subtotal_paise`.
  return {
    product_id: product?.id ?? '',
    name: lineName(line),
    hsn_code: lineCode(line),
    unit: saleUnit || product?.unit || service?.unit || '',
    qty: line.qty,
    unit_price_paise: linePricePaise(line) ?? 0,
    gst_rate_bps: line.rateBps,
    cess_rate_bps: line.cessRateBps,
    line_subtotal_paise: amounts.taxablePaise,
    discount_paise: amounts.discountPaise,
    line_tax_paise: amounts.taxPaise,
    line_total_paise: amounts.taxablePaise + amounts.landPaise + amounts.taxPaise,
    discount_bps: line.discountBps || null,
    flat_discount_paise: line.discountPaise || null,
    price_includes_tax: line.priceIncludesTax ?? false,
    mrp_paise: product?.mrpPaise ?? null,
    own_price_paise: product?.sellingPricePaise ?? null,
    free_qty: /[1-9]/.test(freeQty ?? '') ? trimmedOrNull(freeQty) : null,
    unit_factor: saleUnit ? line.unitFactor : null,
    serial_numbers: line.serials?.length ? JSON.stringify(line.serials) : null,
    batch_no: line.batch?.batchNo ?? null,
    batch_exp_date: line.batch?.expiry ?? null,
    refill_days: line.refillDays ?? null,
    scheme_id: line.schemeId ?? null,
    drug_schedule: product?.drugSchedule ?? null,
    trade_fields: tradeFieldsText(line.tradeFields),
    is_liquor: product?.isLiquor ?? false,
  }
}

/** Inside a write block: the rows of a bill's lines, its charges last. */
export function createRows(billId: string, draft: RowedDraft, now: number): void {
  const of = { invoice_id: billId, created_at: now }
  // `lineValues` comes last in the spread but sets neither id, bill nor time, so the id from
  // withLineIds holds.
  draft.computed.forEach((line, i) => {
    invoiceLines.create({ id: draft.lineIds[i], ...of, ...lineValues(line) })
  })
  draft.charges.forEach((charge, i) => {
    // Matched by place, as the lines are; a charge without amounts gets no row.
    const amounts = draft.chargeAmounts[i]
    if (!amounts) return
    invoiceLines.create({
      ...of,
      product_id: '',
      name: charge.name.trim(),
      hsn_code: charge.sacCode || UNCODED_CHARGE_SAC,
      unit: '',
      qty: '1',
      unit_price_paise: charge.amountPaise,
      gst_rate_bps: charge.gstRateBps,
      // Of an expense on the buyer's behalf only the total is set: by that it is known again.
      line_subtotal_paise: amounts.taxablePaise,
      line_tax_paise: amounts.taxPaise,
      discount_paise: 0,
      line_total_paise: charge.pureAgent
        ? amounts.totalPaise
        : amounts.taxablePaise + amounts.taxPaise,
      trade_fields: charge.pureAgent
        ? JSON.stringify({ pureAgentReceipt: (charge.receiptNo ?? '').trim() })
        : null,
      is_charge: true,
    })
  })
}
