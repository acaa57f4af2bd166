/*
 * Builds the e-invoice list of a shop: its mode, the counts by IRN status, and a limited number of
 * bills in order of urgency. SQL picks and sorts the ids, and rowOf then loads each bill and adds
 * its IRN fields, its e-way bill and hints on when one may be needed. The SQL pieces are shared
 * between the index, the counts and the list, so that they agree on which bills are issued and
 * which may need an IRN.
 */
import type { EInvoiceList, EInvoiceRow } from '#/tax/einvoice/client'
import { EWB_THRESHOLD_PAISE } from '#/tax/einvoice/rules/timeWindows'
import { plainCode } from '#/tax/einvoice/rules/vehicleNumber'
import { indiaDay } from '#/billing/indiaDay'
import { IRP_DAYS, irpWindow } from '#/billing/irpWindow'
import { addDays } from '#/billing/lawDays'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, inputs } from '../bills/bills'
import { valuesOf, WITH_BILLS } from '../books/heads'
import { FIRST_DAY } from '../books/voucher'
import { businessOf } from '../business/business'
import { gstProfileOf } from '../business/gstProfile'
import { ewayBillOf, mayRaise, sentEway } from './ewayBills'
import { isLive, modeOf } from './gspLogin'
import { buyerGstin, irnFields } from './irns'

const textOf = (value: unknown): string | null =>
  typeof value === 'string' && value.trim() !== '' ? value.trim() : null

interface Load {
  vehicle: string
  billCount: number
  totalPaise: number
}

/** Small bills that go on one vehicle on one day count together. Each day is added up once for all of its bills. */
function vehicleSums(shop: Shop): (bill: Saved<Bill>) => EInvoiceRow['ewayVehicleSum'] {
  // Kept for one call of vehicleSums, so the bills of a day cost one query between them and the
  // sums cannot go stale.
  const loads = new Map<string, Load[]>()
  // Spaces and case are evened out here in SQL, and by plainCode on the other side. Both have to
  // give the same form, or a bill does not find its own load.
  const loadsOf = (day: string): Load[] =>
    shop.rows<Load>(
      `${WITH_BILLS} SELECT upper(replace(json_extract(sent.data, '$.vehicleNumber'), ' ', '')) AS vehicle,
         count(*) AS billCount, sum(totalPaise) AS totalPaise
       FROM bill JOIN records AS sent
         ON sent.business_id = :business AND sent.kind = 'invoiceInput' AND sent.id = bill.id
       GROUP BY vehicle`,
      valuesOf({ from: day, to: day }),
    )
  return ({ id, totalPaise, invoiceDate }) => {
    const vehicleNumber = textOf(inputs(shop).find(id)?.['vehicleNumber'])
    // A bill above the threshold needs no sum to show that it calls for an e-way bill.
    if (!vehicleNumber || totalPaise > EWB_THRESHOLD_PAISE) return null
    const day = indiaDay(invoiceDate)
    const ofDay = loads.get(day) ?? loadsOf(day)
    loads.set(day, ofDay)
    const load = ofDay.find(({ vehicle }) => vehicle === plainCode(vehicleNumber))
    // Two bills of ₹30,000 on one vehicle make ₹60,000 and give a hint on both, though neither
    // passes ₹50,000 by itself. A single bill gives none.
    return load && load.billCount > 1 && load.totalPaise > EWB_THRESHOLD_PAISE
      ? { billCount: load.billCount, totalPaise: load.totalPaise, vehicleNumber }
      : null
  }
}

/** A buyer of another state who is billed as one of this state has taken the goods along. */
function wasCollected(shop: Shop, bill: Bill): boolean {
  const own = businessOf(shop).stateCode
  // A GSTIN begins with the two digits of its state. For a shop in state 27, a buyer with 29 whose
  // place of supply is 27 counts as having collected; a buyer without a GSTIN does not.
  const buyerState = buyerGstin(bill)?.slice(0, 2)
  return (
    bill.totalPaise > EWB_THRESHOLD_PAISE &&
    buyerState !== undefined &&
    buyerState !== own &&
    bill.placeOfSupplyStateCode === own
  )
}

function rowOf(
  shop: Shop,
  bill: Saved<Bill>,
  vehicleSum: ReturnType<typeof vehicleSums>,
): EInvoiceRow {
  // Both hints below are left out only for an ACTIVE e-way bill. Once it is cancelled, they come
  // back.
  const eway = ewayBillOf(shop, bill.id)
  const { displayName, name } = bill.buyerSnapshot
  return {
    invoiceId: bill.id,
    invoiceNumber: bill.invoiceNumber,
    invoiceDate: bill.invoiceDate,
    buyerName: textOf(displayName) ?? textOf(name),
    totalPaise: bill.totalPaise,
    ...irnFields(shop, bill),
    ewayBill: eway && sentEway(eway),
    ewayMayRaiseAnyway: mayRaise(bill),
    ewayVehicleSum: eway?.status === 'ACTIVE' ? null : vehicleSum(bill),
    ewayCollect: eway?.status === 'ACTIVE' ? null : wasCollected(shop, bill),
  }
}

/**
 * SQLite uses an index on expressions only where a query has the same expressions, and a partial
 * one only where the query implies its condition. The index and BILLS are therefore put together
 * from the same constants; changing a copy in one place would bring back the slow reading.
 */
