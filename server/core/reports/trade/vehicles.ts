import { indiaDay } from '../../../../src/billing/indiaDay'
import { daysBetween } from '../../../../src/billing/lawDays'
import { rupeesTextToPaise } from '../../../../src/sell/issued/detail/rules/oldItem'
import type { Shop } from '../../../frame/shop'
import { type Days, isWithin } from '../../books/voucher'
import { costsOf } from '../../figures/costs'
import { serials } from '../../pieces'
import { serialUnits } from '../../serialUnits'
import { buyerOf, fieldOf, piecesSold, tradeBills } from './billFacts'
import { Groups, type Report, type Row, table } from './table'

/** Vehicles are pieces with a number of their own: that of their chassis. */
const vehicles = (shop: Shop) => serialUnits(shop, serials(shop).list())

export const vehicleStock: Report = (shop, { days }) => {
  const groups = new Groups('model', 'colour')
  for (const { product, colour, status, events } of vehicles(shop)) {
    const wasSold = status === 'SOLD' && isWithin(indiaDay(events.at(-1)?.at), days)
    if (status !== 'IN_STOCK' && !wasSold) continue
    const soldPieces = wasSold ? 1 : 0
    groups.add({ model: product.name, colour, soldPieces, pieces: 1 - soldPieces })
  }
  return table({
    columns: ['model', 'colour', 'pieces', 'soldPieces'],
    rows: groups.rows('pieces'),
    sums: ['pieces', 'soldPieces'],
  })
}

export const dealerStock: Report = (shop) => {
  const today = indiaDay(shop.db.now())
  const rows = vehicles(shop)
    .filter(({ status }) => status === 'IN_STOCK')
    .map(({ serialNo, product, colour, engineNo, keyNo, receivedAt }) => {
      const cameOn = indiaDay(receivedAt)
      return {
        ...{ chassisNo: serialNo, model: product.name, colour, engineNo, keyNo, cameOn },
        days: daysBetween(cameOn, today),
      }
    })
  return table({
    columns: ['chassisNo', 'model', 'colour', 'engineNo', 'keyNo', 'cameOn', 'days'],
    rows: rows.toSorted((a, b) => (b.days ?? 0) - (a.days ?? 0)),
  })
}

export const vehicleSales: Report = (shop, { days }) => {
  const groups = new Groups('model')
  for (const { line, millis } of piecesSold(shop, days)) {
    if (!fieldOf(line, 'vChassisNo')) continue
    groups.add({ model: line.sourceName, soldPieces: millis / 1000 })
  }
  return table({
    columns: ['model', 'soldPieces'],
    rows: groups.rows('soldPieces'),
    sums: ['soldPieces'],
  })
}

/** What each vehicle brought: by the price that was paid for it, where its bill names that. */
export const chassisMargin: Report = (shop, { days }) => {
  const costOf = costsOf(shop)
  const rows: Row[] = []
  for (const bill of tradeBills(shop, days)) {
    const day = indiaDay(bill.invoiceDate)
    for (const line of bill.lines) {
      const chassisNo = fieldOf(line, 'vChassisNo')
      if (!chassisNo) continue
      const own = rupeesTextToPaise(fieldOf(line, 'vMarginCostRs'))
      const costPaise = own ?? (line.productId ? costOf(line.productId, day, 1000) : null)
      const { cgstPaise, sgstPaise, utgstPaise, igstPaise } = line
      const beforeGstPaise = line.lineTotalPaise - (cgstPaise + sgstPaise + utgstPaise + igstPaise)
      rows.push({
        ...{ chassisNo, model: line.sourceName, day, number: bill.invoiceNumber },
        ...{ beforeGstPaise, costPaise },
        profitPaise: costPaise === null ? null : beforeGstPaise - costPaise,
      })
    }
  }
  return table({
    columns: [
      ...(['chassisNo', 'model', 'day', 'number'] as const),
      ...(['beforeGstPaise', 'costPaise', 'profitPaise'] as const),
    ],
    rows,
    sums: ['beforeGstPaise', 'costPaise', 'profitPaise'],
  })
}

const hypothecated = (shop: Shop, days: Days): Row[] =>
  Array.from(tradeBills(shop, days), (bill) => {
    const chassis = bill.lines.map((line) => fieldOf(line, 'vChassisNo')).filter(Boolean)
    return {
      ...{ ...buyerOf(bill), financer: fieldOf(bill, 'hypothecation') },
      ...{ day: indiaDay(bill.invoiceDate), number: bill.invoiceNumber },
      ...{ chassisNo: chassis.join(', '), amountPaise: bill.totalPaise },
    }
  }).filter(({ financer }) => financer !== '')

export const hypothecationRegister: Report = (shop, { days }) =>
  table({
    columns: ['financer', 'customer', 'phone', 'day', 'number', 'chassisNo', 'amountPaise'],
    rows: hypothecated(shop, days),
  })
