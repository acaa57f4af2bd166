/*
 * Builds the sale register, the arrival register and the daily figures per produce from the sales
 * and arrivals that the filters let through. The two registers list at most MOST_ROWS rows but
 * total over everything found. Quantities are held in thousandths of a unit and turned into text
 * only after summing. The statements and the summary borrow the row and weight helpers.
 */
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { lotLabel } from '#/desks/mandi/rules/lotRules'
import { milliText } from '#/desks/mandi/rules/quantities'
import type {
  ArrivalRegister,
  ProduceDaily,
  ProduceDailyRow,
  SaleRegister,
  SaleRegisterRow,
} from '#/desks/mandi/types/reports'
import type { Shop } from '#server/frame/shop'
import type { SoldLot } from '../lots'
import { type Names, namesFor } from '../names'
import { billOfSale } from '../saleAnswers'
import {
  arrivalsIn,
  type Filters,
  firstCame,
  MOST_ROWS,
  salesIn,
  type SoldTo,
  weighed,
} from './read'

/**
 * A sale that is on no bill gets a null bill number and counts as not being on a draft.
 */
export function saleRow(shop: Shop, { sale, lot }: SoldTo, names: Names): SaleRegisterRow {
  const bill = billOfSale(shop, sale)
  return {
    saleDate: sale.saleDate,
    lotLabel: lotLabel(lot.lotNo),
    produce: names.produce(lot.productId),
    farmerName: names.party(lot.contactId).name,
    buyerName: names.party(sale.contactId).name,
    quantity: milliText(sale.quantityMilli),
    unit: lot.unit,
    bags: sale.bags,
    ratePaise: sale.ratePaise,
    rateUnit: sale.rateUnit,
    rateTypedPaise: sale.rateTypedPaise,
    amountPaise: sale.amountPaise,
    billNumber: bill?.invoiceNumber ?? null,
    isOnDraft: bill?.status === 'DRAFT',
  }
}

export const weightSold = (sold: readonly SoldTo[]) =>
  weighed(sold.map(({ sale, lot }) => ({ unit: lot.unit, milli: sale.quantityMilli })))

/**
 * Totals come from the uncut list, so on a truncated register they can exceed what the listed rows
 * add up to.
 */
export function saleRegister(shop: Shop, asked: Filters): SaleRegister {
  const sold = salesIn(shop, asked)
  const names = namesFor(shop)
  const { weightKg, weightQtl } = weightSold(sold)
  return {
    from: asked.from,
    to: asked.to,
    truncated: sold.length > MOST_ROWS,
    rows: sold.slice(0, MOST_ROWS).map((one) => saleRow(shop, one, names)),
    totals: {
      weightKg,
      weightQtl,
      bags: sumOf(sold, ({ sale }) => sale.bags),
      valuePaise: sumOf(sold, ({ sale }) => sale.amountPaise),
    },
  }
}

/**
 * The unit is part of the key because one produce can come by weight and in boxes, and those
 * quantities cannot be added.
 */
const produceKey = ({ lot }: Pick<SoldTo, 'lot'>): string => `${lot.productId} ${lot.unit}`

export const weightCame = (came: readonly SoldLot[]) =>
  weighed(came.map(({ lot }) => ({ unit: lot.unit, milli: lot.netMilli })))

