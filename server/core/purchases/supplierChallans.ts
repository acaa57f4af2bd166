import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { broughtBefore, challanKey, type OnChallan } from '#/documents/purchases/rules/onChallan'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import { products } from '../items/items'
import type { StockMove } from '../stock/stock'
import { type PurchaseBill, purchaseBills } from './bills'
import { packMillis } from './stockMillis'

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

/** What somebody has ticked of the goods on challans; without an answer, what is expected. */
export type Chosen = readonly Pick<OnChallan, 'challanId' | 'productId'>[] | undefined

type Supplier = Pick<SupplierChallan, 'supplierId' | 'supplierName'>

/** By who was picked. Who was only typed is known by the name; goods of nobody are on no bill. */
export const isSameSupplier = (one: Supplier, other: Supplier): boolean =>
  one.supplierId && other.supplierId
    ? one.supplierId === other.supplierId
    : firm(one.supplierName) !== '' && firm(one.supplierName) === firm(other.supplierName)

/** A supplier who bills the rest of a challan does it soon: what is left of an older one is no question any more. */
const REST_DAYS = 60

const millisOf = (parts: readonly Part[], productId: string): number =>
  parts.reduce((sum, part) => sum + (part.productId === productId ? part.millis : 0), 0)

const namedBy = (shop: Shop, { billed }: SupplierChallan) =>
  billed.filter(({ billId }) => purchaseBills(shop).find(billId)?.status === 'OPEN')

export const isNamed = (shop: Shop, challan: SupplierChallan): boolean =>
  namedBy(shop, challan).length > 0

/** The goods of a bill that may be on the shelf already, since they came with a challan. */
export function onChallans(
  shop: Shop,
  { id, lines, vendorName: supplierName, contactId: supplierId }: Saved<PurchaseBill>,
): OnChallan[] {
  const goods = lines.flatMap((line) =>
    line.productId ? { productId: line.productId, millis: packMillis(line) ?? 0 } : [],
  )
  const oldest = addDays(indiaDay(shop.madeAt()), -REST_DAYS) ?? ''
  return supplierChallans(shop)
    .list()
    .filter((challan) => isSameSupplier(challan, { supplierName, supplierId }))
    .flatMap((challan) => {
      const { id: challanId, challanNumber, day } = challan
      const named = namedBy(shop, challan).filter(({ billId }) => billId !== id)
      return [...new Set(goods.map(({ productId }) => productId))].flatMap((productId) => {
        const isExpected = !named.some((part) => part.productId === productId)
        const leftMillis = millisOf(challan.goods, productId) - millisOf(named, productId)
        if (leftMillis <= 0 || (!isExpected && day < oldest)) return []
        const { name } = products(shop).get(productId)
        const billedMillis = millisOf(goods, productId)
        return {
          challanId,
          challanNumber,
          day,
          productId,
          name,
          billedMillis,
          leftMillis,
          isExpected,
        }
      })
    })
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
  bill: Saved<PurchaseBill>,
  { movedOn, godownId, chosen }: { movedOn: string; godownId: string | null; chosen: Chosen },
): StockMove[] {
  const goods = onChallans(shop, bill)
  const keys = new Set(chosen?.map(challanKey))
  const parts = broughtBefore(goods, (one) => (chosen ? keys.has(challanKey(one)) : one.isExpected))
  return goods.flatMap(({ challanId, productId, day }, at) => {
    const millis = parts[at] ?? 0
    if (millis === 0) return []
    const challan = supplierChallans(shop).get(challanId)
    const billed = [...challan.billed, { billId: bill.id, productId, millis }]
    supplierChallans(shop).change(challanId, { billed })
    // Until the later of the two days only one paper has brought them.
    const leaveOn = movedOn > day ? movedOn : day
    return {
      productId,
      type: 'ADJUSTMENT' as const,
      millis: -millis,
      // They were the owner's until the bill that they are paid by.
      byOwner: 1 as const,
      costPaise: costThen(shop, challan, { productId, millis: -millis }),
      movedOn: isYearClosed(shop, leaveOn) ? indiaDay(shop.madeAt()) : leaveOn,
      godownId,
      reason: ON_CHALLAN,
      notes: `Came on challan ${challan.challanNumber}`,
    }
  })
}
