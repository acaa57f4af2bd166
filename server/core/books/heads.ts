import { saved, type RecordRow, type Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Asked, GroupBy } from './voucher'

const field = (name: string): string => `json_extract(data, '$.${name}')`
const indiaDayOf = (time: string): string => `date(${time}, '+330 minutes')`

/** The fields of a kind of document that are asked of all of a shop's documents at once. */
export interface Heads {
  kind: string
  counts: string
  day: string
  /** Whether it concerns the party that is asked for. */
  ofParty: string
  fields: Record<string, string>
}

const same = (...names: string[]): Record<string, string> =>
  Object.fromEntries(names.map((name) => [name, field(name)]))

export const BILL: Heads = {
  kind: 'invoice',
  counts: `${field('status')} = 'ISSUED'`,
  day: indiaDayOf(field('invoiceDate')),
  ofParty: `${field('contactId')} = :contactId`,
  fields: {
    ...same('contactId', 'invoiceNumber', 'reverseCharge', 'totalPaise', 'balanceDuePaise'),
    ...same('bookedOn', 'cgstPaise', 'sgstPaise', 'utgstPaise', 'igstPaise', 'cessPaise'),
    ...same('roundOffPaise', 'tcsPaise'),
    // A bill without a day to be paid by is due on its own.
    dueDay: indiaDayOf(`coalesce(${field('dueDate')}, ${field('invoiceDate')})`),
  },
}

const IS_OPEN = `${field('balanceDuePaise')} <> 0`

/** Few among all, and asked for by every screen that says who owes what. */
const OPEN_BILL: Heads = { ...BILL, counts: `${BILL.counts} AND ${IS_OPEN}` }

/** Those that came after their year was closed, by the day on which the books have them. */
const LATE_BILL: Heads = {
  ...BILL,
  counts: `${BILL.counts} AND ${field('bookedOn')} IS NOT NULL`,
  day: field('bookedOn'),
  fields: {},
}

/** Those with something that was paid for the customer. Home asks for them, and would read all others of a year for seconds. */
const RECEIPT_BILL: Heads = {
  ...BILL,
  counts: `${BILL.counts} AND instr(data, '"pureAgentReceipt":') > 0`,
  fields: {},
}

/** Bills that came back from a backup, of those on which something was owed then. */
const OLD_BILL: Heads = {
  ...BILL,
  counts: `${field('owedWhenBackPaise')} <> 0`,
  fields: {
    ...same('contactId', 'invoiceNumber', 'totalPaise', 'balanceDuePaise'),
    ...same('owedWhenBackPaise', 'backOn'),
    dueDay: BILL.fields['dueDay'] ?? '',
    partyName: field('buyerSnapshot.displayName'),
  },
}

/** A cheque is money once the bank has paid it. */
const UNCLEARED = `(${field('source')} = 'CHEQUE' AND ${field('chequeClearedOn')} IS NULL)`

export const PAYMENT: Heads = {
  kind: 'payment',
  counts: `${field('status')} <> 'CANCELLED'`,
  day: indiaDayOf(field('receivedAt')),
  ofParty: `${field('contactId')} = :contactId`,
  fields: {
    ...same('contactId', 'source', 'amountPaise', 'unappliedAmountPaise', 'countsElsewhere'),
    ...same('bankAccountId', 'tdsPaise'),
    isUncleared: UNCLEARED,
  },
}

/** What purchases post, without their lines. */
const PURCHASE: Heads = {
  kind: 'purchaseBill',
  counts: `${field('status')} = 'OPEN'`,
  day: field('billDate'),
  ofParty: `${field('contactId')} = :contactId`,
  fields: {
    ...same('contactId', 'vendorName', 'vendorGstin', 'billNumber', 'reverseCharge', 'itcDecision'),
    ...same('itcBlockedClause', 'taxes', 'totalPaise', 'tcsPaise', 'roundOffPaise'),
  },
}

const SUPPLIER_PAYMENT: Heads = {
  kind: 'supplierPayment',
  counts: `${field('voidedAt')} IS NULL`,
  day: indiaDayOf(field('paidAt')),
  ofParty: `${field('contactId')} = :contactId`,
  fields: {
    ...same('contactId', 'billId', 'amountPaise', 'tdsPaise', 'mode', 'paidAt', 'reference'),
    ...same('bankAccountId', 'discountPaise'),
  },
}

/** Payments of which a part counts on another day, or for another party: few, and read one by one. */
const ELSEWHERE: Heads = {
  ...PAYMENT,
  counts: `${PAYMENT.counts} AND ${field('countsElsewhere')} = 1`,
  // It names every party that it counts for.
  ofParty: 'instr(data, :contactId)',
  fields: {},
}

/**
 * SQLite works these out from each document by itself, so that they always agree with it. Without them a
 * sum over 50,000 bills would read all their lines, and take a hundred times as long.
 */
const indexOf = (name: string, { kind, counts, day, fields }: Heads): string =>
  `CREATE INDEX IF NOT EXISTS ${name}
     ON records (${['business_id', day, 'created_at', 'id', ...Object.values(fields)].join(', ')})
     WHERE kind = '${kind}' AND ${counts};`

export const BOOK_INDEXES = [
  indexOf('book_bills', BILL),
  // Younger than the index of all bills, or SQLite would take that one for these, too.
  indexOf('book_open_bills', OPEN_BILL),
  indexOf('book_late_bills', LATE_BILL),
  indexOf('book_receipt_bills', RECEIPT_BILL),
  indexOf('book_old_bills', OLD_BILL),
  indexOf('book_payments', PAYMENT),
  indexOf('book_payments_elsewhere', ELSEWHERE),
  indexOf('book_purchases', PURCHASE),
  indexOf('book_supplier_payments', SUPPLIER_PAYMENT),
].join('\n')

