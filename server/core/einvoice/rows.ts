import type { EInvoiceList, EInvoiceRow } from '../../../src/tax/einvoice/client'
import { EWB_THRESHOLD_PAISE } from '../../../src/tax/einvoice/rules/timeWindows'
import { indiaDay } from '../../../src/billing/indiaDay'
import { IRP_DAYS, irpWindow } from '../../../src/billing/irpWindow'
import { addDays } from '../../../src/billing/lawDays'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, inputs } from '../bills/bills'
import { FIRST_DAY } from '../books/voucher'
import { businessOf } from '../business'
import { gstProfileOf } from '../gstProfile'
import { ewayBillOf, mayRaise, sentEway } from './ewayBills'
import { isLive, modeOf } from './gspLogin'
import { buyerGstin, irnFields } from './irns'

const textOf = (value: unknown): string | null =>
  typeof value === 'string' && value.trim() !== '' ? value.trim() : null

/** Small bills that go on one vehicle on one day count together. */
function vehicleSum(shop: Shop, bill: Saved<Bill>): EInvoiceRow['ewayVehicleSum'] {
  const vehicleNumber = textOf(inputs(shop).find(bill.id)?.['vehicleNumber'])
  if (!vehicleNumber || bill.totalPaise > EWB_THRESHOLD_PAISE) return null
  const day = indiaDay(bill.invoiceDate)
  const [found] = shop.rows<{ billCount: number; totalPaise: number }>(
    `SELECT count(*) AS billCount, coalesce(sum(json_extract(bill.data, '$.totalPaise')), 0) AS totalPaise
     FROM records AS sent JOIN records AS bill
       ON bill.business_id = sent.business_id AND bill.kind = 'invoice' AND bill.id = sent.id
     WHERE sent.business_id = :business AND sent.kind = 'invoiceInput'
       AND trim(json_extract(sent.data, '$.vehicleNumber')) = :vehicleNumber
       AND json_extract(bill.data, '$.status') = 'ISSUED'
       AND date(json_extract(bill.data, '$.invoiceDate'), '+330 minutes') = :day`,
    { vehicleNumber, day },
  )
  return found && found.billCount > 1 && found.totalPaise > EWB_THRESHOLD_PAISE
    ? { ...found, vehicleNumber }
    : null
}

/** A buyer of another state who is billed as one of this state has taken the goods along. */
function wasCollected(shop: Shop, bill: Bill): boolean {
  const own = businessOf(shop).stateCode
  const buyerState = buyerGstin(bill)?.slice(0, 2)
  return (
    bill.totalPaise > EWB_THRESHOLD_PAISE &&
    buyerState !== undefined &&
    buyerState !== own &&
    bill.placeOfSupplyStateCode === own
  )
}

function rowOf(shop: Shop, bill: Saved<Bill>): EInvoiceRow {
  const eway = ewayBillOf(shop, bill.id)
  const { displayName, name } = bill.buyerSnapshot
  return {
    ...{ invoiceId: bill.id, invoiceNumber: bill.invoiceNumber, invoiceDate: bill.invoiceDate },
    ...{ buyerName: textOf(displayName) ?? textOf(name), totalPaise: bill.totalPaise },
    ...irnFields(shop, bill),
    ewayBill: eway && sentEway(eway),
    ewayMayRaiseAnyway: mayRaise(bill),
    ewayVehicleSum: eway?.status === 'ACTIVE' ? null : vehicleSum(shop, bill),
    ewayCollect: eway?.status === 'ACTIVE' ? null : wasCollected(shop, bill),
  }
}

const ISSUED = `business_id = :business AND kind = 'invoice'
  AND json_extract(data, '$.status') = 'ISSUED'`
/** Those that may need an IRN: the buyer is abroad, or has a GSTIN and buys what is taxed. */
const TO_REPORT = `(json_extract(data, '$.supplyType') IS NOT NULL
  OR coalesce(json_extract(data, '$.buyerSnapshot.gstin'), '') <> ''
    AND (json_extract(data, '$.totalTaxPaise') > 0 OR json_extract(data, '$.reverseCharge')))`
/** A sample counts as none once the login works. */
const IRN = `SELECT id, json_extract(data, '$.cancelledAt') AS cancelledAt FROM records
  WHERE business_id = :business AND kind = 'irn'
    AND (:live = 0 OR json_extract(data, '$.mode') = 'live')`

function counts(shop: Shop, live: number, isMandatory: boolean): EInvoiceList['counts'] {
  const found = shop.row<{ issued: number; open: number; generated: number; cancelled: number }>(
    `WITH irn AS (${IRN})
     SELECT count(*) AS issued,
       count(*) FILTER (WHERE ${TO_REPORT} AND irn.id IS NULL) AS open,
       count(*) FILTER (WHERE irn.id IS NOT NULL AND irn.cancelledAt IS NULL) AS generated,
       count(*) FILTER (WHERE irn.cancelledAt IS NOT NULL) AS cancelled
     FROM records AS bill LEFT JOIN irn USING (id) WHERE ${ISSUED}`,
    { live },
  )!
  const pending = isMandatory ? found.open : 0
  const { issued, generated, cancelled } = found
  return {
    ...{ generated, pending, cancelled },
    not_applicable: issued - generated - cancelled - pending,
  }
}

/** The first day whose bills the portal still takes. What is older would fill the list for good. */
function oldestTaken(shop: Shop): string {
  const today = indiaDay(shop.db.now())
  const { applies } = irpWindow(today, today, businessOf(shop).aatoCrore)
  return (applies && addDays(today, 1 - IRP_DAYS)) || FIRST_DAY
}

/** What is to be reported comes first, then what is on the road, then the newest. */
export function eInvoices(shop: Shop, limit: number, named?: string): EInvoiceList {
  const live = Number(isLive(shop))
  const isMandatory = gstProfileOf(businessOf(shop)).eInvoiceMandatory === true
  const ids = shop
    .rows<{ id: string }>(
      `WITH irn AS (${IRN}),
       eway AS (
         SELECT json_extract(data, '$.invoiceId') AS id FROM records
         WHERE business_id = :business AND kind = 'ewayBill'
           AND json_extract(data, '$.status') = 'ACTIVE'
           AND json_extract(data, '$.validUntil') > :now
       )
       SELECT bill.id FROM records AS bill LEFT JOIN irn USING (id)
       WHERE ${ISSUED}
       ORDER BY (:isMandatory AND ${TO_REPORT} AND irn.id IS NULL
           AND date(json_extract(data, '$.invoiceDate'), '+330 minutes') >= :oldest) DESC,
         bill.id IN (SELECT id FROM eway) DESC, json_extract(data, '$.invoiceDate') DESC
       LIMIT :limit`,
      {
        ...{ live, limit, isMandatory: Number(isMandatory), now: shop.db.stamp() },
        oldest: oldestTaken(shop),
      },
    )
    .map(({ id }) => id)
  const all = new Set([...(named && bills(shop).find(named) ? [named] : []), ...ids])
  return {
    mode: modeOf(shop),
    counts: counts(shop, live, isMandatory),
    invoices: Array.from(all, (id) => rowOf(shop, bills(shop).get(id))),
  }
}
