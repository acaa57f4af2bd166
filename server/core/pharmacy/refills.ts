import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { RefillLang } from '#/desks/retail/pharmacy/rules/refills'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { type RecordRow, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { valuesOf, WITH_BILLS } from '../books/heads'
import type { Days } from '../books/voucher'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import { linesKept, type TradeBill } from '../reports/trade/billFacts'
import { saltKey, saltOf } from './medicines'

export const REFILL_STATES = ['OPEN', 'REMINDED', 'DONE'] as const
export type RefillState = (typeof REFILL_STATES)[number]

/**
 * The desk opens with the last week. Whoever fell due before that stands among the lapsed: between the two
 * nobody would ever be asked.
 */
const LAPSED_AFTER_DAYS = 7
/** Whoever has not come for a year buys elsewhere. */
const REMEMBERED_DAYS = 365

const BILL_DAY = `date(json_extract(data, '$.invoiceDate'), '+330 minutes')`
/** Who bought before the shop came back from a backup needs theirs again, too. */
const HAS_REFILL = `kind = 'invoice' AND json_extract(data, '$.status') IN ('ISSUED', 'OLD')
  AND data GLOB '*"refillDays":[1-9]*'`

/** One bill in a hundred carries a refill, and the home screen asks for them all day. */
export const REFILL_INDEX = `DROP INDEX IF EXISTS bills_with_refills;
CREATE INDEX IF NOT EXISTS bills_ever_with_refills
  ON records (business_id, ${BILL_DAY}, created_at) WHERE ${HAS_REFILL};`

export interface Refill {
  lineId: string
  contactId: string
  customerName: string
  patientName: string | null
  phone: string | null
  item: string
  dueOn: string
  invoiceNumber: string | null
  lang: RefillLang | null
  status: RefillState
}

interface Sold extends Omit<Refill, 'customerName' | 'phone' | 'lang' | 'status'> {
  productId: string
  soldOn: string
}

const marks = (shop: Shop) => shop.records<{ status: RefillState }>('refillMark', 'Refill')

const keyOf = (
  { contactId, productId }: Pick<Sold, 'contactId' | 'productId'>,
  medicines: ReadonlyMap<string, string>,
): string => `${contactId} ${medicines.get(productId) ?? productId}`

const textIn = (value: unknown): string | null => (typeof value === 'string' && value) || null

function* soldWithRefill(shop: Shop, from: string): Generator<Sold> {
  const rows = shop.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business AND ${HAS_REFILL} AND ${BILL_DAY} >= :from
     ORDER BY ${BILL_DAY}, created_at`,
    { from },
  )
  for (const row of rows) {
    const bill = saved<TradeBill & { patientName?: unknown }>(row)
    const soldOn = indiaDay(bill.invoiceDate)
    const { contactId, invoiceNumber } = bill
    for (const { id: lineId, productId, refillDays, sourceName: item } of linesKept(shop, bill)) {
      const dueOn = refillDays ? addDays(soldOn, refillDays) : null
      if (!productId || !dueOn) continue
      const patientName = textIn(bill.patientName)
      yield { lineId, contactId, patientName, productId, item, soldOn, dueOn, invoiceNumber }
    }
  }
}

/** What counts as the same medicine: all brands of a salt, where the shop has typed it. */
function medicinesOf(shop: Shop): ReadonlyMap<string, string> {
  const all = products(shop).list()
  return new Map(
    all.map((item) => {
      const salt = saltOf(item)
      return [item.id, salt ? saltKey(salt) : item.id]
    }),
  )
}

/** The last day on which each customer bought and kept each of these, whoever sold it and with or without a refill. */
function lastBought(
  shop: Shop,
  medicines: ReadonlyMap<string, string>,
  sold: readonly Sold[],
  days: Days,
): ReadonlyMap<string, string> {
  const wanted = new Set(sold.map(({ productId }) => medicines.get(productId)))
  const productIds = [...medicines.keys()].filter((id) => wanted.has(medicines.get(id)))
  // Left to itself SQLite reads all sales of an item again for every bill, which takes minutes.
  const rows = shop.whole.rows<{ contactId: string; productId: string; day: string }>(
    `${WITH_BILLS}, own AS MATERIALIZED (
       SELECT id, contactId, day FROM bill
       WHERE contactId IN (SELECT value FROM json_each(:contactIds))),
     paper AS MATERIALIZED (
       SELECT id AS document, id, contactId, day FROM own
       UNION ALL
       SELECT note.id, own.id, contactId, day FROM records AS note
       CROSS JOIN own ON own.id = json_extract(note.data, '$.originalInvoiceId')
       WHERE note.business_id = :business AND note.kind = 'creditNote'
         AND json_extract(note.data, '$.status') = 'ISSUED'
       UNION ALL
       SELECT challan.id, own.id, contactId, day FROM records AS challan
       CROSS JOIN own ON own.id = json_extract(challan.data, '$.invoiceId')
       WHERE challan.business_id = :business AND challan.kind = 'deliveryChallan')
     SELECT contactId, productId, max(day) AS day FROM (
       SELECT contactId, product_id AS productId, day
       FROM paper CROSS JOIN stock_moves INDEXED BY stock_moves_by_document
         ON business_id = :business AND document_id = paper.document
       WHERE product_id IN (SELECT value FROM json_each(:productIds))
       GROUP BY paper.id, product_id HAVING sum(millis) < 0)
     GROUP BY contactId, productId ORDER BY day`,
    {
      ...valuesOf(days),
      contactIds: JSON.stringify([...new Set(sold.map(({ contactId }) => contactId))]),
      productIds: JSON.stringify(productIds),
    },
  )
  return new Map(rows.map((row) => [keyOf(row, medicines), row.day]))
}

/** Medicines that ran out or will, and that the customer has not bought again since. */
function uncollected(shop: Shop): Refill[] {
  const today = indiaDay(shop.db.now())
  const from = addDays(today, -REMEMBERED_DAYS) ?? today
  const medicines = medicinesOf(shop)
  const sold = [...soldWithRefill(shop, from)]
  const newest = new Map(sold.map((one) => [keyOf(one, medicines), one]))
  if (newest.size === 0) return []
  const bought = lastBought(shop, medicines, sold, { from, to: today })
  const states = new Map(
    marks(shop)
      .list()
      .map(({ id, status }) => [id, status]),
  )
  return [...newest].flatMap(([key, { productId: _productId, soldOn, ...refill }]) => {
    const party = contacts(shop).find(refill.contactId)
    const name = party?.displayName ?? ''
    // Nobody can be asked, and it may have been anybody who came again.
    if (!party || isWalkInParty({ name, gstin: party.gstin ?? null })) return []
    if ((bought.get(key) ?? '') > soldOn) return []
    const status = states.get(refill.lineId) ?? 'OPEN'
    const { phone = null, messageLang: lang = null } = party
    return { ...refill, customerName: name, phone, lang, status }
  })
}

/** What is due in some days, and what nobody came for long after its day. */
export function refillsOf(shop: Shop, asked?: Days) {
  const today = indiaDay(shop.db.now())
  const { from, to } = asked ?? refillWeeks(today)
  const lapsedOn = addDays(today, -LAPSED_AFTER_DAYS) ?? today
  const all = uncollected(shop).toSorted((a, b) => (a.dueOn < b.dueOn ? -1 : 1))
  return {
    items: all.filter(({ dueOn }) => dueOn >= from && dueOn <= to),
    lapsed: all.filter(({ dueOn }) => dueOn <= lapsedOn),
    lapsedAfterDays: LAPSED_AFTER_DAYS,
  }
}

/** The week that was and the one to come: what the desk opens with. */
const refillWeeks = (today: string): Days => ({
  from: addDays(today, -7) ?? today,
  to: addDays(today, 7) ?? today,
})

/** What there is to ask about when the desk opens. */
export function refillsDue(shop: Shop): { patients: number; lines: number } {
  const open = refillsOf(shop).items.filter(({ status }) => status !== 'DONE')
  return { patients: new Set(open.map(({ contactId }) => contactId)).size, lines: open.length }
}

/** A bill may have been cancelled while its refill stood on the screen: the others are marked. */
export function markRefills(
  shop: Shop,
  { lineIds, status, lang }: { lineIds: readonly string[]; status: RefillState; lang?: RefillLang },
): void {
  const known = uncollected(shop).filter(({ lineId }) => lineIds.includes(lineId))
  if (known.length === 0) {
    refuse(
      404,
      'NO_REFILL',
      'This refill is not due any more: the medicine was bought or returned.',
    )
  }
  for (const { lineId } of known) marks(shop).put(lineId, { status }, { status })
  // The next message begins in the language that somebody chose for this one.
  for (const id of lang ? new Set(known.map(({ contactId }) => contactId)) : []) {
    contacts(shop).change(id, { messageLang: lang })
  }
}
