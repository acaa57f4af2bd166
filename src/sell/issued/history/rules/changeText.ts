import { formatPaise } from '#/billing/units'
import { getLang, tr, trk } from '#/i18n/tr'
import { modeWord } from '#/money/payments/rules/modes'
import { fieldAt } from '#/trade/rules/fieldsAt'
import { textOfValue } from '#/trade/rules/textOfValue'
import { labelOf as boxLabel } from '#/trade/rules/triLabel'

/** What people call the fields of a document, whichever kind it is. */
const FIELD_LABELS: Readonly<Record<string, string>> = {
  invoiceDate: trk('Bill date'),
  billDate: trk('Bill date'),
  creditNoteDate: trk('Note date'),
  debitNoteDate: trk('Note date'),
  entryDate: trk('Date'),
  paidAt: trk('Date'),
  receivedAt: trk('Received on'),
  dueDate: trk('Due date'),
  validUntil: trk('Valid until'),
  issuedAt: trk('Issued on'),
  cancelledAt: trk('Cancelled on'),
  cancellationReason: trk('Why cancelled'),
  invoiceNumber: trk('Bill number'),
  billNumber: trk('Bill number'),
  creditNoteNumber: trk('Note number'),
  debitNoteNumber: trk('Note number'),
  entryNumber: trk('Note number'),
  contactId: trk('Party'),
  vendorName: trk('Supplier'),
  vendorGstin: 'GSTIN',
  payerName: trk('Paid by'),
  insurerPays: trk('Insurer pays'),
  source: trk('Mode'),
  notes: trk('Notes'),
  terms: trk('Terms'),
  narration: trk('Details'),
  reason: trk('Reason'),
  reference: trk('Reference'),
  status: trk('Status'),
  subtotal: trk('Subtotal'),
  discount: trk('Discount'),
  taxableAmount: trk('Taxable value'),
  totalTax: trk('Total GST'),
  cgst: 'CGST',
  sgst: 'SGST',
  igst: 'IGST',
  utgst: 'UTGST',
  cess: trk('Cess'),
  tcs: 'TCS',
  tds: 'TDS',
  roundOff: trk('Round off'),
  total: trk('Total'),
  balanceDue: trk('Balance due'),
  amountPaid: trk('Paid'),
  credited: trk('Credited'),
  debited: trk('Debited'),
  refunded: trk('Refunded'),
  amount: trk('Amount'),
  unappliedAmount: trk('Not yet against a bill'),
  quantity: trk('Quantity'),
  unitPrice: trk('Rate'),
  gstRateBps: trk('GST rate'),
  discountBps: trk('Discount %'),
  hsnCode: trk('HSN'),
  sourceName: trk('Item'),
  description: trk('Item'),
  name: trk('Item'),
  productId: trk('Item'),
  line: trk('Item'),
  lineTotal: trk('Line total'),
  placeOfSupplyStateCode: trk('Place of supply'),
  reverseCharge: trk('Reverse charge'),
  debit: trk('Debit'),
  credit: trk('Credit'),
  accountCode: trk('Account'),
  requiresReview: trk('Needs review'),
  isLocked: trk('Locked'),
  itcDecision: trk('Input tax credit'),
  serialNumbers: trk('Serial / IMEI'),
  vehicleNumber: trk('Vehicle number'),
  lrDate: trk('LR date'),
  fromPlace: trk('From place'),
  toPlace: trk('To place'),
  vehicleNo: trk('Vehicle no.'),
  driverName: trk('Driver'),
  goodsDescription: trk('What is carried'),
  packages: trk('Packages'),
  weightKg: trk('Weight (kg)'),
  freight: trk('Freight'),
  paymentBasis: trk('Freight is'),
  ewayBillNo: trk('E-way bill no.'),
}

const STATUS_LABELS: Readonly<Record<string, string>> = {
  DRAFT: trk('Draft'),
  ISSUED: trk('Issued'),
  CANCELLED: trk('Cancelled'),
  UNMATCHED: trk('Not matched'),
  SUGGESTED: trk('Not matched'),
  PARTIALLY_ALLOCATED: trk('Partly matched'),
  MATCHED: trk('Matched'),
  REFUNDED: trk('Refunded'),
  OPEN: trk('In the books'),
  WITHDRAWN: trk('Withdrawn'),
  ALLOW: trk('Claim this credit anyway'),
  BLOCK: trk('Do not claim this credit'),
  BOOKED: trk('Booked'),
  IN_TRANSIT: trk('In transit'),
  DELIVERED: trk('Delivered'),
  PAID: trk('Paid'),
  TO_PAY: trk('To pay'),
  TO_BE_BILLED: trk('To be billed'),
}