export function arrivalRegister(shop: Shop, asked: Filters): ArrivalRegister {
  const all = arrivalsIn(shop, asked)
  // A carried-on lot is listed among the rows but left out of the totals: its bags and weight came
  // with the lot that it was a part of and would count twice.
  const came = all.filter(firstCame)
  const names = namesFor(shop)
  const bagsOf = (some: readonly SoldLot[]) => sumOf(some, ({ lot }) => lot.bags)
  return {
    from: asked.from,
    to: asked.to,
    truncated: all.length > MOST_ROWS,
    rows: all.slice(0, MOST_ROWS).map(({ lot, state }) => {
      const farmer = names.party(lot.contactId)
      return {
        day: lot.arrivalDate,
        label: lotLabel(lot.lotNo),
        carried: lot.carriedFromLotId !== null,
        farmerName: farmer.name,
        village: farmer.village,
        status: state,
        produce: names.produce(lot.productId),
        vehicleNo: lot.vehicleNo,
        bags: lot.bags,
        grossQty: lot.grossMilli === null ? null : milliText(lot.grossMilli),
        netQty: milliText(lot.netMilli),
        unit: lot.unit,
      }
    }),
    totals: {
      lots: came.length,
      bags: bagsOf(came),
      ...weightCame(came),
      byProduce: [...Map.groupBy(came, produceKey).values()].map((same) => {
        // groupBy makes no empty group, and the key holds product and unit, so the first lot
        // speaks for the whole group.
        const { productId, unit } = same[0]!.lot
        return {
          produce: names.produce(productId),
          unit,
          lots: same.length,
          bags: bagsOf(same),
          quantity: milliText(sumOf(same, ({ lot }) => lot.netMilli)),
        }
      }),
    },
  }
}

function produceRow(
  names: Names,
  came: readonly SoldLot[],
  sold: readonly SoldTo[],
): ProduceDailyRow {
  // One list may be empty, on a day with only arrivals or only sales, but not both: the key was
  // found in at least one of them.
  const { productId, unit } = (came[0] ?? sold[0])!.lot
  const rates = sold.map(({ sale }) => sale.ratePaise)
  const soldMilli = sumOf(sold, ({ sale }) => sale.quantityMilli)
  const valuePaise = sumOf(sold, ({ sale }) => sale.amountPaise)
  // Without sales the rates are null, as Math.min of nothing would give Infinity. The average is
  // by weight: 500000 paise for 2500 thousandths is 200000 paise per unit.
  return {
    produce: names.produce(productId),
    unit,
    lots: came.length,
    arrivedBags: sumOf(came, ({ lot }) => lot.bags),
    arrivedQty: milliText(sumOf(came, ({ lot }) => lot.netMilli)),
    sales: sold.length,
    soldQty: milliText(soldMilli),
    valuePaise,
    lowRatePaise: rates.length > 0 ? Math.min(...rates) : null,
    highRatePaise: rates.length > 0 ? Math.max(...rates) : null,
    avgRatePaise: soldMilli > 0 ? timesOver(valuePaise, 1000, soldMilli) : null,
  }
}

/** What came and what it fetched, by day and produce, and over all the days. */
export function produceDaily(shop: Shop, asked: Filters): ProduceDaily {
  const came = arrivalsIn(shop, asked).filter(firstCame)
  const sold = salesIn(shop, asked)
  const names = namesFor(shop)
  // Returning '' as the day merges all days: the key then begins with the space, and the day cut
  // from it is '' again.
  const grouped = (dayOf: { came: (one: SoldLot) => string; sold: (one: SoldTo) => string }) => {
    const cameBy = Map.groupBy(came, (one) => `${dayOf.came(one)} ${produceKey(one)}`)
    const soldBy = Map.groupBy(sold, (one) => `${dayOf.sold(one)} ${produceKey(one)}`)
    // Keys of both maps are joined so that produce which only came, or was only sold, still gets a
    // row. They sort as text, by day and then by product id, not by name.
    return [...new Set([...cameBy.keys(), ...soldBy.keys()])].toSorted().map((key) => ({
      day: key.slice(0, key.indexOf(' ')),
      ...produceRow(names, cameBy.get(key) ?? [], soldBy.get(key) ?? []),
    }))
  }
  return {
    from: asked.from,
    to: asked.to,
    rows: grouped({ came: ({ lot }) => lot.arrivalDate, sold: ({ sale }) => sale.saleDate }),
    byProduce: grouped({ came: () => '', sold: () => '' }).map(({ day: _all, ...row }) => row),
  }
}
