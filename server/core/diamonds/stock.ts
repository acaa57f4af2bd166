/*
 * Sells from a parcel and removes parcels, each only after soldPoints has told how much is gone,
 * whoever sold it. A removed parcel keeps its record with the reason, which stops further sales.
 */
import { caratText } from '#/trade/rules/typedUnits'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { soldPoints } from './bills'
import { type DiamondParcel, type DiamondSale, diamondSales, parcels } from './parcels'

export function sellFrom(shop: Shop, parcelId: string, sale: Omit<DiamondSale, 'parcelId'>) {
  const { number, points, removeReason } = parcels(shop).get(parcelId)
  if (removeReason !== null) refuse(409, 'PARCEL_GONE', `Parcel ${number} was removed.`)
  // Of 500 points with 320 sold and 20 of them back, 200 are left; a sale of exactly 200 still
  // passes.
  const left = points - (soldPoints(shop).get(parcelId) ?? 0)
  if (sale.points > left) {
    refuse(
      409,
      'MORE_THAN_LEFT',
      `Only ${caratText(left)} ct are left in parcel ${number}. Check the weight.`,
    )
  }
  return diamondSales(shop).add({ ...sale, parcelId })
}

export function removeParcel(shop: Shop, parcel: Saved<DiamondParcel>, reason: string): void {
  if ((soldPoints(shop).get(parcel.id) ?? 0) > 0) {
    refuse(
      409,
      'PARCEL_SOLD',
      `Diamonds of parcel ${parcel.number} are sold. Cancel the sales first.`,
    )
  }
  parcels(shop).change(parcel.id, { removeReason: reason })
}