export const valuesOf = ({ from, to, contactId }: Asked) => ({
  from,
  to,
  contactId: contactId ?? null,
})

const asked = ({ kind, counts, day, ofParty }: Heads): string =>
  `business_id = :business AND kind = '${kind}' AND ${counts} AND ${day} BETWEEN :from AND :to
     AND (:contactId IS NULL OR ${ofParty})`

const columnsOf = ({ day, fields }: Heads): string =>
  [
    `${day} AS day, id, created_at AS createdAt`,
    ...Object.entries(fields).map(([name, sql]) => `${sql} AS ${name}`),
  ].join(', ')

/** Their rows as a table of its own: grouped in place, SQLite would not take them from the index. */
const rowsOf = (name: string, heads: Heads, which = ''): string =>
  `${name} AS MATERIALIZED (SELECT ${columnsOf(heads)} FROM records WHERE ${asked(heads)} ${which})`

/** Begins a query of the issued bills of some days. */
export const WITH_BILLS = `WITH ${rowsOf('bill', BILL)}`
export const WITH_OLD_BILLS = `WITH ${rowsOf('bill', OLD_BILL)}`
/** Begins a query of the payments of some days. */
export const WITH_PAYMENTS = `WITH ${rowsOf('payment', PAYMENT)}`

const OWED = 'id, day, dueDay, contactId, invoiceNumber, totalPaise, balanceDuePaise'

const owedBills = (which = ''): string =>
  `WITH ${rowsOf('issued', BILL, which)}, ${rowsOf('old', OLD_BILL, which)},
   bill AS (SELECT ${OWED}, 0 AS isOld FROM issued UNION ALL SELECT ${OWED}, 1 FROM old)`

/** Begins a query of all bills that somebody may have owed something on: issued ones, and those of a backup. */
export const WITH_OWED_BILLS = owedBills()
/** The same of those that are not settled now: few among all. */
export const WITH_OPEN_BILLS = owedBills(`AND ${IS_OPEN}`)

export const PARTIES_ON_BILLS = `WITH ${rowsOf('bill', BILL)}, ${rowsOf('purchase', PURCHASE)}
  SELECT contactId AS id FROM bill UNION SELECT contactId FROM purchase`

/** The issued bills that the books have on some days, by their ids alone. */
export const BILL_IDS = `SELECT id FROM records WHERE ${asked(BILL)}
  AND (${field('bookedOn')} IS NULL OR ${field('bookedOn')} <= :to)`

/** The documents of some days in their order, without their lines: most of a document is those. */
const headsOf = (heads: Heads, ...more: string[]): string =>
  `SELECT ${[columnsOf(heads), ...more].join(', ')} FROM records WHERE ${asked(heads)}
   ORDER BY ${heads.day}, created_at`

export const BILL_HEADS = headsOf(BILL, `${field('buyerSnapshot.displayName')} AS partyName`)
export const PURCHASE_HEADS = headsOf(PURCHASE)
export const SUPPLIER_PAYMENT_HEADS = headsOf(SUPPLIER_PAYMENT)

/** Reads a page of the whole documents of some days, in their order, from the one after `:at` and `:id` on. */
const documentsOf = (heads: Heads): string =>
  `SELECT *, ${heads.day} AS day FROM records WHERE ${asked(heads)}
     AND (${heads.day} > :from OR (created_at, id) > (:at, :id))
   ORDER BY ${heads.day}, created_at, id LIMIT :limit`

/** Asks such a query for all of them at once. */
export const allOf = (days: Asked) => ({ ...valuesOf(days), at: '', id: '', limit: -1 })

export const BILLS_OF_DAYS = documentsOf(BILL)
export const LATE_BILLS = documentsOf(LATE_BILL)
export const RECEIPT_BILLS = documentsOf(RECEIPT_BILL)
export const PAYMENTS_OF_DAYS = documentsOf(PAYMENT)
export const PAYMENTS_ELSEWHERE = documentsOf(ELSEWHERE)

export const DAY_OF_FIRST_BILL = `SELECT min(${BILL.day}) AS day FROM records
  WHERE business_id = :business AND kind = '${BILL.kind}' AND ${BILL.counts}`

const newestOf = ({ kind, counts, day }: Heads, which = ''): string =>
  `SELECT * FROM records WHERE business_id = :business AND kind = '${kind}' AND ${counts} ${which}
   ORDER BY ${day} DESC, created_at DESC LIMIT :limit`

export const NEWEST_BILLS = newestOf(BILL)
/** Of money that came: a credit note that is kept as store credit brought none. */
export const NEWEST_PAYMENTS = newestOf(PAYMENT, `AND ${field('storeCreditOf')} IS NULL`)

const PAGE = 1000

/** Whole documents, of which a year's would fill the memory: whoever adds them up needs one at a time. */
export function* read<Data>(shop: Shop, sql: string, days: Asked): Generator<Saved<Data>> {
  const page = { ...allOf(days), limit: PAGE }
  for (;;) {
    const rows = shop.rows<RecordRow & { day: string }>(sql, page)
    for (const row of rows) yield saved<Data>(row)
    const last = rows[PAGE - 1]
    if (!last) return
    // Counted from the first row, a page would miss one if a document came in between.
    Object.assign(page, { from: last.day, at: last.created_at, id: last.id })
  }
}

const GROUP: Record<GroupBy, string> = {
  all: `''`,
  day: 'day',
  month: 'substr(day, 1, 7)',
  contact: `coalesce(contactId, '')`,
}

export const groupSql = (by: GroupBy): string => `${GROUP[by]} AS "group"`
