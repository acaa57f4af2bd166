import { formatAddress } from '#/billing/address'
import { type BilledTo, decodeOptions, type IssuedBy } from '#/billing/billOptions'
import { encodeOptions, type OptionFields } from '#/billing/optionFields'
import { serviceKey } from '#/billing/serviceItem'
import { isRecord } from '#/net/isRecord'
import { keptFacts } from '#/sell/issued/rules/buyerFacts'
import {
  dayOf,
  fieldsOf,
  numberOf,
  recordsOf,
  textOf,
  trimmedOf,
  type Pulled,
} from '../fields/pulledValues'

/** The phone's own id of an item or party that the server names. */
export type LocalId = (serverId: string) => string

/**
 * How each option that the server is told is read back. One that is not here would be lost on every other phone:
 * so the compiler asks for it.
 */
const HOW_READ: Readonly<
  Record<keyof OptionFields, 'as it is' | 'if sent' | 'export' | 'by hand'>
> = {
  poNumber: 'as it is',
  vehicleNumber: 'as it is',
  transporterName: 'as it is',
  ewayBillNumber: 'as it is',
  dispatchNumber: 'as it is',
  salespersonUserId: 'as it is',
  billDiscountBps: 'as it is',
  billDiscountPaise: 'as it is',
  creditOverrideReason: 'as it is',
  patientName: 'as it is',
  doctorName: 'as it is',
  doctorRegNo: 'as it is',
  couponCode: 'as it is',
  series: 'if sent',
  priceListId: 'if sent',
  storeId: 'if sent',
  counterStaffId: 'if sent',
  tcsRateBps: 'if sent',
  tcsSection: 'if sent',
  exportType: 'export',
  destinationCountryCode: 'export',
  shippingBillNumber: 'export',
  portCode: 'export',
  supplyType: 'by hand',
  shippingBillDate: 'by hand',
  poDate: 'by hand',
  deliveryDate: 'by hand',
  patientAge: 'by hand',
  loyaltyPointsRedeem: 'by hand',
  tradeFields: 'by hand',
}

const namesOf = (how: (typeof HOW_READ)[keyof OptionFields]): string[] =>
  Object.entries(HOW_READ).flatMap(([name, one]) => (one === how ? name : []))

const PLAIN_HEADERS = namesOf('as it is')
/** An older server leaves them out: then what the phone knows stays. */
const LATER_HEADERS = [...namesOf('if sent'), 'ecoGstin']
const EXPORT_TEXTS = namesOf('export')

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
  const facts = keptFacts(buyer['facts'])
  return { billedTo: { name, gstin, address, phone, ...(facts.length > 0 && { facts }) } }
}

function issuedBy({ invoiceNumber, sellerSnapshot: seller }: Pulled): { issuedBy?: IssuedBy } {
  // A draft names the shop as it is once it is issued.
  if (!invoiceNumber || !isRecord(seller)) return {}
  const [tradeName, legalName] = [textOf(seller['tradeName']), textOf(seller['legalName'])]
  // A bill that came back from a backup may not say.
  if (!tradeName && !legalName) return {}
  const gstin = textOf(seller['gstin'])
  const stateCode = textOf(seller['stateCode'])
  return {
    issuedBy: { tradeName, legalName, gstin, stateCode, address: textOf(seller['address']) },
  }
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
    // Two lines may sell the same service, such as two loads that were carried, and say different things.
    return description && about ? [about, line.id].map((of) => [of, description] as const) : []
  })
  const services = lines.flatMap((line) => {
    const service = textOf(line['serviceItemId'])
    return service && !line['productId'] && !line['isCharge'] ? [[line.id, service] as const] : []
  })
  const given = {
    ...Object.fromEntries(PLAIN_HEADERS.map((name) => [name, bill[name] ?? null])),
    ...Object.fromEntries(
      LATER_HEADERS.filter((name) => bill[name] !== undefined).map((name) => [name, bill[name]]),
    ),
    ...exportOptions(bill),
    ...billedTo(bill),
    ...issuedBy(bill),
    ...(bill['payTerms'] === undefined ? {} : { payTerms: bill['payTerms'] }),
    ...(bill['keptBack'] === undefined ? {} : { keptBack: bill['keptBack'] }),
    poDate: dayOf(bill['poDate']),
    deliveryDate: dayOf(bill['deliveryDate']),
    patientAge: typeof age === 'number' || typeof age === 'string' ? String(age) : null,
    loyaltyPointsRedeem: numberOf(bill['loyaltyPointsRedeemed']) || null,
    offersPaise: null,
    ...(bill['tradeFields'] === undefined
      ? {}
      : { tradeFields: fieldsOf(bill['tradeFields']) ? bill['tradeFields'] : null }),
    lineDescriptions: pairs(described),
    lineServices: pairs(services),
  }
  const merged = { ...decodeOptions(stored), ...given }
  return encodeOptions(decodeOptions(JSON.stringify(merged)))
}

export const linesOf = (bill: Pulled): Pulled[] =>
  [...recordsOf(bill['lines'])].sort(
    (a, b) => (numberOf(a['lineNumber']) ?? 0) - (numberOf(b['lineNumber']) ?? 0),
  )
