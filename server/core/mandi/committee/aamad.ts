/*
 * Builds the arrivals form for a span of days: a row for each lot, totals, and a summary by
 * produce. Arrivals and sales are read separately, as a sale in these days may be of a lot that
 * came earlier. Both then feed the totals and the summary, while the rows come from the arrivals
 * alone.
 */
import { sumOf } from '#/billing/sumOf'
import { milliText } from '#/desks/mandi/rules/quantities'
import type { AamadForm } from '#/desks/mandi/types/committee'
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import type { Days } from '../../books/voucher'
import { type Lot, lots, type SoldLot } from '../lots'
import { type Names, namesFor } from '../names'
import { arrivalsIn, firstCame, MOST_ROWS } from '../reports/read'
import { findSales } from '../saleList'
import type { Sale } from '../sales'
import { formHeader, weightOf } from './common'

function rowOf(one: SoldLot, at: number, names: Names) {
  const { lot, sold, leftMilli } = one
  const farmer = names.party(lot.contactId)
  return {
    sr: at + 1,
    day: lot.arrivalDate,
    lot: String(lot.lotNo),
    carried: !firstCame(one),
    farmerName: farmer.name,
    village: farmer.village,
    vehicleNo: lot.vehicleNo,
    produce: names.produce(lot.productId),
    bags: lot.bags,
    unit: lot.unit,
    grossQty: lot.grossMilli === null ? null : milliText(lot.grossMilli),
    netQty: milliText(lot.netMilli),
    soldQty: milliText(sold.milli),
    balanceQty: milliText(leftMilli),
  }
}

/** What arrived and what was sold of each produce. The days of the two differ: a lot may wait. */
function jinsOf(
  shop: Shop,
  arrived: readonly Saved<Lot>[],
  sold: readonly Saved<Sale>[],
  names: Names,
) {
  // Arrivals and sales take one shape, so that a produce with only one of the two still gets its
  // line.
  const moves = [
    ...arrived.map((lot) => ({ lot, in: lot.netMilli, out: 0, paise: 0 })),
    ...sold.map((sale) => ({
      lot: lots(shop).get(sale.lotId),
      in: 0,
      out: sale.quantityMilli,
      paise: sale.amountPaise,
    })),
  ]
  // The unit is in the key because quantities in different units cannot be added up.
  const groups = Map.groupBy(moves, ({ lot }) => JSON.stringify([lot.productId, lot.unit]))
  return [...groups.values()]
    .map((own) => {
      const { productId, unit } = own[0]!.lot
      // Sales have 0 here, so the bags of a lot are counted on its arrival and not again with each
      // sale.
      const came = own.filter((move) => move.in > 0)
      const [arrivedMilli, soldMilli] = [
        sumOf(own, (move) => move.in),
        sumOf(own, ({ out }) => out),
      ]
      // The difference falls below zero when more was sold than arrived: nothing in and 5 quintals
      // out give -5.
      return {
        produce: names.produce(productId),
        unit,
        lots: came.length,
        bags: sumOf(came, ({ lot }) => lot.bags),
        arrivedQty: milliText(arrivedMilli),
        soldQty: milliText(soldMilli),
        valuePaise: sumOf(own, ({ paise }) => paise),
        differenceQty: milliText(arrivedMilli - soldMilli),
      }
    })
    .toSorted((a, b) => a.produce.localeCompare(b.produce))
}

export function aamadForm(shop: Shop, days: Days): AamadForm {
  const names = namesFor(shop)
  const found = arrivalsIn(shop, days)
  // The part that was carried on has been counted with the lot that it came from.
  const arrived = found.filter(firstCame).map(({ lot }) => lot)
  // A cancelled sale counts neither in the value nor in the quantity sold.
  const sold = findSales(shop, days).filter(({ cancelReason }) => cancelReason === null)
  // Only the rows are cut at MOST_ROWS; totals and jins are reckoned on everything found.
  return {
    header: formHeader(shop),
    ...days,
    truncated: found.length > MOST_ROWS,
    rows: found.slice(0, MOST_ROWS).map((one, at) => rowOf(one, at, names)),
    totals: {
      lots: arrived.length,
      bags: sumOf(arrived, ({ bags }) => bags),
      ...weightOf(arrived.map(({ netMilli: milli, unit }) => ({ milli, unit }))),
      valuePaise: sumOf(sold, ({ amountPaise }) => amountPaise),
    },
    jins: jinsOf(shop, arrived, sold, names),
  }
}