const ISSUED = `kind = 'invoice' AND json_extract(data, '$.status') = 'ISSUED'`
const INVOICE_DATE = `json_extract(data, '$.invoiceDate')`
/** Those that may need an IRN: the buyer is abroad, or has a GSTIN and buys what is taxed. */
const TO_REPORT = `(json_extract(data, '$.supplyType') IS NOT NULL
  OR coalesce(json_extract(data, '$.buyerSnapshot.gstin'), '') <> ''
    AND (json_extract(data, '$.totalTaxPaise') > 0 OR json_extract(data, '$.reverseCharge')))`

/** Without it each look at the list reads every bill that there is, lines and all. SQLite takes it for a range of days. */
export const REPORT_INDEX = `
  CREATE INDEX IF NOT EXISTS bills_to_report
    ON records (business_id, ${INVOICE_DATE}, id, ${TO_REPORT}) WHERE ${ISSUED};
`
const BILLS = `bill AS MATERIALIZED (
  SELECT id, ${INVOICE_DATE} AS invoiceDate, ${TO_REPORT} AS isToReport
  FROM records WHERE business_id = :business AND ${ISSUED} AND ${INVOICE_DATE} > '')`

/** A sample counts as none once the login works. */
const IRN = `SELECT id, json_extract(data, '$.cancelledAt') AS cancelledAt FROM records
  WHERE business_id = :business AND kind = 'irn'
    AND (:live = 0 OR json_extract(data, '$.mode') = 'live')`

/**
 * An IRN is stored under the id of its bill, so the join adds no rows and each bill is counted
 * once.
 */
function counts(shop: Shop, live: number, isMandatory: boolean): EInvoiceList['counts'] {
  const found = shop.row<{ issued: number; open: number; generated: number; cancelled: number }>(
    `WITH ${BILLS}, irn AS (${IRN})
     SELECT count(*) AS issued,
       count(*) FILTER (WHERE isToReport AND irn.id IS NULL) AS open,
       count(*) FILTER (WHERE irn.id IS NOT NULL AND irn.cancelledAt IS NULL) AS generated,
       count(*) FILTER (WHERE irn.cancelledAt IS NOT NULL) AS cancelled
     FROM bill LEFT JOIN irn USING (id)`,
    { live },
  )!
  // An open bill counts as pending only in a shop that has to report.
  const pending = isMandatory ? found.open : 0
  const { issued, generated, cancelled } = found
  // The rest is what remains: of 10 issued with 3 generated, 1 cancelled and 4 open, 2 are not
  // applicable, or 6 where reporting is not mandatory.
  return {
    generated,
    pending,
    cancelled,
    not_applicable: issued - generated - cancelled - pending,
  }
}

/** The first day whose bills the portal still takes. What is older would fill the list for good. */
function oldestTaken(shop: Shop): string {
  const today = indiaDay(shop.db.now())
  // Asked for today's date just to learn whether the time limit applies to a shop of this
  // turnover.
  const { applies } = irpWindow(today, today, businessOf(shop).aatoCrore)
  // Today counts as one of the days: with a limit of 30, the oldest on 30 December is 1 December.
  // Where no limit applies, FIRST_DAY takes its place.
  return (applies && addDays(today, 1 - IRP_DAYS)) || FIRST_DAY
}

/** What is to be reported comes first, then what is on the road, then the newest. */
export function eInvoices(shop: Shop, limit: number, named?: string): EInvoiceList {
  const live = Number(isLive(shop))
  // An unknown turnover gives null, which counts as not mandatory here.
  const isMandatory = gstProfileOf(businessOf(shop)).eInvoiceMandatory === true
  // Bills that are too old to report are not dropped but sorted like the others, and the pending
  // count still includes them. The 330 minutes turn the stored UTC time into the Indian day that
  // oldestTaken speaks of.
  const ids = shop
    .rows<{ id: string }>(
      `WITH ${BILLS}, irn AS (${IRN}),
       eway AS (
         SELECT json_extract(data, '$.invoiceId') AS id FROM records
         WHERE business_id = :business AND kind = 'ewayBill'
           AND json_extract(data, '$.status') = 'ACTIVE'
           AND json_extract(data, '$.validUntil') > :now
       )
       SELECT id FROM bill LEFT JOIN irn USING (id)
       ORDER BY (:isMandatory AND isToReport AND irn.id IS NULL
           AND date(invoiceDate, '+330 minutes') >= :oldest) DESC,
         id IN (SELECT id FROM eway) DESC, invoiceDate DESC
       LIMIT :limit`,
      {
        live,
        limit,
        isMandatory: Number(isMandatory),
        now: shop.db.stamp(),
        oldest: oldestTaken(shop),
      },
    )
    .map(({ id }) => id)
  // Made once for the whole list, so that its rows share the sums of a day.
  const vehicleSum = vehicleSums(shop)
  // The named bill comes first, even if the limit would have left it out, so there can be one row
  // more than the limit. The set keeps this order and drops its second mention; an id that is not
  // found is passed over.
  const all = new Set([...(named && bills(shop).find(named) ? [named] : []), ...ids])
  return {
    mode: modeOf(shop),
    counts: counts(shop, live, isMandatory),
    invoices: Array.from(all, (id) => rowOf(shop, bills(shop).get(id), vehicleSum)),
  }
}
