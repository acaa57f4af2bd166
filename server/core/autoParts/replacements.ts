import type { Shop } from '../../frame/shop'
import { withSale } from '../stock/serialSales'
import { knownPieces, serialUnits } from '../stock/serialUnits'
import { claims, soldAs } from './claims'

/**
 * What makers gave in place of failed parts, by any part of a number. None of it was ever in stock: each goes by the
 * sale of the first part, whose warranty it has.
 */
export function findReplacements(shop: Shop, search: string) {
  const sought = search.trim().toUpperCase()
  return claims(shop)
    .list()
    .flatMap(({ id, productId, replacementSerialNo: serialNo }) => {
      if (!serialNo?.toUpperCase().includes(sought)) return []
      const sold = soldAs(shop, { productId, serialNo })
      const piece = knownPieces(shop, productId).find((one) => one.serialNo === sold.serialNo)
      // One that the shop took into its stock is found there.
      if (!piece || piece.serialNo === serialNo) return []
      return serialUnits(shop, [piece]).map((unit) => ({ ...withSale(shop, unit), id, serialNo }))
    })
}
