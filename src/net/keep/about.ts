import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { isRecord } from '../isRecord'
import type { RefusedWrite } from './model'

type Fields = Readonly<Record<string, unknown>>

/** The first that is there counts: a sale is told by who bought, not by whose produce it was. */
const NAMES = [
  'name',
  'customerName',
  'partyName',
  'contactName',
  'displayName',
  'buyerName',
  'farmerName',
  'memberName',
  'patientName',
  'consignorName',
  'consigneeName',
  'title',
]

/** The name that a record or the body of a change gives, in it or in the party that it names. */
export function whoseIs(...records: readonly unknown[]): string | null {
  for (const record of records) {
    if (!isRecord(record)) continue
    const named = NAMES.map((field) => record[field]).find(
      (value) => typeof value === 'string' && value !== '',
    )
    if (typeof named === 'string') return named
    const within = whoseIs(record['contact'], record['customer'], record['party'])
    if (within !== null) return within
  }
  return null
}

/** What a record comes to, among other amounts in it. */
const MAIN_AMOUNTS = ['amountPaise', 'totalPaise', 'freightPaise']

const QUANTITIES = ['quantity', 'netQty', 'litres', 'carats', 'weightKg']

/** What somebody would know the change by: "₹500.00", "25 QTL". */
export function howMuchIs(body: Fields, record: Fields = {}): string | null {
  const amounts = Object.entries(body).filter(
    ([name, value]) => name.endsWith('Paise') && !/rate/i.test(name) && typeof value === 'number',
  )
  const main = MAIN_AMOUNTS.find((name) => typeof body[name] === 'number')
  const paise = main === undefined ? amounts[0]?.[1] : body[main]
  if (typeof paise === 'number' && paise > 0) return formatPaise(paise)
  const quantity = QUANTITIES.find((name) => body[name] !== undefined && body[name] !== '')
  if (quantity === undefined) return null
  const unit = record['unit'] ?? body['unit']
  return [body[quantity], unit]
    .filter((word) => ['string', 'number'].includes(typeof word))
    .join(' ')
}

/** "Patti payment · Ramesh · ₹500.00" */
export const aboutLine = ({ label, whose, howMuch }: RefusedWrite): string =>
  [tr(label), whose, howMuch].filter((word) => word != null && word !== '').join(' · ')

/** "Patti payment · Ramesh · ₹500.00: This patti is paid in full." */
export const refusalLine = (write: RefusedWrite): string => `${aboutLine(write)}: ${write.reason}`
