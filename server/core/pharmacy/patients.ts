/*
 * Lists the shop's customers as patients, and the bills of one of them. Both draw on two sources:
 * the bills among the records, read by SQL over `WITH_BILLS`, and the old ones that `boughtBefore`
 * and `oldBillsOfDays` give. Counts are the sum of the two, and the old bills are taken to be
 * earlier than the others, both for the last visit and for the order of the list.
 */
import { formatAddress } from '#/billing/address'
import { indiaDay } from '#/billing/indiaDay'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { found } from '../../frame/pages'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { valuesOf, WITH_BILLS } from '../books/heads'
import { ALL_DAYS } from '../books/voucher'
import { contacts } from '../parties/parties'
import { boughtBefore, fieldOf, oldBillsOfDays, type TradeBill } from '../reports/trade/billFacts'
import { textIn } from './medicines'

/** A screen of rows: whoever wants another patient types the name. */
const MOST_SHOWN = 100

/** How often each customer came, and when last. */
function visitsBy(shop: Shop): ReadonlyMap<string, { visits: number; lastVisit: string }> {
  const rows = shop.rows<{ contactId: string; visits: number; lastVisit: string }>(
    `${WITH_BILLS} SELECT contactId, count(*) AS visits, max(day) AS lastVisit FROM bill
     GROUP BY contactId`,
    valuesOf(ALL_DAYS),
  )
  // A customer without a bill among the records has no entry here, which `patientsOf` makes up for
  // with its defaults.
  return new Map(rows.map(({ contactId, ...came }) => [contactId, came]))
}

/** The shop's customers as patients, whoever came last first. */
export function patientsOf(shop: Shop, search: string | undefined) {
  const [came, cameBefore] = [visitsBy(shop), boughtBefore(shop)]
  // Vendors and the walk-in party are no patients. Whoever never came has an empty day in the sort
  // below and so stands last, by name.
  const all = contacts(shop)
    .list({ where: { isActive: true } })
    .filter(
      ({ type, displayName: name, gstin = null, phone }) =>
        type !== 'VENDOR' && !isWalkInParty({ name, gstin }) && found(search, name, phone),
    )
    .map((party) => {
      const before = cameBefore.get(party.id)
      // The defaults step in only for a customer without a bill among the records: then the last
      // old bill gives the day. The visits are added up below, so 3 here and 4 old ones make 7.
      const { visits = 0, lastVisit = before?.lastOn ?? null } = came.get(party.id) ?? {}
      // An empty field must be caught before `Number`, which would turn it into 0 and make the
      // patient a newborn.
      const age = fieldOf(party, 'patientAge')
      return {
        id: party.id,
        name: party.displayName,
        phone: party.phone || null,
        age: age === '' ? null : Number(age),
        allergy: fieldOf(party, 'allergy') || null,
        chronicMeds: fieldOf(party, 'chronicMeds') || null,
        address: formatAddress(party.billingAddress),
        lastVisit,
        visits: visits + (before?.bills ?? 0),
      }
    })
    .toSorted(
      (a, b) =>
        (b.lastVisit ?? '').localeCompare(a.lastVisit ?? '') || a.name.localeCompare(b.name),
    )
  return { items: all.slice(0, MOST_SHOWN), total: all.length }
}

/** A patient's bills, the newest first. */
export function visitsOf(shop: Shop, contactId: string) {
  // `total` counts the customer's bills before the LIMIT cuts them and is repeated on every row.
  // It relies on `contactId` among the values to narrow `bill` to this customer.
  const rows = shop.rows<RecordRow & { total: number }>(
    `${WITH_BILLS} SELECT records.*, (SELECT count(*) FROM bill) AS total
     FROM bill JOIN records ON records.business_id = :business AND kind = 'invoice'
       AND records.id = bill.id
     ORDER BY day DESC, created_at DESC LIMIT ${MOST_SHOWN}`,
    valuesOf({ ...ALL_DAYS, contactId }),
  )
  // These come for all customers and are narrowed here. They are reversed below to run newest
  // first, behind the bills from the records.
  const before = oldBillsOfDays(shop, ALL_DAYS).filter((bill) => bill.contactId === contactId)
  const all = [...rows.map((row) => saved<TradeBill>(row)), ...before.toReversed()]
  // Without rows there is no `total` to read, so it counts as 0. With 130 bills and 5 old ones the
  // total is 135, and 100 are shown.
  return {
    total: (rows[0]?.total ?? 0) + before.length,
    items: all.slice(0, MOST_SHOWN).map((bill) => {
      return {
        invoiceId: bill.id,
        date: indiaDay(bill.invoiceDate),
        invoiceNumber: bill.invoiceNumber,
        totalPaise: bill.totalPaise,
        doctor: textIn(bill.doctorName),
        medicines: bill.lines.filter(({ isCharge }) => !isCharge).map((line) => line.sourceName),
      }
    }),
  }
}
