import { canSettleLot } from '#/desks/mandi/rules/lotRules'
import { milliText } from '#/desks/mandi/rules/quantities'
import { gramsPerUnit } from '#/desks/mandi/rules/tare'
import type { MandiPatti } from '#/desks/mandi/types/pattis'
import type { Shop } from '../../frame/shop'
import { carryOn, lots, lotsWhere, returnUnsold, type SoldLot, withSales } from './lots'
import { namesFor } from './names'
import type { SettledLot } from './pattiFigures'
import { salesOfLots } from './sales'

/** A farmer's lots of which something was sold, and nothing paid yet. */
export const lotsToSettle = (shop: Shop, contactId: string): SoldLot[] =>
  withSales(shop, lotsWhere(shop, { contactId, end: 'OPEN' })).filter(({ state }) =>
    canSettleLot(state),
  )

/**
 * Bags of a lot that is sold out are all of them, whether or not the sales counted any. What stays on the
 * yard or goes home takes its own bags along, so that hamali is charged once for each.
 */
function bagsOf({ lot, sold, state }: SoldLot): number {
  const own = lot.bags - (lot.returned?.bags ?? 0) - (lot.carriedOn?.bags ?? 0)
  return state === 'PART_SOLD' ? Math.min(sold.bags, own) : own
}

/** What the figures of a patti are reckoned from. */
export function settledLots(shop: Shop, found: readonly SoldLot[]): SettledLot[] {
  const names = namesFor(shop)
  return found.map((one) => {
    const { productId, unit } = one.lot
    const grams = gramsPerUnit(unit)
    return {
      productId,
      produce: names.produce(productId),
      valuePaise: one.sold.paise,
      bags: bagsOf(one),
      grams: grams && (one.sold.milli * grams) / 1000,
    }
  })
}

export const lastSaleDay = (shop: Shop, found: readonly SoldLot[]): string =>
  salesOfLots(
    shop,
    found.map(({ lot }) => lot.id),
  ).reduce(
    (last, { saleDate, cancelReason }) =>
      cancelReason === null && saleDate > last ? saleDate : last,
    '',
  )

export function settleLots(
  shop: Shop,
  found: readonly SoldLot[],
  pattiId: string,
  unsoldPart: 'CARRY' | 'RETURN',
): void {
  for (const one of found) {
    const { lot, state } = one
    if (state === 'PART_SOLD') {
      // On the yard it lies since it came.
      if (unsoldPart === 'CARRY') carryOn(shop, one, lot.arrivalDate)
      else returnUnsold(shop, one, null)
    }
    lots(shop).change(lot.id, { pattiId })
  }
}

/** They are sold again. What went on its own way meanwhile stays apart. */
export function releaseLots(shop: Shop, pattiId: string): void {
  for (const { id } of lotsWhere(shop, { pattiId })) lots(shop).change(id, { pattiId: null })
}

export function lotsOfPatti(shop: Shop, pattiId: string): MandiPatti['lots'] {
  const found = lotsWhere(shop, { pattiId })
  const names = namesFor(shop)
  const sold = salesOfLots(
    shop,
    found.map(({ id }) => id),
  )
  return found.map(({ id, lotNo, productId, netMilli, unit }) => ({
    id,
    lotNo,
    produce: names.produce(productId),
    netQty: milliText(netMilli),
    unit,
    sales: sold
      .filter(({ lotId, cancelReason }) => lotId === id && cancelReason === null)
      .map((sale) => ({
        id: sale.id,
        buyerName: names.party(sale.contactId).name,
        unit,
        quantity: milliText(sale.quantityMilli),
        ratePaise: sale.ratePaise,
        amountPaise: sale.amountPaise,
      })),
  }))
}
