import { formatAddress } from '../../billing/address'
import { decodeOptions, type BilledTo } from '../../billing/billOptions'
import { encodeOptions } from '../../billing/optionFields'
import { serviceKey } from '../../billing/serviceItem'
import { gstPaiseOf, type TaxedRecord } from '../../billing/taxLines'
import { isRecord } from '../../net/isRecord'
import {
  dayOf,
  fieldsOf,
  flagOf,
  listOf,
  numberOf,
  recordsOf,
  textOf,
  timeOf,
  trimmedOf,
  type Pulled,
} from './pulledValues'

/** The phone's own id of an item or party that the server names. */
export type LocalId = (serverId: string) => string

const PLAIN_HEADERS = [
  'poNumber',
  'vehicleNumber',
  'transporterName',
  'ewayBillNumber',
  'dispatchNumber',
  'salespersonUserId',
  'billDiscountBps',
  'billDiscountPaise',
  'creditOverrideReason',
  'patientName',
  'doctorName',
  'doctorRegNo',
  'couponCode',
]

const EXPORT_TEXTS = ['exportType', 'destinationCountryCode', 'shippingBillNumber', 'portCode']

/** Without them a supply to a zone next door would be printed with the taxes of the shop's own state. */
function exportOptions(bill: Pulled): object {
  const { supplyType } = bill
  if (supplyType === undefined) return {}
  const isExport = supplyType === 'EXPORT' || supplyType === 'SEZ'
  return {
    supplyType: isExport ? supplyType : null,
    ...Object.fromEntries(EXPORT_TEXTS.map((name) => [name, isExport ? textOf(bill[name]) : null])),
    shippingBillDate: isExport ? dayOf(bill['shippingBillDate']) : null,
  }
}

const pairs = (entries: readonly (readonly [string, string])[]): object | null =>
  entries.length > 0 ? Object.fromEntries(entries) : null

function billedTo({ buyerSnapshot: buyer }: Pulled): { billedTo?: BilledTo } {
  const name = isRecord(buyer) && trimmedOf(buyer['displayName'])
  if (!name) return {}
  const gstin = trimmedOf(buyer['gstin']) ?? undefined
  const phone = trimmedOf(buyer['phone']) ?? undefined
  const address = formatAddress(buyer['billingAddress']) ?? undefined
  return { billedTo: { name, gstin, address, phone } }
}

/** The bill's settings as the server has them, laid over those that only the phone knows. */
export function headerOptions(
  stored: string | null,
  bill: Pulled,
  lines: readonly Pulled[],
  localId: LocalId,
): string | null {
  const age = bill['patientAge']
  const described = lines.flatMap((line) => {
    const description = textOf(line['description'])
    const product = textOf(line['productId'])
    const service = textOf(line['serviceItemId'])
    const about = product ? localId(product) : service && serviceKey(service)
    return description && about ? [[about, description] as const] : []
  })
  const services = lines.flatMap((line) => {
    const service = textOf(line['serviceItemId'])
    return service && !line['productId'] && !line['isCharge'] ? [[line.id, service] as const] : []
  })
  const given = {
    ...Object.fromEntries(PLAIN_HEADERS.map((name) => [name, bill[name] ?? null])),
    ...exportOptions(bill),
    ...billedTo(bill),
    poDate: dayOf(bill['poDate']),
    deliveryDate: dayOf(bill['deliveryDate']),
    patientAge: typeof age === 'number' || typeof age === 'string' ? String(age) : null,
    loyaltyPointsRedeem: numberOf(bill['loyaltyPointsRedeemed']) || null,
    offersPaise: null,
    ...(fieldsOf(bill['tradeFields']) ? { tradeFields: bill['tradeFields'] } : {}),
    lineDescriptions: pairs(described),
    lineServices: pairs(services),
  }
  const merged = { ...decodeOptions(stored), ...given }
  return encodeOptions(decodeOptions(JSON.stringify(merged)))
}

interface Taxation {
  id: string
  documentType?: unknown
  placeOfSupplyStateCode?: unknown
  reverseCharge?: unknown
  sellerSnapshot?: unknown
}

/**
 * What decides which taxes stand on the bill's paper, and who pays them. An older server leaves some
 * of it out: then what the phone knows stays.
 */
