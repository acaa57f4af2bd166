import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { StockMove } from '../stock'
import { type PurchaseBill, purchaseBills } from './bills'

interface Part {
  productId: string
  millis: number
}

/** Goods that came with the supplier's own paper, and whose bill comes later. */
export interface SupplierChallan {
  challanNumber: string
  supplierName: string | null
  /** Picked from the shop's suppliers. */
  supplierId?: string | null
  /** The stock entry that took them in. */
  entryId: string
  day: string
  goods: Part[]
  /** What bills have named of them since. */
  billed: (Part & { billId: string })[]
}

export const supplierChallans = (shop: Shop) => shop.records<SupplierChallan>('supplierChallan')

/** They are no loss: the bill has brought them once more. */
export const ON_CHALLAN = 'ON_CHALLAN'

/** "M/s Patel Traders" is Patel Traders. */
const firm = (name: string | null): string =>
  (name ?? '')
    .toLowerCase()
    .replace(/^\s*(m\/s|messrs)\b\.?/, '')
    .replace(/[^\p{L}\p{M}\p{N}]/gu, '')

type Supplier = Pick<SupplierChallan, 'supplierId' | 'supplierName'>

/** By who was picked. Who was only typed is known by the name; goods of nobody are on no bill. */
export const isSameSupplier = (one: Supplier, other: Supplier): boolean =>
  one.supplierId && other.supplierId
    ? one.supplierId === other.supplierId
    : firm(one.supplierName) !== '' && firm(one.supplierName) === firm(other.supplierName)

function stillOpen(shop: Shop, { goods, billed }: SupplierChallan, productId: string): number {
  const sumOf = (parts: readonly Part[]) =>
    parts.reduce((sum, part) => sum + (part.productId === productId ? part.millis : 0), 0)
  const holds = billed.filter(({ billId }) => purchaseBills(shop).find(billId)?.status === 'OPEN')
  return sumOf(goods) - sumOf(holds)
}

/** At the price at which they came in; null where nobody knew it. */
function costThen(shop: Shop, { entryId }: SupplierChallan, { productId, millis }: Part) {
  const came = shop.row<{ millis: number; paise: number | null }>(
    `SELECT sum(millis) AS millis, sum(cost_paise) AS paise FROM stock_moves
     WHERE business_id = :business AND document_id = :entryId AND +product_id = :productId`,
    { entryId, productId },
  )
  return came?.paise == null ? null : timesOver(millis, came.paise, came.millis)
}

/** Of the goods of a bill those that are on the shelf already, since they came with a challan: they come in once. */
export function hereAlready(
  shop: Shop,
  { id: billId, vendorName: supplierName, contactId: supplierId }: Saved<PurchaseBill>,
  moves: readonly StockMove[],
): StockMove[] {
  const challans = supplierChallans(shop)
    .list()
    .filter((challan) => isSameSupplier(challan, { supplierName, supplierId }))
  const again: StockMove[] = []
  for (const { productId, millis, movedOn, godownId = null } of moves) {
    let wanted = millis
    for (const { id } of challans) {
      const challan = supplierChallans(shop).get(id)
      const part = Math.min(wanted, stillOpen(shop, challan, productId))
      if (part <= 0) continue
      wanted -= part
      const billed = [...challan.billed, { billId, productId, millis: part }]
      supplierChallans(shop).change(id, { billed })
      again.push({
        productId,
        type: 'ADJUSTMENT',
        millis: -part,
        // They were the owner's until the bill that they are paid by.
        byOwner: 1,
        costPaise: costThen(shop, challan, { productId, millis: -part }),
        movedOn: movedOn > challan.day ? movedOn : indiaDay(shop.madeAt()),
        godownId,
        reason: ON_CHALLAN,
        notes: `Came on challan ${challan.challanNumber}`,
      })
    }
  }
  return again
}
