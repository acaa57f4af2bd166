/*
 * Turns register rows into the texts of their columns, for sales, controlled stock, the ledger,
 * purchases and free goods. Headings and cells are matched by position alone, so their order must
 * stay the same. How days are written, and for some rows the translation, comes from the caller.
 * Missing texts become a dash, while zero quantities in some columns become blank.
 */
import { trk } from '#/i18n/tr'
import {
  type ControlledItem,
  DRUG_SCHEDULES,
  type FreeGoodsRow,
  type LedgerEntry,
  type PurchaseRow,
  type SaleRow,
} from './registerRows'

/** How a day is written: each screen, and a file, has its own way. */
type WriteDay = (day: string | null | undefined) => string
type Translate = (text: string) => string

export const DASH = '—'

/**
 * The default where no translator is given: texts then stay as they are written here.
 */
const same: Translate = (text) => text
/**
 * Trimming is only for the test, so a text that has content keeps its outer spaces.
 */
export const orDash = (text: string | null | undefined): string => (text?.trim() ? text : DASH)
/**
 * Only the exact text '0' is blanked; '0.0' would stay.
 */
const orNothing = (quantity: string): string => (quantity === '0' ? '' : quantity)

/**
 * saleLine.ts also picks these cells by position, so moving a column means changing this list,
 * RegisterCells, registerCells and the destructuring there.
 */
export const REGISTER_HEAD = [
  trk('Date'),
  trk('Bill no.'),
  trk('Patient'),
  trk('Address'),
  trk('Doctor'),
  trk('Reg. no.'),
  trk('Drug'),
  trk('Maker / brand'),
  trk('Schedule'),
  trk('Batch'),
  trk('Qty'),
  trk('Unit'),
] as const

/** Who answers for the sale: the doctor, or the licence of whoever bought it to sell it on. */
export function registerPrescriber(row: SaleRow): { doctor: string; regNo: string } {
  // Null counts as an answer here and leads to empty texts. Only an undefined prescriber goes on
  // to the doctor and licence fields below.
  if (row.prescriber !== undefined) {
    return { doctor: row.prescriber ?? '', regNo: row.prescriberRegNo ?? '' }
  }
  const doctor = row.doctorName?.trim() ?? ''
  const regNo = row.doctorRegNo?.trim() ?? ''
  // Either one is enough, so a registration number without a name is still kept.
  if (doctor || regNo) return { doctor, regNo }
  if (row.buyerLicenceNo) return { doctor: trk('Licensed buyer'), regNo: row.buyerLicenceNo }
  // Only schedule H says that nobody was asked; other schedules get empty texts, which
  // registerCells turns into dashes.
  return { doctor: row.schedule === 'H' ? trk('Not asked') : '', regNo: '' }
}

export type RegisterCells = readonly [
  date: string,
  billNo: string,
  patient: string,
  address: string,
  doctor: string,
  regNo: string,
  drug: string,
  maker: string,
  schedule: string,
  batch: string,
  quantity: string,
  unit: string,
]

/**
 * The doctor passes through tr because registerPrescriber can return a fixed phrase such as
 * "Licensed buyer" in place of a name.
 */
export function registerCells(
  row: SaleRow,
  writeDay: WriteDay,
  tr: Translate = same,
): RegisterCells {
  const { doctor, regNo } = registerPrescriber(row)
  // A blank patient name gives way to the customer's name.
  const patient = row.patientName?.trim() ? row.patientName : row.customerName
  // An age of 0 is kept, so an infant reads as "Asha (0)"; a plain truth test would drop it.
  const hasAge = row.patientAge !== null && row.patientAge !== undefined && row.patientAge !== ''
  return [
    writeDay(row.date),
    orDash(row.invoiceNumber),
    `${orDash(patient)}${hasAge ? ` (${row.patientAge})` : ''}`,
    orDash(row.patientAddress),
    orDash(doctor && tr(doctor)),
    orDash(regNo),
    row.drug,
    orDash(row.manufacturer),
    row.schedule,
    orDash(row.batchNo),
    row.quantity,
    orDash(row.unit),
  ]
}

/** The key of a register's heading, and what fills it. */
export function registerHeading(schedule?: string | null): readonly [key: string, filled: string] {
  // A schedule that is missing or not in DRUG_SCHEDULES gets the general heading, with nothing to
  // fill in.
  return schedule && (DRUG_SCHEDULES as readonly string[]).includes(schedule)
    ? [trk('Schedule {0} register'), schedule]
    : [trk('Schedule H / H1 / X register'), '']
}

