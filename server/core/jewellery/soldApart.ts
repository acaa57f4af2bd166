import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { movedWith } from '../bills/outOnChallan'
import { challans, sentChallan } from '../challans/challans'
import { moveStock } from '../stock/stock'
import { codeOf, tagNosOf, tags } from './tags'

const ONE_PIECE = 1000

/**
 * A piece that is out with a challan is sold on a bill that was not made of it, as at the till. It has left the shop
 * once: the bill takes it off the shelf, so the challan has to give it back.
 */
export function settleChallan(shop: Shop, tagId: string, bill: Saved<Bill>): void {
  const tag = tags(shop).find(tagId)
  if (!tag) return
  const where = { contactId: bill.contactId, status: 'DISPATCHED', receivedBackAt: null } as const
  for (const challan of challans(shop).list({ where })) {
    const billedWith = sentChallan(shop, challan).invoice
    if (billedWith?.id === bill.id || !tagNosOf(challan.lines).includes(codeOf(tag.tagNo))) continue
    // What that customer had not kept of it is home since it was billed, and may have gone out to them again.
    if (billedWith?.status === 'ISSUED') continue
    const out = movedWith(shop, challan.id, -1).goods
    const goods = out.find(({ productId }) => productId === tag.productId)
    if (!goods) continue
    const home = { ...goods, millis: Math.min(goods.millis, ONE_PIECE), type: 'SALE' } as const
    moveStock(shop, { ...home, movedOn: indiaDay(shop.madeAt()) }, challan.id)
    const isAllHome = out.length === 1 && goods.millis <= ONE_PIECE
    if (isAllHome && !billedWith) {
      const receivedBackAt = new Date(shop.madeAt()).toISOString()
      challans(shop).change(challan.id, { receivedBackAt, receivedBackNote: bill.invoiceNumber })
    }
  }
}
