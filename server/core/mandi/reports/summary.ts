/*
 * Gathers the agent's figures for a period: arrivals, sales, pattis, bills and buyers' dues. The
 * filters first decide which sides can be told; a side left out supplies empty lists, so the sums
 * over it come to 0 without special cases. Sales heed all the filters, whereas dues heed only the
 * buyer. Commission, market fee and hamali set what pattis took from farmers beside what bills
 * charged to buyers.
 */
import { sumOf } from '#/billing/sumOf'
import { milliText } from '#/desks/mandi/rules/quantities'
import type { MandiReportFigures } from '#/desks/mandi/types/reports'
import type { Shop } from '#server/frame/shop'
import { owedInAll } from '../../figures/owedInAll'
import { contacts } from '../../parties/parties'
import { type Names, namesFor } from '../names'
import { findSales } from '../saleList'
import { billedIn } from './buyersBills'
import { bothSides } from './commissionEarned'
import { pattisIn } from './pattisIn'
import { arrivalsIn, type Filters, firstCame, salesIn, weighed } from './read'
import { weightCame, weightSold } from './registers'

function arrivalsPart(shop: Shop, asked: Filters) {
  const came = arrivalsIn(shop, asked).filter(firstCame)
  const bagsOf = (some: typeof came) => sumOf(some, ({ lot }) => lot.bags)
  // The unit is in the key because one day can bring lots in different units, whose quantities
  // must not be added. Groups keep the order of the arrivals, which is by day.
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
  // The ids of the unbilled sales are looked up once for the days, then matched against the
  // filtered sales, so the unbilled value obeys the farmer, produce and buyer filters too.
  const open = new Set(findSales(shop, { from, to, state: 'unbilled' }).map(({ id }) => id))
  const valueOf = (some: typeof sold) => sumOf(some, ({ sale }) => sale.amountPaise)
  const unbilledOf = (some: typeof sold) => valueOf(some.filter(({ sale }) => open.has(sale.id)))
  const byBuyer = Map.groupBy(sold, ({ sale }) => sale.contactId)
  const byProduce = Map.groupBy(sold, ({ lot }) => `${lot.productId} ${lot.unit}`)
  return {
    valuePaise: valueOf(sold),
    unbilledPaise: unbilledOf(sold),
    salesByBuyer: [...byBuyer].map(([contactId, own]) => ({
      contactId,
      buyerName: names.party(contactId).name,
      sales: own.length,
      valuePaise: valueOf(own),
      unbilledPaise: unbilledOf(own),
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

/**
 * No days are passed in, so the dues do not follow the period. Owing exactly the limit is not over
 * it: 50000 owed against 50000 gives false, 50001 gives true, and a buyer without a limit is not
 * over. The 0 in the maximum serves when there are no bills or none is late yet.
 */
function duesPart(shop: Shop, buyerId: string | undefined): MandiReportFigures['buyerDues'] {
  return owedInAll(shop, buyerId).map(({ contactId, owedPaise, bills }) => {
    const buyer = contacts(shop).find(contactId)
    const limitPaise = buyer?.creditLimitPaise ?? null
    return {
      contactId,
      buyerName: buyer?.displayName ?? null,
      bills: bills.length,
      limitPaise,
      oldestDays: Math.max(0, ...bills.map(({ daysLate }) => daysLate)),
      duePaise: owedPaise,
      overLimit: limitPaise !== null && owedPaise > limitPaise,
    }
  })
}

/**
 * Has the shape that arrivalsPart returns, so either can be spread into the result. The weights in
 * it are null, not 0.
 */
const NOTHING_CAME = { arrivals: [], arrivalTotals: { lots: 0, bags: 0, ...weighed([]) } }

/**
 * The agent's period. A bill carries produce of several farmers, and an arrival has no buyer: whoever asks
 * for one of them gets the side that can tell it.
 */
export function reportFigures(shop: Shop, asked: Filters): MandiReportFigures {
  const { from, to, farmerId, productId, buyerId } = asked
  // With a farmer or a produce asked for, what buyers were charged comes out as 0; with a buyer
  // asked for, arrivals and pattis are empty. With a farmer and a buyer together, only sales and
  // dues can hold figures.
  const scope = { buyerSide: !farmerId && !productId, farmerSide: !buyerId }
  const names = namesFor(shop)
  const came = scope.farmerSide ? arrivalsPart(shop, asked) : NOTHING_CAME
  const settled = scope.farmerSide ? pattisIn(shop, asked) : []
  const billed = scope.buyerSide
    ? billedIn(shop, { from, to }).filter(({ contactId }) => !buyerId || contactId === buyerId)
    : []
  // The two amounts are taken out here so that spreading the rest into the result adds only the
  // sales lists and the produce totals.
  const { valuePaise, unbilledPaise, ...sales } = salesPart(shop, asked, names)
  const buyerDues = duesPart(shop, buyerId)
  // Sums the shares in earned, not the patti's own fields: for a single produce pattisIn narrows
  // earned to it but leaves the patti's commission and market fee whole.
  const fromFarmers = (field: 'valuePaise' | 'commissionPaise' | 'marketFeePaise') =>
    sumOf(settled, ({ earned }) => sumOf(earned, (share) => share[field]))
  // Takes several heads so that hamali and weighing can be reported as one figure.
  const fromBuyers = (...heads: Parameters<(typeof billed)[number]['charged']>[0][]) =>
    sumOf(billed, ({ charged }) => sumOf(heads, charged))
  return {
    from,
    to,
    scope,
    ...came,
    ...sales,
    buyerDues,
    totals: {
      lots: came.arrivalTotals.lots,
      saleValuePaise: valuePaise,
      pattiNetPaise: sumOf(settled, ({ netPaise }) => netPaise),
      pattiDuePaise: sumOf(settled, ({ duePaise }) => duePaise),
      buyerDuePaise: sumOf(buyerDues, ({ duePaise }) => duePaise),
    },
    commission: bothSides(fromFarmers('commissionPaise'), fromBuyers('commission')),
    marketFee: {
      ...bothSides(fromFarmers('marketFeePaise'), fromBuyers('marketFee')),
      billedSaleValuePaise: sumOf(billed, ({ producePaise }) => producePaise),
      settledSaleValuePaise: fromFarmers('valuePaise'),
      unbilledSaleValuePaise: unbilledPaise,
    },
    hamali: bothSides(
      sumOf(settled, ({ hamaliPaise }) => hamaliPaise),
      fromBuyers('hamali', 'weighing'),
    ),
    pattisByFarmer: [...Map.groupBy(settled, ({ contactId }) => contactId)].map(
      ([contactId, own]) => ({
        contactId,
        farmerName: names.party(contactId).name,
        pattis: own.length,
        grossPaise: sumOf(own, ({ grossPaise }) => grossPaise),
        netPaise: sumOf(own, ({ netPaise }) => netPaise),
        duePaise: sumOf(own, ({ duePaise }) => duePaise),
      }),
    ),
  }
}
