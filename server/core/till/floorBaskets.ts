import { z } from 'zod'
import { paise, quantity } from '../../frame/input'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Shift, shifts } from './shiftRecords'

export const basketInput = z.object({
  sessionId: z.string(),
  lines: z
    .array(
      z.object({
        productId: z.string(),
        name: z.string().max(191),
        quantity,
        unitPricePaise: paise,
        /** A price that is not the catalogue's, for the till to bill. */
        own: z
          .object({
            unitPricePaise: paise,
            priceIncludesTax: z.boolean().optional(),
            tradeFields: z.record(z.string(), z.unknown()).optional(),
            detail: z.string().max(500).optional(),
          })
          .optional(),
      }),
    )
    .min(1),
  label: z.string().max(80),
  customerName: z.string().max(191).optional(),
  contactId: z.string().optional(),
  /** What the floor phone told the customer. */
  totalPaise: paise.optional(),
})

/** What a floor phone picked for a customer, for the shift that bills it. */
interface FloorBasket extends z.output<typeof basketInput> {
  state: 'held' | 'recalled'
}

export const floorBaskets = (shop: Shop) => shop.records<FloorBasket>('floorBasket', 'Basket')

/**
 * Whoever closed the till may have left a basket whose customer still comes: it waits in the till's next shift.
 * Those that were taken are of no more use, and tills ask for baskets all day long.
 */
export function moveBaskets(shop: Shop, { id, device }: Saved<Shift>): void {
  const baskets = floorBaskets(shop)
  for (const basket of baskets.list()) {
    const before = shifts(shop).find(basket.sessionId)
    if (before?.id === id || before?.device !== device) continue
    if (basket.state === 'held') baskets.change(basket.id, { sessionId: id })
    else baskets.remove(basket.id)
  }
}