/**
 * The texts of both tables in one list; wording that several keys share occurs several times.
 */
export const historyLabels: readonly string[] = [
  ...Object.values(FIELD_LABELS),
  ...Object.values(STATUS_LABELS),
]

/**
 * Captures the line's number and, if there is one, the field after the dot: lines[2].quantity
 * gives 2 and quantity, lines[4] only 4.
 */
const LINE_FIELD = /^lines\[(\d+)\](?:\.(.+))?$/
const DAY = /^\d{4}-\d{2}-\d{2}(T.*)?$/

/**
 * A plain lookup of "constructor" would find what every object inherits, so only the table's own
 * keys count.
 */
const ownLabel = (labels: Readonly<Record<string, string>>, key: string): string | undefined =>
  Object.hasOwn(labels, key) ? labels[key] : undefined

/** A box that only some trades have; what every document has goes by its own name. */
const boxOf = (key: string, isOfLine: boolean) =>
  ownLabel(FIELD_LABELS, key) ? undefined : fieldAt(isOfLine ? 'line' : 'header', key)

function labelOf(key: string): string {
  // The second try finds subtotalPaise under subtotal. Bps is not cut off, so rates are listed
  // with it.
  const known = ownLabel(FIELD_LABELS, key) ?? ownLabel(FIELD_LABELS, key.replace(/Paise$/, ''))
  if (known) return tr(known)
  // Builds a label from an unlisted key: freightOutPaise becomes freightOut, then "freight out",
  // then "Freight out". It stays untranslated.
  const words = key
    .replace(/(Paise|Bps)$/, '')
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .toLowerCase()
  return words.charAt(0).toUpperCase() + words.slice(1)
}

function valueText(key: string, value: unknown, dayText: (day: string) => string): string {
  // Zero and false are values, not gaps: 0 in a Paise field reads ₹0.00.
  if (value === null || value === undefined || value === '') return '—'
  if (typeof value === 'boolean') return value ? tr('Yes') : tr('No')
  // Must come before the object check, since typeof an array is 'object' too.
  if (Array.isArray(value)) return value.join(', ')
  if (typeof value === 'object') return tr('a line')
  if (typeof value === 'number') {
    if (key.endsWith('Paise')) return formatPaise(value)
    // Hundredths of a percent: 1800 reads 18%.
    return key.endsWith('Bps') ? `${value / 100}%` : String(value)
  }
  if (typeof value !== 'string') return ''
  // Asked before the status table, so a payment's mode gets its own words.
  if (key === 'source') return modeWord(value)
  if (DAY.test(value)) return dayText(value)
  // Looked up by the value alone, so one table serves whichever field holds such a code.
  const status = ownLabel(STATUS_LABELS, value)
  return status ? tr(status) : value
}

export interface ChangeWords {
  /** A field of a line, from the line's number and the field's label. */
  line: (line: string, label: string) => string
  /** A reference, whose ids say nothing to anybody. */
  changed: (label: string) => string
  /**
   * Given the stored text, either a bare day or a day with a time after it.
   */
  day: (day: string) => string
}

/** One change of a document as people read it. */
export function changeText(field: string, from: unknown, to: unknown, words: ChangeWords): string {
  // A path that is no line leaves line undefined and the whole field becomes the key. A line added
  // or removed as a whole gets the key 'line', which is labelled Item.
  const [, line, ofLine = 'line'] = LINE_FIELD.exec(field) ?? []
  const key = line === undefined ? field : ofLine
  const box = boxOf(key, line !== undefined)
  // A trade's box brings its own label in the current language.
  const label = box ? boxLabel(box.label, getLang()) : labelOf(key)
  const what = line === undefined ? label : words.line(line, label)
  if (key.endsWith('Id')) return words.changed(what)
  // A box with a set of options words its own values, such as GOLD as Gold; the rest go by type.
  const text = (value: unknown) =>
    box?.options ? textOfValue(box, value) : valueText(key, value, words.day)
  return `${what}: ${text(from)} → ${text(to)}`
}
