import { saysWithTax } from '#/settings/data/bring-in/rules/withTax'
import { NO_GST, NO_PRICE, NO_STOCK, NO_UNIT } from '#/settings/data/bring-in/rules/profiles'
import { englishHeading } from '#/settings/data/rules/englishHeading'
import { formerIn } from '#/settings/data/rules/formerIn'
import { isCostHeading } from '#/settings/data/rules/isCostHeading'
import { owedSide, owedSides } from '#/settings/data/rules/owedSides'
import {
  IMPORT_FIELD_NAMES,
  type ImportEntity,
  type ImportField,
  importFieldName,
} from '#/settings/data/tools/rules/importFields'
import { fieldsAt } from '#/trade/rules/fieldsAt'
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import type { Business } from '../business/business'
import type { ImportFile } from './file'
import { partyTypeIn } from './planParties'

const PARTY_FIELDS: readonly ImportField[] = [
  ...(['displayName', 'phone', 'gstin', 'type', 'openingBalanceRupees'] as const),
  ...(['balanceSide', 'receivableRupees', 'payableRupees'] as const),
  ...(['addressLine1', 'city', 'state', 'pincode', 'email'] as const),
  ...(['creditLimitRupees', 'paymentTermsDays', 'legalName', 'pan', 'addressLine2'] as const),
  ...(['stateCode', 'notes', 'openingBalancePaise', 'creditLimitPaise'] as const),
]

const ITEM_FIELDS: readonly ImportField[] = [
  ...(['name', 'hsnCode', 'sellingPriceRupees', 'gstRatePercent', 'unit'] as const),
  'priceIncludesTax',
  ...(['openingStock', 'purchasePriceRupees', 'mrpRupees', 'barcode', 'sku', 'category'] as const),
]
const BATCH_FIELDS: readonly ImportField[] = ['batchNo', 'expiryDate', 'tracksBatches']
const PART_FIELDS: readonly ImportField[] = [
  ...(['partNo', 'oemNo', 'otherNos', 'rack', 'warrantyMonths'] as const),
]
const RARE_ITEM_FIELDS: readonly ImportField[] = [
  ...(['reorderLevel', 'aliases', 'description', 'sellingPricePaise'] as const),
  ...(['purchasePricePaise', 'mrpPaise', 'defaultGstRateBps'] as const),
]

/** A single cell cannot hold a list, nor other items. */
const isOneValue = ({ type }: TradeFieldDef): boolean => type !== 'items' && type !== 'list'

export const isOfParts = ({ item }: TradeProfile): boolean => item.includes('autoPart.*')

/** In the order in which a tap steps through them: what most files hold comes first. */
export function mappableFields(entity: ImportEntity, profile: TradeProfile): string[] {
  if (entity === 'contacts') return [...PARTY_FIELDS]
  const ofTrade = fieldsAt(profile, 'item').filter(isOneValue)
  return [
    ...new Set([
      ...ITEM_FIELDS,
      ...(profile.itemBlocks.includes('batch') ? BATCH_FIELDS : []),
      ...(isOfParts(profile) ? ['brand', ...PART_FIELDS] : []),
      ...ofTrade.map(({ key }) => key),
      ...RARE_ITEM_FIELDS,
    ]),
  ]
}

