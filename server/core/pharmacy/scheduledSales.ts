import { indiaDay } from '#/billing/indiaDay'
import type {
  DrugSchedule,
  PharmacistRow,
  SaleRow,
} from '#/desks/retail/pharmacy/rules/registerRows'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { goodsMillis } from '../bills/sell'
import { textOf } from '../books/bills'
import type { Days } from '../books/voucher'
import { type Product, products } from '../items/items'
import { billsEverSold, fieldOf } from '../reports/trade/billFacts'
import { signedQuantity } from '../stock/stock'
import { batchesSold } from '../bills/batchesSold'
import { licenceOnBill } from './licences'
import { makerOf } from './medicines'

/** What a pharmacy writes at the head of a bill. */
export type MedicineBill = Saved<Bill> & {
  patientName?: unknown
  patientAge?: unknown
  doctorName?: unknown
  doctorRegNo?: unknown
}

/** One line of a bill that sold a medicine of a schedule. */
export interface ScheduledSale extends SaleRow {
  productId: string | null
  /** In thousandths of the medicine's own unit. */
  millis: number
  pharmacist: string
}

/** Everywhere a medicine is counted in its own unit, so that a register agrees with the stock. */
const ownUnit = (
  line: Pick<BillLine, 'unit' | 'unitFactor'>,
  item: Saved<Product> | null,
): string | null => (line.unitFactor ? (item?.unit ?? line.unit) : line.unit)

/** Whoever the medicines are for: the patient, else the customer. */
export const takerOf = ({ patientName, buyerSnapshot }: MedicineBill): string | null =>
  textOf(patientName) ?? textOf(buyerSnapshot['displayName'])

function headOf(shop: Shop, bill: MedicineBill) {
  const date = indiaDay(bill.invoiceDate)
  const { patientAge } = bill
  return {
    invoiceId: bill.id,
    invoiceNumber: bill.invoiceNumber,
    date,
    patientName: textOf(bill.patientName),
    customerName: textOf(bill.buyerSnapshot['displayName']),
    patientAge: typeof patientAge === 'number' ? patientAge : textOf(patientAge),
    patientAddress: fieldOf(bill, 'patientAddress') || null,
    doctorName: textOf(bill.doctorName),
    doctorRegNo: textOf(bill.doctorRegNo),
    buyerLicenceNo: licenceOnBill(shop, bill),
    pharmacist: fieldOf(bill, 'pharmacistName'),
  }
}

/** Tells the schedule of what was sold: that of its day, or of the item where nobody had typed it by then. */
function scheduleFinder(shop: Shop): (line: BillLine) => string | null {
  const rows = shop.rows<{ id: string; schedule: string }>(
    `SELECT id, json_extract(data, '$.drugSchedule') AS schedule FROM records
     WHERE business_id = :business AND kind = 'product' AND schedule IS NOT NULL`,
  )
  const typed = new Map(rows.map(({ id, schedule }) => [id, schedule]))
  return ({ drugSchedule, productId }) => drugSchedule ?? typed.get(productId ?? '') ?? null
}

/**
 * Every scheduled medicine that was sold, once, in the order of the bills. A cancelled bill sold nothing;
 * what came back later was sold all the same, and comes back in the stock register.
 */
export function* scheduledSales(
  shop: Shop,
  days: Days,
  schedules: readonly DrugSchedule[],
): Generator<ScheduledSale> {
  const wanted: readonly (string | null)[] = schedules
  const scheduleOf = scheduleFinder(shop)
  for (const bill of billsEverSold(shop, days)) {
    const lines = bill.lines.filter((line) => wanted.includes(scheduleOf(line)))
    if (lines.length === 0) continue
    const head = headOf(shop, bill)
    for (const line of lines) {
      const item = line.productId ? products(shop).find(line.productId) : null
      const millis = goodsMillis(line)
      yield {
        ...head,
        productId: line.productId,
        drug: line.sourceName,
        schedule: scheduleOf(line) ?? '',
        manufacturer: item && makerOf(item),
        batchNo: batchesSold(shop, bill, line),
        millis,
        quantity: signedQuantity(millis),
        unit: ownUnit(line, item),
      }
    }
  }
}

export const sentSale = ({
  productId: _productId,
  millis: _millis,
  pharmacist: _pharmacist,
  ...row
}: ScheduledSale): SaleRow => row

/** The law asks for the pharmacist by name only with these. */
const ANSWERED_FOR: readonly string[] = ['H1', 'X', 'NDPS'] satisfies DrugSchedule[]

export function byPharmacist(sales: readonly ScheduledSale[]): PharmacistRow[] {
  const answered = sales.filter(({ schedule }) => ANSWERED_FOR.includes(schedule))
  return [...Map.groupBy(answered, ({ pharmacist }) => pharmacist || 'Not recorded')]
    .map(([pharmacist, lines]) => ({
      pharmacist,
      bills: new Set(lines.map(({ invoiceId }) => invoiceId)).size,
      lines: lines.length,
    }))
    .toSorted((a, b) => b.lines - a.lines)
}
