import { indiaDay } from '#/billing/indiaDay'
import { products } from '../../items/items'
import { signedQuantity } from '../../stock/stock'
import { billedMillis, billsEverSold, buyerOf, fieldOf, inOwnUnit } from './billFacts'
import { type Report, type Row, table } from './table'

/** What the law asks for with each sale of such goods. They are known by their HSN codes. */
const saleRegister =
  (...codes: readonly string[]): Report =>
  (shop, { days }) => {
    const rows: Row[] = []
    for (const bill of billsEverSold(shop, days)) {
      for (const line of bill.lines) {
        if (!codes.some((code) => line.hsnCode.startsWith(code))) continue
        const item = line.productId ? products(shop).find(line.productId) : null
        // What was typed on the bill is what the customer's paper names.
        const told = (key: string) => fieldOf(line, key) || (item && fieldOf(item, key))
        rows.push({
          item: line.sourceName,
          day: indiaDay(bill.invoiceDate),
          ...buyerOf(bill),
          number: bill.invoiceNumber,
          idProof: fieldOf(bill, 'buyerIdProof'),
          manufacturer: told('manufacturer'),
          licenceNo: told('licenceNo'),
          batchNo: line.batchNo ?? null,
          expiresOn: line.batchExpDate ?? null,
          // As in the stock that an inspector counts.
          quantity: signedQuantity(inOwnUnit(line, billedMillis(line))),
        })
      }
    }
    return table({
      columns: [
        ...(['item', 'day', 'number', 'customer', 'phone', 'idProof'] as const),
        ...(['manufacturer', 'licenceNo', 'batchNo', 'expiresOn', 'quantity'] as const),
      ],
      rows,
    })
  }

export const pesticideRegister = saleRegister('3808')
export const fertiliserRegister = saleRegister('31')
/** Whoever sells for the fields sells grain, pulses and potatoes as seed, too, which have no code of their own. */
export const seedRegister = saleRegister(
  '070110',
  '0713',
  '1001',
  '1002',
  '1003',
  '1004',
  '1005',
  '1006',
  '1007',
  '1008',
  '1201',
  '1202',
  '1203',
  '1204',
  '1205',
  '1206',
  '1207',
  '1209',
)