/** How other applications head such a column, the surest first. */
const HEADINGS: Readonly<Partial<Record<ImportField, readonly string[]>>> = {
  displayName: [
    'party name',
    'customer name',
    'ledger name',
    'partyname',
    'ledgername',
    'supplier name',
    'vendor name',
    'particulars',
    'party',
    'customer',
  ],
  phone: [
    'mobile',
    'phone no',
    'mobile no',
    'phone number',
    'mobile number',
    'contact',
    'ph',
    'whatsapp',
  ],
  gstin: ['gst no', 'gst number', 'gstin/uin', 'tin', 'gst'],
  type: ['party type', 'type'],
  addressLine1: ['billing address', 'address line 1'],
  pincode: ['pin', 'pin code', 'postal code'],
  paymentTermsDays: ['payment terms', 'credit period'],
  openingBalanceRupees: [
    'opening balance',
    'current balance',
    'closing balance',
    'balance',
    'outstanding',
    'amount due',
    'due amount',
    'dues',
    'due',
    'pending',
    'o/s',
    'bal',
  ],

  name: [
    'product name',
    'stock item',
    'name of item',
    'itemname',
    'name',
    'product',
    'item',
    'particulars',
    'description of goods',
  ],
  sku: ['sku', 'item code', 'product code', 'code'],
  hsnCode: ['hsn', 'hsn code', 'hsn/sac', 'hsncode', 'sac'],
  unit: ['base unit', 'primary unit', 'units', 'uom', 'packing'],
  sellingPriceRupees: [
    'selling price',
    'sales price',
    'sale rate',
    'salerate',
    'selling rate',
    'standard price',
    'retail price',
    'retail rate',
    'price',
    'rate',
  ],
  purchasePriceRupees: [
    'purchase rate',
    'purrate',
    'pur rate',
    'p.rate',
    'prate',
    'pur price',
    'cost price',
    'buying price',
    'landing cost',
    'cost',
  ],
  gstRatePercent: ['gst %', 'gst', 'tax rate', 'taxrate', 'tax %', 'tax', 'igst', 'tax category'],
  priceIncludesTax: [
    'inclusive of tax',
    'tax inclusive',
    'price includes tax',
    'gst inclusive',
    'inclusive of gst',
  ],
  mrpRupees: ['mrp', 'm.r.p'],
  category: ['item category', 'stock group', 'group'],
  barcode: ['bar code', 'ean'],
  saltComposition: ['salt', 'composition', 'generic name'],
  drugSchedule: ['schedule'],
  openingStock: [
    'total stock',
    'total qty',
    'stock on hand',
    'opening stock',
    'current stock',
    'closing stock',
    'stock quantity',
    'closing quantity',
    'opening quantity',
    'opening qty',
    'stock',
    'quantity',
    'qty',
    'stk',
    'balance',
    'opening balance',
  ],
  batchNo: ['batch', 'lot no'],
  expiryDate: ['expiry', 'exp date', 'exp', 'best before'],
  reorderLevel: ['low stock level', 'minimum stock', 'reorder level', 'min stock'],
}

const plain = (heading: string): string =>
  englishHeading(heading)
    .toLowerCase()
    .replace(/[_-]+/g, ' ')
    .replace(/(?<=[a-z])%/g, ' %')
    .replace(/[.*:]+(?= |$)/g, '')
    .replace(/\s+/g, ' ')
    .trim()

/** Words by which a heading that looks like a field's is another's: "GST type" is no kind of party. */
const NOT: Readonly<Partial<Record<string, RegExp>>> = {
  type: /gst|tax|discount|registration/,
  openingBalanceRupees: /date|days|\b(on|since)\b/,
  category: /gst|tax/,
  openingStock: NO_STOCK,
  gstRatePercent: NO_GST,
  unit: NO_UNIT,
  gstin: /type|treatment|status|date/,
  sellingPriceRupees: NO_PRICE,
}

/** Of short words none is part of another: "tin" is not in "rating". */
const isIn = (column: string, heading: string): boolean =>
  heading.length > 3 ? column.includes(heading) : column.split(/[^a-z]+/).includes(heading)

const isNamed = (key: string): key is ImportField => Object.hasOwn(IMPORT_FIELD_NAMES, key)

