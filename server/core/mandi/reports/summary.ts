import { milliText } from '../../../../src/desks/mandi/rules/quantities'
import type {
  CommissionByProduce,
  MandiReportFigures,
} from '../../../../src/desks/mandi/types/reports'
import type { Saved } from '../../../frame/records'
import type { Shop } from '../../../frame/shop'
import { isWithin } from '../../books/voucher'
import { duesByParty, openBills } from '../../figures/dues'
import { contacts } from '../../parties'
import { sharedBy } from '../commission'
import { type Names, namesFor } from '../names'
import { type Patti, pattis } from '../pattiRecords'
import { pattiRows } from '../pattis'
import { findSales } from '../saleList'
import { billedIn } from './buyersBills'
import { arrivalsIn, type Filters, firstCame, salesIn, sumOf, weighed } from './read'
import { weightCame, weightSold } from './registers'

const AMOUNTS = ['hamaliPaise', 'marketFeePaise', 'netPaise', 'duePaise'] as const

/** The pattis of the period, or what they come to for one produce: by its part of the sale value. */
function pattisIn(shop: Shop, asked: Filters) {
  const { farmerId, productId } = asked
  const toRow = pattiRows(shop)
  return pattis(shop)
    .list({ where: { status: 'MADE', contactId: farmerId } })
    .filter(({ pattiDate }) => isWithin(pattiDate, asked))
    .map((patti) => ({ ...patti, ...toRow(patti) }))
    .flatMap((patti) => (productId ? partOf(patti, productId) : [patti]))
}

function partOf<Row extends Saved<Patti> & { duePaise: number }>(
  patti: Row,
  productId: string,
): Row[] {
  const { commissionShares: shares } = patti
  const at = shares.findIndex((share) => share.productId === productId)
  const own = shares[at]
  if (!own) return []
  const values = shares.map(({ valuePaise }) => valuePaise)
  const parts = AMOUNTS.map((field) => [field, sharedBy(values, patti[field])[at] ?? 0])
  return [
    {
      ...{ ...patti, grossPaise: own.valuePaise, commissionPaise: own.paise },
      ...Object.fromEntries(parts),
    },
  ]
}

const bothSides = (fromFarmersPaise: number, fromBuyersPaise: number) => ({
  ...{ fromFarmersPaise, fromBuyersPaise, totalPaise: fromFarmersPaise + fromBuyersPaise },
})

function arrivalsPart(shop: Shop, asked: Filters) {
  const came = arrivalsIn(shop, asked).filter(firstCame)
  const bagsOf = (some: typeof came) => sumOf(some, ({ lot }) => lot.bags)
  const byDay = Map.groupBy(came, ({ lot }) => `${lot.arrivalDate} ${lot.unit}`)
  return {
    arrivals: [...byDay.values()].map((same) => {
      const { arrivalDate: day, unit } = same[0]!.lot
      const netQty = milliText(sumOf(same, ({ lot }) => lot.netMilli))
      return { day, unit, lots: same.length, bags: bagsOf(same), netQty }
    }),
    arrivalTotals: { lots: came.length, bags: bagsOf(came), ...weightCame(came) },
  }
}

function salesPart(shop: Shop, asked: Filters, names: Names) {
  const sold = salesIn(shop, asked)
  const { from, to } = asked
  const open = new Set(findSales(shop, { from, to, state: 'unbilled' }).map(({ id }) => id))
  const valueOf = (some: typeof sold) => sumOf(some, ({ sale }) => sale.amountPaise)
  const unbilledOf = (some: typeof sold) => valueOf(some.filter(({ sale }) => open.has(sale.id)))
  const byBuyer = Map.groupBy(sold, ({ sale }) => sale.contactId)
  const byProduce = Map.groupBy(sold, ({ lot }) => `${lot.productId} ${lot.unit}`)
  return {
    valuePaise: valueOf(sold),
    unbilledPaise: unbilledOf(sold),
    salesByBuyer: [...byBuyer].map(([contactId, own]) => ({
      ...{ contactId, buyerName: names.party(contactId).name, sales: own.length },
      ...{ valuePaise: valueOf(own), unbilledPaise: unbilledOf(own) },
    })),
    salesByProduce: [...byProduce.values()].map((own) => {
      const { productId, unit } = own[0]!.lot
      const quantity = milliText(sumOf(own, ({ sale }) => sale.quantityMilli))
      const produce = names.produce(productId)
      return { productId, produce, unit, quantity, valuePaise: valueOf(own) }
    }),
    produceTotals: { ...weightSold(sold), valuePaise: valueOf(sold) },
  }
}

function duesPart(shop: Shop, buyerId: string | undefined): MandiReportFigures['buyerDues'] {
  return duesByParty(openBills(shop, buyerId)).map(({ contactId, owedPaise, bills, daysLate }) => {
    const buyer = contacts(shop).find(contactId)
    const limitPaise = buyer?.creditLimitPaise || null
    return {
      ...{ contactId, buyerName: buyer?.displayName ?? null, bills: bills.length, limitPaise },
      ...{ oldestDays: Math.max(0, daysLate), duePaise: owedPaise },
      overLimit: limitPaise !== null && owedPaise > limitPaise,
    }
  })
}