export function taxationValues(bill: Taxation) {
  const {
    documentType,
    placeOfSupplyStateCode: place,
    reverseCharge,
    sellerSnapshot: seller,
  } = bill
  return {
    ...(typeof documentType === 'string' ? { document_type: documentType } : {}),
    ...(isRecord(seller) ? { seller_registration_type: textOf(seller['registrationType']) } : {}),
    ...(typeof place === 'string' && place ? { place_of_supply: place } : {}),
    ...(typeof reverseCharge === 'boolean' ? { reverse_charge: reverseCharge } : {}),
  }
}

export function billValues(bill: Pulled) {
  return {
    server_id: bill.id,
    invoice_number: textOf(bill['invoiceNumber']),
    invoice_date: timeOf(bill['invoiceDate']) ?? undefined,
    subtotal_paise: numberOf(bill['taxableAmountPaise']) ?? numberOf(bill['subtotalPaise']) ?? 0,
    tax_paise: numberOf(bill['totalTaxPaise']) ?? 0,
    cess_paise: numberOf(bill['cessPaise']) ?? 0,
    debited_paise: numberOf(bill['debitedPaise']) ?? 0,
    credited_paise: numberOf(bill['creditedPaise']) ?? 0,
    round_off_paise: numberOf(bill['roundOffPaise']) ?? 0,
    tcs_paise: numberOf(bill['tcsPaise']) ?? 0,
    ...taxationValues(bill),
    total_paise: numberOf(bill['totalPaise']) ?? 0,
    notes: trimmedOf(bill['notes']),
    terms: trimmedOf(bill['terms']),
    due_date: timeOf(bill['dueDate']),
    is_estimate: false,
  }
}

export const linesOf = (bill: Pulled): Pulled[] =>
  [...recordsOf(bill['lines'])].sort(
    (a, b) => (numberOf(a['lineNumber']) ?? 0) - (numberOf(b['lineNumber']) ?? 0),
  )

const factorOf = (factor: unknown): string | null => {
  const text = typeof factor === 'number' ? String(factor) : textOf(factor)
  return text && !/^1(\.0+)?$/.test(text) ? text : null
}

const quantityOf = (value: unknown): string =>
  typeof value === 'number' ? String(value) : (textOf(value) ?? '')

export function lineValues(line: Pulled, billId: string, localId: LocalId, now: number) {
  const product = textOf(line['productId'])
  const free = textOf(line['freeQuantity'])
  const price = numberOf(line['unitPricePaise']) ?? 0
  const isCharge = flagOf(line['isCharge'])
  return {
    id: line.id,
    invoice_id: billId,
    product_id: product ? localId(product) : '',
    name: textOf(line['sourceName']) ?? '',
    hsn_code: textOf(line['hsnCode']) ?? textOf(line['sacCode']) ?? '',
    unit: textOf(line['unit']) ?? (isCharge ? '' : 'PCS'),
    qty: quantityOf(line['quantity']),
    unit_price_paise: line['priceIncludesTax']
      ? (numberOf(line['inclusivePricePaise']) ?? price)
      : price,
    discount_bps: numberOf(line['discountBps']),
    flat_discount_paise: numberOf(line['flatDiscountPaise']),
    price_includes_tax: flagOf(line['priceIncludesTax']),
    mrp_paise: numberOf(line['mrpPaise']),
    is_charge: isCharge,
    refill_days: numberOf(line['refillDays']),
    scheme_id: textOf(line['schemeId']),
    drug_schedule: textOf(line['drugSchedule']),
    batch_no: textOf(line['batchNo']),
    free_qty: /[1-9]/.test(free ?? '') ? free : null,
    unit_factor: factorOf(line['unitFactor']),
    gst_rate_bps: numberOf(line['gstRateBps']) ?? 0,
    line_subtotal_paise: numberOf(line['taxableAmountPaise']) ?? 0,
    discount_paise: numberOf(line['discountPaise']) ?? 0,
    line_tax_paise: gstPaiseOf(line as Pulled & TaxedRecord),
    line_total_paise: numberOf(line['lineTotalPaise']) ?? 0,
    serial_numbers: listOf(line['serialNumbers']),
    trade_fields: fieldsOf(line['tradeFields']),
    is_liquor: line['isLiquor'] === true,
    batch_exp_date: timeOf(line['batchExpDate']),
    created_at: now,
  }
}