function headingsOf(field: string): string[] {
  const name = plain(importFieldName(field, 'en'))
  const known = isNamed(field) ? (HEADINGS[field] ?? []) : []
  return [name, name.replace(/ ?\(.*$/, ''), field.toLowerCase(), ...known]
}

/**
 * The column that says of each balance whose it is. In a list of "Credit" alone that may as well be how its
 * customers pay, unless the heading speaks of the balance.
 */
function sideColumn({ columns, rows }: ImportFile): string | undefined {
  return columns.find((column, at) => {
    const sides = new Set(rows.flatMap(({ cells }) => (cells[at] ? owedSide(cells[at]) : [])))
    return !sides.has(null) && (sides.size === 2 || (sides.size === 1 && OF_BALANCE.test(column)))
  })
}

/** Ledgers stand "under" Sundry Debtors and Sundry Creditors, where others have a type. */
function typeColumn({ columns, rows }: ImportFile): string | undefined {
  return columns.find((column, at) => {
    const said = rows.flatMap(({ cells }) => cells[at] || [])
    return (
      GROUPED.test(column) &&
      (said.some((group) => SUNDRY.test(group)) || (said.length > 0 && said.every(partyTypeIn)))
    )
  })
}
export const GROUPED = /\b(under|group|category)\b/i
const SUNDRY = /^sundry (debtors|creditors)$/i
const OF_BALANCE = /balance|\b(dr|cr)\b|debit|receivable|payable|\bto pay\b/i

/** Lists of medicines have the MRP as their only price, and lists of parts a description as their only name. */
const IN_PLACE = [
  ['sellingPriceRupees', 'mrpRupees'],
  ['name', 'description'],
] as const

/** Which column is likely to be which field. Each field gets one, and each column is one. */
export function suggestedMapping(
  file: ImportFile,
  fields: readonly string[],
): Record<string, string> {
  const { columns, rows } = file
  const isFormer = formerIn(columns)
  const present = columns.filter((column) => !isFormer(column))
  const mapping = new Map<string, string>()
  if (fields.includes('payableRupees')) {
    const side = sideColumn(file)
    if (side !== undefined) mapping.set(side, 'balanceSide')
    const type = typeColumn(file)
    if (type !== undefined) mapping.set(type, 'type')
    const { receive, pay } = owedSides(present.filter((column) => column !== side))
    if (receive !== undefined) mapping.set(receive, 'receivableRupees')
    if (pay !== undefined) mapping.set(pay, 'payableRupees')
  }
  const taxMode = columns.find((column, at) =>
    saysWithTax(
      column,
      rows.map(({ cells }) => cells[at] ?? ''),
    ),
  )
  if (taxMode !== undefined && fields.includes('priceIncludesTax')) {
    mapping.set(taxMode, 'priceIncludesTax')
  }
  const take = (field: string, isIt: (column: string, heading: string) => boolean) => {
    if ([...mapping.values()].includes(field)) return
    const found = headingsOf(field)
      .map((heading) =>
        present.find((column) => !mapping.has(column) && isIt(plain(column), heading)),
      )
      .find((column) => column !== undefined)
    if (found !== undefined) mapping.set(found, field)
  }
  for (const field of fields) take(field, (column, heading) => column === heading)
  for (const field of fields) {
    take(
      field,
      (column, heading) =>
        isIn(column, heading) &&
        !NOT[field]?.test(column) &&
        (!isCostHeading(column) || field.startsWith('purchase')),
    )
  }
  const columnOf = (field: string) => [...mapping].find(([, one]) => one === field)?.[0]
  for (const [field, inItsPlace] of IN_PLACE) {
    const column = columnOf(inItsPlace)
    if (column !== undefined && columnOf(field) === undefined) mapping.set(column, field)
  }
  // "Retail" and "Wholesale" are all customers.
  const type = columnOf('type')
  const typeAt = type === undefined ? -1 : columns.indexOf(type)
  if (type !== undefined && !rows.some(({ cells }) => partyTypeIn(cells[typeAt] ?? ''))) {
    mapping.delete(type)
  }
  // "Amount" may be anything, unless the file says whose it is.
  if ([...mapping.values()].includes('balanceSide')) {
    take('openingBalanceRupees', (column) => column === 'amount')
  }
  return Object.fromEntries(mapping)
}

/** Without these no row could come in. */
export function requiredFields(
  entity: ImportEntity,
  { registrationType }: Pick<Business, 'registrationType'>,
): readonly ImportField[] {
  if (entity === 'contacts') return ['displayName']
  return registrationType === 'unregistered'
    ? ['name', 'sellingPriceRupees']
    : ['name', 'hsnCode', 'sellingPriceRupees']
}