const NOTHING_CAME = { arrivals: [], arrivalTotals: { lots: 0, bags: 0, ...weighed([]) } }

/**
 * The agent's period. A bill carries produce of several farmers, and an arrival has no buyer: whoever asks
 * for one of them gets the side that can tell it.
 */
export function reportFigures(shop: Shop, asked: Filters): MandiReportFigures {
  const { from, to, farmerId, productId, buyerId } = asked
  const scope = { buyerSide: !farmerId && !productId, farmerSide: !buyerId }
  const names = namesFor(shop)
  const came = scope.farmerSide ? arrivalsPart(shop, asked) : NOTHING_CAME
  const settled = scope.farmerSide ? pattisIn(shop, asked) : []
  const billed = scope.buyerSide
    ? billedIn(shop, { from, to }).filter(({ bill }) => !buyerId || bill.contactId === buyerId)
    : []
  const { valuePaise, unbilledPaise, ...sales } = salesPart(shop, asked, names)
  const buyerDues = duesPart(shop, buyerId)
  const fromFarmers = (field: 'commissionPaise' | 'marketFeePaise' | 'hamaliPaise') =>
    sumOf(settled, (patti) => patti[field])
  const fromBuyers = (...heads: Parameters<(typeof billed)[number]['charged']>[0][]) =>
    sumOf(billed, ({ charged }) => sumOf(heads, charged))
  return {
    ...{ from, to, scope, ...came, ...sales, buyerDues },
    totals: {
      ...{ lots: came.arrivalTotals.lots, saleValuePaise: valuePaise },
      pattiNetPaise: sumOf(settled, ({ netPaise }) => netPaise),
      pattiDuePaise: sumOf(settled, ({ duePaise }) => duePaise),
      buyerDuePaise: sumOf(buyerDues, ({ duePaise }) => duePaise),
    },
    commission: bothSides(fromFarmers('commissionPaise'), fromBuyers('commission')),
    marketFee: {
      ...bothSides(fromFarmers('marketFeePaise'), fromBuyers('marketFee')),
      billedSaleValuePaise: sumOf(billed, ({ produce }) => sumOf(produce, (one) => one.valuePaise)),
      settledSaleValuePaise: sumOf(settled, ({ grossPaise }) => grossPaise),
      unbilledSaleValuePaise: unbilledPaise,
    },
    hamali: bothSides(fromFarmers('hamaliPaise'), fromBuyers('hamali', 'weighing')),
    pattisByFarmer: [...Map.groupBy(settled, ({ contactId }) => contactId)].map(
      ([contactId, own]) => ({
        ...{ contactId, farmerName: names.party(contactId).name, pattis: own.length },
        grossPaise: sumOf(own, ({ grossPaise }) => grossPaise),
        netPaise: sumOf(own, ({ netPaise }) => netPaise),
        duePaise: sumOf(own, ({ duePaise }) => duePaise),
      }),
    ),
  }
}

/** Each patti and each bill shares its commission over the produce in it. */
export function commissionByProduce(shop: Shop, asked: Filters): CommissionByProduce {
  const names = namesFor(shop)
  const found = new Map<string, { saleValue: number; farmers: number; buyers: number }>()
  const add = (productId: string, saleValue: number, farmers: number, buyers: number) => {
    const now = found.get(productId) ?? { saleValue: 0, farmers: 0, buyers: 0 }
    found.set(productId, {
      saleValue: now.saleValue + saleValue,
      ...{ farmers: now.farmers + farmers, buyers: now.buyers + buyers },
    })
  }
  for (const { commissionShares } of pattisIn(shop, { from: asked.from, to: asked.to })) {
    for (const { productId, valuePaise, paise } of commissionShares) {
      add(productId, valuePaise, paise, 0)
    }
  }
  for (const { produce, charged } of billedIn(shop, asked)) {
    const values = produce.map(({ valuePaise }) => valuePaise)
    for (const [at, paise] of sharedBy(values, charged('commission')).entries()) {
      add(produce[at]?.productId ?? '', 0, 0, paise)
    }
  }
  const rows = [...found]
    .filter(([, { farmers, buyers }]) => farmers + buyers > 0)
    .map(([productId, { saleValue, farmers, buyers }]) => ({
      ...{ produce: names.produce(productId), saleValuePaise: saleValue },
      ...bothSides(farmers, buyers),
    }))
  return {
    ...{ from: asked.from, to: asked.to, rows },
    totals: {
      saleValuePaise: sumOf(rows, ({ saleValuePaise }) => saleValuePaise),
      ...bothSides(
        sumOf(rows, ({ fromFarmersPaise }) => fromFarmersPaise),
        sumOf(rows, ({ fromBuyersPaise }) => fromBuyersPaise),
      ),
    },
  }
}