export const PHARMACIST_HEAD = [trk('Pharmacist'), trk('Bills'), trk('Lines')] as const

export const CONTROLLED_HEAD = [
  trk('Medicine'),
  trk('Opening'),
  trk('stock|Received'),
  trk('Sold'),
  trk('Other'),
  trk('Closing'),
] as const

/**
 * Quantities pass through untouched, so a zero is shown here, unlike in the ledger.
 */
export const controlledCells = (
  item: ControlledItem,
): readonly [
  medicine: string,
  opening: string,
  received: string,
  sold: string,
  other: string,
  closing: string,
] => [
  `${item.drug} (${item.schedule})`,
  item.opening,
  item.received,
  item.sold,
  item.other,
  item.closing,
]

export const LEDGER_HEAD = [
  trk('Date'),
  trk('Entry'),
  trk('Bill no.'),
  trk('Patient / supplier'),
  trk('Batch'),
  trk('In'),
  trk('Out'),
  trk('Balance'),
] as const

/**
 * LedgerKind is derived from these keys, so a kind added here is recognised by ledgerCells as
 * well.
 */
export const LEDGER_KIND = {
  RECEIVED: trk('stock|Received'),
  SOLD: trk('Sold'),
  RETURNED_IN: trk('Returned by customer'),
  RETURNED_OUT: trk('Returned to distributor'),
  ADJUSTED: trk('Stock correction'),
  OPENING: trk('Opening stock'),
} as const

export type LedgerKind = keyof typeof LEDGER_KIND

/**
 * Looks at own keys only, so an inherited name such as "toString" is not taken for a kind.
 */
const isLedgerKind = (kind: string): kind is LedgerKind => Object.hasOwn(LEDGER_KIND, kind)

/**
 * An unknown kind is shown as it came. With '10' in and '0' out, the cells read "10" and blank,
 * while a balance of '0' still shows.
 */
export const ledgerCells = (
  entry: LedgerEntry,
  writeDay: WriteDay,
  tr: Translate = same,
): readonly [
  date: string,
  kind: string,
  billNo: string,
  party: string,
  batch: string,
  qtyIn: string,
  qtyOut: string,
  balance: string,
] => [
  writeDay(entry.date),
  isLedgerKind(entry.kind) ? tr(LEDGER_KIND[entry.kind]) : entry.kind,
  orDash(entry.reference),
  orDash(entry.party),
  orDash(entry.batchNo),
  orNothing(entry.qtyIn),
  orNothing(entry.qtyOut),
  entry.balance,
]

export const PURCHASE_REG_HEAD = [
  trk('Date'),
  trk('Distributor'),
  trk('Distributor licence'),
  trk('Bill no.'),
  trk('Medicine'),
  trk('Maker / brand'),
  trk('Schedule'),
  trk('Batch'),
  trk('Expiry'),
  trk('Qty'),
  trk('Free'),
] as const

/**
 * A missing expiry becomes a dash here, without asking writeDay. Supplier, drug and schedule are
 * written as they come.
 */
export const purchaseRegCells = (
  row: PurchaseRow,
  writeDay: WriteDay,
): readonly [
  date: string,
  distributor: string,
  licence: string,
  billNo: string,
  medicine: string,
  maker: string,
  schedule: string,
  batch: string,
  expiry: string,
  quantity: string,
  free: string,
] => [
  writeDay(row.date),
  row.supplier,
  orDash(row.supplierLicenceNo),
  orDash(row.billNo),
  row.drug,
  orDash(row.manufacturer),
  row.schedule,
  orDash(row.batchNo),
  row.expiry ? writeDay(row.expiry) : DASH,
  row.quantity,
  orNothing(row.freeQuantity),
]

export const H1_TOTAL_HEAD = [trk('Medicine'), trk('Sold'), trk('Bills'), trk('Bought')] as const

export const FREE_GOODS_HEAD = [
  trk('Distributor'),
  trk('Medicine'),
  trk('Unit'),
  trk('Bought'),
  trk('Free'),
  trk('Bills'),
  trk('Scheme'),
] as const

/**
 * Several scheme texts are joined with commas; an empty list joins to an empty text and so becomes
 * a dash.
 */
export const freeGoodsCells = (
  row: FreeGoodsRow,
): readonly [
  distributor: string,
  medicine: string,
  unit: string,
  bought: string,
  free: string,
  bills: string,
  scheme: string,
] => [
  row.supplier,
  row.drug,
  orDash(row.unit),
  row.paidQuantity,
  orNothing(row.freeQuantity),
  String(row.bills),
  orDash(row.schemeTexts.join(', ')),
]
