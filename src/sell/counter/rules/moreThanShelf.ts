import { qtyToMillis } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { stockRuleFor } from '#/masters/stock/rules/stockRule'
import type { Product } from '#/store/records/Product'
import type { CartLine } from '#/sell/till/rules/cart'
import type { StockMap } from '#/sell/till/shelf/shelfStock'

type Line = Pick<CartLine, 'productId' | 'qty'>
type Items = ReadonlyMap<
  string,
  Pick<Product, 'name' | 'serverId' | 'negativeStockPolicy'> &
    Partial<Pick<Product, 'tracksSerials'>>
>

/** What the shop says of selling more than there is. */
export interface ShelfRules {
  shopRule?: string | undefined
  trade?: string | null | undefined
}

/** An item of which a cart asks for more than there is. */
export interface TooFew {
  name: string
  /** Its id on the server. */
  productId: string
  /** "0" when more was sold than there was. */
  onHand: string
  /** It may not be sold; otherwise the cashier is only told. */
  refused: boolean
}

/** Goes by the item's own rule before the shop's. What must not be sold comes first. */
export function moreThanShelf(
  lines: readonly Line[],
  items: Items,
  stock: StockMap | null,
  { shopRule, trade }: ShelfRules,
): TooFew | null {
  const asked = new Map<string, number>()
  for (const { productId, qty } of lines) {
    asked.set(productId, (asked.get(productId) ?? 0) + (qtyToMillis(qty) ?? 0))
  }
  let warned: TooFew | null = null
  for (const [id, millis] of asked) {
    const item = items.get(id)
    const { negativeStockPolicy: itemRule, tracksSerials } = item ?? {}
    const rule = stockRuleFor({ itemRule, shopRule, trade, tracksSerials })
    const entry = item?.serverId ? stock?.[item.serverId] : undefined
    if (!item?.serverId || !entry || rule === 'ALLOW') continue
    const onHand = Number(entry.onHand)
    // A count that cannot be read speaks against nothing.
    if (!(millis > onHand * 1000)) continue
    const found = {
      name: item.name,
      productId: item.serverId,
      onHand: String(Math.max(0, onHand)),
      refused: rule === 'BLOCK',
    }
    if (found.refused) return found
    warned ??= found
  }
  return warned
}

export const tooFewWords = ({ name, onHand, refused }: TooFew): string =>
  refused
    ? trf('{0}: only {1} in stock, and this shop sells no more than it has.', name, onHand)
    : trf('{0}: only {1} in stock.', name, onHand)
