import { formatAddress } from '#/billing/address'
import { indiaDay } from '#/billing/indiaDay'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { found } from '../../frame/pages'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { valuesOf, WITH_BILLS } from '../books/heads'
import { ALL_DAYS } from '../books/voucher'
import { contacts } from '../parties/parties'
import { fieldOf, type TradeBill } from '../reports/trade/billFacts'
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
  return new Map(rows.map(({ contactId, ...came }) => [contactId, came]))
}

/** The shop's customers as patients, whoever came last first. */
export function patientsOf(shop: Shop, search: string | undefined) {
  const came = visitsBy(shop)
  const all = contacts(shop)
    .list({ where: { isActive: true } })
    .filter(
      ({ type, displayName: name, gstin = null, phone }) =>
        type !== 'VENDOR' && !isWalkInParty({ name, gstin }) && found(search, name, phone),
    )
    .map((party) => {
      const { visits = 0, lastVisit = null } = came.get(party.id) ?? {}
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
        visits,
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
  const rows = shop.rows<RecordRow & { total: number }>(
    `${WITH_BILLS} SELECT records.*, (SELECT count(*) FROM bill) AS total
     FROM bill JOIN records ON records.business_id = :business AND kind = 'invoice'
       AND records.id = bill.id
     ORDER BY day DESC, created_at DESC LIMIT ${MOST_SHOWN}`,
    valuesOf({ ...ALL_DAYS, contactId }),
  )
  return {
    total: rows[0]?.total ?? 0,
    items: rows.map((row) => {
      const bill = saved<TradeBill>(row)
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
